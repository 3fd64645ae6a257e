/*
 * Paints the view up into the sky and the path under the birches. Skywards takes its colours from
 * the caller, so one drawing serves day, dusk and night. Grove draws all positions from a single
 * random sequence that its local functions share, so adding, removing or reordering a call there
 * moves whatever is drawn after it.
 */
using Art.People;
using static Art.Cards.Light;

namespace Art.Cards;

static partial class Scenery
{
    /// <summary>The view from the pitch upwards: sky, the roof of the stand, a mast of lamps and flags.</summary>
    static void Skywards(SKCanvas c, uint[] sky, uint cloud, uint shade, uint roof)
    {
        Far(
            c,
            2,
            () =>
            {
                Sky(c, All, sky);
                Cloud(c, 240, 720, 820, 430, 31, C(cloud), C(shade));
                Cloud(c, 1130, 740, 700, 300, 17, C(cloud), C(shade));
                Glow(c, 900, 140, 520, C(cloud).WithAlpha(150));
                // The roof follows the clouds and hides their flat bases.
                Quad(c, "0,640 420,700 900,706 1334,620 1334,750 0,750", C(roof));
                Bokeh(c, new(0, 700, W, H), 120, 5, 6, 0xFFFFE08A, 0xFF8AF0FF, 0xFFFF9AC8);
                Quad(c, "1210,660 1128,250 1142,248 1240,654", C(roof));
                Quad(c, "1040,180 1200,150 1216,240 1056,270", C(roof));
                // Three rows of four lamps that follow the tilt of the panel: 7 up per column, 5
                // to the right per row. Lamp 6 lies at 1149,207.
                for (int i = 0; i < 12; i++)
                    Glow(c, 1068 + i % 4 * 38 + i / 4 * 5, 194 + i / 4 * 27 - i % 4 * 7, 30, SKColors.White);
                foreach (var (i, team) in Cast.Teams.Values.Concat(Cast.Teams.Values).Index())
                {
                    float x = i * 62 - 20;
                    // The cord climbs ever more steeply. A piece rises by 19 + 2.6i, while the
                    // next one starts 19.3 + 2.6i higher, so the pieces appear joined. Change both
                    // formulas together.
                    float y = 250 - i * 18 - i * i * 1.3f;
                    Stroke(c, $"{x},{y} {x + 62},{y - 19 - i * 2.6f}", 2, C(roof));
                    Quad(c, $"{x + 6},{y - 2} {x + 52},{y - 17 - i * 2} {x + 50},{y + 48}", Tone.Mix(team.Main, C(cloud), 0.25f));
                }
            }
        );
    }

    /// <summary>A path under birches, with the sun in their leaves.</summary>
    static void Grove(SKCanvas c)
    {
        var random = new Random(4);
        void Leaves(int count, float bottom, float size, params uint[] colors)
        {
            // The power crowds the leaves towards the top: half of them are expected above 0.31 of
            // bottom.
            for (int i = 0; i < count; i++)
                using (
                    var leaf = Curve.Oval(
                        random.Next(W),
                        bottom * MathF.Pow(random.NextSingle(), 1.7f),
                        size * (0.6f + random.NextSingle()),
                        size * 0.6f
                    )
                )
                    c.Fill(leaf, C(colors[i % colors.Length]));
        }
        void Birch(float x, float foot, float width, uint color)
        {
            Quad(c, $"{x},0 {x + width * 0.8f},0 {x + width + 8},{foot} {x + 4},{foot}", C(color));
            Quad(c, $"{x + width * 0.55f},0 {x + width * 0.8f},0 {x + width + 8},{foot} {x + width * 0.7f + 6},{foot}", C(0x50406060));
            for (float y = random.Next(40); y < foot - 20; y += 30 + random.Next(60))
                Stroke(c, $"{x + 5},{y} {x + 5 + width * random.NextSingle() * 0.6f},{y + 2}", width * 0.1f, C(0xA0404840));
        }
        Far(
            c,
            5,
            () =>
            {
                Sky(c, All, 0xFFBFE8F8, 0xFFF2FAD8, 0xFFA8D488, 0xFF6CAE64);
                Quad(c, "600,470 720,470 1100,750 260,750", C(0xFFF0E2B8));
                for (int i = 0; i < 14; i++)
                    Birch(i * 100 + random.Next(50), 490 + random.Next(30), 16, 0xFFE4F0DC);
                Leaves(420, 360, 34, 0xFF8CC868, 0xFFB8E080, 0xFF68AC60);
            }
        );
        Far(
            c,
            2.4f,
            () =>
            {
                // A lower foot means a nearer tree and a thicker trunk: 620 gives a width of 44,
                // 750 gives 70. The foot must stay well below 400, where the width reaches zero.
                foreach (var (x, foot) in ((int, int)[])[(60, 750), (250, 620), (1040, 630), (1220, 750)])
                    Birch(x, foot, foot / 5f - 80, 0xFFFAF8EC);
                Leaves(260, 190, 24, 0xFF4C9450, 0xFF78BC58, 0xFFC4E878);
            }
        );
        Beam(c, "760,0 900,0 520,750 240,750", C(0x80FFFBD0), 20);
        Bokeh(c, new(0, 0, W, 420), 46, 9, 15, 0xC0FFFFD0, 0x90FFFFFF);
    }
}
