/*
 * Offers a high five and waits for the answer. Run starts an entrance that leads by itself into a
 * looping wait, and a tap or Enter moves on to the answering clip, after which the display hides
 * and Run's task ends. The state of the animator is the only record of how far the prompt has
 * come.
 */
using R3;
using static QV.Match.HudKit;

namespace QV.Match;

/// <summary>The prompt of a high five: a ring closes in on a hand, and a tap answers it.</summary>
public sealed class HighTouchPerformer() : ClipPerformer("HighTouchPerformer", CanvasOrder.Panels), IFrame
{
    /// <summary>
    /// The last line clears the ring and the praise, since the answering clip of an earlier run
    /// leaves the praise visible.
    /// </summary>
    static readonly KeyClip Offering = new(
        """
        . alpha 0 0 | .15 1
        Hand scale 0 .4 | .25 1 OutBack
        Prompt alpha 0 1
        Ring,Praise alpha 0 0
        """
    );
    /// <summary>
    /// The hand beats twice while the ring closes once. The ring is transparent at 0 and at 1.4, so
    /// its jump from scale 1 back to 2.2 is not seen when the loop restarts.
    /// </summary>
    static readonly KeyClip Waiting = new(
        """
        Hand scale 0 1 | .35 1.08 InOutSine | .7 1 InOutSine | 1.05 1.08 InOutSine | 1.4 1 InOutSine
        Ring scale 0 2.2 | 1.4 1
        Ring alpha 0 0 | .15 1 | 1.25 1 | 1.4 0
        """
    );
    static readonly KeyClip Answering = new(
        """
        . alpha 0 1 | .55 1 | .8 0
        Hand scale 0 .8 | .25 1.3 OutBack
        Ring scale 0 1 | .5 3 OutCubic
        Ring alpha 0 1 | .5 0
        Prompt alpha 0 0
        Praise alpha 0 1
        Praise scale 0 .4 | .25 1 OutBack
        """
    );

    readonly QVButton button = Area("HighTouch");
    readonly CanvasParticles stars = Stars(24, 1700, 100);

    /// <summary>
    /// The entrance counts as well, so a quick tap is accepted before the hand has settled.
    /// </summary>
    bool IsOffered => Anim.IsPlaying("RunMotion") || Anim.IsPlaying("Waiting");
    protected override bool TakesHits => true;
    protected override Phase[] Phases =>
        [new("RunMotion", Offering, "Waiting"), new("Waiting", Waiting, Loops: true), new("OnClick", Answering, Hidden)];

    public Observable<Unit> OnClickAsObservable() => button.Taps;

    protected override SceneObject Stage() =>
        Group(
            "Offer",
            Image("Ring", Parts.Ring, Tone.Lemon).At(Center, 0, 0, 270, 270),
            Group("Hand", Image("Disc", Parts.Dot, Tone.Lemon.Fade(0.85f)).At(Fill), Icon("Palm", "glove").At(Fill, 48, 48))
                .At(Center, 0, 0, 240, 240),
            Headline("Prompt", "TOUCH!", 66).Shifted(0, -186),
            Headline("Praise", "NICE!", 99, Color.White, Gold).Shifted(0, 230),
            stars,
            button.At(Center, 0, 0, 480, 480)
        );

    protected override void OnCreated() => OnTap(button, Answer);

    /// <summary>The hand waits until it is tapped. Ends when the answered prompt has gone.</summary>
    public Task Run()
    {
        // Play of the base class is not used, because its task would end as soon as RunMotion
        // gives way to Waiting; this one has to last through all three clips.
        Anim.Play("RunMotion");
        return Wait.While(() => IsShown, Lifetime);
    }

    /// <summary>Lets Enter answer the prompt at once, without a mark on the hand.</summary>
    public void Frame()
    {
        // The offer is tested first, so that Enter is not taken from the input while there is
        // nothing to answer.
        if (IsOffered && App.Current.Input.Take(Key.Enter))
            button.Click();
    }

    void Answer()
    {
        // Ignores taps during the answering clip, which would otherwise start it and the stars
        // again.
        if (!IsOffered)
            return;
        stars.Play();
        Anim.Play("OnClick");
    }
}
