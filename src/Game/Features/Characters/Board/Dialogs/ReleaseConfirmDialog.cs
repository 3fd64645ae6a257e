/*
 * Asks whether to spend practice points on a panel, showing its cost and the balance before and
 * after. If something stands in the way, the dialog still opens but names the obstacle and
 * disables OK.
 */
namespace QV.Chara.Board.Dialog;

public sealed class ReleaseConfirmDialog() : FrameDialog("ReleaseConfirm", DialogSize.Medium)
{
    const string Key = "CHARACTER_BOARD_DIALOG_PANEL_RELEASE_CHECK";
    readonly PanelSummary summary = new();
    readonly BoardAmountRow cost = new("消費ポイント");
    readonly BoardAmountRow points = new(Text("CHARACTER_BOARD_RELEASE_POINT"));
    readonly Label obstacle = Line("Obstacle", "", Face.Body, BoardLook.Shortage, TextAlign.Center);

    /// <summary>
    /// The obstacle line needs 51 more, so Confirm sets its text before it asks.
    /// </summary>
    protected override float? ContentHeight => obstacle.Text == "" ? 300 : 351;

    protected override IReadOnlyList<INode> Content() =>
        [summary.Placed(), cost.Placed(150), points.Placed(225), obstacle.At(Top, 0, 303, 720, 42)];

    public async Task<bool> Confirm(int practicePoint, BoardPanel panel, CancellationToken token)
    {
        int after = practicePoint - panel.Cost;
        summary.Show(panel);
        cost.Show("", $"{panel.Cost:#,0}");
        points.Show($"{practicePoint:#,0}", $"{after:#,0}", isShort: after < 0);
        // A shortage is named before a panel out of reach, and only one reason is shown. With 120
        // points and a cost of 150, after is -30 and the shortage wins.
        obstacle.Text =
            after < 0 ? Text("CHARACTER_BOARD_POINT_SHORTAGE")
            : !panel.IsReleasablePanel ? Text("CHARACTER_BOARD_NOT_REACHED")
            : "";
        Buttons[0].IsInteractable = obstacle.Text == "";
        // Button 0 is OK; any other answer counts as a refusal.
        return await Ask(Text(Key), "", [Text(Key + "_OK"), Text(Key + "_CANCEL")], token) == 0;
    }
}
