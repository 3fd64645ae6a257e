/*
 * Gives rewards one common form, so that code such as Send and Deliver can handle them without
 * knowing which table they came from. Each method selects rows of one feature's table and passes
 * them to Read with a lambda that copies type, id and number. A group id is looked up in that one
 * table, so it has to go to the method of the feature it belongs to.
 */
namespace QV.LocalServer;

/// <summary>A number of items, a card or something else that a player gets.</summary>
readonly record struct Reward(RewardType Type, int Id, int Number);

/// <summary>Reads the groups of rewards in the master tables. Each feature has a table of its own, with the same columns.</summary>
static class RewardGroups
{
    extension(MemoryDatabase master)
    {
        // The cast does not check the number: a type outside the enum passes through unchanged,
        // and Give has no case for it.
        public List<Reward> MissionRewards(int group) =>
            Read(master.MissionRewardMasterTable.FindByGroupId(group), static r => new((RewardType)r.RewardType, r.RewardId, r.RewardNum));

        public List<Reward> EventRewards(int group) =>
            Read(master.EventRewardMasterTable.FindByGroupId(group), static r => new((RewardType)r.RewardType, r.RewardId, r.RewardNum));

        public List<Reward> LeagueRewards(int group) =>
            Read(master.LeagueRewardMasterTable.FindByGroupId(group), static r => new((RewardType)r.RewardType, r.RewardId, r.RewardNum));

        public List<Reward> LoginRewards(int group) =>
            Read(
                master.LoginBonusDayRewardMasterTable.FindByGroupId(group),
                static r => new((RewardType)r.RewardType, r.RewardId, r.RewardNum)
            );

        // Takes the whole shop entry instead of a group id, because ShopGoods works out which rows
        // belong to it.
        public List<Reward> ShopRewards(ShopMedalMaster entry) =>
            Read(master.ShopGoods(entry), static r => new((RewardType)r.RewardType, r.RewardId, r.RewardNum));

        public List<Reward> ExchangeRewards(int group) =>
            Read(master.ExchangeRewardMasterTable.FindByGroupId(group), static r => new((RewardType)r.RewardType, r.RewardId, r.RewardNum));

        // Filters the whole table by GroupId, so each call costs a full pass; a group without rows
        // gives an empty list.
        public List<Reward> RankRewards(int group) =>
            Read(
                master.UserRankRewardMasterTable.Rows.Where(r => r.GroupId == group),
                static r => new((RewardType)r.RewardType, r.RewardId, r.RewardNum)
            );

        public List<Reward> StoryRewards(int group) =>
            Read(
                master.StoryRewardMasterTable.Rows.Where(r => r.GroupId == group),
                static r => new((RewardType)r.RewardType, r.RewardId, r.RewardNum)
            );

        public List<Reward> BoardRewards(int group) =>
            Read(
                master.CharacterBoardRewardMasterTable.Rows.Where(r => r.GroupId == group),
                static r => new((RewardType)r.RewardType, r.RewardId, r.RewardNum)
            );

        public List<Reward> PracticeRewards(int group) =>
            Read(
                master.PracticeMenuRewardMasterTable.Rows.Where(r => r.GroupId == group),
                static r => new((RewardType)r.RewardType, r.RewardId, r.RewardNum)
            );
    }

    /// <summary>
    /// The spread runs the query at once and fills a new list, so callers can change the result
    /// without touching the master tables. T is inferred from the rows, which lets one method serve
    /// all the row types.
    /// </summary>
    static List<Reward> Read<T>(IEnumerable<T> rows, Func<T, Reward> read) => [.. rows.Select(read)];
}
