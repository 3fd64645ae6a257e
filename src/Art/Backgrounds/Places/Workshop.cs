/*
 * Paints a workshop interior with the bay outside. Paint starts with the view and the floor, puts
 * the room with its back wall, windows and tools inside e.Gloss, and then sets the girders, hoist,
 * forge, table and drums in front. BackWall and Tools draw in the local units of a wall, 100 to
 * the unit with y running down, while the other helpers place themselves in the room. Light comes
 * last, so that lamps and sunbeams lie over the things they fall on.
 */
namespace Art.Backgrounds;

/// <summary>The practice shop of 鉄橋工業: brick, steel, tools and a forge.</summary>
static class Workshop
{
    const uint Steel = 0xE87828;

    public static void Paint(Easel e)
    {
        e.Camera(40, 510);
        e.Outside(e.Bay);
        e.Boards(-5, 5, 2, 10, 2, 2, 0xA0A4A4, 0x909698);
        e.Level(
            (0, 0, 10),
            () =>
            {
                for (int i = 0; i < 40; i++)
                    e.Oval(e.Any(-450, 450), e.Any(50, 700), e.Any(8, 50), e.Any(8, 40), 0x10282028);
                e.Draw("M-210 0V760M230 0V760", 0xD0F0C030, 9);
            }
        );
        e.Gloss(
            0.16,
            () =>
            {
                e.Room(-5, 5, 10, 5, 0xC0B8A8, 0x5C7078, 1.1, 0x586068);
                // Starts at the wall's top left corner, so the drawing spans 1000 by 500 units.
                // The windows have to come later, as the bricks run on behind them.
                e.Front((-5, 5, 10), () => BackWall(e));
                e.Window((-3.6, 3.7, 10), (3.6, 3.7, 10), 0.9, 12, 2, 0x48505C);
                foreach (double z in (double[])[4.9, 7.4])
                    e.Window((-5, 1.5, z), (-5, 1.5, z + 2), 2.3, 4, 4, 0x48505C);
                e.Side((5, 3, 9.2), () => Tools(e));
            }
        );
        // Two patches of light to a window: the windows start at z 4.9 and 7.4 and are 2 long, so
        // the patches start 1 apart.
        foreach (double z in (double[])[4.9, 5.9, 7.4, 8.4])
            e.Patch((-5, 1.5, z), 2.3, 0.9);
        Girders(e);
        Hoist(e);
        Forge(e);
        e.Table(3.5, 5, 1.3, 0.9, 3.4, 0xB88850, 0x404850, 0.1);
        e.Box((3.7, 0.9, 7), 0.35, 0.22, 0.3, 0x4878A0);
        e.Box((3.65, 0.9, 5.3), 0.55, 0.24, 0.3, 0xD03830);
        // 1.14 is the top of the red box, 0.9 + 0.24, and the negative sag bends the cord up into
        // a handle.
        e.Cord((3.8, 1.14, 5.4), (4.05, 1.14, 5.4), -0.07, 0, 0x303038, 0.02);
        OilDrums(e);
        e.Ball((2.5, 0, 4.8));
        e.Pendant((-0.9, 3.4, 7.1), 4.1, 3.6);
        e.Pendant((2.8, 3.2, 7.1), 4.1, 3.6);
        e.Sunbeams(-5, 1.5, 2.3, 1.9, 4.9, 7.4);
    }

    static void Girders(Easel e)
    {
        // Far frame first, so that the nearer one covers it. The right upright starts at 4.74,
        // which makes its width of 0.26 end at the wall, x 5.
        foreach (double z in (double[])[9.5, 7])
        {
            e.Block(-5, z, 0.26, 5, 0.26, Steel);
            e.Block(4.74, z + 0.2, 0.26, 5, 0.26, Steel);
            e.Box((-5, 4.1, z), 10, 0.34, 0.26, Steel);
            e.Front(
                (-5, 4.44, z),
                () =>
                {
                    // x % 44 is 20 and 42 in turn, which staggers the rivets in two rows, 7 and 27
                    // units below the beam's top.
                    for (int x = 20; x < 1000; x += 22)
                        e.Oval(x, x % 44 == 20 ? 7 : 27, 2, 2, 0x8C4018);
                }
            );
        }
    }

    static void Hoist(Easel e)
    {
        // Hangs from the underside of the nearer beam, y 4.1 at z 7, so it has to follow Girders
        // and move with that beam.
        e.Front(
            (-3.25, 4.1, 7),
            () =>
            {
                e.Rect(-22, 0, 44, 30, 0xF0C030, 5);
                // y grows by 7 and so turns from even to odd, which shows the links broadside and
                // edge-on by turns.
                for (int y = 32; y < 120; y += 7)
                    e.Oval(0, y, y % 2 == 0 ? 2.8 : 1, 4.6, 0x383840, 1.4);
                e.Draw("M0 120V132C16 136 14 156 0 155Q-9 154 -10 145", 0xD8A828, 5);
            }
        );
    }

    static void OilDrums(Easel e)
    {
        foreach (var (x, z, color) in ((double, double, uint)[])[(-3.2, 4.6, 0x3868A8), (3, 8.8, 0x48886C)])
        {
            e.Shadow(x - 0.3, z - 0.1, 0.6, 0.9, 0.4);
            e.Front(
                (x, 0, z),
                () =>
                {
                    e.Turned("M-30 -88H30V0Q0 12 -30 0Z", color, Easel.Mix(color, 0xFFFFFF, 0.35), color, 0x202840);
                    e.Oval(0, -88, 30, 5, Easel.Mix(color, 0xFFFFFF, 0.3));
                    e.Draw("M-30 -58Q0 -50 30 -58M-30 -28Q0 -18 30 -28", 0x70101828, 2);
                }
            );
        }
    }

    static void BackWall(Easel e)
    {
        // Odd courses start half a brick in. Bricks of 26.5 by 10.5 in steps of 28 by 12 leave
        // joints of 1.5, and the 32 courses end at 388.5, close to the 1.1 above the floor that
        // e.Room is given.
        for (int row = 0; row < 32; row++)
        for (int x = row % 2 * 14; x < 975; x += 28)
            e.Rect(x, 6 + row * 12, 26.5, 10.5, Easel.Mix(0xB87050, 0x8C5444, e.Any(0, 1)));
        e.Wash(0, 0, 1000, 200, 0x80201828, 0x01201828);
        e.Rect(335, 205, 330, 295, 0x404850);
        for (int y = 215; y < 500; y += 12)
            e.Wash(345, y, 310, 11.5, 0xC0C8CC, 0x98A4AC);
        e.Crest(3, 500, 320, 130, 0x90E87828);
        e.Rect(385, 148, 230, 48, 0xFFFFF4);
        e.Write("安全　第一", 500, 172, 34, 0x283830);
        e.Draw("M489 172H511M500 161V183", 0x289858, 8);
        e.Banner(3, 770, 170, 90);
        e.Notice(680, 310, 30);
    }

    static void Tools(Easel e)
    {
        e.Rect(0, 30, 400, 150, 0xC8A878);
        // Two rows of 13: i % 13 is the column, and the whole-number i / 13 the row, at y 46 or
        // 114. The lambda captures i itself, so e.Moved has to run it before i changes.
        for (int i = 0; i < 26; i++)
            e.Moved(
                18 + i % 13 * 30,
                46 + i / 13 * 68,
                () =>
                {
                    e.Line(0, 4, 0, 42, i % 3 == 1 ? 0xC84030u : 0x586070, 4.5);
                    e.Draw(
                        (i % 3) switch
                        {
                            0 => "M-6 -4V4Q0 10 6 4V-4",
                            1 => "M-8 2H8",
                            _ => "M-6 44L0 14L6 44",
                        },
                        0x485060,
                        i % 3 == 1 ? 8 : 4
                    );
                },
                0,
                e.Any(0.85, 1.25)
            );
    }

    static void Forge(Easel e)
    {
        // The flue starts at 2.2, below the hood's top at 1.6 + 0.72 = 2.32, so the hood painted
        // after it hides its end.
        e.Rod((-3.6, 2.2, 8.8), (-3.6, 5, 8.8), 0.42, 0x687078);
        e.Block(-4.4, 8.3, 1.6, 1.6, 1.3, 0x786058);
        e.Front(
            (-3.6, 1.6, 8.3),
            () =>
            {
                e.Turned("M-90 0L-24 -72H24L90 0Z", 0x98A0A8, 0x586068, 0x383C48);
                // The glowing mouth, 44 to a side, goes inside this dark one of 54 and leaves a
                // rim of 10.
                e.Draw("M-54 104V62A54 42 0 0 1 54 62V104Z", 0x382828);
                e.Glowing(() => e.Turned("M-44 100V64A44 34 0 0 1 44 64V100Z", 0xD83810, 0xFFA030, 0xFFF0A0, 0xFFA030, 0xD83810));
                for (int i = 0; i < 14; i++)
                    e.Oval(e.Any(-38, 38), e.Any(92, 100), 6, 4, 0x702018);
            }
        );
        e.Block(-2.9, 6.9, 0.45, 0.45, 0.4, 0x8C6844);
        // The anvil stands on the block: 0.45 is the block's height, and -2.68 is about its
        // middle, -2.9 + 0.225.
        e.Front((-2.68, 0.45, 7), () => e.Turned("M-18 0L-9 -10V-18Q-30 -20 -42 -31H28V-20L9 -17V-10L18 0Z", 0x98A0B0, 0x485060, 0x303440));
        e.Pool((-3.5, 0.6, 8), 2.4, 0xFF8030, 0.5);
        e.Halo((-3.6, 0.85, 8.3), 1.3, 0xFF8030, 0.6);
    }
}
