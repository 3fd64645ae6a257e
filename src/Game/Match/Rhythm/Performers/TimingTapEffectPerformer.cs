/*
 * Plays one ring that grows from 150 to 330 on each Run; it is built with IsPlaying off, so
 * nothing shows before the first tap.
 */
using QV.DorAzuv;

namespace Performances;

/// <summary>The ring of light that spreads from a tap.</summary>
public sealed class TimingTapEffectPerformer : SceneView
{
    readonly CanvasParticles particle = Make(
        "Ring",
        new CanvasParticles(new(SparkShape.Ring, 1, 0.22f, Tone.Paper) { Size = 150, LastSize = 330 })
        {
            IsPlaying = false,
            IsUpright = true,
        }
    );

    protected override SceneObject Build() => DorAzuvView.Point("TapEffect", particle);

    public void Run() => particle.Play();
}
