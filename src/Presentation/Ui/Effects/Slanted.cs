using Art.Interface;

namespace QV.UI;

/// <summary>
/// A picture that is cut to a polygon. The corners are objects, so each can be moved. The polygon is drawn as a fan around the first
/// corner.
/// </summary>
public sealed class DeformationImage : Image
{
    readonly List<Corner> corners = [];
    readonly List<int> triangles = [];

    public required IReadOnlyList<DeformationImageVertex> Vertices { get; init; }

    /// <summary>Whether the fan is closed between the last corner and the second.</summary>
    public bool IsClose { get; init; } = true;

    protected override void Paint(Painter painter)
    {
        if (Vertices.Count < 3)
            return;
        var area = Rect.Area;
        var sprite = Shown?.For(area.Size);
        var picture = sprite?.Take(painter.Scale) ?? painter.Pages.White;
        var uv = picture.Uv;
        uint tone = Color.Premultiplied();
        corners.Clear();
        triangles.Clear();
        foreach (var vertex in Vertices)
            corners.Add(vertex.In(area, uv, tone));
        for (int i = 1; i + 1 < corners.Count; i++)
            triangles.AddRange([0, i, i + 1]);
        if (IsClose && corners.Count > 3)
            triangles.AddRange([0, 1, corners.Count - 1]);
        painter.Draw(
            picture.Texture,
            System.Runtime.InteropServices.CollectionsMarshal.AsSpan(corners),
            System.Runtime.InteropServices.CollectionsMarshal.AsSpan(triangles)
        );
    }
}

/// <summary>A corner of a <see cref="DeformationImage"/>, at the position of its object.</summary>
public sealed class DeformationImageVertex : Component
{
    /// <summary>The vertex for this corner. Its part of the picture is the one that is at that position without distortion.</summary>
    internal Corner In(Rect area, Rect uv, uint tone)
    {
        var at = Transform.LocalPosition.AsVector2();
        var part = (at - area.Min) / Vector2.Max(area.Size, Vector2.One);
        return new()
        {
            Position = at,
            Uv = new(uv.X + part.X * uv.Width, uv.Y + (1 - part.Y) * uv.Height),
            Color = tone,
        };
    }
}

/// <summary>A picture whose upper edge is further to the right than its lower one, like all shapes of the interface.</summary>
public sealed class UIParallelogram : Image
{
    static readonly int[] Quad = [0, 1, 2, 0, 2, 3];

    /// <summary>The offset between the upper and the lower edge; null uses that of all other shapes.</summary>
    public float? Width { get; init; }

    protected override void Paint(Painter painter)
    {
        var area = Rect.Area;
        float lean = Width ?? area.Height * Look.Lean;
        var picture = Shown?.For(area.Size).Take(painter.Scale) ?? painter.Pages.White;
        var uv = picture.Uv;
        uint tone = Color.Premultiplied();
        Span<Corner> corners =
        [
            new()
            {
                Position = new(area.X, area.Top),
                Uv = new(uv.X, uv.Y),
                Color = tone,
            },
            new()
            {
                Position = new(area.Right + lean, area.Top),
                Uv = new(uv.Right, uv.Y),
                Color = tone,
            },
            new()
            {
                Position = new(area.Right, area.Y),
                Uv = new(uv.Right, uv.Top),
                Color = tone,
            },
            new()
            {
                Position = new(area.X - lean, area.Y),
                Uv = new(uv.X, uv.Top),
                Color = tone,
            },
        ];
        painter.Draw(picture.Texture, corners, Quad);
    }
}
