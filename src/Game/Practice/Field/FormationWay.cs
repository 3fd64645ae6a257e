namespace Performances.Drills;

/// <summary>A run over the floor that bends in depth, by <paramref name="Bow"/> at its middle.</summary>
public readonly record struct FormationWay(Vector3 From, Vector3 To, float Seconds, float Bow = 0)
{
    const float FloorEdge = 5;

    /// <summary>The bend is reached early and held long, because runners may meet near either end.</summary>
    public Vector3 At(float part)
    {
        var point = Vector3.Lerp(From, To, part);
        return point with { Z = Math.Clamp(point.Z + Bow * (1 - MathF.Pow(2 * part - 1, 4)), -FloorEdge, FloorEdge) };
    }

    public Vector3 After(float seconds) => At(seconds >= Seconds ? 1 : seconds / Seconds);
}
