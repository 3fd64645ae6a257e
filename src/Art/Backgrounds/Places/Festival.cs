/*
 * Paints a lane of festival stalls at night with a tower at its end. Paint works from the far
 * distance inwards: fireworks over the bay, ground and paving, the tower, the stalls, then strings
 * of lanterns over everything. Stalls supplies each sign and colour, and an entry's place in the
 * list decides where its stall stands. Firework, Tower and Stall keep no state of their own and
 * draw straight on the Easel.
 */
using static Art.Backgrounds.Easel;

namespace Art.Backgrounds;

/// <summary>The night of 夕凪まつり: a lane of stalls that leads to the drum tower by the sea.</summary>
static class Festival
{
    /// <summary>
    /// Order matters: entries are taken in pairs, left then right, from the far end of the lane to
    /// the near one.
    /// </summary>
    static readonly (string Sign, uint Color)[] Stalls =
    [
        ("わたあめ", 0xF080B0),
        ("やきそば", 0xE8A020),
        ("かき氷", 0x38A0E0),
        ("りんごあめ", 0xE04040),
        ("金魚すくい", 0x3070D0),
        ("たこ焼き", 0xE04830),
    ];

    public static void Paint(Easel e)
    {
        e.Camera(0, 560);
        e.Distance(() =>
        {
            e.Bay();
            Firework(e, 330, 170, 150, 0xFF90B8);
            Firework(e, -250, 130, 100, 0x90E8FF);
            Firework(e, 130, 290, 64, 0xFFE090);
        });
        e.Ground(-40, 40, 2.5, 32, 0xC8B090, 0x988068);
        e.Boards(-1.5, 1.5, 2.5, 26, 0.75, 0.75, 0xD8CCC0, 0xB8ACA4);
        Tower(e);
        foreach (var (i, (sign, color)) in Stalls.Index())
            Stall(e, i % 2 * 2 - 1, 15.4 - i / 2 * 4.3, sign, color);
        e.Pool((0, 0, 6.5), 7, Props.Lamplight, 0.62, 0.26);
        foreach (double z in (double[])[17, 11.5, 7])
        foreach (var (i, at) in e.Cord((-6.2, 4.3, z), (6.2, 4.3, z), 0.55, 13).Index())
            e.Lantern(at, i % 2 == 0 ? 0xF04828u : 0xF8B050, 0.9);
    }

    static void Firework(Easel e, float x, float y, float radius, uint color)
    {
        e.Halo(new(x, y), radius * 1.7f, color, 0.4);
        e.Glowing(() =>
        {
            for (int i = 0; i < 110; i++)
            {
                // Every third spark stays within 0.35 to 0.6 of the radius and the others reach
                // 0.85 to 1, which gives a small burst inside a large one.
                double reach = radius * (i % 3 == 0 ? e.Any(0.35, 0.6) : e.Any(0.85, 1));
                e.Moved(
                    x,
                    y,
                    () =>
                    {
                        e.Line(reach * 0.65, 0, reach, 0, Thin(color, 0.55), 1.8);
                        e.Oval(reach, 0, 2.4, 2.2, Mix(color, 0xFFFFFF, 0.6));
                    },
                    i * 137.5
                );
            }
        });
    }

    static void Tower(Easel e)
    {
        e.Grid((-1.8, 0, 26), (1.8, 0, 26), (0, 5.2, 0), 2, 2, 0.18, 0xB88858);
        e.Front(
            (0, 0, 25.8),
            () =>
            {
                // Twelve strips of 35 cover -210 to 210 in alternating colours. Negative y is up,
                // as the origin lies on the ground.
                for (int i = 0; i < 12; i++)
                    e.Rect(-210 + i * 35, -280, 35, 130, i % 2 == 0 ? 0xF04040u : 0xFFFFFF);
                e.Oval(0, -345, 58, 58, 0x884020);
                e.Oval(0, -345, 46, 46, 0xFFE8B8);
                e.Eaves(-520, 540);
            }
        );
        e.Pool((0, 3, 26), 5, Props.Lamplight, 0.65);
        foreach (var at in e.Cord((-2.3, 5.1, 25.5), (2.3, 5.1, 25.5), 0.1, 7))
            e.Lantern(at, 0xF8A040, 1.2);
    }

    static void Stall(Easel e, int side, double z, string sign, uint color)
    {
        // Turns the stall's centre into its left edge: -5.65 for the left side and 2.95 for the
        // right, so 5.9 m stays open between the rows.
        double left = side * 4.3 - 1.35;
        // The lit back wall goes first. Counter, posts and awning then cover it in turn.
        e.Front((left, 2.3, z + 1.8), () => e.Glowing(() => e.Wash(0, 0, 270, 230, 0xFFD890, 0xC87038, 0x502828)));
        e.Block(left, z, 2.7, 0.9, 1.8, 0xF8F0E0, 0xE0B078);
        e.Front(
            (left, 0.9, z),
            () =>
            {
                // Colours strips 0, 2, 4, 6 and 8 of nine, so both ends of the 270-wide counter
                // are coloured and the pale front shows between.
                for (int i = 0; i < 9; i += 2)
                    e.Rect(i * 30, 6, 30, 84, color);
                e.Glowing(() =>
                {
                    for (int i = 0; i < 20; i++)
                    {
                        e.Line(14 + i * 12.6, -2, 14 + i * 12.6, -14 - i % 2 * 10, 0xD8B078, 1);
                        e.Oval(14 + i * 12.6, -16 - i % 2 * 10, 5.5, 5.5, Mix(color, e.AnyOf(0xFFF0C0u, 0x803020u), 0.35));
                    }
                });
            }
        );
        // The rear posts at depth 1.8 come before the front pair.
        foreach (var (x, depth) in ((double, double)[])[(0, 1.8), (2.7, 1.8), (0, 0), (2.7, 0)])
            e.Rod((left + x, 0.9, z + depth), (left + x, 2.3, z + depth), 0.06, 0xA87848);
        // Overhangs the counter by 0.1 at the sides and 0.15 front and back, and starts at 2.15 to
        // hide the post tops at 2.3.
        e.Box((left - 0.1, 2.15, z - 0.15), 2.9, 0.6, 2.1, color);
        e.Front(
            (left - 0.1, 2.75, z - 0.15),
            () =>
                e.Glowing(() =>
                {
                    e.Wash(0, 0, 290, 60, Mix(color, 0x301838, 0.45), color);
                    // Ten scallops, each 29 wide, fill the 290 of the awning. They are centred on
                    // its lower edge, so half of each hangs below.
                    for (int i = 0; i < 10; i++)
                        e.Oval(14.5 + i * 29, 60, 14.5, 7, i % 2 == 0 ? color : 0xFFE8C0);
                    e.Write(sign, 145, 28, 40, 0xFFF8E0);
                })
        );
        e.Shine((left + 1.35, 1.9, z + 0.3), 2.6);
    }
}
