/*
 * Slides a glow with sparks in from one edge of the screen and out again. Run starts the slide and
 * the first sparks, the two later steps lay more sparks and a wave over it, and End moves
 * everything out and then hides it. All slides share one tween field, and so do the fades of the
 * wave, so that a new motion takes the place of the one before. The glow is made in Build, which
 * must come before any of these calls.
 */
using QV.Match;
using QV.Sound;
using static QV.Match.HudKit;

namespace Performances;

/// <summary>The glow and the rising sparks at one edge of the screen while a cheer carries the team.</summary>
public sealed class TensionEffect(bool isLeft = true) : SceneView
{
    const string CUE_NAME = "Se_UI_Match_Tension";
    const float Away = 400;

    readonly CanvasParticles[] particles =
    [
        Rising(SparkShape.Glow, 14, 54, 420),
        Rising(SparkShape.Star, 10, 72, 620),
        Rising(SparkShape.Star, 22, 96, 900),
    ];
    readonly Shade wave = Shade.Along(isLeft ? Left : Right, Tone.Coral.Fade(0), 240);
    SceneObject glow = null!;
    ISoundPlayer? soundPlayer;
    Tween? slide;
    Tween? waveFade;

    public bool IsLeft => isLeft;
    float Outside => isLeft ? -Away : Away;

    static CanvasParticles Rising(SparkShape shape, int count, float size, float speed) =>
        Particles(
            new(shape, count, 1.3f, Tone.Lemon, Color.White, Gold)
            {
                Loops = true,
                Room = new(130, 900, 0),
                Speed = new(0, speed, 0),
                Spread = 50,
                Size = size,
                LastSize = size * 0.3f,
            }
        );

    protected override SceneObject Build()
    {
        var edge = isLeft ? Left : Right;
        glow = Group("Glow", [wave, Shade.Along(edge, Gold.Fade(0.6f), 130), .. particles.Select(part => part.At(edge, 60, -240, 1, 1))]);
        glow.IsActive = false;
        return Group("Tension", glow.With(new Canvas { Order = MatchLayers.Tension, TakesHits = false }));
    }

    public void Initialize(ISoundPlayer? soundPlayer) => this.soundPlayer = soundPlayer;

    public Task Run()
    {
        soundPlayer.PlayMatchSe(CUE_NAME);
        // Each run starts from outside again (-400 at the left edge, 400 at the right), even if
        // the glow is already in.
        glow.Shifted(Outside, 0).IsActive = true;
        particles[0].Play();
        return Slide(glow.MoveXTo(0, 1, Ease.OutExpo));
    }

    public Task End()
    {
        // Hiding does not touch the wave's alpha, so without this fade the next run would come in
        // with the 0.35 of the third step.
        FadeWave(0, 1);
        return Slide(glow.MoveXTo(Outside, 1, Ease.InExpo).OnComplete(Hide));
    }

    public void PlaySecondParticle()
    {
        soundPlayer.PlayMatchSe(CUE_NAME);
        particles[1].Play();
    }

    public void PlayThirdParticle()
    {
        soundPlayer.PlayMatchSe(CUE_NAME);
        // The larger burst replaces the second one. If the third step follows directly on Run,
        // there is nothing to stop here.
        particles[1].Stop();
        particles[2].Play();
        FadeWave(0.35f, 0.5f);
    }

    void Hide()
    {
        glow.IsActive = false;
        Array.ForEach(particles, static part => part.IsPlaying = false);
    }

    void FadeWave(float alpha, float seconds)
    {
        waveFade?.Kill();
        waveFade = wave.FadeTo(alpha, seconds).Start();
    }

    // An ending that was left running would hide the effect that a later run has brought in.
    Task Slide(Tween next)
    {
        slide?.Kill();
        slide = next.Start();
        // Waits for its own tween and not for the field, which a later slide may have replaced by
        // then.
        return Wait.While(() => next.IsPlaying, Lifetime);
    }
}
