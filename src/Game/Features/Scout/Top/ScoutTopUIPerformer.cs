/*
 * Plays the scout screen's entrance and its changes of scout from key clips on two animators. One
 * animator moves the whole screen; the other slides the banner list, so both can run at the same
 * time. Run waits for the screen to be idle, fades the offer out, lets the caller swap the
 * contents, and fades the new offer in. It returns once the screen is idle again.
 */
using static QV.QVConstants.App.Scout;

namespace Performances;

/// <summary>Brings the top screen in, and stages each change of scout: the offer leaves, the pictures cross, the new offer comes.</summary>
public sealed class ScoutTopUIPerformer : Component
{
    static readonly KeyClip Intro = new(
        """
        NextBackground alpha 0 0
        Background scale 0 1.1 | 1.2 1 OutCubic
        Side x .15 -600 | .5 0 OutCubic
        Title,Draws,Links alpha .3 0 | .55 1
        Title scale .3 1.3 | .7 1 OutBack
        Draws x .3 240 | .7 0 OutCubic
        """
    );
    /// <summary>
    /// Ends with the next picture opaque at scale 1.04. FadeIn hides it and starts Background at
    /// 1.04, so once the swap has given both the same sprite, the handover cannot be seen.
    /// </summary>
    static readonly KeyClip CrossFade = new(
        """
        NextBackground alpha 0 0 | .2 1
        NextBackground scale 0 1.1 | .2 1.04
        Title,Draws,Links alpha 0 1 | .12 0
        """
    );
    static readonly KeyClip FadeIn = new(
        """
        NextBackground alpha 0 0
        Background scale 0 1.04 | .28 1 OutQuad
        Title,Draws,Links alpha 0 0 | .16 1
        Title scale 0 1.25 | .28 1 OutBack
        Draws x 0 160 | .28 0 OutCubic
        """
    );
    static readonly KeyClip NewList = new("List x 0 -570 | .3 0 OutCubic");

    readonly Animator screen = new();
    readonly Animator list = new();

    protected override void OnCreated()
    {
        // Intro and FadeIn lead back to Idle, which Run waits for. CrossFade has no follower, so
        // it stays the current state until Run plays FadeIn, and its time can be watched.
        screen
            .Add("Idle")
            .Add("Intro", Intro, Object)
            .Then("Idle")
            .Add("CrossFade", CrossFade, Object)
            .Add("FadeIn", FadeIn, Object)
            .Then("Idle");
        list.Add("Idle").Add("In", NewList, Object).Then("Idle");
        Object.With(screen).With(list);
    }

    public void AnimationStart() => screen.Play("Intro");

    /// <param name="onCompleteFadeOut">Swaps the contents while they cannot be seen.</param>
    public async Task Run(AnimationType type, Action onCompleteFadeOut)
    {
        if (type == AnimationType.DiffTabType)
            list.Play("In");
        // A change requested during the entrance waits here, so it does not cut the animation off.
        await Wait.Until(() => screen.IsPlaying("Idle"), Lifetime);
        screen.Play("CrossFade");
        await Wait.Until(() => screen.Current.Time > 1, Lifetime);
        onCompleteFadeOut();
        screen.Play("FadeIn");
        await Wait.Until(() => screen.IsPlaying("Idle"), Lifetime);
    }
}
