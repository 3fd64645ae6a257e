/*
 * Converts degree turns to a quaternion and back; equivalent angles may return instead of those
 * given.
 */
namespace Engine;

/// <summary>Rotations as three turns in degrees, applied about z, then x, then y.</summary>
public static class Angles
{
    const float Degree = MathF.PI / 180;

    public static Quaternion ToRotation(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    /// <summary>The three turns, each from 0 up to 360.</summary>
    public static Vector3 Of(Quaternion q)
    {
        float lift = 2 * (q.W * q.X - q.Y * q.Z);
        float x;
        float y;
        float z;
        // Near x = ±90 degrees both Atan2 calls below get arguments close to zero, and rounding
        // could make Asin return NaN.
        if (MathF.Abs(lift) > 0.99999f)
        {
            x = MathF.CopySign(MathF.PI / 2, lift);
            // Both turns now share one axis, so y takes up z: (90, 50, 20) returns as (90, 30, 0).
            y = 2 * MathF.Atan2(q.Y, q.W);
            z = 0;
        }
        else
        {
            x = MathF.Asin(lift);
            y = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            z = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return new(Wrap(x / Degree), Wrap(y / Degree), Wrap(z / Degree));
    }

    /// <summary>
    /// Rounding noise just below zero gives 0, not almost 360; -90 gives 270.
    /// </summary>
    static float Wrap(float degrees) => degrees < -0.0001f ? degrees + 360 : MathF.Max(degrees, 0);
}
