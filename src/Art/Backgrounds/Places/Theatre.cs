/*
 * Paints a theatre stage from the back forwards. Paint lays the boards, then puts the backcloth,
 * three pairs of curtains and the piano inside e.Gloss, and adds the lamps, the valance and a
 * small table over them. Backcloth, Fold and Piano draw in the local units of the e.Front that
 * calls them, where y 0 is the floor and negative y goes up. The hour changes the sky's last
 * colour and the strength of the light shafts.
 */
using static Art.Backgrounds.Easel;

namespace Art.Backgrounds;

/// <summary>The stage in the hall of 星見芸術, with a painted night sky behind it.</summary>
static class Theatre
{
    public static void Paint(Easel e)
    {
        e.Camera(0, 520);
        e.IsIndoors = true;
        e.Boards(-8, 8, 2.5, 11, 0.18, 2.6, 0xC08858, 0xA06C48);
        e.Gloss(
            0.32,
            () =>
            {
                e.Front((0, 0, 11), () => Backcloth(e));
                // Farthest pair first. Folds are hung from the outer edge, which lies farther out
                // with depth, inwards to inner, so the nearest pair leaves the narrowest opening,
                // 3.45 to a side.
                foreach (var (z, inner) in ((double, double)[])[(9.5, 5.2), (7.4, 4.6), (5.2, 3.45)])
                foreach (int side in (int[])[-1, 1])
                    for (double x = z * 0.86; x > inner; x -= 0.2)
                        e.Front((side * x, 0, z), () => Fold(e, z > 6 ? Mix(0x6C34A8, 0x181030, z / 18) : 0x8A3CB8));
                Piano(e);
            }
        );
        e.Grid((-6, 3.75, 8), (6, 3.75, 8), (0, 0.25, 0), 40, 1, 0.035, 0x787890);
        // Pool, shaft and tilt are worked out from the same x, so they agree: the lamp at 3.4 aims
        // at 3.4 * 0.45 = 1.53 and turns by 23.8 degrees, towards the middle.
        foreach (var (x, color) in ((double, uint)[])[(-3.4, 0xFF90D0), (-1.3, 0xFFF0C8), (1.3, 0xFFF0C8), (3.4, 0x80C8FF)])
        {
            e.Pool((x * 0.45, 0, 6.2), 2, color, 0.42, 0.24);
            e.Shaft((x, 3.5, 8), 0.22, (x * 0.45, 0, 6), 2.4, color, e.Hour.IsNight ? 0.42 : 0.3);
            e.Front(
                (x, 3.6, 8),
                () =>
                    e.Moved(
                        0,
                        0,
                        () =>
                        {
                            e.Rect(-12, -18, 24, 34, 0x282438, 5);
                            e.Glowing(() => e.Oval(0, 15, 11, 6, 0xFFFFF0));
                        },
                        x * 7
                    )
            );
            e.Halo((x, 3.45, 8), 0.7, color);
        }
        // Nine swags, 1.16 wide and 1.1 apart, so that their edges overlap.
        for (int i = -4; i <= 4; i++)
            e.Front(
                (i * 1.1, 3.9, 5),
                () =>
                {
                    e.Turned("M-58 -20H58V34Q0 78 -58 34Z", 0x4C1C78, 0x9C50CC, 0x7834AC, 0x3C1460);
                    e.Draw("M-56 8Q0 44 56 8M-56 20Q0 60 56 20", 0x50200840, 2.5);
                    e.Draw("M-57 35Q0 78 57 35M55 34V58", 0xF0C860, 3);
                }
            );
        e.Table(2.7, 6.6, 0.42, 0.46, 0.42, 0xC89058, 0x604030);
        // Rests on the little table: 0.46 is the table's height, and 2.91 its middle, 2.7 + 0.21.
        e.Ball((2.91, 0.46, 6.8));
    }

    /// <summary>
    /// Dark edges beside a lighter stripe make the cloth look round, and e.Any varies the stripe so
    /// that neighbouring folds differ.
    /// </summary>
    static void Fold(Easel e, uint color) =>
        e.Turned(
            "M-13 -600H13L14 -2Q0 6 -14 -2Z",
            Mix(color, 0x100820, 0.6),
            color,
            Mix(color, 0xFFC0F0, e.Any(0.1, 0.3)),
            Mix(color, 0x100820, 0.5)
        );

    static void Backcloth(Easel e)
    {
        e.Glowing(() =>
        {
            // Night is asked first, so its colour wins even when the lamps are lit too.
            e.Wash(
                -950,
                -700,
                1900,
                700,
                0x140C38,
                0x2C2470,
                0x5848A8,
                e.Hour.IsNight ? 0x6858B8
                    : e.Hour.HasLamps ? 0xF8A088u
                    : 0xE0A0D8
            );
            for (int i = 0; i < 240; i++)
                e.Oval(e.Any(-600, 600), e.Any(-560, -90), 1.3, 1.3, Thin(0xFFFFFF, e.Any(0.2, 0.9)));
            e.Draw("M330 -400A62 62 0 1 0 392 -312A52 52 0 0 1 330 -400Z", 0xFFF0B0);
            foreach (
                var (x, y, size) in ((int, int, double)[])
                    [(-490, -300, 0.8), (-310, -330, 0.8), (-150, -330, 0.6), (150, -370, 0.7), (480, -230, 0.8)]
            )
            {
                e.Line(x, -700, x, y, 0x70FFFFFF, 0.8);
                // x serves as the angle as well, which tilts the stars differently: -490 amounts
                // to -130 degrees.
                e.Moved(x, y, () => e.Turned("M0 -26L7 -9L25 -8L11 4L15 21L0 12L-15 21L-11 4L-25 -8L-7 -9Z", 0xFFF8C8, 0xF0B848), x, size);
            }
        });
        e.Draw("M-950 0V-110Q-600 -170 -350 -80Q-100 -30 150 -60Q500 -150 950 -90V0Z", 0x50409C);
        // Needs at least three entries in Landmarks.All. The shape has the colour of the hills
        // behind it, so both merge into one outline, and the nearer hills come after it.
        e.Moved(400, -96, () => e.Draw(Landmarks.All[2].Shape, 0x50409C), 0, 2.2);
        e.Draw("M-950 0V-50Q-500 -90 -200 -30Q200 -10 500 -56Q700 -70 950 -40V0Z", 0x2C2460);
    }

    static void Piano(Easel e)
    {
        e.Shadow(-4.2, 7.8, 1.9, 1, 1);
        e.Front(
            (-3.3, 0, 8),
            () =>
            {
                // The raised lid and its prop come first, so that the body covers the edge where
                // they meet it.
                e.Turned("M-70 -100L86 -178L92 -172L-50 -100Z", 0x585070, 0x181428);
                e.Draw("M52 -100L62 -160", 0x181428, 3);
                e.Turned(
                    "M-84 -102H80Q100 -100 98 -68H78L74 0H68L64 -68H-62L-66 0H-72L-76 -68H-104V-80H-84Z",
                    0x201C30,
                    0x504868,
                    0x181428,
                    0x282038
                );
                e.Draw("M-103 -82H-85", 0xFFFFFF, 4);
                e.Draw("M-80 -98H80", 0x80E0C8FF, 1.5);
            }
        );
    }
}
