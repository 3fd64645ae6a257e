namespace Engine;

/// <summary>A cover with soft edges that slides over its rectangle.</summary>
public sealed class Wipe : Graphic
{
    /// <summary>The triangles of a grid of four by four corners, whose outer ring is transparent.</summary>
    static readonly int[] Cells =
    [
        .. from cell in Enumerable.Range(0, 11) where cell % 4 < 3 from step in (int[])[0, 1, 5, 0, 5, 4] select cell + step,
    ];
    Vector2 offset;

    public Wipe()
    {
        Color = Color.Black;
        TakesHits = false;
    }

    /// <summary>(0, 0) covers everything. At 1 the cover has moved out to the right or the top, at -1 to the left or the bottom.</summary>
    public Vector2 Offset
    {
        get => offset;
        set => Change(ref offset, value);
    }

    /// <summary>The width of the soft edge in canvas units.</summary>
    public float Softness { get; init; } = 240;

    protected override void Paint(Painter painter)
    {
        if (Math.Abs(offset.X) >= 1 || Math.Abs(offset.Y) >= 1 || Alpha <= 0)
            return;
        var area = Rect.Area;
        var white = painter.Pages.White;
        var shift = offset * (area.Size + new Vector2(Softness));
        ReadOnlySpan<float> xs = [area.X - Softness, area.X, area.Right, area.Right + Softness];
        ReadOnlySpan<float> ys = [area.Y - Softness, area.Y, area.Top, area.Top + Softness];
        Span<Corner> corners = stackalloc Corner[16];
        for (int i = 0; i < corners.Length; i++)
            corners[i] = new()
            {
                Position = new Vector2(xs[i % 4], ys[i / 4]) + shift,
                Uv = white.Uv.Center,
                Color = i is 5 or 6 or 9 or 10 ? Color.Premultiplied() : 0,
            };
        painter.Cut(area);
        painter.Draw(white.Texture, corners, Cells);
        painter.Uncut();
    }
}
