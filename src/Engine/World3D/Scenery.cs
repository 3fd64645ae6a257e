using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A vertex of a painting: its position in the world, and the point of the picture there.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct Pin(Vector3 Place, Vector2 At);

/// <summary>Painted flat scenery: sky, walls, boards. It is drawn without lighting, because the painting includes it.</summary>
public sealed class Scenery(Surface? surface, params Pin[] triangles) : Visual
{
    static readonly VertexLayout Layout = new(20, 0, new(0, 3, NumberKind.Float, 0), new(1, 2, NumberKind.Float, 12));
    static readonly Shader Painted = new("scenery");
    Mesh? mesh;

    /// <summary>The painting, which is released with this component.</summary>
    public Surface? Surface { get; set; } = surface;

    /// <summary>An upright wall from a to b.</summary>
    public static Pin[] Wall(Vector3 a, Vector3 b, float height, float left = 0, float right = 1)
    {
        var up = Vector3.UnitY * height;
        Pin p = new(a + up, new(left, 0));
        Pin q = new(b + up, new(right, 0));
        Pin r = new(a, new(left, 1));
        Pin s = new(b, new(right, 1));
        return [p, r, q, q, r, s];
    }

    protected internal override void Draw(WorldView view)
    {
        if (Surface?.Take() is not { } picture)
            return;
        mesh ??= App.Current.Drawing.Renderer.CreateMesh(Layout, MemoryMarshal.AsBytes<Pin>(triangles), default);
        var offset = Material?.MainTextureOffset ?? Vector2.Zero;
        var scale = Material?.MainTextureScale ?? Vector2.One;
        view.Add(
            Phase.Scenery,
            Material?.Shader ?? Painted,
            mesh,
            picture,
            0,
            triangles.Length,
            1,
            [new(offset, scale.X, scale.Y)],
            Transform
        );
    }

    protected override void OnDestroyed()
    {
        Surface?.Dispose();
        if (mesh != null)
            App.Current.Drawing.Renderer.Release(mesh);
    }
}

/// <summary>
/// An object whose shape is calculated by its shader, such as a floor with its lines or a net. Four corners form a rectangle, numbered in
/// the order of a Z; otherwise each three form a triangle.
/// </summary>
public sealed class Computed(Phase phase, Shader shader, int corners = 4, int copies = 1) : Visual
{
    /// <summary>Values for the shader.</summary>
    public Vector4[] Values { get; init; } = [];

    public void Set(int index, Vector4 value)
    {
        if (Values[index] != value)
            Change(ref Values[index], value);
    }

    protected internal override void Draw(WorldView view) => view.Add(phase, shader, null, null, 0, corners, copies, Values, Transform);
}
