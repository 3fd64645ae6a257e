namespace QV.Home.Mission;

/// <summary>The sheet that a new player works on. A finished sheet brings a reward of its own, and the next one.</summary>
public sealed class BeginnerMissionPresenter(BeginnerMissionView view) : MenuSceneBase
{
    BeginnerMissionModel model = null!;
    bool isClaiming;

    static DatabaseManager Tables => DatabaseManager.Instance;

    protected override Task Initialize()
    {
        model = new(Tables, ProxyBase.Data!, ServerClock.Instance.Now);
        OnTap(view.AllReceiveButton, () => ReceiveMissionListByApi(model.GetAllCompleteCellData()));
        OnTap(
            view.RewardCompleteButton,
            () => view.SheetDialog.Tell(Text("BEGINNER_MISSION_COMP_DIALOG_TITLE"), model.GetSheetRewards(), Lifetime)
        );
        foreach (var cell in view.MissionCells)
        {
            OnTap(cell.CanPickedUpButton, () => ReceiveMissionListByApi([cell.Data]));
            OnTap(cell.MissionButton, () => Go(cell.Data.TransitionScene!));
        }
        On(ProxyBase.OnMissionBadge, Follow);
        return UpdateView();
    }

    /// <summary>Leaves Escape to the reward board while it is open.</summary>
    protected override bool EnableIngameAndroidBackKey() => view.CompleteSheetShowBoard.Object.IsActive;

    Task UpdateView() => view.SetView(model.GetShowList(), model.NowIndex);

    /// <summary>
    /// Claims change the missions, and so does the messenger, which a notice opens above this screen, and above a reward too. During a
    /// claim the sheet stays as it is until the reward was shown.
    /// </summary>
    void Follow()
    {
        model.OnApiCompleteUpdateData(ProxyBase.Data!, ServerClock.Instance.Now);
        if (!isClaiming)
            UpdateView().Forget();
    }

    async Task ReceiveMissionListByApi(IReadOnlyList<MissionCellData> rows)
    {
        if (rows.Count == 0 || !rows.All(static row => row.IsComplete))
            return;
        isClaiming = true;
        try
        {
            await Claim(rows);
        }
        finally
        {
            isClaiming = false;
        }
    }

    async Task Claim(IReadOnlyList<MissionCellData> rows)
    {
        var answer = await MissionProxy.Instance.CompleteMissionReceive([.. rows.Select(static row => row.Master.Id)], Lifetime);
        if (answer.IsOk)
            await view.RewardDialog.Tell(rows, Lifetime);
        var sheet = Tables.MissionSheetMasterTable.FindById(answer.Value?.FirstOrDefault() ?? 0);
        if (sheet != null)
            await view.CompleteSheetShowBoard.Show(
                MissionCellData.RewardsOf(Tables, sheet.MissionRewardGroupId),
                Text("MISSION_REWARD_TO_PRESENT_BOX")
            );
        if (sheet?.No == BeginnerMissionModel.LastSheet)
            await Go(SceneConstants.MISSION);
        else
            UpdateView().Forget();
    }
}
