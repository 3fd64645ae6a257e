/*
 * Paints a team's room, building it up from the window view and floor through the walls to the
 * loose things on tables and floor. Paint places everything in metres and hands the flat, detailed
 * surfaces to BackWall, Lockers and Shelf. Those three draw in hundredths of a metre from the
 * origin that Front or Side sets, with y growing downwards. Later calls cover earlier ones, so a
 * new object belongs after whatever it stands in front of.
 */
using static Art.Backgrounds.Easel;

namespace Art.Backgrounds;

/// <summary>The club's room: lockers, the tactics board, and what a team leaves lying about.</summary>
static class Clubroom
{
    public static void Paint(Easel e)
    {
        e.Camera(-40, 480);
        e.Outside(e.Bay);
        e.Boards(-3, 3.3, 2, 6.4, 0.45, 0.45, 0xA8B4B0, 0x94A4A4);
        e.Gloss(
            0.18,
            () =>
            {
                e.Room(-3, 3.3, 6.4, 3, 0xEEE6D0, 0x7C9CB8, 1, 0xD8D0C0);
                e.Window((-3, 1.1, 3.7), (-3, 1.1, 5.7), 1.35, 2, 2, 0x9C7850, 0.07);
                e.Front((-3, 3, 6.4), () => BackWall(e));
                e.Block(2.75, 2.9, 0.55, 1.95, 3.4, 0x8CA4BC);
                // The origin is the far upper corner of the block, which spans z = 2.9 to 6.3, and
                // x runs towards the viewer along its face.
                e.Side((2.75, 1.95, 6.3), () => Lockers(e));
            }
        );
        // The two patches match the window's two columns of panes, and Sunbeams below repeats
        // their sill, height, width and positions. Change them together.
        e.Patch((-3, 1.15, 3.75), 1.25, 0.9);
        e.Patch((-3, 1.15, 4.75), 1.25, 0.9);
        // Far beam first. Their tops at 2.86 + 0.14 = 3 meet the ceiling, and 6.3 is the full
        // width from -3 to 3.3.
        foreach (double z in (double[])[5.6, 4.4, 3.2])
            e.Box((-3, 2.86, z), 6.3, 0.14, 0.14, 0x8C6C4C);
        e.Box((2.8, 1.95, 5.2), 0.5, 0.34, 0.6, 0xC8A06C);
        e.Box((2.8, 1.95, 4.2), 0.5, 0.24, 0.7, 0xD8B480);
        Shelf(e);
        e.BallCart(1.6, 5.5);
        e.Table(-2.9, 3.7, 0.8, 0.72, 1.3, 0xC89860, 0x606878);
        // Anything on this table uses y = 0.72, the table's height, and the farther object at z =
        // 4.5 is drawn before the nearer one at 3.85.
        e.Front(
            (-2.5, 0.72, 4.5),
            () =>
            {
                e.Draw("M-10 -20Q0 -42 10 -20", 0x403830, 1.6);
                e.Turned("M-14 0Q-18 -22 0 -23Q12 -23 14 -13L23 -21L25 -19L15 -4L14 0Z", 0xFFE8A0, 0xD8A840, 0x8C6428);
            }
        );
        e.Box((-2.55, 0.72, 3.85), 0.3, 0.04, 0.24, 0xD85050, 0xFFF8E8);
        e.Table(1.75, 3.3, 0.4, 0.42, 1.7, 0x4C8CD0, 0x8890A0, 0.05);
        e.Box((1.78, 0.42, 3.5), 0.34, 0.07, 0.3, 0xFFFFFF);
        foreach (double z in (double[])[4.6, 4.3])
            e.Front((1.95, 0.42, z), () => e.Turned("M-4 0V-17L-2 -20V-24H2V-20L4 -17V0Z", 0xFFF090, 0xF0C020, 0xB08018));
        e.Cone(-1.5, 5.7);
        e.Ball((-1.6, 0, 4.1));
        e.Pendant((0, 2.6, 4.5), 3, 3.6);
        e.Sunbeams(-3, 1.15, 1.25, 0.9, 3.75, 4.75);
    }

    static void Lockers(Easel e)
    {
        // Seven doors at 48.5 take 339.5 units, which fills the 3.4 m block. Adding a door means
        // narrowing the step or lengthening the block.
        foreach (var (i, number) in ((string[])["1", "4", "7", "9", "11", "", ""]).Index())
            e.Moved(
                i * 48.5,
                0,
                () =>
                {
                    e.Rect(2, 4, 44, 184, 0x54687C);
                    e.Wash(3, 5, 42, 182, 0xB4C8DC, 0x8CA4C0);
                    e.Draw("M12 16H36M12 21H36M12 26H36M12 164H36M12 169H36M39 92V108", 0x485868, 1.8);
                    e.Rect(13, 40, 22, 16, 0xFFFFFF);
                    e.Write(number, 24, 48, 13, 0x203860);
                    // True for positions 1 and 4, the doors numbered 4 and 11, because i counts
                    // from zero and is not the locker's number.
                    if (i % 3 == 1)
                        e.Notice(10, 68, 20);
                }
            );
    }

    static void BackWall(Easel e)
    {
        // The shadow lies 3 right of and 5 below the board, and has to be painted first to show
        // just at those edges.
        e.Rect(203, 85, 204, 118, 0x38201830);
        e.Rect(200, 80, 204, 118, 0xA8B0BC, 2);
        e.Wash(204, 84, 196, 110, 0xFFFFFF, 0xE8F0F4);
        e.Draw("M216 106H388V186H216ZM302 106V186M216 124A24 22 0 0 1 216 168M388 124A24 22 0 0 0 388 168", 0x8898A8, 1);
        e.Draw("M262 166Q300 110 346 130L338 122M346 130L336 133", 0xE07070, 1.2);
        for (int i = 0; i < 10; i++)
            e.Oval(228 + i * 16, e.Any(114, 178), 2.8, 2.8, i % 2 == 0 ? 0x3070D0u : 0xE05050);
        e.Write("めざせ 環湾リーグ優勝", 302, 95, 10, 0x304880);
        e.Clock(302, 48, 14);
        // Runs from 1 because school numbers start there. The banners stand at 43 to 159, left of
        // the board's edge at 200.
        for (int school = 1; school <= 5; school++)
            e.Banner(school, 14 + school * 29, 44, 24);
        for (int i = 0; i < 2; i++)
            e.Moved(
                455 + i * 62,
                92,
                () =>
                {
                    e.Draw("M-20 4L0 -6L20 4M0 -6V-14", 0x606060, 1.2);
                    e.Turned("M-8 0Q0 7 8 0L21 4L31 22L21 27L17 20V62H-17V20L-21 27L-31 22L-21 4Z", 0x4C94F0, 0x1E6FD9, 0x3480E4, 0x134C9C);
                    e.Write(i == 0 ? "7" : "4", 0, 32, 24, 0xFFFFFF);
                }
            );
        e.Notice(168, 118, 24);
    }

    static void Shelf(Easel e)
    {
        e.Block(-2.85, 6, 1.4, 1.6, 0.4, 0xA87C4C);
        e.Front(
            (-2.85, 1.6, 6),
            () =>
            {
                for (int row = 0; row < 4; row++)
                {
                    e.Wash(5, 5 + row * 39, 130, 34, 0x382828, 0x6C4C34);
                    // Even rows are filled up to 125 and hold 17 books. Odd rows stop before 85
                    // and hold 12, which leaves a bare end.
                    for (double x = 7; x < 125 - row % 2 * 40; x += 7)
                    {
                        double high = e.Any(22, 30);
                        // Subtracting the height from the shelf line keeps the feet level whatever
                        // Any returns: in row 0 a book of 22 runs from 17 to 39, one of 30 from 9
                        // to 39.
                        e.Rect(x, 39 + row * 39 - high, 6.4, high, Mix(e.AnyOf(0x3870C0u, 0xE8E0C8u, 0xC85850u, 0x58A078u), 0x605050, 0.2));
                        e.Rect(x + 1.2, 22 + row * 39, 4, 7, 0xF0F0E8);
                    }
                }
                // These stand on top of the shelf: Front's origin is at the block's height of 1.6,
                // and the shapes rise into negative y. The last argument scales them.
                foreach (var (x, size) in ((int, double)[])[(30, 1), (72, 0.7), (108, 0.8)])
                    e.Moved(
                        x,
                        0,
                        () =>
                        {
                            e.Draw("M-9 -34C-20 -36 -18 -22 -6 -21M9 -34C20 -36 18 -22 6 -21", 0xD8A838, 1.8);
                            e.Turned("M-11 -38H11Q10 -18 2 -16V-10L7 -7H-7L-2 -10V-16Q-10 -18 -11 -38Z", 0xFFF4B0, 0xE8B840, 0x986820);
                            e.Rect(-9, -7, 18, 7, 0x403030);
                        },
                        0,
                        size
                    );
            }
        );
    }
}
