using Art.Interface;
using Art.People;

namespace Art.Small;

/// <summary>The outline, the three shades and the strokes from short path texts with which all small figures are drawn.</summary>
static class Ink
{
    /// <summary>The width of a figure's outline.</summary>
    public const float Line = 6.5f;

    /// <summary>The colour in the shade: darker, a little more saturated, and shifted towards violet.</summary>
    public static SKColor Shade(this SKColor c, float amount = 1)
    {
        var (l, a, b) = Tone.Lab(c);
        // Violet would turn skin grey, so pale warm colours turn towards red.
        if (l > .7f && a > .008f && b > .012f)
            return Tone.FromLab(l * (1 - .09f * amount), a + .026f * amount, b + .016f * amount).WithAlpha(c.Alpha);
        return Tone.FromLab(l * (1 - .17f * amount), a + .012f * amount, b - .022f * amount).WithAlpha(c.Alpha);
    }

    /// <summary>The colour in the light: lighter and warmer.</summary>
    public static SKColor Lit(this SKColor c, float amount = 1)
    {
        var (l, a, b) = Tone.Lab(c);
        float pale = 1 - .15f * amount;
        return Tone.FromLab(l + (1 - l) * .38f * amount, a * pale, b * pale + .008f * amount).WithAlpha(c.Alpha);
    }

    /// <summary>The colour of an object's outline: nearly black, with a tint of its own colour.</summary>
    public static SKColor Outline(this SKColor c)
    {
        var (l, a, b) = Tone.Lab(c);
        return Tone.FromLab(.20f + l * .12f, a * .55f + .018f, b * .45f - .012f);
    }

    public static SKPaint Pen(SKColor c, float width)
    {
        var paint = Strokes.Paint(c);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = width;
        paint.StrokeCap = SKStrokeCap.Round;
        paint.StrokeJoin = SKStrokeJoin.Round;
        return paint;
    }

    public static SKPath Poly(ReadOnlySpan<SKPoint> points)
    {
        using var path = new SKPathBuilder();
        path.AddPoly(points, true);
        return path.Detach();
    }

    public static void Fill(this SKCanvas canvas, string svg, SKColor c)
    {
        using var path = Shape.Svg(svg);
        canvas.Fill(path, c);
    }

    public static void Stroke(this SKCanvas canvas, SKPath path, SKColor c, float width) => canvas.Edge(path, width, c);

    public static void Stroke(this SKCanvas canvas, string svg, SKColor c, float width)
    {
        using var path = Shape.Svg(svg);
        canvas.Edge(path, width, c);
    }

    /// <summary>Draws with another origin and size.</summary>
    public static void At(this SKCanvas canvas, float x, float y, float scale, Action<SKCanvas> draw)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        draw(canvas);
        canvas.Restore();
    }
}
