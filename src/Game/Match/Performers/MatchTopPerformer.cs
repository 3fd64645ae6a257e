/*
 * Plays a single clip in which two stacked ribbons and a headline, tilted together by 5, cross the
 * screen from left to right with a slow stretch in the middle.
 */
using static QV.Match.HudKit;

namespace QV.Match;

/// <summary>The title that sweeps across the league's top screen as it opens.</summary>
public sealed class MatchTopPerformer() : ClipPerformer("MatchTopPerformer", CanvasOrder.Panels)
{
    /// <summary>
    /// Entries are staggered at 0, .05 and .1, exits end in reverse at 1.15, 1.2 and 1.25, so the
    /// headline is on screen only while both ribbons are.
    /// </summary>
    static readonly KeyClip Sweeping = new(
        """
        Edge x 0 -3300 | .25 0 OutCubic | 1 0 | 1.25 3300 InCubic
        Colour x .05 -3300 | .3 0 OutCubic | .95 0 | 1.2 3300 InCubic
        Title x .1 -2000 | .35 -20 OutCubic | .9 20 | 1.15 2000 InCubic
        """
    );

    protected override Phase[] Phases => [new("Run", Sweeping, Hidden)];

    protected override SceneObject Stage() =>
        Group(
            "Opening",
            Group("Band", Ribbon("Edge", Tone.Lemon, 246), Ribbon("Colour", Tone.Deep, 216), Headline("Title", "LEAGUE MATCH", 144))
                .Turned(5)
        );

    public Task Run() => Play("Run", NearlyDone);
}
