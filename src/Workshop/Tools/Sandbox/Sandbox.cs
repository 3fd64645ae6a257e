using Performances;

namespace QV.Tools;

/// <summary>A handbook of the engine and the interface that shows the real widgets, with one page for each subject.</summary>
public sealed class Sandbox(int first) : PagedTool(first, Pages)
{
    /// <summary>Add a line here for a new page.</summary>
    static readonly (string Name, Func<SceneView> Make)[] Pages =
    [
        ("ボタン", static () => new ButtonsPage()),
        ("文字", static () => new LettersPage()),
        ("動き", static () => new MotionPage()),
        ("演技", static () => new PerformerPage()),
        ("重ね", static () => new ChromePage()),
        ("リスト", static () => new ListsPage()),
        ("部品", static () => new PartsPage()),
        ("ページ", static () => new WebPagesPage()),
        ("音", static () => new SoundPage()),
        ("仲間", static () => new SmallFiguresPage()),
        ("効果", static () => new EffectsPage()),
        ("道具", static () => new HelpersPage()),
        ("ボール", static () => new BallPage()),
        ("登場", static () => new EntrancesPage()),
        ("画面", static () => new ScreensPage()),
    ];

    /// <summary>The number of the page with particles, covers and colour filters, which also has a scene of its own.</summary>
    public static readonly int Effects = 1 + Array.FindIndex(Pages, static page => page.Name == "効果");

    /// <summary>The number of tabs that fit beside the title.</summary>
    const int TabsInView = 8;
    const float TabWidth = 160;

    readonly TextPlate title = Band("Title", "サンドボックス", indent: 132);
    readonly QVButton back = Round("Back", "back", Kind.Go);

    protected override void OnStarted()
    {
        base.OnStarted();
        // Opened alone, the sandbox has no system scene beside it.
        if (App.Current.Scenes.Find<ManagedUpdateManager>() == null)
            Object.Add(new ManagedUpdateManager());
    }

    protected override SceneObject Lay()
    {
        OnTap(back, tabs.PrevTab);
        var strip = Scroll(
            "Pages",
            Group("Strip", tabs.At(Fill)).At(TopLeft, w: Pages.Length * TabWidth, h: 60),
            isHorizontal: true,
            hasBar: false
        );
        strip.Offset = new(Math.Clamp(tabs.First - TabsInView / 2, 0, Pages.Length - TabsInView) * TabWidth, 0);
        var header = Group(
            "Header",
            title.At(TopLeft, -51, 21, h: 90),
            back.At(TopLeft, 36, 27, 78, 78),
            strip.At(TopRight, 48, 36, TabsInView * TabWidth, 60)
        );
        // Some pages fill the screen and bring canvases of their own.
        header.Add(new Canvas { Order = 10 });
        return Group("Sandbox", Image("Ground", Parts.Ground).At(Fill), room.At(Center, 0, 0, 1920, 1080), header);
    }
}
