using Mode = QV.Proxy.StoryType;

namespace QV.UI;

/// <summary>A story that has just been unlocked.</summary>
/// <param name="IsRead">Whether the previous story has been read, so that this one can be.</param>
public sealed record StoryUnlockElementData(int StoryId, string Title, StoryUnlockElementData.StoryType ReadStoryType, bool IsRead)
{
    public enum StoryType
    {
        SCHOOL,
        COMBINATION,
        CARD,
        EVENT,
    }

    public const int InvalidID = -1;

    public int CombinationCharacterId1 { get; init; } = InvalidID;
    public int CombinationCharacterId2 { get; init; } = InvalidID;

    /// <summary>The script of an event story or cross story that is read in the chat window; null for all others.</summary>
    public string? PassChatAdvResources { get; init; }
    public bool IsPassChat => PassChatAdvResources != null;

    /// <summary>Whether the story itself has been read.</summary>
    public bool HasReadStamp => QVConstants.Story.IsRead(ModeOf(ReadStoryType), StoryId);

    static DatabaseManager Tables => DatabaseManager.Instance;

    static Mode ModeOf(StoryType type) =>
        type switch
        {
            StoryType.SCHOOL => Mode.School,
            StoryType.COMBINATION => Mode.Cross,
            StoryType.CARD => Mode.Card,
            _ => Mode.Event,
        };

    /// <summary>Null for an unknown story, or if the player does not meet its condition.</summary>
    public static StoryUnlockElementData? Of(StoryType type, int id) =>
        type switch
        {
            StoryType.SCHOOL => SchoolStory(id),
            StoryType.COMBINATION => CombinationStory(id),
            StoryType.CARD => CardStory(id),
            _ => EventStory(id),
        };

    /// <summary>The story. If it cannot be read yet, the one that the player has to read next comes before it.</summary>
    public static IEnumerable<StoryUnlockElementData> WithWayThere(StoryType type, int id)
    {
        if (Of(type, id) is not { } story)
            yield break;
        var mode = ModeOf(type);
        int next = id;
        while (Tables.EpisodeBefore(mode, next) is { } before && !QVConstants.Story.IsRead(mode, before.Id))
            next = before.Id;
        if (!story.IsRead && next != id && Of(type, next) is { } first)
            yield return first;
        yield return story;
    }

    static StoryUnlockElementData? SchoolStory(int id) =>
        Tables.StorySchoolMasterTable.FindById(id) is { } story
        && (ProxyBase.Data?.School.Values.FirstOrDefault(row => row.SchoolId == story.SchoolId)?.StoryPoint ?? 0) >= story.ReleasePoint
            ? new(id, story.Title, StoryType.SCHOOL, QVConstants.Story.IsAlreadyPrevReadScenario(Mode.School, id))
            : null;

    static StoryUnlockElementData? CardStory(int id)
    {
        if (Tables.StoryCardMasterTable.FindById(id) is not { } story || !TimeUtility.IsOpen(story.OpenAt))
            return null;
        var card = ProxyBase.Data?.CardOf(story.CardId);
        return (card?.CardReliability ?? 0) >= story.ReleaseCardReliability && (card?.IsAwake ?? 0) >= story.IsAwake
            ? new(id, story.Title, StoryType.CARD, QVConstants.Story.IsAlreadyPrevReadScenario(Mode.Card, id))
            : null;
    }

    static StoryUnlockElementData? CombinationStory(int id) =>
        Tables.StoryCombinationMasterTable.FindById(id) is { } story
        && Tables.CharacterCombinationMasterTable.FindById(story.CombinationId) is { } pair
        && Tables.PairTitle(pair.CharacterId_1, pair.CharacterId_2, story.Section, story.Title) is { Length: > 0 } title
            ? new(id, title, StoryType.COMBINATION, IsRead: true)
            {
                CombinationCharacterId1 = pair.CharacterId_1,
                CombinationCharacterId2 = pair.CharacterId_2,
                PassChatAdvResources = story.IsPasschat ? story.AdvResource : null,
            }
            : null;

    static StoryUnlockElementData? EventStory(int id) =>
        Tables.StoryEventMasterTable.FindById(id) is { } story
            ? new(id, story.Title, StoryType.EVENT, QVConstants.Story.IsAlreadyPrevReadScenario(Mode.Event, id))
            {
                PassChatAdvResources = story.IsPasschat > 0 ? story.AdvResource : null,
            }
            : null;
}
