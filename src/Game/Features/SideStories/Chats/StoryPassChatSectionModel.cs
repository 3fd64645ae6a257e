using static QV.Story.StoryPassChatReadStatusModel;

namespace QV.Story;

/// <summary>The chat stories of one group.</summary>
public sealed class StoryPassChatSectionModel(StoryPassChatSectionArgs group, IReadOnlyDictionary<int, Sprite> icons)
{
    public IReadOnlyList<int> CharaIdList { get; } = group.Members ?? [];

    public IEnumerable<PasschatStoryMaster> Stories =>
        DatabaseManager.Instance.PasschatStoryMasterTable.Rows.Where(story => story.DisplayGroupId == group.GroupId);

    /// <summary>The locked stories whose condition is met. A birthday story comes only with the birthday.</summary>
    public IEnumerable<PasschatStoryMaster> Releasable =>
        Stories.Where(story => !IsUnlocked(story.Id) && !IsBirthday(story) && IsConditionMet(story, CharaIdList));

    public static bool IsBirthday(PasschatStoryMaster story) => story.ActionType == PassChat.PassChatModelBase.BirthdayAction;

    public List<Sprite> IconsOf(IEnumerable<int> characterIds) =>
        [.. characterIds.Distinct().Where(icons.ContainsKey).Select(id => icons[id])];
}
