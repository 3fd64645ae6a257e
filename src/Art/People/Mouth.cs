using Engine;

namespace Art.People;

/// <summary>
/// The mouth: a line while it is shut, and a picture of a wide open one, whose grid is deformed for every expression and vowel.
/// </summary>
sealed class Mouth(Face face)
{
    const float Lip = 2;

    /// <summary>Half width; height of the upper line in the middle and at the corners; height of the lower line in the middle.</summary>
    readonly record struct Form(float Wide, float Upper, float Corner, float Lower);

    static readonly Form Closed = new(14, 0.5f, -0.5f, 0.5f);
    static readonly Form Drawn = new(26, -8, 0, 20);
    static readonly (FigureParameter Param, Form Form)[] Forms =
    [
        (FigureParameter.MouthA, new(18, -6, -1, 20)),
        (FigureParameter.MouthI, new(19, -2.5f, -1, 9)),
        (FigureParameter.MouthU, new(7, -3, 1, 7)),
        (FigureParameter.MouthE, new(20, -5.5f, -1, 14)),
        (FigureParameter.MouthO, new(10, -8, 3, 17)),
        (FigureParameter.Smile, new(19.5f, 1.5f, -5, 2.5f)),
        (FigureParameter.Frown, new(15, -1.5f, 6, -1)),
    ];

    // Rows of the grid, measured from the two lip lines: the lines keep their thickness, only the inside folds.
    static readonly (float Share, float Over)[] Rows = [(0, -Lip), (0, Lip * 0.6f), (0.33f, 0), (0.66f, 0), (1, -Lip * 0.6f), (1, Lip)];

    readonly SKPoint middle = face.At(new(0, 0)) + new SKPoint(0, face.Look.MouthHeight);
    readonly float wide = face.Look.MouthWidth * face.Narrowed(0);

    SKColor Ink => Tone.Mix(face.Skin.Line, new(0xFF6A2430), 0.5f);

    SKPoint Place(SKPoint p) => middle + new SKPoint(p.X * wide, p.Y - p.X * face.Look.MouthSlant / 18);

    /// <param name="u">From -1 at one corner to 1 at the other.</param>
    /// <param name="share">From 0 on the upper lip to 1 on the lower one.</param>
    static SKPoint On(Form f, float u, float share)
    {
        float round = Math.Max(0, 1 - u * u);
        return new(
            u * f.Wide,
            f.Corner + float.Lerp((f.Upper - f.Corner) * MathF.Pow(round, 0.7f), (f.Lower - f.Corner) * MathF.Pow(round, 0.62f), share)
        );
    }

    /// <summary>The position of a column of the grid. Columns lie closer near the corners, where the lips bend most.</summary>
    static float Column(float u) => MathF.Sin((u - 0.5f) * MathF.PI);

    Func<float, float, SKPoint> Grid(Form f) =>
        (u, v) =>
        {
            var (share, over) = Rows[(int)MathF.Round(v * (Rows.Length - 1))];
            float across = Column(u);
            return Place(On(f, across, share) + new SKPoint(over * (share * 2 - 1) * across * across * across * 0.6f, over));
        };

    public IEnumerable<Part> Parts()
    {
        var box = new SKRect(middle.X - 40, middle.Y - 18, middle.X + 40, middle.Y + 30);
        float Across(SKPoint p) => (p.X - middle.X) / wide;
        yield return new("mouthShut", box, Shut)
        {
            Columns = 12,
            Depth = 4,
            Show = new(FigureParameter.Open, -1, 0.1f),
            Keys =
            [
                new(FigureParameter.Smile, p => new(Across(p) * 0.34f, 2.4f - Across(p) * Across(p) * 0.03f)),
                new(FigureParameter.Frown, p => new(Across(p) * -0.12f, -1.5f + Across(p) * Across(p) * 0.024f)),
            ],
        };
        Part Folding(string name, bool isBiting, FigureSpan show) =>
            new(name, box, c => Open(c, isBiting))
            {
                Columns = 16,
                Rows = Rows.Length - 1,
                Grid = Grid(Drawn),
                Rest = Grid(Closed),
                Shapes = [.. Forms.Select(f => (f.Param, Grid(f.Form)))],
                Depth = 4,
                Show = show,
            };
        yield return Folding("mouth", isBiting: false, new(FigureParameter.Open, 0.1f, 9));
        yield return Folding("teeth", isBiting: true, new(FigureParameter.MouthI, 0.6f, 9));
    }

    void Shut(SKCanvas c)
    {
        float corner = -face.Look.MouthCurve;
        var lips = Traits.Drawings["lips"][face.Look.Lips];
        c.Haze(Place(new(0, 4)), 14, 7, new SKColor(0xF07870).WithAlpha(byte.Parse(lips[1])));
        foreach (int side in (int[])[-1, 1])
            c.Ink(Curve.Trace(lips[2], false, p => Place(new(side * p.X, p.Y + corner * p.X * p.X / 225))), 2.4f, Ink, 0.2f, 0.6f);
        c.Ink(Curve.Trace(lips[3], false, Place), 2.6f, Tone.Mix(face.Skin.Shade, face.Skin.Deep, 0.3f));
    }

    void Open(SKCanvas c, bool isBiting)
    {
        SKPoint[] Row(float share) => [.. Enumerable.Range(0, 33).Select(i => Place(On(Drawn, Column(i / 32f), share)))];
        SKPoint[] upper = Row(0);
        SKPoint[] lower = Row(1);
        SKPoint[] inside = [.. upper, .. Enumerable.Reverse(lower)];
        c.Fill(inside, new(isBiting ? 0xFFFFFCF8 : 0xFF8C2E3E));
        c.Within(
            inside,
            () =>
            {
                if (isBiting)
                {
                    foreach (int side in (int[])[-1, 1])
                        c.Ink(
                            [Place(new(side * 26, 2)), Place(new(side * 17, 7)), Place(new(side * 8, 8))],
                            2.4f,
                            new(0xFFC0A0A8),
                            0.1f,
                            0.8f
                        );
                    return;
                }
                c.Fill(Curve.Trace("-24,20 -15,9 0,6.5 15,9 24,20 0,28", true, Place), new(0xFFEE8C90));
                c.Fill(Curve.Trace("-28,-14! 28,-14! 22,-2! 12,-1.6 0,-1.6 -12,-1.6 -22,-2!", true, Place), new(0xFFFFFCF8));
                if (face.Has("fang"))
                    c.Fill([Place(new(10, -2)), Place(new(15, 6)), Place(new(20, -2))], new(0xFFFFFCF8));
            }
        );
        c.Ink(lower, 1.3f, Ink, 0, 0);
        c.Ink(upper, 1.8f, Ink, 0, 0);
    }
}
