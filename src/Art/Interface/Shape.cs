namespace Art.Interface;

/// <summary>
/// The basic shape of the interface, called the sail. Its sides are slanted, one unit across for five up. The bottom left and top right
/// corners are sharp (tips); the top left and bottom right ones are round (shoulders).
/// </summary>
public static class Shape
{
    public static SKRect Box(float x, float y, float w, float h) => SKRect.Create(x, y, w, h);

    public static SKRect Grow(this SKRect r, float by) => new(r.Left - by, r.Top - by, r.Right + by, r.Bottom + by);

    public static SKRect Move(this SKRect r, float x, float y) => new(r.Left + x, r.Top + y, r.Right + x, r.Bottom + y);

    /// <summary>A slanted part: buttons, tabs, tags, gauges, bands. The height is fixed, the width may stretch.</summary>
    public static SKPath Sail(SKRect r, float? shoulder = null, float? tip = null)
    {
        float dx = r.Height * Look.Lean;
        float round = shoulder ?? r.Height * 0.3f;
        float sharp = tip ?? Look.Tip;
        return Corners((r.Left + dx, r.Top, round), (r.Right, r.Top, sharp), (r.Right - dx, r.Bottom, round), (r.Left, r.Bottom, sharp));
    }

    /// <summary>An upright part: panels, cards, dialogs, bubbles. It has the same corners and stretches in both directions.</summary>
    public static SKPath Sheet(SKRect r, float shoulder = 32, float tip = 6) =>
        Corners((r.Left, r.Top, shoulder), (r.Right, r.Top, tip), (r.Right, r.Bottom, shoulder), (r.Left, r.Bottom, tip));

    /// <summary>Thin strips behind the left edge of a moving part, as if it left them behind.</summary>
    public static SKPath Echo(SKRect r, int count = 2, float width = 8, float gap = 7)
    {
        using var builder = new SKPathBuilder();
        float dx = r.Height * Look.Lean;
        float x = r.Left;
        for (int i = 0; i < count; i++, width *= 0.6f)
        {
            x -= gap + width;
            builder.AddPoly([new(x + dx, r.Top), new(x + dx + width, r.Top), new(x + width, r.Bottom), new(x, r.Bottom)], true);
        }
        return builder.Detach();
    }

    public static SKPath Corners(params ReadOnlySpan<(float X, float Y, float Round)> points)
    {
        using var builder = new SKPathBuilder();
        var last = points[^1];
        var first = points[0];
        builder.MoveTo((last.X + first.X) / 2, (last.Y + first.Y) / 2);
        for (int i = 0; i < points.Length; i++)
        {
            var p = points[i];
            var next = points[(i + 1) % points.Length];
            builder.ArcTo(p.X, p.Y, next.X, next.Y, p.Round);
        }
        builder.Close();
        return builder.Detach();
    }

    public static SKPath Lines(bool close, params ReadOnlySpan<float> xy)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(xy[0], xy[1]);
        for (int i = 2; i < xy.Length; i += 2)
            builder.LineTo(xy[i], xy[i + 1]);
        if (close)
            builder.Close();
        return builder.Detach();
    }

    public static SKPath Path(this SKRect r) => Round(r, 0);

    public static SKPath Round(SKRect r, float radius)
    {
        using var builder = new SKPathBuilder();
        builder.AddRoundRect(r, radius, radius, SKPathDirection.Clockwise);
        return builder.Detach();
    }

    public static SKPath Circle(float x, float y, float radius)
    {
        using var builder = new SKPathBuilder();
        builder.AddCircle(x, y, radius, SKPathDirection.Clockwise);
        return builder.Detach();
    }

    public static SKPath Svg(string data) => SKPath.ParseSvgPathData(data) ?? throw new FormatException($"Bad path: {data}");
}
