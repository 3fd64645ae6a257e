namespace Performances;

/// <summary>Where a staged motion leads and how: the unit in which performers keep their settings.</summary>
/// <param name="Duration">Seconds.</param>
/// <param name="Delay">Seconds before it begins.</param>
public readonly record struct Do<T>(T Value, float Duration, float Delay = 0, Ease Ease = default);
