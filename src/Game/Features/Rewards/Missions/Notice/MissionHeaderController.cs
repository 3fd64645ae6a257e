namespace QV.Home.Mission;

/// <summary>Decides when the missions that an answer of the server has completed are named, over any screen.</summary>
public sealed class MissionHeaderController : Component, IFrame
{
    MissionHeaderPresenter? missionHeaderPresenter;
    IEnumerable<string>? waiting;

    static bool IsHeld =>
        UserProxy.IsTutorial
        || QVSystemScene.GetInstance() is { IsTutorialRunning: true }
        || UiHooks.Current is { IsMissionNoticeHeld: true } or { IsPassChatPlaying: true } or { Celebrations: > 0 };

    public static void Create() => SceneObject.Flat(nameof(MissionHeaderController), new MissionHeaderController()).Keep();

    protected override void OnCreated()
    {
        On(ProxyBase.OnMissionIdUpdate, ReceiveCompleteMissionIdsAndShow);
        On(ProxyBase.OnPlayerForgotten, _ => waiting = null);
    }

    /// <summary>New names replace those that were not shown yet. What the player claims while they wait is left out.</summary>
    void ReceiveCompleteMissionIdsAndShow(int[] missionIds) =>
        waiting = missionIds
            .Select(DatabaseManager.Instance.MissionMasterTable.FindById)
            .OfType<MissionMaster>()
            .Where(static mission => !IsClaimed(mission))
            .Select(static mission => mission.Name);

    static bool IsClaimed(MissionMaster mission)
    {
        var row = new MissionCellData(mission, []);
        MissionCellData.Update([row], ProxyBase.Data!, ServerClock.Instance.Now);
        return row.State == MissionState.AlreadyGet;
    }

    public void Frame()
    {
        if (missionHeaderPresenter is { MissionNameList.Length: > 0 } shown && UiHooks.Current.Celebrations > 0)
        {
            // The screen belongs to the celebration. What the player has not read yet is told again afterwards.
            waiting ??= shown.MissionNameList;
            shown.Vanish();
        }
        if (waiting is not { } names || IsHeld)
            return;
        waiting = null;
        // The banner is built at its first use, when its text is loaded.
        if (missionHeaderPresenter == null)
            Object.AddChild((missionHeaderPresenter = new()).Open());
        missionHeaderPresenter.PlayAllData([.. names]);
    }
}
