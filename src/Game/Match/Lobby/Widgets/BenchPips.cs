namespace QV.Match.Lobby;

/// <summary>One mark for each place on a bench, lit where somebody sits.</summary>
public sealed class BenchPips(string titleKey, int places = QVConstants.Match.InGame.TEAM_BENCH_MAX) : SceneView
{
    readonly MarkImage[] pips = [.. Enumerable.Range(0, places).Select(static _ => Icon("Pip", "team"))];

    protected override SceneObject Build() =>
        Well(
            "Bench",
            Line("Title", Text(titleKey), Face.Tag, Tone.Muted).At(Left, 21, 0, 60, 36),
            Across(3, [.. pips.Select(static pip => pip.WithSize(39, 39))]).Aligned(1).At(Fill, 15)
        );

    /// <param name="cardIds">By place; 0 is an empty one.</param>
    public void Show(IEnumerable<int> cardIds)
    {
        foreach (var (i, pip) in pips.Index())
            (pip.Color, pip.Accent) = cardIds.ElementAtOrDefault(i) > 0 ? (Tone.Deep, Tone.Lemon) : (Tone.Line, Tone.Line);
    }
}
