/*
 * Paints the weight room in four layers. Window paints sky, water and a bridge across the full
 * width, and Wall, in front of it, leaves an opening through which they are seen. Wall also calls
 * Rack twice for the weights. Tiles lays the floor through the shared Ground view and throws the
 * window's light on it, and Lamps adds a warm glow over the rest.
 */
using Art.Interface;
using Art.People;
using static Art.Small.Scenery;

namespace Art.Small.Places;

/// <summary>The weight room of the iron works' school: steel, rubber and the bridge in the window.</summary>
static class WeightRoom
{
    static readonly View Ground = new(262);

    public static PaintedPlace Make() =>
        new(
            "weights",
            new(500, 725),
            SKColor.Parse("#FFF1E4"),
            SKColor.Parse("#2A2438"),
            new(.4f, -.14f),
            [new("window", .3f, Window), new("wall", .6f, Wall), new("floor", 1, Tiles), new("lamps", 1.02f, Lamps)]
        );

    static void Window(SKCanvas c)
    {
        Band(c, 0, 400, SKColor.Parse("#8FC9E6"), SKColor.Parse("#FFE3BC"), SKColor.Parse("#FFC79A"));
        Cloud(c, 420, 150, 120, SKColor.Parse("#FFF3E4"), SKColor.Parse("#F4CDB4"), 2);
        Cloud(c, 860, 120, 100, SKColor.Parse("#FFF3E4"), SKColor.Parse("#F4CDB4"), 6);
        Band(c, 292, 400, SKColor.Parse("#7FB7CC"), SKColor.Parse("#5C9DBB"));
        SKColor steel = SKColor.Parse("#C4563A");
        c.Stroke("M-100 268L1440 268", steel, 11);
        // Each cable reaches 330 to either side of its tower, so those of 330 and 990 meet at 660.
        // Moving one tower alone would break the line.
        foreach (int x in new[] { 330, 990 })
        {
            c.Stroke($"M{x} 96L{x} 330M{x + 34} 96L{x + 34} 330M{x} 130L{x + 34} 170L{x} 210L{x + 34} 250", steel, 8);
            c.Stroke(
                $"M{x + 17} 104C{x - 80} 236 {x - 190} 256 {x - 330} 262M{x + 17} 104C{x + 120} 236 {x + 220} 256 {x + 330} 262",
                steel.Lit(.2f),
                5
            );
        }
        for (int x = -60; x < 1440; x += 40)
            c.Stroke($"M{x} 268L{x + 20} 284L{x + 40} 268", steel, 4);
    }

    static void Wall(SKCanvas c)
    {
        SKColor wall = SKColor.Parse("#4F7482");
        SKColor beam = SKColor.Parse("#2F4658");
        // Four boxes build the wall around an opening from 190 to 1144 and from 66 to 318. A
        // single box would hide the window layer.
        Box(c, -100, 0, 1534, 66, wall);
        Box(c, -100, 318, 1534, 92, wall);
        Box(c, -100, 66, 290, 252, wall);
        Box(c, 1144, 66, 290, 252, wall);
        // Seven uprights, 159 apart, make six panes. The last falls exactly on 1144, so the
        // comparison has to include it.
        for (int x = 190; x <= 1144; x += 159)
            Box(c, x - 6, 66, 12, 252, beam);
        Box(c, 190, 188, 954, 7, beam);
        Box(c, -100, 310, 1534, 10, SKColor.Parse("#F0761E"));
        Box(c, -100, 0, 1534, 18, beam);
        for (int x = -70; x < 1440; x += 64)
            c.Stroke($"M{x} 18L{x + 32} 52L{x + 64} 18", beam, 6);
        // a poster: three gears, one hand
        Box(c, 26, 96, 122, 168, SKColor.Parse("#FFF3DC"));
        Box(c, 34, 104, 106, 116, SKColor.Parse("#F0761E"));
        c.Stroke("M60 186L86 130L112 186M70 166L102 166", SKColor.Parse("#FFF3DC"), 11);
        Glyphs.Draw(c, "TK", 86, 242, 22, SKColor.Parse("#33373D"), SKColor.Parse("#FFF3DC"));
        Rack(c, 230, 402);
        Rack(c, 800, 402);
        // sandbag
        c.Stroke("M1226 0L1226 96M1204 96L1226 70L1248 96", SKColor.Parse("#B9C2D0"), 5);
        c.Fill("M1194 98L1258 98C1266 160 1266 220 1258 282L1194 282C1186 220 1186 160 1194 98Z", SKColor.Parse("#B5382F"));
        // Repeats the left outline of the bag as a dark strip 20 wide, so the two paths belong
        // together. The straps follow so that they cross both.
        c.Fill("M1194 98L1214 98C1206 160 1206 220 1214 282L1194 282C1186 220 1186 160 1194 98Z", SKColor.Parse("#8E2A33"));
        c.Stroke("M1190 130L1262 130M1190 250L1262 250", SKColor.Parse("#F7E3C8"), 9);
    }

    /// <summary>
    /// Draws a rack 300 wide whose left post is centred on x and whose feet stand at ground.
    /// </summary>
    static void Rack(SKCanvas c, float x, float ground)
    {
        SKColor frame = SKColor.Parse("#33384A");
        string[] colours = ["#F0761E", "#57A6C9", "#F2C35B", "#7BB66B"];
        // Lower rows hold fewer and larger weights: seven of size 11 at the top, five of size 17
        // at the bottom.
        for (int row = 0; row < 3; row++)
        {
            float y = ground - 118 + row * 44;
            Box(c, x, y, 300, 9, frame);
            for (int i = 0; i < 7 - row; i++)
            {
                float size = 11 + row * 3;
                // A row of 7 - row weights has 6 - row gaps, so the first stands at x + 24 and the
                // last at x + 286 in every row. In row 2 the step is 65.5. The divisor would be
                // zero at row 6.
                float at = x + 24 + i * (262f / (6 - row));
                Box(c, at - 13, y - size - 4, 26, 7, SKColor.Parse("#C9D3DE"));
                foreach (int side in new[] { -1, 1 })
                {
                    using var disc = new SKPaint { Color = SKColor.Parse(colours[(i + row) % 4]), IsAntialias = true };
                    // The discs end at y, so they stand on the shelf, and they overlap the ends of
                    // the handle by 3.
                    c.DrawRoundRect(SKRect.Create(at + side * 15 - 5, y - size * 2, 10, size * 2), 4, 4, disc);
                }
            }
        }
        Box(c, x - 6, ground - 130, 12, 130, frame);
        Box(c, x + 294, ground - 130, 12, 130, frame);
    }

    static void Tiles(SKCanvas c)
    {
        Band(c, 400, 750, SKColor.Parse("#3F5570"), SKColor.Parse("#5B7590"), SKColor.Parse("#4C6480"));
        c.ClipRect(new(-Spare, 400, Width + Spare, Height));
        Grid(c, Ground, 210, SKColor.Parse("#34475F").Fade(.8f), 4, 0, .2f, .45f, .8f, 1.25f, 1.85f, 2.6f);
        // The fixed seed keeps the specks in place from one repaint to the next. A third of the
        // 420 are orange.
        var random = new Random(8);
        for (int i = 0; i < 420; i++)
        {
            var p = Ground.At(-700 + random.Next(2700), random.NextSingle() * 2.4f);
            Box(c, p.X, p.Y, 3, 2, SKColor.Parse(i % 3 == 0 ? "#F0A060" : "#9AA3BC").Fade(.6f));
        }
        using (var lane = Ground.Plate(-1500, 2830, .5f, .56f))
            c.Fill(lane, SKColor.Parse("#F0761E"));
        // Six beams, from 200 to 995, one for each pane and with the same step of 159. Their slant
        // changes from -180 at the left to 58.5 at the right, so the light fans out.
        for (int x = 200; x < 1140; x += 159)
            Beam(c, new(x, 402), new(x + 140, 402), new((x - 600) * .3f - 60, 250), SKColor.Parse("#FFC58A").Fade(.42f));
    }

    static void Lamps(SKCanvas c)
    {
        foreach (int x in new[] { 120, 480, 860, 1230 })
        {
            // Screen can only lighten, and the lamp is drawn after its glow so that the dark shade
            // stays dark.
            Glow(c, x, 60, 260, 170, SKColor.Parse("#FFE7B0").Fade(.3f), SKBlendMode.Screen);
            c.Fill($"M{x - 34} 62L{x - 18} 40L{x + 18} 40L{x + 34} 62Z", SKColor.Parse("#2E3242"));
            Box(c, x - 2, 0, 4, 40, SKColor.Parse("#2E3242"));
            Box(c, x - 28, 62, 56, 6, SKColor.Parse("#FFF6D8"));
        }
    }
}
