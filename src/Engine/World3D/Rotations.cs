namespace Engine;

public static class Rotations
{
    /// <summary>The shortest turn from one direction to another; no turn when one of them is zero.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        float lengths = MathF.Sqrt(from.LengthSquared() * to.LengthSquared());
        if (lengths < 1e-12f)
            return Quaternion.Identity;
        float w = lengths + Vector3.Dot(from, to);
        if (w > lengths * 1e-6f)
            return Quaternion.Normalize(new(Vector3.Cross(from, to), w));
        var across = MathF.Abs(from.X) > MathF.Abs(from.Z) ? new Vector3(-from.Y, from.X, 0) : new Vector3(0, -from.Z, from.Y);
        return new(Vector3.Normalize(across), 0);
    }

    /// <summary>Limits a rotation to an angle in degrees.</summary>
    public static Quaternion Limit(Quaternion turn, float degrees)
    {
        float angle = float.RadiansToDegrees(2 * MathF.Acos(MathF.Min(MathF.Abs(turn.W), 1)));
        return angle > degrees ? Quaternion.Slerp(Quaternion.Identity, turn, degrees / angle) : turn;
    }
}
