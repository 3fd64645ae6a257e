using QV.Chara;
using QV.CutScene;

namespace QV.Timeline;

/// <summary>Holds an expression on the bound head.</summary>
public sealed class FaceExpressionControlAsset(FaceExpressionSettingData face) : TimelineClip
{
    /// <summary>The head is told to let its hair settle for this long before the clip ends.</summary>
    const double SettleSeconds = 0.075;
    readonly FaceExpressionSettingData settled = face with { IsHairBouncy = false };

    protected override void OnFrame(Director director, double time, float weight) =>
        this.Bound<CharaHead>()?.SetTimelineFaceWeight(Length - time > SettleSeconds ? face : settled);
}
