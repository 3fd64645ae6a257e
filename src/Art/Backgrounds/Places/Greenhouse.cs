/*
 * Paints a glasshouse from the trees outside to the plants within. Paint first finishes the
 * distant view, with a pale haze over it, then raises the brick base and glazing bars, and last
 * fills the two sides with bushes, tables, pots and baskets. Pot and Basket draw one plant at a
 * given spot, with random sizes and colours from the Easel. Rows run from far to near so that
 * plants overlap properly.
 */
using static Art.Backgrounds.Easel;

namespace Art.Backgrounds;

/// <summary>The glasshouse of 白樺学院, with the birches outside.</summary>
static class Greenhouse
{
    const uint Frame = 0xF4F8F0;

    public static void Paint(Easel e)
    {
        e.Camera(-30, 520);
        e.Distance(
            () =>
            {
                e.Sky();
                e.ClockTower((17, 0, 44));
                e.Ground(-80, 80, 3, 60, 0x98C870, 0x68A860);
                for (int i = 0; i < 14; i++)
                    e.Bush((-26 + i * 4, 0, 30), 6);
                foreach (double x in (double[])[-13, -8, -4.5, 5, 12])
                    e.Birch((x, 0, 17 + e.Any(0, 4)), 8);
                // Must stay last in this action: it tints the trees and tower already drawn, while
                // the house itself is painted later and keeps its full colour.
                e.Wash(-e.Half, 0, e.Half * 2, Height, 0x30E8FFF4, 0x60E8FFF4);
            },
            0.8f
        );
        e.Ground(-3.4, 3.4, 2, 11, 0x84684C, 0x584838);
        e.Boards(-1.4, 1.4, 2, 11, 0.35, 0.35, 0xE0B494, 0xC08C70);
        e.Box((-3.4, 0, 11), 6.8, 0.6, 0.2, 0xB87860);
        e.Grid((-3.4, 0.6, 11), (3.4, 0.6, 11), (0, 2.2, 0), 10, 2, 0.05, Frame);
        e.Grid((-0.68, 0, 10.95), (0.68, 0, 10.95), (0, 2.3, 0), 2, 3, 0.09, 0x3C8864);
        foreach (int side in (int[])[-1, 1])
        {
            // Subtracting 0.1 centres the 0.2 wide base on 3.5, so its inner face lies at 3.4 on
            // both sides, in line with the glass.
            e.Box((side * 3.5 - 0.1, 0, 2), 0.2, 0.6, 9, 0xB87860);
            e.Grid((side * 3.4, 0.6, 2), (side * 3.4, 0.6, 11), (0, 2.2, 0), 12, 2, 0.04, Frame);
            // The roof slope leans inwards by the full 3.4 and up by 1.7, so both sides meet at x
            // = 0, y = 4.5.
            e.Grid((side * 3.4, 2.8, 2), (side * 3.4, 2.8, 11), (-side * 3.4, 1.7, 0), 6, 4, 0.055, Frame);
        }
        for (double z = 9.5; z > 3; z -= 1.5)
        {
            // The negative sag bends the line upwards into a hoop. With a count of 0 it serves for
            // the line alone, and the result is dropped.
            e.Cord((-3.4, 2.5, z), (3.4, 2.5, z), -1.1, 0, 0x3C8864, 0.05);
            e.Shadow(-2.8, z, 0.05, 2.6, 0.06);
        }
        foreach (int side in (int[])[-1, 1])
        {
            e.Bush((side * 2.4, 0.3, 10.2), 2.2);
            for (double z = 9; z > 3; z -= 1.1)
                e.Bush((side * 3, 0.7, z), e.Any(0.9, 1.5), 0x1C5440, e.AnyOf(0x98D060u, 0x68B878u));
            e.Dapple(side * 1.2, 5.5, 1.3);
            // The left edge is the table's centre less half its width, so it spans 1.7 to 2.7 from
            // the middle. Bushes at 3 are drawn earlier and stand behind it.
            e.Table(side * 2.2 - 0.5, 3.2, 1, 0.72, 6, 0xC8A474, 0x786048, 0.06);
            for (double z = 8.8; z > 3.2; z -= 0.52)
                Pot(e, (side * e.Any(1.85, 2.3), 0.72, z));
            foreach (double z in (double[])[8, 5])
                Basket(e, (side * 2.3, 2.45, z));
        }
        e.Front(
            (1.35, 0, 4.6),
            () =>
            {
                e.Oval(4, 0, 22, 4, 0x50201838);
                e.Draw("M-12 -8L-36 -30M12 -24C30 -28 28 -6 13 -6", 0x4C98A0, 3.5);
                e.Turned("M-14 0L-12 -28H12L14 0Q0 4 -14 0Z", 0x98D8D8, 0x4C98A0, 0x2C6070);
            }
        );
        e.Pendant((0, 3.1, 6.5), 4.4, 3.8);
        e.Sunbeams(-3.4, 2.2, 1.8, 0.6, 4.5, 6, 7.5);
    }

    static void Pot(Easel e, Spot at) =>
        e.Front(
            at,
            () =>
            {
                e.Oval(4, 0, 14, 3, 0x50201838);
                e.Turned("M-8 0L-11 -15H-12V-20H12V-15H11L8 0Q0 2 -8 0Z", 0xF0A070, 0xC87048, 0x884838);
                e.Leaves(0, -33, 17, 14, 3.4);
                // Picked once, outside the loop, so that the seven flowers on a plant share a
                // colour.
                uint petal = e.AnyOf(0xFF90B0u, 0xFFE060u, 0xFFFFFFu, 0xB898F8u, 0xFF7058u);
                for (int i = 0; i < 7; i++)
                    e.Moved(
                        e.Any(-15, 15),
                        e.Any(-50, -30),
                        () =>
                        {
                            // 1.257 radians is a fifth of a full turn, which spaces five petals
                            // evenly.
                            for (int leaf = 0; leaf < 5; leaf++)
                                e.Oval(Math.Cos(leaf * 1.257) * 2, Math.Sin(leaf * 1.257) * 1.8, 1.6, 1.5, petal);
                            e.Oval(0, 0, 0.9, 0.9, 0xE8A020);
                        }
                    );
                e.Rect(6, -27, 4, 9, 0xFFFFFF);
            },
            e.Any(0.85, 1.25)
        );

    static void Basket(Easel e, Spot at) =>
        e.Front(
            at,
            () =>
            {
                e.Draw("M-18 0L0 -50L18 0M0 -50V-90", 0x484838, 0.8);
                e.Turned("M-21 0H21Q18 22 0 22Q-18 22 -21 0Z", 0xC89860, 0x6C4830);
                e.Leaves(0, -6, 28, 12, 4);
                for (int vine = -24; vine <= 24; vine += 12)
                for (double y = e.Any(30, 75); y > 0; y -= 5)
                    e.Oval(vine + e.Any(-3, 3), y, 3, 2.3, Mix(0x2C7048, 0xA8D870, e.Any(0, 1)));
            }
        );
}
