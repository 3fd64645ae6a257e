using Art.People;
using static Art.Cards.Light;

namespace Art.Cards;

/// <summary>Lays the light of a place on a figure: its colour, its patches, and a bright edge.</summary>
/// <param name="second">The colour of an edge on the side away from the light; transparent for none.</param>
/// <param name="drama">From 0, which hardly changes the drawing, to 1.</param>
sealed class SceneLight(Shot shot, SKPoint face, Scenery.Place place, SKColor second, float drama)
{
    /// <summary>The number of pixels that share one calculation of the light.</summary>
    const int Run = 4;

    /// <summary>Mixed into every shadow, which would otherwise turn skin grey.</summary>
    static readonly SKColor Blood = new(0xFFD0608C);

    static Vector4 Channels(SKColor color) => new Vector4(color.Red, color.Green, color.Blue, 255) / 255;

    /// <summary>How much of the light reaches a point of the picture, from 0 to 1.</summary>
    float Reaching(float x, float y)
    {
        float towards = (x - face.X) * shot.From / shot.Size;
        float down = (y - face.Y) / shot.Size;
        float onFace = 1 - Curve.Ease(70, 190, MathF.Sqrt(towards * towards + down * down));
        return shot.Lighting switch
        {
            Lighting.Side => Math.Max(Curve.Ease(-230, 110, towards - down * 0.3f), 0.9f * onFace),
            Lighting.Back => Math.Max(0.78f * onFace, 0.3f + 0.62f * Curve.Ease(-80, 220, towards - down * 0.25f)),
            Lighting.Window => Math.Max(Curve.Ease(-0.5f, -0.3f, MathF.Cos((down + towards * 0.62f - 24) / 41)), 0.6f * onFace),
            Lighting.Leaves => Math.Max(
                Curve.Ease(
                    0.1f,
                    0.5f,
                    MathF.Sin(towards / 23 + 2 * MathF.Sin(down / 41)) + MathF.Sin((down + towards * 0.7f) / 27 + MathF.Sin(towards / 33))
                ),
                0.3f + 0.45f * onFace
            ),
            _ => 1 - 0.7f * Curve.Ease(60, 620, down - towards * 0.6f),
        };
    }

    /// <summary>Lights the figure in one pass over its pixels. Shaders with the same effect take five times as long.</summary>
    public SKImage On(SKImage figure)
    {
        using var source = figure.PeekPixels();
        using var lit = new SKBitmap(source.Info);
        ReadOnlySpan<uint> from = source.GetPixelSpan<uint>();
        var to = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(lit.GetPixelSpan());
        to.Clear();
        int width = figure.Width;
        float scale = (float)width / W;
        float edge = (5 + 4 * drama) * shot.Size * scale;
        Vector4 bright = Vector4.Lerp(Vector4.One, Channels(place.Light), 0.2f) * new Vector4(1.04f, 1.02f, 1, 1);
        Vector4 dark = Vector4.Lerp(Vector4.One, Channels(Tone.Mix(place.Shade, Blood, 0.4f)), 0.3f + 0.22f * drama);
        Vector4 rim = Channels(Tone.Mix(place.Light, SKColors.White, 0.45f));
        Vector4 counter = Channels(second);
        Vector4 tint = default;
        int line = (int)Math.Max(1, 2 * shot.Size * scale);
        int aside = (int)(shot.From * edge);
        int above = (int)(edge * 0.5f);
        for (int y = 0; y < figure.Height; y++)
        {
            var row = from.Slice(y * width, width);
            var higher = from.Slice(Math.Max(0, y - above) * width, width);
            var over = from.Slice(Math.Max(0, y - line) * width, width);
            int first = row.IndexOfAnyExcept(0u);
            int last = row.LastIndexOfAnyExcept(0u);
            for (int x = first; first >= 0 && x <= last; x++)
            {
                if ((x - first) % Run == 0)
                    tint = Vector4.Lerp(dark, bright, Reaching(x / scale, y / scale));
                uint pixel = row[x];
                if (pixel == 0)
                    continue;
                float alpha = pixel >> 24;
                var color = new Vector4(pixel & 255, pixel >> 8 & 255, pixel >> 16 & 255, alpha) * tint;
                // The edge lies inside the outline, which stays dark.
                float inside = 1 - Math.Max(Math.Max(Clear(row, x + line), Clear(row, x - line)), Clear(over, x));
                color += (new Vector4(alpha) - color) * rim * (inside * Open(higher, x, aside) * (0.5f + 0.45f * drama));
                if (second.Alpha > 0)
                    color += (new Vector4(alpha) - color) * counter * (inside * Open(row, x, -aside) * 0.8f);
                color = Vector4.Min(color, new(alpha));
                to[y * width + x] = (uint)color.X | (uint)color.Y << 8 | (uint)color.Z << 16 | pixel & 0xFF000000;
            }
        }
        lit.SetImmutable();
        return SKImage.FromBitmap(lit);
    }

    static float Clear(ReadOnlySpan<uint> row, int x) => 1 - (row[Math.Clamp(x, 0, row.Length - 1)] >> 24) / 255f;

    /// <summary>How much light reaches a pixel from the side. Narrow gaps, as between locks of hair, let little through.</summary>
    static float Open(ReadOnlySpan<uint> row, int x, int aside)
    {
        float far = Clear(row, x + aside * 3);
        return far == 0 ? 0 : far * (0.84f * Clear(row, x + aside) + 0.16f * Clear(row, x + aside * 2));
    }
}
