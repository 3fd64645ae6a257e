namespace Art.People;

/// <summary>Maps the upright drawing (178 cm, pit of the neck at 0,0) to one person in one stance.</summary>
sealed class Body(Stance stance, Person person)
{
    public const float Hips = 510;
    const float Knees = 930;

    readonly float waisted = person.Has("girl") ? 1 : 0;

    public Stance Stance { get; } = stance;
    public float Tall { get; } = (person.Cm - 24) / 154;
    public float Wide { get; } = (0.5f + 0.5f * (person.Cm - 24) / 154) * person.Build;

    public SKPoint At(SKPoint p)
    {
        float down = Curve.Ease(60, Hips, p.Y),
            slope = float.Lerp(Stance.Shoulders, Stance.Hips, down) * (1 - Curve.Ease(600, 1100, p.Y)),
            form = 1 + waisted * (0.2f * Curve.Ease(300, 540, p.Y) - 0.08f * Curve.Ease(190, 300, p.Y));
        // The middle of a turned trunk moves over, most at the chest; its sides stay.
        float front = Math.Max(0, 1 - p.X * p.X / (150 * 150)) * Curve.Ease(-70, 130, p.Y) * (1 - 0.8f * Curve.Ease(420, 720, p.Y)),
            x = p.X * form * (1 - 0.06f * Math.Abs(Stance.Turn)) + Stance.Turn * 28 * front;
        // Where a shoulder sinks towards a raised hip the waist folds in, and the other side arches.
        float waist = Curve.Ease(70, 320, p.Y) * (1 - Curve.Ease(320, 540, p.Y)) * (1 - Curve.Ease(125, 190, Math.Abs(p.X)));
        x -= (Stance.Shoulders - Stance.Hips) * 120 * waist;
        // Long legs look better than true ones, so the trunk is pressed a little; the shoulders drop towards the arms.
        float y =
            p.Y
            - 44 * Curve.Ease(150, 600, p.Y)
            + 44 * Curve.Ease(680, 1000, p.Y)
            + 10 * Curve.Ease(60, 150, Math.Abs(p.X)) * (1 - Curve.Ease(40, 200, p.Y));
        return new(x * Wide + Stance.Shift * Curve.Ease(100, Hips + 40, p.Y), y * Tall + Math.Clamp(p.X, -220, 220) * slope);
    }

    /// <summary>The same for a point of one leg; side -1 is the left one.</summary>
    public SKPoint OnLeg(SKPoint p, int side)
    {
        int first = side < 0 ? 0 : 2;
        float thigh = Math.Clamp(p.Y - 560, 0, Knees - 560),
            shin = Math.Max(0, p.Y - Knees);
        return At(p) + new SKPoint(thigh * Stance.Legs[first] + shin * Stance.Legs[first + 1], 0);
    }
}
