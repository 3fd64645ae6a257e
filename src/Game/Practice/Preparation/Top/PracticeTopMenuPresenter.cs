/*
 * Connects the practice menu's buttons to their actions and reports the outcomes through
 * observables. OnCreated prepares the campaign button and the event badge and registers the taps.
 * Dialogs and the information list go through WhileOpen, which sends true and then false on
 * OnMenuState around them. The full screen is a small state machine whose state, screenType,
 * changes in SetScreenType alone.
 */
using R3;

namespace QV.Practice;

/// <summary>Runs the top menu and the buttons beside a tapped character, and tells the scene what happened.</summary>
sealed class PracticeTopMenuPresenter(PracticeSceneView view) : Component
{
    /// <summary>
    /// None shows the menus, FullScreen hides them, and FullScreenWithButton shows just the button
    /// that leads back to None.
    /// </summary>
    enum FullScreenType
    {
        None,
        FullScreen,
        FullScreenWithButton,
    }

    readonly Subject<Unit> onStartCreateCource = new();
    readonly Subject<Unit> onReloadCharacter = new();
    readonly Subject<bool> onMenuState = new();
    FullScreenType screenType;
    /// <summary>
    /// The character whose buttons were shown last; the costume scene receives it when its button
    /// is tapped.
    /// </summary>
    int touchSelectCharaId;

    public Observable<Unit> OnStartCreateCource => onStartCreateCource;

    /// <summary>The set dialog has closed.</summary>
    public Observable<Unit> OnReloadCharacter => onReloadCharacter;

    /// <summary>True when a dialog or list opens, false when it has closed.</summary>
    public Observable<bool> OnMenuState => onMenuState;

    bool IsPushStartPracticeButton => !DialogManager.Instance.IsShow && !view.CharaInfoList.IsShow;

    protected override void OnCreated()
    {
        var menu = view.TopMenu;
        var list = view.CharaBtnList;
        menu.CampaignBtn.Object.IsActive = PracticeCampaign.IsCampaign();
        // The first event in the table that is running now and is of a vote type gives the badge;
        // without one no picture is requested.
        if (
            DatabaseManager.Instance.EventMasterTable.Rows.FirstOrDefault(static row =>
                TimeUtility.IsWithIn(row.StartAt, row.EndAt) && QVConstants.EventVote.IsVoteEvent(row.EventType)
            ) is
            { } vote
        )
            menu.SetEventBadgeImage(vote.Id);
        OnTap(menu.PracticeStartBtn, StartCourse);
        OnTap(menu.FullScreenBtn, () => SetScreenType(screenType == FullScreenType.None ? FullScreenType.FullScreen : FullScreenType.None));
        // Despite its name this button does not leave the full screen: each tap shows or hides the
        // button that does.
        OnTap(
            view.FullScreen.EndFullScreenModeBtn,
            () => SetScreenType(screenType == FullScreenType.FullScreen ? FullScreenType.FullScreenWithButton : FullScreenType.FullScreen)
        );
        OnTap(menu.CampaignBtn, () => WhileOpen(view.CampaignsDialog.ShowDialog(Lifetime)));
        OnTap(list.SelectPlayerBtn, () => WhileOpen(SelectPlayers()));
        OnTap(list.ChangePlayerClothesBtn, () => Go(SceneConstants.PRACTICE_CHANGE_COSTUME, new PracticeCostumeArgs(touchSelectCharaId)));
        OnTap(
            list.ShowCharaInfoBtn,
            () => WhileOpen(view.CharaInfoList.ShowView(PracticeCharacterInfoListModel.CreateCharacterInfoList()))
        );
    }

    public void ShowCharaBtnList(int charaId, Vector2 screenPos)
    {
        touchSelectCharaId = charaId;
        view.CharaBtnList.ShowView(screenPos);
    }

    /// <summary>Ends the information list or the full screen. False when neither is shown.</summary>
    public bool CloseOverlay()
    {
        // The list goes first and one call closes one layer, so with both shown a second call is
        // needed to end the full screen.
        if (view.CharaInfoList.IsShow)
            view.CharaInfoList.HideView();
        else if (screenType != FullScreenType.None)
            SetScreenType(FullScreenType.None);
        else
            return false;
        return true;
    }

    void StartCourse()
    {
        // A tap is ignored while a dialog or the information list is open, so the tutorial step
        // and the start signal do not fire behind it.
        if (!IsPushStartPracticeButton)
            return;
        PracticeTutorialController.Instance.NextTutorialStep();
        view.CharaBtnList.HideView();
        view.TopMenu.PlayTopMenuOutAnim();
        onStartCreateCource.OnNext(Unit.Default);
    }

    void SetScreenType(FullScreenType type)
    {
        // Has to be tested before the switch overwrites screenType. StartFullScreenMode thus runs
        // on leaving None, and not when the state moves between the two full-screen types.
        if (screenType == FullScreenType.None)
            view.FullScreen.StartFullScreenMode();
        switch (screenType = type)
        {
            case FullScreenType.None:
                view.FullScreen.EndFullScreenMode();
                view.TopMenu.PlayTopMenuInAnim();
                break;
            case FullScreenType.FullScreen:
                // Also reached from FullScreenWithButton, where the out animation hides the end
                // button again.
                view.CharaBtnList.HideView();
                view.TopMenu.PlayTopMenuOutAnim();
                break;
            default:
                view.TopMenu.PlayFullScreenInAnim();
                break;
        }
    }

    async Task SelectPlayers()
    {
        // The reload is signalled once the dialog has closed, and before WhileOpen sends false,
        // since WhileOpen awaits this whole task.
        await view.SelectPlayerDialog.ShowDialog(Lifetime);
        onReloadCharacter.OnNext(Unit.Default);
    }

    /// <summary>
    /// The task has already been started when it arrives, as the caller evaluates the argument
    /// first; the character buttons are then hidden and listeners told before the wait.
    /// </summary>
    async Task WhileOpen(Task shown)
    {
        view.CharaBtnList.HideView();
        onMenuState.OnNext(true);
        await shown;
        onMenuState.OnNext(false);
    }
}
