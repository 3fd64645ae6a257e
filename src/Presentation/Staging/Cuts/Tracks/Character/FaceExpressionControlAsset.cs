using QV.Chara;
using QV.CutScene;

namespace QV.Timeline;

/// <summary>Shows an expression on the bound head for the duration of the clip.</summary>
public sealed class FaceExpressionControlAsset(FaceExpressionSettingData face) : TimelineClip
{
    /// <summary>How long before the clip's end the head is told to let its hair settle.</summary>
    const double SettleSeconds = 0.075;
    readonly FaceExpressionSettingData settled = face with { IsHairBouncy = false };

    protected override void OnFrame(Director director, double time, float weight) =>
        this.Bound<CharaHead>()?.SetTimelineFaceWeight(Length - time > SettleSeconds ? face : settled);
}
