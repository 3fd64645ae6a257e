/*
 * Carries one row of the conversation list from the tab's model, which builds and fills it, to the
 * cell that draws it.
 */
using static QV.QVConstants.PassChat;

namespace QV.PassChat;

/// <summary>One conversation in the messenger's list.</summary>
public sealed class PassTopCellData
{
    public string Label { get; init; } = "";
    public int LocationId { get; init; }
    public PassChatType PassChatType { get; init; }
    public int BadgeAmount { get; set; }
    public IReadOnlyList<int> MemberCharaIdList { get; init; } = [];

    /// <summary>The newest message of a team or character conversation.</summary>
    public PassChatMessageCellData? LastMessage { get; set; }

    public int ActionType { get; init; }
    public bool IsStory { get; init; }
    public bool IsStoryCanRelease { get; set; }
    public bool IsStoryRelease { get; set; }
    public string? StoryReleaseCondition { get; init; }

    /// <summary>
    /// Never true for an ordinary conversation, even though its IsStoryRelease stays false by
    /// default.
    /// </summary>
    public bool IsLocked => IsStory && !IsStoryRelease;
}
