using Engine;

namespace Art.People;

/// <summary>One picture of a wide open mouth whose grid folds into every shape that speech and mood need.</summary>
static class Mouth
{
    const float Y = 79,
        Half = 44,
        Top = -20,
        Bottom = 28,
        Lip = 2.2f; // the drawn mouth

    /// <summary>Half width; height of the upper line in the middle and at the corners; height of the lower line in the middle.</summary>
    readonly record struct Form(float Wide, float Upper, float Corner, float Lower);

    static readonly Form Closed = new(18, 1.2f, -0.8f, 1.2f);
    static readonly (FigureParameter Param, Form Form)[] Forms =
    [
        (FigureParameter.MouthA, new(21, -6, -1, 23)),
        (FigureParameter.MouthI, new(24, -3, -2, 8)),
        (FigureParameter.MouthU, new(9, -3, 1, 9)),
        (FigureParameter.MouthE, new(22, -5, -1, 13)),
        (FigureParameter.MouthO, new(13, -7, 2, 18)),
        (FigureParameter.Smile, new(22, 3, -6, 3.6f)),
        (FigureParameter.Frown, new(18, -1.5f, 5, -1.5f)),
    ];

    // rows of the grid, measured from the two lip lines: the lines keep their thickness, only the inside folds
    static readonly (float Share, float Over)[] Rows = [(0, -Lip), (0, Lip), (0.33f, 0), (0.66f, 0), (1, -Lip), (1, Lip + 1)];

    static SKPoint At(float u, float v, float wide, float upper, float corner, float lower)
    {
        var (share, over) = Rows[(int)MathF.Round(v * (Rows.Length - 1))];
        u = u * 2 - 1;
        float round = 1 - u * u,
            top = corner + (upper - corner) * round,
            bottom = corner + (lower - corner) * round;
        return new(u * wide * 1.06f, Y + top + (bottom - top) * share + over);
    }

    static Func<float, float, SKPoint> Grid(Form f) => (u, v) => At(u, v, f.Wide, f.Upper, f.Corner, f.Lower);

    public static IEnumerable<Part> Parts(Tone skin)
    {
        // shut: a line of its own
        yield return new(
            "mouthShut",
            new(-26, Y - 12, 26, Y + 12),
            c =>
            {
                using var line = Curve.Line($"-18,{Y - 1.5f} -8,{Y + 1.2f} 0,{Y} 8,{Y + 1.2f} 18,{Y - 1.5f}");
                c.Ink(line, 3.2f, skin.Line, 0.35f, 0.35f);
            }
        )
        {
            Columns = 10,
            Depth = 4,
            Show = new(FigureParameter.Open, -1, 0.08f),
            Keys =
            [
                new(FigureParameter.Smile, p => new(p.X * 0.22f, 2 - p.X * p.X * 0.019f)),
                new(FigureParameter.Frown, p => new(0, -2.5f + p.X * p.X * 0.017f)),
            ],
        };
        var drawn = new Form(Half, Top, 0, Bottom);
        yield return new("mouth", new(-50, Y + Top - 6, 50, Y + Bottom + 6), c => Draw(c, skin))
        {
            Columns = 16,
            Rows = Rows.Length - 1,
            Grid = Grid(drawn),
            Rest = Grid(Closed),
            Shapes = [.. Forms.Select(f => (f.Param, Grid(f.Form)))],
            Depth = 4,
            Show = new(FigureParameter.Open, 0.08f, 9),
        };
    }

    static void Draw(SKCanvas c, Tone skin)
    {
        SKPath Lips(float height) =>
            Curve.Smooth(
                Enumerable.Range(0, 13).Select(i => i / 6f - 1).Select(u => new SKPoint(u * Half, Y + height * (1 - u * u))).ToArray(),
                false
            );
        using var upper = Lips(Top);
        using var lower = Lips(Bottom);
        using var b = new SKPathBuilder(upper);
        b.AddPath(lower, SKPathAddMode.Append);
        using var inside = upper.Op(lower, SKPathOp.Union);
        c.Fill(inside, new SKColor(0xFF8E2F3E));
        c.Within(
            inside,
            () =>
            {
                using var dark = Curve.Oval(0, Y + 2, 40, 12);
                c.Fill(dark, new SKColor(0xFF5E1B2C), 3);
                using var teeth = Curve.Shape($"-36,{Y - 26}! 36,{Y - 26}! 30,{Y - 7} 0,{Y - 6} -30,{Y - 7}");
                c.Fill(teeth, new SKColor(0xFFFFFBF6));
                using var tongue = Curve.Oval(0, Y + 26, 29, 12);
                c.Fill(tongue, new SKColor(0xFFE5798A));
            }
        );
        c.Ink(lower, 2f, skin.Line, 0.25f, 0.25f);
        c.Ink(upper, 2.8f, skin.Line, 0.12f, 0.12f);
    }
}
