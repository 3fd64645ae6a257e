using QV.Story;
using R3;
using static QV.QVConstants.App.Common;

namespace QV.ADV;

/// <summary>What the story's menu does: auto mode, hiding the windows, the backlog and skipping.</summary>
public sealed class AdvUIActionPresenter(AdvSceneView view) : Component, IFrame
{
    readonly IAdvUiActionExecutor advUiActionExecutor = new AdvDebugUiActionExecutor();
    readonly Subject<Unit> wheelUps = new();
    TextAreaController? textAreaController;
    bool isAutoHeld;

    /// <summary>The player has confirmed a skip.</summary>
    public event Action? OnReadComplete;

    /// <summary>The player has hidden the message windows.</summary>
    public bool IsAllHide { get; private set; }

    static StoryDataController State => StoryDataController.Instance;
    MenuViewer Menu => view.Menu;
    static bool IsCovered => DialogManager.Instance.IsShow || QVSystemScene.GetInstance()?.PassChatButton is { IsActivePassChat: true };
    bool HasCurrentWindow => view.TextAreas.GetCurrentTextAreaList().Count > 0;

    protected override void OnStarted()
    {
        if (UResources.Load<Template>(AdvDebugLogView.TemplatePath) is { } template)
            view.DebugLog.Object.AddChild(template.Make());
        OnTap(view.DebugMode.DebugLogViewButton, () => AdvDebugLogView.Toggle(view.DebugLog));
    }

    public void Init(TextAreaController controller)
    {
        textAreaController = controller;
        controller.IsAutoPlaying = LocalPrefs.Instance.Get<bool>(QVConstants.ADV.ADV_AUTO_KEY);
        Menu.OnInitAutoModel(controller.IsAutoPlaying);
        SetAutoModeUI();
        OnTap(Menu.AutoButton, OnTapAuto);
        OnTap(Menu.AutoCancellButton, OnTapAuto);
        OnTap(Menu.HideButton, OnAllHideUI);
        OnTap(Menu.SkipButton, OnSkip);
        OnTap(Menu.LogButton, OnLogView);
        OnTap(wheelUps, _ => OnLogView());
        OnTap(Menu.OpenPositionButton, OnToggleMenu);
        OnTap(Menu.ClosePositionButton, OnToggleMenu);
        On(view.TextAreas.Taps, OnTouch);
        // The player may have minimised the window while the story was loaded.
        if (App.Current.Audio.IsPaused)
            OnPaused(true);
    }

    public void SetMenuViewActive(bool isActive) => Menu.Object.IsActive = isActive;

    public bool OnAutoMode() => textAreaController?.IsAutoPlaying == true;

    public void Frame()
    {
        // The story must not run on behind a dialog or the messenger.
        if (OnAutoMode() && IsCovered)
            OnClickAutoMode();
        // A choice puts the windows away by itself, and the line after the answer must show.
        IsAllHide &= !view.Selection.IsInSelection;
        view.TextAreas.IsHidden = IsAllHide || State.IsAdvLog || view.Selection.IsInSelection;
        view.Title.Object.IsActive = !IsAllHide && view.Title.Text != "";
        // Like the buttons, keys and wheel do nothing now. The backlog would open behind the rewards or the closing curtain.
        if (IsCovered || UiHooks.Current.IsRequesting() || PracticeSceneFadeManager.Instance.IsFading)
            return;
        if (!IsAllHide && App.Current.Input.Wheel.Y > 0)
            wheelUps.OnNext(default);
        else if (!view.Selection.IsInSelection)
            ReadKeys(App.Current.Input);
    }

    void ReadKeys(Input input)
    {
        if (IsAllHide)
        {
            ShowAtAnyKey(input);
            return;
        }
        if (Menu.IsOpen)
            ReadMenuKeys(input);
        if (ReadOnKeys.WentDown(input) || input.Wheel.Y < 0)
            view.TextAreas.TapScreen();
        else if (input.WentDown(Key.MouseRight))
            OnAllHideUI();
    }

    /// <summary>
    /// The key or wheel that brings the hidden windows back does nothing else. Keys that the game does not know, such as Print Screen, leave
    /// them hidden: the player may be taking a picture.
    /// </summary>
    void ShowAtAnyKey(Input input)
    {
        IsAllHide = input.Wheel.Y == 0;
        foreach (var e in input.Events)
            if (e.Kind == InputKind.KeyDown && e.Key != Key.None && input.Take(e.Key))
                IsAllHide = false;
    }

    /// <summary>The open menu is a single row, so all arrows go through it. Without a mark, Right reads on as ever.</summary>
    static void ReadMenuKeys(Input input)
    {
        if (input.Take(Key.Down) || (KeyMark.Instance.IsShown && input.Take(Key.Right)))
            KeyMark.Instance.StepInRow(1);
        else if (input.Take(Key.Left) || input.Take(Key.Up))
            KeyMark.Instance.StepInRow(-1);
    }

    /// <summary>Brings the hidden windows back, or else opens or closes the menu. False while the story hides its menu.</summary>
    public bool OnBackKey()
    {
        if (IsAllHide)
        {
            IsAllHide = false;
            return true;
        }
        if (!Menu.Object.IsActiveInTree)
            return false;
        OnToggleMenu();
        return true;
    }

    /// <summary>Stops auto mode while the window is minimised.</summary>
    protected override void OnPaused(bool isPaused)
    {
        if (isPaused)
            isAutoHeld = OnAutoMode();
        if (!isAutoHeld)
            return;
        SwitchAuto(!isPaused);
        textAreaController!.HoldLine();
    }

    protected override void OnDestroyed()
    {
        SetSleepTimeoutSystemSetting();
        wheelUps.Dispose();
    }

    void OnTouch()
    {
        if (IsAllHide)
            IsAllHide = false;
        else
            view.TextAreas.Touch();
    }

    void OnToggleMenu()
    {
        Menu.ShowMenuButton();
        OnSetAutoPlayMode();
        if (Menu.IsOpen)
            KeyMark.Instance.StartOn(Menu.AutoButton.Object);
    }

    /// <summary>One button takes the place of the other, and also the keyboard's mark.</summary>
    void OnTapAuto()
    {
        OnClickAutoMode();
        KeyMark.Instance.StartOn((OnAutoMode() ? Menu.AutoCancellButton : Menu.AutoButton).Object);
    }

    void OnClickAutoMode()
    {
        SetAutoPlayMode(!OnAutoMode());
        IsAllHide = false;
    }

    /// <summary>Ends auto mode if it is on.</summary>
    void OnSetAutoPlayMode()
    {
        if (OnAutoMode())
            SetAutoPlayMode(false);
    }

    void SetAutoPlayMode(bool isAuto)
    {
        LocalPrefs.Instance.Set(QVConstants.ADV.ADV_AUTO_KEY, isAuto);
        SwitchAuto(isAuto);
    }

    void SwitchAuto(bool isAuto)
    {
        textAreaController!.IsAutoPlaying = isAuto;
        textAreaController.IsAutoNextMessage &= isAuto;
        SetAutoModeUI();
    }

    void SetAutoModeUI()
    {
        var scene = AdvSceneController.Instance!;
        scene.IsMenuAutoMode = OnAutoMode();
        scene.AutoModeSubject.OnNext(default);
        SetSleepSystem(OnAutoMode());
        Menu.ShowAuto(OnAutoMode());
    }

    static void SetSleepSystem(bool isAuto)
    {
        if (isAuto)
            SetSleepTimeoutNeverSleep();
        else
            SetSleepTimeoutSystemSetting();
    }

    void OnAllHideUI()
    {
        OnSetAutoPlayMode();
        IsAllHide = !IsAllHide && HasCurrentWindow;
        if (!IsAllHide)
            return;
        KeyMark.Instance.Hide();
        SetSleepTimeoutSystemSetting();
    }

    async Task OnSkip()
    {
        OnSetAutoPlayMode();
        SetSleepTimeoutSystemSetting();
        view.Stage.Layers.SetSpeakerLayerColor();
        bool skips =
            State.ReadStoryMode == StoryManager.Mode.School && State.GetSummaryStoryData() is { } summary
                ? await Dialogs.Open(
                    new AdvSynopsisDialog(),
                    dialog => dialog.Ask(summary.GetSummaryTitleText(State.ReadStoryMode), State.StoryInfo!.Summary, Lifetime)
                )
                : await Dialogs.Open(new AdvSkipConfirmDialog(), dialog => dialog.Ask(Lifetime));
        if (!skips)
            return;
        advUiActionExecutor.OnSkip();
        OnReadComplete?.Invoke();
    }

    void OnPlayVoice(ScenarioLogItem line)
    {
        view.Stage.Sound.OnLogDialogStopVoice();
        view.Stage.Sound.OnLogDialogPlayVoice(line.AudioSheet, line.AudioCueName, isLipsync: false);
    }

    async Task OnLogView()
    {
        if (!HasCurrentWindow)
            return;
        OnSetAutoPlayMode();
        SetSleepTimeoutSystemSetting();
        view.Stage.Sound.OnLogDialogStopVoice();
        view.Stage.Layers.SetSpeakerLayerColor();
        State.IsAdvLog = true;
        try
        {
            await Dialogs.Open(new ADVLogDialog(), dialog => dialog.Tell(OnPlayVoice, Lifetime));
        }
        finally
        {
            State.IsAdvLog = false;
        }
    }
}
