/*
 * Paints the street court at night in five layers, from the sky over the city and the fence to the
 * court and the floodlights. Sky and City scatter stars, houses and lit windows with random
 * numbers from fixed seeds, so a repaint gives the same picture. Court places its field and lines
 * through the shared Ground view. The light comes last, because its beams have to lie over the
 * finished scene.
 */
using Art.Interface;
using Art.People;
using static Art.Small.Scenery;

namespace Art.Small.Places;

/// <summary>The street court under the elevated road: floodlights, and the lights of the other shore.</summary>
static class NightCourt
{
    static readonly View Ground = new(246);

    public static PaintedPlace Make() =>
        new(
            "night",
            new(500, 725),
            SKColor.Parse("#E4E6FF"),
            SKColor.Parse("#0B1030"),
            new(-.3f, -.15f),
            [
                new("sky", 0, Sky),
                new("city", .15f, City),
                new("fence", .6f, Fence),
                new("court", 1, Court),
                new("light", 1.02f, Floodlights),
            ]
        );

    static void Sky(SKCanvas c)
    {
        Band(c, 0, 330, SKColor.Parse("#141B4D"), SKColor.Parse("#2E3A86"), SKColor.Parse("#6A5CA8"));
        // The seed fixes the stars, and so does the order of the draws: one more call to random
        // inside the loop would move the stars after it.
        var random = new Random(12);
        // A tall window repeats the upper edge, so that stays plain.
        for (int i = 0; i < 90; i++)
            Glow(c, random.Next(Width), 8 + random.Next(192), 2 + random.Next(3), 2 + random.Next(3), SKColors.White.Fade(.8f));
        Glow(c, 1010, 84, 78, 78, SKColor.Parse("#FFF3C8").Fade(.4f));
        // A long arc of radius 38 goes out and a flatter one of radius 34 comes back on the same
        // side, which leaves a crescent.
        c.Fill("M1002 48A38 38 0 1 0 1046 100A34 34 0 0 1 1002 48Z", SKColor.Parse("#FFF6D8"));
    }

    static void City(SKCanvas c)
    {
        var random = new Random(5);
        // The taller, dimmer row comes first and the lower, brighter one covers its foot. Both
        // draw from one random, so a change to the first row alters the second too.
        foreach (var (colour, low, high, lit) in new[] { ("#39408F", 90, 170, .2f), ("#2A2F6E", 50, 130, .45f) })
            for (int x = -100; x < 1440; )
            {
                int w = 40 + random.Next(60);
                int h = low + random.Next(high - low);
                Box(c, x, 340 - h, w, h, SKColor.Parse(colour));
                // Whole-number division gives columns and rows: a house of 50 by 100 has 4 columns
                // and 7 rows, so 28 windows. Window 5 is then column 1, row 1, at x + 18. The
                // least width of 40 gives 3 columns, so the divisor is never zero.
                for (int i = 0; i < w / 12 * (h / 14); i++)
                    if (random.NextSingle() < lit)
                        Box(
                            c,
                            x + 6 + i % (w / 12) * 12,
                            348 - h + i / (w / 12) * 14,
                            6,
                            7,
                            SKColor.Parse(i % 5 == 0 ? "#9FE8F2" : "#FFD98A").Fade(.9f)
                        );
                x += w + random.Next(8);
            }
        // the bridge, a string of lamps
        c.Stroke("M-100 250C200 300 420 170 620 150C820 170 1060 300 1440 240", SKColor.Parse("#8C7BD6").Fade(.7f), 4);
        // The lamps follow a formula of their own, not the path above, so bridge and lamps must be
        // changed together. For i = 30, u is .5, x is 970 and y about 197. Abs is needed because a
        // fractional power of a negative number is NaN.
        for (int i = 0; i <= 40; i++)
        {
            float u = i / 20f - 1;
            float x = 620 + u * 700;
            float y = 152 + MathF.Pow(MathF.Abs(u), 1.4f) * 118;
            Glow(c, x, y, 9, 9, SKColor.Parse("#FFE7A8"));
        }
    }

    static void Fence(SKCanvas c)
    {
        Box(c, -100, 332, 1534, 74, SKColor.Parse("#2B3164"));
        // painted by the players: a wave, a birch, a gear, a star, a wing
        string[] colours = ["#3F8FF0", "#53B98C", "#F58A3C", "#B06BEA", "#EE5A60"];
        for (int i = 0; i < 5; i++)
            c.Stroke(
                $"M{40 + i * 270} 386C{80 + i * 270} 340 {130 + i * 270} 400 {170 + i * 270} 356C{190 + i * 270} 340 {220 + i * 270} 350 {240 + i * 270} 372",
                SKColor.Parse(colours[i]),
                13
            );
        // One pen serves all the wires and is released after the loop. The wires start at -400
        // because they run 210 sideways as they fall 210, and the mesh must also fill the left
        // margin.
        using (var wire = Ink.Pen(SKColor.Parse("#A9B2E0").Fade(.35f), 1.6f))
            for (int x = -400; x < 1500; x += 17)
            {
                c.DrawLine(x, 190, x + 210, 400, wire);
                c.DrawLine(x + 210, 190, x, 400, wire);
            }
        c.Stroke("M-100 190L1440 190", SKColor.Parse("#8F99D0"), 6);
        for (int x = -60; x < 1440; x += 182)
            c.Stroke($"M{x} 186L{x} 408", SKColor.Parse("#8F99D0"), 8);
    }

    static void Court(SKCanvas c)
    {
        Band(c, 404, 750, SKColor.Parse("#1F6F86"), SKColor.Parse("#2C93A0"), SKColor.Parse("#237E92"));
        c.ClipRect(new(-Spare, 404, Width + Spare, Height));
        using (var inner = Ground.Plate(-300, 1634, .1f, 1.7f))
            c.Fill(inner, SKColor.Parse("#3557A8"));
        // These strips trace the edge of the blue plate above and its middle, 655 to 679 around
        // 667, so they share its bounds of -300, 1634, .1 and 1.7. The colour is opaque, so
        // overlaps at the corners don't show.
        foreach (
            var (l, r, n, f) in new[]
            {
                (-300f, 1634f, .1f, .135f),
                (-300f, 1634f, 1.64f, 1.7f),
                (-300f, -272f, .1f, 1.7f),
                (1606f, 1634f, .1f, 1.7f),
                (655f, 679f, .1f, 1.7f),
            }
        )
        {
            using var line = Ground.Plate(l, r, n, f);
            c.Fill(line, SKColor.Parse("#F4F7FF"));
        }
        var middle = Ground.At(667, .62f);
        using (var circle = Curve.Oval(middle.X, middle.Y, 214, 76))
            c.Stroke(circle, SKColor.Parse("#F4F7FF"), 8);
        Glow(c, 380, 590, 470, 130, SKColor.Parse("#EAF2FF").Fade(.5f), SKBlendMode.Overlay);
        Glow(c, 960, 590, 470, 130, SKColor.Parse("#EAF2FF").Fade(.5f), SKBlendMode.Overlay);
        Glow(c, 667, 790, 1000, 130, SKColor.Parse("#0B1030").Fade(.6f), SKBlendMode.Multiply);
    }

    static void Floodlights(SKCanvas c)
    {
        // The masts mirror each other about 667, and lean has the opposite sign on the right so
        // that both beams tip towards the middle.
        foreach (var (x, lean) in new[] { (150f, 190f), (1184f, -190f) })
        {
            Beam(c, new(x - 46, 66), new(x + 46, 66), new(lean, 560), SKColor.Parse("#DDE6FF").Fade(.2f));
            // The wider, fainter beam lies over the narrow one, so the light is strongest in the
            // core and falls off at the sides.
            Beam(c, new(x - 90, 66), new(x + 90, 66), new(lean * 1.4f, 620), SKColor.Parse("#DDE6FF").Fade(.12f));
            Box(c, x - 4, 70, 8, 334, SKColor.Parse("#5A639E"));
            Box(c, x - 52, 40, 104, 34, SKColor.Parse("#3A427E"));
            for (int i = 0; i < 4; i++)
                Glow(c, x - 38 + i * 25, 58, 30, 30, SKColor.Parse("#FFFDF0"));
        }
    }
}
