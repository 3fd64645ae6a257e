/*
 * Shows the summary of a locked panel with the one condition that its LockType names, and a single
 * button to close.
 */
namespace QV.Chara.Board.Dialog;

/// <summary>Tells what a locked panel asks for.</summary>
public sealed class LockPanelDialog() : FrameDialog("LockPanel", DialogSize.Medium, buttons: 1)
{
    const string Key = "CHARACTER_BOARD_DIALOG_PANEL_CANT_RELEASE";
    readonly PanelSummary summary = new();
    readonly Label condition = Line("Condition", "", Face.Lead, BoardLook.Shortage);

    protected override float? ContentHeight => 249;

    protected override IReadOnlyList<INode> Content() =>
        [
            summary.Placed(),
            Well("Lock", Icon("Icon", "lock").At(Left, 48, 0, 54, 54), condition.At(Left, 180, 0, 510, 48)).At(Top, 0, 150, 720, 90),
        ];

    public Task Tell(BoardPanel panel, CancellationToken token)
    {
        summary.Show(panel);
        // A Rank lock of 15 reads "RANK15以上". Every type but Rank and ReleaseRate gets the text
        // about neighbouring panels, None included, so the caller has to check for a lock first.
        condition.Text = panel.LockType switch
        {
            LockConditionType.Rank => $"RANK{panel.LockValue}以上",
            LockConditionType.ReleaseRate => $"解放率 {panel.LockValue}%以上",
            _ => "隣接するパネルが全て解放済み",
        };
        return Ask(Text(Key), "", [Text(Key + "_OK")], token);
    }
}
