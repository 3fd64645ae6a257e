/*
 * Paints the pool at noon in five layers: sky, stands, water, tiles and a blurred parasol in
 * front. Water and Tiles both use the shared Ground view, which ties the lane ropes and the tile
 * joints to one perspective. Each layer begins a little above or right at the lower edge of the
 * one behind it, so heights such as 332 and 530 belong to two methods at once.
 */
using Art.Interface;
using Art.People;
using static Art.Small.Scenery;

namespace Art.Small.Places;

/// <summary>Noon beside the school pool: the lightest of all places.</summary>
static class PoolSide
{
    static readonly View Ground = new(236);

    public static PaintedPlace Make() =>
        new(
            "pool",
            new(545, 728),
            SKColor.Parse("#FFFDF4"),
            SKColor.Parse("#3F6C9A"),
            new(.3f, -.2f),
            [
                new("sky", 0, Sky),
                new("stands", .4f, Stands),
                new("water", .9f, Water),
                new("tiles", 1, Tiles),
                new("parasol", 1.5f, Parasol),
            ]
        );

    static void Sky(SKCanvas c)
    {
        Band(c, 0, 330, SKColor.Parse("#2F9BE8"), SKColor.Parse("#8ADAF7"), SKColor.Parse("#DFF8F4"));
        Cloud(c, 980, 230, 250, SKColors.White, SKColor.Parse("#BFE4F7"), 14);
        Cloud(c, 330, 170, 120, SKColors.White, SKColor.Parse("#BFE4F7"), 9);
    }

    static void Stands(SKCanvas c)
    {
        for (int i = 0; i < 11; i++)
            Leaves(c, -40 + i * 140, 250, 190, 90, SKColor.Parse("#58AE7C"), i + 3);
        SKColor wall = SKColor.Parse("#F4F8F6");
        // Each step is a light strip of 12 and a shaded one of 8. Four of them run from 252 to
        // 332, exactly where the water begins.
        for (int i = 0; i < 4; i++)
        {
            Box(c, -100, 252 + i * 20, 1534, 12, wall);
            Box(c, -100, 264 + i * 20, 1534, 8, wall.Shade(.8f));
        }
        c.Stroke("M-100 236L1440 236M-100 214L1440 214", SKColors.White, 4);
        for (int x = -80; x < 1440; x += 70)
            c.Stroke($"M{x} 206L{x} 256", SKColors.White, 5);
        string[] colours = ["#FF8A6B", "#FFD46B", "#57C4C0", "#7FA8F0"];
        // Odd cloths are moved 30 to the right, so the row starts at 150, 300, 390, 540 and looks
        // uneven. The colours repeat after four.
        for (int i = 0; i < 9; i++)
            c.Fill(
                $"M{150 + i * 120 + i % 2 * 30} 276L{196 + i * 120 + i % 2 * 30} 276L{190 + i * 120 + i % 2 * 30} 310L{144 + i * 120 + i % 2 * 30} 310Z",
                SKColor.Parse(colours[i % 4]).Fade(.9f)
            );
    }

    static void Water(SKCanvas c)
    {
        Band(c, 332, 560, SKColor.Parse("#A8ECF2"), SKColor.Parse("#46C3E6"), SKColor.Parse("#1C9FDB"));
        Box(c, -100, 332, 1534, 10, SKColor.Parse("#FFFFFF"));
        Box(c, -100, 342, 1534, 8, SKColor.Parse("#7FC9D6"));
        var random = new Random(21);
        // the net of light on the water
        for (int i = 0; i < 230; i++)
        {
            // The power of .8 lifts the values, .5 to about .57, so more ripples fall in the lower
            // part. The same v also makes them longer, higher, thicker and brighter there: at .5 a
            // ripple is 43 long at height 451.
            float v = MathF.Pow(random.NextSingle(), .8f);
            float x = random.Next(-90, 1420);
            float y = 356 + v * 190;
            float w = 16 + v * 54;
            float h = 2 + v * 9;
            // The numbers have fractions, so the invariant culture is needed: a decimal comma
            // would split one number into two in the path.
            c.Stroke(
                FormattableString.Invariant($"M{x} {y}c{w * .2f} {-h} {w * .3f} {-h} {w * .5f} 0s{w * .3f} {h} {w * .5f} 0"),
                SKColors.White.Fade(.22f + .2f * v),
                1.5f + v * 2
            );
        }
        // The floats get larger as z gets smaller, so the ropes seem to come nearer. Only the
        // height is taken from the ground view.
        foreach (var (z, size) in new[] { (2.3f, 6f), (1.35f, 10f), (.82f, 15f) })
        {
            float y = Ground.At(0, z).Y;
            // At size 10 the floats are 22 long and 24 apart, which gives 65 of them.
            for (int i = 0; i * size * 2.4f < 1560; i++)
            {
                float x = -100 + i * size * 2.4f;
                // Whole-number division by 4 makes groups: floats 0 to 3 are red, 4 to 7 white,
                // and so on.
                using var paint = Strokes.Paint(i / 4 % 2 == 0 ? SKColor.Parse("#FF6A5E") : SKColors.White);
                c.DrawRoundRect(SKRect.Create(x, y - size / 2, size * 2.2f, size), size / 2, size / 2, paint);
            }
        }
    }

    static void Tiles(SKCanvas c)
    {
        Box(c, -100, 522, 1534, 12, SKColor.Parse("#2E86B8"));
        Band(c, 530, 750, SKColor.Parse("#FBF6EC"), SKColor.Parse("#F2E6D4"));
        Box(c, -100, 530, 1534, 14, SKColors.White);
        // The clip keeps the tile joints off the white rim, which ends at 544. It must be lifted
        // before the starting blocks, because they rise to 474.
        c.Save();
        c.ClipRect(new(-Spare, 544, Width + Spare, Height));
        Grid(c, Ground, 110, SKColor.Parse("#D9C7B4"), 3, 0, .12f, .26f, .42f, .6f);
        var random = new Random(31);
        c.Restore();
        foreach (var (x, y, size) in new[] { (250f, 610f, 1f), (820f, 580f, .7f), (1120f, 690f, 1.2f), (520f, 718f, 1f) })
        {
            c.At(
                x,
                y,
                size,
                s =>
                {
                    s.Fill(
                        "M-90 0C-100 -18 -40 -20 -10 -16C30 -26 100 -16 92 0C100 14 30 18 -6 12C-40 20 -96 14 -90 0Z",
                        SKColor.Parse("#8FD6EA").Fade(.55f)
                    );
                    s.Stroke("M-62 -6C-40 -12 -20 -12 -6 -10M24 4L50 2", SKColors.White.Fade(.9f), 4);
                }
            );
        }
        // Blocks 1 to 4 stand at 130, 480, 830 and 1180. The shadow goes first so that the block
        // covers its upper half.
        for (int n = 1; n <= 4; n++)
        {
            float x = 130 + (n - 1) * 350;
            Glow(c, x, 572, 80, 12, SKColor.Parse("#3F6C9A").Fade(.4f), SKBlendMode.Multiply);
            c.Fill($"M{x - 40} 486L{x + 40} 486L{x + 50} 572L{x - 50} 572Z", SKColor.Parse("#D9E6EE"));
            c.Fill($"M{x - 44} 474L{x + 44} 474L{x + 40} 492L{x - 40} 492Z", SKColor.Parse("#2FA7D8"));
            Glyphs.Draw(c, n.ToString(), x, 534, 34, SKColor.Parse("#2F6FA8"), SKColor.Parse("#D9E6EE"));
        }
    }

    static void Parasol(SKCanvas c) =>
        Blurred(
            c,
            3.5f,
            () =>
            {
                // A segment's right edge uses the same formula as the next one's left edge, so no
                // gap opens between them. The sine makes the hem sag from 46 to about 106 near the
                // middle and rise again.
                for (int i = 0; i < 7; i++)
                    c.Fill(
                        FormattableString.Invariant(
                            $"M1400 -160L{1080 + i * 90} {46 + MathF.Sin(i * .52f) * 60}L{1170 + i * 90} {46 + MathF.Sin((i + 1) * .52f) * 60}Z"
                        ),
                        i % 2 == 0 ? SKColor.Parse("#FF7F6B") : SKColor.Parse("#FFF8EC")
                    );
            }
        );
}
