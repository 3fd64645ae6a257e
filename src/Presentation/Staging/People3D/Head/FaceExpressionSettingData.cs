/*
 * Holds the weights of one face with its times, closures and hair flag, and serves them through
 * IExpressionWeight. Times stay in raw hundredths, and only the getters turn them into seconds.
 */
using QV.Chara;

namespace QV.CutScene;

/// <summary>One state of a face, from a row of the tables or from a cut.</summary>
public sealed record FaceExpressionSettingData(float Smile = 0, float Happy = 0, float Sad = 0, float Seriously = 0, float Special = 0)
    : IExpressionWeight
{
    /// <summary>The duration in hundredths of a second.</summary>
    public int RawDuration { get; init; }
    public int RawDelay { get; init; }
    public (float Right, float Left) EyeClosure { get; init; }
    public float LipClosure { get; init; }
    public bool IsHairBouncy { get; init; } = true;

    public float GetDuration() => RawDuration * 0.01f;

    public float GetDelay() => RawDelay * 0.01f;

    /// <summary>
    /// Normal is not stored: it is what the five weights leave of 1. Smile 0.3 and Sad 0.4 leave
    /// 0.3, while Smile 0.6 and Happy 0.5 add up to 1.1, so the clamp gives 0 instead of -0.1.
    /// </summary>
    public float GetWeight(ExpressionType type) =>
        type switch
        {
            ExpressionType.Normal => Math.Clamp(1 - (Smile + Happy + Sad + Seriously + Special), 0, 1),
            ExpressionType.Smile => Smile,
            ExpressionType.Happy => Happy,
            ExpressionType.Sad => Sad,
            ExpressionType.Seriously => Seriously,
            ExpressionType.Special => Special,
            _ => 0,
        };

    public float GetEyeClosureRight() => EyeClosure.Right;

    public float GetEyeClosureLeft() => EyeClosure.Left;

    public float GetLipClosureCL() => LipClosure;

    public bool GetHairBouncy() => IsHairBouncy;

    public float GetBouncyTimeScale() => 1;

    public bool GetBouncyNoise() => false;
}
