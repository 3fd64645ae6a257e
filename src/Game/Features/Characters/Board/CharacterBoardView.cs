/*
 * Lays out the board screen: the field with the panels, the parameter sheet, the points, the zoom
 * buttons, a bar for the selected panel, and the dialogs. It takes no decisions: the presenter
 * subscribes to the public buttons and pushes values in through SetPracticePoint and
 * SetPanelDetail. The bar has two states, a hint while nothing is selected, and title, effect and
 * cost once a panel is.
 */
using QV.Chara.Board.Dialog;

namespace QV.Chara.Board;

public sealed class CharacterBoardView : SceneView
{
    public readonly BoardField Field = new();
    public readonly CharacterBoardParameter Parameter = new();
    public readonly QVButton Release = Button("Release", Text("CHARACTER_BOARD_RELEASE_BUTTON"), "unlock", Kind.Go);
    public readonly QVButton Reset = Button("Reset", Text("CHARACTER_BOARD_RESET"), "refresh");
    public readonly QVButton ScalePlus = Stepper("ZoomIn", "plus");
    public readonly QVButton ScaleMinus = Stepper("ZoomOut", "minus");
    public readonly ReleaseConfirmDialog ConfirmDialog = new();
    public readonly LockPanelDialog LockDialog = new();
    public readonly ReleaseDialog ResultDialog = new();
    public readonly ResetConfirmDialog ResetDialog = new();
    public readonly ResetResultDialog ResetDoneDialog = new();

    readonly Label ownPoints = Line("OwnPoints", "", Face.Head, BoardLook.Enough, TextAlign.Right);
    readonly Label title = Line("PanelTitle", "", Face.Number, Tone.Deep);
    readonly Label detail = Line("PanelDetail");
    readonly Label hint = Line("Hint", Text("CHARACTER_BOARD_SELECT_PANEL"), Face.Lead, Tone.Muted);
    readonly Label cost = Line("Cost", "", Face.Title, align: TextAlign.Center);
    /// <summary>
    /// Null until Build has run; SetPanelDetail depends on it.
    /// </summary>
    SceneObject costPlate = null!;

    protected override SceneObject Build()
    {
        costPlate = Well(
            "CostPlate",
            Line("Caption", Text("CHARACTER_BOARD_RELEASE_POINT"), Face.Note, Tone.Muted, TextAlign.Center).At(Top, 0, 6, 160, 33),
            cost.At(Bottom, 0, 6, 160, 57)
        );
        var points = Panel(
            "Points",
            Line("Caption", Text("CHARACTER_BOARD_PRACTICE_POINT"), Face.Small, Tone.Muted).At(TopLeft, 27, 12, 240, 36),
            ownPoints.At(BottomRight, 27, 9, 246, 69)
        );
        var zoom = Group(
            "Zoom",
            Shout("Caption", Text("CHARACTER_BOARD_EXPAND_SHRINK"), Face.Small).At(Top),
            ScaleMinus.At(BottomLeft, 0, 0, 84, 84),
            ScalePlus.At(BottomRight, 0, 0, 84, 84)
        );
        var selection = Panel(
            "Detail",
            title.At(TopLeft, 39, 18, 630, 51),
            detail.At(BottomLeft, 39, 21, 630, 42),
            hint.At(Left, 39, 0, 780, 48),
            costPlate.At(Right, 375, 0, 186, 102),
            Release.At(Right, 27, 0, 330, 96)
        );
        var controls = Group(
            "Controls",
            Parameter.At(TopLeft, 0, 0, 540, 756),
            points.At(TopRight, 0, 0, 300, 126),
            Reset.At(TopRight, 0, 147, 300, 78),
            zoom.At(BottomRight, 48, 90, 204, 129),
            Foot(selection.At(Fill, 0, 6))
        );
        // Gives the controls a canvas with an order of their own, apart from the field that is
        // added below.
        controls.Add(new Canvas { Order = 2 });
        var page = Page("CharacterBoard", controls, ConfirmDialog, LockDialog, ResultDialog, ResetDialog, ResetDoneDialog);
        page.Children[0].Get<Image>()!.Sprite = BoardLook.Court;
        // Starts with nothing selected: the hint is shown, the cost hidden and Release disabled.
        // It has to come after costPlate is made.
        SetPanelDetail(null, 0);
        // Index 1 puts the field right after the page's first child, which carries the background
        // picture, and before the controls and the dialogs.
        return page.AddChild(Field.Open(), 1);
    }

    /// <summary>
    /// Only writes the text and keeps no balance. The presenter uses this to show the lowered
    /// amount while the server is still being asked, and then writes the model's amount again.
    /// </summary>
    public void SetPracticePoint(int point) => ownPoints.Text = $"{point:#,0}";

    public void SetPanelDetail(BoardPanel? panel, int point)
    {
        title.Text = panel?.PanelEffectMaster?.Title ?? "";
        detail.Text = panel?.PanelEffectMaster?.Description ?? "";
        hint.Object.IsActive = panel == null;
        costPlate.IsActive = panel != null;
        // A closed panel keeps the button usable even if it is locked or too dear, because the
        // dialogs behind the button tell the reason. No selection or an open panel disables it.
        Release.IsInteractable = panel is { IsReleasePanel: false };
        cost.Text = $"{panel?.Cost}";
        // A comparison with null is false, so no selection gives the normal colour. Owning exactly
        // the cost is enough: 100 points for a cost of 100 is no shortage, 99 is.
        cost.Color = point < panel?.Cost ? BoardLook.Shortage : BoardLook.Enough;
    }
}
