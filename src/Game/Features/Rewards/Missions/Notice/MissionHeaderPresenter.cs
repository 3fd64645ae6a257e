namespace QV.Home.Mission;

/// <summary>Shows names of missions in the banner, one after another. A press on it leads to the next name.</summary>
sealed class MissionHeaderPresenter : SceneView
{
    const float DURATION_SHOW_TIME = 1.5f;
    const float DURATION_MOVE_TIME = 0.4f;

    readonly MissionHeaderView missionHeaderView = new();
    CancellationTokenSource? playback;
    bool isSkip;

    /// <summary>The names that the player has not read yet.</summary>
    public string[] MissionNameList { get; private set; } = [];

    protected override SceneObject Build()
    {
        missionHeaderView.Pressed += () => isSkip = true;
        return Group("MissionHeader", missionHeaderView);
    }

    /// <summary>Replaces what is being shown.</summary>
    public void PlayAllData(string[] names) => Play(names, Flows.Restart(ref playback, Lifetime)).Forget();

    async Task Play(string[] names, CancellationToken token)
    {
        MissionNameList = names;
        SetShown(true);
        foreach (string name in names)
        {
            isSkip = false;
            missionHeaderView.SetMissionName(name);
            missionHeaderView.SetPlace(isBesideChat: QVSystemScene.GetInstance()?.PassChatButton is { IsActivePassChat: true });
            await missionHeaderView.PlayShowAnimation(DURATION_MOVE_TIME).Play(token);
            double goesAt = Time.RealNow + DURATION_SHOW_TIME;
            await Wait.Until(() => isSkip || Time.RealNow >= goesAt, token);
            MissionNameList = MissionNameList[1..];
            await missionHeaderView.PlayHideAnimation(DURATION_MOVE_TIME).Play(token);
        }
        SetShown(false);
    }

    /// <summary>Takes the banner away at once.</summary>
    public void Vanish()
    {
        Flows.Stop(ref playback);
        missionHeaderView.Vanish();
        MissionNameList = [];
        UiHooks.Current.IsMissionNoticeShown = false;
    }

    void SetShown(bool isShown) => missionHeaderView.Object.IsActive = UiHooks.Current.IsMissionNoticeShown = isShown;
}
