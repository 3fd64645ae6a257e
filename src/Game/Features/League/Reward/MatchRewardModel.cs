using static QV.QVConstants.Match.LeagueClassRank;

namespace QV.MatchReward;

/// <summary>A class with what one of the two reward lists gives in it.</summary>
public sealed record ClassRewards(LeagueClassMaster Class, IReadOnlyList<LeagueRewardMaster> Rewards);

/// <summary>What the league can give. Classes are listed from the lowest up.</summary>
public sealed class MatchRewardModel(IMasterTables tables)
{
    const int HighestRareWeight = 10;

    IEnumerable<LeagueClassMaster> Classes =>
        tables.LeagueClassMasterTable.Rows.OrderByDescending(static row => row.Type).ThenByDescending(static row => row.DisplayId);

    public static bool IsRare(LeagueResultItemLotteryMaster drop) => drop.LotteryWeight <= HighestRareWeight;

    /// <summary>One row for each item that a match can drop; a rare one where the item has both kinds.</summary>
    public IReadOnlyList<LeagueResultItemLotteryMaster> Drops =>
        field ??= [
            .. tables
                .LeagueResultItemLotteryMasterTable.Rows.OrderByDescending(IsRare)
                .DistinctBy(static drop => drop.RewardId)
                .OrderBy(static drop => drop.Id),
        ];

    public IReadOnlyList<ClassRewards> ClassUpRewards => field ??= [.. Classes.Select(row => RewardsOf(row, row.ClassUpRewardGroupId))];

    public IReadOnlyList<ClassRewards> SeasonRewards =>
        field ??= [
            .. from row in Classes
            let season = tables.LeagueSeasonRewardMasterTable.FindByLeagueClassId(row.Id)
            where season != null
            select RewardsOf(row, season.RewardGroupId),
        ];

    /// <summary>The lower bounds of all classes but the first.</summary>
    public IReadOnlyList<int> Bounds =>
        field ??= [
            .. from row in tables.LeagueClassMasterTable.Rows
            where row.Id is (> ID_MIDDLE_CLASS_10 and <= ID_MIDDLE_CLASS_1) or (>= ID_TOP_CLASS_10 and <= ID_TOP_CLASS_1)
            orderby row.Id
            select row.LeaguePointFrom,
        ];

    ClassRewards RewardsOf(LeagueClassMaster row, int group) =>
        new(row, [.. tables.LeagueRewards(group).OrderBy(static reward => reward.RewardId)]);
}
