namespace QV.Chara;

/// <summary>One state of a face and the time to reach it. Times are in seconds.</summary>
public interface IExpressionWeight
{
    float GetDuration();
    float GetDelay();
    float GetWeight(ExpressionType type);
    float GetEyeClosureRight();
    float GetEyeClosureLeft();

    /// <summary>How far a smiling mouth is closed.</summary>
    float GetLipClosureCL();
    bool GetHairBouncy();
    float GetBouncyTimeScale();
    bool GetBouncyNoise();
}
