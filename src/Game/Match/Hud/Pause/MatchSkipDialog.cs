namespace QV.Match;

public sealed class MatchSkipDialog() : FrameDialog("MatchSkipDialog")
{
    public async Task<bool> Confirm(CancellationToken token) =>
        await Ask(
            Text("MATCH_SKIP_DIALOG_TITLE"),
            Text("MATCH_SKIP_DIALOG_MSG"),
            [Text("MATCH_SKIP_DIALOG_YES"), Text("MATCH_SKIP_DIALOG_NO")],
            token
        ) == 0;
}
