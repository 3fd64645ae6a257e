namespace QV.Home.Mission;

/// <summary>The five sheets of a new player. A sheet is offered when all missions of those before it are claimed.</summary>
public sealed class BeginnerMissionModel
{
    public const int LastSheet = QVConstants.Mission.BEGINNER_MAX_SHEET_NO;
    readonly IMasterTables tables;
    readonly MissionCellData[] rows;

    public BeginnerMissionModel(IMasterTables tables, UserGetDO data, DateTime now)
    {
        this.tables = tables;
        rows =
        [
            .. tables
                .MissionMasterTable.Rows.Where(static step => step.MissionSheetId != 0)
                .Select(step => new MissionCellData(step, MissionCellData.RewardsOf(tables, step.MissionRewardGroupId))),
        ];
        OnApiCompleteUpdateData(data, now);
    }

    /// <summary>The number of the sheet to show: the first with something left, or else the last.</summary>
    public int NowIndex => Enumerable.Range(1, LastSheet).FirstOrDefault(sheet => !IsSheetComplete(sheet), LastSheet);

    public IReadOnlyList<MissionCellData> GetShowList() => [.. RowsOf(NowIndex).OrderBy(static row => row.Master.SortId)];

    public IReadOnlyList<MissionCellData> GetAllCompleteCellData() => [.. RowsOf(NowIndex).Where(static row => row.IsComplete)];

    public bool IsSheetComplete(int sheet) => RowsOf(sheet).All(static row => row.State == MissionState.AlreadyGet);

    public void OnApiCompleteUpdateData(UserGetDO data, DateTime now) => MissionCellData.Update(rows, data, now);

    /// <summary>The first reward of each sheet.</summary>
    public IReadOnlyList<MissionGetCellData> GetSheetRewards() =>
        [
            .. from sheet in tables.MissionSheetMasterTable.Rows
            orderby sheet.No
            from reward in MissionCellData.RewardsOf(tables, sheet.MissionRewardGroupId).Take(1)
            select new MissionGetCellData(
                reward,
                Text("BEGINNER_MISSION_COMP_DIALOG_BODY", sheet.No, MissionGetCellData.Of(reward).Name),
                sheet.No <= NowIndex && IsSheetComplete(sheet.No)
            ),
        ];

    IEnumerable<MissionCellData> RowsOf(int sheet) => rows.Where(row => MissionRules.SheetOf(row.Master) == sheet);
}
