namespace Art.People;

/// <summary>One arm with its sleeve and its hand. The sleeve begins on the line of the shoulder and ends in the armpit.</summary>
sealed partial class Arm
{
    /// <summary>
    /// A cross-section of the arm. At 0 is the shoulder, 1 the elbow, 2 the wrist. Outer and Inner are the half widths, and Shade is the
    /// fraction in shadow.
    /// </summary>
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

    readonly Body body;
    readonly SKPoint upper;
    readonly SKPoint fore;
    readonly float size;
    readonly float light;

    /// <summary>The angle of the upper arm in degrees; 0 hangs straight down.</summary>
    readonly float raised;

    /// <summary>The angle between upper arm and forearm in degrees; positive when the forearm turns outwards.</summary>
    readonly float bend;

    public int Side { get; }
    public ArmPose Pose { get; }
    public SKPoint Shoulder { get; }
    public SKPoint Elbow { get; }
    public SKPoint Wrist { get; }

    /// <param name="light">The side from which the light comes.</param>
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

    /// <summary>A joint of the arm. A freely hanging arm hangs straight down from its shoulder, even if the trunk leans.</summary>
    SKPoint Joint(SKPoint p)
    {
        var onBody = OnBody(p.X, p.Y);
        return Pose.Swings ? onBody.Towards(Shoulder + new SKPoint((p.X - 140) * Side * body.Wide, (p.Y - 66) * body.Tall), 0.6f) : onBody;
    }

    /// <summary>True if the forearm is in front of the upper arm.</summary>
    bool IsFolded => Math.Abs(bend) > 62;

    /// <summary>The area that the arm can cover.</summary>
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

    /// <summary>The stations that are drawn with the upper arm: all of them, unless the arm is folded.</summary>
    Station[] Above(Station[] stations) =>
        IsFolded ? [.. stations.Where(static s => s.At <= 1).Select(static s => s with { At = Math.Min(s.At, 0.999f) })] : stations;

    /// <summary>
    /// The outer (1) or inner (-1) edge. Inside a bent elbow, the neighbouring stations would cross each other, so they are left out.
    /// </summary>
    List<SKPoint> Edge(IEnumerable<Station> stations, int edge) =>
        [
            .. stations
                .Where(s => IsFolded || bend * edge < 32 || s.At == 1 || Math.Abs(s.At - 1) > 0.13f)
                .Select(s => On(s.At, edge > 0 ? s.Outer : -s.Inner)),
        ];

    /// <summary>The outline of a limb with its end: round at a folded elbow, elsewhere curved like a hem.</summary>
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

    /// <summary>Draws a forearm in front of its upper arm. Its outline fades out inside the elbow.</summary>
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
}
