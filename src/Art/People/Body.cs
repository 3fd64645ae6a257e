namespace Art.People;

/// <summary>Maps the upright drawing (178 cm, pit of the neck at 0,0) to one person in one stance.</summary>
sealed class Body(Stance stance, float cm, float build)
{
    public Stance Stance { get; } = stance;
    public float Tall { get; } = 0.93f * (cm - 24) / 154;
    public float Wide { get; } = 0.9f * (0.5f + 0.5f * (cm - 24) / 154) * build;

    /// <summary>Long legs look better than true ones: the trunk is pressed a little.</summary>
    const float Trunk = 0.92f;

    public SKPoint At(SKPoint p)
    {
        float y = p.Y < 620 ? p.Y * Trunk : p.Y - 620 * (1 - Trunk);
        float v = Math.Clamp(p.Y / 560, -0.2f, 2.2f),
            u = Math.Clamp(v, 0, 1);
        float slope = Stance.Shoulders + (Stance.Hips - Stance.Shoulders) * u;
        // a turned body: its middle moves over, the far side grows narrow
        float bulge = Math.Max(0, 1 - p.X * p.X / (190f * 190f)),
            far = 1 - Stance.Turn * Math.Clamp(p.X, -190, 190) * 0.00003f;
        return new(
            p.X * far * Wide + Stance.Turn * bulge + Stance.Shift * (v < 1 ? MathF.Sin(u * 1.57f) : 1 - 1.2f * (v - 1)),
            y * Tall + p.X * slope * (v < 1.2f ? 1 : Math.Max(0, 1 - (v - 1.2f) * 2))
        );
    }
}
