namespace QV.Home.Mission;

/// <summary>Decides when the missions that an answer of the server has completed are named, over any screen.</summary>
public sealed class MissionHeaderController : Component, IFrame
{
    MissionHeaderPresenter? missionHeaderPresenter;
    string[]? waiting;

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

    /// <summary>New names replace those that were not shown yet.</summary>
    void ReceiveCompleteMissionIdsAndShow(int[] missionIds) =>
        waiting = [.. missionIds.Select(static id => DatabaseManager.Instance.MissionMasterTable.FindById(id)?.Name).OfType<string>()];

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
        missionHeaderPresenter.PlayAllData(names);
    }
}
