/*
 * Reports a released panel under a headline, with one button to close; the presenter waits for it
 * before the completion show.
 */
namespace QV.Chara.Board.Dialog;

public sealed class ReleaseDialog() : FrameDialog("ReleaseResult", DialogSize.Medium, 1)
{
    const string Key = "CHARACTER_BOARD_DIALOG_PANEL_RELEASE_RESULT";
    readonly PanelSummary summary = new();

    protected override float? ContentHeight => 231;

    /// <summary>
    /// The headline takes the top 72, so the summary is set at 90 here instead of by Placed, which
    /// would put it at 0.
    /// </summary>
    protected override IReadOnlyList<INode> Content() =>
        [Line("Headline", "パネル解放", Face.Head, Tone.Deep, TextAlign.Center).At(Top, 0, 0, 720, 72), summary.At(Top, 0, 90, 720, 132)];

    public Task Tell(BoardPanel panel, CancellationToken token)
    {
        summary.Show(panel);
        return Ask(Text(Key), "", [Text(Key + "_OK")], token);
    }
}
