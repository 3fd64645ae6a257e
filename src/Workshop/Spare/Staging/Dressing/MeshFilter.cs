using System.Runtime.InteropServices;

namespace Performances;

/// <summary>Vertices with their texture coordinates, which start at the bottom left, and three indices for each triangle.</summary>
public sealed record FlatMesh(Pin[] Vertices, int[] Triangles);

/// <summary>Shows a picture on a mesh that other components build, tinted by the material's colour. It does not own the picture.</summary>
public sealed class MeshFilter : Visual
{
    public const string ColorProperty = "_Color";
    static readonly int ColorId = Material.IdOf(ColorProperty);
    static readonly VertexLayout Layout = new(0, 20, new(0, 3, NumberKind.Float, 0, true), new(1, 2, NumberKind.Float, 12, true));
    static readonly Shader Tinted = new("tinted");
    readonly Surface picture;
    Mesh? mesh;
    FlatMesh shape = new([], []);
    bool isWritten;

    public MeshFilter(Surface picture)
    {
        this.picture = picture;
        Material = new() { [ColorId] = Vector4.One };
    }

    public FlatMesh Mesh
    {
        get => shape;
        set
        {
            Change(ref shape, value);
            isWritten = false;
        }
    }

    protected override void Draw(WorldView view)
    {
        if (shape.Triangles.Length == 0 || picture.Take() is not { } texture)
            return;
        var renderer = App.Current.Drawing.Renderer;
        mesh ??= renderer.CreateMesh(Layout, default, default);
        if (!isWritten)
            renderer.Write(mesh, MemoryMarshal.AsBytes<Pin>(Array.ConvertAll(shape.Triangles, corner => shape.Vertices[corner])));
        isWritten = true;
        view.Add(Phase.Glass, Tinted, mesh, texture, 0, shape.Triangles.Length, 1, [Material![ColorId]], Transform);
    }

    protected override void OnDestroyed()
    {
        if (mesh != null)
            App.Current.Drawing.Renderer.Release(mesh);
    }
}
