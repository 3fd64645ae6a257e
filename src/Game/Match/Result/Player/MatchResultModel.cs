/*
 * Derives the figures of the league page from the standings before and after the match and from
 * the master tables. The class and the schools are looked up once at construction; the other
 * values are computed at each access.
 */
using Performances;

namespace QV.MatchResult;

/// <summary>What a league match changed in the league.</summary>
public sealed class MatchResultModel(IMasterTables tables, PlayerStanding before, PlayerStanding after)
{
    public LeagueClassMaster? LeagueClass { get; } = tables.LeagueClassMasterTable.FindById(after.LeagueClassId);
    public IReadOnlyList<SchoolInfo> Schools { get; } = SchoolInfo.Between(tables, before, after);

    public bool IsClassChanged => before.LeagueClassId != after.LeagueClassId;
    public int NowLeaguePoint => before.LeaguePoint;
    /// <summary>
    /// Counts as 0 after a change of class, so the points of two classes are not subtracted from
    /// each other.
    /// </summary>
    public int GainLeaguePoint => IsClassChanged ? 0 : after.LeaguePoint - before.LeaguePoint;
    public int NextLeaguePoint => LeagueClass?.LeaguePointTo ?? 0;

    /// <summary>
    /// Also true when the class has no master row.
    /// </summary>
    bool IsTopClass => LeagueClass is not { NextLeagueClassId: not 0 };

    /// <summary>What is missing to the class-up battle; none in the highest class.</summary>
    public int? RemainLeaguePoint => IsTopClass ? null : Math.Max(0, NextLeaguePoint + 1 - after.LeaguePoint);

    /// <summary>
    /// In the highest class there is no gauge, except right after a change of class; the step then
    /// starts and ends at the old points.
    /// </summary>
    public IReadOnlyList<GaugeStep> LeagueSteps =>
        IsTopClass && !IsClassChanged ? [] : [GaugeStep.Of(NowLeaguePoint, NowLeaguePoint + GainLeaguePoint, 0, NextLeaguePoint)];

    public IReadOnlyList<ClassUpPerformer.ClassUpItemData> ClassUpItems =>
        [
            .. from reward in tables.LeagueRewards(LeagueClass?.ClassUpRewardGroupId ?? 0)
            let item = tables.ItemMasterTable.FindById(reward.RewardId)
            where item != null
            select new ClassUpPerformer.ClassUpItemData(QVConstants.App.Item.GetItemIconPath(item, false), reward.RewardNum),
        ];
}
