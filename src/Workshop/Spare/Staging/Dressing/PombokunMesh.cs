namespace Performances;

/// <summary>Slants the mascot's picture when it moves sideways. Vertices 2 and 3 must be the upper edge.</summary>
/// <param name="applyRatio">The slant for each unit of movement in one frame.</param>
/// <param name="moveToTargetSpeed">The largest change of the slant in one frame.</param>
public sealed class PombokunMesh(float applyRatio, float moveToTargetSpeed) : Component, IFrame
{
    FlatMesh? meshOriginal;
    float lastX;

    public float SlideX { get; set; }

    protected override void OnCreated() => lastX = Transform.Position.X;

    public void Frame()
    {
        float x = Transform.Position.X;
        float change = Math.Clamp((x - lastX) * applyRatio - SlideX, -moveToTargetSpeed, moveToTargetSpeed);
        lastX = x;
        SlideX += change;
        if (change != 0)
            UpdateMesh();
    }

    public void UpdateMesh()
    {
        var filter = Object.Get<MeshFilter>()!;
        meshOriginal ??= filter.Mesh;
        filter.Mesh = meshOriginal with
        {
            Vertices =
            [
                .. meshOriginal.Vertices.Select((pin, i) => i is 2 or 3 ? pin with { Place = pin.Place + Vector3.UnitX * SlideX } : pin),
            ],
        };
    }
}
