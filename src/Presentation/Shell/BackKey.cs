namespace QV;

/// <summary>Handles Escape: the topmost thing that can be closed or left gets the key.</summary>
static class BackKey
{
    sealed class LastPress
    {
        public double At = double.NegativeInfinity;
    }

    /// <summary>A second press within this many seconds is ignored, because several scene roots hear the same press.</summary>
    const double BackKeyInterval = 1;

    /// <param name="hasUse">Handles the key in the scene itself, when nothing lies over it. Returns false if it has no use for the key.</param>
    /// <param name="scene">Ends when the scene is left. What the key has asked there goes with it.</param>
    public static void Press(Func<bool> hasUse, CancellationToken scene)
    {
        if (KeyMark.Instance.PutBack())
        {
            App.Current.Input.Take(Key.Escape);
            return;
        }
        var system = QVSystemScene.GetInstance();
        // The results of the guided practice offer stories. Such a story lies above the guide, which does not concern it.
        bool isReading = SceneTransitioner.Instance.IsSubScene(SceneConstants.ADVSCENE);
        bool isHeld =
            !isReading && system is { IsTutorialRunning: true, IsEnableTutorialBackButton: false, TutorialManager.IsAsking: false };
        bool leavesGuide = isHeld && system!.TutorialManager.HasCloseMark;
        if (PracticeSceneFadeManager.Instance.IsFading || (isHeld && !leavesGuide))
            return;
        if (
            !leavesGuide
            && !isReading
            && App.Current.Scenes.Active.Name is SceneConstants.PRACTICE or SceneConstants.PRACTICE_MENU_SEQUENCE
            && Shell.ShellHooks.Instance.IsPracticeTutorial()
        )
            return;
        var last = App.Current.Single<LastPress>();
        if (Time.RealNow - last.At < BackKeyInterval)
            return;
        if (leavesGuide)
            system!.TutorialManager.CloseMark().Forget();
        bool isUsed =
            leavesGuide
            || CloseList()
            || LeaveField()
            || TapDialog(system)
            || TapChat(system)
            || CloseMenu(system)
            || hasUse()
            || TapBackButton(system)
            || BackKeyExit.Leave()
            || AskToQuit(system, scene);
        // Otherwise the key is left to a scene that lies above this one.
        if (isUsed)
            last.At = Time.RealNow;
    }

    static bool CloseList() => App.Current.Scenes.FindAll<DropDown>().Any(static choice => choice.CloseList());

    /// <summary>A field of a screen hears the key itself. In a dialog the key also declines.</summary>
    static bool LeaveField() => InputField.IsComposing || (InputField.IsWriting && !DialogManager.Instance.IsShow);

    static bool TapDialog(QVSystemScene? system)
    {
        if (DialogManager.Instance.CurrentShowDialog is not { Object.IsActiveInTree: true, Buttons.Count: > 0 } dialog)
            return false;
        // The messenger hides the dialogs of the screen below it.
        if (system?.PassChatButton is { IsActivePassChat: true } && dialog.Object.Canvas?.Order < CanvasOrder.Messenger)
            return false;
        dialog.OnClickAndroidBackKey();
        return true;
    }

    static bool TapChat(QVSystemScene? system)
    {
        if (system?.PassChatButton is not { IsActivePassChat: true } chat)
            return false;
        chat.OnBackButton();
        return true;
    }

    static bool CloseMenu(QVSystemScene? system)
    {
        if (system is not { IsMenuOpen: true, IsMenuClickAllowed: true })
            return false;
        system.SetMenuToggle(false);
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

    static bool AskToQuit(QVSystemScene? system, CancellationToken scene)
    {
        if (App.Current.Scenes.Active.Name is not (SceneConstants.HOME or SceneConstants.TITLE) || system is { IsTutorialRunning: true })
            return false;
        // The title may be open before the question's texts are loaded.
        if (HomeProxy.Instance.HasLoginBonus || !DatabaseManager.Instance.IsCommonLoaded)
            return false;
        ConfirmQuit(App.Current.Quitting, scene).Forget();
        return true;
    }

    static async Task ConfirmQuit(CancellationTokenSource quitting, CancellationToken scene)
    {
        if (await Dialogs.Confirm(Text("APP_EXIT_TITLE"), Text("APP_EXIT_DESCRIPTION"), scene, isDestructive: true))
            quitting.Cancel();
    }
}
