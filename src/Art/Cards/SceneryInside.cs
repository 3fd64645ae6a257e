/*
 * Paints the gym, the stadium and the classroom, which the table of places refers to by method.
 * These painters cover the whole picture, first with blurred layers for walls, floor and
 * furniture, then with beams and points of light drawn directly on the canvas, so that these
 * brighten everything beneath. Their seeds are fixed, so a place looks the same each time. The
 * lean of the beams and the positions of lamps and windows belong together and should be changed
 * together.
 */
using Art.People;
using static Art.Cards.Light;

namespace Art.Cards;

static partial class Scenery
{
    static void Gym(SKCanvas c)
    {
        Far(
            c,
            2.4f,
            () =>
            {
                Sky(c, new(0, 0, W, 430), 0xFFB98C6C, 0xFFE3BE92, 0xFFCF9F74);
                for (int i = 0; i < 7; i++)
                {
                    // Seven windows of width 150 at steps of 190: the last runs from 1180 to 1330
                    // and just fits the picture.
                    float x = 40 + i * 190;
                    Quad(c, $"{x},40 {x + 150},40 {x + 150},200 {x},200", C(0xFFFFFBE8));
                    Quad(c, $"{x},110 {x + 150},100 {x + 150},200 {x},200", C(0xFFCDE8F2));
                    Glow(c, x + 75, 120, 170, C(0x60FFF0C0));
                    // The frame follows the glow, which would otherwise bleach its brown.
                    Stroke(c, $"{x + 75},40 {x + 75},200", 5, C(0xFF9A7458));
                    Stroke(c, $"{x},40 {x + 150},40 {x + 150},200 {x},200 {x},40", 7, C(0xFF9A7458));
                }
                Quad(c, "0,214 1334,214 1334,232 0,232", C(0xFF8A6248));
                for (int i = 0; i < 24; i++)
                    Stroke(c, $"{i * 58},232 {i * 58},430", 2, C(0x40704A38));
                Quad(c, "0,372 1334,372 1334,430 0,430", C(0xFF3E6A8C));
                Quad(c, "430,250 904,250 904,430 430,430", C(0x50503848));
                // The mesh of the goal reaches slightly past its dark backing, to 906 and 432. The
                // right post and the floor, both drawn later, cover the excess.
                for (int i = 0; i < 15; i++)
                {
                    Stroke(c, $"{430 + i * 34},250 {430 + i * 34},430", 1.6f, C(0x90FFFFFF));
                    Stroke(c, $"430,{250 + i * 13} 904,{250 + i * 13}", 1.6f, C(0x70FFFFFF));
                }
                Stroke(c, "426,436 426,246 908,246 908,436", 10, C(0xFFF4F0EA));
                // The floor starts at 430 and has to come after the goal, because it hides the
                // feet of the posts at 436.
                Sky(c, new(0, 430, W, H), 0xFFD9A468, 0xFFE9B97C, 0xFFB97A48);
                // The boards fan out around the middle of the picture, 40 apart at the wall and
                // 190 apart at the lower edge, which gives the floor its depth.
                for (int i = -12; i <= 12; i++)
                    Stroke(c, $"{667 + i * 40},430 {667 + i * 190},750", 1.4f, C(0x40804A28));
                Stroke(c, "0,470 1334,470", 5, C(0xE0FFFFFF));
                Stroke(c, "300,470 120,750", 7, C(0xE0FFFFFF));
                Stroke(c, "1034,470 1214,750", 7, C(0xFF3E7AC0));
                // One patch of light for each window, starting beneath it and growing wider
                // towards the viewer.
                for (int i = 0; i < 7; i++)
                    Quad(
                        c,
                        $"{60 + i * 190},436 {170 + i * 190},436 {200 + i * 200},640 {40 + i * 200},640",
                        C(0x50FFF6DC),
                        14,
                        SKBlendMode.Screen
                    );
            }
        );
        // The beams lean to the right as they fall, in keeping with the -1 that the table gives as
        // the side of the gym's light.
        foreach (int x in (int[])[60, 330, 640, 980])
            Beam(c, $"{x},30 {x + 120},30 {x + 470},740 {x + 190},740", C(0x70FFF2C8), 22);
        // The discs have radii of about 1 to 3.6, small enough to look like dust in the light.
        Bokeh(c, new(200, 100, 1300, 700), 60, 4, 2.6f, 0xC0FFF4D0);
    }

    static void Stadium(SKCanvas c)
    {
        Far(
            c,
            2,
            () =>
            {
                Sky(c, new(0, 0, W, 420), 0xFF0A1038, 0xFF1C2C78, 0xFF3E5CB8);
                Bokeh(c, new(0, 0, W, 240), 70, 2, 1.2f, 0xFFFFFFFF);
                Quad(c, "0,250 1334,230 1334,470 0,470", C(0xFF141C48));
                // Eight rows of spectators, 24 apart, as coloured spots in strips 14 high. The
                // seed depends on the row; with a single seed, the same pattern would repeat in
                // all of them.
                for (int row = 0; row < 8; row++)
                    Bokeh(
                        c,
                        new(0, 262 + row * 24, W, 276 + row * 24),
                        90,
                        row + 20,
                        5.5f,
                        0xFF6C8CFF,
                        0xFFFF7AB8,
                        0xFFFFE08A,
                        0xFF8AF0FF,
                        0xFFB090FF
                    );
                Stroke(c, "0,452 1334,452", 26, C(0xFF0C1440));
                Bokeh(c, new(0, 444, W, 460), 60, 77, 4, 0xFF60D0FF, 0xFFFFFFFF);
                // The pitch covers the lower edge of the stand and of the dark band, so it must
                // follow both.
                Sky(c, new(0, 462, W, H), 0xFF2C6AC8, 0xFF1E4AA0, 0xFF142C70);
                Stroke(c, "0,520 1334,520", 5, C(0xD0FFFFFF));
                Stroke(c, "420,520 250,750", 7, C(0xD0FFFFFF));
                using var ring = Curve.Oval(780, 640, 330, 70);
                c.Edge(ring, 6, C(0xD0FFFFFF));
            }
        );
        foreach (var (x, y) in ((int, int)[])[(150, 90), (1190, 80), (690, 40)])
        {
            // Twelve lamps in four columns and three rows, centred on x, y. Lamp 7 is in column 3
            // and row 1, at x + 54, y.
            for (int i = 0; i < 12; i++)
                Glow(c, x - 54 + i % 4 * 36, y - 30 + i / 4 * 30, 34, C(0xFFFFFFFF));
            Glow(c, x, y, 330, C(0xB08CC8FF));
            Stroke(c, $"{x - 330},{y} {x + 330},{y}", 2, C(0x60DFF0FF));
        }
        // The two beams start at the outer lamps, at 150,90 and 1190,80, and overlap near the
        // lower edge. Moving a lamp means moving its beam.
        Beam(c, "120,90 190,90 700,760 330,760", C(0x609CCBFF), 26);
        Beam(c, "1160,80 1230,80 980,760 620,760", C(0x609CCBFF), 26);
    }

    static void Classroom(SKCanvas c)
    {
        Far(
            c,
            2,
            () =>
            {
                Sky(c, new(0, 0, W, H), 0xFF3F8FE0, 0xFF7CC0F4, 0xFFD8F2FF);
                Cloud(c, 330, 430, 520, 330, 5, C(0xFFFFFFFF), C(0xFFA8C8EC));
                Cloud(c, 860, 450, 420, 190, 9, C(0xFFFFFFFF), C(0xFFB4D2F0));
                // Covers the lower ends of both clouds, which reach to about 446 and 459, so it
                // has to come after them.
                Sky(c, new(0, 440, 980, 520), 0xFF5AA0D8, 0xFF3E7CB8);
                Quad(c, "0,500 980,470 980,540 0,560", C(0xFF5E9A78));
                // window frames, wall, board
                Quad(c, "980,0 1334,0 1334,750 980,750", C(0xFFE9DCC4));
                Quad(c, "1060,120 1334,90 1334,430 1060,400", C(0xFF3C6A58));
                Stroke(c, "1060,120 1334,90 1334,430 1060,400 1060,120", 10, C(0xFFB08858));
                Stroke(c, "1100,180 1210,170", 4, C(0x90FFFFFF));
                Stroke(c, "1100,214 1280,200", 4, C(0x70FFFFFF));
                Quad(c, "0,540 980,520 980,750 0,750", C(0xFFF0E4CC));
                // The outer two uprights are thicker, as they close the window at the wall and at
                // the edge of the picture.
                foreach (int x in (int[])[0, 320, 650, 968])
                    Stroke(c, $"{x},0 {x},540", x is 0 or 968 ? 26 : 15, C(0xFFF8F4EA));
                Stroke(c, "0,530 980,512", 24, C(0xFFFFFDF4));
                Stroke(c, "0,150 980,146", 10, C(0xFFF8F4EA));
            }
        );
        Far(
            c,
            1.4f,
            () =>
            {
                // Runs from the back row to the front one, whose larger desks may cover those
                // behind. The point x, y is the rear left corner of the top. With s = 1.3 the top
                // is 247 wide at the back and 325 at the front.
                foreach (
                    var (x, y, s) in ((float, float, float)[])
                        [(60, 600, 1), (420, 590, 0.95f), (1010, 610, 1.05f), (230, 690, 1.3f), (820, 690, 1.3f)]
                )
                {
                    Quad(c, $"{x},{y} {x + 190 * s},{y} {x + 220 * s},{y + 46 * s} {x - 30 * s},{y + 46 * s}", C(0xFFDCA872));
                    Quad(
                        c,
                        $"{x - 30 * s},{y + 46 * s} {x + 220 * s},{y + 46 * s} {x + 220 * s},{y + 60 * s} {x - 30 * s},{y + 60 * s}",
                        C(0xFFA87448)
                    );
                    Quad(c, $"{x + 10},{y + 4} {x + 110 * s},{y + 4} {x + 120 * s},{y + 40 * s} {x - 10},{y + 40 * s}", C(0x70FFFFFF), 3);
                }
                using var curtain = Curve.Shape("690,0! 1000,0! 1010,300 990,560! 930,580 900,540 880,400 840,260 760,120");
                c.Fade(curtain, new(700, 0), new(1000, 0), C(0xE0FFFFFF), C(0xF0E8F0FA), C(0xF8FFFFFF));
                // The folds draw together downwards as the curtain does: 46 apart at the top, 32
                // in the middle and 20 at the bottom.
                for (int i = 0; i < 5; i++)
                    using (var fold = Curve.Line($"{780 + i * 46},0 {850 + i * 32},260 {900 + i * 20},550"))
                        c.Ink(fold, 12, C(0x60A8BCD8));
            }
        );
        // Comes after both layers, so the light also falls across the desks and the curtain.
        Beam(c, "60,0 300,0 900,750 420,750", C(0x60FFFBE0), 24);
        Beam(c, "420,0 600,0 1250,750 960,750", C(0x50FFFBE0), 24);
        Bokeh(c, new(100, 60, 1200, 700), 50, 14, 2.4f, 0xB0FFFFFF);
    }
}
