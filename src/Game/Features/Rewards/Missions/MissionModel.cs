namespace QV.Home.Mission;

/// <summary>The missions of one type in one period.</summary>
public readonly record struct MissionTab(int Type, int PeriodId);

/// <param name="EndTime">None for a period without an end. Daily missions end at the next reset.</param>
public sealed record MissionPeriod(MissionTab Tab, MissionPeriodMaster Master, DateTime? EndTime);

/// <summary>The missions that are open at one moment, and their tabs.</summary>
public sealed class MissionModel
{
    static readonly MissionTab Daily = new(MissionRules.Daily, QVConstants.Mission.DAILY_PERIOD_ID);
    readonly IMasterTables tables;
    readonly MissionCellData[] rows;
    readonly BeginnerMissionModel beginner;

    public MissionModel(IMasterTables tables, UserGetDO data, DateTime now)
    {
        this.tables = tables;
        rows =
        [
            .. tables
                .MissionMasterTable.Rows.Where(step => tables.IsMissionOpen(step, now))
                .Select(step => new MissionCellData(step, MissionCellData.RewardsOf(tables, step.MissionRewardGroupId)))
                .Where(static row => row.Rewards.Count > 0),
        ];
        Periods =
        [
            .. rows.Select(static row => row.Tab)
                .Distinct()
                .GroupBy(static tab => tab.Type)
                .SelectMany(static type => type)
                .Select(tab => PeriodOf(tab, now)),
        ];
        beginner = new(tables, data, now);
        MissionCellData.Update(rows, data, now);
    }

    /// <summary>The open periods by type, both in the order of their first mission.</summary>
    public IReadOnlyList<MissionPeriod> Periods { get; }

    public IEnumerable<MissionCellData> Rows => rows;

    /// <summary>What the claim-all button claims: the complete missions of all tabs, without the beginner's.</summary>
    public IReadOnlyList<MissionCellData> AllComplete =>
        [.. rows.Where(static row => row.IsComplete && row.Tab.Type != MissionRules.Beginner)];

    public bool HasCompleteBeginnerMission => beginner.GetAllCompleteCellData().Count > 0;

    MissionPeriod PeriodOf(MissionTab tab, DateTime now)
    {
        var master = tables.MissionPeriodMasterTable.FindById(tab.PeriodId)!;
        var end = MissionRules.MissionPeriod(tab.Type, master, now).End;
        return new(tab, master, end == DateTime.MaxValue ? null : end);
    }

    public MissionPeriod? GetMissionPeriod(MissionTab tab) => Periods.FirstOrDefault(period => period.Tab == tab);

    /// <summary>The wished tab if it is open, else that of the settings, else the daily one.</summary>
    public MissionTab DefaultTab(MissionTab wish)
    {
        var set = new MissionTab(tables.Setting("DEFAULT_SHOW_MISSION_TYPE", 0), tables.Setting("DEFAULT_SHOW_MISSION_PERIOD", 0));
        return (GetMissionPeriod(wish) ?? GetMissionPeriod(set))?.Tab ?? Daily;
    }

    /// <summary>The claimed and the current ranks of a tab: complete ones first, claimed ones last.</summary>
    public IEnumerable<MissionCellData> GetShowList(MissionTab tab) =>
        rows.Where(row => row.Tab == tab && row.IsReached)
            .OrderBy(static row => (row.State, row.Master.SortId, row.Master.MissionActionId, row.Master.TargetId, row.Master.MissionRank));

    public bool HasCompleteMissionType(MissionTab tab) => rows.Any(row => row.Tab == tab && row.IsComplete);

    public void OnApiCompleteUpdateData(UserGetDO data, DateTime now)
    {
        MissionCellData.Update(rows, data, now);
        beginner.OnApiCompleteUpdateData(data, now);
    }
}
