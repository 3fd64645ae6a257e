using QV.Shell;
using R3;
using static QV.QVConstants.App.SystemSceneConstants;

namespace QV;

/// <summary>
/// The scene that stays loaded all the time. It owns the menu, the footer, the back button and the cover between scenes. Other scenes wait
/// until it has started the game's managers.
/// </summary>
public sealed class QVSystemScene(QVSystemView view) : QVSceneBase
{
    /// <summary>The tables of the player's data that are requested after a login without the title.</summary>
    public static readonly IReadOnlyList<string> LoginGetData =
    [
        .. UserTable.All.Where(static t => t.IsLogin && t.Name != "u_mission_sheet").Select(static t => t.Name),
    ];

    public static QVSystemScene? GetInstance() =>
        App.Current.Scenes.Find(QVSystemSceneLoader.SYSTEM_SCENE) == null ? null : Held.Current.Alive();

    sealed class Holder
    {
        public QVSystemScene? Current;
    }

    static Holder Held => App.Current.Single<Holder>();

    readonly Subject<Unit> closedNews = new();
    readonly MenuBadges badges = new(view.SlideMenu, view.Footer);
    readonly ScreenHelp help = new(view.Tutorial);
    Scene? backOwner;

    /// <summary>True when all managers have started.</summary>
    public bool IsCreateManager { get; private set; }

    /// <summary>The scene for which menu and bars are set.</summary>
    public string Current { get; private set; } = "";

    protected override bool IsSystemLoad => false;
    protected override bool IsSceneAssetManager => false;

    protected override void OnCreated()
    {
        Held.Current = this;
        IsReplace = false;
        SceneTransitioner.GetHandler().DefaultSceneName = SceneConstants.HOME;
        WireChrome();
        TapEffect.Initialize();
        KeyMark.Initialize();
        Object.Add(new EnterKey(view.Tutorial));
        ShellHooks.Instance.CreateOverlays?.Invoke(this);
        Common.ScreenController.InitializeScreenSize();
        Run(Start);
    }

    async Task Start(CancellationToken token)
    {
        await Trouble.UntilDone(() => SystemStart.CreateManager(this, token), token);
        IsCreateManager = true;
        Object.Add(badges).Listen();
        Object.Add(new SchoolColours());
    }

    protected override Task Initialize() => Task.CompletedTask;

    // The system scene ignores the back key; the screens handle it.
    protected override void OnAndroidBackKey() { }

    // ---- menu, footer and bars follow the screen that is shown

    /// <summary>Fires when the player closes the news that the footer opened.</summary>
    public Observable<Unit> OnCloseNews => closedNews;

    /// <summary>The position of the help button, in world units.</summary>
    public Vector3 BackButtonHelpPos => view.BackButton.HelpRectTransform.Position;
    public SceneObject HelpButton => view.BackButton.HelpButton.Object;

    /// <summary>While false, taps on the menu's tab do nothing.</summary>
    public bool IsSlideMenuClick { get; set; } = true;

    /// <summary>True while the screen is covered or is being covered or uncovered.</summary>
    public bool IsTransition => PracticeSceneFadeManager.Instance.IsFading;
    public CommonBackButton CommonBackButton => view.BackButton;

    void WireChrome()
    {
        PracticeSceneFadeManager.Instance.Cover = view.Transition;
        var loader = new WebAccessLoading(view.NowLoading);
        loader.Hide();
        ProxyHooks.Instance.Loader = loader;
        SceneTransitioner.Instance.LoadFailed += OnLoadFailed;
        SceneTransitioner.Instance.TellMissing = static () => Toasts.Show("この画面はまだ開いていません", "lock");
        App.Current.Scenes.SceneUnloaded += DropBackAction;
        OnTap(view.BackButton.HelpButton, RunHelp);
        view.SlideMenu.IsClickAllowed = () => IsMenuClickAllowed;
        view.SlideMenu.NextTutorial = NextTutorial;
        view.Footer.Chosen = GoTo;
        On(view.SlideMenu.OnActiveMenuObservable, ShowBesideMenu);
        SetVisible(false, false);
        SetUiActive(view.EventLogos, false);
    }

    /// <summary>Shows event logos and the footer beside the open menu. Home shows its own, and the tutorial allows no other way.</summary>
    void ShowBesideMenu(bool isMenuOpen)
    {
        if (isMenuOpen)
            KeyMark.Instance.StartOn();
        if (UserProxy.IsTutorial)
            return;
        if (Current != SceneConstants.HOME)
            view.Footer.Rise(isMenuOpen);
        view.EventLogos.ReplaceChildren(isMenuOpen && Current != SceneConstants.HOME ? ShellHooks.Instance.MakeEventLogos(false) : []);
        SetUiActive(view.EventLogos, isMenuOpen);
    }

    async Task OpenNews(CancellationToken token)
    {
        await view.News.OpenNewsDialog(token);
        closedNews.OnNext(Unit.Default);
    }

    /// <summary>Opens another screen, or the news above this one.</summary>
    public void GoTo(string scene)
    {
        // The first screen may be open before the tables are loaded.
        if (!IsCreateManager)
            return;
        if (scene == SceneConstants.NEWS)
            Run(OpenNews);
        else
            view.SlideMenu.NextScene(scene).Forget();
    }

    static void OnLoadFailed(string scene, Exception fault) => Trouble.ToTitle(fault).Forget();

    /// <summary>The first loaded scene that is a screen: neither this one nor an overlay.</summary>
    public static Scene? GetCurrentScene() =>
        App.Current.Scenes.Loaded.FirstOrDefault(static scene =>
            scene.Name is not (QVSystemSceneLoader.SYSTEM_SCENE or SceneConstants.STORY_TUTORIAL_SCENE_STEP)
            && !SceneTransitioner.Instance.IsSubScene(scene.Name)
        );

    public override void Frame()
    {
        string now = GetCurrentScene()?.Name ?? "";
        if (now == Current)
            return;
        Current = now;
        UpdateMenu();
    }

    void UpdateMenu()
    {
        // A failed call can lead to these scenes from the middle of a script.
        if (Current is SceneConstants.TITLE or SceneConstants.MAINTENANCE or SceneConstants.TEMPORARY_MAINTENANCE)
            view.Tutorial.Stop();
        view.Tutorial.StopHelp();
        ResetVisible();
        bool hasHelp = ScenesWithHelpButton.ContainsKey(Current);
        view.BackButton.HelpButton.IsInteractable = hasHelp;
        view.BackButton.HelpObject.IsActive = hasHelp;
        view.SlideMenu.SetButtonInteract();
        // An open menu would take the first back key also where it is hidden.
        view.SlideMenu.SetToggle(false);
        if (ScenesWithBackButton.TryGetValue(Current, out var title))
            SetLabel(title);
        view.Footer.SetHome(Current == SceneConstants.HOME);
    }

    // ---- for screens that take over the bars for a while

    public void SetVisible(bool menu, bool back) => SetVisible(menu, back, menu);

    public void SetVisible(bool menu, bool back, bool isFooter)
    {
        SetActiveMenu(menu);
        SetActiveFooter(isFooter);
        SetActiveBackBtn(back);
    }

    /// <summary>Fades the bars in or out. They accept or refuse touches from the start of the fade.</summary>
    public async Task SetVisibleAnimation(bool menu, bool back, bool isFooter, float duration)
    {
        SetUiActiveAnimation(view.SlideMenu.Object, menu, duration);
        SetUiActiveAnimation(view.Footer.Object, isFooter, duration);
        SetUiActiveAnimation(view.BackButton.Object, back, duration);
        await Wait.RealSeconds(duration, Lifetime);
    }

    public static void SetUiActive(SceneObject ui, bool active)
    {
        var group = GroupOf(ui);
        group.Alpha = active ? 1 : 0;
        group.TakesHits = active;
    }

    public static void SetUiActiveAnimation(SceneObject ui, bool active, float duration)
    {
        var group = GroupOf(ui);
        group.TakesHits = active;
        group.FadeTo(active ? 1 : 0, duration).RealTime().Start();
    }

    static CanvasGroup GroupOf(SceneObject ui) => ui.Get<CanvasGroup>() ?? ui.Add(new CanvasGroup());

    /// <summary>Shows the bars that this screen has by default.</summary>
    public void ResetVisible()
    {
        bool menu = ScenesWithSlideMenu.Contains(Current);
        SetVisible(menu, ScenesWithBackButton.ContainsKey(Current));
        SetUiActive(view.EventLogos, false);
    }

    /// <summary>Shows or hides the event logos, but does not change whether they take touches.</summary>
    public void SetEventLogoMenu(bool isActive) => GroupOf(view.EventLogos).Alpha = isActive ? 1 : 0;

    public void SetActiveMenu(bool isActive) => SetUiActive(view.SlideMenu.Object, isActive);

    public void SetActiveFooter(bool isActive) => SetUiActive(view.Footer.Object, isActive);

    public void SetActiveBackBtn(bool isActive) => SetUiActive(view.BackButton.Object, isActive);

    internal bool IsMenuClickAllowed => IsCreateManager && IsSlideMenuClick && !IsTransition;

    public bool IsMenuOpen => view.SlideMenu.IsOpen;

    public void SetMenuToggle(bool isOn) => view.SlideMenu.SetToggle(isOn);

    public bool GetSlideMenuVisible => GroupOf(view.SlideMenu.Object).TakesHits;
    public bool GetFooterVisible => GroupOf(view.Footer.Object).TakesHits;
    public bool GetBackButtonVisible => GroupOf(view.BackButton.Object).TakesHits;

    public void SetLabel(string label) => view.BackButton.SetLabel(label);

    /// <summary>Chooses the animation of the next cover.</summary>
    public static void SetTransitionType(TransitionType type) => PracticeSceneFadeManager.Instance.TransitionType = type;

    /// <summary>The button of the messenger; null until that feature has set it.</summary>
    public IPassChatButton? PassChatButton { get; set; }

    public QVButton FooterChatButton => view.Footer.ChatButton;

    // ---- the way back

    /// <summary>Sets what the back button and the back key do, until the current screen is unloaded.</summary>
    /// <param name="mayLeave">What menu and footer ask before they open another screen.</param>
    public void SetBackAction(Func<Task> onBack, Func<Task<bool>>? mayLeave = null)
    {
        help.SelectSceneName = "";
        backOwner = GetCurrentScene();
        view.BackButton.SetOnBack(onBack);
        view.SlideMenu.MayLeave = mayLeave;
    }

    public void SetBackAction(Action onBack) =>
        SetBackAction(() =>
        {
            onBack();
            return Task.CompletedTask;
        });

    /// <summary>Asks the player if the current screen has unsaved changes. False keeps him there.</summary>
    public Task<bool> MayLeave() => view.SlideMenu.MayLeave?.Invoke() ?? Task.FromResult(true);

    void DropBackAction(Scene unloaded)
    {
        if (unloaded != backOwner)
            return;
        view.BackButton.SetOnBack(null);
        view.SlideMenu.MayLeave = null;
    }

    public Observable<Unit> BackButtonOnClickAsObservable()
    {
        help.SelectSceneName = "";
        return view.BackButton.OnClickAsObservable();
    }

    // ---- help

    public Observable<Unit> HelpButtonOnClickAsObservable() => view.BackButton.HelpButton.Taps;

    public void SetSelectSceneName(string sceneName) => help.SelectSceneName = sceneName;

    public void RunHelp() => help.Run(Current);

    /// <inheritdoc cref="ScreenHelp.RunFirst"/>
    public void RunFirstHelp(TutorialArgs? args = null) => help.RunFirst(Current, Current, args);

    /// <summary>Shows the screen's help at the first visit during each event.</summary>
    public void RunEventFirstHelp(int eventId, TutorialArgs? args = null) => help.RunFirst(Current, $"{Current}_{eventId}", args);

    public void SetHelpArgs(TutorialArgs? args) => help.SetArgs(args);

    public void ResetHelpArgs() => help.ResetArgs();

    // ---- the tutorial

    public TutorialManager TutorialManager => view.Tutorial;
    public bool IsTutorialRunning => view.Tutorial.IsPlaying;

    /// <summary>True while the tutorial points at the back button: only then may the back key act.</summary>
    public bool IsEnableTutorialBackButton => view.Tutorial.CurrentTarget.Alive() == view.BackButton.BackButton.Object;
    public int GetTutorialStep => view.Tutorial.CurrentStep;

    public void RunTutorial(string file, TutorialArgs? args = null)
    {
        view.Tutorial.RunTutorial(file);
        view.Tutorial.SetHelpArgs(args);
    }

    public void RunTutorial(int step)
    {
        view.Tutorial.CurrentStep = step;
        view.Tutorial.RunTutorial();
    }

    public void NextTutorial() => view.Tutorial.Next();

    /// <summary>Continues the waiting script, and ends when it has uncovered the screen again.</summary>
    public async Task TellTutorial(CancellationToken token)
    {
        NextTutorial();
        // The script runner darkens the screen in its next frame.
        await Wait.Frames(2, token);
        await Wait.While(() => IsTutorialRunning, token);
    }

    public void JumpTutorial(string label) => view.Tutorial.Jump(label);

    public void CloseTutorial() => view.Tutorial.Close();

    public void ClearTutorialStepFile() => view.Tutorial.ClearStepFile();

    public void SetExecuteAction(string targetName, Action action) => view.Tutorial.SetExecuteAction(targetName, action);

    public void SetWaitTutorialAction(Action callback) => view.Tutorial.NextAction = callback;

    // ---- badges

    /// <inheritdoc cref="MenuBadges.SetVoiceDataReader"/>
    public void SetVoiceDataReader(HomeVoiceDataReader? reader) => badges.SetVoiceDataReader(reader);

    public void SetPresentBadge(int amount) => badges.SetPresentBadge(amount);

    public void SetMissionBadge(int amount) => badges.SetMissionBadge(amount);

    public void SetPassChatBadge(int amount) => badges.SetPassChatBadge(amount);

    public void SetStoryBadge(bool isView) => badges.SetStoryBadge(isView);

    public void SetScoutBadge(bool isView) => badges.SetScoutBadge(isView);

    public void SetCharacterTopBadge(bool isView) => badges.SetCharacterTopBadge(isView);

    public void OnUpdateFriendBadge(bool isFriendBadge) => badges.OnUpdateFriendBadge(isFriendBadge);

    public void SetOptionBadge() => badges.SetOptionBadge();
}
