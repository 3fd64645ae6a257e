namespace Engine;

/// <summary>A soft shadow on the ground below its object. It fades as the object rises, and is gone at <paramref name="reach"/>.</summary>
public sealed class SpotShadow(float size, float dark, float reach) : Visual
{
    /// <summary>The offset of the point that casts the shadow from the object.</summary>
    public Vector3 Offset { get; init; }

    protected internal override void Draw(WorldView view) => view.Spots.Add(Transform.ToWorld(Offset), size, dark, reach);
}
