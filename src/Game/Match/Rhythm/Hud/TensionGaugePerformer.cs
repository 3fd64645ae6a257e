using QV.Sound;

namespace QV.DorAzuv;

/// <summary>The sparks over the filled part of the gauge.</summary>
public sealed class TensionGaugePerformer : SceneView
{
    const string CUE_SHEET_NAME = QVConstants.Se.Match.SE_UI_MATCH_CUESHEET;
    const string CUE_NAME_FLUCTUATION = "Se_UI_Match_TensionFluctuation";
    readonly CanvasParticles particleGauge = Make(
        "Sparks",
        new CanvasParticles(
            new(SparkShape.Star, 16, 0.9f, Tone.Paper, Tone.Lemon)
            {
                Loops = true,
                Room = new(1, 1, 0),
                Speed = new(20, 30, 0),
                Size = 42,
            }
        )
        {
            IsPlaying = false,
        }
    );
    ISoundPlayer? soundPlayer;

    protected override SceneObject Build() => Group("Tension", particleGauge);

    /// <summary>Without a player it is silent, as in the rhythm game.</summary>
    public void Initialize(ISoundPlayer player) => (soundPlayer = player).LoadSe(CUE_SHEET_NAME).Forget();

    /// <summary>Sparks rise from an area of this size at the gauge's left end.</summary>
    public void PlayParticle(float width, float height)
    {
        particleGauge.RoomScale = new(width, height);
        particleGauge.At(Left, w: width, h: height).Rect.Pivot = new(0.5f);
        particleGauge.Rect.AnchoredPosition = new(width / 2, 0);
        particleGauge.Play();
        soundPlayer?.PlaySe(CUE_SHEET_NAME, CUE_NAME_FLUCTUATION);
    }

    public void StopParticle() => particleGauge.Stop();
}
