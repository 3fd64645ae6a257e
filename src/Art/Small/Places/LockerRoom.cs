/*
 * Paints the locker room as three layers, which Make lists from back to front: wall, floor, light.
 * Wall fills the background and calls Locker once for each of five colours, Carpet takes its floor
 * grid from the shared Ground view, and Light tints what lies below it. Nothing is kept between
 * calls. Later strokes cover earlier ones, so the order of the lines is part of the picture.
 */
using Art.Interface;
using Art.People;
using static Art.Small.Scenery;

namespace Art.Small.Places;

/// <summary>
/// The club's room: five lockers, a carpet, a window to the sea. The figures walk around here while there is no practice.
/// </summary>
static class LockerRoom
{
    static readonly View Ground = new(210);

    public static PaintedPlace Make() =>
        new(
            "locker",
            new(500, 725),
            SKColor.Parse("#FFF5E6"),
            SKColor.Parse("#5A3A3A"),
            new(.35f, -.14f),
            [new("wall", .7f, Wall), new("floor", 1, Carpet), new("light", 1.02f, Light)]
        );

    static void Wall(SKCanvas c)
    {
        Band(c, 0, 420, SKColor.Parse("#F6E6CC"), SKColor.Parse("#FBF1DE"));
        Box(c, -100, 0, 1534, 26, SKColor.Parse("#C99C6C"));
        string[] colours = ["#1E6FD9", "#2F7D5C", "#F0761E", "#8A46C8", "#C22F35"];
        // Lockers start at 330, 466, 602, 738 and 874. At 128 wide they leave gaps of 8, and the
        // last ends at 1002, clear of the notice board at 1062.
        for (int i = 0; i < 5; i++)
            Locker(c, 330 + i * 136, SKColor.Parse(colours[i]), i);
        // window
        Box(c, 30, 74, 232, 190, SKColor.Parse("#B98455"));
        // The clip holds sky, cloud and sea inside the pane. It has to be lifted before the plant,
        // whose pot reaches down to 282, below the pane's edge at 252.
        c.Save();
        c.ClipRect(SKRect.Create(42, 86, 208, 166));
        Band(c, 86, 200, SKColor.Parse("#7CCBF2"), SKColor.Parse("#E6F9F6"));
        Cloud(c, 130, 160, 60, SKColors.White, SKColor.Parse("#CFE9F6"), 4);
        Band(c, 196, 252, SKColor.Parse("#6FC3DE"), SKColor.Parse("#3FA3CF"));
        Box(c, 176, 190, 34, 8, SKColors.White);
        c.Restore();
        Box(c, 142, 86, 8, 166, SKColor.Parse("#B98455"));
        Box(c, 42, 166, 208, 6, SKColor.Parse("#B98455"));
        Leaves(c, 66, 250, 60, 46, SKColor.Parse("#6FB86B"), 3, .3f);
        c.Fill("M46 254L88 254L82 282L52 282Z", SKColor.Parse("#D9825B"));
        // notice board
        Box(c, 1062, 84, 244, 170, SKColor.Parse("#B98455"));
        Box(c, 1074, 96, 220, 146, SKColor.Parse("#3F7F6A"));
        c.Stroke("M1094 116L1274 116L1274 222L1094 222ZM1184 116L1184 222", SKColors.White.Fade(.85f), 3);
        c.Stroke("M1112 190C1130 150 1160 150 1172 172M1206 150L1250 190M1240 190L1252 192L1250 180", SKColor.Parse("#FFE36B"), 4);
        foreach (var (x, y) in new[] { (1112, 196), (1200, 146), (1230, 206) })
            c.Stroke($"M{x - 6} {y - 6}L{x + 6} {y + 6}M{x + 6} {y - 6}L{x - 6} {y + 6}", SKColor.Parse("#FF9C8A"), 4);
        Box(c, -100, 398, 1534, 22, SKColor.Parse("#B98455"));
    }

    /// <summary>
    /// The index must be 0 to 4, since it also picks a character from a string of five. Keep x a
    /// whole number: the paths use plain interpolation, which follows the current culture and could
    /// write a fraction with a comma.
    /// </summary>
    static void Locker(SKCanvas c, float x, SKColor colour, int index)
    {
        SKColor wood = SKColor.Parse("#D9A46C");
        Box(c, x, 66, 128, 344, wood);
        Box(c, x + 8, 74, 112, 328, wood.Shade(1.5f));
        Box(c, x + 8, 132, 112, 9, wood);
        Box(c, x + 8, 330, 112, 9, wood);
        Box(c, x, 66, 6, 344, wood.Lit(.4f));
        // shirt on its hanger
        c.Stroke($"M{x + 64} 141L{x + 64} 156L{x + 34} 172M{x + 64} 156L{x + 94} 172", SKColor.Parse("#F4E9D6"), 4);
        c.Fill(
            $"M{x + 48} 164L{x + 80} 164L{x + 108} 186L{x + 98} 210L{x + 90} 204L{x + 90} 268L{x + 38} 268L{x + 38} 204L{x + 30} 210L{x + 20} 186Z",
            colour
        );
        // Repeats the shirt's right-hand points from x + 80 on, so a change to the shirt's outline
        // has to be made here too.
        c.Fill($"M{x + 76} 164L{x + 80} 164L{x + 108} 186L{x + 98} 210L{x + 90} 204L{x + 90} 268L{x + 78} 268Z", colour.Shade());
        Glyphs.Draw(c, "47139"[index].ToString(), x + 63, 226, 32, SKColors.White, colour.Shade(1.6f));
        // shoes below, something of one's own above
        c.Fill(
            $"M{x + 24} 396L{x + 24} 378L{x + 40} 378C{x + 44} 386 {x + 60} 386 {x + 62} 396ZM{x + 66} 396L{x + 66} 378L{x + 82} 378C{x + 86} 386 {x + 102} 386 {x + 104} 396Z",
            colour.Lit(.45f)
        );
        // Lockers 0 and 3 get a ball and a box, 1 and 4 a row of books, 2 a plant.
        switch (index % 3)
        {
            case 0:
                c.At(x + 44, 112, .75f, s => ItemArt.Ball(s, 24));
                Box(c, x + 78, 100, 26, 32, SKColor.Parse("#F7E3C8"));
                break;
            case 1:
                // Odd books start 6 lower and are 6 shorter, so tall ones (92 + 40) and short ones
                // (98 + 34) both end at 132, the top of the shelf.
                for (int i = 0; i < 5; i++)
                    Box(c, x + 26 + i * 13, 92 + i % 2 * 6, 11, 40 - i % 2 * 6, SKColor.Parse(i % 2 == 0 ? "#F2C35B" : "#7FA8C9"));
                break;
            default:
                Leaves(c, x + 62, 100, 52, 34, SKColor.Parse("#7DBB6B"), index, .3f);
                c.Fill($"M{x + 46} 110L{x + 80} 110L{x + 75} 132L{x + 51} 132Z", SKColor.Parse("#E58B6B"));
                break;
        }
    }

    static void Carpet(SKCanvas c)
    {
        Band(c, 418, 750, SKColor.Parse("#C9976A"), SKColor.Parse("#E2B88A"), SKColor.Parse("#D8A878"));
        // The clip stays on for the rest of the method, so the shadow along the wall is cut at 418
        // as well.
        c.ClipRect(new(-Spare, 418, Width + Spare, Height));
        Grid(c, Ground, 92, SKColor.Parse("#A9754A").Fade(.35f), 3);
        var middle = new SKPoint(667, 606);
        // The largest oval must come first. Each smaller one leaves a rim of the one below, for
        // example 560 - 536 = 24 wide at the sides but 118 - 110 = 8 at the top.
        foreach (var (rx, ry, colour) in new[] { (560f, 118f, "#2F5D8C"), (536f, 110f, "#F6E6CC"), (516f, 104f, "#3F7FB5") })
        {
            using var rug = Curve.Oval(middle.X, middle.Y, rx, ry);
            c.Fill(rug, SKColor.Parse(colour));
        }
        for (int i = 0; i < 3; i++)
            c.Stroke(
                $"M{330} {580 + i * 26}C{430} {556 + i * 26} {540} {556 + i * 26} {667} {580 + i * 26}C{794} {604 + i * 26} {904} {604 + i * 26} {1004} {580 + i * 26}",
                SKColor.Parse("#F6E6CC").Fade(.55f),
                7
            );
        Glow(c, 667, 424, 900, 34, SKColor.Parse("#5A3A3A").Fade(.45f), SKBlendMode.Multiply);
    }

    static void Light(SKCanvas c)
    {
        // The upper edge, 42 to 250 at height 86, is that of the window pane in Wall, so the two
        // have to move together.
        Beam(c, new(42, 86), new(250, 86), new(420, 620), SKColor.Parse("#FFEFC0").Fade(.18f));
        Glow(c, 667, -20, 700, 190, SKColor.Parse("#FFF3D0").Fade(.35f), SKBlendMode.Screen);
    }
}
