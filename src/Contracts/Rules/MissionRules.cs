using QV.MasterData;
using QV.Proxy;

namespace QV.Rules;

public enum MissionState
{
    Complete = 1,
    Challenge,
    AlreadyGet,
}

/// <summary>Missions come in chains: steps that count the same thing and are claimed one after another.</summary>
public readonly record struct MissionRankKey(int MissionType, int MissionPeriodId, int MissionActionId, int TargetId);

public static class MissionRules
{
    public const int Beginner = 1;
    public const int Daily = 2;
    public const int Character = 3;
    public const int EventDoubles = 6;

    /// <summary>A step's sheet is written as 100 and its number.</summary>
    const int SheetBase = 100;

    extension(IMasterTables tables)
    {
        public IReadOnlyList<MissionRewardMaster> MissionRewards(int group) => [.. tables.MissionRewardMasterTable.FindByGroupId(group)];

        /// <summary>The step can be worked on and claimed now. Both ends of its period lie outside.</summary>
        public bool IsMissionOpen(MissionMaster step, DateTime now) =>
            tables.MissionPeriodMasterTable.FindById(step.MissionPeriodId) is { } period
            && MissionPeriod(step.MissionType, period, now) is var (start, end)
            && start < now
            && now < end;
    }

    public static MissionRankKey ChainOf(MissionMaster step) =>
        new(step.MissionType, step.MissionPeriodId, step.MissionActionId, step.TargetId);

    public static MissionRankKey ChainOf(UMissionVO record) =>
        new(record.mission_type, record.mission_period_id, record.mission_action_id, record.target_id);

    /// <param name="cleared">Steps of the chain that were claimed.</param>
    public static MissionState StateOf(MissionMaster step, int cleared, int count) =>
        step.MissionRank <= cleared ? MissionState.AlreadyGet
        : step.MissionRank == cleared + 1 && count >= step.AchieveCount ? MissionState.Complete
        : MissionState.Challenge;

    /// <summary>A daily record of an earlier day counts as none: the server resets it only at its next use.</summary>
    public static bool IsOutdated(UMissionVO record, DateTime now) =>
        record.mission_type is Daily or EventDoubles
        && Period.Read(record.mission_count_updated_at) is { } counted
        && GameDay.End(counted) <= now;

    /// <summary>0 for a step that stands on no sheet.</summary>
    public static int SheetOf(MissionMaster step) => step.MissionSheetId == 0 ? 0 : step.MissionSheetId - SheetBase;

    /// <summary>When a mission can be worked on. Daily ones, and those of a running two-on-two event with an end, last until the day ends.</summary>
    public static (DateTime Start, DateTime End) MissionPeriod(int type, MissionPeriodMaster period, DateTime now)
    {
        if (type == Daily)
            return (DateTime.MinValue, GameDay.End(now));
        var start = Period.Read(period.MissionStartAt) ?? DateTime.MinValue;
        var end = Period.Read(period.MissionEndAt) ?? DateTime.MaxValue;
        bool endsToday = type == EventDoubles && start < now && now < end && GameDay.End(now) < end && end < DateTime.MaxValue;
        return (start, endsToday ? GameDay.End(now) : end);
    }
}
