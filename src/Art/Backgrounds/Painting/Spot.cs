namespace Art.Backgrounds;

/// <summary>A point in metres: to the right, up from the floor, and away from the viewer.</summary>
readonly record struct Spot(float X, float Y, float Z)
{
    public static implicit operator Spot((double X, double Y, double Z) p) => new((float)p.X, (float)p.Y, (float)p.Z);

    public static Spot operator +(Spot a, Spot b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);

    public Spot Towards(Spot to, double share) => (X + (to.X - X) * share, Y + (to.Y - Y) * share, Z + (to.Z - Z) * share);
}
