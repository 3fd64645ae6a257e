/*
 * Shows a cheer's outcome on one band of text, restyled for each result and moved by one of two
 * key clips. Run fills in word, message and colours, then plays the clip named after the result.
 * The clips send events back to OnClipEvent, which starts the confetti or notifies the subscribers
 * of transitionTiming. A failure also runs the skill list, a node beside the stage.
 */
using QV.Match;
using QV.Sound;
using R3;
using static QV.Match.HudKit;

namespace Performances;

/// <summary>
/// Run turns the value into text to find its phase, so these names must match those in Phases.
/// </summary>
public enum CheerResultType
{
    Success,
    Failed,
}

/// <summary>Tells whether the cheer has filled the gauge. After one that has not, it lists the skills that it brought all the same.</summary>
public sealed class CheerResultPerformer() : ClipPerformer("CheerResultPerformer", MatchLayers.CheerResult)
{
    /// <summary>
    /// Burst comes at .35, just as the word lands at scale 1 and the flash jumps to .8. Transition
    /// comes at 2, a tenth before the whole begins to fade.
    /// </summary>
    static readonly KeyClip Succeeding = new(
        """
        . alpha 0 1 | 2.1 1 | 2.3 0
        Edge,Colour scaleY 0 0 | .2 1 OutCubic
        Word scale .1 3.5 | .35 1 InCubic | .47 1.14 OutQuad | .65 1 InOutSine | 2.3 1.08
        Word alpha .1 0 | .22 1
        Word y 0 0
        Message alpha .6 0 | .8 1
        Message x .6 -120 | .9 0 OutCubic
        Beams scale .33 0 | .8 1 OutCubic
        Streaks alpha .2 0 | .4 1
        Flash alpha 0 0 | .34 0 | .35 .8 | .7 0
        event .35 Burst
        event 2 Transition
        """
    );
    /// <summary>
    /// A success leaves the beams at scale 1 and the streaks at alpha 1, so this clip sets them
    /// back to 0. It has no Burst.
    /// </summary>
    static readonly KeyClip Failing = new(
        """
        . alpha 0 1 | 1.6 1 | 1.85 0
        Edge,Colour scaleY 0 0 | .3 1 OutCubic
        Word scale 0 .85
        Word alpha .1 0 | .3 1
        Word y .1 160 | .7 0 OutBounce
        Message alpha .5 0 | .7 1
        Message x 0 0
        Beams scale 0 0
        Streaks,Flash alpha 0 0
        event 1.6 Transition
        """
    );

    readonly MatchSkillListPerformer skillPerformer = new();
    readonly Label word = Headline("Word", "", 204, Color.White);
    readonly Label message = Headline("Message", "", 48);
    readonly Image colour = Ribbon("Colour", Tone.Main, 336);
    readonly Image edge = Ribbon("Edge", Tone.Lemon, 366);
    readonly CanvasParticles confetti = Confetti.Burst();
    readonly Subject<Unit> transitionTiming = new();

    protected override Phase[] Phases => [new("Success", Succeeding, Hidden), new("Failed", Failing, Hidden)];

    /// <summary>Reports the moment at which the result begins to leave.</summary>
    public Observable<Unit> OnTransitionTimingAsObservable() => transitionTiming;

    protected override INode[] Beside() => [skillPerformer];

    protected override SceneObject Stage() =>
        Group(
            "Result",
            Rays.Around("Beams", Tone.Lemon, 1000),
            Group("Band", edge, colour, Streaks.Within(320, Color.White.Fade(0.5f)), word.Shifted(0, 42), message.Shifted(0, -108))
                .Shifted(0, 75)
                .Turned(5),
            confetti,
            Image("Flash").At(Fill)
        );

    /// <summary>Ends with the animation after a success, and with the skill list after a failure.</summary>
    public Task Run(CheerResultType cheerResultType, ISoundPlayer? soundPlayer)
    {
        bool isSuccess = cheerResultType == CheerResultType.Success;
        Initialize(soundPlayer ?? SoundPlayer);
        SoundPlayer.PlayMatchSe("Se_UI_Match_SupportResult", "se_UI_match_supportResult", isSuccess ? "success" : "failure");
        (word.Text, word.LowerColor, message.Text, colour.Color, edge.Color) = isSuccess
            ? ("SUCCESS!", Gold, Text("MATCH_CHEER_SUCCESS"), Tone.Main, Tone.Lemon)
            : ("FINISH", Tone.Line, Text("MATCH_CHEER_FAILED"), Tone.Ink.Fade(0.9f), Tone.Muted.Fade(0.7f));
        // Started for both results; after a failure nobody awaits it, and the skill list decides
        // when the task ends.
        var animation = Play($"{cheerResultType}", NearlyDone);
        return isSuccess ? animation : skillPerformer.Run();
    }

    public void Reset() => Anim.Play(Hidden);

    public void OnTransitionTiming() => transitionTiming.OnNext(Unit.Default);

    protected override void OnClipEvent(string name)
    {
        // Any event but Burst counts as the transition, so a new event in a clip needs its own
        // branch here.
        if (name == "Burst")
            confetti.Play();
        else
            OnTransitionTiming();
    }

    protected override void OnDestroyed() => transitionTiming.Dispose();
}
