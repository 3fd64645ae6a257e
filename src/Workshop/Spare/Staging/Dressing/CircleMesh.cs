namespace Performances;

/// <summary>A sector of a circle about the y axis. If the count is not a whole number, the last triangle exceeds the angle.</summary>
public sealed class CircleMesh(float radius, float meshCount, float degree) : Component
{
    public void Create()
    {
        int count = Math.Max((int)MathF.Ceiling(meshCount), 0);
        Object
            .Get<MeshFilter>()
            ?.Mesh = new(
                [.. Enumerable.Range(0, count).SelectMany(i => new[] { default, Rim(i), Rim(i + 1) })],
                [.. Enumerable.Range(0, count * 3)]
            );
    }

    Pin Rim(int step)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degree * (step / meshCount - 0.5f)));
        return new(new Vector3(sin, cos, 0) * radius, new(sin, cos));
    }
}
