/*
 * Shows a ribbon with one word for the outcome and keeps it until it is closed. Begin sets the
 * word and its colour before it plays the opening, End plays the closing, and Run joins the two
 * with a pause between them.
 */
using static QV.Match.HudKit;

namespace QV.Match;

/// <summary>A banner with the outcome of a match, without the score.</summary>
public sealed class WinDrawLosePerformer() : ClipPerformer("WinDrawLosePerformer", MatchLayers.Judge)
{
    /// <summary>
    /// The names are part of the text keys: WIN gives "MATCH_USER_WIN", so renaming a value changes
    /// the key that Begin looks up.
    /// </summary>
    public enum Judge
    {
        LOSE,
        DRAW,
        WIN,
    }

    static readonly KeyClip Opening = new(
        """
        . alpha 0 0 | .2 1
        Sheet scaleY 0 0 | .25 1 OutCubic
        Word scale 0 3 | .35 1 InCubic | .45 1.1 | .6 1
        """
    );
    static readonly KeyClip Closing = new(". alpha 0 1 | .3 0");

    readonly Label word = Headline("Word", "", 216);

    /// <summary>
    /// "Begin" names no following phase, so the banner stays until "End" leads to Hidden.
    /// </summary>
    protected override Phase[] Phases => [new("Begin", Opening), new("End", Closing, Hidden)];

    protected override SceneObject Stage() => Group("Banner", Ribbon("Sheet", Tone.Ink.Fade(0.8f), 300), word);

    public Task Begin(Judge judge)
    {
        word.Text = Text($"MATCH_USER_{judge}");
        word.LowerColor = judge == Judge.WIN ? Gold : Tone.Line;
        return Play("Begin");
    }

    public Task End() => Close("End");

    /// <summary>Shows the banner, holds it and closes it.</summary>
    public async Task Run(Judge judge, float idleKeepSeconds)
    {
        await Begin(judge);
        await Wait.Seconds(idleKeepSeconds, Lifetime);
        await End();
    }
}
