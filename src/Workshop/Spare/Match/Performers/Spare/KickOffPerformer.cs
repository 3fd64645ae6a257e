/*
 * Plays a ribbon and a title that sweep across the picture as one clip phase, which then leads to
 * Hidden. The name of the half is separate from Run: whatever the last setter wrote stays for
 * later runs, so set it before Run.
 */
using static QV.Match.HudKit;

namespace QV.Match;

/// <summary>A kick-off title with the name of the half.</summary>
public sealed class KickOffPerformer() : ClipPerformer("KickOffPerformer", MatchLayers.Timer)
{
    /// <summary>
    /// Half is visible only while Title drifts from -20 to 20, and has faded by 1.45, before Sheet
    /// closes at 1.6.
    /// </summary>
    static readonly KeyClip Passing = new(
        """
        Sheet scaleY 0 0 | .2 1 OutCubic | 1.4 1 | 1.6 0 InCubic
        Title x .1 -1900 | .4 -20 OutCubic | 1.3 20 | 1.6 1900 InCubic
        Half alpha .35 0 | .55 1 | 1.3 1 | 1.45 0
        """
    );

    readonly Label halfTitle = Headline("Half", "", 60, Tone.Lemon);

    protected override Phase[] Phases => [new("Run", Passing, Hidden)];

    protected override SceneObject Stage() =>
        Group("KickOff", Ribbon("Sheet", Tone.Deep, 240), Headline("Title", "KICK OFF!", 168), halfTitle.Shifted(0, 132));

    public Task Run() => Play("Run");

    public void SetFirstHalf() => halfTitle.Text = HalfName(isFirstHalf: true);

    public void SetSecondHalf() => halfTitle.Text = HalfName(isFirstHalf: false);

    public void SetHalfTitleOff() => halfTitle.Text = "";
}
