/*
 * Paints three scenes by the water onto the Easel that the caller passes in. Promenade, Pier and
 * Deck set the camera, paint the bay inside e.Distance and then lay the nearer things over it, so
 * the order of the calls decides what covers what. Spots are (x, y, z) with z growing away from
 * the viewer, while drawings inside e.Front and e.Side count 100 to the unit, with y running down.
 * Lighthouse, Boat, Rail and Lifebuoy hold the parts that are drawn more than once, and lit things
 * look at e.Hour.HasLamps.
 */
using Art.Interface;

namespace Art.Backgrounds;

/// <summary>The places on the water: the bay from the promenade, the pier and the ferry's deck.</summary>
static class Harbour
{
    const uint White = 0xFAFAF4;
    const uint Navy = 0x24508C;

    public static void Promenade(Easel e)
    {
        e.Camera(0, 560);
        e.Distance(() =>
        {
            e.Bay();
            Boat(e, (-52, -1, 130));
        });
        e.Gulls(-300, 250);
        Lighthouse(e, (37, -1, 62));
        e.Boards(-9, 9, 2.5, 6.4, 0.6, 0.6, 0xE8DCC8, 0xD0C4B4);
        e.Block(-9, 6.2, 18, 0.14, 0.3, 0xD8D4CC);
        // Eleven posts from x -8 to 8. The limit of 9 lies well past the last one, so rounding in
        // the repeated 1.6 can't drop it.
        for (double x = -8; x < 9; x += 1.6)
            e.Post(x, 6.2, 1.05, 0.07, White);
        e.Grid((-9, 0.4, 6.2), (9, 0.4, 6.2), (0, 0.6, 0), 1, 2, 0.04, White);
        e.Bench(2.7, 5.2, 1.7, 0xC08850);
        e.StreetLamp((-4.1, 0, 5.8));
    }

    public static void Pier(Easel e)
    {
        e.Camera(-60, 500);
        e.Distance(e.Bay);
        e.Gulls(-380, 220);
        Lighthouse(e, (-17, -1, 80));
        Boat(e, (14, -0.9, 22));
        e.Boards(-3.2, 3.6, 2.5, 24, 0.26, 3.4, 0xD8B88C, 0xB08C68);
        // Runs from the far end towards the viewer, so that nearer posts cover farther ones: z
        // goes 23.5, 21 and so on down to 3.5.
        for (double z = 23.5; z > 3; z -= 2.5)
            foreach (double x in (double[])[-3.1, 3.5])
            {
                // The rope hangs from this post to the one 2.5 farther away, which the farthest
                // pair at 23.5 doesn't have.
                if (z < 23)
                    e.Cord((x, 0.72, z), (x, 0.72, z + 2.5), 0.25, 0, 0xE8D8A8, 0.035);
                e.Post(x, z, 0.85, 0.17, 0x8C6C50);
                e.Rod((x, 0.85, z), (x, 0.9, z), 0.19, White);
            }
        e.StreetLamp((-2.8, 0, 17));
        e.StreetLamp((3.2, 0, 13));
        e.StreetLamp((-2.7, 0, 8.2));
        e.Block(2.3, 8.4, 0.8, 0.45, 0.6, 0x3C88C8);
        e.Box((2.4, 0.45, 8.45), 0.65, 0.36, 0.5, 0xE8B040);
        e.Post(-3.15, 4.7, 2.4, 0.07, White);
        e.Post(-2.15, 4.7, 2.4, 0.07, White);
        e.Box((-3.25, 1.15, 4.65), 1.2, 1.3, 0.05, White);
        // The drawing starts at the board's top left corner, 1.15 + 1.3 = 2.45 up, and its 120
        // units span the board's width of 1.2.
        e.Front(
            (-3.25, 2.45, 4.65),
            () =>
            {
                e.Rect(0, 0, 120, 30, Navy);
                e.Write("連絡船のりば", 60, 15, 17, 0xFFFFFF);
                // In the stories the first boat of the day leaves at 6:00, the last at 20:50.
                foreach (var school in Look.Schools)
                {
                    e.Crest(school.Id, 14, 24 + school.Id * 18, 14, Props.ColorOf(school.Id));
                    // Id fills the tens digit of the minutes: Id 1 gives 6:00 and 20:10, Id 5
                    // gives 6:40 and 20:50. The scheme holds for Ids 1 to 5, and Name needs at
                    // least two characters for the slice.
                    e.Write($"{school.Name[..2]}　6:{school.Id - 1}0　20:{school.Id}0", 68, 24 + school.Id * 18, 10, 0x384058);
                }
            }
        );
        e.Front((3.45, 0.55, 5.9), () => Lifebuoy(e));
    }

    public static void Deck(Easel e)
    {
        e.Camera(170, 490);
        e.Distance(() =>
        {
            e.Bay();
            for (int i = 0; i < 420; i++)
            {
                // Squaring a value between 0 and 1 crowds the foam towards z 12, just past the
                // deck's end at 10: 0.5 lands at 42, not at 72.
                double z = 12 + Math.Pow(e.Any(0, 1), 2) * 120;
                // i % 2 * 2 - 1 gives -1 or 1 and so picks the side. The wake widens with z, from
                // 2.08 at 12 to 12.88 at 132, before e.Any scales it.
                e.Front(
                    ((i % 2 * 2 - 1) * (1 + z * 0.09) * e.Any(0.3, 1.1), -2.5, z),
                    () => e.Oval(0, 0, e.Any(30, 110), e.Any(2, 7), 0x70FFFFFF)
                );
            }
        });
        e.Gulls(420, 230);
        e.Boards(-6, 3.2, 2.3, 10, 0.14, 3, 0xDCB480, 0xC09464);
        Rail(e, (-6, 0, 10), (3.2, 0, 10), 8);
        e.Post(0.9, 9.9, 3.5, 0.05, White);
        e.Front(
            (0.9, 3.45, 9.9),
            () =>
            {
                e.Turned("M0 0Q30 -10 55 2T112 4L106 66Q80 76 55 64T0 66Z", 0x3C84E0, Navy, 0x4C94F0, Navy);
                e.Crest(1, 54, 34, 46, 0xFFFFFF);
            }
        );
        Rail(e, (3.2, 0, 10), (3.2, 0, 2.6), 7);
        e.Side((3.15, 0.62, 5.2), () => Lifebuoy(e));
        e.Bench(-2.5, 8.6, 1.7, 0x3C84D0);
        e.Block(-7, 2.5, 3.6, 2.9, 5.2, White);
        // Must match the cabin block: it starts at x -7 and is 3.6 wide, so this wall is at -3.4,
        // and 520 by 290 units are its depth of 5.2 and height of 2.9.
        e.Side(
            (-3.4, 2.9, 2.5),
            () =>
            {
                e.Rect(0, 0, 520, 290, 0x70FFFFFF);
                e.Rect(0, 215, 520, 75, Navy);
                e.Rect(0, 202, 520, 6, 0xF0B830);
                foreach (int x in (int[])[130, 240])
                {
                    e.Oval(x, 125, 33, 33, 0xC8A858);
                    e.Glowing(() => e.Oval(x, 125, 26, 26, e.Hour.HasLamps ? 0xFFDC98u : 0x5C9CCC), e.Hour.HasLamps);
                    e.Line(x - 12, 132, x + 8, 110, 0x80FFFFFF, 5);
                }
                e.Rect(330, 75, 100, 210, 0x8898A8, 14);
                e.Rect(335, 80, 90, 200, 0xE8ECEC, 12);
                e.Rect(352, 100, 56, 56, 0x5C9CCC, 8);
                e.Write("かもめ丸", 195, 178, 30, Navy);
                for (int x = 10; x < 520; x += 14)
                    e.Oval(x, 22, 1.4, 1.4, 0x98A0B0);
            }
        );
        e.Box((-7, 2.9, 2.5), 3.75, 0.14, 5.4, Navy);
        Rail(e, (-3.4, 3, 7.7), (-3.4, 3, 2.6), 5);
        e.Bunting((-3.4, 4, 7.7), (0.9, 3.5, 9.9), 0.35, 10, [.. Look.Schools.Select(static school => (uint)school.Main)]);
        e.Bunting((0.9, 3.5, 9.9), (3.6, 3.3, 4.4), 0.4, 12, [.. Look.Schools.Select(static school => (uint)school.Main)]);
        e.Shine((-3.3, 2.6, 6.3), 3.4);
    }

    /// <summary>
    /// Puts up a railing from a to b with posts + 1 uprights, as both ends get one. posts must be
    /// at least 1, since 0 would make the share 0 / 0, which is not a number.
    /// </summary>
    static void Rail(Easel e, Spot a, Spot b, int posts)
    {
        // The cast to double avoids whole-number division, which would put all uprights but the
        // last at a.
        for (int i = 0; i <= posts; i++)
            e.Rod(a.Towards(b, (double)i / posts), a.Towards(b, (double)i / posts) + (0, 1.1, 0), 0.055, White);
        e.Grid(a + (0, 0.06, 0), b + (0, 0.06, 0), (0, 0.78, 0), 1, 3, 0.032, White);
        e.Rod(a + (0, 1.12, 0), b + (0, 1.12, 0), 0.085, 0xB87C48);
    }

    static void Lifebuoy(Easel e)
    {
        e.Oval(1, 1.5, 27, 27, 0x983820, 14);
        e.Oval(0, 0, 27, 27, 0xF86830, 12);
        // Four white bands from radius 22 to 32, which stay inside the ring's own stroke of 21 to
        // 33.
        e.Draw("M0 -22V-32M0 22V32M-22 0H-32M22 0H32", 0xFFFFFF, 8);
        e.Oval(0, 0, 36, 36, 0xE8DCB8, 1.3);
    }

    public static void Lighthouse(Easel e, Spot foot)
    {
        // The breakwater runs outwards, away from the middle of the view: a foot at x 37 gives 34
        // to 97, and one at -17 gives -77 to -14.
        e.Box(foot + (foot.X < 0 ? -60 : -3, 0, 0), 63, 1.1, 3, 0xC8C4BC);
        e.Front(
            foot + (0, 1.1, 0),
            () =>
            {
                e.Turned("M-130 0L-80 -800H80L130 0Z", 0xFFFFFF, 0xFFFFFF, 0x98A8C8);
                e.Turned("M-111 -300L-100 -480H100L111 -300ZM-85 -970L0 -1060L85 -970Z", 0xF86858, 0xE04840, 0x903048);
                e.Glowing(() => e.Rect(-60, -970, 120, 160, e.Hour.HasLamps ? 0xFFF4C0u : 0x88B8D8), e.Hour.HasLamps);
                e.Draw("M-120 -805H120M-115 -805V-870H115V-805M0 -810V-970M0 -620V-660", 0x485068, 14);
            }
        );
        // The halo sits at the middle of the lamp room, which spans 810 to 970 units above a base
        // at 1.1: 8.9 + 1.1 = 10 over the foot.
        if (e.Hour.HasLamps)
            e.Halo(foot + (0, 10, 0), 7, Props.Lamplight, 1);
    }

    /// <summary>The ferry from its side, with its bow to the left.</summary>
    static void Boat(Easel e, Spot waterline) =>
        e.Front(
            waterline,
            () =>
            {
                // Fades to a top byte of 01 instead of 00, because colours written without a top
                // byte, like White, paint solid.
                e.Wash(-740, 0, 1500, 130, 0x70102850, 0x01102850);
                // The funnel comes before the decks, and its foot at -560 reaches 20 below their
                // roof at -580, so no gap shows.
                e.Turned("M160 -560L190 -760H320L330 -560Z", 0xFFD860, 0xE09828);
                e.Draw("M184 -720L190 -770H320L323 -720Z", Navy);
                e.Draw("M-260 -580V-860M-330 -780H-190", White, 10);
                e.Turned("M-560 -180L-490 -400H-400L-350 -580H420V-400H700V-180Z", 0xFFFFFF, 0xE0E8F0);
                e.Draw("M-520 -400H730M-390 -580H460", Navy, 18);
                e.Draw("M420 -470H720V-400M520 -470V-400M620 -470V-400", White, 7);
                e.Glowing(
                    () =>
                    {
                        uint glass = e.Hour.HasLamps ? 0xFFDC98u : 0x3C6C9C;
                        for (int i = 0; i < 10; i++)
                        {
                            e.Rect(-440 + i * 112, -350, 80, 76, glass, 14);
                            e.Rect(-330 + i * 73, -535, 56, 70, glass, 8);
                        }
                    },
                    e.Hour.HasLamps
                );
                // The hull follows the decks and overlaps their lower edge, -200 against -180.
                e.Turned("M-900 -260Q-600 -200 -300 -200H780L750 0H-740Z", 0xFFFFFF, 0xD0DCEC);
                e.Draw("M-795 -90H763L750 0H-740Z", Navy);
                e.Draw("M-806 -110H766", 0xF0B830, 12);
                e.Write("かもめ丸", -520, -160, 54, Navy);
                e.Draw("M-770 2H770", 0xB0FFFFFF, 9);
            }
        );
}
