namespace Art.People;

/// <summary>One lock of hair: a bent spine from root to tip, widest in its middle.</summary>
/// <param name="Leaves">The control point of the spine near the root; <paramref name="Arrives"/> is the one near the tip.</param>
sealed record Strand(SKPoint Root, SKPoint Leaves, SKPoint Arrives, SKPoint Tip, float Width)
{
    const int Steps = 20;

    /// <summary>The share of the length at which the dyed end begins. 0 dyes nothing, 1 the whole lock.</summary>
    public float Dye { get; init; }

    /// <summary>How far the spine swings to its sides.</summary>
    public float Wave { get; init; }

    /// <summary>How long the lock keeps its width: 0 ends in a long point, 1 is cut straight.</summary>
    public float Blunt { get; init; }

    /// <summary>A number from 0 to 1 that varies the lock. It depends only on its shape, so it is always the same.</summary>
    public float Chance => Math.Abs(Tip.X * 0.731f + Tip.Y * 0.377f + Width * 0.113f) % 1;

    /// <summary>True if the lock follows the curve of the head until near its end.</summary>
    public bool Hugs { get; init; }

    /// <summary>Moves a point gradually towards the curve of the head.</summary>
    SKPoint Hugging(SKPoint p, float t)
    {
        if (!Hugs || p.Y > -40)
            return p;
        float far = new SKPoint(p.X / 114, (p.Y + 48) / 130).Length;
        float over = (far - 1 + MathF.Sqrt((far - 1) * (far - 1) + 0.003f)) / 2;
        return p.Towards(new(0, -48), over / far * (1 - Curve.Ease(0.6f, 1, t)) * Curve.Ease(-40, -70, p.Y));
    }

    public SKPoint At(float t) =>
        Curve.Cubic(Root, Leaves, Arrives, Tip, t)
        + (Wave == 0 ? default : (Tip - Root).Unit().Across().Times(Wave * MathF.Sin((1 - t) * 9.5f) * Curve.Ease(0.2f, 0.6f, t)));

    float Half(float t) =>
        Width
        * 0.5f
        * (0.12f + 0.88f * MathF.Sin(Math.Min(1, t / 0.42f) * MathF.PI / 2))
        * MathF.Pow(Math.Max(0, 1 - MathF.Pow(Math.Max(0, t - 0.42f) / 0.58f, 2 + 6 * Blunt)), 1.25f);

    /// <summary>A point of the lock: t along it, s from one edge (-1) to the other (1).</summary>
    public SKPoint On(float t, float s)
    {
        t = Math.Clamp(t, 0, 1);
        return Hugging(
            At(t) + (At(Math.Min(1, t + 0.01f)) - At(Math.Max(0, t - 0.01f))).Unit().Across().Times(Math.Max(0, Half(t)) * s),
            t
        );
    }

    /// <summary>A line along the lock, from one side to another.</summary>
    public SKPoint[] Line(float from, float to, float side, float? endSide = null)
    {
        var points = new SKPoint[Steps + 1];
        for (int i = 0; i <= Steps; i++)
            points[i] = On(float.Lerp(from, to, i / (float)Steps), float.Lerp(side, endSide ?? side, i / (float)Steps));
        return points;
    }

    public SKPoint[] Outline() => [.. Line(0, 1, -1), .. Line(1, 0, 1)];

    /// <summary>A thin lock that parts from this one near its end.</summary>
    public Strand Companion()
    {
        float side = Chance < 0.5f ? -1 : 1;
        float end = 0.9f + 0.1f * (Chance * 7 % 1);
        var away = (Tip - Arrives).Unit().Across().Times(side * Width * 0.46f);
        return this with { Arrives = Arrives + away.Times(0.9f), Tip = At(end) + away, Width = Width * 0.3f };
    }

    public Strand Moved(Func<SKPoint, SKPoint> by) =>
        this with
        {
            Root = by(Root),
            Leaves = by(Leaves),
            Arrives = by(Arrives),
            Tip = by(Tip),
        };
}
