namespace QV.Match;

public sealed class MatchSkipDialog() : FrameDialog("MatchSkipDialog")
{
    /// <summary>The match goes on behind the question, so it stays in sight.</summary>
    protected override SceneObject MakeBackground() => SceneObject.Flat("Veil", new Image { Color = Tone.Ink.Fade(0.45f) });

    public async Task<bool> Confirm(CancellationToken token) =>
        await Ask(
            Text("MATCH_SKIP_DIALOG_TITLE"),
            Text("MATCH_SKIP_DIALOG_MSG"),
            [Text("MATCH_SKIP_DIALOG_YES"), Text("MATCH_SKIP_DIALOG_NO")],
            token
        ) == 0;
}
