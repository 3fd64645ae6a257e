namespace Art.People;

/// <summary>What covers an arm: the cloth of a long sleeve and how wide it hangs, and what is painted at shoulder and wrist.</summary>
sealed record Sleeve(Tone? Cloth, float Loose, Action Shoulder, Action Cuff);

/// <summary>The joints of one arm and the frame that runs along its upper bone.</summary>
sealed class Arm
{
    public int Side { get; }
    public ArmPose Pose { get; }
    public SKPoint Shoulder { get; }
    public SKPoint Elbow { get; }
    public SKPoint Wrist { get; }
    public float Size { get; }

    public Arm(Body body, int side)
    {
        Side = side;
        Pose = side < 0 ? body.Stance.Left : body.Stance.Right;
        Size = body.Wide / 0.93f;
        Shoulder = body.At(new(side * 160, 62));
        Elbow = Shoulder + Bone(Pose.Upper, 290 * Pose.UpperLength * body.Tall);
        Wrist = Elbow + Bone(Pose.Fore, 262 * Pose.ForeLength * body.Tall);
    }

    SKPoint Bone(float degrees, float length)
    {
        float a = degrees * MathF.PI / 180;
        return new(Side * MathF.Sin(a) * length, MathF.Cos(a) * length);
    }

    /// <summary>From the frame of the upper bone (origin at the shoulder, +y to the elbow, +x away from the body) to the figure.</summary>
    public SKPoint Along(SKPoint p) => Along(p, Shoulder, Pose.Upper);

    /// <summary>The same for the lower bone, its origin at the wrist.</summary>
    public SKPoint AtWrist(SKPoint p) => Along(p, Wrist, Pose.Fore);

    SKPoint Along(SKPoint p, SKPoint origin, float degrees)
    {
        float a = degrees * MathF.PI / 180,
            s = MathF.Sin(a),
            c = MathF.Cos(a);
        return new(origin.X + Side * Size * (p.X * c + p.Y * s), origin.Y + Size * (p.Y * c - p.X * s));
    }

    /// <summary>Everything the arm can cover.</summary>
    public SKRect Box
    {
        get
        {
            float hand = 215 * Size;
            var box = new SKRect(Shoulder.X, Shoulder.Y, Shoulder.X, Shoulder.Y);
            box.Inflate(90, 90);
            var end = new SKRect(Wrist.X, Wrist.Y, Wrist.X, Wrist.Y);
            end.Inflate(hand, hand);
            box.Union(end);
            box.Union(new SKRect(Elbow.X - 60, Elbow.Y - 60, Elbow.X + 60, Elbow.Y + 60));
            return box;
        }
    }

    /// <summary>Paints hand, arm and sleeve. A raised forearm lies over the sleeve, a hanging one under it.</summary>
    public void Draw(SKCanvas c, Tone skin, Tone hand, Sleeve sleeve)
    {
        var cover = sleeve.Cloth ?? skin;
        float loose = sleeve.Loose;
        (SKPoint, float) On(SKPoint a, SKPoint b, float t, float radius) =>
            (new(a.X + (b.X - a.X) * t, a.Y + (b.Y - a.Y) * t), radius * Size);
        (SKPoint, float)[] upper =
        [
            On(Shoulder, Elbow, 0.3f, 33 + loose),
            On(Shoulder, Elbow, 0.6f, 32 + loose),
            On(Shoulder, Elbow, 0.88f, 27 + loose),
        ];
        (SKPoint, float)[] fore =
        [
            On(Elbow, Wrist, 0.1f, 28 + loose),
            On(Elbow, Wrist, 0.28f, 30 + loose),
            On(Elbow, Wrist, 0.72f, 21.5f + loose * 1.2f),
            On(Elbow, Wrist, loose > 0 ? 0.9f : 1, 16.5f + loose * 0.8f),
        ];
        void Palm() => Hand.Draw(c, Pose.Hand, hand, Wrist, -Side * (Pose.Fore + Pose.HandTurn), Side > 0, Size);
        if (Math.Abs(Pose.Fore - Pose.Upper) > 80)
        {
            using var whole = Curve.Tube([.. upper, (Elbow, (26 + loose) * Size)]);
            using var bent = Curve.Tube([(Elbow, (25 + loose) * Size), .. fore]);
            Bone(c, cover, whole, () => { });
            sleeve.Shoulder();
            Bone(c, cover, bent, Palm);
            sleeve.Cuff();
            return;
        }
        using var arm = Curve.Tube([.. upper, .. fore]);
        Bone(c, cover, arm, Palm);
        sleeve.Cuff();
        sleeve.Shoulder();
    }

    /// <summary>Outline first, then the hand, then the fill: no line crosses the wrist.</summary>
    void Bone(SKCanvas c, Tone tone, SKPath path, Action hand)
    {
        c.Edge(path, 4.2f, tone.Line);
        hand();
        c.Fill(path, tone.Base);
        using var all = Curve.Oval(Elbow.X, Elbow.Y, 700, 700);
        using var rest = all.Op(path, SKPathOp.Difference);
        c.Within(
            path,
            () =>
            {
                c.Translate(-Size * 14, -3);
                c.Fill(rest, tone.Shade, 1.2f);
            }
        );
    }
}
