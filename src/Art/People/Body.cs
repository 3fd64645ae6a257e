namespace Art.People;

/// <summary>Maps the upright drawing (178 cm, pit of the neck at 0,0) to one person in one stance.</summary>
sealed class Body
{
    public const float Hips = 510;
    const float Knees = 930;

    /// <summary>The distance between the heights at which the spine is calculated.</summary>
    const int Step = 15;

    readonly float waisted;

    /// <summary>
    /// The horizontal shift of the spine at each height below the neck, and how much higher it is than in an upright body.
    /// </summary>
    readonly SKPoint[] spine = new SKPoint[(int)Hips / Step + 1];

    public Body(Stance stance, Person person)
    {
        Stance = stance;
        Tall = (person.Cm - 24) / 154;
        Wide = (0.5f + 0.5f * Tall) * person.Build;
        waisted = person.Has("girl") ? 1 : 0;
        for (int i = 1; i < spine.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(Leaning((i - 0.5f) * Step));
            spine[i] = spine[i - 1] + new SKPoint(-sin * Step, (cos - 1) * Step);
        }
    }

    public Stance Stance { get; }
    public float Tall { get; }
    public float Wide { get; }

    /// <summary>The slope of the trunk at a height. The spine is perpendicular to the shoulders above and to the hips below.</summary>
    float Leaning(float y) => float.Lerp(Stance.Shoulders, Stance.Hips, Curve.Ease(60, Hips, y));

    SKPoint Spine(float y)
    {
        float at = Math.Clamp(y / Step, 0, spine.Length - 1.001f);
        return spine[(int)at].Towards(spine[(int)at + 1], at - (int)at);
    }

    public SKPoint At(SKPoint p)
    {
        // Long legs look better than true ones, so the trunk is pressed a little; the shoulders drop towards the arms.
        float y =
            p.Y
            - 44 * Curve.Ease(150, 600, p.Y)
            + 44 * Curve.Ease(680, 1000, p.Y)
            + 10 * Curve.Ease(60, 150, Math.Abs(p.X)) * (1 - Curve.Ease(40, 200, p.Y));
        float x = Turned(p) * Wide;
        // The neck stays under the head, whatever the shoulders do.
        float free = Curve.Ease(60, 140, Math.Abs(p.X));
        var (sin, cos) = MathF.SinCos(Leaning(p.Y) * (1 - Curve.Ease(600, 1100, p.Y)) * float.Lerp(Curve.Ease(-120, 0, p.Y), 1, free));
        var along = p.Y > 0 ? Spine(p.Y) : new(-Math.Min(p.Y, 0) * sin * free, 0);
        return new(along.X * Tall + x * cos + Stance.Shift * Curve.Ease(100, Hips + 40, p.Y), (y + along.Y) * Tall + x * sin);
    }

    /// <summary>
    /// The horizontal position of a point after the trunk has turned. The trunk is an oval tube that rotates about its spine, so the chest
    /// or a hollow back shows in the outline.
    /// </summary>
    float Turned(SKPoint p)
    {
        float turn = Stance.Turn;
        float form = 1 + waisted * (0.2f * Curve.Ease(300, 540, p.Y) - 0.08f * Curve.Ease(190, 300, p.Y));
        float front = Math.Max(0, 1 - p.X * p.X / (150 * 150));
        float share = 1 - 0.6f * Curve.Ease(380, 640, p.Y);
        float edge = Curve.Ease(50, 120, Math.Abs(p.X)) * (1 - Curve.Ease(140, 200, Math.Abs(p.X)));
        static float Near(float y, float middle, float reach) => MathF.Exp(-(y - middle) * (y - middle) / (reach * reach));
        float outline =
            p.X * turn > 0
                ? 9 * Near(p.Y, 165, 80) - 5 * Near(p.Y, 350, 80)
                : -7 * Near(p.Y, 130, 80) + 15 * Near(p.Y, 345, 85) - 9 * Near(p.Y, 560, 80);
        return p.X * form * (1 - 0.1f * Math.Abs(turn))
            + turn * (share * (32 * front * Curve.Ease(-70, 130, p.Y) - 20 * (1 - front) * Curve.Ease(-60, 20, p.Y)) + outline * edge);
    }

    /// <summary>The same for a point of one leg; side -1 is the left one.</summary>
    public SKPoint OnLeg(SKPoint p, int side)
    {
        int first = side < 0 ? 0 : 2;
        float thigh = Math.Clamp(p.Y - 560, 0, Knees - 560);
        float shin = Math.Max(0, p.Y - Knees);
        return At(p) + new SKPoint(thigh * Stance.Legs[first] + shin * Stance.Legs[first + 1], 0);
    }
}
