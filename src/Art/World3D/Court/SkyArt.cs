/*
 * Paints the panorama from back to front: sky, sun, stars, clouds, two ranges of hills, then the
 * sea, which hides the lower halves of the hills. One generator with a fixed seed runs through all
 * these steps, so the picture is the same each time, but an added, removed or reordered roll
 * changes whatever is drawn after it. Stadium wraps the picture around a drum whose seam is at -Z,
 * which puts the middle column, and so the sun, at +Z.
 */
namespace Art.World3D;

/// <summary>The bay at dusk, painted as one long picture around the stadium. The sun sets behind the goal at +Z.</summary>
public static class SkyArt
{
    const int W = 3072;
    const int H = 768;
    /// <summary>
    /// The row where sky and sea meet. On the drum in Stadium, which reaches from y = -14 to 60, it
    /// comes to about y = 0.3, close to the level of the ground.
    /// </summary>
    const float Horizon = 620;

    public static SKBitmap Draw()
    {
        var picture = new SKBitmap(new SKImageInfo(W, H, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var c = new SKCanvas(picture);
        Fill(
            c,
            new(0, 0, W, Horizon),
            (0, 0x2B2F78),
            (0.30f, 0x5A4BA6),
            (0.55f, 0xB46BB8),
            (0.76f, 0xF59A8E),
            (0.92f, 0xFFC98A),
            (1, 0xFFE6B0)
        );
        Glow(c, W / 2f, Horizon - 36, 620, 0xFFF0BE, 190);
        Glow(c, W / 2f, Horizon - 40, 150, 0xFFFFF0, 255);
        var dice = new Random(7);
        using (var star = new SKPaint { Color = SKColors.White.WithAlpha(170), IsAntialias = true })
            for (int i = 0; i < 120; i++)
                c.DrawCircle(dice.Next(W), dice.Next(230), 0.6f + dice.NextSingle() * 1.1f, star);
        // One cloud for each fifteenth of the width, at a random place within it, so that they
        // spread evenly without looking regular.
        for (int i = 0; i < 15; i++)
            Cloud(c, dice, W * (i + dice.NextSingle()) / 15, 190 + dice.NextSingle() * 300);
        // The paler, higher range comes first as the distant one. The nearer range leaves a wider
        // gap, 520 instead of 400 to each side of the sun.
        Hills(c, dice, 0x8B6BB4, 44, 150, 400);
        Hills(c, dice, 0x5F4F9C, 26, 90, 520);
        Sea(c, dice);
        return picture;
    }

    static void Fill(SKCanvas c, SKRect r, params (float At, uint Colour)[] stops)
    {
        using var paint = new SKPaint();
        paint.Shader = SKShader.CreateLinearGradient(
            new(0, r.Top),
            new(0, r.Bottom),
            [.. stops.Select(s => FaceArt.Ink(s.Colour))],
            [.. stops.Select(s => s.At)],
            SKShaderTileMode.Clamp
        );
        c.DrawRect(r, paint);
    }

    /// <summary>
    /// Both stops have the same colour and only the alpha falls to 0, so the edge fades without a
    /// tint of its own. The rectangle ends at the horizon.
    /// </summary>
    static void Glow(SKCanvas c, float x, float y, float size, uint colour, byte alpha)
    {
        using var paint = new SKPaint();
        paint.Shader = SKShader.CreateRadialGradient(
            new(x, y),
            size,
            [FaceArt.Ink(colour, alpha), FaceArt.Ink(colour, 0)],
            SKShaderTileMode.Clamp
        );
        c.DrawRect(0, 0, W, Horizon, paint);
    }

    /// <summary>Draws a cloud as a pile of round shapes in the shadow colour, then again in light, smaller and closer to the sun.</summary>
    static void Cloud(SKCanvas c, Random dice, float x, float y)
    {
        float low = y / Horizon;
        // Clouds shrink towards the horizon, as distant ones do: at y = 190 the size is 30 to
        // about 90, at y = 490 only 30 to about 61.
        float size = 30 + 60 * dice.NextSingle() * (1.3f - low);
        // ToArray is needed because the lambda rolls dice: a lazy query would roll new shapes for
        // each coat, and light and shadow would no longer match. The factor falls from 1.05 in the
        // middle to 0.275 at the ends.
        var puffs = Enumerable
            .Range(0, 11)
            .Select(i =>
                (
                    X: (i - 5) * size * 0.62f + dice.NextSingle() * 14,
                    R: size * (1.05f - MathF.Abs(i - 5) * 0.155f) * (0.75f + dice.NextSingle() * 0.4f)
                )
            )
            .ToArray();
        // 1 for a cloud left of the sun and -1 for one right of it, so the lighter coats always
        // shift towards the middle.
        float sun = MathF.Sign(W / 2f - x);
        foreach (
            var (colour, shift, shrink) in ((uint, float, float)[])
                [
                    (Shades.Mix(0x6E57AE, 0xD98AA6, low), 0, 1),
                    (Shades.Mix(0xB583C6, 0xF7B39A, low), 5, 0.88f),
                    (Shades.Mix(0xF0B5CE, 0xFFE2B4, low), 11, 0.62f),
                ]
        )
        {
            using var ink = new SKPaint { IsAntialias = true, Color = FaceArt.Ink(colour) };
            c.Save();
            // Cuts the puffs off a little below their centre, which gives the cloud a flat base.
            c.ClipRect(new(0, 0, W, y + size * 0.26f), antialias: true);
            // The copies one width to the left and right continue a cloud that crosses an edge, so
            // no cut shows where the picture's ends meet.
            foreach (var p in puffs)
            foreach (int wrap in (int[])[-W, 0, W])
                c.DrawOval(x + wrap + p.X + sun * shift, y - p.R * 0.25f + shift * 0.5f, p.R * shrink * 1.25f, p.R * shrink * 0.72f, ink);
            c.Restore();
        }
    }

    static void Hills(SKCanvas c, Random dice, uint colour, float high, float wide, float gap)
    {
        using var ink = new SKPaint { IsAntialias = true, Color = FaceArt.Ink(colour) };
        for (int i = 0; i < 40; i++)
        {
            float x = W * i / 40f + dice.NextSingle() * 40;
            if (MathF.Abs(x - W / 2f) < gap) // the bay's mouth stays open
                continue;
            c.DrawOval(x, Horizon + 4, wide * (0.6f + dice.NextSingle()), high * (0.5f + dice.NextSingle()), ink);
        }
        using var lamp = new SKPaint { IsAntialias = true, Color = new(0xFF, 0xE9, 0xA8, 220) };
        for (int i = 0; i < 130; i++)
        {
            // A lamp inside the gap is dropped, not rolled again, so fewer than 130 appear.
            float x = dice.NextSingle() * W;
            if (MathF.Abs(x - W / 2f) > gap + 60)
                c.DrawCircle(x, Horizon - 3 - dice.NextSingle() * 14, 1.3f, lamp);
        }
    }

    static void Sea(SKCanvas c, Random dice)
    {
        Fill(c, new(0, Horizon, W, H), (0, 0xE79A9C), (0.25f, 0x9A6BB0), (1, 0x3F3D82));
        using var glitter = new SKPaint { IsAntialias = true, Color = new(0xFF, 0xEE, 0xBE, 210) };
        for (int i = 0; i < 260; i++)
        {
            float depth = dice.NextSingle();
            float spread = 30 + depth * 190;
            // The sum of two rolls less 1 lies between -1 and 1 and is mostly near 0, so the
            // glitter gathers under the sun. Spread and size grow with depth, from 30 at the
            // horizon to 220 nearest the viewer.
            float x = W / 2f + (dice.NextSingle() + dice.NextSingle() - 1) * spread;
            c.DrawRoundRect(x - 9, Horizon + 3 + depth * 110, 10 + depth * 26, 1.6f + depth * 1.6f, 1, 1, glitter);
        }
        // the ferry that links the five schools
        Strokes.Fill(c, 0x4A3F86, $"M{W / 2 + 250} {Horizon + 8} l12 14 h92 l14 -14z");
        Strokes.Fill(c, 0xFFF3DC, $"M{W / 2 + 276} {Horizon + 8} v-12 h62 v12z M{W / 2 + 292} {Horizon - 4} v-9 h30 v9z");
    }
}
