namespace Performances;

/// <summary>The settings of one motion of a performer: its end value, its duration and its easing.</summary>
/// <param name="Duration">Seconds.</param>
/// <param name="Delay">Seconds until the motion begins.</param>
public readonly record struct Do<T>(T Value, float Duration, float Delay = 0, Ease Ease = default);
