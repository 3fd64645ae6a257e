/*
 * Paints the far backdrop of a place: sky, sea and the opposite shore. x is 0 in the middle of the
 * picture, y runs down, and Horizon is the line on which the parts meet. Bay calls them from back
 * to front, so that the hills cover the low clouds and the seam between sky and water. Colours
 * come from the hour, and Sun ties the glow in the sky to the glitter on the water.
 */
namespace Art.Backgrounds;

// Sky and sea, in the units of the picture.
sealed partial class Easel
{
    /// <summary>
    /// At night this is the moon. It stands on the left, which suits rays that move to the right.
    /// By day it is above the upper edge, so its glow alone enters the picture.
    /// </summary>
    SKPoint Sun =>
        new(
            -560,
            hour == Hour.Dusk ? Horizon - 120
                : hour == Hour.Day ? -60
                : Horizon - 340
        );

    public void Sky()
    {
        // The gradient is at least 620 units high and starts above the picture, so a high horizon
        // cuts off its upper colours instead of squeezing them together.
        c.DrawRect(All, Brush(Ramp(new(0, Math.Min(-40, Horizon - 620)), new(0, Horizon), [.. hour.Sky.Select(Rgb)])));
        if (hour.IsNight)
            for (int i = 0; i < 320; i++)
            {
                float y = Any(0, Horizon);
                // Stars fade towards the horizon: halfway down they have at most half their
                // strength.
                c.DrawCircle(
                    Any(-Half, Half),
                    y,
                    i % 14 == 0 ? 2.4f : Any(0.8, 1.6),
                    Brush(Rgb(Thin(0xE8F0FF, Any(0.4, 1) * (1 - y / Horizon))))
                );
            }
        for (int i = 0; i < 9; i++)
        {
            float x = Any(-Half, Half);
            float y = Any(20, Horizon * 0.6);
            for (int wisp = 0; wisp < 9; wisp++)
                Moved(x + Any(-150, 150), y + Any(-22, 22), () => Halo(default, Any(110, 300), hour.Cloud, 0.3, Any(0.03, 0.08)), -7);
        }
        Halo(Sun, hour.IsNight ? 300 : 900, hour.IsNight ? 0x8FB0F0 : hour.Beam, hour.IsNight ? 0.6 : 0.75, 0.75);
        c.DrawCircle(Sun, hour.IsNight ? 27 : 38, Brush(Rgb(0xFFFCE8), blur: hour.IsNight ? 1 : 5));
        float tall = hour == Hour.Day ? 1 : 0.6f;
        Cloud(640, Horizon - 40, 400, 360 * tall);
        Cloud(-900, Horizon - 40, 330, 230 * tall);
        Cloud(-330, Horizon - 330, 130, 52);
        Cloud(240, Horizon - 400, 100, 40);
        // A low bank of clouds hides the horizon. The loop runs 200 units past the right edge so
        // that no gap is left there.
        for (float x = -Half; x < Half + 200; x += 330)
            Cloud(x + Any(-60, 60), Horizon - 14, Any(150, 240), Any(60, 125) * tall);
    }

    /// <summary>Draws a cloud as a pile of round shapes from the top down, each lit above and shaded below.</summary>
    void Cloud(float x, float foot, float wide, float high)
    {
        const int Lobes = 30;
        for (int i = 0; i < Lobes; i++)
        {
            // This runs from 0.13 for the first lobe to 0.99 for the last, in shrinking steps, so
            // lobes gather towards the foot.
            float down = MathF.Sqrt((i + 0.5f) / Lobes);
            float size = high * Any(0.15, 0.25) + 4;
            // Steps of 0.618, wrapped at 1, scatter the lobes between -1 and 1 without clusters.
            // Multiplying by down twice keeps the top of the pile narrow.
            float cx = x + (i * 0.618f % 1 * 2 - 1) * wide * down * down;
            float cy = foot - high * (1 - down) * 1.05f - size * 0.3f;
            using var lobe = new SKPathBuilder();
            lobe.AddOval(
                new(cx - size * (1.1f + down), cy - size * 0.5f, cx + size * (1.1f + down), cy + size * 0.6f),
                SKPathDirection.Clockwise
            );
            for (int puff = 0; puff < 13; puff++)
            {
                // With y running down, these angles cover the upper half and a little below it on
                // both sides, so the lobe's underside stays smooth.
                float angle = Any(2.9, 6.5);
                lobe.AddCircle(
                    cx + MathF.Cos(angle) * size * 1.1f,
                    cy + MathF.Sin(angle) * size * 0.6f,
                    size * Any(0.16, 0.44),
                    SKPathDirection.Clockwise
                );
            }
            using var path = lobe.Detach();
            double shaded = Math.Max(0, (cx - x) / wide * 0.35 + down * 0.3 - 0.12);
            var lit = Rgb(Mix(hour.Cloud, hour.CloudShade, shaded));
            var shade = Rgb(Mix(hour.Cloud, hour.CloudShade, shaded + 0.55));
            c.DrawPath(path, Brush(Ramp(new(cx - size * 0.3f, cy - size * 0.7f), new(cx + size * 0.1f, cy + size * 0.7f), lit, shade)));
        }
    }

    /// <summary>Two ranges of hills across the bay, with the town and each school's landmark standing on them.</summary>
    public void Shore()
    {
        // The last factor flattens the hills around x = 60, where the bridge stands: 0.06 of their
        // height within about 102 units, full height from about 412.
        float Ridge(float x, float high, float phase) =>
            Horizon
            - high
                * (0.62f + 0.34f * MathF.Sin(x / 210 + phase) + 0.14f * MathF.Sin(x / 83 + phase * 3) + 0.02f * MathF.Sin(x / 13))
                * Math.Clamp(MathF.Abs(x - 60) / 330 - 0.25f, 0.06f, 1);
        // The far range comes first because the near one overlaps it. The near range's 72 and 0.2
        // are repeated in the calls of Ridge below and must change together with them, or trees,
        // houses and landmarks leave the slope.
        foreach (var (high, phase, distance) in ((float, float, float)[])[(130, 2, 620), (72, 0.2f, 230)])
        {
            using var hills = Polygon([
                new(-Half, Horizon + 1),
                .. Enumerable.Range(0, (int)width / 8 + 2).Select(i => new SKPoint(i * 8 - Half, Ridge(i * 8 - Half, high, phase))),
                new(Half, Horizon + 1),
            ]);
            c.DrawPath(
                hills,
                Brush(
                    Ramp(
                        new(0, Horizon - high),
                        new(0, Horizon),
                        Lit(0x2C6C6C, 0.6f, distance * 0.8f),
                        Lit(0x4C8C74, 0.8f, distance * 1.4f)
                    )
                )
            );
        }
        for (int i = 0; i < 500; i++)
        {
            float x = Any(-Half, Half);
            float y = Any(Ridge(x, 72, 0.2f) + 4, Horizon - 3);
            c.DrawOval(x, y, Any(4, 11), Any(2, 4), Brush(Lit(AnyOf(0x1E5854u, 0x68A468u), 0.8f, 240).WithAlpha(130)));
        }
        // Tone reads this distance, so the flat shapes that follow get the haze of 170 metres. It
        // is set back to 0 at the end, or later drawing would be hazy too.
        planeDistance = 170;
        foreach (var (x, shape, color) in Landmarks.All)
            Moved(x, Ridge(x, 72, 0.2f) + 7, () => Turned(shape, color, color, Mix(color, 0x405078, 0.5)));
        Moved(60, Horizon, () => Draw(Landmarks.Bridge, 0xE07030, 3));
        for (int i = 0; i < 330; i++)
        {
            float x = Any(-Half, Half);
            // The product of two random numbers puts most houses near the water, and none higher
            // than 0.6 of the slope.
            float y = Horizon - 4 - (Horizon - Ridge(x, 72, 0.2f)) * Any(0, 0.75) * Any(0, 0.8);
            if (Math.Abs(x - 60) < 150)
                continue;
            Rect(x, y, Any(4, 11), Any(3, 6), AnyOf(0xFFFFFFu, 0xF0E0D0u, 0xC88070u, 0x8098B8u));
            if (hour.HasLamps && i % 2 == 0)
                c.DrawCircle(x + 2, y + 2, Any(1, 2), Brush(Rgb(AnyOf(0xFFD888u, 0xFFF0C8u, 0xFFB060u))));
        }
        planeDistance = 0;
    }

    public void Sea()
    {
        c.DrawRect(
            new(-Half, Horizon, Half, Height),
            Brush(Ramp(new(0, Horizon), new(0, Horizon + 330), Rgb(hour.FarSea), Rgb(hour.NearSea)))
        );
        Halo(new(Sun.X, Horizon + 30), 520, hour.Beam, 0.55, 0.22);
        for (int i = 0; i < 1500; i++)
        {
            bool isGlitter = i >= 1100;
            // The power crowds the strokes towards the horizon, as distance does: 0.5 becomes
            // about 0.22. The same number makes nearer strokes longer and thicker.
            float near = MathF.Pow(Any(0, 1), 2.2f);
            float y = Horizon + 3 + near * (Height - Horizon);
            // Adding two random numbers makes the glitter densest below the sun. Its path widens
            // from 100 units to either side at the horizon to 620 at the lower edge.
            float x = isGlitter ? Sun.X + (Any(-1, 1) + Any(-1, 1)) * (50 + near * 260) : Any(-Half, Half);
            uint color =
                isGlitter ? Thin(Mix(hour.Beam, 0xFFFFFF, 0.6), Any(0.3, 0.9))
                : i % 2 == 0 ? Thin(hour.Sky[2], 0.3)
                : Thin(Mix(hour.NearSea, 0x103070, 0.5), 0.22);
            c.DrawOval(x, y, (8 + near * 80) * Any(0.3, isGlitter ? 0.7 : 1.6), 0.8f + near * Any(1, 4), Brush(Rgb(color)));
        }
        if (hour.IsNight)
            for (int i = 0; i < 70; i++)
                Halo(new(Any(-Half, Half), Horizon + 12), Any(3, 6), 0xFFC070, 0.5, 7);
    }

    public void Bay()
    {
        Sky();
        Sea();
        Shore();
    }
}
