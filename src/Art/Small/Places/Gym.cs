/*
 * Paints the gym in three layers: the wall with windows and stage, the floor with its markings,
 * and the light in the air. The windows start at x = -58, repeat each 152 units and are 102 wide;
 * Boards repeats these numbers for the reflections and Beams for the rays, so a change in Wall
 * must be made there too. The middle of the stage, 400 + 534 / 2 = 667, is also the x of the
 * centre line and circle. Fixed seeds keep the random details the same on each run.
 */
using Art.Interface;
using Art.People;
using static Art.Small.Scenery;

namespace Art.Small.Places;

/// <summary>The old gym: on weekends it is a stadium.</summary>
static class Gym
{
    /// <summary>
    /// Shared by the grid, the joints and the markings of the floor, so that they all follow one
    /// perspective.
    /// </summary>
    static readonly View Ground = new(250);

    /// <summary>
    /// The throw is negative in both directions, so shadows fall to the left and up the picture,
    /// away from the viewer.
    /// </summary>
    public static PaintedPlace Make() =>
        new(
            "gym",
            new(500, 725),
            SKColor.Parse("#FFF4E2"),
            SKColor.Parse("#6B3F2A"),
            new(-.35f, -.16f),
            [new("wall", .5f, Wall), new("floor", 1, Boards), new("beams", 1.02f, Beams)]
        );

    static void Wall(SKCanvas c)
    {
        // The wall goes down to 400 while the floor begins at 396, which leaves no gap between the
        // layers.
        Band(c, 0, 400, SKColor.Parse("#D9B98E"), SKColor.Parse("#F0DCB8"));
        Band(c, 0, 34, SKColor.Parse("#8C6A4E"), SKColor.Parse("#A98460"));
        // Pillars and windows share the step of 152. A pillar with its shadow covers -90 to -69,
        // the window frame -62 to 48, and the next pillar starts at 62.
        for (int x = -90; x < 1430; x += 152)
        {
            Box(c, x, 0, 16, 400, SKColor.Parse("#C49C6E"));
            Box(c, x + 16, 0, 5, 400, SKColor.Parse("#B08858").Fade(.6f));
        }
        for (int x = -58; x < 1430; x += 152)
        {
            Box(c, x - 4, 54, 110, 92, SKColor.Parse("#A57E55"));
            using var glass = new SKPaint
            {
                Shader = SKShader.CreateLinearGradient(
                    new(0, 58),
                    new(0, 142),
                    [SKColor.Parse("#BFE9F7"), SKColor.Parse("#F8FFF4")],
                    SKShaderTileMode.Clamp
                ),
            };
            c.DrawRect(x, 58, 102, 84, glass);
            c.Save();
            // Keeps the leaves inside the pane. The clip must be gone before the bars and the
            // glow, which spreads past the glass.
            c.ClipRect(SKRect.Create(x, 58, 102, 84));
            Leaves(c, x + 50, 140, 120, 50, SKColor.Parse("#A9D8A0"), x + 200);
            c.Restore();
            Box(c, x + 49, 58, 4, 84, SKColor.Parse("#A57E55"));
            Box(c, x, 98, 102, 4, SKColor.Parse("#A57E55"));
            Glow(c, x + 51, 100, 110, 80, SKColors.White.Fade(.28f));
        }
        // the stage with its curtain
        Box(c, 400, 168, 534, 232, SKColor.Parse("#7A4A38"));
        Band2(c, 412, 180, 510, 166, SKColor.Parse("#4A2A35"), SKColor.Parse("#7A4048"));
        for (int i = 0; i < 17; i++)
        {
            // Nine folds run from the left edge, 412 to 565, and eight from the right, 922 back to
            // 786, which leaves the stage open between them. The lean draws the lower ends 8 units
            // towards the middle.
            float x = i < 9 ? 412 + i * 17 : 922 - (i - 8) * 17;
            float lean = i < 9 ? 8 : -8;
            c.Fill(
                FormattableString.Invariant($"M{x} 180L{x + 17} 180L{x + 17 + lean} 346L{x + lean} 346Z"),
                i % 2 == 0 ? SKColor.Parse("#C23E4A") : SKColor.Parse("#A92F40")
            );
        }
        // Drawn after the folds to cover their upper ends.
        Box(c, 400, 168, 534, 20, SKColor.Parse("#B4343F"));
        for (int x = 400; x < 920; x += 24)
            c.Fill(FormattableString.Invariant($"M{x} 188L{x + 24} 188L{x + 12} 200Z"), SKColor.Parse("#F2C35B"));
        Box(c, 392, 346, 550, 54, SKColor.Parse("#B98455"));
        Box(c, 392, 346, 550, 8, SKColor.Parse("#E0B280"));
        // five pennants, one for each school
        string[] colours = ["#1E6FD9", "#2F7D5C", "#F0761E", "#8A46C8", "#C22F35"];
        // The count must match the number of colours. These coordinates are whole and positive, so
        // the text needs no invariant culture.
        for (int i = 0; i < 5; i++)
            c.Fill(
                $"M{562 + i * 44} 206L{594 + i * 44} 206L{594 + i * 44} 262L{578 + i * 44} 248L{562 + i * 44} 262Z",
                SKColor.Parse(colours[i])
            );
        WallBars(c, 60);
        WallBars(c, 1060);
    }

    static void Band2(SKCanvas c, float x, float y, float w, float h, SKColor top, SKColor bottom)
    {
        using var paint = new SKPaint
        {
            Shader = SKShader.CreateLinearGradient(new(0, y), new(0, y + h), [top, bottom], SKShaderTileMode.Clamp),
        };
        c.DrawRect(x, y, w, h, paint);
    }

    static void WallBars(SKCanvas c, float x)
    {
        // The last post ends at 3 * 66 + 9 = 207, which is the length of the rungs.
        for (int i = 0; i < 4; i++)
            Box(c, x + i * 66, 176, 9, 224, SKColor.Parse("#B07A48"));
        for (int y = 188; y < 390; y += 21)
        {
            Box(c, x, y, 207, 8, SKColor.Parse("#E2B680"));
            Box(c, x, y + 8, 207, 3, SKColor.Parse("#A87645").Fade(.7f));
        }
    }

    static void Boards(SKCanvas c)
    {
        Band(c, 396, 750, SKColor.Parse("#C98F56"), SKColor.Parse("#E3AE72"), SKColor.Parse("#D99B5C"));
        // This clip is not undone and holds for the rest of the layer. It stops projected lines
        // and glows from spilling onto the wall.
        c.ClipRect(new(-Spare, 396, Width + Spare, Height));
        Grid(c, Ground, 46, SKColor.Parse("#A96E3C").Fade(.35f), 2);
        var random = new Random(2);
        using (var joint = Ink.Pen(SKColor.Parse("#9A6234").Fade(.4f), 2))
            for (int i = 0; i < 260; i++)
            {
                // Joints move in steps of 46 and are 46 long, so each spans one board. The width
                // must match the one given to Grid.
                float x = -1800 + random.Next(100) * 46;
                float z = random.NextSingle() * 2.2f;
                c.DrawLine(Ground.At(x, z), Ground.At(x + 46, z), joint);
            }
        // The far line is .06 deep and the near one .025, which makes up for the flattening of
        // distant floor.
        using (var far = Ground.Plate(-1500, 2830, 1.5f, 1.56f))
            c.Fill(far, SKColors.White.Fade(.9f));
        using (var near = Ground.Plate(-1500, 2830, .1f, .125f))
            c.Fill(near, SKColors.White.Fade(.9f));
        using (var half = Ground.Plate(655, 679, .1f, 1.5f))
            c.Fill(half, SKColor.Parse("#2E8FD0").Fade(.85f));
        var middle = Ground.At(667, .6f);
        // Only the centre is projected. The radii are in picture units, so another Ground would
        // move the circle without reshaping it.
        using (var circle = Curve.Oval(middle.X, middle.Y, 220, 76))
        {
            c.Fill(circle, SKColor.Parse("#2E8FD0").Fade(.16f));
            c.Stroke(circle, SKColor.Parse("#2E8FD0").Fade(.85f), 8);
        }
        // windows mirrored in the varnish
        for (int x = -58; x < 1430; x += 152)
            Beam(c, new(x, 398), new(x + 102, 398), new((x - 616) * .22f, 190), SKColors.White.Fade(.3f));
        Glow(c, 667, 760, 900, 90, SKColor.Parse("#7A4A30").Fade(.4f), SKBlendMode.Multiply);
    }

    static void Beams(SKCanvas c)
    {
        // Begins at -58 + 152 = 94 and steps by 304, so every second window sends a ray down to
        // the left.
        for (int x = 94; x < 1430; x += 304)
            Beam(c, new(x, 58), new(x + 102, 58), new(-330, 620), SKColor.Parse("#FFF0C0").Fade(.18f));
        var random = new Random(6);
        for (int i = 0; i < 70; i++)
            Glow(c, random.Next(Width), random.Next(620), 3, 3, SKColors.White.Fade(.5f));
    }
}
