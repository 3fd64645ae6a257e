/*
 * Shows a warning word between two coral shades as a chain of clip phases. "Begin" leads to
 * "Beat", which loops until End starts "BeginEnd", and that one leads to Hidden. Begin also starts
 * the sound effect, and End stops it.
 */
using static QV.Match.HudKit;

namespace QV.Match;

/// <summary>A pulsating warning, which stays until it is ended.</summary>
public sealed class MatchPinchPerformer() : ClipPerformer("MatchPinchPerformer", MatchLayers.Timer)
{
    static readonly KeyClip Opening = new(
        """
        . alpha 0 0 | .2 1
        Word scale 0 2.5 | .3 1 InCubic | .5 1
        """
    );
    /// <summary>
    /// Both rows end on the value they start with, Word on 1 and Alarm on .6, so the loop repeats
    /// without a jump.
    /// </summary>
    static readonly KeyClip Beating = new(
        """
        Word scale 0 1 | .1 1.12 | .22 1 | .32 1.08 | .5 1 | .9 1
        Alarm alpha 0 .6 | .1 1 | .9 .6
        """
    );
    static readonly KeyClip Closing = new(". alpha 0 1 | .3 0");

    protected override Phase[] Phases =>
        [new("Begin", Opening, "Beat"), new("Beat", Beating, Loops: true), new("BeginEnd", Closing, Hidden)];

    protected override SceneObject Stage() =>
        Group(
            "Pinch",
            Group("Alarm", Shade.Along(Top, Tone.Coral, 240), Shade.Along(Bottom, Tone.Coral, 240)),
            Headline("Word", Text("MATCH_PINCH"), 192, Color.White, Tone.Coral)
        );

    public Task Begin()
    {
        SoundPlayer.PlayMatchSe("Se_UI_Match_PinchEffect");
        return Play("Begin", NearlyDone);
    }

    public Task End()
    {
        // The null check lets the warning close even if there is no sound player.
        SoundPlayer?.StopSe();
        return Close("BeginEnd", NearlyDone);
    }
}
