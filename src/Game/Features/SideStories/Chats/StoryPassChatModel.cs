namespace QV.Story;

/// <summary>The groups of chat stories that pass the character filter. The "new" marks are worked out once for each visit.</summary>
public sealed class StoryPassChatModel(IReadOnlyDictionary<int, Sprite> icons)
{
    readonly StoryPassChatReadStatusModel readStatusModel = new();

    public List<StoryPassChatScrollCellData> GetCellDatas(IReadOnlyList<int> characterIds) =>
        [
            .. FilterList(DatabaseManager.Instance.PasschatStoryMasterTable.Rows, characterIds)
                .DistinctBy(static story => story.DisplayGroupId)
                .Select(RowOf),
        ];

    /// <summary>The stories of the first chosen character, then the further ones of the second, and so on. No choice lets all pass.</summary>
    public static IEnumerable<PasschatStoryMaster> FilterList(IEnumerable<PasschatStoryMaster> stories, IReadOnlyList<int> characterIds) =>
        characterIds.Count == 0 ? stories : characterIds.SelectMany(id => stories.Where(story => MembersOf(story).Contains(id))).Distinct();

    public static IEnumerable<int> MembersOf(PasschatStoryMaster story) => ConvertStringToList(story.CharacterIds);

    /// <summary>The numbers of a list such as "3,5", each once. Other parts are dropped.</summary>
    public static IEnumerable<int> ConvertStringToList(string? list) => IdList.Read(list).Distinct();

    /// <summary>A group is named after its first story, without the digit that numbers it.</summary>
    public static string GroupTitleOf(string title) => title is [.., >= '0' and <= '9' or >= '０' and <= '９'] ? title[..^1] : title;

    StoryPassChatScrollCellData RowOf(PasschatStoryMaster first)
    {
        int[] members = [.. MembersOf(first).Where(icons.ContainsKey)];
        return new(
            new(members, GroupTitleOf(first.Title), first.DisplayGroupId),
            [.. members.Select(id => icons[id])],
            readStatusModel.GetGroupIsNew(first.DisplayGroupId)
        );
    }
}
