/*
 * Lays a growth board's panels out around the middle of their bounding box and passes their taps
 * on through Tapped. Build creates the camera, so InitializeBoard and ShowStart need the view to
 * be built first. InitializeBoard makes a view per panel and puts them in place of the former
 * ones; Refresh, Select and PlayRelease then work on that list.
 */
using R3;

namespace QV.Chara.Board;

/// <summary>The hexagons of a board under their camera. It fills the window.</summary>
public sealed class BoardField : SceneView
{
    /// <summary>At this zoom a board of three rings fits between the bars.</summary>
    const float FirstScale = 0.6f;
    readonly SceneObject root = Group("Panels").At(Center, 0, 0, 1, 1);
    readonly Subject<BoardPanel> tapped = new();
    List<BoardPanelView> panels = [];
    Vector2 start;

    public BoardCameraController Camera { get; private set; } = null!;
    public Observable<BoardPanel> Tapped => tapped;

    protected override SceneObject Build()
    {
        var scaler = Group("Scaler", root).At(Center, 0, 0, 1, 1);
        Camera = new() { Scaler = scaler, Root = root };
        Camera.SetScale(FirstScale);
        return Group("Field", scaler).With(new Canvas { Order = 1 }).With(new HitArea()).With(Camera);
    }

    /// <param name="movesCamera">Also calls <see cref="ShowStart"/>.</param>
    public void InitializeBoard(IReadOnlyList<BoardPanel> board, int characterId, bool movesCamera)
    {
        // The list must hold at least one panel, because Aggregate without a seed throws on an
        // empty one.
        var places = board.Select(static panel => panel.Position).ToList();
        var min = places.Aggregate(Vector2.Min);
        var max = places.Aggregate(Vector2.Max);
        var middle = (min + max) / 2;
        panels = [.. board.Select(panel => new BoardPanelView(panel, characterId))];
        foreach (var view in panels)
        {
            var place = view.Panel.Position - middle;
            view.At(Center, place.X, place.Y, 200, 170);
            view.Choose.Taps.Subscribe(_ => tapped.OnNext(view.Panel));
        }
        root.ReplaceChildren(panels);
        // Positions are panel centres, so half a step is added on either side. Columns 0 to 4 lie
        // 640 apart and give a width of 800.
        Camera.SetBoardBounds(min - middle - BoardPanel.PANEL_OFFSET / 2, max - middle + BoardPanel.PANEL_OFFSET / 2);
        // Without a start panel this becomes zero, the middle of the board.
        start = (board.FirstOrDefault(static panel => panel.IsStartPanel)?.Position ?? middle) - middle;
        if (movesCamera)
            ShowStart();
    }

    /// <summary>Brings the start panel into view.</summary>
    public void ShowStart() => Camera.SetInitialCameraPos(start);

    public void Refresh(int practicePoint) => panels.ForEach(view => view.Refresh(practicePoint));

    public void Select(BoardPanel? panel) => panels.ForEach(view => view.IsChosen = view.Panel == panel);

    /// <summary>
    /// The panel must be the same object that InitializeBoard received; for any other, First
    /// throws.
    /// </summary>
    public Task PlayRelease(BoardPanel panel) => panels.First(view => view.Panel == panel).PlayRelease();

    protected override void OnDestroyed() => tapped.Dispose();
}
