namespace Art.People;

/// <summary>A hair style in the colours of one person: what hangs behind the body, before the shoulders, and around the face.</summary>
sealed class Hair(string style, Tone tone, Tone dye, Tone tie)
{
    const string Cap = "-90,-20 -100,-70 -90,-124 -52,-160 0,-170 52,-160 90,-124 100,-70 90,-20 70,-70 0,-100 -70,-70";

    static readonly (float Side, float Wide, float Up, float Down, byte Alpha, float Blur)[] Streaks =
    [
        (-0.12f, 0.6f, 0.12f, 0.14f, 120, 3),
        (-0.55f, 0.13f, 0.10f, 0.19f, 255, 0),
        (-0.24f, 0.17f, 0.05f, 0.12f, 255, 0),
        (0.1f, 0.08f, 0.11f, 0.06f, 255, 0),
        (0.32f, 0.12f, 0.02f, 0.08f, 230, 0),
        (0.6f, 0.06f, 0.05f, 0.12f, 200, 0),
    ];

    readonly HairRow[] rows = HairRow.Styles[style];

    public Part Behind()
    {
        var locks = Locks("back");
        var box = Box(locks);
        return new(
            "hairBack",
            box,
            c =>
            {
                Draw(c, locks, null, tone with { Base = tone.Shade, Shade = tone.Deep, Light = tone.Base });
                Ties(c, "tieback");
            }
        )
        {
            Depth = -45,
            Round = 0,
            Swing = Math.Min(34, box.Height * 0.06f),
            Columns = 6,
            Rows = 10,
        };
    }

    public IEnumerable<Part> Over()
    {
        var locks = Locks("over");
        if (locks.Length > 0)
            yield return new(
                "hairOver",
                Box(locks),
                c =>
                {
                    Draw(c, locks, null, tone);
                    Ties(c, "tie");
                }
            )
            {
                Depth = 10,
                Round = 0,
                Swing = 16,
                Columns = 6,
                Rows = 10,
            };
    }

    public Part Front()
    {
        var locks = Locks("shell", "sweep", "side", "bang");
        return new(
            "hairFront",
            Box(locks),
            c =>
            {
                foreach (var fade in rows.Where(r => r.Layer == "fade"))
                foreach (int side in (int[])[-1, 1])
                    using (var shaved = Curve.Shape(fade.Roots, p => new(p.X * side, p.Y)))
                        c.Fill(shaved, tone.Shade.WithAlpha(190), 2.5f);
                using var cap = Curve.Shape(rows.FirstOrDefault(r => r.Layer == "cap")?.Roots ?? Cap);
                Draw(c, locks, cap, tone);
            }
        )
        {
            Depth = 10,
            Swing = 7,
            Columns = 8,
            Rows = 8,
            Rim = Tone.Mix(tone.Light, SKColors.White, 0.45f).WithAlpha(200),
            Plain = new(-84, -120, 84, 130),
        };
    }

    /// <summary>The shadow that bangs and sides throw on the skin.</summary>
    public void Shadow(SKCanvas c, SKColor color)
    {
        c.Save();
        c.Translate(4, 12);
        foreach (var l in Locks("side", "bang"))
            using (var o = l.Outline())
                c.Fill(o, color);
        c.Restore();
    }

    void Ties(SKCanvas c, string layer)
    {
        foreach (var r in rows.Where(r => r.Layer == layer))
            using (var line = Curve.Line(r.Roots))
            {
                c.Edge(line, r.Width[0] + 4, tie.Line);
                c.Edge(line, r.Width[0], tie.Base);
            }
    }

    Strand[] Locks(params string[] layers) =>
        layers
            .SelectMany(layer => rows.Where(r => r.Layer.TrimStart('=') == layer))
            .SelectMany(r => r.Locks())
            .SelectMany((l, i) => l.Split(i))
            .ToArray();

    static SKRect Box(Strand[] locks)
    {
        var box = new SKRect(-104, -174, 104, 0);
        foreach (var l in locks)
            using (var o = l.Outline())
                box.Union(o.Bounds);
        box.Inflate(10, 10);
        return box;
    }

    /// <summary>One outline around all, then each lock from behind with shadow, shade, lines and light.</summary>
    void Draw(SKCanvas c, Strand[] locks, SKPath? cap, Tone tone)
    {
        var outlines = locks.Select(l => l.Outline()).ToArray();
        foreach (var o in outlines.Append(cap).OfType<SKPath>())
            c.Edge(o, 3.6f, tone.Line);
        if (cap != null)
            c.Fill(cap, tone.Base);
        // of three locks the last is the broad one, see Strand.Split
        for (int i = 0; i < locks.Length; i++)
            Draw(c, locks[i], outlines[i], i % 3 != 2, locks[i].Dye >= 1 ? dye : tone);
        using var light = new SKPaint { BlendMode = SKBlendMode.SrcATop };
        light.Shader = SKShader.CreateLinearGradient(
            new(-70, -170),
            new(60, 30),
            [SKColors.White.WithAlpha(46), SKColors.White.WithAlpha(0), tone.Deep.WithAlpha(72)],
            SKShaderTileMode.Clamp
        );
        c.DrawPaint(light);
    }

    void Draw(SKCanvas c, Strand l, SKPath outline, bool thin, Tone tone)
    {
        bool tips = l.Dye is > 0 and < 1;
        if (!thin)
        {
            c.Save();
            c.Translate(2, 6);
            c.Fill(outline, tone.Deep.WithAlpha(130), 4, SKBlendMode.SrcATop);
            c.Restore();
        }
        c.Fade(outline, l.Root, l.Tip, tone.Base, tone.Base, Tone.Mix(tone.Base, tone.Shade, thin ? 0.8f : 0.25f));
        if (tips)
            c.Fade(outline, l.At(l.Dye - 0.1f), l.At(0.95f), dye.Base.WithAlpha(0), dye.Base);
        using (var dark = l.Slice(0.2f, 1, t => 0.8f - 0.9f * MathF.Min(1, t * 1.4f), _ => 1))
            c.Within(outline, () => c.Fill(dark, tips ? tone.Shade.WithAlpha(110) : tone.Shade, 1));
        foreach (int s in (int[])[-1, 1])
            using (var edge = l.Side(s, thin ? 0.45f : 0.3f, 1))
                c.Ink(edge, thin ? 1.5f : 2.1f, tone.Line, 0.8f, 0.05f);
        if (thin)
            return;
        using (var strand = l.Side(0.3f, 0.35f, 0.9f))
            c.Ink(strand, 1.4f, tone.Deep, 0.6f, 0.4f);
        using (var strand = l.Side(-0.45f, 0.3f, 0.8f))
            c.Ink(strand, 1.2f, tone.Light, 0.5f, 0.5f);
        Shine(c, l, tone.Light);
    }

    /// <summary>The band of light that runs around the head, broken up by every lock.</summary>
    static void Shine(SKCanvas c, Strand l, SKColor light)
    {
        float Above(float t) => l.At(t).Y + 108 - l.At(t).X * l.At(t).X * 0.0035f;
        float at = 0.1f;
        while (at < 0.8f && Above(at) * Above(at + 0.02f) > 0)
            at += 0.02f;
        if (at >= 0.8f)
            return;
        foreach (var (s, w, up, down, alpha, blur) in Streaks)
            using (var spot = l.Slice(at - up, at + down, t => s - w * MathF.Sin(t * MathF.PI), t => s + w * MathF.Sin(t * MathF.PI)))
                c.Fill(spot, light.WithAlpha(alpha), blur);
    }
}
