namespace Art.Cuts;

/// <summary>Directions on the ground in degrees; 0 is along z.</summary>
public static class Bearings
{
    public static float Of(Vector3 way) => float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));

    public static Quaternion Rotation(float turn) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(turn));

    public static Vector3 Turned(this Vector3 way, float turn) => Vector3.Transform(way, Rotation(turn));

    /// <summary>The difference of two directions, in the shorter way round.</summary>
    public static float Swing(float from, float to) => MathF.IEEERemainder(to - from, 360);

    /// <summary>Eases a share from 0 to 1 in and out.</summary>
    public static float Soft(float share) => Math.Clamp(share, 0, 1) is var s ? s * s * (3 - 2 * s) : 0;
}
