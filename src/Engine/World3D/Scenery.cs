using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A corner of a painting: where it is fixed, and which part of the picture lies there.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct Pin(Vector3 Place, Vector2 At);

/// <summary>Painted pictures set up like a theatre's: sky, walls, boards. No light falls on them, it is in the paint.</summary>
public sealed class Scenery(Surface surface, params Pin[] triangles) : Visual
{
    static readonly VertexLayout Layout = new(20, 0, new(0, 3, NumberKind.Float, 0), new(1, 2, NumberKind.Float, 12));
    static readonly Shader Painted = new("scenery");
    Mesh? mesh;

    /// <summary>An upright wall from a to b.</summary>
    public static Pin[] Wall(Vector3 a, Vector3 b, float height, float left = 0, float right = 1)
    {
        var up = Vector3.UnitY * height;
        Pin p = new(a + up, new(left, 0)),
            q = new(b + up, new(right, 0)),
            r = new(a, new(left, 1)),
            s = new(b, new(right, 1));
        return [p, r, q, q, r, s];
    }

    protected internal override void Draw(WorldView view)
    {
        mesh ??= App.Current.Drawing.Renderer.CreateMesh(Layout, MemoryMarshal.AsBytes<Pin>(triangles), default);
        view.Add(Phase.Scenery, Painted, mesh, surface.Take(), 0, triangles.Length);
    }

    protected override void OnDestroyed()
    {
        surface.Dispose();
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

    protected internal override void Draw(WorldView view) => view.Add(phase, shader, null, null, 0, corners, copies, Values);
}

/// <summary>A place in a crowd. Dice make each one different: beat, speed, mood, kind.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct Seat(Vector3 Place, uint Tint, Vector4 Dice);

/// <summary>
/// Spectators: one small picture each, all in one call. They hop, sway and change pose in the shader. The sheet has a
/// column for each kind and a row for each of two poses; what is grey takes the seat's colour.
/// </summary>
public sealed class Crowd(Surface sheet, int kinds, params Seat[] seats) : Visual, ILateFrame
{
    static readonly VertexLayout Layout = new(
        32,
        0,
        new(0, 3, NumberKind.Float, 0),
        new(1, 4, NumberKind.Part, 12),
        new(2, 4, NumberKind.Float, 16)
    )
    {
        IsPerCopy = true,
    };
    static readonly Shader Cheering = new("crowd");
    Mesh? mesh;

    /// <summary>0 sits and watches, 1 jumps.</summary>
    public float Joy { get; set; }
    public Color Tint { get; init; } = Color.White;

    public void LateFrame()
    {
        if (Time.Delta > 0)
            World.MarkChanged();
    }

    protected internal override void Draw(WorldView view)
    {
        mesh ??= App.Current.Drawing.Renderer.CreateMesh(Layout, MemoryMarshal.AsBytes<Seat>(seats), default);
        view.Add(Phase.Scenery, Cheering, mesh, sheet.Take(), 0, 4, seats.Length, [new(Joy, kinds, 0, 0), new(Tint.R, Tint.G, Tint.B, 1)]);
    }

    protected override void OnDestroyed()
    {
        sheet.Dispose();
        if (mesh != null)
            App.Current.Drawing.Renderer.Release(mesh);
    }
}
