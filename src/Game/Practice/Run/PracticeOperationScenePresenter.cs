/*
 * Runs a practice menu through its stages, on one field view that all menus share. The caller
 * first awaits CreatePracticeOprationMenu, then Operate, which hands back how the player started,
 * then StartPractice and ShowMenuResult; Finish comes after the last menu. The stages share the
 * menu data set in the first step and the drill that practiceMenu holds at the moment. Two flags
 * tell the pause handling whether a drill is running and whether the course is over.
 */
using Performances;
using Performances.Drills;
using QV.Sound;
using ResultType = QV.QVConstants.Practice.ResultType;

namespace QV.Practice;

/// <summary>Stages one menu at a time: its drill, the overview, the player's operation and the drops.</summary>
public sealed class PracticeOperationScenePresenter(PracticeMainSequenceView view, ISoundPlayer sound) : Component
{
    /// <summary>How far the field is raised, so that the starter does not cover the legs of the player in the middle.</summary>
    const float ControlsLift = 72;
    const float LowerTime = 0.5f;

    readonly PracticeMotivationUp motivationUp = new(view.MotivationUpEffect);
    readonly PracticeChangePracticeMenu practiceMenu = new(view.DrillRoot);
    PracticeOprationMenuPresenter oprationMenu = null!;
    PracticeClearItemPresenter clearItemPresenter = null!;
    PracticeOperationMenuData oprationMenuData = null!;
    PracticeMenuResultPresenter? menuResult;
    bool isPracticeMenuRun;
    bool isFinished;

    /// <summary>
    /// Read anew at each use, because a reload inside Operate can put another drill in place. Don't
    /// keep the drill in a variable across such a load.
    /// </summary>
    PracticeBase Drill => practiceMenu.PracticeMenuRoot;

    static PracticeTutorialController Tutorial => PracticeTutorialController.Instance;
    static PracticeSceneFadeManager Fade => PracticeSceneFadeManager.Instance;

    protected override void OnCreated()
    {
        // Both presenters get the same motivationUp, so they work on one shared motivation state.
        clearItemPresenter = Object.Add(new PracticeClearItemPresenter(view.ClearItemView, motivationUp, sound));
        oprationMenu = Object.Add(new PracticeOprationMenuPresenter(view.OprationMenu, view.ChangeDialog, motivationUp, sound));
        On(oprationMenu.OnRestrictClearItemState, isRestricted => clearItemPresenter.UpdateCanCleanState(!isRestricted));
        OnTap(view.ResumeBtn, Resume);
        // The player may have minimised the window before the course opened.
        if (App.Current.Audio.IsPaused)
            OnPaused(true);
    }

    /// <summary>Ends when the menu is ready to be uncovered.</summary>
    public async Task CreatePracticeOprationMenu(UPracticeMenuDO menuData)
    {
        // Must come first: LoadPracticeScene takes the master and the litter count from this
        // field.
        oprationMenuData = PracticeOperationSceneModel.CreateOperationMenuData(menuData);
        if (Tutorial.IsTutorial)
        {
            // Switched off before the operation menu is initialised below, so the tutorial starts
            // by hand and at normal speed.
            PracticeAutoModeController.SetAutoMode(false);
            PracticeDoubleSpeedModeController.SetDoubleSpeedMode(false);
            Tutorial.SetupPracticeMenuTutorial(menuData);
        }
        motivationUp.OnInit();
        oprationMenu.OnInit(oprationMenuData);
        clearItemPresenter.Initialize(oprationMenuData);
        view.Overview.SetViewContents(PracticeMenuSequenceCellData.MoldingPracticeMenuCellDataList(PracticeMainSequenceModel.Course));
        await LoadPracticeScene();
        // The signs stay hidden behind the overview; Operate shows them once it has closed.
        Drill.Signs.Alpha = 0;
    }

    async Task LoadPracticeScene()
    {
        // Ids of 0 or less are dropped, so ids.Count is the number of players who really take
        // part.
        var ids = PracticeTmpIngameDeck.Instance.GetJoinCharaIdList().FindAll(static id => id > 0);
        // WaitAsync gives up the waiting when this component ends; it does not stop the loading
        // itself.
        var people = await PracticeOperationSceneModel.GetCharacterSkeletonData(ids).WaitAsync(Lifetime);
        var drill = await practiceMenu.StartLoadPracticeMenu(oprationMenuData.Master, ids.Count, Lifetime);
        drill.Camera.Lift = ControlsLift;
        motivationUp.UpdateInfo(drill, ids);
        clearItemPresenter.OnLoadLoadScene(drill);
        // The motivation list is asked for only after UpdateInfo has passed this drill and these
        // ids to motivationUp.
        drill.Initialize(people, motivationUp.CreateJoinPlayerMotivationList(), oprationMenuData.CreanItemNum, sound);
        oprationMenu.OnLoadScene(drill, ids);
    }

    /// <summary>Uncovers the menu, and ends when the player or auto mode has started it.</summary>
    public async Task<PracticeMenuEndData> Operate()
    {
        oprationMenu.StartPracticeMenu();
        await view.Overview.ReadPresses(Fade.FadeIn());
        // If the game was paused during the fade, the veil is still up and the speed is left
        // alone; Resume applies it later.
        if (!view.PauseVeil.IsActive)
            PracticeDoubleSpeedModeController.ToReflectDoubleSpeed();
        await view.Overview.StartMenuSequence();
        Drill.Signs.Alpha = 1;
        if (Tutorial.IsTutorial)
        {
            clearItemPresenter.SetTutorialTargets();
            Tutorial.RunPracticeMenuTutorial();
        }
        // A null start type means that the player has not started the menu. The scene is then
        // loaded again behind a fade and the operation begins anew, without the overview.
        while (true)
        {
            if (await oprationMenu.StartPracticeOperation() is { } startType)
            {
                clearItemPresenter.PlayOnHideAnim();
                return new(oprationMenuData.Master.Id, startType, clearItemPresenter.IsClearItem, oprationMenu.UseItemHistory);
            }
            await Fade.FadeOut().WaitAsync(Lifetime);
            await LoadPracticeScene();
            await Fade.FadeIn().WaitAsync(Lifetime);
            Tutorial.NextTutorialStep();
        }
    }

    /// <summary>Ends when the drill has reached its result.</summary>
    public async Task StartPractice(StartType startType, ResultType result)
    {
        // Subscribed before Run, so a completion that comes early is not missed.
        var completed = Drill.OnCompletedAsObservable.Next(Lifetime);
        view.OprationMenu.OnHideAnimation();
        Drill.Camera.LiftTo(0, LowerTime);
        isPracticeMenuRun = true;
        Drill.Run(startType, result);
        await completed;
        isPracticeMenuRun = false;
    }

    public async Task ShowMenuResult(PracticeMenuResultData result)
    {
        // Kept in the field while it plays, so that OnPaused can end it; null at all other times.
        Drill.Canvas.Object.AddChild((menuResult = new()).Open());
        await menuResult.Play(result, PracticeAutoModeController.GetAutoModeState());
        menuResult = null;
        Drill.ResultEnd();
    }

    /// <summary>
    /// Loads the menu's scene with 0 players and leaves oprationMenuData as it was.
    /// </summary>
    public Task LoadPracticeResultBackground(UPracticeMenuDO menu) =>
        practiceMenu.StartLoadPracticeMenu(PracticeMainSequenceModel.MasterOf(menu), 0, Lifetime);

    /// <summary>No menu follows: time runs normally, and a pause stops nothing.</summary>
    public void Finish()
    {
        // From here on OnPaused no longer suspends the speed or raises the veil.
        isFinished = true;
        view.PauseVeil.IsActive = false;
        oprationMenu.StopAutoMode();
        PracticeDoubleSpeedModeController.FinishDoubleSpeedMode();
    }

    void Resume()
    {
        view.PauseVeil.IsActive = false;
        PracticeDoubleSpeedModeController.ToReflectDoubleSpeed();
    }

    /// <summary>
    /// Going away stops the game only where it would run on without the player. Coming back does
    /// not lift the veil; that takes a tap on the resume button. With auto mode off, the result
    /// display is not stopped, but coming back ends it.
    /// </summary>
    protected override void OnPaused(bool isPaused)
    {
        bool runsAlone = isPracticeMenuRun || PracticeAutoModeController.GetAutoModeState();
        if (isPaused && runsAlone && !isFinished)
        {
            PracticeDoubleSpeedModeController.Suspend();
            view.PauseVeil.IsActive = true;
        }
        else if (!isPaused && !runsAlone)
            menuResult?.End();
    }
}
