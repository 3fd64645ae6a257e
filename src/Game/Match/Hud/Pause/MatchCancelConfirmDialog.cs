/*
 * Puts a yes-or-no question with a warning line below it and turns the index of the chosen button
 * into a bool.
 */
namespace QV.Match;

/// <summary>Asks before a match is abandoned, and warns of what that costs.</summary>
public sealed class MatchCancelConfirmDialog() : FrameDialog("MatchCancelConfirmDialog", firstKind: Kind.Danger)
{
    protected override IReadOnlyList<INode> Content() =>
        [Label("Caution", Text("MATCH_CANCEL_DIALOG_CAUTION_MSG"), Face.Small, Tone.Coral, TextAlign.Center).At(Bottom, 0, 15, 660, 42)];

    /// <summary>
    /// Yes comes first and so has index 0; any other result counts as no.
    /// </summary>
    public async Task<bool> Confirm(CancellationToken token) =>
        await Ask(
            Text("MATCH_CANCEL_DIALOG_TITLE"),
            Text("MATCH_CANCEL_DIALOG_MSG"),
            [Text("MATCH_CANCEL_DIALOG_YES"), Text("MATCH_CANCEL_DIALOG_NO")],
            token
        ) == 0;
}
