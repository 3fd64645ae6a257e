using System.Runtime.InteropServices;

namespace Engine;

public enum SparkShape
{
    Glow,
    Star,
    Paper,
    Ring,
    Puff,
}

/// <summary>Small shapes without vertices of their own. The list is written anew each frame and drawn in one call.</summary>
public abstract class Copies<T>(VertexLayout layout, Shader shader, Phase phase)
    where T : unmanaged
{
    readonly List<T> list = [];
    Mesh? mesh;

    protected void Add(T entry) => list.Add(entry);

    internal void Show(WorldView view, IRenderer renderer)
    {
        if (list.Count == 0)
            return;
        mesh ??= renderer.CreateMesh(layout, default, default);
        renderer.Write(mesh, MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(list)));
        view.Add(phase, shader, mesh, null, 0, 4, list.Count);
        list.Clear();
    }

    internal void Release(IRenderer renderer)
    {
        if (mesh != null)
            renderer.Release(mesh);
        mesh = null;
    }
}

[StructLayout(LayoutKind.Sequential)]
public record struct Spark(Vector3 Place, float Size, uint Color, float Shape, float Turn, float Squash);

/// <summary>Everything light and short-lived: flashes, dust, confetti, the glow of lamps.</summary>
public sealed class Sparks()
    : Copies<Spark>(
        new(0, 32, new(0, 4, NumberKind.Float, 0, true), new(1, 4, NumberKind.Part, 16, true), new(2, 3, NumberKind.Float, 20, true))
        {
            IsPerCopy = true,
        },
        new("spark"),
        Phase.Glass
    )
{
    public void Add(SparkShape shape, Vector3 place, float size, Color color, float turn = 0, float squash = 1) =>
        Add(new(place, size, color.Straight(), (int)shape, turn, squash));
}

[StructLayout(LayoutKind.Sequential)]
public record struct Spot(Vector3 Place, float Size, float Dark, uint Ring = 0);

/// <summary>Soft shadows on the ground, which cost far less than real ones.</summary>
public sealed class Spots()
    : Copies<Spot>(
        new(0, 24, new(0, 4, NumberKind.Float, 0, true), new(1, 1, NumberKind.Float, 16, true), new(2, 4, NumberKind.Part, 20, true))
        {
            IsPerCopy = true,
        },
        new("shadow"),
        Phase.Glass
    )
{
    /// <summary>Adds the shadow of an object of this size. It fades with the height, and is gone at <paramref name="reach"/>.</summary>
    public void Add(Vector3 below, float size, float dark, float reach)
    {
        float near = Math.Clamp(1 - below.Y / reach, 0, 1);
        if (near > 0)
            Add(new(below with { Y = 0.006f }, size * (1.4f - near * 0.4f), dark * near));
    }

    public void AddRing(Vector3 below, float radius, Color color) => Add(new(below with { Y = 0.008f }, radius, 0, color.Straight()));
}
