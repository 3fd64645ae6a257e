/*
 * Four separate scenes for trying one control each by hand: self-changing banners, a pair of
 * carousels, layout copying and tabs. Each scene keeps its controls in fields, places them on a
 * tool page in Build, and in OnStarted connects taps or hands over data. The scenes share no
 * state, so one can be changed without regard to the others.
 */
using QV.Tools;

namespace QV.SandBox;

/// <summary>Three banners that change by themselves.</summary>
public sealed class BannerBaseTest : SceneView
{
    readonly BannerViewRect bannerView = new();

    /// <summary>
    /// Indexes start at 0 and labels at 1, so the first tone, Main, becomes the object Banner1 with
    /// the number 1 on it. Every call makes new objects.
    /// </summary>
    static SceneObject[] MakeItems() =>
        [
            .. new[] { Tone.Main, Tone.Coral, Tone.Good }.Select(
                static (color, i) =>
                    Ground(
                        $"Banner{i + 1}",
                        Parts.Panel(24, 0),
                        color,
                        Label("Number", $"{i + 1}", Face.Score, Tone.Paper, TextAlign.Center).At(Fill)
                    )
            ),
        ];

    protected override SceneObject Build() =>
        ToolKit.ToolPage("BannerTest", "引っぱるか、待つと次が来る", bannerView.At(Center, 0, 0, 960, 480));

    protected override void OnStarted() => bannerView.Setup(MakeItems());
}

/// <summary>The two variants of the carousel: one fades, the other keeps its neighbours visible.</summary>
public sealed class CardChangeTest : SceneView
{
    /// <summary>
    /// One card is made for each colour, so adding a colour here adds a card to both carousels.
    /// </summary>
    static readonly Color[] Colors = [Tone.Main, Tone.Coral, Tone.Good, Tone.Lemon];

    /// <summary>
    /// The two differ only in IsSchoolSelect. Their order matters: element 0 is placed on top and
    /// is the one whose indexes are written below.
    /// </summary>
    readonly CardChange[] carousels =
    [
        new() { StartPosition = new(480, 0), Duration = 0.5f },
        new()
        {
            StartPosition = new(480, 0),
            Duration = 0.5f,
            IsSchoolSelect = true,
        },
    ];
    readonly QVButton prev = Button("Prev", "前へ", "left");
    readonly QVButton next = Button("Next", "次へ", "right");
    readonly QVButton immediately = Button("Immediately", "すぐ次へ", "skip");
    readonly Label indexes = Line("Indexes", "", Face.Lead, align: TextAlign.Center);

    /// <summary>
    /// Carousel i sits at i * 300 with a height of 270, which leaves a gap of 30 between the two.
    /// Three buttons of 330 with two gaps of 24 make the 1038 given as the row's width.
    /// </summary>
    protected override SceneObject Build() =>
        ToolKit.ToolPage(
            "CardChangeTest",
            "上はフェード、下は両どなりも見える。「すぐ次へ」は動きなし",
            [
                .. carousels.Select(
                    static (carousel, i) =>
                        Group("Carousel", [.. Colors.Select((color, n) => Card(n, color).At(Center, 0, 0, 420, 270))])
                            .With(carousel)
                            .At(Top, 0, i * 300, 1500, 270)
                ),
                indexes.At(Bottom, 0, 126, 1500, 60),
                Across(24, [.. new[] { prev, next, immediately }.Select(static button => button.WithSize(330, 96))])
                    .At(Bottom, 0, 0, 1038, 96),
            ]
        );

    /// <summary>
    /// The number is the position in Colors and counts from 0, so the four cards read 0 to 3.
    /// </summary>
    static SceneObject Card(int number, Color color) =>
        Ground("Card", Parts.Panel(24, 0), color, Label("Number", $"{number}", Face.Score, Tone.Paper, TextAlign.Center).At(Fill));

    protected override void OnStarted()
    {
        // The line of indexes follows the upper carousel only. ShowIndexes is also called once at
        // the end of OnStarted, so that the line is filled before a button is used.
        On(carousels[0].OnUpdateCardIndexChangeAsObservable, ShowIndexes);
        // Both carousels start together, and the task of the tap ends when the slower one is done.
        OnTap(prev, () => Task.WhenAll(carousels.Select(static carousel => carousel.Prev())));
        OnTap(next, () => Task.WhenAll(carousels.Select(static carousel => carousel.Next())));
        OnTap(immediately, () => carousels.Foreach(static carousel => carousel.ImmediatelyNext()));
        ShowIndexes();
    }

    /// <summary>
    /// Writes five indexes from left to right and puts the middle one, position 2, in brackets. The
    /// values 2, 3, 0, 1, 2 would read 2 3 [0] 1 2.
    /// </summary>
    void ShowIndexes()
    {
        var shown = carousels[0];
        indexes.Text = string.Join(
            "　",
            ((int[])[shown.PrevPrevIndex, shown.PrevIndex, shown.CurrentIndex, shown.NextIndex, shown.NextNextIndex]).Select(
                static (index, i) => i == 2 ? $"[{index}]" : $"{index}"
            )
        );
    }
}

/// <summary>Copies the layout of the left tree to the right one. Objects in "contents" are not changed.</summary>
public sealed class LayoutTransformTest : SceneView
{
    /// <summary>
    /// The trees are mirrored in shift and differ in scale, so that a copied layout is plain to
    /// see.
    /// </summary>
    readonly SceneObject source = MakeTree(-150, 1.4f);
    readonly SceneObject target = MakeTree(150, 0.8f);
    readonly QVButton test = Button("Test", "左の配置を右へ", "right", Kind.Go);

    /// <summary>
    /// Both trees use the same part names, by which parts are paired. A shift of -150 puts the ball
    /// at -150, the star at 150, the contents group at 75 and the heart inside it at -50; a shift
    /// of 150 reverses each sign.
    /// </summary>
    static SceneObject MakeTree(float shift, float scale)
    {
        var ball = Image("Ball", Parts.Ball).At(Center, shift, 90, 120, 120);
        // The ball alone is scaled, which gives the copy a difference in scale to carry over
        // besides positions.
        ball.Object.Transform.LocalScale = new(scale, scale, 1);
        return Well(
            "Tree",
            ball,
            Icon("Star", "star", Tone.Main).At(Center, -shift, -60, 120, 120),
            Group("contents", Icon("Heart", "heart", Tone.Coral).At(Center, shift / 3, 0, 72, 72)).At(Bottom, -shift / 2, 30, 300, 96)
        );
    }

    protected override SceneObject Build() =>
        ToolKit.ToolPage(
            "LayoutTransformTest",
            "名前の同じ部品が同じ場所へ動き、contentsの中は動かない",
            Group("Left", source.At(Fill)).At(TopLeft, 0, 126, 660, 600),
            Group("Right", target.At(Fill)).At(TopLeft, 1092, 126, 660, 600),
            test.At(Center, 0, 0, 372, 108)
        );

    /// <summary>
    /// The layout is read from the left tree at each tap, not once at the start.
    /// </summary>
    protected override void OnStarted() => OnTap(test, () => LayoutTransform.SetLayout(target, LayoutTransform.GetLayout(source)));
}

/// <summary>A bar of tabs with a page for each.</summary>
public sealed class TabTest : SceneView
{
    /// <summary>
    /// Field initialisers run before the constructor body, so this object exists when the tabs take
    /// it as ContentParent. Build must place this same object, or the pages would have no place on
    /// the screen.
    /// </summary>
    readonly SceneObject pages = Group("Pages");
    readonly TabBase tabs;

    /// <summary>
    /// The digits 1 to 3 give three page factories, to go with the three labels; a new tab needs
    /// both. They are functions, so no page is built in this constructor.
    /// </summary>
    public TabTest() =>
        tabs = Tabs(
            "Tabs",
            new TabBase
            {
                ContentParent = pages,
                ContentTemplates = [.. "123".Select(static digit => (Func<SceneObject>)(() => Page(digit)))],
            },
            "いち",
            "に",
            "さん"
        );

    static SceneObject Page(char digit) => Well($"Page{digit}", Label("Number", $"{digit}", Face.Score, align: TextAlign.Center).At(Fill));

    protected override SceneObject Build() =>
        ToolKit.ToolPage("TabTest", "タブごとに中身が変わる", tabs.At(Top, 0, 0, 720, 66), pages.At(Center, 0, -30, 960, 480));

    protected override void OnStarted() => On(tabs.OnTabChangeAction, change => Changed(change.IsOn, change.Index));

    /// <summary>A place for a breakpoint: each change of a tab, the old one's first.</summary>
    public void Changed(bool isOn, int index) { }
}
