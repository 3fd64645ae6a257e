using R3;

namespace QV.Practice;

/// <summary>The switch of auto mode. While it is on, a menu starts by itself a second after the player could have started it.</summary>
sealed class PracticeAutoModePresenter(PracticeToggleBtn view, PracticeMotivationUp motivation) : Component
{
    const float WAIT_REMOVE_AUTO_MODE_TIME = 1;

    readonly Subject<bool> onChangeAutoModeAction = new();
    double startsAt = double.PositiveInfinity;

    /// <summary>The player has switched it.</summary>
    public Observable<bool> OnChangeAutoModeAction => onChangeAutoModeAction;

    /// <summary>The menu starts by itself now.</summary>
    public bool IsStarting => Time.RealNow >= startsAt;

    protected override void OnCreated() =>
        On(
            view.OnChangeModeBtnEnter,
            isOn =>
            {
                PracticeAutoModeController.SetAutoMode(isOn);
                onChangeAutoModeAction.OnNext(isOn);
            }
        );

    /// <summary>Chooses who joins in the next menu.</summary>
    public void OnInit()
    {
        if (PracticeAutoModeController.GetAutoModeState())
            PracticeAutoModeModel.ReorganizeJoinCharaByMotivation(motivation);
    }

    public void UpdateViewContents() => view.SetViewContents(PracticeAutoModeController.GetAutoModeState());

    public void UpdateOperationState(bool isEnabled) => view.UpdateOperationState(isEnabled);

    /// <summary>Begins the wait, during which the device stays awake.</summary>
    public void StartAutoMode()
    {
        startsAt = Time.RealNow + WAIT_REMOVE_AUTO_MODE_TIME;
        QVConstants.App.Common.SetSleepTimeoutNeverSleep();
    }

    public void StopAutoMode()
    {
        startsAt = double.PositiveInfinity;
        QVConstants.App.Common.SetSleepTimeoutSystemSetting();
    }

    protected override void OnDestroyed() => StopAutoMode();
}
