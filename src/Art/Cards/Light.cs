/*
 * Draws skies, glows, beams, clouds and sparkles straight onto the canvas it is given, keeping no
 * state between calls. A call paints over or brightens what is already there, so callers work from
 * back to front. Helpers that scatter shapes take a seed, so the same arguments place the same
 * shapes again. Outlines arrive as text, which Curve turns into points.
 */
using Art.People;

namespace Art.Cards;

/// <summary>Light, clouds and water, shared by all backgrounds and cards. Pictures are 1334 x 750.</summary>
public static class Light
{
    public const int W = 1334;
    public const int H = 750;
    public static readonly SKRect All = new(0, 0, W, H);

    public static void Sky(SKCanvas c, SKRect box, params uint[] colors)
    {
        using var p = new SKPaint { IsDither = true };
        p.Shader = SKShader.CreateLinearGradient(
            new(0, box.Top),
            new(0, box.Bottom),
            colors.Select(q => new SKColor(q)).ToArray(),
            SKShaderTileMode.Clamp
        );
        c.DrawRect(box, p);
    }

    public static void Glow(SKCanvas c, float x, float y, float r, SKColor color, SKBlendMode mode = SKBlendMode.Screen)
    {
        using var p = new SKPaint { BlendMode = mode, IsDither = true };
        // The alpha falls to 35% at 35% of the radius and to nothing at the rim, so the circle
        // shows no edge: 255, then 89, then 0.
        p.Shader = SKShader.CreateRadialGradient(
            new(x, y),
            r,
            [color, color.WithAlpha((byte)(color.Alpha * 0.35f)), color.WithAlpha(0)],
            [0, 0.35f, 1],
            SKShaderTileMode.Clamp
        );
        c.DrawCircle(x, y, r, p);
    }

    /// <summary>A shaft of light between two short edges, bright where it starts.</summary>
    public static void Beam(SKCanvas c, string corners, SKColor color, float blur = 12)
    {
        var p = Curve.Points(corners);
        using var shape = Curve.Smooth(p.Select(q => (q.P, true)).ToArray(), true);
        using var paint = Strokes.Paint(SKColors.White, blur, SKBlendMode.Screen);
        // The light fades from the first corner to the last, so the text must begin at the bright
        // end and finish at the far one.
        paint.Shader = SKShader.CreateLinearGradient(p[0].P, p[^1].P, [color, color.WithAlpha(0)], SKShaderTileMode.Clamp);
        c.DrawPath(shape, paint);
    }

    /// <summary>Draws a cloud as a pile of round shapes, shaded below and lit from the upper left.</summary>
    public static void Cloud(SKCanvas c, float x, float y, float w, float h, int seed, SKColor light, SKColor shade)
    {
        var rnd = new Random(seed);
        // ToArray fixes the puffs once. A lazy query would draw new random numbers in each pass
        // below, and the layers would not match.
        var puffs = Enumerable
            .Range(0, 70)
            .Select(_ =>
            {
                float u = rnd.NextSingle() + rnd.NextSingle() - 1;
                float top = MathF.Pow(1 - Math.Abs(u), 0.8f) * (0.75f + 0.25f * MathF.Sin(u * 9 + seed));
                float v = MathF.Sqrt(rnd.NextSingle()) * top;
                return (X: x + u * w * 0.55f, Y: y - v * h * 0.8f, R: h * (0.08f + 0.14f * rnd.NextSingle()) * (1.25f - 0.7f * v));
            })
            .OrderBy(q => q.Y)
            .ToArray();
        c.Save();
        c.ClipRect(new(0, 0, W, y + h * 0.05f));
        // One colour covers the whole pile before the next starts, so the puffs merge into one
        // mass. A puff of radius 50 ends with a light disc of radius 33, moved 12 left and 15 up.
        foreach (
            var (dx, dy, scale, color) in ((float, float, float, SKColor)[])
                [(0, 0, 1, shade), (-0.12f, -0.16f, 0.86f, Tone.Mix(shade, light, 0.6f)), (-0.24f, -0.3f, 0.66f, light)]
        )
        {
            using var p = Strokes.Paint(color, h * 0.012f);
            foreach (var q in puffs)
                c.DrawCircle(q.X + dx * q.R, q.Y + dy * q.R, q.R * scale, p);
        }
        c.Restore();
    }

    /// <summary>Out-of-focus lights.</summary>
    public static void Bokeh(SKCanvas c, SKRect box, int count, int seed, float size, params uint[] colors)
    {
        var rnd = new Random(seed);
        for (int i = 0; i < count; i++)
        {
            // An empty list of colours fails here as soon as count is above zero.
            var color = new SKColor(colors[rnd.Next(colors.Length)]);
            float x = box.Left + rnd.NextSingle() * box.Width;
            float y = box.Top + rnd.NextSingle() * box.Height;
            float r = size * (0.4f + rnd.NextSingle());
            using var disc = Strokes.Paint(
                color.WithAlpha((byte)(color.Alpha * (0.3f + 0.5f * rnd.NextSingle()))),
                r * 0.08f,
                SKBlendMode.Screen
            );
            c.DrawCircle(x, y, r, disc);
        }
    }

    /// <summary>Sparkling water: short bright strokes, denser towards the middle of the path of light.</summary>
    public static void Glitter(SKCanvas c, float x, float top, float bottom, float spread, int count, int seed, SKColor color)
    {
        var rnd = new Random(seed);
        using var p = Strokes.Paint(color, 0.6f, SKBlendMode.Screen);
        for (int i = 0; i < count; i++)
        {
            float v = MathF.Pow(rnd.NextSingle(), 1.4f);
            float y = top + v * (bottom - top);
            // The path widens downwards, from 0.35 of the spread to either side at the top to 1.35
            // at the bottom, while the strokes grow too.
            float u = (rnd.NextSingle() + rnd.NextSingle() - 1) * spread * (0.35f + v);
            float w = 4 + 26 * v * rnd.NextSingle();
            c.DrawOval(x + u, y, w, 0.8f + 2.2f * v, p);
        }
    }

    /// <summary>Paints softly, as if out of focus.</summary>
    public static void Far(SKCanvas c, float blur, Action paint)
    {
        using var p = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(blur, blur, SKShaderTileMode.Clamp) };
        // The blur is applied to the finished layer at Restore, so paint must draw on this same
        // canvas and leave its saves and restores balanced.
        c.SaveLayer(All, p);
        paint();
        c.Restore();
    }

    /// <summary>
    /// Takes as many points as the text holds, not just four; the left hills of Beach have seven.
    /// </summary>
    public static void Quad(SKCanvas c, string corners, SKColor color, float blur = 0, SKBlendMode mode = SKBlendMode.SrcOver)
    {
        using var shape = Curve.Smooth(Curve.Points(corners).Select(q => (q.P, true)).ToArray(), true);
        c.Fill(shape, color, blur, mode);
    }

    /// <summary>
    /// Leaves the line open, so a full outline has to repeat its first point, as the window frames
    /// of Gym do.
    /// </summary>
    public static void Stroke(SKCanvas c, string points, float width, SKColor color)
    {
        using var line = Curve.Smooth(Curve.Points(points).Select(q => (q.P, true)).ToArray(), false);
        c.Edge(line, width, color);
    }
}
