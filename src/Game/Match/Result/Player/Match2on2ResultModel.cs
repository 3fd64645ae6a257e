using Performances;
using QV.Common.ResIcon;

namespace QV.MatchResult;

/// <summary>What a two-on-two match changed in its event. A player without a row of the event has no points.</summary>
public sealed class Match2on2ResultModel(IMasterTables tables, int eventId, PlayerStanding before, PlayerStanding after)
{
    public int TotalEventPoint => after.DoublesPoints.GetValueOrDefault(eventId);
    public int NowEventPoint => TotalEventPoint - before.DoublesPoints.GetValueOrDefault(eventId);

    EventPointRewardMaster? NextGoal =>
        tables
            .EventPointRewardMasterTable.FindByEventId(eventId)
            .Where(row => row.EventPoint > TotalEventPoint)
            .MinBy(static row => row.EventPoint);

    /// <summary>0 when the last reward has been reached.</summary>
    public int NextRewardPoint => NextGoal?.EventPoint - TotalEventPoint ?? 0;

    public ResIconData? NextReward =>
        NextGoal is { } goal && tables.EventRewardMasterTable.FindByGroupId(goal.RewardGroupId) is [var reward, ..]
            ? new(reward.RewardType, reward.RewardId, reward.RewardNum)
            : null;
}
