/*
 * Paints the morning ground in five layers: sky, bay, school, field and blurred leaves in front.
 * The scattered glints, sand patches and grass come from fixed seeds, so a repaint looks the same.
 * Field places its patches and lines through the shared Ground view. Sky and Bay are also layers
 * of Stand, so a change to either shows in that picture too.
 */
using Art.Interface;
using Art.People;
using static Art.Small.Scenery;

namespace Art.Small.Places;

/// <summary>Morning on the sand ground above the bay.</summary>
static class SchoolGround
{
    static readonly View Ground = new(330);

    public static PaintedPlace Make() =>
        new(
            "ground",
            new(500, 725),
            SKColor.Parse("#FFF6E0"),
            SKColor.Parse("#7A5A4A"),
            new(.55f, -.2f),
            [new("sky", 0, Sky), new("bay", .15f, Bay), new("school", .45f, School), new("field", 1, Field), new("leaves", 1.5f, Front)]
        );

    /// <summary>
    /// Runs down to 360, well below the top of the sea at 292, so the sky fills the space behind
    /// the hills.
    /// </summary>
    internal static void Sky(SKCanvas c)
    {
        Band(c, 0, 360, SKColor.Parse("#4FB3EC"), SKColor.Parse("#9BDCF5"), SKColor.Parse("#E9F8EE"));
        Glow(c, 1080, 40, 420, 300, SKColor.Parse("#FFFBE0").Fade(.75f));
        Cloud(c, 300, 190, 170, SKColors.White, SKColor.Parse("#CFE9F6"), 3);
        Cloud(c, 760, 120, 110, SKColors.White.Fade(.95f), SKColor.Parse("#CFE9F6"), 8);
        Cloud(c, 1180, 230, 150, SKColors.White, SKColor.Parse("#D6EDF5"), 5);
    }

    internal static void Bay(SKCanvas c)
    {
        c.Fill(
            "M560 290C640 262 720 270 780 284C860 250 960 262 1040 282C1140 270 1240 276 1400 288L1400 310L560 310Z",
            SKColor.Parse("#9CCFD6")
        );
        // Comes after the hills and hides their flat foot between 292 and 310, so they seem to
        // rise from the water.
        Band(c, 292, 380, SKColor.Parse("#7CCBE0"), SKColor.Parse("#3FA3CF"));
        var random = new Random(4);
        // The glints begin at 560, where the hills begin, and lie between 296 and 355, inside the
        // sea.
        for (int i = 0; i < 60; i++)
            Box(c, 560 + random.Next(800), 296 + random.Next(60), 12 + random.Next(26), 2, SKColors.White.Fade(.55f));
        // the ferry that links the schools
        c.Fill("M980 300L1074 300L1064 316L990 316Z", SKColor.Parse("#F7FBFF"));
        Box(c, 1000, 288, 52, 12, SKColor.Parse("#F7FBFF"));
        Box(c, 1022, 278, 12, 10, SKColor.Parse("#F2765A"));
        Box(c, 984, 306, 84, 3, SKColor.Parse("#2E7FD0"));
    }

    static void School(SKCanvas c)
    {
        SKColor wall = SKColor.Parse("#FBF3E4");
        SKColor glass = SKColor.Parse("#7FBEDD");
        Leaves(c, 60, 330, 300, 130, SKColor.Parse("#6FB07A"), 9);
        Box(c, 120, 150, 430, 220, wall);
        Box(c, 120, 150, 430, 14, SKColor.Parse("#E58B6B"));
        Box(c, 120, 164, 430, 8, wall.Shade());
        Windows(c, 140, 188, 9, 3, 32, 34, 46, 56, glass);
        // The tower comes after the windows and covers whatever part of them lies between 300 and
        // 380. The clock and the door then go on top of it.
        Box(c, 300, 84, 80, 290, wall.Lit(.3f));
        Box(c, 368, 84, 12, 290, wall.Shade(.7f));
        c.Fill("M290 86L340 48L390 86Z", SKColor.Parse("#E58B6B"));
        using (var clock = Curve.Oval(338, 122, 22, 22))
        {
            c.Fill(clock, SKColors.White);
            c.Stroke(clock, SKColor.Parse("#5E86A8"), 5);
            c.Stroke("M338 122L338 108M338 122L348 126", SKColor.Parse("#44566B"), 3.5f);
        }
        Box(c, 318, 300, 42, 72, SKColor.Parse("#8BB6C6"));
        // the school's banner: two waves on blue
        Box(c, 396, 196, 140, 34, SKColor.Parse("#1E6FD9"));
        c.Stroke(
            "M404 214C416 204 426 204 438 214C450 224 460 224 472 214C484 204 494 204 506 214C514 220 520 222 528 220",
            SKColors.White,
            5
        );
        // The trees come after the building because some of them stand in front of it. The last
        // argument is x + 40, which runs from 10 to 656 and differs for each tree.
        foreach (var (x, h) in new[] { (-30, 170), (36, 128), (118, 150), (196, 112), (470, 108), (548, 146), (616, 118) })
            Tree(c, x, 394, h, SKColor.Parse("#67B06B"), x + 40);
        for (int i = 0; i < 12; i++)
            Leaves(c, 640 + i * 62, 372, 84, 46, SKColor.Parse("#7DBB6B"), 40 + i);
        c.Stroke("M600 316L1400 316M600 346L1400 346", SKColor.Parse("#F3F7F4").Fade(.85f), 3);
        // The posts end at 380, a little below the top of the field layer at 376, which hides
        // their feet.
        for (int x = 610; x < 1400; x += 60)
            c.Stroke($"M{x} 306L{x} 380", SKColor.Parse("#F3F7F4").Fade(.9f), 4);
    }

    static void Field(SKCanvas c)
    {
        Band(c, 376, 440, SKColor.Parse("#9ACB6E"), SKColor.Parse("#B9D98A"));
        // The sand covers the lower 20 units of the grass band. The tufts further down, with feet
        // at 428 and tips from 412 to 419, then break up the straight edge at 420.
        Band(c, 420, 750, SKColor.Parse("#EBCF9F"), SKColor.Parse("#F3DDB2"), SKColor.Parse("#E9C690"));
        var random = new Random(7);
        for (int i = 0; i < 130; i++)
        {
            // The patch is chosen in ground coordinates, from -600 to 1999 across and up to 3.2
            // deep, and At turns that into a point on the canvas. Its size is drawn separately and
            // doesn't depend on the depth.
            var p = Ground.At(-600 + random.Next(2600), random.NextSingle() * 3.2f);
            Glow(
                c,
                p.X,
                p.Y,
                30 + random.Next(60),
                5 + random.Next(5),
                (i % 2 == 0 ? SKColor.Parse("#FFF1CF") : SKColor.Parse("#D6AE78")).Fade(.35f)
            );
        }
        for (int i = 0; i < 70; i++)
        {
            float x = random.Next(Width);
            c.Fill(FormattableString.Invariant($"M{x} 428L{x + 5} {412 + random.Next(8)}L{x + 10} 428Z"), SKColor.Parse("#8CC264"));
        }
        // lime lines
        SKColor lime = SKColors.White.Fade(.85f);
        using var side = Ground.Plate(-900, 2300, 1.62f, 1.72f);
        // Ends at 1.62, where the side line begins. The lime is partly see-through, so an overlap
        // would show as a brighter patch.
        using var cross = Ground.Plate(640, 672, -.2f, 1.62f);
        c.Fill(side, lime);
        c.Fill(cross, lime);
        // 656 is the middle of the cross line, which runs from 640 to 672, so line and circle have
        // to be moved together.
        var middle = Ground.At(656, .62f);
        using var circle = Curve.Oval(middle.X, middle.Y, 250, 78);
        c.Stroke(circle, lime, 9);
        // the shade of the trees behind the viewer
        Glow(c, 60, 760, 420, 110, SKColor.Parse("#8A6A8A").Fade(.35f), SKBlendMode.Multiply);
        // Multiply can only darken, so this shade tints sand and lime lines alike. It has to stay
        // after them.
        Glow(c, 1290, 770, 380, 100, SKColor.Parse("#8A6A8A").Fade(.35f), SKBlendMode.Multiply);
    }

    /// <summary>
    /// Both bunches are drawn inside one Blurred call, so they get the same softness of 5.
    /// </summary>
    static void Front(SKCanvas c) =>
        Blurred(
            c,
            5,
            () =>
            {
                Leaves(c, 30, 10, 360, 130, SKColor.Parse("#4C9A5C"), 70, .26f);
                Leaves(c, 1320, 0, 420, 150, SKColor.Parse("#4C9A5C"), 71, .26f);
            }
        );
}
