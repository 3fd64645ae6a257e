using R3;
using static QV.Match.HudKit;

namespace QV.Match;

/// <summary>The prompt of a high five: a ring closes in on a hand, and a tap answers it.</summary>
public sealed class HighTouchPerformer() : ClipPerformer("HighTouchPerformer", CanvasOrder.Panels), IFrame
{
    static readonly KeyClip Offering = new(
        """
        . alpha 0 0 | .15 1 | 1.8 1 | 2 0
        Hand scale 0 .4 | .25 1 OutBack | .6 1.08 InOutSine | .95 1 InOutSine | 1.3 1.08 InOutSine | 1.65 1 InOutSine
        Ring scale 0 2.4 | 1.7 1
        Ring,Prompt alpha 0 1
        Praise alpha 0 0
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

    protected override bool TakesHits => true;
    protected override Phase[] Phases => [new("RunMotion", Offering, Hidden), new("OnClick", Answering, Hidden)];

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

    /// <summary>Ends when the prompt has gone, answered or not.</summary>
    public Task Run()
    {
        Anim.Play("RunMotion");
        return Wait.While(() => IsShown, Lifetime);
    }

    /// <summary>Lets Enter answer the prompt at once: it is too short to mark the hand with the arrow keys first.</summary>
    public void Frame()
    {
        if (Anim.IsPlaying("RunMotion") && App.Current.Input.Take(Key.Enter))
            button.Click();
    }

    void Answer()
    {
        if (!Anim.IsPlaying("RunMotion"))
            return;
        stars.Play();
        Anim.Play("OnClick");
    }
}
