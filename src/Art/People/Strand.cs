namespace Art.People;

/// <summary>One lock of hair: a bent spine from root to tip, widest near its root.</summary>
readonly record struct Strand(SKPoint Root, SKPoint Tip, float Width, float Bend, float Curl, float Dye, bool Swept)
{
    public SKPoint At(float t)
    {
        float dx = Tip.X - Root.X,
            dy = Tip.Y - Root.Y,
            bow = Bend + Curl,
            u = 1 - t;
        float a = 3 * u * u * t,
            b = 3 * u * t * t,
            along = a * 0.3f + b * 0.75f + t * t * t,
            aside = a * Bend + b * bow;
        return new(Root.X + dx * along - dy * aside, Root.Y + dy * along + dx * aside);
    }

    float Half(float t)
    {
        if (Swept)
            return Width * 0.5f * MathF.Sin(MathF.PI * MathF.Pow(t, 0.8f));
        float grow = Math.Min(1, t / 0.35f);
        return Width * 0.5f * (0.6f + 0.4f * grow * grow * (3 - 2 * grow)) * Math.Max(0, 1 - MathF.Pow(t, 1.9f));
    }

    /// <summary>A point on the lock: t along it, s from -1 (one edge) to 1 (the other).</summary>
    public SKPoint On(float t, float s)
    {
        var p = At(t);
        var d = At(Math.Min(1, t + 0.01f)) - At(Math.Max(0, t - 0.01f));
        float h = Half(t) * s / (d.Length + 1e-5f);
        return new(p.X + d.Y * h, p.Y - d.X * h);
    }

    /// <summary>The part of the lock between two lengths and two sides.</summary>
    public SKPath Slice(float t0, float t1, Func<float, float> left, Func<float, float> right)
    {
        const int n = 18;
        var pts = new SKPoint[2 * n + 2];
        for (int i = 0; i <= n; i++)
        {
            float t = t0 + (t1 - t0) * i / n;
            pts[i] = On(t, left(i / (float)n));
            pts[2 * n + 1 - i] = On(t, right(i / (float)n));
        }
        using var b = new SKPathBuilder();
        b.AddPoly(pts, true);
        return b.Detach();
    }

    public SKPath Outline() => Slice(0, 1, _ => -1, _ => 1);

    public SKPath Side(float s, float t0, float t1)
    {
        var pts = new SKPoint[14];
        for (int i = 0; i < pts.Length; i++)
            pts[i] = On(t0 + (t1 - t0) * i / (pts.Length - 1), s);
        using var b = new SKPathBuilder();
        b.AddPoly(pts, false);
        return b.Detach();
    }

    /// <summary>Thin strands beside a lock, so that its tip looks cut and not stamped; the lock itself comes last.</summary>
    public IEnumerable<Strand> Split(int i)
    {
        foreach (int s in (int[])[-1, 1])
        {
            float back = 0.72f + 0.13f * ((i * 7 + s * 3 + 5) % 5) / 4f;
            SKPoint a = On(back, s * 1.5f),
                b = On(Math.Min(1, back + 0.08f), s * 2.4f);
            yield return this with
            {
                Root = On(0.12f, s * 0.2f),
                Tip = new((a.X + b.X) / 2, (a.Y + b.Y) / 2),
                Width = Width * 0.5f,
            };
        }
        yield return this;
    }
}
