namespace Performances;

/// <summary>Degrees per second about each axis, of the object itself or of the world.</summary>
public sealed record Vector3andSpace(Vector3 Value, bool IsWorld = false)
{
    public Vector3 Value { get; private set; } = Value;

    public void SetSpeed(float speed) => Value *= speed;
}

/// <summary>Spins its object between <see cref="Run()"/> and <see cref="End"/>.</summary>
public sealed class BallRotate(Vector3andSpace rotateDegreesPerSecond) : Component, IFrame
{
    bool spins;

    public bool IgnoreTimescale { get; init; }

    public void Run() => spins = true;

    public void End() => spins = false;

    void IFrame.Frame()
    {
        if (!spins)
            return;
        var turn = Angles.ToRotation(rotateDegreesPerSecond.Value * (IgnoreTimescale ? Time.RealDelta : Time.Delta));
        if (rotateDegreesPerSecond.IsWorld)
            Transform.Rotation = Quaternion.Normalize(turn * Transform.Rotation);
        else
            Transform.LocalRotation = Quaternion.Normalize(Transform.LocalRotation * turn);
    }
}
