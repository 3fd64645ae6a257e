using R3;

namespace QV.Story;

/// <summary>A page with a row of banners that scrolls sideways, and two arrows. Few banners stand in the middle.</summary>
/// <param name="lines">Banners above each other.</param>
public class StoryEpisodeBaseView(string name, Vector2 cellSize, int lines = 1) : SceneView, IStoryTransition, ILateFrame
{
    /// <summary>The size of standing banners.</summary>
    public static readonly Vector2 Tall = new(438, 618);

    /// <summary>The size of lying banners.</summary>
    public static readonly Vector2 Wide = new(558, 219);

    const float Gap = 18;
    const float BarRoom = 60;
    const float EndMargin = 0.01f;

    public readonly ListView<StoryEpisodeCellData> Banners = List(
        "Banners",
        static () => new StoryEpisodeCell(),
        cellSize,
        lines,
        Gap,
        Text("STORY_LIST_EMPTY"),
        isHorizontal: true
    );
    public readonly ImageLoader Place = Picture("Place");

    readonly StoryCommonButton leftScrollButton = new();
    readonly StoryCommonButton rightScrollButton = new();

    bool isInitTransition;
    int presented;

    public StoryTransition.TransitionInfoBase? TransitionInfo { get; set; }

    public virtual StoryTransition.TransitionInfoBase? GetBackTransitionInfo() => null;

    /// <summary>The banners that were tapped and are not masked.</summary>
    public Observable<StoryEpisodeCellData> Chosen => Banners.Tapped.Where(static row => !row.IsMask);

    /// <summary>How far below the middle of the page the banners stand.</summary>
    protected virtual float Drop => 24;

    /// <summary>How long after they are there the banners enter.</summary>
    protected virtual float EntranceDelay => QVConstants.Story.AnimationStartDelay;

    /// <summary>More parts of the page, such as tabs or dialogs.</summary>
    protected virtual INode[] Extras() => [];

    protected override SceneObject Build()
    {
        var left = Stepper("ScrollLeft", "left").With(leftScrollButton).With(new StoryAllow(Banners, -(cellSize.X + Gap)));
        var right = Stepper("ScrollRight", "right").With(rightScrollButton).With(new StoryAllow(Banners, cellSize.X + Gap));
        SetViewArrowImage(false);
        Banners.At(Center, 0, -Drop, PageWidth, lines * (cellSize.Y + Gap) + BarRoom);
        Banners.EmptyText!.OverPicture();
        return Page(name, [Banners, left.At(Left, -24, -Drop, 84, 84), right.At(Right, -24, -Drop, 84, 84), .. Extras()]).InPlace(Place);
    }

    public void SetViewArrowImage(bool isView) => leftScrollButton.Object.IsActive = rightScrollButton.Object.IsActive = isView;

    /// <summary>Loads the banners and the place behind them, then shows the banners. The first list slides in; the last one asked for stays.</summary>
    public async Task Present(IReadOnlyList<StoryEpisodeCellData> rows, string placePath)
    {
        int own = ++presented;
        await Place.LoadImage(placePath);
        await Place.PreLoadAssetAsync<Sprite>(rows.Select(static row => row.ResourcePath).Where(Place.ExistsInCatalog), Lifetime);
        if (own != presented)
            return;
        SetInfinityScrollViewData(rows);
        if (!isInitTransition)
            OnPlayAnimation();
        isInitTransition = true;
    }

    public void SetInfinityScrollViewData(IReadOnlyList<StoryEpisodeCellData> rows)
    {
        float room = leftScrollButton.Object.IsActive ? PageWidth - 144 : PageWidth;
        float needed = MathF.Ceiling((float)rows.Count / lines) * (cellSize.X + Gap) + 6;
        Banners.Rect.Width = rows.Count == 0 ? room : Math.Min(needed, room);
        Banners.Show(rows);
    }

    public void OnPlayAnimation()
    {
        foreach (var cell in Banners.Object.GetAllBelow<StoryEpisodeCell>())
            cell.OnPlayAnimation(EntranceDelay);
    }

    public void LateFrame()
    {
        float position = Banners.NormalizedPosition.X;
        leftScrollButton.SetMaskActive(position <= EndMargin);
        rightScrollButton.SetMaskActive(position >= 1 - EndMargin);
    }
}
