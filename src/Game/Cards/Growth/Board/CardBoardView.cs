/*
 * Builds the screen of the board and keeps it fitted to its window. Initialize creates a view for
 * each panel, passes their taps to one subject, and calls LayOutGrid, which works out the zoom,
 * the content width and the scroll offset; a change of the window's size repeats that layout.
 * SetInteractiveArrowButton combines scroll position, scroll lock and the flag set from outside,
 * so it must run after a change to any of them. The presenter supplies the model and the progress,
 * and shows TouchBlock while panels are being released.
 */
using QV.PlayerCardDetails;
using R3;

namespace QV.Card.CardBoard;

/// <summary>The card and its growth at the left; at the right its panels, on a pitch that scrolls sideways.</summary>
public sealed class CardBoardView : SceneView
{
    /// <summary>The grid is laid out in small units and enlarged as far as its rows, and the figure on the top one, fit.</summary>
    const float LargestZoom = 1.45f;
    const float FigureRoom = 95;
    const float Margin = 220;
    const float Bob = 7;
    const float StripeWidth = 173;

    static readonly Color Turf = Color.Parse("#3FA863");
    static readonly Color MownTurf = Color.Parse("#4DB671");

    public readonly CardBoardSdCharacterView SdCharacter = new();
    public readonly CardBoardParameter Parameter = new();
    public readonly QVButton LeftArrowButton = Stepper("ScrollLeft", "left");
    public readonly QVButton RightArrowButton = Stepper("ScrollRight", "right");
    public readonly SceneObject TouchBlock = Group("TouchBlock", Make("Area", new HitArea()).At(Fill));
    public readonly SceneObject AwakeningEffectRoot = Group("Awakening");

    readonly CardPortrait cardImage = new() { HasZoomMark = false };
    readonly Label cardNameText = Line("CardName", "", Face.Number);
    readonly Label progressText = Line("Progress", "", Face.Head, Tone.Deep, TextAlign.Right);
    readonly Gauge progressGauge = Gauge("ProgressGauge");
    readonly SceneObject panels = Group("Panels");
    readonly SceneObject pitch = Group("Pitch");
    readonly Subject<CardBoardPanelView> panelSelectSubject = new();
    readonly Dictionary<QVButton, Tween> bobbing = [];
    bool isEnabledArrowButton = true;

    public ScrollView PanelScrollView { get; private set; } = null!;
    public CardBoardAutoScroller AutoScroller { get; private set; } = null!;
    public List<CardBoardPanelView> PanelViews { get; private set; } = [];

    public Observable<CardBoardPanelView> OnPanelSelectAsObservable() => panelSelectSubject;

    protected override SceneObject Build()
    {
        // The figure shares this group with the panels, so positions taken from them stay right
        // for it at any zoom.
        var grid = Group("Grid", panels, SdCharacter).At(Left, 0, 0, 1, 1);
        PanelScrollView = Scroll("Board", Group("Content", pitch, grid), isHorizontal: true, hasBar: false);
        PanelScrollView.IsElastic = false;
        AutoScroller = Make("DetectionArea", new CardBoardAutoScroller(PanelScrollView, SdCharacter));
        var board = Panel(
            "BoardFrame",
            PanelScrollView.At(Fill, 9, 9),
            AutoScroller.At(Left, 180, 0, 780),
            LeftArrowButton.At(TopLeft, 30, 27, 78, 78),
            RightArrowButton.At(TopRight, 30, 27, 78, 78)
        );
        var progress = Panel(
            "ProgressPanel",
            cardNameText.At(TopLeft, 33, 12, 900, 48),
            Line("Caption", Text("CARD_BOARD_PROGRESS_TITLE"), Face.Small, Tone.Muted).At(BottomLeft, 33, 15, 100, 36),
            progressGauge.At(BottomLeft, 144, 21, 840, 24),
            progressText.At(Right, 36, 0, 190, 72)
        );
        // The cover lies one order below the awakening effects, so they show above it, and both
        // stay below CanvasOrder.Panels.
        TouchBlock.Add(new Canvas { Order = CanvasOrder.Panels - 2 });
        AwakeningEffectRoot.Add(new Canvas { Order = CanvasOrder.Panels - 1 });
        TouchBlock.IsActive = false;
        cardImage.Button.SetButtonEnable(false);
        var page = Page(
            "Page",
            new MenuHeader(),
            cardImage,
            Parameter.At(BottomLeft, 0, 0, 390, 321),
            board.At(Right, 0, 0, 1386),
            Foot(progress.At(Left, 0, 0, 1236, 120))
        );
        // The 390 is also the width of Parameter, so the two must change together.
        cardImage.At(Fill).Rect.Insets = (0, 336, PageWidth - 390, 6);
        return Group("CardBoard", page, TouchBlock, AwakeningEffectRoot);
    }

    /// <summary>
    /// The pictures that the screen waits for. The card's large one takes long to paint, so its small one is shown first.
    /// </summary>
    public static IEnumerable<string> PreloadImages(CardBoardModel model) =>
        [model.CardMaster.GetCardNameLargeSmall(model.Card), .. model.PanelDataList.Select(CardBoardPanelView.PreloadImage).Distinct()];

    public async Task Initialize(CardBoardModel model)
    {
        cardNameText.Text = model.CardMaster.Name;
        PanelViews = [.. model.PanelDataList.Select(static panel => new CardBoardPanelView(panel, Margin))];
        panels.ReplaceChildren(PanelViews);
        foreach (var panel in PanelViews)
            OnTap(panel.Button, () => panelSelectSubject.OnNext(panel));
        LayOutGrid();
        UpdateStatusView(model);

        // Both tweens are stored before the handlers below are attached, because Set looks them up
        // in bobbing and a missing key would throw.
        foreach (var (arrow, way) in ((QVButton, float)[])[(LeftArrowButton, -Bob), (RightArrowButton, Bob)])
            bobbing[arrow] = arrow.MoveBy(new(way, 0), 0.5f, Ease.Linear).Loop(-1, Repeat.BackAndForth).Start();
        On(PanelScrollView.Moves, SetInteractiveArrowButton);
        // EveryValueChanged first emits the current size, which LayOutGrid has already used, so
        // that one is skipped.
        On(Observable.EveryValueChanged(this, static view => view.PanelScrollView.Rect.Size).Skip(1), _ => FollowWindow());
        SetInteractiveArrowButton();
        await OnAwakeCardImage(model);
    }

    /// <summary>Fits the board to the window after a change of its size.</summary>
    void FollowWindow()
    {
        // The layout resets the scroll offset and the lock, so the auto scroller and the arrows
        // follow it.
        LayOutGrid();
        AutoScroller.Apply();
        SetInteractiveArrowButton();
    }

    void LayOutGrid()
    {
        var grid = panels.Parent!.Rect;
        var window = PanelScrollView.Rect.Size;
        // Max and Min throw on an empty list, so the board needs at least one panel.
        float right = PanelViews.Max(static panel => panel.GetRightEdgeAnchoredPositionX());
        float bottom = PanelViews.Min(static panel => panel.Rect.AnchoredPosition.Y);
        float top = PanelViews.Max(static panel => panel.Rect.AnchoredPosition.Y) + CardBoardPanelView.CELL_SIZE.Y + FigureRoom;
        // In a window 900 high, rows that need 750 get a zoom of 1.2; rows that need 600 would get
        // 1.5 and are held at 1.45.
        float zoom = Math.Min(LargestZoom, window.Y / (top - bottom + CardBoardPanelView.SPACING.Y));
        // The content is never narrower than the window, so the pitch fills it even with few
        // panels. A right edge of 1000 at zoom 1.2 gives (1000 + 220) * 1.2 = 1464.
        float width = Math.Max((right + Margin) * zoom, window.X);
        grid.LocalScale = new(zoom, zoom, 1);
        // Shifts the middle of the rows to the middle of the window. With top 300, bottom -100 and
        // zoom 1.2 the shift is -120.
        grid.AnchoredPosition = new(0, -(top + bottom) / 2 * zoom);
        PanelScrollView.Content.Width = width;
        // With no room to scroll the view is locked, which also turns off both arrows.
        PanelScrollView.IsLocked = PanelScrollView.Room.X <= 0;
        // Starts with the panels centred: 1464 in a window 1300 wide gives an offset of 82. The
        // clamp keeps it within the scroll range.
        PanelScrollView.Offset = new(Math.Clamp(((Margin + right) * zoom - window.X) / 2, 0, PanelScrollView.Room.X), 0);
        // The stripes and circles depend on the width, so they are made anew with each layout.
        pitch.ReplaceChildren(PitchOf(width));
    }

    /// <summary>Mown stripes that lean like the grid, with the circles and the halfway line of a pitch.</summary>
    static IEnumerable<INode> PitchOf(float width)
    {
        yield return Image("Turf", null, Turf).At(Fill);
        // Stripes begin every 346 units and are 173 wide, which leaves equal bands of turf between
        // them. The loop runs one stripe past the width because they lean.
        for (float x = 0; x < width + StripeWidth; x += 2 * StripeWidth)
            yield return Leaning(Image("Stripe", null, MownTurf), x, StripeWidth);
        var chalk = Color.White.Fade(0.22f);
        yield return Leaning(Image("HalfwayLine", null, chalk), width / 2, 6);
        // The outer circles are centred on the two ends of the pitch, so only their inner halves
        // lie on it.
        foreach (float x in (float[])[-width / 2, 0, width / 2])
            yield return Image("Circle", Parts.Ring, chalk).At(Center, x, 0, 480, 480);

        static Image Leaning(Image stripe, float x, float thickness)
        {
            stripe.At(Left, x, 0, thickness, 1400).Transform.Turn = -11.3f;
            return stripe;
        }
    }

    public Task OnAwakeCardImage(CardBoardModel model) => cardImage.Show(model.CardMaster, model.Card.ImageType);

    public void UpdateStatusView(CardBoardModel model) => Parameter.Initialize(model);

    public void SetProgress(int progress)
    {
        progressText.Text = $"{progress}{Text("CARD_BOARD_PROGRESS")}";
        // Progress is a percentage: 45 moves the gauge to 0.45. The float divisor avoids integer
        // division, which would give 0 for anything below 100.
        progressGauge.MoveTo(progress / 100f).Start();
    }

    public void SetEnabledArrowButton(bool isEnabled)
    {
        isEnabledArrowButton = isEnabled;
        SetInteractiveArrowButton();
    }

    void SetInteractiveArrowButton()
    {
        // The margin of 0.01 at each end lets a position that is almost there count as the end.
        float position = PanelScrollView.NormalizedPosition.X;
        Set(LeftArrowButton, position >= 0.01f);
        Set(RightArrowButton, position <= 0.99f);

        void Set(QVButton arrow, bool hasMore)
        {
            arrow.IsInteractable = isEnabledArrowButton && hasMore && !PanelScrollView.IsLocked;
            if (arrow.IsInteractable)
                bobbing[arrow].Resume();
            else
                bobbing[arrow].Pause();
        }
    }

    /// <param name="position">0 for the left end, 1 for the right.</param>
    public void OnArrowButton(float position)
    {
        // Automatic scrolling is stopped first, so that it does not carry the board away from the
        // end chosen here.
        AutoScroller.Stop();
        PanelScrollView.NormalizedPosition = new(position, 1);
    }
}
