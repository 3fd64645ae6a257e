/*
 * Paints a flight of stairs seen from its foot, laid out from Steps, Start, Tread and Rise. Paint
 * begins with the buildings beyond, then adds the banks and the gate, calls Step for each stair
 * and ends with the path, plants, railings and lamps. Things beside the stairs take their height
 * and depth from the same constants, so they follow when one changes.
 */
using static Art.Backgrounds.Easel;

namespace Art.Backgrounds;

/// <summary>The long stone stairs that lead up through the birches to the gate of 白樺学院.</summary>
static class Stairs
{
    const int Steps = 34;
    const double Start = 6.5;
    const double Tread = 0.42;
    const double Rise = 0.155;

    public static void Paint(Easel e)
    {
        e.Camera(0, 650);
        // The head of the stairs: 34 * 0.155 = 5.27 up and 6.5 + 34 * 0.42 = 20.78 away.
        Spot top = (0, Steps * Rise, Start + Steps * Tread);
        e.Distance(() =>
        {
            e.Sky();
            e.House((-13, 6, 48), 26, 2, 8, 0xF2E6CC, 0x2F7D5C);
            e.ClockTower((-1.8, 3.2, 46));
            for (int i = 0; i < 12; i++)
                e.Bush((i < 6 ? -22 + i * 3.2 : -13 + i * 3.2, 5.2, 26), 6.5);
        });
        foreach (int side in (int[])[-1, 1])
        {
            e.Face(0x5C9850, 0.7, (side * 2.6, 0, Start), (side * 30, 0, Start), top + (side * 30, 0, 0), top + (side * 2.6, 0, 0));
            e.Box(top + (side * 2.7 - 0.35, 0, 0), 0.7, 2.3, 0.7, 0xB87860);
            e.Box(top + (side * 2.7 - 0.45, 2.3, -0.1), 0.9, 0.2, 0.9, 0xE8E0D0);
        }
        // The negative sag makes the cord rise, as an arch over the gate.
        e.Cord(top + (-2.4, 2.2, 0), top + (2.4, 2.2, 0), -0.8, 0, 0x284838, 0.08);
        // Top step first, so that nearer steps cover farther ones.
        for (int step = Steps - 1; step >= 0; step--)
            Step(e, step);
        e.Boards(-9, 9, 3, Start, 0.7, 0.7, 0xE0D8C8, 0xC4C0B4);
        foreach (int side in (int[])[-1, 1])
        {
            // Nine places a side, from step 32 down to 0, with birches at the multiples of 8.
            for (int step = Steps - 2; step >= 0; step -= 4)
            {
                Spot at = (side * 3.6, step * Rise, Start + step * Tread);
                e.Bush(at + (side * (2.2 + step * 0.2), 0, 0.3), 2.4 + step * 0.08);
                if (step % 8 == 0)
                    e.Birch(at + (side * e.Any(0.9, 2), 0, 0.2), 7.5);
                e.Bush(at, 1.5);
            }
            e.Grid((side * 2.55, 0.45, Start), top + (side * 2.55, 0.45, 0), (0, 0.5, 0), 14, 1, 0.045, 0x2C5844);
            e.StreetLamp((side * 2.9, 16 * Rise, Start + 16 * Tread));
            e.Block(side * 6 - 3.2, Start - 0.4, 6.4, 0.55, 0.4, 0xB8B4A8);
        }
        e.StreetLamp((3.5, 0, 5.8));
        e.Block(-3.7, 5.6, 0.5, 1.9, 0.35, 0xC8C4B8);
        e.Front(
            (-3.45, 1.9, 5.6),
            () =>
            {
                e.Crest(2, 0, 24, 30, 0x2F7D5C);
                e.WriteDown("白樺学院", 0, 62, 27, 0x404848);
            }
        );
        e.Dapple(-2, 4.6, 1.6);
        e.Sunbeams(-7, 6, 2, 0.7, 9, 11.5, 14);
    }

    static void Step(Easel e, int step)
    {
        Spot at = (-2.7, step * Rise, Start + step * Tread);
        for (double x = 0, wide; x < 5.4; x += wide)
        {
            // The last stone ends at 5.401, a hair past the limit, so rounding can't leave a
            // sliver that starts another round.
            wide = Math.Min(e.Any(0.6, 1.3), 5.401 - x);
            e.Box(at + (x, 0, 0), wide, Rise, Tread, Mix(0xD8D0C0, 0xB4B4A8, e.Any(0, 1)), 0xF0E8D8);
        }
        e.Front(
            at,
            () =>
            {
                e.Wash(0, -7, 540, 7, 0x01283048, 0x60283048);
                // The product of two values up to 12 is at most 144 and mostly small, so the spots
                // gather near both ends and leave the middle bare.
                for (int i = 0; i < 8; i++)
                    e.Oval(270 + e.AnyOf(-1, 1) * (270 - e.Any(0, 12) * e.Any(0, 12)), -1, e.Any(5, 18), 2.4, 0x80588848);
            }
        );
        if (step % 5 == 2)
            e.Dapple(e.Any(-2, 1.6), at.Z, 1.1, at.Y + 0.3);
    }
}
