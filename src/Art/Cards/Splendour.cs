/*
 * Paints light effects onto a given canvas, placed around the face and towards the side the light
 * comes from. A call paints at once over what is there, so the order of calls decides what covers
 * what. Rush, Trail and Splinters share one generator, seeded once: the same calls in the same
 * order repeat a picture, while an added or moved one changes those that follow.
 */
using Art.People;
using static Art.Cards.Light;

namespace Art.Cards;

/// <summary>Effects that only the rarest cards have: speed lines, a lens flare, and splinters in all colours.</summary>
sealed class Splendour(SKCanvas c, Shot shot, SKPoint face, SKColor light, int seed)
{
    static readonly SKColor Gold = new(0xFFFFD86A);
    readonly Random random = new(seed);
    /// <summary>
    /// The light sits above the face and to its side, at a distance that scales with the person:
    /// Size 0.5 and From -1 put it 82.5 left and 45 up.
    /// </summary>
    readonly SKPoint source = face + new SKPoint(shot.From * 165, -90).Times(shot.Size);

    /// <summary>
    /// Shares above 1 go round the colour circle again: 1.25 becomes 450 and then 90 degrees.
    /// </summary>
    static SKColor Prism(float share, byte alpha) => SKColor.FromHsv(share * 360 % 360, 46, 100, alpha);

    float Between(float from, float to) => float.Lerp(from, to, random.NextSingle());

    /// <summary>Draws lines that spread out from behind the person.</summary>
    public void Rush()
    {
        for (int i = 0; i < 64; i++)
        {
            var way = Curve.Heading(Between(0, 360));
            // The tip of each wedge points at the face but stays at least 260 away, which keeps
            // the middle free.
            SKPoint start = face + way.Times(Between(260, 560));
            SKPoint end = face + way.Times(1100);
            SKPoint half = way.Across().Times(Between(2, 11));
            c.Fill([start, end + half, end - half], (i % 4 == 0 ? Prism(i / 17f, 255) : light).WithAlpha((byte)Between(50, 150)));
        }
    }

    /// <summary>Golden rings behind the head of an awakened card.</summary>
    public void Halo()
    {
        float radius = 240 * shot.Size;
        foreach (var (share, width, alpha) in ((float, float, byte)[])[(1, 26, 60), (1, 7, 255), (1.09f, 2.5f, 230), (1.42f, 3, 170)])
            using (var ring = Curve.Oval(face.X, face.Y, radius * share, radius * share))
                c.Edge(ring, width, Gold.WithAlpha(alpha));
        for (int i = 0; i < 40; i++)
        {
            // Rays stand 9 degrees apart, and every fourth is longer and wider. At Size 1 they
            // begin 266 from the face and end at 322, or at 408 for the long ones.
            var way = Curve.Heading(i * 9 - shot.Slant);
            SKPoint middle = face + way.Times(radius * 1.18f);
            SKPoint half = way.Across().Times(i % 4 == 0 ? 11 : 4);
            c.Fill(
                [face + way.Times(radius * 1.11f), middle + half, face + way.Times(radius * (i % 4 == 0 ? 1.7f : 1.34f)), middle - half],
                Gold
            );
        }
    }

    /// <summary>The trail of a ball that flies from the person towards the viewer.</summary>
    public void Trail(SKPoint ball, float radius, SKColor color)
    {
        // The trail begins on the other side of the face, 1.8 times as far away as the ball: a
        // face at 300 and a ball at 400 give 120.
        var start = new SKPoint(face.X + (face.X - ball.X) * 1.8f, H - ball.Y + 60);
        var across = (ball - start).Unit().Across();
        for (int i = 0; i < 9; i++)
        {
            // The first stroke is the broad one and ends in the ball's middle; the thin white ones
            // end within 0.9 of its radius.
            float aside = i == 0 ? 0 : Between(-0.9f, 0.9f);
            var end = ball + across.Times(aside * radius);
            var line = Curve.Trace([start.Towards(end, Between(0, 0.3f)), start.Towards(end, 0.62f) + new SKPoint(0, 110), end]);
            c.Ink(
                line,
                i == 0 ? radius * 1.9f : Between(5, 24),
                i == 0 ? color.WithAlpha(130) : SKColors.White.WithAlpha(200),
                1,
                i == 0 ? 0 : 0.1f
            );
        }
        c.Haze(ball, radius * 2, radius * 2, color, SKBlendMode.Screen);
    }

    public void Splinters(int count)
    {
        for (int i = 0; i < count; i++)
        {
            // Headings within 36 degrees of 0 are left out, so no splinter is centred in that gap.
            var way = Curve.Heading(Between(36, 324));
            // Half of them stay near the face, so that the small cuts of the card show some too.
            float far = 185 * shot.Size + Between(0, i % 2 == 0 ? 110 : 560);
            // Pieces grow with distance: the factor is 1.04 at 185 and 2.37 at 745.
            float size = Between(7, 17) * (0.6f + far / 420);
            var at = face + way.Times(far);
            if (i % 3 == 0)
            {
                Star(at, size * 1.7f);
                continue;
            }
            using var splinter = Curve.Polygon([
                at - way.Times(size),
                at + way.Across().Times(size * Between(0.3f, 0.8f)),
                at + way.Times(size * 1.3f),
                at - way.Across().Times(size * 0.3f),
            ]);
            float hue = random.NextSingle();
            c.Fade(splinter, at - way.Times(size), at + way.Times(size), Prism(hue, 235), SKColors.White, Prism(hue + 0.3f, 220));
        }
    }

    void Star(SKPoint at, float size)
    {
        c.Haze(at, size * 0.8f, size * 0.8f, Gold.WithAlpha(170), SKBlendMode.Screen);
        // Corners alternate between far out and close in, which makes a star with four points.
        c.Fill([.. Enumerable.Range(0, 8).Select(i => at + Curve.Heading(i * 45).Times(i % 2 == 0 ? size : size * 0.13f))], SKColors.White);
    }

    /// <summary>Draws the glare of the lamp or the sun beside the head.</summary>
    public void Flare()
    {
        c.Haze(source, 300, 300, light.WithAlpha(230), SKBlendMode.Screen);
        // The tilt is for the streak alone; Restore comes before the star, which stays upright.
        c.Save();
        c.RotateDegrees(shot.Slant, source.X, source.Y);
        c.Haze(source, 620, 8, SKColors.White, SKBlendMode.Screen);
        c.Restore();
        Star(source, 130);
    }

    /// <summary>Draws the coloured spots of the flare across the picture.</summary>
    public void Ghosts()
    {
        c.Haze(source, 130, 130, light.WithAlpha(120), SKBlendMode.Screen);
        foreach (var (share, radius) in ((float, float)[])[(0.55f, 26), (0.72f, 62), (0.86f, 34), (1.05f, 110)])
        {
            // The spots lie along a line from the light to a point near the bottom on the opposite
            // side.
            var at = source.Towards(new(face.X - shot.From * 460, H - 60), share);
            c.Fill(
                [.. Enumerable.Range(0, 6).Select(i => at + Curve.Heading(i * 60 + 12).Times(radius))],
                Prism(share * 2.3f, 46),
                SKBlendMode.Screen
            );
        }
    }
}
