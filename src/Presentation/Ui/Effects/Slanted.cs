using Art.Interface;

namespace QV.UI;

/// <summary>A picture cut to a polygon whose corners are objects, so that each can be moved. The first is the middle of a fan.</summary>
public sealed class DeformationImage : Image
{
    readonly List<Corner> corners = [];
    readonly List<int> triangles = [];

    public required IReadOnlyList<DeformationImageVertex> Vertices { get; init; }

    /// <summary>Also fills the gap between the last corner and the second.</summary>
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

/// <summary>A corner of a <see cref="DeformationImage"/>: it lies where its object does.</summary>
public sealed class DeformationImageVertex : Component
{
    /// <summary>The corner with that point of the picture which would lie there undistorted.</summary>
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

/// <summary>A picture whose upper edge stands further to the right than its lower one, as all shapes of the game do.</summary>
public sealed class UIParallelogram : Image
{
    static readonly int[] Quad = [0, 1, 2, 0, 2, 3];

    /// <summary>How far the upper right and lower left corners stand out; left out, by the lean of the game.</summary>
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
