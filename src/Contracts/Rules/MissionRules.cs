using QV.MasterData;
using QV.Proxy;

namespace QV.Rules;

public enum MissionState
{
    Complete = 1,
    Challenge,
    AlreadyGet,
}

/// <summary>Identifies a chain of missions: steps that count the same action and are claimed one after another.</summary>
public readonly record struct MissionRankKey(int MissionType, int MissionPeriodId, int MissionActionId, int TargetId);

public static class MissionRules
{
    public const int Beginner = 1;
    public const int Daily = 2;
    public const int Character = 3;
    public const int EventDoubles = 6;

    /// <summary>The number of a sheet is stored with this offset.</summary>
    const int SheetBase = 100;

    extension(IMasterTables tables)
    {
        public IReadOnlyList<MissionRewardMaster> MissionRewards(int group) => [.. tables.MissionRewardMasterTable.FindByGroupId(group)];

        /// <summary>True if the step is active now. The first and last moment of its period do not count.</summary>
        public bool IsMissionOpen(MissionMaster step, DateTime now) =>
            tables.MissionPeriodMasterTable.FindById(step.MissionPeriodId) is { } period
            && MissionPeriod(step.MissionType, period, now) is var (start, end)
            && start < now
            && now < end;

        /// <summary>False for a mission on a beginner's sheet that has to wait for the sheets before it.</summary>
        public bool IsMissionShown(MissionMaster step, IEnumerable<UMissionSheetVO> sheets) =>
            tables.MissionSheetMasterTable.Rows.All(sheet =>
                sheet.Id >= step.MissionSheetId || sheets.Any(row => row.sheet_id == sheet.Id && row.receive_num > 0)
            );
    }

    public static MissionRankKey ChainOf(MissionMaster step) =>
        new(step.MissionType, step.MissionPeriodId, step.MissionActionId, step.TargetId);

    public static MissionRankKey ChainOf(UMissionVO record) =>
        new(record.mission_type, record.mission_period_id, record.mission_action_id, record.target_id);

    /// <param name="cleared">The number of claimed steps in the chain.</param>
    public static MissionState StateOf(MissionMaster step, int cleared, int count) =>
        step.MissionRank <= cleared ? MissionState.AlreadyGet
        : step.MissionRank == cleared + 1 && count >= step.AchieveCount ? MissionState.Complete
        : MissionState.Challenge;

    /// <summary>
    /// True for a daily record of an earlier day. The server resets such a record only when it is used again, so it counts as empty.
    /// </summary>
    public static bool IsOutdated(UMissionVO record, DateTime now) =>
        record.mission_type is Daily or EventDoubles
        && Period.Read(record.mission_count_updated_at) is { } counted
        && GameDay.End(counted) <= now;

    /// <summary>0 for a step without a sheet.</summary>
    public static int SheetOf(MissionMaster step) => step.MissionSheetId == 0 ? 0 : step.MissionSheetId - SheetBase;

    /// <summary>
    /// The period of a mission. A daily mission lasts until the end of the day, and so does one of a running two-on-two event that has an
    /// end.
    /// </summary>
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
