using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One point of a ribbon, and half the ribbon's width there.</summary>
public readonly record struct RibbonPoint(Vector3 Place, float Width);

/// <summary>Bands of light along any line. They face the camera; all bands of a view are drawn in one call.</summary>
public sealed class Ribbons(WorldView view)
{
    [StructLayout(LayoutKind.Sequential)]
    readonly record struct Corner(Vector3 Place, uint Color, float Across);

    static readonly VertexLayout Layout = new(
        0,
        20,
        new(0, 3, NumberKind.Float, 0, true),
        new(1, 4, NumberKind.Part, 12, true),
        new(2, 1, NumberKind.Float, 16, true)
    );
    static readonly Shader Band = new("ribbon");
    readonly List<Corner> corners = [];
    Mesh? mesh;

    public void Add(ReadOnlySpan<RibbonPoint> points, Color color)
    {
        Corner lastLeft = default;
        Corner lastRight = default;
        for (int i = 0; i < points.Length; i++)
        {
            var (place, width) = points[i];
            var side = Vector3.Cross(points[Math.Min(i + 1, points.Length - 1)].Place - points[Math.Max(i - 1, 0)].Place, view.Eye - place);
            side *= width / Math.Max(side.Length(), 1e-6f);
            // A ribbon fades near the lens, where it would fill the picture.
            uint ink = color.Fade(Math.Clamp(Vector3.Distance(view.Eye, place) - 0.4f, 0, 1)).Straight();
            Corner left = new(place - side, ink, -1);
            Corner right = new(place + side, ink, 1);
            if (i > 0)
                foreach (var corner in (ReadOnlySpan<Corner>)[lastLeft, lastRight, left, left, lastRight, right])
                    corners.Add(corner);
            lastLeft = left;
            lastRight = right;
        }
    }

    internal void Show(IRenderer renderer)
    {
        if (corners.Count == 0)
            return;
        mesh ??= renderer.CreateMesh(Layout, default, default);
        renderer.Write(mesh, MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(corners)));
        view.Add(Phase.Glass, Band, mesh, null, 0, corners.Count);
        corners.Clear();
    }

    internal void Release(IRenderer renderer)
    {
        if (mesh != null)
            renderer.Release(mesh);
        mesh = null;
    }
}
