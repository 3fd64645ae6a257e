using R3;

namespace QV.UI;

/// <summary>The main menu: a yellow tab in the lower right corner with the mascot on it, and a panel of entries that slides up from there.</summary>
public sealed class SlideMenu : SceneView
{
    public enum Type
    {
        None,
        Home,
        Match,
        Practice,
        Story,
        CharacterTop,
        Scout,
        Option,
        Max,
    }

    static readonly (Type Type, string Scene, string Icon, string Name, string Note)[] Ways =
    [
        (Type.Home, SceneConstants.HOME, "home", "ホーム", "みんなのところへ"),
        (Type.Match, SceneConstants.MATCH_TOP, "match", "試合", "環湾リーグとイベント"),
        (Type.Practice, SceneConstants.PRACTICE, "practice", "練習", "砂浜からはじめよう"),
        (Type.Story, SceneConstants.STORY, "story", "ストーリー", "五つの学校の話"),
        (Type.CharacterTop, SceneConstants.CHARACTER_TOP, "team", "選手", "育てる・着替える"),
        (Type.Scout, SceneConstants.SCOUT_TOP, "scout", "スカウト", "新しい仲間をさがす"),
        (Type.Option, SceneConstants.OPTION_TOP, "settings", "オプション", "設定・プロフィール"),
    ];

    const float PanelHeight = 714;
    const float SlideSeconds = 0.2f;
    readonly Dictionary<Type, MenuWay> buttons = [];
    readonly QVButton headBase = Button("Head", "", "", Kind.Go);
    readonly QVButton hideButton = Area("Hide");
    readonly Image veil = Image("Veil", null, Tone.Veil);
    readonly CanvasGroup veilGroup = new() { Alpha = 0 };
    readonly MenuMascot mascot = new();
    readonly Subject<bool> activeMenu = new();
    SceneObject body = null!;
    SceneObject tab = null!;
    Tween? motion;

    /// <summary>Returns false to ignore a tap on the tab.</summary>
    public Func<bool> IsClickAllowed { get; set; } = static () => true;

    /// <summary>Asks the player before the menu leaves a screen with unsaved changes. False keeps him there.</summary>
    public Func<Task<bool>>? MayLeave { get; set; }

    /// <summary>Called after actions that a tutorial may be waiting for.</summary>
    public Action NextTutorial { get; set; } = static () => { };

    /// <summary>Fires true when the menu has opened, and false when it begins to close.</summary>
    public Observable<bool> OnActiveMenuObservable => activeMenu;

    public bool IsOpen { get; private set; }

    protected override SceneObject Build()
    {
        var tiles = Group("Ways");
        for (int i = 0; i < Ways.Length; i++)
        {
            var (type, scene, icon, name, note) = Ways[i];
            var way = new MenuWay(type.ToString(), icon, name, note);
            way.Open();
            OnTap(way.Button, () => Choose(scene));
            tiles.AddChild(way.At(TopLeft, 40 + i % 2 * 452, 54 + i / 2 * 159, 471, 132));
            buttons[type] = way;
        }
        var close = Button("Close", "閉じる", "down", textSize: 42);
        OnTap(close, () => Tap(false));
        tiles.AddChild(close.At(TopLeft, 492, 531, 471, 132));
        body = Ground("Body", Parts.LemonDialog, Color.White, tiles).At(BottomRight, 45, -PanelHeight - 120, 996, PanelHeight);
        headBase.Object.AddChild(Label("Menu", "メニュー", Face.Title).At(Center, 60, 21));
        headBase.Object.AddChild(Label("Note", "試合・練習・スカウト", Face.Note).At(Center, 66, -27));
        OnTap(headBase, () => Tap(!IsOpen));
        OnTap(hideButton, () => Tap(false));
        hideButton.Object.IsActive = false;
        veil.Object.Add(veilGroup);
        var echo = Image("Echo", Parts.Echo(3), Tone.Lemon);
        tab = Group("Tab", echo.At(BottomRight, 498, 27, 60, 150), headBase.At(BottomRight, 45, 27, 453, 150));
        var menu = Group("SlideMenu", veil.At(Fill), hideButton.At(Fill), tab, body, mascot.At(BottomRight, 330, 18, 210, 210));
        headBase.Object.Add(new FigureOnTop(mascot.Object));
        return menu;
    }

    void Tap(bool isOn)
    {
        if (IsClickAllowed())
            SetToggle(isOn);
    }

    /// <summary>Opens or closes the menu, even while the screen is covered. Opening it continues a waiting tutorial.</summary>
    public void SetToggle(bool isOn)
    {
        if (isOn == IsOpen)
            return;
        IsOpen = isOn;
        App.Current.Input.Pointers.IgnoreRepeat();
        hideButton.Object.IsActive = isOn;
        if (isOn)
            NextTutorial();
        else
            activeMenu.OnNext(false);
        motion?.Kill();
        motion = Tween
            .Sequence()
            .Append(body.MoveYTo(isOn ? 39 : -PanelHeight - 120, SlideSeconds, isOn ? Ease.OutCubic : Ease.InQuad))
            .Join(veilGroup.FadeTo(isOn ? 0.75f : 0, SlideSeconds))
            .Join(tab.MoveYTo(isOn ? -240 : 0, SlideSeconds))
            .RealTime()
            .OnComplete(Arrive)
            .Start();
        mascot.Jump(isOn ? new(915, 690) : new(330, 18), isOn);
    }

    void Arrive()
    {
        if (IsOpen)
            activeMenu.OnNext(true);
    }

    Task Choose(string scene)
    {
        var change = NextScene(scene);
        NextTutorial();
        return change;
    }

    /// <summary>Closes the menu and opens another screen, even while overlays are open.</summary>
    public async Task NextScene(string scene)
    {
        SetToggle(false);
        if (MayLeave == null || await MayLeave())
            await Go(scene);
    }

    // ---- the screen that is shown, and badges

    /// <summary>Marks and locks the entry of the current screen.</summary>
    public void SetButtonInteract()
    {
        InteractAll();
        var scene = App.Current.Scenes.Loaded.LastOrDefault(static s =>
            s.Name != SceneConstants.QVSYSTEM_MANAGER && !SceneTransitioner.Instance.IsSubScene(s.Name)
        );
        if (scene == null)
            return;
        foreach (var type in buttons.Keys)
            if (scene.Name.StartsWith(type.ToString(), StringComparison.Ordinal))
            {
                Deinteract(type);
                return;
            }
    }

    public void InteractAll()
    {
        foreach (var way in buttons.Values)
            way.SetHere(false);
    }

    public void Deinteract(Type type) => buttons[type].SetHere(true);

    public BadgeView? GetBadge(Type type) => buttons.GetValueOrDefault(type)?.Badge;

    public void SetStoryBadge(bool isView) => GetBadge(Type.Story)?.SetActive(isView, 0);

    public void SetScoutBadge(bool isView) => GetBadge(Type.Scout)?.SetActive(isView, 0);

    public void SetOptionBadge(bool isView) => GetBadge(Type.Option)?.SetActive(isView, 0);

    public void SetCharacterTopBadge(bool isView) => GetBadge(Type.CharacterTop)?.SetActive(isView, 0);
}
