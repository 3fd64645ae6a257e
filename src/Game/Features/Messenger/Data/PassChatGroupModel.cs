/*
 * InitializeTopCellData builds one row per story with the parts that do not change, and
 * UpdateTopCellData refreshes the release state and badge of those same rows before showing them.
 * A story counts as released when the player's data has a row for it; otherwise the bonds between
 * its members decide whether it can be. The lines are loaded separately:
 * GetLoadStoryPassChatTextFile has to succeed for a story before GetLocationIdMessageList returns
 * anything for it.
 */
using QV.PassChat;
using static QV.QVConstants.PassChat;

namespace QV.Home;

/// <summary>The scripted group stories: which are listed, which can be released, and their lines.</summary>
public sealed class PassChatGroupModel() : PassChatModelBase(PassChatType.Group)
{
    /// <summary>
    /// Filled only by successful loads, so a key in it means that the story needs no further
    /// reading.
    /// </summary>
    readonly Dictionary<int, IReadOnlyList<PassChatMessageCellData>> locationIdMessageListDictionary = [];
    (PassTopCellData Row, int Condition)[] stories = [];

    protected override void InitializeTopCellData() =>
        stories = [
            .. from story in Tables.PasschatStoryMasterTable.Rows
            let members = GetCharaIdList(story.CharacterIds)
            select (
                new PassTopCellData
                {
                    Label = story.Title,
                    LocationId = story.Id,
                    PassChatType = PassChatType,
                    MemberCharaIdList = members,
                    ActionType = story.ActionType,
                    IsStory = true,
                    StoryReleaseCondition = GetStoryReleaseCondition(members, story.ConditionValue),
                },
                story.ConditionValue
            ),
        ];

    protected override void UpdateTopCellData()
    {
        foreach (var (row, condition) in stories)
        {
            var owned = OwnedStory(row.LocationId);
            row.IsStoryRelease = owned != null;
            // A released story counts as one until it has been read; one not yet released has no
            // badge.
            row.BadgeAmount = owned is { IsRead: < 1 } ? 1 : 0;
            row.IsStoryCanRelease = owned == null && IsStoryCanRelease(row.MemberCharaIdList, condition);
        }
        // Birthday stories stay out of the list until they are released; others are listed while
        // still locked.
        ShowSorted(stories.Select(static story => story.Row).Where(static row => row.IsStoryRelease || row.ActionType != BirthdayAction));
    }

    /// <summary>The player's row of a story; it exists once the story is released.</summary>
    public static UPasschatStoryDO? OwnedStory(int storyId) =>
        ProxyBase.Data?.PasschatStory.Values.FirstOrDefault(row => row.PasschatStoryId == storyId);

    /// <summary>
    /// The ascending order matters: pairs are built in this order and compared with CharacterId_1
    /// and CharacterId_2 as they stand, so (2, 1) would not match a row (1, 2).
    /// </summary>
    public static int[] GetCharaIdList(string? charaIdsString) => [.. Ids(charaIdsString).Distinct().Order()];

    /// <summary>
    /// The condition is stored in hundredths, so 250 is shown as 2.5. Ids without a character are
    /// left out of the names.
    /// </summary>
    static string GetStoryReleaseCondition(int[] charaIdList, int needAverageCombinationPercent) =>
        string.Join('、', charaIdList.Select(static id => Tables.CharacterMasterTable.FindById(id)?.FullName).OfType<string>())
        + Text("PASSCHAT_RELEASE_CONDITIONS", needAverageCombinationPercent / 100.0);

    /// <summary>
    /// Compares the average level of the member pairs with the condition in hundredths. Levels 3, 2
    /// and 3 give 800 / 3 = 266 in whole numbers, which meets 250. Pairs without a table row do not
    /// count toward the average, and without any pair the answer is false, which also avoids a
    /// division by zero.
    /// </summary>
    static bool IsStoryCanRelease(IReadOnlyList<int> charaIdList, int releaseAverageCombinationLevelPercent)
    {
        int[] levels =
        [
            .. from ids in GetAllCharaIdCombination(charaIdList)
            let pair = Tables.CharacterCombinationMasterTable.Rows.FirstOrDefault(row => (row.CharacterId_1, row.CharacterId_2) == ids)
            where pair != null
            select StoryMaster.GetCombinationPoint(pair.Id),
        ];
        return levels.Length > 0 && levels.Sum() * 100 / levels.Length >= releaseAverageCombinationLevelPercent;
    }

    /// <summary>
    /// Each pair once, the earlier id first: 1, 2, 3 gives (1, 2), (1, 3) and (2, 3).
    /// </summary>
    static IEnumerable<(int, int)> GetAllCharaIdCombination(IReadOnlyList<int> ids) =>
        ids.SelectMany((first, i) => ids.Skip(i + 1).Select(second => (first, second)));

    /// <summary>Reads a story's script once. False when that fails; the next opening tries again.</summary>
    public async Task<bool> GetLoadStoryPassChatTextFile(int locationId, CancellationToken token)
    {
        if (locationIdMessageListDictionary.ContainsKey(locationId))
            return true;
        var converter = PassChatTextConverter.Instance;
        if (
            Tables.PasschatStoryMasterTable.FindById(locationId) is not { } story
            || !await converter.SetReadTextFile(story.AdvResource, token)
        )
            return false;
        // Stored as finished messages, because the converter is a shared instance that also reads
        // other stories' scripts.
        locationIdMessageListDictionary[locationId] =
        [
            .. converter.GetPassChatDataList().Select(PassChatAdvModeSetter.PassChatAdvDataToPassChatData),
        ];
        return true;
    }

    /// <summary>
    /// Gives an empty list, not null, for a story that has not been loaded.
    /// </summary>
    public IReadOnlyList<PassChatMessageCellData> GetLocationIdMessageList(int locationId) =>
        locationIdMessageListDictionary.GetValueOrDefault(locationId, []);
}
