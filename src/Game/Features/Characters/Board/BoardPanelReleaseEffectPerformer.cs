/*
 * Scales the given background up and back while a burst of stars plays. Run starts both without
 * awaiting them and finishes after a fixed time.
 */
namespace Performances;

/// <summary>The pulse and the burst of a growth board's panel at its release.</summary>
public sealed class BoardPanelReleaseEffectPerformer(SceneObject background) : SceneView
{
    const float BgDuration = 0.4f;
    const float BgScaleRatio = 1.3f;
    const float Seconds = 1;

    static readonly ParticleKind Stars = new(SparkShape.Star, 28, 0.9f, Color.White, Color.Parse("#FFD84A"))
    {
        Spread = 1100,
        Size = 90,
        LastSize = 16,
        Spin = 0.5f,
    };

    readonly CanvasParticles burst = Make("Burst", new CanvasParticles(Stars) { Drag = 3, IsPlaying = false });

    protected override SceneObject Build() => Group("ReleaseEffect", burst.At(Center, 0, 0, 1, 1));

    public async Task Run()
    {
        burst.Play();
        Tween
            .Sequence()
            .Append(background.ScaleTo(BgScaleRatio, BgDuration, Ease.OutCubic))
            .Append(background.ScaleTo(1, BgDuration, Ease.InOutCubic))
            .Play(Lifetime)
            .Forget();
        // The two halves of the pulse take 0.4 + 0.4 = 0.8 seconds, so it is over within this
        // second; a BgDuration above 0.5 would outlast the wait.
        await Wait.Seconds(Seconds, Lifetime);
    }
}
