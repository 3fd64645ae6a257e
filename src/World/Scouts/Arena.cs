/*
 * Paints the arena from outside and from inside, for ScoutPictures to store as opaque pictures.
 * Both methods work from back to front with coordinates fixed to 1920 by 1080, so the order of the
 * steps decides what hides what. Ribs and Crowd are the repeated details of the roof and the
 * stands.
 */
namespace QV.World;

/// <summary>The arena in which a staged draw takes place, 1920 × 1080. The game adds the moving lights.</summary>
static class Arena
{
    static readonly SKColor Night = SKColor.Parse("#060A22");
    static readonly SKColor Steel = SKColor.Parse("#22336E");
    static readonly SKColor Ice = SKColor.Parse("#A9D8FF");
    static readonly SKColor Lamp = SKColor.Parse("#FFE29A");

    public static void Outside(Pen pen, SKRect r)
    {
        pen.Bay(r, Daylight.Night, 0.66f, 0.86f, 3);
        pen.Fill(Shape.Svg("M0 830 H1920 V1080 H0 Z"), (Steel, Night));
        // The light that falls out of the gate widens towards the viewer.
        pen.Glow(Shape.Svg("M860 830 H1060 L1420 1100 H500 Z"), Lamp.Fade(0.55f), 30);
        using var roof = Shape.Svg("M250 600 Q960 230 1670 600 Z");
        pen.Glow(roof, Ice.Fade(0.6f), 40);
        pen.Fill(roof, (SKColor.Parse("#7E9BE0"), Steel));
        // The ribs start at y = 400, above the roof's top at 415, so they need the clipping.
        pen.Inside(roof, () => Ribs(pen));
        pen.Fill(Shape.Svg("M300 600 H1620 L1580 836 H340 Z"), (Steel, SKColor.Parse("#101A45")));
        for (int i = 0; i < 22; i++)
        {
            using var window = Shape.Round(SKRect.Create(356 + i * 55.5f, 628, 42, 54), 4);
            pen.Glow(window, Lamp.Fade(0.5f), 10);
            // The remainder runs through 0, 3, 2, 1, which varies the windows without chance.
            pen.Fill(window, (Lamp, Lamp.Mix(Steel, 0.3f + i * 7 % 4 * 0.1f)));
        }
        using var eaves = Shape.Svg("M240 602 H1680");
        // The eaves cover the seam between roof and wall at y = 600.
        pen.Line(eaves, new([.. Look.Schools.Select(static school => school.Main.Mix(Canvas.Paper, 0.3f))], Across: true), 14);
        // Left edges of the flags, with a gap in the middle for the gate. The index also picks the
        // school, so five schools must exist.
        float[] flags = [420, 560, 700, 1220, 1360];
        for (int i = 0; i < flags.Length; i++)
        {
            var school = Look.Schools[i];
            pen.Fill(Shape.Svg($"M{flags[i]} 700 h70 v120 l-35 -20 l-35 20 Z"), (school.Main, school.Deep));
            pen.Crest(school, flags[i] + 35, 745, 48, Canvas.Paper, Canvas.Lemon);
        }
        using var gate = Shape.Svg("M850 836 V760 A110 70 0 0 1 1070 760 V836 Z");
        pen.Line(gate, Ice, 22);
        pen.Fill(gate, (Canvas.Paper, Lamp));
        pen.Ball(960, 520, 62);
        for (int i = 0; i < 5; i++)
        for (int side = -1; side <= 1; side += 2)
        {
            // Lamps grow and spread as they come nearer: the factor goes from 1 to 5.48, which
            // moves them from 150 to 822 units beside the middle.
            float near = 1 + i * i * 0.28f;
            using var light = Shape.Circle(960 + side * 150 * near, 800 + 46 * near, 6 * near);
            pen.Glow(light, Lamp, 9 * near);
            pen.Fill(light, Canvas.Paper);
        }
    }

    static void Ribs(Pen pen)
    {
        for (int i = -7; i <= 7; i++)
            pen.Line(Shape.Svg($"M{960 + i * 20} 400 Q{960 + i * 80} 460 {960 + i * 100} 600"), Ice.Fade(0.5f), 3);
    }

    public static void Inside(Pen pen, SKRect r)
    {
        pen.Fill(r.Path(), new([Night, SKColor.Parse("#121C4C"), Night]));
        for (int i = 0; i < 4; i++)
            pen.Line(Shape.Svg($"M-20 {20 + i * 60} Q960 {170 + i * 46} 1940 {20 + i * 60}"), Steel.Fade(0.7f), 9 - i * 2);
        // The crowd comes before the boards and the floor, which cover its lowest bodies.
        Crowd(pen);
        using var boards = Shape.Svg("M-20 650 Q960 690 1940 650");
        pen.Line(boards, new([.. Look.Schools.Select(static school => school.Main.Fade(0.7f))], Across: true), 22);
        pen.Fill(Shape.Svg("M0 664 Q960 700 1920 664 V1080 H0 Z"), (SKColor.Parse("#16306E"), SKColor.Parse("#080F30")));
        using var lines = Shape.Svg(
            "M-60 760 L200 700 H1720 L1980 760 M960 700 V1080 M520 830 A440 92 0 1 0 1400 830 A440 92 0 1 0 520 830"
        );
        // The same lines twice, wide and faint below narrow and bright, look like a glow.
        pen.Line(lines, Ice.Fade(0.12f), 22);
        pen.Line(lines, Ice.Fade(0.6f), 6);
    }

    static void Crowd(Pen pen)
    {
        // The fixed seed repeats the same crowd. Adding or moving a call to dice changes the fans
        // that follow.
        var dice = new Random(7);
        for (int row = 0; row < 13; row++)
        for (float x = row % 2 * 11; x < 1920; x += 22)
        {
            // Leaves out one row as an aisle.
            if (row == 6)
                continue;
            // Is 1 in the middle and 0 at the sides. It lowers the middle of row 0 by 90 units but
            // that of row 12 by 25.2, so the rows flatten towards the floor.
            float sag = 1 - MathF.Pow((x - 960) / 960, 2);
            float y = 270 + row * 29 + sag * (90 - row * 5.4f) + dice.Next(6);
            using var fan = Shape.Circle(x, y, 7);
            using var body = Shape.Round(SKRect.Create(x - 10, y + 6, 20, 20), 7);
            var shade = Steel.Mix(Night, dice.NextSingle() * 0.7f);
            pen.Fill(fan, shade);
            pen.Fill(body, shade);
            if (dice.Next(5) > 0)
                continue;
            using var light = Shape.Circle(x + 8, y - 9, 3);
            pen.Fill(light, Look.Schools[dice.Next(Look.Schools.Count)].Main.Mix(Canvas.Paper, 0.45f));
        }
    }
}
