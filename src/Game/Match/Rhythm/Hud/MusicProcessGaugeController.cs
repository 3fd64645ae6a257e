/*
 * Draws a glass plate with an icon and a gauge; SetProcess hands its value on unscaled, and the
 * HUD compares that same value with 0.055, so it is a share, not a percentage.
 */
namespace QV.DorAzuv;

/// <summary>How much of the song has been played.</summary>
public sealed class MusicProcessGaugeController : SceneView
{
    readonly Gauge gauge = Gauge("Progress", color: Tone.Lemon, bed: Tone.Paper.Fade(0.25f));

    protected override SceneObject Build() =>
        Sized(
            "MusicBar",
            new(720, 42),
            Image("Plate", Parts.Glass).At(Fill),
            Icon("Icon", "music", Tone.Paper, Tone.Lemon).At(Left, 21, 0, 30, 30),
            gauge.At(Left, 72, 0, 612, 15)
        );

    public void SetProcess(float processPercent) => gauge.Value = processPercent;
}
