/*
 * Confirms a finished reset with the new balance and one button; the presenter passes the points
 * of the board it has just read again.
 */
namespace QV.Chara.Board.Dialog;

public sealed class ResetResultDialog() : FrameDialog("ResetResult", DialogSize.Medium, 1)
{
    readonly BoardAmountRow points = new(Text("CHARACTER_BOARD_PRACTICE_POINT"));

    protected override float? ContentHeight => 159;

    protected override IReadOnlyList<INode> Content() =>
        [Line("Done", Text("CHARACTER_BOARD_RESET_DONE"), Face.Talk, align: TextAlign.Center).At(Top, 0, 6, 720, 54), points.Placed(81)];

    public Task Tell(int practicePt, CancellationToken token)
    {
        // The empty first amount hides the arrow, so the new balance stands alone; a balance too
        // long for the row becomes a text.
        points.Show("", BoardAmountRow.Points(practicePt, "CHARACTER_BOARD_DIALOG_RESET_PRACTICE_PT_PLUS"));
        return Ask(Text("CHARACTER_BOARD_DIALOG_PRACTICE_POINT_RESET"), "", [Text("DIALOG_OK")], token);
    }
}
