namespace Art.People;

/// <summary>What covers an arm.</summary>
/// <param name="Loose">How much wider than the arm a long sleeve hangs; 0 for a short one.</param>
/// <param name="Cuff">The colour of the band at its end.</param>
sealed record Sleeve(Tone Cloth, float Loose, Tone? Cuff)
{
    public Tone? Stripe { get; init; }

    /// <summary>The captain's band.</summary>
    public Tone? Band { get; init; }
}

/// <summary>One arm with its sleeve and its hand. The sleeve starts on the line of the shoulder and ends in the armpit.</summary>
sealed class Arm
{
    /// <summary>A place along the arm: 0 is the shoulder, 1 the elbow, 2 the wrist. Its half widths, and the share of it in shadow.</summary>
    readonly record struct Station(float At, float Outer, float Inner, float Shade);

    static readonly Station[] Bare =
    [
        new(0.5f, 34, 33, 0.36f),
        new(0.68f, 32.5f, 33, 0.3f),
        new(0.88f, 28, 27.5f, 0.4f),
        new(1, 27.5f, 26.5f, 0.24f),
        new(1.16f, 31.5f, 28, 0.3f),
        new(1.34f, 30.5f, 28, 0.34f),
        new(1.6f, 24, 23, 0.3f),
        new(1.86f, 19, 18.5f, 0.26f),
        new(2, 19, 19, 0.2f),
    ];

    static readonly Station[] Short =
    [
        new(0.04f, 43, 38, 0.2f),
        new(0.2f, 44, 39, 0.24f),
        new(0.34f, 43, 40, 0.42f),
        new(0.48f, 44.5f, 41, 0.26f),
        new(0.64f, 46, 43, 0.34f),
    ];

    /// <summary>The cloth gathers above the elbow and above the cuff.</summary>
    static readonly Station[] Long =
    [
        new(0.04f, 38, 32, 0.2f),
        new(0.2f, 38, 32, 0.24f),
        new(0.42f, 35, 32, 0.42f),
        new(0.66f, 33, 31, 0.26f),
        new(0.8f, 34.5f, 28, 0.44f),
        new(0.9f, 31, 32, 0.3f),
        new(1, 32, 28, 0.46f),
        new(1.14f, 33, 31, 0.26f),
        new(1.36f, 30, 28, 0.36f),
        new(1.6f, 26, 26, 0.24f),
        new(1.72f, 28, 23, 0.42f),
        new(1.81f, 24, 25, 0.3f),
        new(1.88f, 17, 17, 0.36f),
    ];

    readonly Body body;
    readonly SKPoint upper;
    readonly SKPoint fore;
    readonly float size;
    readonly float light;

    /// <summary>Degrees from hanging straight down.</summary>
    readonly float raised;

    /// <summary>Degrees between the two bones (positive when the forearm turns outwards).</summary>
    readonly float bend;

    public int Side { get; }
    public ArmPose Pose { get; }
    public SKPoint Shoulder { get; }
    public SKPoint Elbow { get; }
    public SKPoint Wrist { get; }

    /// <param name="light">The side that the light comes from.</param>
    public Arm(Body body, ArmPose pose, int side, float light)
    {
        this.body = body;
        Pose = pose;
        Side = side;
        this.light = light;
        size = body.Wide;
        raised = MathF.Atan2(pose.Elbow.X - 140, pose.Elbow.Y - 66) * 180 / MathF.PI;
        Shoulder = OnBody(140, 66 - 20 * Curve.Ease(50, 140, raised));
        Elbow = Joint(pose.Elbow);
        Wrist = Joint(pose.Wrist);
        upper = (Elbow - Shoulder).Unit();
        fore = (Wrist - Elbow).Unit();
        bend = MathF.Atan2(Dot(fore, Outwards(upper)), Dot(fore, upper)) * 180 / MathF.PI;
    }

    /// <summary>An arm that hangs free drops from its shoulder, however the trunk leans.</summary>
    SKPoint Joint(SKPoint p)
    {
        var onBody = OnBody(p.X, p.Y);
        return Pose.Swings ? onBody.Towards(Shoulder + new SKPoint((p.X - 140) * Side * body.Wide, (p.Y - 66) * body.Tall), 0.6f) : onBody;
    }

    /// <summary>The forearm lies over the upper arm.</summary>
    bool IsFolded => Math.Abs(bend) > 62;

    /// <summary>Everything the arm can cover.</summary>
    public SKRect Box
    {
        get
        {
            static SKRect Around(SKPoint p, float r) => new(p.X - r, p.Y - r, p.X + r, p.Y + r);
            float hand = size * Pose.Near;
            return SKRect.Union(
                SKRect.Union(Around(Shoulder, 130), Around(Elbow, 70 * hand)),
                SKRect.Union(Around(Wrist, 60 * hand), Around(Wrist + Pointing.Times(90 * hand), 112 * hand))
            );
        }
    }

    SKPoint Pointing => fore.Times(Curve.Heading(Pose.HandTurn).Y) + Outwards(fore).Times(Curve.Heading(Pose.HandTurn).X);

    static float Dot(SKPoint a, SKPoint b) => a.X * b.X + a.Y * b.Y;

    SKPoint OnBody(float x, float y) => body.At(new(Side * x, y));

    SKPoint Outwards(SKPoint along) => along.Across().Times(Side);

    /// <summary>A point beside the bones; <paramref name="aside"/> counts outwards.</summary>
    SKPoint On(float at, float aside)
    {
        var along =
            at < 1 ? upper
            : at > 1 || IsFolded ? fore
            : (upper + fore).Unit();
        float near = float.Lerp(1, Pose.Near, Curve.Ease(0.2f, 2.2f, at));
        return (at < 1 ? Shoulder.Towards(Elbow, at) : Elbow.Towards(Wrist, at - 1)) + Outwards(along).Times(aside * size * near);
    }

    public void Draw(SKCanvas c, Tone skin, Tone? glove, Sleeve sleeve)
    {
        var hand = new Hand(Pose.Hand, glove ?? skin, Wrist, Pointing, Side, (0.3f + 0.64f * size) * Pose.Near, glove != null);
        if (Pose.Rests)
            hand.Shadow(c, light);
        if (sleeve.Loose > 0)
            DrawClothed(c, skin, hand, sleeve);
        else
            DrawBare(c, skin, hand, sleeve);
    }

    void DrawBare(SKCanvas c, Tone skin, Hand hand, Sleeve sleeve)
    {
        if (!IsFolded)
            hand.Outline(c);
        Paint(
            c,
            Above(Bare),
            skin,
            isSkin: true,
            shadows =>
            {
                shadows.Add(Curve.Trace([On(0.3f, 60), On(0.68f, 60), On(0.72f, 0), On(0.8f, -60), On(0.3f, -60)], true));
                if (!IsFolded)
                    c.Ink(Curve.Trace([On(0.93f, -17), On(0.99f, -8), On(1.07f, -4)]), 1.7f, skin.Deep);
            }
        );
        PaintSleeve(
            c,
            Short,
            sleeve,
            shadows =>
            {
                if (sleeve.Cuff is { } hem)
                    Ring(c, 0.575f, 0.75f, hem);
                Fold(c, shadows, sleeve.Cloth, 13, (0.33f, -40), (0.4f, -12), (0.43f, 22));
                Fold(c, shadows, sleeve.Cloth, 9, (0.36f, -38), (0.48f, -22), (0.58f, -14));
            }
        );
        if (IsFolded)
        {
            hand.Outline(c);
            PaintForearm(c, Bare, skin, isSkin: true, static _ => { });
        }
        hand.Fill(c);
    }

    void DrawClothed(SKCanvas c, Tone skin, Hand hand, Sleeve sleeve)
    {
        Station[] stations = [.. Long.Select(s => s with { Outer = s.Outer + Slack(s), Inner = s.Inner + Slack(s) })];
        float Slack(Station s) => sleeve.Loose * (0.55f + 0.45f * Curve.Ease(0, 1, s.At));
        void Gathers(Shadows shadows)
        {
            Fold(c, shadows, sleeve.Cloth, 11, (1.12f, Math.Sign(bend) * 42), (1.2f, Math.Sign(bend) * 14), (1.36f, -Math.Sign(bend) * 14));
            Fold(c, shadows, sleeve.Cloth, 10, (1.66f, -36), (1.73f, -8), (1.75f, 22));
            Fold(c, shadows, sleeve.Cloth, 8, (1.78f, 36), (1.82f, 12), (1.83f, -16));
        }
        void End()
        {
            hand.Outline(c);
            c.Fill(Tube([new(1.8f, 19, 19, 0), Bare[^1]]), skin.Base);
            hand.Fill(c);
            Cuff(c, sleeve);
        }
        if (!IsFolded)
            End();
        PaintSleeve(
            c,
            Above(stations),
            sleeve,
            shadows =>
            {
                if (!IsFolded)
                    Gathers(shadows);
                float inside = bend > 20 ? 1 : -1;
                Fold(c, shadows, sleeve.Cloth, 14, (0.34f, -42), (0.44f, -14), (0.5f, 22));
                Fold(c, shadows, sleeve.Cloth, 13, (0.84f, inside * 42), (0.8f, inside * 12), (0.68f, -inside * 20));
                Fold(c, shadows, sleeve.Cloth, 11, (0.93f, inside * 42), (0.97f, inside * 8), (0.94f, -inside * 24));
            }
        );
        if (!IsFolded)
            return;
        End();
        PaintForearm(
            c,
            stations,
            sleeve.Cloth,
            isSkin: false,
            shadows =>
            {
                ForearmStripe(c, sleeve, stations);
                Gathers(shadows);
            }
        );
    }

    /// <summary>The stations that are drawn with the upper arm: all of them, unless the arm is folded.</summary>
    Station[] Above(Station[] stations) =>
        IsFolded ? [.. stations.Where(static s => s.At <= 1).Select(static s => s with { At = Math.Min(s.At, 0.999f) })] : stations;

    /// <summary>The outer (1) or inner (-1) edge. Inside a bent elbow, stations next to it would cross and are left out.</summary>
    List<SKPoint> Edge(IEnumerable<Station> stations, int edge) =>
        [
            .. stations
                .Where(s => IsFolded || bend * edge < 32 || s.At == 1 || Math.Abs(s.At - 1) > 0.13f)
                .Select(s => On(s.At, edge > 0 ? s.Outer : -s.Inner)),
        ];

    /// <summary>The end of a limb: round at a folded elbow, and the curve of a hem elsewhere.</summary>
    (SKPoint, bool)[] Close(List<SKPoint> outer, List<SKPoint> inner, Station last)
    {
        bool isElbow = Math.Abs(last.At - 1) < 0.01f;
        var tip = On(last.At, 0) + (last.At < 1 ? upper : fore).Times((isElbow ? last.Outer : 7) * size);
        return
        [
            .. outer.Select((p, i) => (p, i == 0 || i == outer.Count - 1 && !isElbow)),
            (tip, false),
            .. inner.Select((p, i) => (p, i == 0 || i == inner.Count - 1 && !isElbow)).Reverse(),
        ];
    }

    SKPoint[] Tube(Station[] stations) => Curve.Trace(Close(Edge(stations, 1), Edge(stations, -1), stations[^1]), true);

    void Paint(SKCanvas c, Station[] stations, Tone tone, bool isSkin, Action<Shadows> details)
    {
        var shape = Tube(stations);
        c.Outline(shape, tone.Line);
        Fill(c, shape, stations, tone, isSkin, details);
    }

    void Fill(SKCanvas c, SKPoint[] shape, Station[] stations, Tone tone, bool isSkin, Action<Shadows> details)
    {
        c.Fill(shape, tone.Base);
        c.Within(
            shape,
            () =>
            {
                var shadows = new Shadows();
                details(shadows);
                // The shadow lies on the side that faces down and away from the light.
                float dark = Dot(Outwards(stations[0].At < 1 ? upper : fore), new(-light, 0.7f)) > 0 ? 1 : -1;
                Station[] past =
                [
                    stations[0] with
                    {
                        At = stations[0].At - 0.3f,
                        Shade = 0,
                    },
                    .. stations,
                    stations[^1] with
                    {
                        At = stations[^1].At + 0.2f,
                    },
                ];
                shadows.Add([
                    .. Curve.Trace(past.Select(s => Beside(s, dark * (s.Outer + s.Inner) * (0.5f - s.Shade)))),
                    .. past.Select(s => Beside(s, dark * 90)).Reverse(),
                ]);
                shadows.Paint(c, isSkin ? tone.Shade : tone.Dusk, isSkin ? SKBlendMode.SrcOver : SKBlendMode.Multiply);
            }
        );

        // Past a folded elbow the shadow runs straight on.
        SKPoint Beside(Station s, float aside)
        {
            float at = Math.Clamp(s.At, stations[0].At, stations[^1].At);
            return On(at, aside) + (at < 1 ? upper : fore).Times((s.At - at) * 250);
        }
    }

    void PaintSleeve(SKCanvas c, Station[] stations, Sleeve sleeve, Action<Shadows> details)
    {
        float lift = Curve.Ease(60, 140, raised);
        SKPoint top = OnBody(float.Lerp(132, 108, lift), float.Lerp(13, 2, lift));
        SKPoint armpit = OnBody(float.Lerp(121, 129, Curve.Ease(12, 40, raised)), 158);
        List<SKPoint> outer = [top];
        List<SKPoint> inner = [armpit];
        if (raised < 55)
            outer.Add(Shoulder + ((top - Shoulder).Unit() + Outwards(upper)).Unit().Times((stations[0].Outer * 0.6f + 17) * size));
        var outside = stations.Where(s => s.At > (raised - 62) / 260);
        outer.AddRange(Edge(outside, 1));
        inner.AddRange(Edge(stations.Where(s => s.At > 0.45f - raised / 330), -1));
        var rim = Close(outer, inner, stations[^1]);
        var seam = OnBody(float.Lerp(120, 104, lift), 84);
        var shape = Curve.Trace([.. rim, (seam, false)], true);
        var line = Curve.Trace(rim, false);
        c.Ink([.. line.Select(static p => p + new SKPoint(0.3f, 0.6f))], Strokes.Line * 2, sleeve.Cloth.Line, 0.004f, 0.03f);
        Fill(
            c,
            shape,
            stations,
            sleeve.Cloth,
            isSkin: false,
            shadows =>
            {
                c.Haze(Shoulder + new SKPoint(light * 10, -14), 52, 70, new(0x24FFFFFF));
                Stripe(c, sleeve, [top.Towards(seam, 0.14f) - new SKPoint(Side * 8, 2), .. StripeLine(outside)]);
                details(shadows);
                if (sleeve.Band is { } band)
                    Ring(c, 0.36f, 0.52f, band, sleeve.Cloth.Line);
                shadows.Add(
                    Curve.Trace(
                        [armpit.Towards(seam, 0.8f), On(0.3f, -22), On(0.5f, -34), On(0.5f, -70), armpit + new SKPoint(-Side * 20, 10)],
                        true
                    )
                );
            }
        );
        c.Ink(Curve.Trace([top, seam, armpit]), 1.5f, sleeve.Cloth.Line.WithAlpha(150), 0.1f, 0.1f);
    }

    /// <summary>A forearm before its upper arm: its line fades out inside the elbow.</summary>
    void PaintForearm(SKCanvas c, Station[] all, Tone tone, bool isSkin, Action<Shadows> details)
    {
        Station[] stations = [.. all.Where(static s => s.At >= 1)];
        int inside = Math.Sign(bend);
        List<SKPoint> near = Edge(stations.Skip(1), inside);
        List<SKPoint> far = Edge(stations, -inside);
        float round = stations[0].Outer * size;
        SKPoint point = Elbow + (upper - fore).Unit().Times(round * 1.12f);
        SKPoint back = Elbow + Outwards(upper).Times(-inside * round * 0.98f);
        far.InsertRange(0, [back - upper.Times(14), point]);
        var shape = Curve.Trace(
            [
                .. far.Select((p, i) => (p, i == 0 || i == far.Count - 1)),
                (On(stations[^1].At, 0) + fore.Times(6), false),
                .. near.Select((p, i) => (p, i == 0 || i == near.Count - 1)).Reverse(),
            ],
            true
        );
        c.Ink(Curve.Trace(far), Strokes.Line * 2.2f, tone.Line, 0.05f, 0);
        c.Ink(Curve.Trace(near), Strokes.Line * 2, tone.Line, 0.15f, 0);
        if (!isSkin)
            c.Ink(Curve.Trace([far[^1], On(stations[^1].At, 0) + fore.Times(6), near[^1]]), Strokes.Line * 2, tone.Line, 0, 0);
        Fill(c, shape, stations, tone, isSkin, details);
    }

    void Cuff(SKCanvas c, Sleeve sleeve)
    {
        float wide = sleeve.Cuff == null ? 19 + sleeve.Loose * 0.8f : 23.5f;
        var tone = sleeve.Cuff ?? sleeve.Cloth;
        Paint(
            c,
            [new(1.82f, wide + 2, wide + 2, 0.34f), new(1.98f, wide, wide, 0.3f)],
            tone,
            isSkin: false,
            _ =>
            {
                for (int rib = -2; rib <= 2 && sleeve.Cuff != null; rib++)
                    c.Ink([On(1.84f, rib * 9), On(1.92f, rib * 8.6f), On(2.02f, rib * 8.2f)], 1.2f, tone.Line.WithAlpha(90));
            }
        );
    }

    List<SKPoint> StripeLine(IEnumerable<Station> stations) => Edge(stations.Select(static s => s with { Outer = s.Outer - 13 }), 1);

    /// <summary>The stripe runs around the point of a folded elbow, or comes out of its crease.</summary>
    void ForearmStripe(SKCanvas c, Sleeve sleeve, Station[] stations)
    {
        if (bend > 0)
        {
            Stripe(c, sleeve, StripeLine(stations.Where(static s => s.At > 1)), rise: 0.25f);
            return;
        }
        var above = StripeLine(Above(stations));
        var point = Elbow + (upper - fore).Unit().Times(SKPoint.Distance(above[^1], Elbow));
        Stripe(c, sleeve, [.. above[^3..], point, .. StripeLine(stations.Where(static s => s.At >= 1))]);
    }

    void Stripe(SKCanvas c, Sleeve sleeve, List<SKPoint> line, float rise = 0)
    {
        if (sleeve.Stripe is { } stripe)
            c.Ink(Curve.Trace(line), 11 * size, stripe.Base, rise, 0);
    }

    void Ring(SKCanvas c, float from, float to, Tone tone, SKColor? line = null)
    {
        SKPoint[] Around(float at) => Curve.Trace([On(at - 0.02f, -64), On(at + 0.03f, 0), On(at - 0.02f, 64)]);
        SKPoint[] ring = [.. Around(from), .. Enumerable.Reverse(Around(to))];
        if (line is { } edge)
            c.Outline(ring, edge, 1.4f);
        c.Fill(ring, tone.Base);
    }

    void Fold(SKCanvas c, Shadows shadows, Tone tone, float depth, params (float At, float Aside)[] points)
    {
        var fold = Curve.Trace(points.Select(p => On(p.At, p.Aside)));
        shadows.Below(fold, depth);
        c.Ink(fold[..(fold.Length * 3 / 4)], 1.9f, tone.Line.WithAlpha(190), 0.15f, 0.8f);
    }
}
