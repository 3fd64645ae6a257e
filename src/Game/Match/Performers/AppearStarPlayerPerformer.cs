/*
 * Plays a short announcement in which a star spins in over turning beams and a title follows.
 * StartAppearStarPlayerAnimation starts the clip, and the clip's own event releases the particles
 * and OnShowComplete. That signal therefore comes while the announcement is still on screen,
 * whereas the returned task lasts until the clip is over.
 */
using R3;
using static QV.Match.HudKit;

namespace QV.Match;

/// <summary>Announces that a star player has appeared in the two-on-two event.</summary>
public sealed class AppearStarPlayerPerformer() : ClipPerformer("AppearStarPlayerPerformer", CanvasOrder.Panels)
{
    /// <summary>
    /// The first word of a line is the name of a node in Stage, so the two must be renamed
    /// together. The event at .7 falls on the moment the star reaches its full size.
    /// </summary>
    static readonly KeyClip Appearing = new(
        """
        . alpha 0 0 | .2 1 | 2.3 1 | 2.6 0
        Sheet scaleY .1 0 | .4 1 OutCubic
        Star scale .2 0 | .7 1 OutBack
        Star turn .2 -200 | .8 0 OutCubic
        Beams scale .5 0 | 1 1 OutCubic
        Title x .45 -2600 | .8 0 OutCubic | 2.6 30
        event .7 Shown
        """
    );

    readonly CanvasParticles stars = Stars(36, 2600, 120);
    readonly Subject<Unit> onShowComplete = new();

    public Observable<Unit> OnShowComplete => onShowComplete;

    protected override Phase[] Phases => [new("Run", Appearing, Hidden)];

    protected override SceneObject Stage() =>
        Group(
            "Appearance",
            Image("Veil", color: Tone.Ink.Fade(0.7f)).At(Fill),
            Rays.Around("Beams", Gold, 900).Shifted(0, 150),
            Icon("Star", "star", Tone.Lemon, Color.White).At(Center, 0, 170, 420, 420),
            Ribbon("Sheet", Dusk, 210, -170),
            Headline("Title", Text("MATCH_STAR_PLAYER_APPEARS"), 120, Color.White, Gold).Shifted(0, -170),
            stars.Shifted(0, 150)
        );

    public Task StartAppearStarPlayerAnimation() => Play("Run");

    public void Pause() => Anim.IsEnabled = false;

    public void Resume() => Anim.IsEnabled = true;

    /// <summary>
    /// The name is not checked, since the clip holds a single event; a second one would also end up
    /// here.
    /// </summary>
    protected override void OnClipEvent(string name)
    {
        stars.Play();
        onShowComplete.OnNext(Unit.Default);
    }

    protected override void OnDestroyed() => onShowComplete.Dispose();
}
