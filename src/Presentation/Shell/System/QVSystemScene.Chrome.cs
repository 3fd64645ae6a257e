using R3;
using static QV.QVConstants.App.SystemSceneConstants;

namespace QV;

// Menu, footer and bars follow the screen that is shown.
public sealed partial class QVSystemScene
{
    readonly Subject<Unit> closedNews = new();

    /// <summary>The player has closed the news that the footer opened.</summary>
    public Observable<Unit> OnCloseNews => closedNews;

    /// <summary>Where the help button stands, in world units.</summary>
    public Vector3 BackButtonHelpPos => view.BackButton.HelpRectTransform.Position;

    /// <summary>While false, taps on the menu's tab do nothing.</summary>
    public bool IsSlideMenuClick { get; set; } = true;

    /// <summary>Screens are covered and uncovered through here.</summary>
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
        view.SlideMenu.IsClickAllowed = () => IsSlideMenuClick && !IsTransition;
        view.SlideMenu.NextTutorial = NextTutorial;
        view.Footer.Chosen = GoTo;
        On(view.SlideMenu.OnActiveMenuObservable, ShowEventLogos);
        SetVisible(false, false);
        SetUiActive(view.EventLogos, false);
    }

    /// <summary>Home has banners of its own, and the tutorial leads nowhere else.</summary>
    void ShowEventLogos(bool isMenuOpen)
    {
        if (UserProxy.IsTutorial)
            return;
        view.EventLogos.ReplaceChildren(
            isMenuOpen && Current != SceneConstants.HOME ? Shell.ShellHooks.Instance.MakeEventLogos(false) : []
        );
        SetUiActive(view.EventLogos, isMenuOpen);
    }

    async Task OpenNews(CancellationToken token)
    {
        await view.News.OpenNewsDialog(token);
        closedNews.OnNext(Unit.Default);
    }

    /// <summary>Leaves for another screen, or opens the news above this one.</summary>
    public void GoTo(string scene)
    {
        if (scene == SceneConstants.NEWS)
            Run(OpenNews);
        else
            view.SlideMenu.NextScene(scene).Forget();
    }

    static void OnLoadFailed(string scene, Exception fault) => Shell.Trouble.ToTitle(fault).Forget();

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
        if (ScenesWithSlideMenu.Contains(Current))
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

    /// <summary>Fades the bars; touches are taken or refused at once. Ends when they are there.</summary>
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

    /// <summary>Back to what the tables say for this screen.</summary>
    public void ResetVisible()
    {
        bool menu = ScenesWithSlideMenu.Contains(Current);
        SetVisible(menu, ScenesWithBackButton.ContainsKey(Current));
        SetUiActive(view.EventLogos, false);
    }

    /// <summary>Shows or hides the event logos; whether they take touches stays as it is.</summary>
    public void SetEventLogoMenu(bool isActive) => GroupOf(view.EventLogos).Alpha = isActive ? 1 : 0;

    public void SetActiveMenu(bool isActive) => SetUiActive(view.SlideMenu.Object, isActive);

    public void SetActiveFooter(bool isActive) => SetUiActive(view.Footer.Object, isActive);

    public void SetActiveBackBtn(bool isActive) => SetUiActive(view.BackButton.Object, isActive);

    public void SetMenuToggle(bool isOn) => view.SlideMenu.SetToggle(isOn);

    public bool GetSlideMenuVisible => GroupOf(view.SlideMenu.Object).TakesHits;
    public bool GetFooterVisible => GroupOf(view.Footer.Object).TakesHits;
    public bool GetBackButtonVisible => GroupOf(view.BackButton.Object).TakesHits;

    public void SetLabel(string label) => view.BackButton.SetLabel(label);

    /// <summary>How the next cover comes.</summary>
    public static void SetTransitionType(TransitionType type) => PracticeSceneFadeManager.Instance.TransitionType = type;
}
