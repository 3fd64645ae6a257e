using static QV.QVConstants.Story.PassChat;

namespace QV.Story;

/// <summary>Works out and stores the "new" marks. An unlocked story is new until it is tapped, a locked one while its condition is met.</summary>
public sealed class StoryPassChatReadStatusModel
{
    readonly HashSet<int> newGroups = [];

    public StoryPassChatReadStatusModel()
    {
        var saved = StoryPassChatNewList.Load();
        List<StoryPassChatNew> entries = [];
        foreach (var story in DatabaseManager.Instance.PasschatStoryMasterTable.Rows)
        {
            bool isUnlocked = IsUnlocked(story.Id);
            if (!isUnlocked && !IsConditionMet(story, [.. StoryPassChatModel.MembersOf(story)]))
                continue;
            bool isNew = !isUnlocked || Array.Find(saved, entry => entry.id == story.Id) is not { isNew: false };
            entries.Add(new() { id = story.Id, isNew = isNew });
            if (isNew)
                newGroups.Add(story.DisplayGroupId);
        }
        StoryPassChatNewList.Save([.. entries]);
    }

    public bool GetGroupIsNew(int groupId) => newGroups.Contains(groupId);

    public static bool IsUnlocked(int storyId) => ProxyBase.Data?.PasschatStory.Values.Any(row => row.PasschatStoryId == storyId) ?? false;

    /// <summary>The required average counts without its fraction. Without members there is no average.</summary>
    public static bool IsConditionMet(PasschatStoryMaster story, IReadOnlyList<int> members) =>
        members.Count == 1 || (members.Count > 1 && CalcStoryReleaseData(story.Id, members).Level >= story.ConditionValue / 100);
}
