using Art.People;

namespace Art.World3D;

/// <summary>The neck opening of a shirt and its collar, as in the school's drawn kit.</summary>
/// <param name="Low">The lowest point in front, and how steeply the edge rises from there to the sides.</param>
/// <param name="Wide">The collar's width.</param>
/// <param name="Line">The distance of a fine line along the collar from the skin; 0 for none.</param>
/// <param name="Cross">How far the wearer's left side lies over the right one.</param>
sealed record Neckline(float Low, float Rise, float Wide, float Line = 0, float Cross = 0)
{
    const float Behind = 1.420f;

    static readonly Dictionary<string, Neckline> Collars = new()
    {
        ["vee"] = new(1.352f, 1.15f, 0.0155f, 0.0105f),
        ["polo"] = new(1.350f, 1.2f, 0.024f, 0.0185f),
        ["crew"] = new(1.398f, 0.25f, 0.015f),
        ["wrap"] = new(1.346f, 1.2f, 0.015f, Cross: 0.010f),
    };

    public static Neckline Of(Club school) => Collars[Cast.Teams.GetValueOrDefault(school.Id)?.Collar ?? "crew"];

    /// <summary>Positive on bare skin, by the distance from the cloth.</summary>
    public float Open(Vector3 p)
    {
        float across = MathF.Abs(p.X - Cross * 0.5f);
        float front = (p.Y - Low - Rise * MathF.Sqrt(across * across + 0.00002f)) / MathF.Sqrt(1 + Rise * Rise);
        return float.Lerp(p.Y - Behind, front, Clay.Smooth((p.Z + 0.03f) / 0.06f));
    }

    /// <summary>Negative on the collar.</summary>
    public float Band(Vector3 p) => -Open(p) - Wide;
}
