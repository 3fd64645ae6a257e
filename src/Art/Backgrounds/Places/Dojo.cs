/*
 * Paints a training hall whose left side opens on a garden. Paint draws the garden and shore
 * first, then the floor, the walls with their posts and beams, and at the end the lanterns, ball
 * and light. BackWall and Drum fill in the two detailed pieces inside the same Gloss step as the
 * walls. The bays array ties openings, screens, light patches and sunbeams together.
 */
namespace Art.Backgrounds;

/// <summary>The training hall of 朱雀館, open to its garden on the left.</summary>
static class Dojo
{
    const uint Timber = 0x6C4028;
    const uint Red = 0xC23830;

    public static void Paint(Easel e)
    {
        e.Camera(120, 500, 1.4);
        e.Outside(() =>
        {
            e.Sky();
            e.Shore();
            e.Pagoda((-41, 0, 58), 1);
            e.Ground(-60, 10, 3, 60, 0xE8E4D4, 0xB8C0A0);
            for (int i = 0; i < 9; i++)
                e.Bush((-26 + i * 2, 0, 24), 3.2);
            e.Pine((-10.5, 0, 18), 5);
            e.Front((-9.6, 3.7, 10), () => e.Leaves(0, 0, 170, 80, 8, 0xA02828, 0xFF9850));
        });
        e.Boards(-4.6, 4.6, 2, 10, 0.24, 5, 0xB87C48, 0x9C6038);
        double[] bays = [3.9, 5.9, 7.9];
        e.Gloss(
            0.26,
            () =>
            {
                e.Room(-4.6, 4.6, 10, 4, 0xF8F0DC, 0x98643C, 1.1, 0x9C7048);
                foreach (double z in bays)
                {
                    // One undivided pane, 2.7 high and starting near the floor, serves as the
                    // opening. The red grid over its lowest 0.6 makes the railing.
                    e.Window((-4.6, 0.06, z), (-4.6, 0.06, z + 1.9), 2.7, 1, 1, Timber);
                    e.Grid((-4.6, 0.06, z), (-4.6, 0.06, z + 1.9), (0, 0.6, 0), 3, 2, 0.045, Red);
                    // Side starts at the far end, z + 1.9, and runs 190 units back to z. The paper
                    // covers the same 2.05 m of height as the lattice drawn over it, and is passed
                    // as glowing just by day.
                    e.Side((4.6, 2.76, z + 1.9), () => e.Glowing(() => e.Wash(0, 0, 190, 205, 0xFFF8E0, 0xF0DCB0), e.Hour == Hour.Day));
                    e.Grid((4.6, 0.7, z), (4.6, 0.7, z + 1.9), (0, 2.05, 0), 6, 7, 0.02, Timber);
                }
                e.Front((0, 4, 10), () => BackWall(e));
                // Far to near, so each beam covers the one behind. The posts hide the joints
                // between bays, since a bay from 3.9 ends at 5.8.
                foreach (double z in (double[])[9.8, 7.8, 5.8])
                {
                    e.Block(-4.62, z, 0.2, 4, 0.2, Red);
                    e.Block(4.42, z, 0.2, 4, 0.2, Red);
                    e.Box((-4.6, 3.62, z), 9.2, 0.3, 0.22, Timber);
                }
                foreach (double x in (double[])[-4.55, 4.45])
                    e.Box((x, 2.78, 2), 0.1, 0.18, 8, Timber);
                Drum(e);
            }
        );
        foreach (double z in bays)
            e.Patch((-4.6, 0.6, z + 0.1), 2.1, 1.7);
        foreach (double x in (double[])[-3.4, 3.2])
        {
            // Hangs from 3.62, the underside of the beam at z = 7.8, so a change to that beam must
            // be carried over here.
            e.Rod((x, 3.62, 7.8), (x, 3.2, 7.8), 0.015, 0x302020);
            e.Lantern((x, 3.25, 7.8), 0xF0B868, 1.4);
            e.Shine((x, 2.9, 7.8), 3.6);
        }
        e.Ball((-2.7, 0, 8.6));
        e.Sunbeams(-4.6, 0.6, 2.1, 1.7, bays);
    }

    static void BackWall(Easel e)
    {
        // The origin is at the ceiling, 4 m up, so y = 400 is the floor and 122 is 2.78 m, level
        // with the side beams. The posts are 16 thick, and their inner edges at 142 frame the
        // alcove.
        e.Draw("M-460 122H460M-150 122V400M150 122V400", Timber, 16);
        e.Wash(-142, 130, 284, 270, 0xA89468, 0xE0D0A0);
        e.Rect(-142, 380, 284, 20, 0x482818);
        e.Rect(-34, 146, 68, 206, 0x5C6C58);
        e.Rect(-26, 170, 52, 158, 0xFCF6E4);
        e.WriteDown("礼と風", 0, 204, 40, 0x282428);
        e.Draw("M-38 352H38", 0x382018, 5);
        e.Rect(-124, 48, 248, 62, 0x382018);
        e.Rect(-118, 54, 236, 50, 0xF0DCA8);
        e.Write("朱　雀　館", 0, 79, 38, 0x282024);
        e.Banner(5, -230, 145, 76);
        e.Banner(5, 230, 145, 76);
        // Plates are 20 wide at steps of 25. The text sits 10 further right, on the middle of its
        // plate.
        foreach (var (i, name) in ((string[])["緋山", "鳳", "御門", "南雲", "赤城"]).Index())
        {
            e.Rect(-425 + i * 25, 160, 20, 62, 0xE8C890);
            e.WriteDown(name, -415 + i * 25, 176, 15, 0x302020);
        }
        e.Turned("M84 380Q70 350 88 336V326H100V336Q118 350 104 380Z", 0x88A8B8, 0x34506C);
        e.Draw("M94 326Q90 290 66 270M94 326Q104 300 120 292", 0x483020, 2);
        e.Leaves(78, 282, 20, 14, 3.5, 0xC03038, 0xFF9880);
    }

    static void Drum(Easel e)
    {
        e.Shadow(2.7, 8.2, 1.1, 1, 0.6);
        e.Front(
            (3.2, 0, 8.3),
            () =>
            {
                e.Draw("M-48 0L30 -80M48 0L-30 -80M-44 -10H44", 0x382018, 9);
                e.Turned("M0 -162Q50 -166 66 -140Q80 -105 66 -72Q50 -50 0 -54Z", 0xB85830, 0x602818);
                e.Oval(0, -108, 52, 55, 0x382018);
                // The skin is 6 narrower than the rim and shifted 2 left, which leaves 4 of rim on
                // the left and 8 on the right.
                e.Oval(-2, -108, 46, 50, 0xF0DCB0);
                e.Crest(5, -2, -108, 62, Red);
            }
        );
    }
}
