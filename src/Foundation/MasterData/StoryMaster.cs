using QV.Common.ResIcon;

namespace QV.MasterData;

/// <summary>Queries of story screens that need several tables.</summary>
public static class StoryMaster
{
    const int NoSchool = -1;

    static DatabaseManager Tables => DatabaseManager.Instance;

    public static IReadOnlyList<CardMaster> GetCardMaster(int charaId) =>
        [.. Tables.CardMasterTable.Rows.Where(card => card.CharacterId == charaId)];

    public static IReadOnlyList<StoryCardMaster> GetStoryCardMasterList(int cardId) =>
        [.. Tables.StoryCardMasterTable.Rows.Where(episode => episode.CardId == cardId)];

    /// <summary>The school of the character whose card has the episode.</summary>
    public static int GetCardSchoolId(int storyCardId) =>
        Tables.StoryCardMasterTable.FindById(storyCardId) is { } episode && Tables.CardMasterTable.FindById(episode.CardId) is { } card
            ? GetCrossSchoolId(card.CharacterId)
            : NoSchool;

    public static int GetCrossSchoolId(int characterId) => Tables.CharacterMasterTable.FindById(characterId)?.SchoolId ?? NoSchool;

    /// <summary>The pairs in which the character is the first.</summary>
    public static IReadOnlyList<CharacterCombinationMaster> GetFirstCharacterCombinationMaster(int charaId) =>
        [.. Tables.CharacterCombinationMasterTable.Rows.Where(pair => pair.CharacterId_1 == charaId)];

    /// <summary>The level of a pair; 0 if the player has no record of it.</summary>
    public static int GetCombinationPoint(int combinationId) =>
        ProxyBase.Data?.CharacterCombination.Values.FirstOrDefault(pair => pair.CombinationId == combinationId)?.CombinationLv ?? 0;

    public static string GetCombinationTitle(int characterId1, int characterId2, int section, string title) =>
        Tables.PairTitle(characterId1, characterId2, section, title);

    /// <summary>True if the previous episode of the event was read, or if there is none.</summary>
    public static bool IsEventStoryRead(int storyId) =>
        Tables.IsPreviousRead(
            StoryType.Event,
            storyId,
            static id => QVConstants.Story.IsRead(StoryType.Event, id),
            ServerClock.Instance.Now
        );

    public static IReadOnlyList<StoryRewardMaster> GetRewardList(int groupId) => Tables.StoryRewards(groupId);

    /// <summary>The item at the beginning of a group of rewards; the free medal if the first reward is not an item.</summary>
    public static int GetRewardItemId(int groupId) =>
        GetRewardList(groupId) is [var first, ..] && IsItem(first) ? first.RewardId : ItemIds.FreeMedals;

    /// <summary>The total number of items in a group of rewards.</summary>
    public static int GetRewardItemSumNum(int groupId) => GetRewardList(groupId).Where(IsItem).Sum(static reward => reward.RewardNum);

    static bool IsItem(StoryRewardMaster reward) => Tables.ItemMasterTable.FindById(reward.RewardId)?.Type == reward.RewardType;

    /// <summary>The reward of an episode for an icon; null for cards and voices, which episodes show in other ways.</summary>
    public static ResIconData? GetStoryRewardResIconData(int rewardId, int rewardType, int rewardNum) =>
        (RewardType)rewardType
            is RewardType.Item
                or RewardType.Costume3d
                or RewardType.CostumeSd
                or RewardType.CostumeAnim2d
                or RewardType.PracticeMenu
                or RewardType.UserTitle
            ? new(rewardType, rewardId, rewardNum)
            : null;

    public static int GetRewardGroupIp(int storyId) => GetStorySchoolMaster(storyId)?.RewardGroupId ?? 0;

    public static StorySchoolMaster? GetStorySchoolMaster(int storyId) => Tables.StorySchoolMasterTable.FindById(storyId);
}
