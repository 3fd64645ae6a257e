/*
 * Draws a school's crest from two fixed outlines, each filled with one colour. Crest takes the
 * pair that belongs to the school's id, moves and scales it to the place asked for, and paints the
 * accent before the figure. The order of the table must therefore match the ids, which count from
 * 1.
 */
namespace Art.Interface;

/// <summary>The schools' crests: wave, birch, bridge, star and bird.</summary>
public static class Crests
{
    /// <summary>The crests in the order of the schools. Each has a main and an accent shape within 100 units around the origin.</summary>
    static readonly (string Figure, string Accent)[] All =
    [
        (
            "M-48 22C-34 18 -32 -6 -20 -24C-6 -46 28 -48 41 -26C46 -17 44 -7 38 -2C38 -10 34 -14 30 -15C31 -10 29 -6 26 -4C24 -14 12 -16 6 -8C-4 6 12 24 48 18C36 30 22 30 12 26C2 22 -6 22 -16 26C-28 31 -40 29 -48 22Z",
            "M-48 34C-38 41 -26 41 -15 36C-6 32 2 32 11 36C24 41 38 40 48 32V41C38 49 22 49 10 45C2 42 -6 42 -14 45C-26 50 -38 49 -48 43Z"
        ),
        (
            "M-13 48Q-7 42 -7 34H2V30H-7V14H-1V10H-6L-24 -8L-20 -12L-5 0L-3 -22H3L5 0L20 -12L24 -8L7 9V20H0V24H7V38Q8 44 13 48Z",
            "M0 -52C16 -38 16 -22 0 -16C-16 -22 -16 -38 0 -52ZM-48 -32C-26 -34 -14 -22 -19 -6C-36 -2 -46 -12 -48 -32ZM48 -32C26 -34 14 -22 19 -6C36 -2 46 -12 48 -32Z"
        ),
        (
            "M-48 8C-38 -52 38 -52 48 8H50V18H40V32H28V18H-28V32H-40V18H-50V8ZM-37 8H-24V-16Q-33 -8 -37 8ZM-18 8H-3V-26Q-11 -26 -18 -21ZM3 8H18V-21Q11 -26 3 -26ZM24 8H37Q33 -8 24 -16Z",
            "M-48 38Q-36 32 -24 38T0 38T24 38T48 38V46Q36 52 24 46T0 46T-24 46T-48 46Z"
        ),
        (
            "M6 -48L17 -19L48 -17L24 3L32 33L6 16L-20 33L-12 3L-36 -17L-5 -19Z",
            "M-46 0C-52 34 -8 56 40 40C-4 46 -40 30 -46 0ZM-34 -50L-31 -41L-22 -38L-31 -35L-34 -26L-37 -35L-46 -38L-37 -41Z"
        ),
        (
            "M-5 -12Q-8 -24 -3 -31L-4 -42L3 -35Q9 -35 11 -30L19 -27L9 -23Q5 -19 7 -12Q28 -14 48 -42Q51 -26 42 -16L49 -17Q45 -4 33 -1L39 2Q26 12 9 8L0 22L-9 8Q-26 12 -39 2L-33 -1Q-45 -4 -49 -17L-42 -16Q-51 -26 -48 -42Q-28 -14 -5 -12Z",
            "M0 24Q9 38 0 52Q-9 38 0 24ZM-8 17Q-11 38 -30 43Q-24 26 -8 17ZM8 17Q11 38 30 43Q24 26 8 17Z"
        ),
    ];

    public static void Crest(this Pen pen, School school, float x, float y, float size, SKColor color, SKColor accent)
    {
        // Id 1 reads entry 0; an id outside 1 to 5 throws.
        using var figure = Shape.Svg(All[school.Id - 1].Figure);
        using var rest = Shape.Svg(All[school.Id - 1].Accent);
        // Even-odd filling turns outlines inside the figure into holes, such as the openings of
        // the bridge, whichever way they are drawn.
        figure.FillType = SKPathFillType.EvenOdd;
        // The outlines are about 100 units across, so size is roughly the crest's width: 50 draws
        // it at half scale, centred on x and y.
        pen.At(
            x,
            y,
            size / 100,
            () =>
            {
                // The accent goes first, so that the figure covers it where they overlap.
                pen.Fill(rest, accent);
                pen.Fill(figure, color);
            }
        );
    }
}
