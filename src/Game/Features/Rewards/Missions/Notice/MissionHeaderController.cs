namespace QV.Home.Mission;

/// <summary>Names the missions that an answer of the server has completed, one after another, over any screen.</summary>
public sealed class MissionHeaderController : Component, IFrame
{
    const float DURATION_SHOW_TIME = 1.5f,
        DURATION_MOVE_TIME = 0.4f;
    MissionHeaderView? view;
    CancellationTokenSource? playback;
    string[]? waiting;
    string[] unread = [];
    bool isSkip;

    static bool IsHeld =>
        UserProxy.IsTutorial || UiHooks.Current is { IsMissionNoticeHeld: true } or { IsPassChatPlaying: true } or { Celebrations: > 0 };

    public static void Create() => SceneObject.Flat(nameof(MissionHeaderController), new MissionHeaderController()).Keep();

    protected override void OnCreated() => On(ProxyBase.OnMissionIdUpdate, ReceiveCompleteMissionIdsAndShow);

    /// <summary>New names replace those that were not shown yet.</summary>
    void ReceiveCompleteMissionIdsAndShow(int[] missionIds) =>
        waiting = [.. missionIds.Select(static id => DatabaseManager.Instance.MissionMasterTable.FindById(id)?.Name).OfType<string>()];

    public void Frame()
    {
        isSkip |= view is { Object.IsActive: true, IsPressed: true };
        if (unread.Length > 0 && UiHooks.Current.Celebrations > 0)
            GiveWay();
        if (waiting is not { } names || IsHeld)
            return;
        waiting = null;
        playback?.Cancel();
        playback = CancellationTokenSource.CreateLinkedTokenSource(Lifetime);
        PlayAllData(names, playback.Token).Forget();
    }

    /// <summary>Leaves the screen to a celebration. What the player has not read yet is told again afterwards.</summary>
    void GiveWay()
    {
        playback?.Cancel();
        view?.Vanish();
        waiting ??= unread;
        (unread, UiHooks.Current.IsMissionNoticeShown) = ([], false);
    }

    async Task PlayAllData(string[] names, CancellationToken token)
    {
        // The view is built at its first use, when its text is loaded.
        if (view == null)
            Object.AddChild((view = new()).Open());
        view.Object.IsActive = UiHooks.Current.IsMissionNoticeShown = true;
        unread = names;
        foreach (string name in names)
        {
            isSkip = false;
            view.SetMissionName(name);
            await view.PlayShowAnimation(DURATION_MOVE_TIME).Play(token);
            double goesAt = Time.RealNow + DURATION_SHOW_TIME;
            await Wait.Until(() => isSkip || Time.RealNow >= goesAt, token);
            unread = unread[1..];
            await view.PlayHideAnimation(DURATION_MOVE_TIME).Play(token);
        }
        view.Object.IsActive = UiHooks.Current.IsMissionNoticeShown = false;
    }
}
