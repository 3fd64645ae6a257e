/*
 * Draws one panel and maps its column and row to a place on the board. Build creates the pieces
 * once; SetNeighbor then links the view to the panels around it and shows the lines, and
 * UpdateStatus brings plate, lock and glow in step with the panel data. The view does not follow
 * the status by itself, so UpdateStatus must be called after a change. The neighbours set here are
 * also what the model searches for routes.
 */
namespace QV.Card.CardBoard;

/// <summary>A panel on the slanted grid, with the lines to the panels that come after it.</summary>
public sealed class CardBoardPanelView(CardBoardPanelData panelData, float marginX) : SceneView, IFirstChoice, IChosen
{
    public const string ANIM_STAY = "CharacterBoardPanelSTAYAnimation";
    public const string ANIM_LOOP = "CharacterBoardPanelAnimation";
    public const float RIGHT_SHIFT = 22;
    public static readonly Vector2 CELL_SIZE = new(114, 90);
    public static readonly Vector2 SPACING = new(30, 20);

    /// <summary>
    /// One column is 114 + 30 = 144 to the right.
    /// </summary>
    static readonly Vector2 Column = new(CELL_SIZE.X + SPACING.X, 0);
    /// <summary>
    /// One row is 90 + 20 = 110 up and 22 to the right, which gives the grid its slant.
    /// </summary>
    static readonly Vector2 RowStep = new(RIGHT_SHIFT, CELL_SIZE.Y + SPACING.Y);

    static readonly KeyClip Stay = new("Glow alpha 0 0");
    static readonly KeyClip Blink = new("Glow alpha 0 .15 | .6 1 InOutSine | 1.2 .15 InOutSine");

    /// <summary>Up, down, left and right.</summary>
    readonly CardBoardPanelLine[] lines = [new(RowStep), new(-RowStep), new(-Column), new(Column)];
    /// <summary>
    /// Has the same order as lines, with null where no linked panel lies, so one index serves both.
    /// Empty until SetNeighbor is called.
    /// </summary>
    CardBoardPanelView?[] sides = [];

    readonly Image plate = Image("Plate", Parts.Plate);
    readonly SceneObject selectObject = Image("Select", Parts.Plate, Tone.Ink).Object;
    readonly SceneObject clearObject = Group(
        "Clear",
        Image("Disc", Parts.Dot, Tone.Ink).At(Fill),
        Icon("Check", "check", Tone.Lemon, Tone.Lemon).At(Fill, 6, 6)
    );
    readonly Label caption = Line("Caption", "", new Face(18, FontWeight.ExtraBold), align: TextAlign.Center);
    readonly Label lockText = Line("LockText", "", new Face(18, FontWeight.ExtraBold), Tone.Paper, TextAlign.Center);
    readonly Label lockNumberText = Line("LockNumber", "", Face.Tag, Tone.Lemon, TextAlign.Center);
    readonly Animator alphaAnimator = new();
    /// <summary>
    /// Set by Build, so UpdateStatus needs a view that has been built.
    /// </summary>
    SceneObject lockObject = null!;

    public QVButton Button { get; } = Area($"Panel{panelData.X}{panelData.Y}");
    public CardBoardPanelData PanelData => panelData;
    public IReadOnlyList<CardBoardPanelView> Neighbors { get; private set; } = [];

    /// <summary>The player's items pay for this panel and for all closed ones before it.</summary>
    public bool IsReleasable { get; set; }
    public bool IsChosen => panelData.IsReleased && selectObject.IsActive;
    /// <summary>
    /// Also decides in UpdateStatus whether the panel blinks.
    /// </summary>
    public bool IsFirstChoice => IsReleasable && panelData is { IsReleased: false, IsLocked: false };

    /// <summary>
    /// Column 2, row 3 gives 144 + 2 * 22 = 188 across, plus marginX, and 2 * 110 = 220 up. Panel
    /// (1, 1) lies at marginX, 0.
    /// </summary>
    Vector2 Corner => (panelData.X - 1) * Column + (panelData.Y - 1) * RowStep + new Vector2(marginX, 0);

    public float GetRightEdgeAnchoredPositionX() => Corner.X + CELL_SIZE.X;

    /// <summary>
    /// Half a cell from the corner: with a marginX of 0, column 2, row 3 has its middle at 188 + 57
    /// = 245 and 220 + 45 = 265.
    /// </summary>
    public Vector2 GetCenterLocalPosition() => Corner + CELL_SIZE / 2;

    /// <summary>
    /// Static, so the path can be had from the data before a view exists; Build uses the same path.
    /// </summary>
    public static string PreloadImage(CardBoardPanelData panel) => AssetDataLoad.GetCardBoardPanelImagePath(panel.IconType);

    protected override SceneObject Build()
    {
        lockObject = Group(
            "Lock",
            Image("Cover", Parts.Plate, Tone.Ink.Fade(0.6f)).At(Fill),
            Image("Disc", Parts.Dot, Tone.Ink).At(TopRight, -9, -9, 34, 34),
            Icon("Icon", "lock", Tone.Paper, Tone.Lemon).At(TopRight, -3, -4, 22, 22),
            lockText.At(Center, 0, -1, 96, 24),
            lockNumberText.At(Bottom, -4, 3, 90, 32)
        );
        caption.Text = Text($"CARD_BOARD_PANEL_{(int)panelData.IconType}");
        Button.ButtonSeType = QVConstants.App.Se.SystemSeType.ButtonDecision;
        INode[] face =
        [
            selectObject.At(Fill, -12, -10),
            Image("Glow", Parts.Plate, Tone.Lemon).At(Fill, -8, -7),
            Image("Sole", Parts.Plate, Tone.Ink.Fade(0.4f)).At(Center, 0, -5, CELL_SIZE.X, CELL_SIZE.Y),
            plate.At(Fill),
            Picture("Picture", PreloadImage(panelData)).At(Top, 3, 4, 60, 60),
            caption.At(Bottom, -6, 3, 88, 25),
            lockObject,
            clearObject.At(TopRight, -9, -9, 30, 30),
        ];
        foreach (var piece in face)
            Button.Object.AddChild(piece);
        // The start panel cannot be pressed, though the model can still select it as the fallback.
        Button.IsInteractable = !panelData.IsStart;
        selectObject.IsActive = false;
        var root = Group("Panel", [.. lines, Button.At(Fill)]).At(BottomLeft, Corner.X, Corner.Y, CELL_SIZE.X, CELL_SIZE.Y);
        return root.With(alphaAnimator.Add(ANIM_STAY, Stay, root).Add(ANIM_LOOP, Blink, root, loops: true));
    }

    /// <summary>
    /// Reads IsReleasable, so that must be set first, as CalcReachablePanels does.
    /// </summary>
    public void UpdateStatus()
    {
        clearObject.IsActive = panelData.IsReleased;
        lockObject.IsActive = panelData.IsLocked;
        // Released comes first, so an open panel keeps its colour whatever IsReleasable says.
        plate.Color =
            panelData.IsReleased ? Color.Mix(Tone.Lemon, Tone.Paper, 0.35f)
            : IsReleasable ? Tone.Paper
            : Tone.Line;
        // The caption gives way to the lock texts, which lie over the same plate.
        caption.Object.IsActive = !panelData.IsLocked;
        // Only a panel that was locked at creation has these texts; for others the list is null
        // and the pattern does not match.
        if (panelData.LockedReasonShortTexts is [var what, var number, ..])
        {
            lockText.Text = what;
            lockNumberText.Text = number;
        }
        SetAlphaAnimation(IsFirstChoice ? ANIM_LOOP : ANIM_STAY);
    }

    void SetAlphaAnimation(string stateName)
    {
        // Updates come for all panels at once, so a clip that is already playing is left to run on
        // instead of being started anew.
        if (!alphaAnimator.IsPlaying(stateName))
            alphaAnimator.Play(stateName);
    }

    public void SetSelection(bool isSelection) => selectObject.IsActive = isSelection;

    /// <summary>A link is drawn by the earlier of its two panels.</summary>
    public void SetNeighbor(CardBoardPanelView? up, CardBoardPanelView? down, CardBoardPanelView? left, CardBoardPanelView? right)
    {
        // Must keep the order of lines: up, down, left, right.
        sides = [up, down, left, right];
        Neighbors = [.. sides.OfType<CardBoardPanelView>()];
        // If panel 5 has a right neighbour whose BeforePanelId is 5, panel 5 shows its right line,
        // while the neighbour hides its left one. A missing side compares null with the id, which
        // hides the line.
        foreach (var (line, side) in lines.Zip(sides))
            line.ShowLine(side?.PanelData.BeforePanelId == panelData.Id, side is { PanelData.IsReleased: true });
    }

    /// <summary>
    /// For a panel that is not beside this one the index is -1, so no line is found and nothing is
    /// drawn.
    /// </summary>
    public void PlayDrawWhiteLineAnimation(CardBoardPanelView next, float duration) =>
        lines.ElementAtOrDefault(Array.IndexOf(sides, next))?.PlayDrawLine(duration);
}
