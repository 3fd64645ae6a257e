using Art.Interface;
using Art.People;

namespace Art.Small;

/// <summary>A floor seen in perspective: x in pixels at the front edge, z the distance behind it.</summary>
readonly record struct View(float Horizon, float Front = 750, float Middle = 667)
{
    public SKPoint At(float x, float z) => new(Middle + (x - Middle) / (1 + z), Horizon + (Front - Horizon) / (1 + z));

    public SKPath Plate(float left, float right, float near, float far) =>
        Ink.Poly([At(left, near), At(right, near), At(right, far), At(left, far)]);
}

/// <summary>Objects of several places, painted without outlines so that the figures stand out.</summary>
static class Scenery
{
    public const int Width = 1334;
    public const int Height = 750;

    /// <summary>How far layers extend beyond the picture, so that the camera can move.</summary>
    public const int Spare = 100;

    /// <summary>Draws a vertical gradient.</summary>
    public static void Band(SKCanvas c, float top, float bottom, params SKColor[] colours)
    {
        using var paint = new SKPaint
        {
            Shader = SKShader.CreateLinearGradient(new(0, top), new(0, bottom), colours, SKShaderTileMode.Clamp),
        };
        c.DrawRect(-Spare, top, Width + 2 * Spare, bottom - top, paint);
    }

    /// <summary>Draws a soft round light, or a soft shadow with a dark colour and Multiply.</summary>
    public static void Glow(SKCanvas c, float x, float y, float rx, float ry, SKColor colour, SKBlendMode mode = SKBlendMode.SrcOver)
    {
        c.Save();
        c.Translate(x, y);
        c.Scale(1, ry / rx);
        using var paint = new SKPaint
        {
            BlendMode = mode,
            Shader = SKShader.CreateRadialGradient(new(0, 0), rx, [colour, colour.WithAlpha(0)], SKShaderTileMode.Clamp),
        };
        c.DrawCircle(0, 0, rx, paint);
        c.Restore();
    }

    /// <summary>Draws out of focus, for objects in front of the players.</summary>
    public static void Blurred(SKCanvas c, float radius, Action draw)
    {
        using var paint = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(radius, radius) };
        c.SaveLayer(paint);
        draw();
        c.Restore();
    }

    /// <summary>Draws a cloud with a flat lower edge that fades into the sky.</summary>
    public static void Cloud(SKCanvas c, float x, float y, float size, SKColor light, SKColor shade, int seed)
    {
        var random = new Random(seed);
        var puffs = Enumerable
            .Range(0, 13)
            .Select(i =>
            {
                float u = i / 12f * 2 - 1;
                float r = size * (.1f + .24f * MathF.Pow(1 - u * u, .8f)) * (.7f + .6f * random.NextSingle());
                return (X: x + u * size, Y: y - r * .7f, R: r);
            })
            .ToArray();
        using var fade = new SKPaint
        {
            BlendMode = SKBlendMode.DstIn,
            Shader = SKShader.CreateLinearGradient(
                new(0, y - size * .25f),
                new(0, y + size * .04f),
                [SKColors.White, SKColors.White.WithAlpha(0)],
                SKShaderTileMode.Clamp
            ),
        };
        c.SaveLayer();
        foreach (var (colour, move, grow) in new[] { (shade, 0f, 1f), (light, .16f, .9f) })
        {
            using var paint = Strokes.Paint(colour);
            foreach (var p in puffs)
                c.DrawCircle(p.X - move * p.R, p.Y - move * p.R, p.R * grow, paint);
        }
        c.DrawRect(x - size * 2, y - size * 2, size * 4, size * 2.4f, fade);
        c.Restore();
    }

    /// <summary>
    /// Draws the leaves of a tree in four shades, lit from the upper left. Each lighter shade is smaller, higher and has more gaps.
    /// </summary>
    public static void Leaves(SKCanvas c, float x, float y, float w, float h, SKColor colour, int seed, float leaf = .24f)
    {
        var random = new Random(seed);
        (SKColor Colour, int Count, float Size, float Spread, float Lift)[] tones =
        [
            (colour.Shade(.95f), 20, 1, 1, 0),
            (colour.Shade(.5f).Mix(colour, .5f), 20, .72f, .92f, .1f),
            (colour, 16, .55f, .8f, .24f),
            (colour.Lit(.32f), 12, .34f, .72f, .4f),
        ];
        foreach (var t in tones)
        {
            using var paint = Strokes.Paint(t.Colour);
            for (int i = 0; i < t.Count; i++)
            {
                float a = i * 2.4f + seed;
                float d = MathF.Sqrt((i + .5f) / t.Count) * t.Spread;
                float r = MathF.Min(w, h) * leaf * t.Size * (.7f + .6f * random.NextSingle());
                c.DrawCircle(x + (MathF.Cos(a) * d - t.Lift * .25f) * w / 2, y + (MathF.Sin(a) * d - t.Lift * .6f) * h / 2, r, paint);
            }
        }
    }

    public static void Tree(SKCanvas c, float x, float ground, float height, SKColor colour, int seed)
    {
        float w = height * .6f;
        SKColor bark = SKColor.Parse("#8A6A55");
        c.Fill(
            FormattableString.Invariant(
                $"M{x - w * .08f} {ground}C{x - w * .04f} {ground - height * .3f} {x - w * .05f} {ground - height * .4f} {x - w * .12f} {ground - height * .55f}L{x + w * .12f} {ground - height * .55f}C{x + w * .05f} {ground - height * .4f} {x + w * .04f} {ground - height * .3f} {x + w * .08f} {ground}Z"
            ),
            bark
        );
        Leaves(c, x, ground - height * .66f, w, height * .5f, colour, seed);
    }

    /// <summary>Draws a beam of light, bright at the window and transparent at its end.</summary>
    public static void Beam(SKCanvas c, SKPoint a, SKPoint b, SKPoint move, SKColor colour)
    {
        using var path = Ink.Poly([a, b, b + move, a + move]);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            BlendMode = SKBlendMode.Screen,
            Shader = SKShader.CreateLinearGradient(
                new(0, a.Y),
                new(0, a.Y + move.Y),
                [colour, colour.WithAlpha(0)],
                SKShaderTileMode.Clamp
            ),
        };
        c.DrawPath(path, paint);
    }

    /// <summary>Boards or tiles: lines that run to the vanishing point, and cross lines at the given distances.</summary>
    public static void Grid(SKCanvas c, View view, float step, SKColor colour, float width, params float[] cross)
    {
        using var pen = Ink.Pen(colour, width);
        for (float x = -1800; x < 3200; x += step)
            c.DrawLine(view.At(x, 0), view.At(x, 6), pen);
        foreach (float z in cross)
            c.DrawLine(view.At(-3000, z), view.At(4400, z), pen);
    }

    public static void Box(SKCanvas c, float x, float y, float w, float h, SKColor colour)
    {
        using var paint = Strokes.Paint(colour);
        c.DrawRect(x, y, w, h, paint);
    }

    /// <summary>Rows of windows with a reflection of the sky.</summary>
    public static void Windows(
        SKCanvas c,
        float x,
        float y,
        int columns,
        int rows,
        float w,
        float h,
        float stepX,
        float stepY,
        SKColor glass
    )
    {
        for (int i = 0; i < columns * rows; i++)
        {
            float left = x + i % columns * stepX;
            float top = y + i / columns * stepY;
            Box(c, left - 2, top - 2, w + 4, h + 5, SKColors.White.Fade(.8f));
            Box(c, left, top, w, h, glass);
            Box(c, left, top, w, h * .35f, glass.Lit(.5f));
            Box(c, left + w / 2 - 1, top, 2, h, SKColors.White.Fade(.8f));
        }
    }
}
