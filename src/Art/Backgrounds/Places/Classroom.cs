/*
 * Paints a classroom in layers: the view outside, the floor, the walls with what hangs on them,
 * then light and furniture from back to front. Paint leads and calls Blackboard for the far wall
 * and Desk for each place to sit. The three window positions in panes are shared by the frames,
 * the patches of light and the sunbeams, so moving a window there moves its light too. At night
 * the ceiling lamps add pools of light.
 */
namespace Art.Backgrounds;

/// <summary>A classroom from its last row, with the bay in the windows.</summary>
static class Classroom
{
    public static void Paint(Easel e)
    {
        e.Camera(90, 470);
        e.Outside(e.Bay);
        e.Boards(-4, 3.8, 2, 9, 0.13, 1.4, 0xD4A468, 0xBC8850);
        double[] panes = [2.9, 4.9, 6.9];
        e.Gloss(
            0.14,
            () =>
            {
                e.Room(-4, 3.8, 9, 3.2, 0xF6F0DE, 0xC8A070, 0.9, 0xEEEEE6);
                foreach (double z in panes)
                {
                    e.Window((-4, 0.95, z), (-4, 0.95, z + 1.75), 1.95, 2, 3, 0xD8DCE0);
                    // Five strips make a curtain beside the window. Their tops are 0.075 apart and
                    // their feet 0.045, so the cloth draws together towards the bottom.
                    for (int fold = 0; fold < 5; fold++)
                        e.Rod((-3.92, 3, z + 2.02 - fold * 0.075), (-3.9, 0.8, z + 1.98 - fold * 0.045), 0.075, 0xFFF4D0);
                }
                e.Front((-2.3, 2.3, 9), () => Blackboard(e));
                e.Side(
                    (3.8, 2.25, 8.6),
                    () =>
                    {
                        e.Rect(0, 0, 170, 225, 0x8C6844);
                        foreach (int x in (int[])[6, 88])
                        {
                            e.Rect(x, 6, 77, 219, 0xD8C098);
                            e.Wash(x + 12, 24, 53, 70, 0xB8D8E8, 0xF0F8F8);
                        }
                        e.Rect(200, 0, 270, 118, 0x8C6844);
                        e.Rect(204, 4, 262, 110, 0x6C9C80);
                        // Two rows of seven: the remainder of i gives the column and the whole
                        // quotient the row, so i = 9 lands at x = 284, y = 62.
                        for (int i = 0; i < 14; i++)
                            e.Notice(212 + i % 7 * 36, 12 + i / 7 * 50, 28);
                    }
                );
            }
        );
        foreach (double z in panes)
        foreach (double part in (double[])[0.04, 0.92])
            e.Patch((-4, 1, z + part), 1.85, 0.8);
        foreach (double z in (double[])[7.4, 5.2])
        foreach (double x in (double[])[-2.4, 1.1])
        {
            e.Box((x, 3.12, z), 1.3, 0.08, 0.24, 0xE0E4E8);
            e.Front((x, 3.12, z), () => e.Glowing(() => e.Rect(5, 0, 120, 5, 0xFFFFF0, 2), e.Hour.IsNight));
            if (e.Hour.IsNight)
                e.Pool((x + 0.6, 2, z), 3, 0xFFF0D0, 0.3);
        }
        e.Block(-2.5, 8.1, 5, 0.16, 0.9, 0xA87C4C);
        e.Block(-0.6, 7.5, 1.1, 1, 0.55, 0xB88C58, 0xDCB47C);
        foreach (double z in (double[])[6.3, 4.9, 3.5])
        foreach (double x in (double[])[-3.4, 2.6, -2.2, 1.4, -1.05])
            if (x is < -2 or > 1 || z > 6)
                Desk(e, x, z);
        // The book rests on the desk at x = 1.4, z = 3.5: its y of 0.73 is the height Desk gives
        // its table, so the two must change together.
        e.Box((1.52, 0.73, 3.6), 0.28, 0.03, 0.2, 0x4888D0, 0xFFFFFF);
        e.Ball((-1.35, 0, 4.7));
        if (e.Hour.IsNight)
            e.Pool((0, 0.3, 5), 5, 0xFFE8B8, 0.36, 0.45);
        e.Sunbeams(-4, 1, 1.85, 1.6, panes);
    }

    static void Blackboard(Easel e)
    {
        e.Rect(-3, -1, 468, 136, 0x40201830);
        e.Rect(-5, -5, 466, 132, 0xA88458);
        e.Wash(0, 0, 456, 122, 0x2C5848, 0x3C6C58);
        // Faint smudges go on before the writing, so that the chalk stays crisp above them.
        for (int i = 0; i < 30; i++)
            e.Oval(e.Any(40, 410), e.Any(20, 100), e.Any(15, 40), e.Any(5, 14), 0x07FFFFFF);
        e.WriteDown("日直　汐見", 436, 22, 14, 0xD0FFFFFF);
        e.Write("放課後 ミーティング", 88, 20, 15, 0xD0FFF0A0);
        e.Draw("M22 42H130V106H22ZM76 42V106M40 92Q62 50 108 66L100 58M108 66L98 70", 0xA0FFFFFF, 1.1);
        e.Rect(-5, 124, 466, 5, 0xC8C8C8);
        e.Rect(330, 118, 16, 6, 0x3858A0);
        e.Clock(228, -42, 18);
        e.Rect(40, -62, 130, 38, 0x6C4C34);
        e.Rect(44, -58, 122, 30, 0xFFFCF0);
        e.Write("時間を守る", 105, -43, 19, 0x383840);
        // i is not restarted for the right-hand group: 380 + 3 * 36 = 488 is its first notice,
        // just past the board's edge at 461.
        for (int i = 0; i < 6; i++)
            e.Notice((i < 3 ? -130 : 380) + i * 36, 10 + i % 2 * 42, 30);
    }

    static void Desk(Easel e, double x, double z)
    {
        e.Box((x + 0.04, 0.58, z + 0.04), 0.57, 0.12, 0.38, 0x687080);
        e.Table(x, z, 0.65, 0.73, 0.45, 0xEEC488, 0x9098A4, 0.028);
        // The chair comes after the desk because it stands 0.36 m nearer the viewer. Its back
        // follows last, nearer still.
        e.Table(x + 0.14, z - 0.36, 0.38, 0.43, 0.36, 0xD8A868, 0x9098A4, 0.024);
        foreach (double side in (double[])[0.18, 0.48])
            e.Rod((x + side, 0.42, z - 0.34), (x + side, 0.78, z - 0.37), 0.024, 0x9098A4);
        e.Front(
            (x + 0.13, 0.82, z - 0.38),
            () =>
            {
                e.Rect(0, 0, 40, 18, 0xF0CC94, 4);
                // Starts one unit lower than the paler shape beneath, which leaves a thin light
                // edge along the top.
                e.Rect(0, 1, 40, 17, 0xC8965C, 4);
            }
        );
    }
}
