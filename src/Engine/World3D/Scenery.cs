using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A corner of a painting: where it is fixed, and which part of the picture lies there.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct Pin(Vector3 Place, Vector2 At);

/// <summary>Painted pictures set up like a theatre's: sky, walls, boards. No light falls on them, it is in the paint.</summary>
public sealed class Scenery(Surface? surface, params Pin[] triangles) : Visual
{
    static readonly VertexLayout Layout = new(20, 0, new(0, 3, NumberKind.Float, 0), new(1, 2, NumberKind.Float, 12));
    static readonly Shader Painted = new("scenery");
    Mesh? mesh;

    /// <summary>The painting; it goes with this component.</summary>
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
/// Something whose form its shader works out: a floor with its lines, a net. Four corners are numbered like a Z; with more,
/// each three are a triangle.
/// </summary>
public sealed class Computed(Phase phase, Shader shader, int corners = 4, int copies = 1) : Visual
{
    /// <summary>The numbers that the shader reads.</summary>
    public Vector4[] Values { get; init; } = [];

    public void Set(int index, Vector4 value)
    {
        if (Values[index] != value)
            Change(ref Values[index], value);
    }

    protected internal override void Draw(WorldView view) => view.Add(phase, shader, null, null, 0, corners, copies, Values, Transform);
}
