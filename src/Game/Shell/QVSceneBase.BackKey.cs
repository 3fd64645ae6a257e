namespace QV;

public abstract partial class QVSceneBase
{
    sealed class BackKey
    {
        public double PressedAt = double.NegativeInfinity;
    }

    /// <summary>Seconds between two presses that count. Several scene roots hear the same press.</summary>
    const double BackKeyInterval = 1;

    /// <summary>A scene that has a use of its own for the back key takes it here.</summary>
    protected virtual bool EnableIngameAndroidBackKey() => false;

    /// <summary>An overlay that covers the whole screen: the scenes below it do not hear the back key.</summary>
    protected virtual bool TakesBackKeyAlone => false;

    protected override void OnAndroidBackKey()
    {
        if (App.Current.Scenes.FindAll<QVSceneBase>().Any(static scene => scene.TakesBackKeyAlone))
            return;
        var system = QVSystemScene.GetInstance();
        if (PracticeSceneFadeManager.Instance.IsFading || system is { IsTutorialRunning: true, IsEnableTutorialBackButton: false })
            return;
        var last = App.Current.Single<BackKey>();
        if (Time.RealNow - last.PressedAt < BackKeyInterval)
            return;
        last.PressedAt = Time.RealNow;
        // The first one that has a use for the key gets it.
        _ = TapDialog() || EnableIngameAndroidBackKey() || TapBackButton(system) || AskToQuit(system);
    }

    static bool TapDialog()
    {
        if (DialogManager.Instance.CurrentShowDialog is not { Object.IsActiveInTree: true, Buttons.Count: > 0 } dialog)
            return false;
        dialog.OnClickAndroidBackKey();
        return true;
    }

    static bool TapBackButton(QVSystemScene? system)
    {
        string scene = App.Current.Scenes.Active.Name;
        if (
            system is not { IsTransition: false, GetBackButtonVisible: true }
            || !QVConstants.App.SystemSceneConstants.ScenesWithBackButton.ContainsKey(scene)
        )
            return false;
        system.CommonBackButton.BackButton.Click();
        return true;
    }

    static bool AskToQuit(QVSystemScene? system)
    {
        if (App.Current.Scenes.Active.Name is not (SceneConstants.HOME or SceneConstants.TITLE) || system is { IsTutorialRunning: true })
            return false;
        if (DialogManager.Instance.GetDialog(QVConstants.App.CommonDialog.DIALOG) is not { } dialog)
            return false;
        dialog.Show(
            TextManager.Instance.GetText("APP_EXIT_TITLE"),
            TextManager.Instance.GetText("APP_EXIT_DESCRIPTION"),
            [TextManager.Instance.GetText("DIALOG_YES"), TextManager.Instance.GetText("DIALOG_NO")],
            static () => App.Current.Quitting.Cancel(),
            dialog.Hide
        );
        return true;
    }
}
