/*
 * Paints two halls that share their court lines and roof trusses. Paint draws a school gym with
 * windows, a stage and equipment, and by night turns on its lamps. Arena draws a match night, with
 * Crowd, Boards, Scoreboard and Floodlight adding the stands, hoardings, display and beams. Both
 * lay the floor and its lines first, then the surroundings inside Gloss, then the roof and lights.
 * Lines and Roof take their sizes as arguments, so a change to either shows in both halls.
 */
using static Art.Backgrounds.Easel;

namespace Art.Backgrounds;

/// <summary>A school's gym on a weekday, and the league's arena on the night of a match.</summary>
static class Gymnasium
{
    public static void Paint(Easel e)
    {
        e.Camera(60, 540);
        e.Outside(e.Sky);
        e.Boards(-9, 9, 2.5, 20, 0.2, 3.2, 0xEEBE78, 0xDCA45C);
        e.Level((0, 0, 18), () => Lines(e, 750, 0xE0FFFFFF));
        e.Level((0, 0, 18), () => e.Draw("M-450 -100V1500M450 -100V1500M-450 500H450", 0xA02C8C64, 5));
        // Shared by the windows, the light patches and the sunbeams, which keeps the light lined
        // up with the glass.
        double[] panes = [8, 11, 14, 17];
        e.Gloss(
            0.3,
            () =>
            {
                e.Room(-9, 9, 20, 8.5, 0xF0EAD8, 0xC89860, 3, 0x8C98A4);
                foreach (double z in panes)
                foreach (int x in (int[])[-9, 9])
                {
                    e.Window((x, 4.2, z), (x, 4.2, z + 2.4), 2.9, 3, 3, 0xC8D0D8, 0.08);
                    e.Window((x, 0.25, z), (x, 0.25, z + 2.4), 0.55, 8, 1, 0x8890A0);
                }
                e.Front((0, 6.4, 20), () => Stage(e));
                foreach (int side in (int[])[-1, 1])
                {
                    e.Box((side * 8.5 - 0.5, 3.1, 4), 1, 0.25, 16, 0xE0DCD0);
                    e.Grid((side * 8, 3.35, 6), (side * 8, 3.35, 20), (0, 0.95, 0), 44, 1, 0.035, 0x6C8494);
                    e.Grid((side * 8.9, 0.1, 12), (side * 8.9, 0.1, 14), (0, 2.6, 0), 2, 13, 0.05, 0xE8C088);
                }
                e.Goal(-1.5, 18);
            }
        );
        foreach (double z in panes)
            for (int part = 0; part < 3; part++)
                e.Patch((-9, 4.3, z + part * 0.8), 2.7, 0.72);
        Roof(e, 9, 20, 7.4, e.Hour.IsNight);
        if (e.Hour.IsNight)
            e.Pool((0, 0, 8), 9, 0xFFE8B8, 0.45, 0.5);
        e.Block(5.6, 11, 2, 0.45, 1.3, 0x3C78C0, 0x5C9CE0);
        e.BallCart(-5.4, 8);
        e.Bench(4.2, 7.4, 1.8, 0xD8A868);
        e.Cone(-3.6, 9.5);
        e.Cone(-4.6, 12);
        e.Ball((3.3, 0, 6));
        e.Sunbeams(-9, 4.3, 2.7, 2.2, panes);
    }

    static void Stage(Easel e)
    {
        e.Rect(-480, -20, 960, 560, 0xA87848);
        e.Wash(-450, 10, 900, 530, 0x281828, 0x584048);
        // Strips are 31 wide at steps of 30, so a one-unit overlap hides the seams.
        for (int x = -450; x < 450; x += 30)
            e.Moved(x, 10, () => e.Turned(x is < -300 or >= 300 ? "M0 0H31V530H0Z" : "M0 0H31V90H0Z", 0x24346C, 0x3C58A4, 0x1C2854));
        e.Rect(-450, 96, 900, 8, 0xE0B858);
        e.Rect(-480, 540, 960, 100, 0xB88450);
        e.Clock(0, -52, 30);
        e.Rect(-800, 20, 250, 190, 0x6C4C34);
        e.Rect(-790, 30, 230, 170, 0xF8F0D8);
        e.Write("一球入魂", -675, 115, 50, 0x383038);
        for (int school = 1; school <= 5; school++)
            e.Banner(school, -330 + school * 110, 130, 86);
    }

    public static void Arena(Easel e)
    {
        e.Camera(0, 560);
        e.Outside(() => { });
        // Fills the whole width with night colours in place of a view, as the action given to
        // Outside is empty.
        e.Glowing(() => e.Wash(-e.Half, 0, e.Half * 2, Height, 0x0C1234, 0x283870, 0x141C40));
        e.Boards(-16, 16, 2.5, 24, 1, 1, 0x5CB4D8, 0x54ACD4);
        e.Level(
            (0, 0, 21),
            () =>
                e.Glowing(() =>
                {
                    e.Draw("M-650 0A500 500 0 0 0 -150 500H150A500 500 0 0 0 650 0Z", 0xB0C87850);
                    Lines(e, 1000, 0xD0E0E8F8);
                })
        );
        e.Gloss(
            0.3,
            () =>
            {
                Crowd(e);
                // The haze stands at 23.5, between the front row at 24 and the hoardings at 23.
                // Drawn in this order, it dims the crowd but not the boards.
                e.Front((-30, 12, 23.5), () => e.Glowing(() => e.Wash(0, 0, 6000, 1200, 0x01283870, 0x60283870, 0x505870B0)));
                // This is the class's own method for the hoardings, not the Easel's floor method
                // of the same name.
                Boards(e);
                e.Goal(-1.5, 21);
            }
        );
        Roof(e, 26, 36, 13, isLit: false);
        Scoreboard(e);
        e.Pool((0, 0, 5.5), 8, 0xFFF0B0, 0.5, 0.2);
        foreach (double x in (double[])[-15, -9.5, -4.8, 4.8, 9.5, 15])
            Floodlight(e, x);
    }

    static void Boards(Easel e)
    {
        for (int i = 0; i < 10; i++)
            e.Front(
                (-20 + i * 4, 1, 23),
                () =>
                    e.Glowing(() =>
                    {
                        // School numbers count from 1 but the Schools list from 0, hence i % 5 + 1
                        // here and i % 5 for the name. The list must hold at least five.
                        e.Wash(0, 0, 396, 100, Props.ColorOf(i % 5 + 1), Mix(Props.ColorOf(i % 5 + 1), 0x101838, 0.4));
                        e.Crest(i % 5 + 1, 60, 50, 70, 0xFFFFFF);
                        e.Write(Interface.Look.Schools[i % 5].Name, 235, 50, 54, 0xFFFFFF);
                    })
            );
    }

    static void Scoreboard(Easel e)
    {
        e.Front(
            (0, 11.6, 27),
            () =>
                e.Glowing(() =>
                {
                    foreach (var (school, x) in ((int, int)[])[(1, -1900), (2, -1400), (3, -900), (4, 900), (5, 1400)])
                        e.Banner(school, x, 0, 190);
                    e.Rect(-400, 0, 800, 310, 0x3C4878, 14);
                    e.Rect(-386, 14, 772, 282, 0x080C20, 8);
                    e.Write("環湾リーグ", 0, 84, 84, 0xFFE060);
                    e.Write("HOME　20:00　AWAY", 0, 210, 62, 0x90E8FF);
                })
        );
    }

    static void Floodlight(Easel e, double x)
    {
        // The beam leans inwards as it falls: a lamp at x = 15 lights the floor at 5.25, 7 m
        // nearer the viewer.
        e.Shaft((x, 9.6, 21), 1, (x * 0.35, 0, 14), 6, 0xC8E0FF, 0.2);
        e.Front(
            (x, 9.8, 21),
            () =>
                e.Glowing(() =>
                {
                    e.Rect(-72, -26, 144, 84, 0x202848, 8);
                    for (int i = 0; i < 8; i++)
                        e.Oval(-51 + i % 4 * 34, i / 4 * 34, 14, 14, 0xFFFFFF);
                })
        );
        e.Halo((x, 9.6, 21), 3.2, 0xC8E0FF);
    }

    static void Crowd(Easel e)
    {
        // The back row goes first, so that each row hides the feet of the one behind.
        for (int row = 14; row >= 0; row--)
        {
            double z = 24 + row * 0.8;
            // Rows rise by 0.56, with a further 0.9 from row 8 on for an upper tier: row 7 is at
            // 4.82 and row 8 at 6.28. Row 8 gets a taller front of 1.3 to fill most of that step.
            double y = 0.9 + row * 0.56 + (row > 7 ? 0.9 : 0);
            // Widens with distance, from 20.64 at z = 24 to about 30.3 at z = 35.2, so that the
            // farther rows still fill the view.
            double half = z * 0.86;
            e.Box((-half, y - (row == 8 ? 1.3 : 0.6), z), half * 2, row == 8 ? 1.3 : 0.6, 0.8, 0x50588C);
            e.Front(
                (0, y, z),
                () =>
                {
                    for (double x = -half * 100; x < half * 100; x += e.Any(46, 62))
                    {
                        // Leaves aisles 100 wide centred on 450, 1350 and so on, to both sides. At
                        // x = -1340 the remainder is 440, 10 from the centre, so that seat stays
                        // empty.
                        if (Math.Abs(Math.Abs(x) % 900 - 450) < 50)
                            continue;
                        uint shirt = e.AnyOf(
                            Props.ColorOf((int)(Math.Abs(x + 4500) / 900) % 5 + 1),
                            Props.ColorOf(x < 0 ? 1 : 5),
                            0xF0F0F0u
                        );
                        double top = e.Any(-62, -48);
                        // The height is -top, so the body ends on the row's floor at y = 0
                        // whatever size was drawn.
                        e.Rect(x - 20, top, 40, -top, shirt, 12);
                        e.Oval(x, top - 12, 12, 13, e.AnyOf(0x382830u, 0x604030u, 0x202030u));
                        e.Oval(x, top - 8, 9, 9, 0xFFD8B8);
                        if (e.Any(0, 1) < 0.1)
                            e.Glowing(() => e.Line(x + 20, top - 10, x + 28, top - 44, Mix(shirt, 0xFFFFFF, 0.55), 7));
                    }
                }
            );
        }
    }

    /// <summary>The court's lines, from the goal line at the origin towards the viewer.</summary>
    static void Lines(Easel e, double half, uint color)
    {
        // The arcs of 500 start from points 150 either side of the middle, so the area's line
        // meets the goal line at 650.
        e.Draw("M-650 0A500 500 0 0 0 -150 500H150A500 500 0 0 0 650 0", color, 8);
        e.Oval(0, 1250, 260, 260, color, 7);
        e.Line(-half, 0, half, 0, color, 8);
        e.Line(-half, 1250, half, 1250, color, 7);
        e.Line(-half, 0, -half, 1500, color, 8);
        e.Line(half, 0, half, 1500, color, 8);
    }

    static void Roof(Easel e, double half, double far, double y, bool isLit)
    {
        // Trusses go from far to near in the rear half: 19, 16 and 13 for a depth of 20, and six
        // from 35 to 20 for a depth of 36.
        for (double z = far - 1; z > far * 0.5; z -= 3)
        {
            e.Rod((-half, y, z), (half, y, z), 0.13, 0x5C7484);
            e.Rod((-half, y + 1, z), (half, y + 1, z), 0.13, 0x5C7484);
            // One brace per metre, alternately rising and falling between the two rails. half
            // should be a multiple of 0.5 for the last one to end at the wall.
            for (int i = 0; i < half * 2; i++)
                e.Rod((i - half, y + i % 2, z), (i - half + 1, y + 1 - i % 2, z), 0.07, 0x5C7484);
            if (isLit)
                foreach (int x in (int[])[-5, 5])
                    e.Pendant((x, y - 0.4, z), y, 1.6, 0xC8D0D8);
        }
    }
}
