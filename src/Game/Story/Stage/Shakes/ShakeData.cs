namespace QV.ADV;

/// <summary>A shake as a script asks for it. Times are in seconds; a duration below 0 lasts until it is stopped.</summary>
public sealed record ShakeData(float Strength, float Duration, float Interval, float Delay, bool Loop);
