namespace Art.People;

/// <summary>A drawing of hands.txt at the end of an arm. Outline and fill are apart, so that no line crosses the wrist.</summary>
/// <param name="pointing">The direction of the fingers.</param>
/// <param name="isGloved">True for a goalkeeper's glove, which has thick fingers.</param>
sealed class Hand(string name, Tone tone, SKPoint wrist, SKPoint pointing, int side, float size, bool isGloved)
{
    static readonly Dictionary<string, List<string[]>> Drawings = Sources.Sections("hands");

    readonly List<string[]> rows = Drawings[name.TrimStart('~')];
    readonly SKPoint across = pointing.Across().Times(name[0] == '~' ? -side : side);

    SKPoint Place(SKPoint p) => wrist + (across.Times(p.X) + pointing.Times(p.Y)).Times(size * (isGloved ? 1.08f : 1));

    /// <summary>The line from one side of a finger's root around its tip to the other.</summary>
    SKPoint[] Finger(string[] row)
    {
        var joints = Curve.Points(row[2]);
        var radii = Sources.Numbers(row[1]);
        List<SKPoint> left = [];
        List<SKPoint> right = [];
        SKPoint along = default;
        for (int i = 0; i < joints.Length; i++)
        {
            along = (joints[Math.Min(i + 1, joints.Length - 1)].P - joints[Math.Max(i - 1, 0)].P)
                .Unit()
                .Times(Curve.Through(radii, i / (joints.Length - 1f)) + (isGloved ? 1.6f : 0));
            left.Add(joints[i].P + along.Across());
            right.Insert(0, joints[i].P - along.Across());
        }
        return Curve.Trace(((SKPoint[])[.. left, joints[^1].P + along.Times(1.1f), .. right]).Select(Place));
    }

    SKPoint[] Shape(string[] row) => row[0] == "finger" ? Finger(row) : Curve.Trace(row[^1], row[0] != "line", Place);

    public void Outline(SKCanvas c)
    {
        foreach (var row in rows.Where(static row => row[0] is "palm" or "finger"))
            c.Outline(Shape(row), tone.Line, Strokes.Line * 0.9f);
    }

    /// <summary>Draws the shadow of the hand on the surface below it.</summary>
    public void Shadow(SKCanvas c, float light)
    {
        using var veil = new SKPaint { Color = SKColors.White.WithAlpha(84) };
        c.SaveLayer(veil);
        c.Translate(-light * 7, 12);
        foreach (var row in rows.Where(static row => row[0] is "palm" or "finger"))
            c.Fill(Shape(row), new(0xFF503C6C));
        c.Restore();
    }

    public void Fill(SKCanvas c)
    {
        foreach (var row in rows)
        {
            var shape = Shape(row);
            switch (row[0])
            {
                case "palm":
                    c.Fill(shape, tone.Base);
                    break;
                case "finger":
                    c.Ink(shape, 3, Tone.Mix(tone.Line, tone.Deep, 0.3f), 0.22f, 0.22f);
                    c.Fill(shape, row is [_, _, _, "dark"] ? tone.Shade : tone.Base);
                    c.Fill(
                        Strokes.Taper(shape[..(shape.Length / 2)], 4.5f * size, 0.4f, 0.1f, -side * (name[0] == '~' ? -1 : 1)),
                        tone.Shade
                    );
                    break;
                case "shade":
                    c.Fill(shape, tone.Shade, SKBlendMode.SrcATop);
                    break;
                default:
                    c.Ink(shape, 1.7f * size, tone.Deep);
                    break;
            }
        }
    }
}
