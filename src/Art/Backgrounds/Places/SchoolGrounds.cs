/*
 * Paints five courts by the bay: Beach, Birches, Works, Terrace and Temple. Each first calls the
 * private Distance, which sets the camera and paints the bay, then runs the scene's own shore
 * action with the buildings. After that come the near ground, the court lines and the things that
 * stand on them, as later paint covers what is already there. School, Hedge, Fence and Court are
 * shared between scenes, while Surf takes the place of the plain ground in Beach.
 */
using static Art.Backgrounds.Easel;

namespace Art.Backgrounds;

/// <summary>Each school's own court by the bay, with its building on the left. The middle stays free for people.</summary>
static class SchoolGrounds
{
    /// <summary>
    /// The z of the near ground's back edge and of the fence on it. Hedge plants its bushes at 30,
    /// so Far has to stay below that for the fence to stand in front of them.
    /// </summary>
    const double Far = 24;

    public static void Beach(Easel e)
    {
        Distance(
            e,
            () =>
            {
                Harbour.Lighthouse(e, (40, -1, 80));
                // The land ends at x -15, which leaves the sea open on the right.
                e.Ground(-200, -15, 15, 70, 0xF0DCB0, 0xA8C078);
                School(e, 1, 0xFAFAF4, 0x2C78D8);
                for (int i = 0; i < 4; i++)
                    e.Bush((-34 + i * 5, 0, 38), 4.2);
                e.Pine((-13.6, 0, 29), 5);
            }
        );
        Surf(e);
        Court(e, 0xC83C84E0);
        // Level counts y from its spot towards the viewer, so the 22 footprints lead from z 12 to
        // 3.6.
        e.Level(
            (0, 0, 12),
            () =>
            {
                // i % 2 * 20 shifts alternate prints sideways like left and right feet, and the
                // square term bends the trail: x goes 330, 340.9, 311.6 and ends at 116.9.
                for (int i = 0; i < 22; i++)
                    e.Oval(330 - i * 9 + i % 2 * 20 - i * i * 0.1, i * 40, 5, 11, 0x50A07850);
            }
        );
        e.Goal(5.2, 12, 0x2C78D8);
        e.Shadow(-5.9, 7.4, 1.6, 0.4, 1.2);
        e.Table(-6.4, 8.3, 1.7, 0.44, 0.42, 0xC89860, 0xF8F8F0, 0.05);
        e.Post(-5.9, 8, 1.9, 0.05, 0xE8E0D0);
        // The parasol's canopy comes after its pole, to hide the pole's tip. It is tilted by -5
        // degrees and shrunk to 0.8 of the drawn size.
        e.Front(
            (-5.9, 1.6, 8),
            () =>
                e.Moved(
                    0,
                    0,
                    () =>
                    {
                        e.Turned(
                            "M-140 0Q-100 -62 0 -66Q100 -62 140 0Q112 -10 86 4Q58 -8 30 6Q0 -6 -30 6Q-58 -8 -86 4Q-112 -10 -140 0Z",
                            0xFFFFFF,
                            0xFFFFFF,
                            0xB8C8E0
                        );
                        e.Turned(
                            "M0 -66Q-66 -54 -86 4Q-58 -8 -30 6Q-24 -44 0 -66Q24 -44 30 6Q58 -8 86 4Q66 -54 0 -66Z",
                            0x4C9CF8,
                            0x1858B0
                        );
                    },
                    -5,
                    0.8
                )
        );
        e.Block(-4.3, 7.6, 0.55, 0.36, 0.35, 0x3C84E0, 0xFFFFFF);
        e.Ball((3.4, 0, 6.4));
        e.Gulls(420, 240);
        e.StreetLamp((-5.6, 0, 12));
    }

    public static void Birches(Easel e)
    {
        Distance(
            e,
            () =>
            {
                e.Ground(-200, -9, 15, 70, 0x90C470, 0x68A860);
                School(e, 2, 0xF2E6CC, 0x2F7D5C);
                e.ClockTower((-19, 0, 44));
                Hedge(e);
            }
        );
        e.Ground(-60, 60, 2.5, Far, 0x94CC68, 0x58A858);
        // Stripes 1.5 deep with 1.5 between them: z runs 3, 6 and so on to 21, and the rectangle
        // reaches from z + 1.5 forward to z.
        for (double z = 3; z < Far - 2; z += 3)
            e.Level((0, 0, z + 1.5), () => e.Rect(-4000, 0, 8000, 150, 0x18FFFFD0));
        Court(e, 0xE0FFFFFF);
        Fence(e, 0xFFFFFF);
        e.Goal(4.6, 17, 0x2F7D5C);
        e.Bench(-7, 11, 1.8, 0xB88858);
        e.StreetLamp((-4.9, 0, 12));
        foreach (var (x, z) in ((double, double)[])[(13, 18), (-12.5, 15), (8.6, 12), (-6.6, 8.6), (6.3, 8)])
            e.Birch((x, 0, z), 7);
        e.Ball((3.6, 0, 7));
    }

    public static void Works(Easel e)
    {
        Distance(
            e,
            () =>
            {
                e.Front((48, -1, 80), () => e.Draw(Landmarks.Bridge, 0xEE7428, 2.6), 26);
                e.Ground(-200, -9, 15, 70, 0xB0B0B0, 0x909098);
                Bridge.Chimney(e, (-27, 0, 72));
                Bridge.Chimney(e, (-36, 0, 72));
                School(e, 3, 0xC07C5C, 0x485058);
            }
        );
        e.Ground(-60, 60, 2.5, Far, 0xB4B8BC, 0x8C929C);
        Court(e, 0xE0FFB04A);
        // The fine mesh goes first, with cells of about 0.31 by 0.3, then the heavy frame over it,
        // with one post to ten cells.
        e.Grid((-40, 0, Far), (40, 0, Far), (0, 2.4, 0), 260, 8, 0.012, 0x80485460);
        e.Grid((-40, 0, Far), (40, 0, Far), (0, 2.4, 0), 26, 1, 0.07, 0x586470);
        e.Goal(4.6, 17, 0xEE7428);
        e.Block(-12.5, 15, 4.5, 2.3, 2.4, 0x3C7898);
        e.Grid((-12.4, 0.1, 14.98), (-8.1, 0.1, 14.98), (0, 2.1, 0), 22, 1, 0.05, 0x2C5C78);
        foreach (double x in (double[])[-6.9, 5.5])
        {
            foreach (double side in (double[])[0, 1.1])
                e.Shadow(x + side, 8.5, 0.3, 5, 0.3);
            // Zigzag braces: i % 2 swaps the ends, so brace 0 rises from left to right and brace 1
            // starts where it ended, at 1.04. Five of them reach 5.2, the underside of the cross
            // beam painted after the loop.
            for (int i = 0; i < 5; i++)
                e.Rod((x + 0.15 + i % 2 * 1.1, i * 1.04, 8.6), (x + 1.25 - i % 2 * 1.1, i * 1.04 + 1.04, 8.6), 0.11, 0xD86420);
            // The columns follow the braces to cover their ends, and the footing then covers the
            // columns' feet.
            Bridge.Column(e, x, 8.5);
            Bridge.Column(e, x + 1.1, 8.5);
            e.Block(x - 0.15, 8.3, 1.7, 0.35, 0.7, 0xB8B8B8);
            e.Shine((x + 0.7, 4, 8.3), 4);
        }
        e.Box((-7.6, 5.2, 8.5), 15.2, 0.4, 0.3, 0xEE7428);
        e.Cone(-4, 9);
        e.Cone(4.2, 10.5);
        e.Ball((3.6, 0, 7));
    }

    public static void Terrace(Easel e)
    {
        Distance(
            e,
            () =>
            {
                e.Ground(-200, -9, 15, 70, 0x98C088, 0x68A070);
                // The dome stands at z 46, behind the school at 44, so it has to be painted first.
                e.Front(
                    (-23, 10.4, 46),
                    () =>
                    {
                        e.Turned("M-460 0A460 460 0 0 1 460 0Z", 0xFFFFFF, 0xE0D4F4, 0x8C78B8);
                        e.Draw("M40 -458Q230 -330 250 0H130Q120 -300 -20 -458Z", 0x483878);
                    }
                );
                School(e, 4, 0xF8ECF4, 0x8A46C8);
                Hedge(e);
            }
        );
        e.Boards(-30, 30, 2.5, Far, 1.2, 1.2, 0xE8DCF0, 0xD0C0E4);
        e.Level((0, 0, 8), () => e.Crest(4, 0, 0, 620, 0x508A46C8));
        Court(e, 0xE0FFFFFF);
        Fence(e, 0xFFF4FA);
        e.Goal(4.6, 17, 0x8A46C8);
        foreach (int side in (int[])[-1, 1])
        {
            e.Dapple(side * 8 + 1, 10, 2.4);
            e.Front(
                (side * 8.4, 0, 11),
                () =>
                {
                    e.Turned("M-24 2Q-8 -60 -14 -200L-90 -330H-76L0 -230L70 -350H82L14 -200Q8 -60 26 2Z", 0x8C6460, 0x483040);
                    e.Leaves(0, -400, 230, 130, 10, 0xC868A0, 0xFFE8F4);
                    e.Grass(0, 3, 40);
                }
            );
            e.StreetLamp((side * 5.3, 0, 8.4), 0x503880);
        }
        // Cord hands back spots along the hanging line, and a bulb with its halo goes on each. The
        // halo drops to 0.3 when the lamps are off.
        foreach (var at in e.Cord((-16, 6.6, 9), (16, 6.6, 9), 1.9, 36))
        {
            e.Front(at, () => e.Glowing(() => e.Oval(0, 7, 5.5, 7, 0xFFF4C8)));
            e.Halo(at, 0.45, Props.Lamplight, e.Hour.HasLamps ? 0.9 : 0.3);
        }
        e.Ball((3.6, 0, 7));
    }

    /// <summary>
    /// The one court that doesn't call School: a pagoda and TempleHall stand there instead, the
    /// farther one painted first.
    /// </summary>
    public static void Temple(Easel e)
    {
        Distance(
            e,
            () =>
            {
                e.Ground(-200, -9, 15, 70, 0xD8D0B8, 0x98B078);
                e.Pagoda((-17, 0, 52), 1.05);
                e.Front((-24, 0, 38), () => TempleHall(e));
                Hedge(e);
            }
        );
        e.Ground(-60, 60, 2.5, Far, 0xECDCB8, 0xCCB088);
        Court(e, 0xE0FFFFFF);
        Fence(e, 0xD04038);
        e.Goal(4.6, 17);
        e.Pine((9.4, 0, 13), 6.2);
        e.Dapple(-6, 8.5, 2.2);
        e.Front(
            (-7.4, 0, 9),
            () =>
            {
                e.Turned("M-22 2Q-4 -90 -12 -220L-60 -350H-48L2 -250L110 -390H120L14 -210Q12 -80 24 2Z", 0x8C6850, 0x402C30);
                e.Leaves(30, -420, 220, 105, 9, 0xA02428, 0xFFA050);
                e.Grass(0, 3, 40);
            }
        );
        foreach (double x in (double[])[-5, 5.2])
            StoneLantern(e, x);
        e.Ball((3.6, 0, 7));
    }

    static void TempleHall(Easel e)
    {
        e.Rect(-850, -70, 1700, 70, 0xB8B4A8);
        e.Rect(-750, -480, 1500, 410, 0xFCF4E0);
        // Seven posts with six screens between them. At the last post, x 750, the screen's width
        // becomes 0, so nothing sticks out past the wall.
        for (int x = -750; x <= 750; x += 250)
        {
            // The lambda captures the loop variable itself, so e.Glowing has to run it before x
            // moves on.
            e.Glowing(() => e.Rect(x + 50, -330, x < 750 ? 150 : 0, 240, e.Hour.HasLamps ? 0xFFD890u : 0x60403C), e.Hour.HasLamps);
            e.Rect(x - 20, -480, 40, 410, 0xC43C34);
        }
        e.Eaves(-500, 1950);
    }

    static void StoneLantern(Easel e, double x)
    {
        e.Shadow(x - 0.2, 8.4, 0.4, 1.7, 0.4);
        e.Front(
            (x, 0, 8.4),
            () =>
            {
                e.Turned(
                    "M-34 0V-14H-13V-84L-30 -96V-104H-21V-140H-44Q-16 -150 -6 -170Q-12 -184 0 -190Q12 -184 6 -170Q16 -150 44 -140H21V-104H30V-96L13 -84V-14H34V0Z",
                    0xE0DCD0,
                    0xB0B0A8,
                    0x707888
                );
                e.Glowing(() => e.Rect(-11, -134, 22, 24, e.Hour.HasLamps ? 0xFFE0A0u : 0x404048), e.Hour.HasLamps);
            }
        );
        // 1.22 is the middle of the light opening, which spans 110 to 134 units above the ground.
        e.Shine((x, 1.22, 8.4), 2.6);
    }

    /// <summary>
    /// Takes the scene's backdrop as an action because it has to run inside e.Distance and after
    /// the bay, so that land and buildings cover the water.
    /// </summary>
    static void Distance(Easel e, Action shore)
    {
        e.Camera(0, 560, 1.7);
        e.Distance(
            () =>
            {
                e.Bay();
                shore();
            },
            0.7f
        );
    }

    /// <summary>
    /// Paints the main building with its banner, which hangs at z 43.8, just in front of the wall
    /// at 44. If the house moves, the banner has to move with it.
    /// </summary>
    static void School(Easel e, int school, uint wall, uint roof)
    {
        e.House((-46, 0, 44), 28, 3, 9, wall, roof);
        e.Front((-23.5, 9.6, 43.8), () => e.Banner(school, 0, 0, 300));
    }

    /// <summary>
    /// Ten bushes from x -40 to -11.2. Stopping before -9, where the shore of these scenes ends,
    /// keeps them off the water.
    /// </summary>
    static void Hedge(Easel e)
    {
        for (double x = -40; x < -9; x += 3.2)
            e.Bush((x, 0, 30), e.Any(3.4, 5));
    }

    /// <summary>
    /// The rails stand on a wall 0.2 high, hence the grid's start at 0.2, and 90 cells over 90
    /// units make them 1 wide.
    /// </summary>
    static void Fence(Easel e, uint color)
    {
        e.Box((-60, 0, Far), 120, 0.2, 0.3, 0xD8D4C8);
        e.Grid((-45, 0.2, Far), (45, 0.2, Far), (0, 0.85, 0), 90, 2, 0.07, color);
    }

    /// <summary>
    /// The lines lie flat on the ground, so this must follow the ground and precede whatever stands
    /// on it. y 0 is the far line at z 17, and y 1130 the near one at 17 - 11.3 = 5.7, with the
    /// circle centred on it.
    /// </summary>
    static void Court(Easel e, uint color) =>
        e.Level(
            (0, 0, 17),
            () =>
            {
                // The arc joins x 160 and 1060, so its centre is at 6.1 and its radius 4.5, and
                // the sweep flag of 0 bends it towards the viewer.
                e.Draw("M-2500 0H2500M-2500 1130H2500M160 0A450 450 0 0 0 1060 0", color, 8);
                e.Oval(0, 1130, 230, 230, color, 6);
            }
        );

    /// <summary>Sand, with the wet band and the foam of the last wave along its far edge.</summary>
    static void Surf(Easel e)
    {
        e.Ground(-60, 60, 2.5, 17, 0xFCEAC0, 0xE4C48C);
        // Carries the sand back to z 30 on the left, and starts 0.1 before the first strip ends so
        // that no seam shows.
        e.Ground(-60, -10, 16.9, 30, 0xFCEAC0, 0xE4C48C);
        // The dabs are 0.12 apart but 0.8 wide, so they run together into an unbroken band.
        for (double x = -10; x < 40; x += 0.12)
        {
            // Two sine waves keep the waterline between 15.2 and 17.6. Left of x -4 the last term
            // pushes it back, by 9.6 at x -10, to follow the sand there.
            double z = 16.4 + Math.Sin(x * 0.7) * 0.9 + Math.Sin(x * 1.9) * 0.3 + Math.Max(0, -4 - x) * 1.6;
            e.Front(
                (x, 0, z),
                () =>
                {
                    // Painted from the bottom up: wet sand, a thin film of water tinted with the
                    // hour's sea colour, then two lines of foam.
                    e.Oval(0, 8, 40, 9, 0x18A08860);
                    e.Oval(0, -12, 40, 14, Thin(Mix(0xA8E8F0, e.Hour.FarSea, 0.45), 0.3));
                    e.Oval(0, e.Any(-1, 3), e.Any(10, 30), e.Any(1.5, 4), 0xE0FFFFFF);
                    e.Oval(0, e.Any(-44, -36), e.Any(4, 30), e.Any(0.6, 2.2), 0xB0FFFFFF);
                }
            );
        }
    }
}
