/*
 * Draws ready-made things on an Easel: furniture, lamps, sports gear, plants and buildings.
 * Methods that take a Spot, or x and z, place their object in the scene, while Clock, Notice,
 * Banner, Grass, Gulls and Eaves work in the flat coordinates in force when they are called.
 * Inside Front, 100 drawing units make one scene unit and y grows downwards. Later strokes cover
 * earlier ones, so the order of calls within a method matters. The easel's Hour decides what is
 * lit, and random detail uses its shared dice, which Gloss reseeds to repeat the same detail in a
 * reflection.
 */
using Art.Interface;
using static Art.Backgrounds.Easel;

namespace Art.Backgrounds;

/// <summary>Objects that are used in several places.</summary>
static class Props
{
    public const uint Lamplight = 0xFFD08A;

    /// <summary>
    /// Schools are numbered from 1 but the list starts at 0, so school 1 reads entry 0.
    /// </summary>
    public static uint ColorOf(int school) => (uint)Look.Schools[school - 1].Main;

    /// <summary>
    /// The point x, z is the near left corner of the top, and high is the height of its upper face.
    /// </summary>
    public static void Table(
        this Easel e,
        double x,
        double z,
        double wide,
        double high,
        double deep,
        uint top,
        uint legs,
        double thick = 0.035
    )
    {
        e.Shadow(x + 0.1, z + 0.05, wide - 0.2, high, deep - 0.1);
        // The far pair of legs comes first so that the near pair covers it. Legs end at the
        // underside of the top, which is drawn last.
        foreach (double legZ in (double[])[z + deep - 0.04, z + 0.04])
        foreach (double legX in (double[])[x + 0.05, x + wide - 0.05])
            e.Rod((legX, 0, legZ), (legX, high - thick, legZ), thick, legs);
        e.Box((x, high - thick, z), wide, thick, deep, Mix(top, 0x402818, 0.2), top);
    }

    public static void Clock(this Easel e, double x, double y, double radius)
    {
        e.Oval(x + radius * 0.1, y + radius * 0.12, radius * 1.12, radius * 1.12, 0x40201830);
        e.Oval(x, y, radius * 1.1, radius * 1.1, 0x4A4A58);
        e.Oval(x, y, radius, radius, 0xFFFDF4);
        // Each mark is drawn at twelve o'clock and then turned, 30 degrees per hour.
        for (int i = 0; i < 12; i++)
            e.Moved(x, y, () => e.Line(0, -radius * 0.75, 0, -radius * 0.88, 0x383848, radius * 0.06), i * 30);
        // Angles run clockwise from twelve. With the long hand at 60 degrees, or ten minutes past,
        // the short hand reads about 8:10 at night, 5:10 when lamps are lit and 10:10 by day: 10 *
        // 30 + 5 = 305.
        e.Moved(
            x,
            y,
            () => e.Line(0, 0, 0, -radius * 0.5, 0x282838, radius * 0.1),
            e.Hour.IsNight ? 240
                : e.Hour.HasLamps ? 160
                : 305
        );
        e.Moved(x, y, () => e.Line(0, 0, 0, -radius * 0.74, 0x282838, radius * 0.07), 60);
    }

    /// <summary>A pinned sheet with rows of writing.</summary>
    public static void Notice(this Easel e, double x, double y, double wide = 24) =>
        e.Moved(
            x,
            y,
            () =>
            {
                // The sheet is laid out as 24 by 33 units and scaled by wide / 24, so sizes here
                // do not depend on wide.
                e.Rect(1, 1.5, 24, 33, 0x38201830);
                // White is listed twice, so two sheets in five come out white on average.
                e.Rect(0, 0, 24, 33, e.AnyOf(0xFFFFFFu, 0xFFFFFFu, 0xFFF2B8u, 0xD8EEFFu, 0xFFDEE2u));
                e.Rect(4, 4, 16, 4, e.AnyOf(0xE06060u, 0x4080D0u, 0x50A070u));
                // The sixth row starts at 12 + 5 * 3.2 = 28, still on the sheet, and the longest
                // row ends at 3 + 18 = 21 of 24.
                for (int row = 0; row < 6; row++)
                    e.Rect(3, 12 + row * 3.2, e.Any(10, 18), 0.9, 0x8890A0);
                e.Oval(12, 1.5, 1.1, 1.1, 0xE04040);
            },
            e.Any(-4, 4),
            wide / 24
        );

    /// <summary>A school's flag, hanging from the origin.</summary>
    public static void Banner(this Easel e, int school, double x, double y, double wide) =>
        e.Moved(
            x,
            y,
            () =>
            {
                // The flag is 100 units wide around its origin, which is why the scale is wide /
                // 100.
                uint main = ColorOf(school);
                uint deep = (uint)Look.Schools[school - 1].Deep;
                e.Draw("M-46 4H54V146L4 174L-46 146Z", 0x38201830);
                e.Turned("M-50 0H50V140L0 168L-50 140Z", main, deep, main, main, deep, main);
                e.Draw("M-42 6V135L0 158L42 135V6", 0xC0FFF0C0, 2);
                e.Crest(school, 0, 62, 66, 0xFFFFFF);
                // The slice takes the first two characters, so a shorter name would throw.
                e.Write(Look.Schools[school - 1].Name[..2], 0, 118, 22, 0xFFFFFF);
                // The rod comes last to cover the flag's top edge.
                e.Line(-56, 0, 56, 0, 0xC8A860, 5);
            },
            0,
            wide / 100
        );

    public static void Bunting(this Easel e, Spot from, Spot to, double sag, int count, params uint[] colors)
    {
        // Cord draws the line first and returns the hanging points, so flags lie over it. Colours
        // repeat in turn: with three colours, flag 6 (counted from 0) takes the first again. At
        // least one colour is needed if count is above zero.
        foreach (var (i, at) in e.Cord(from, to, sag, count).Index())
            e.Front(
                at,
                () =>
                    e.Moved(
                        0,
                        0,
                        () => e.Turned("M-12 0H12L2 30Z", colors[i % colors.Length], Mix(colors[i % colors.Length], 0x404070, 0.2)),
                        e.Any(-14, 8)
                    )
            );
    }

    /// <summary>
    /// The spot is the top of the lantern, and the shape hangs 46 units below it.
    /// </summary>
    public static void Lantern(this Easel e, Spot at, uint color, double scale = 1)
    {
        e.Front(
            at,
            () =>
            {
                e.Glowing(
                    () =>
                    {
                        // Lit paper moves 0.85 of the way to pale yellow in the middle, against
                        // 0.3 when the lamps are off.
                        e.Turned(
                            "M-8 4C-20 10 -20 36 -8 42H8C20 36 20 10 8 4Z",
                            color,
                            Mix(color, 0xFFF4C8, e.Hour.HasLamps ? 0.85 : 0.3),
                            color
                        );
                        e.Draw("M-14 12Q0 15 14 12M-16 19Q0 22 16 19M-16 27Q0 30 16 27M-14 34Q0 37 14 34", 0x40803010, 0.6);
                    },
                    e.Hour.HasLamps
                );
                e.Draw("M-8 0H8V5H-8ZM-8 41H8V46H-8Z", 0x302428);
            },
            scale
        );
        // The halo sits 0.23 below the spot, half of the lantern's 0.46, so both follow scale.
        if (e.Hour.HasLamps)
            e.Halo(at + (0, -0.23 * scale, 0), 0.75 * scale, Mix(color, Lamplight, 0.5), 0.55);
    }

    /// <summary>Draws the light of a lamp after dark, and its reflection on the ground below.</summary>
    public static void Shine(this Easel e, Spot at, double reach, double ground = 0)
    {
        // Callers need not check the hour, since nothing is drawn while the lamps are off.
        if (!e.Hour.HasLamps)
            return;
        double strength = e.Hour.IsNight ? 1 : 0.4;
        // The pool lies at ground height below the lamp. Its last value is 0.5 up to z = 4 and
        // then falls with distance, to 0.2 at z = 10.
        e.Pool(at with { Y = (float)ground }, reach, Lamplight, 0.62 * strength, Math.Min(0.5, 2 / at.Z));
        e.Pool(at, reach * 0.8, Lamplight, 0.45 * strength);
        e.Halo(at, reach * 0.45, Lamplight, 0.9 * strength);
        e.Halo(at, 0.25, 0xFFFFFF, 1);
    }

    public static void StreetLamp(this Easel e, Spot foot, uint color = 0x2C4048)
    {
        // Shadow takes no height, so a lamp on raised ground gets none.
        if (foot.Y == 0)
            e.Shadow(foot.X - 0.05, foot.Z, 0.1, 3.2, 0.1);
        e.Rod(foot, foot + (0, 3, 0), 0.08, color);
        e.Rod(foot, foot + (0, 0.7, 0), 0.15, color);
        e.Front(
            foot + (0, 3, 0),
            () =>
            {
                // The pane is filled first and its frame and cap are drawn over it.
                e.Glowing(() => e.Draw("M-10 0L-17 -38H17L10 0Z", e.Hour.HasLamps ? 0xFFEDB8u : 0xDCECF0), e.Hour.HasLamps);
                e.Draw("M-10 0L-17 -38H17L10 0ZM0 0V-38", color, 2.2);
                e.Draw("M-23 -37L-3 -53V-61H3V-53L23 -37Z", color);
            }
        );
        // The light sits at 3.2, inside the pane that spans 3 to 3.38, and foot.Y puts the pool on
        // the lamp's own ground.
        e.Shine(foot + (0, 3.2, 0), 3, foot.Y);
    }

    public static void Pendant(this Easel e, Spot at, double ceiling, double reach, uint color = 0x3C5A50)
    {
        e.Rod(at, at with { Y = (float)ceiling }, 0.015, 0x282830);
        e.Front(
            at,
            () =>
            {
                // The bulb spans y 10 to 24 and the shade, drawn next, ends at 17, so only the
                // lower half shows.
                e.Glowing(() => e.Oval(0, 17, 8, 7, 0xFFF4D0));
                e.Turned("M-5 -6H5V0Q22 4 26 17H-26Q-22 4 -5 0Z", Mix(color, 0xFFFFFF, 0.3), color, Mix(color, 0, 0.4));
            }
        );
        e.Shine(at + (0, -0.2, 0), reach);
    }

    public static void Bench(this Easel e, double x, double z, double wide, uint color)
    {
        e.Table(x, z, wide, 0.44, 0.42, color, 0x505868, 0.05);
        // The back stands at the far edge of the seat. Its boards are drawn after the uprights,
        // which lie slightly behind them.
        foreach (double side in (double[])[0.12, wide - 0.12])
            e.Rod((x + side, 0.44, z + 0.44), (x + side, 0.9, z + 0.44), 0.04, 0x505868);
        foreach (double y in (double[])[0.56, 0.75])
            e.Box((x, y, z + 0.4), wide, 0.14, 0.03, color);
    }

    /// <summary>A goal that faces the viewer, with its left post at x.</summary>
    public static void Goal(this Easel e, double x, double z, uint stripes = 0xE04848)
    {
        const uint Net = 0x90FFFFFF;
        // The back net leans forward by 0.3, from z + 1 at the ground to z + 0.7 at the top. It is
        // drawn first because it is farthest away.
        e.Grid((x, 0, z + 1), (x + 3, 0, z + 1), (0, 2, -0.3), 22, 14, 0.01, Net);
        foreach (double side in (double[])[x, x + 3])
        {
            // The side nets are upright and end at z + 0.85, midway between the foot and the top
            // of the leaning back net.
            e.Grid((side, 0, z), (side, 0, z + 0.85), (0, 2, 0), 6, 14, 0.01, Net);
            e.Post(side, z, 2, 0.09, 0xFFFFFF);
            // Stripes of 0.25 start at 0.2, 0.7, 1.2 and 1.7, so the last ends at 1.95, below the
            // bar.
            for (double y = 0.2; y < 2; y += 0.5)
                e.Rod((side, y, z), (side, y + 0.25, z), 0.09, stripes);
        }
        // The bar reaches 0.045 past each post's centre, half its thickness, to close the corners.
        e.Rod((x - 0.045, 2, z), (x + 3.045, 2, z), 0.09, 0xFFFFFF);
        for (double along = 0.2; along < 2.9; along += 0.58)
            e.Rod((x + along, 2, z), (x + along + 0.29, 2, z), 0.09, stripes);
    }

    public static void BallCart(this Easel e, double x, double z)
    {
        e.Shadow(x, z, 0.8, 0.3, 0.55);
        // The far side goes first, then balls, ends and near side, so the balls appear inside the
        // cage.
        e.Grid((x, 0.1, z + 0.55), (x + 0.8, 0.1, z + 0.55), (0, 0.66, 0), 6, 2, 0.014, 0x8894A8);
        // Three balls per layer and four layers: ball 11 is in column 2 and layer 3, at height 0.1
        // + 3 * 0.18 = 0.64. The integer division i / 3 picks the layer.
        for (int i = 0; i < 12; i++)
            e.Ball((x + 0.15 + i % 3 * 0.24 + e.Any(-0.03, 0.03), 0.1 + i / 3 * 0.18, z + e.Any(0.12, 0.3)));
        foreach (double side in (double[])[x, x + 0.8])
        {
            e.Grid((side, 0.1, z), (side, 0.1, z + 0.55), (0, 0.66, 0), 3, 2, 0.014, 0xA8B4C8);
            e.Front((side, 0.05, z), () => e.Oval(0, 0, 5, 5, 0x303040));
        }
        e.Grid((x, 0.1, z), (x + 0.8, 0.1, z), (0, 0.66, 0), 6, 2, 0.016, 0xC0CAD8);
    }

    public static void Cone(this Easel e, double x, double z) =>
        e.Front(
            (x, 0, z),
            () =>
            {
                e.Oval(9, -1, 22, 4, 0x40201838);
                e.Turned("M-16 0V-4H-11L-2 -40H2L11 -4H16V0Z", 0xFF9A50, 0xF06A28, 0xB84420);
                // The band follows the cone's slope, which is 8 units from the middle at y = -16
                // and 6 at y = -24.
                e.Turned("M-8 -16L-6 -24H6L8 -16Z", 0xFFFFFF, 0xC8C8D8);
            }
        );

    public static void Birch(this Easel e, Spot foot, double high)
    {
        e.Dapple(foot.X + 1.4, foot.Z - 0.4, high * 0.26, foot.Y);
        if (foot.Y == 0)
            e.Shadow(foot.X - 0.1, foot.Z, 0.2, high * 0.5, 0.2);
        // The tree is drawn for a height of 7, so high / 7 scales it. Crown, branches, trunk and
        // bark go on in that order, and the front leaves last.
        e.Front(
            foot,
            () =>
            {
                e.Leaves(10, -540, 170, 190, 11, 0x2A6A4C, 0x8CC460);
                e.Draw("M2 -300Q40 -380 96 -440M0 -370Q-40 -440 -92 -480M4 -450Q30 -520 52 -590", 0xD8D4C8, 4.5);
                e.Turned(
                    "M-22 2Q-12 -6 -11 -50Q-12 -300 1 -640H5Q6 -300 11 -50Q12 -6 24 2Q0 8 -22 2Z",
                    0xFFFFFF,
                    0xFFFDF0,
                    0xC8CCD0,
                    0x8C98AC
                );
                for (double y = 12; y < 480; y += e.Any(7, 26))
                {
                    // Half the trunk's width, from about 11 near the foot to 4.3 at y = 480, keeps
                    // the bark marks on the narrowing trunk.
                    double half = 11 - y * 0.014;
                    double from = e.Any(-half, half * 0.4) + y * 0.003;
                    e.Line(from, -y, Math.Min(half, from + e.Any(3, 12)), -y + e.Any(-1, 1.5), 0xD0404448, e.Any(0.6, 2.8));
                }
                // These two clumps sit on the ends of the side branches and hide them.
                e.Leaves(-90, -480, 80, 62, 9, 0x3C8450, 0xD0E878);
                e.Leaves(92, -440, 74, 56, 9, 0x3C8450, 0xC0E070);
                e.Grass(0, 4, 42);
            },
            high / 7
        );
    }

    public static void Pine(this Easel e, Spot foot, double high)
    {
        e.Dapple(foot.X + 1.2, foot.Z - 0.3, high * 0.3, foot.Y);
        e.Front(
            foot,
            () =>
            {
                e.Turned(
                    "M-26 2Q-8 -40 -24 -130Q-36 -220 20 -300Q44 -350 20 -440H30Q64 -350 38 -290Q-6 -220 4 -130Q18 -40 26 2Z",
                    0x9A7458,
                    0x60443C,
                    0x382C34
                );
                e.Draw("M-12 -210Q-70 -230 -120 -270M30 -290Q90 -280 130 -320M34 -370Q-20 -370 -60 -385", 0x503C38, 8);
                // The first three tufts sit just above the branch ends and the fourth above the
                // top of the trunk.
                foreach (var (x, y, wide) in ((int, int, int)[])[(-120, -285, 95), (130, -335, 100), (-60, -395, 90), (34, -465, 105)])
                    e.Leaves(x, y, wide, 36, 7, 0x17453E, 0x78B060);
                e.Grass(0, 4, 45);
            },
            high / 5
        );
    }

    public static void Bush(this Easel e, Spot foot, double wide, uint dark = 0x1F5A48, uint light = 0xA4D468) =>
        e.Front(
            foot,
            () =>
            {
                e.Oval(wide * 14, 0, wide * 62, wide * 7, 0x48182840);
                // Leaves reach wide * 50 units to either side, so the bush is about wide scene
                // units across. The value after the radii grows with distance, from 5.1 at z = 5
                // to 11.4 at z = 20.
                e.Leaves(0, -wide * 28, wide * 50, wide * 30, 3 + foot.Z * 0.42, dark, light);
            }
        );

    public static void Grass(this Easel e, double x, double y, double wide)
    {
        // The number of blades is fixed, so a wider patch looks thinner.
        for (int i = 0; i < 36; i++)
        {
            double at = x + e.Any(-wide, wide);
            e.Line(at, y + e.Any(-2, 3), at + e.Any(-7, 9), y - e.Any(6, 24), Mix(0x387848, 0xB4D470, e.Any(0, 1)), 1.5);
        }
    }

    public static void Gulls(this Easel e, double x, double y)
    {
        // At night the count is 0 and no dice are drawn.
        for (int i = 0; i < (e.Hour.IsNight ? 0 : 4); i++)
            e.Moved(
                x + e.Any(-170, 170),
                y + e.Any(-70, 70),
                () => e.Draw("M-24 -2Q-11 -14 0 0Q12 -16 26 -7Q12 -9 1 5Q-11 -7 -24 -2Z", 0xFFFFFF),
                e.Any(-20, 20),
                e.Any(0.5, 1.1)
            );
    }

    /// <summary>A building with rows of windows on its front and on the side that faces the middle.</summary>
    public static void House(this Easel e, Spot at, double wide, int storeys, double deep, uint wall, uint roof)
    {
        // Each storey takes 3.2 and the top edge 0.4, so three storeys give 10.
        double high = storeys * 3.2 + 0.4;
        // A house left of the middle shows its right wall and one on the right its left wall.
        double side = at.X < 0 ? at.X + wide : at.X;
        e.Box(at, wide, high, deep, wall);
        e.Front(at + (0, high, 0), () => Windows(wide));
        // The side starts at its near edge for a house on the left and at its far edge on the
        // right, so windows run left to right on screen in both cases.
        e.Side((side, at.Y + high, at.Z + (at.X < 0 ? 0 : deep)), () => Windows(deep));
        e.Box(at + (-0.35, high, -0.35), wide + 0.7, 0.45, deep + 0.7, roof);

        void Windows(double length)
        {
            // A wall of 10 gets 4 windows at a step of 250 units. Below 2.3 the count is 0, and
            // the infinite step is not used.
            int count = (int)(length / 2.3);
            double step = length * 100 / count;
            // Shade under the roof fades to alpha 1 instead of 0, because Rgb reads an alpha of 0
            // as opaque.
            e.Wash(0, 0, length * 100, 110, 0x60303860, 0x01303860);
            for (int storey = 0; storey < storeys; storey++)
            {
                double y = 90 + storey * 320;
                e.Rect(0, y + 185, length * 100, 14, 0x38303860);
                for (int i = 0; i < count; i++)
                {
                    // Margins of 0.16 on both sides and a pane of 0.68 add up to one step, which
                    // centres the window.
                    double x = (i + 0.16) * step;
                    double pane = step * 0.68;
                    // The dice are drawn only when lamps are on, and then about 45 windows in 100
                    // are lit.
                    bool isLit = e.Hour.HasLamps && e.Any(0, 1) < 0.45;
                    e.Rect(x - 8, y - 8, pane + 16, 180, 0xF4F4F0);
                    e.Glowing(() => e.Wash(x, y, pane, 160, isLit ? 0xFFE8B0u : 0x34588C, isLit ? 0xFFC070u : 0x9CCCEC), isLit);
                    e.Rect(x + pane / 2 - 3, y, 6, 160, 0xF4F4F0);
                    e.Rect(x, y + 48, pane, 5, 0xF4F4F0);
                }
            }
        }
    }

    /// <summary>The tiled roof of a hall, seen from the front; the origin is the middle of its eaves.</summary>
    public static void Eaves(this Easel e, double y, double wide, uint color = 0x485068) =>
        e.Moved(
            0,
            y,
            () =>
            {
                e.Draw("M-92 -2H92L66 9H-66Z", 0x5C2024);
                e.Turned(
                    "M-104 -12Q-64 -12 -42 -40H42Q64 -12 104 -12L96 -2Q0 6 -96 -2Z",
                    Mix(color, 0xFFFFFF, 0.25),
                    color,
                    Mix(color, 0, 0.3)
                );
                // Tile lines fan out: x * 0.45 brings the outermost from 90 at the eaves to 40.5
                // at the ridge, inside its end at 42.
                for (int x = -90; x <= 90; x += 6)
                    e.Line(x * 0.45, -38, x, -2, 0x40101828, 0.8);
                e.Draw("M-104 -12L-96 -2Q0 6 96 -2L104 -12M-44 -40H44", 0xC8C8C8, 1.6);
            },
            0,
            wide / 200
        );

    public static void Pagoda(this Easel e, Spot foot, double scale) =>
        e.Front(
            foot,
            () =>
            {
                // Storeys rise by 250 but are 260 high, so each wall overlaps the one below by 10.
                // Half the width shrinks from 190 to 110.
                for (int storey = 0; storey < 5; storey++)
                {
                    double half = 190 - storey * 20;
                    double y = -260 - storey * 250;
                    e.Rect(-half, y, half * 2, 260, 0xC43C34);
                    for (int i = -1; i <= 1; i++)
                        e.Rect(i * half * 0.62 - half * 0.22, y + 50, half * 0.44, 90, i == 0 ? 0x48202Cu : 0xF8ECD8);
                    e.Eaves(y, half * 3.8);
                }
                // The spire starts at y = -1340, where the ridge of the fifth roof ends: -1260 -
                // 40 * 2.09.
                e.Draw("M0 -1340V-1700M-26 -1440H26M-23 -1480H23M-20 -1520H20M-16 -1560H16", 0xE0B858, 13);
            },
            scale
        );

    public static void ClockTower(this Easel e, Spot foot)
    {
        e.Box(foot, 3.6, 13, 3.6, 0xF2E6CC);
        // The origin is the middle of the wall's top edge, half of 3.6 across.
        e.Front(
            foot + (1.8, 13, 0),
            () =>
            {
                e.Turned("M-225 0L0 -430L225 0Z", 0x5CAC88, 0x2F7D5C, 0x1C4A40);
                e.Draw("M-200 8H200M-190 370H190", 0xC8B898, 26);
                e.Glowing(() => e.Clock(0, 190, 108), e.Hour.IsNight);
                // The door ends at y = 1300, which is the foot of the 13 high tower.
                e.Draw("M-45 700V520A45 45 0 0 1 45 520V700ZM-80 1300V1090A80 80 0 0 1 80 1090V1300Z", 0x44546C);
            }
        );
    }
}
