/*
 * Models solids as functions from a point to an approximate signed distance. Egg, Cone and Loft
 * make basic solids; Join, Cut and Mirror wrap other fields, so one sample runs through the whole
 * nest. Skin.Wrap samples a field in parallel, so it must not change shared state. Normal and
 * Settle find the slope from small differences between samples.
 */
namespace Art.World3D;

/// <summary>A solid, given by the distance from its surface in metres: negative inside, positive outside.</summary>
public delegate float Field(Vector3 p);

/// <summary>One cross-section of a loft: place along the axis, half width, half depth to the front and back.</summary>
public readonly record struct Ring(float At, float Side, float Front, float Back)
{
    public Ring(float at, float radius)
        : this(at, radius, radius, radius) { }
}

/// <summary>The basic solids from which soft shapes are modelled.</summary>
public static class Clay
{
    public static Field Egg(Vector3 centre, Vector3 r) =>
        p =>
        {
            var q = (p - centre) / r;
            float a = q.Length();
            float b = (q / r).Length();
            // Dividing a - 1 by its gradient's length, b / a, gives metres: with radius 2 along Y,
            // a point 3 up gives 1.5 * 0.5 / 0.75 = 1. At the centre b is 0, hence the separate
            // case.
            return b < 1e-6f ? -MathF.Min(r.X, MathF.Min(r.Y, r.Z)) : a * (a - 1) / b;
        };

    public static Field Cone(Vector3 from, Vector3 to, float r0, float r1)
    {
        var axis = to - from;
        float scale = 1 / axis.LengthSquared();
        return p =>
        {
            // The clamp rounds the ends into balls of radius r0 and r1. The two end points must
            // differ.
            float t = Math.Clamp(Vector3.Dot(p - from, axis) * scale, 0, 1);
            return (p - from - axis * t).Length() - (r0 + (r1 - r0) * t);
        };
    }

    /// <summary>A tube along a straight axis with elliptic or squarer cross-sections. Its ends are cut flat with a soft edge.</summary>
    public static Field Loft(Vector3 from, Vector3 to, float square, float edge, params Ring[] rings)
    {
        const int N = 128;
        var axis = Vector3.Normalize(to - from);
        // The axis must not run along Z, where this product is zero. The front then leans towards
        // +Z.
        var side = Vector3.Normalize(Vector3.Cross(axis, Vector3.UnitZ));
        var front = Vector3.Cross(side, axis);
        float start = rings[0].At;
        float length = rings[^1].At - start;
        // The curve is sampled once here, not at each call. The extra last entry repeats the end,
        // so that k = N can still read its successor.
        var table = new Vector3[N + 2];
        for (int i = 0; i < table.Length; i++)
            table[i] = Between(rings, start + length * Math.Min(i, N) / N);
        return p =>
        {
            var q = p - from;
            float t = Vector3.Dot(q, axis);
            float k = Math.Clamp((t - start) / length, 0, 1) * N;
            var r = Vector3.Lerp(table[(int)k], table[(int)k + 1], k - (int)k);
            float x = Vector3.Dot(q, side) / r.X;
            float z = Vector3.Dot(q, front);
            float depth = z > 0 ? r.Y : r.Z;
            z /= depth;
            float x2 = x * x;
            float z2 = z * z;
            float round = MathF.Sqrt(x2 + z2);
            // At square = 1, x = z = 0.8 gives 0.95, inside; the ellipse gives 1.13, outside.
            if (square > 0)
                round += (MathF.Sqrt(MathF.Sqrt(x2 * x2 + z2 * z2)) - round) * square;
            float body = (round - 1) * MathF.Min(r.X, depth);
            return SoftMax(body, MathF.Max(start - t, t - start - length), edge);
        };
    }

    /// <summary>
    /// Runs a cubic curve through the rings, each slope taken across both neighbours, or one at the
    /// ends. Places must rise from ring to ring, since their gaps are divisors.
    /// </summary>
    static Vector3 Between(Ring[] r, float at)
    {
        int i = 1;
        while (i < r.Length - 1 && at > r[i].At)
            i++;
        static Vector3 V(Ring a) => new(a.Side, a.Front, a.Back);
        Vector3 Slope(int k)
        {
            int a = Math.Max(k - 1, 0);
            int b = Math.Min(k + 1, r.Length - 1);
            return (V(r[b]) - V(r[a])) / (r[b].At - r[a].At);
        }
        float span = r[i].At - r[i - 1].At;
        float t = Math.Clamp((at - r[i - 1].At) / span, 0, 1);
        float t2 = t * t;
        float t3 = t2 * t;
        return V(r[i - 1]) * (2 * t3 - 3 * t2 + 1)
            + V(r[i]) * (3 * t2 - 2 * t3)
            + Slope(i - 1) * span * (t3 - 2 * t2 + t)
            + Slope(i) * span * (t3 - t2);
    }

    /// <summary>
    /// Values closer than k dip below the smaller one, by k / 4 when equal: 0 and 0 with k = 0.04
    /// give -0.01. Otherwise, or with k = 0, this is the plain minimum.
    /// </summary>
    public static float SoftMin(float a, float b, float k)
    {
        float h = MathF.Max(k - MathF.Abs(a - b), 0) / MathF.Max(k, 1e-6f);
        return MathF.Min(a, b) - h * h * k * 0.25f;
    }

    public static float SoftMax(float a, float b, float k) => -SoftMin(-a, -b, k);

    /// <summary>Rises smoothly from 0 to 1; values outside are limited.</summary>
    public static float Smooth(float t)
    {
        t = Math.Clamp(t, 0, 1);
        return t * t * (3 - 2 * t);
    }

    /// <summary>Joins solids with a smooth transition of width k.</summary>
    public static Field Join(float k, params Field[] parts) =>
        p =>
        {
            float d = parts[0](p);
            for (int i = 1; i < parts.Length; i++)
                d = SoftMin(d, parts[i](p), k);
            return d;
        };

    public static Field Cut(Field body, Field knife, float k) => p => SoftMax(body(p), -knife(p), k);

    /// <summary>
    /// Samples f only at X &gt;= 0, so whatever it has on the other side is ignored.
    /// </summary>
    public static Field Mirror(Field f) => p => f(new(MathF.Abs(p.X), p.Y, p.Z));

    /// <summary>
    /// The tiny Y part gives an upward normal where the differences cancel out, instead of a
    /// division by zero.
    /// </summary>
    public static Vector3 Normal(Field f, Vector3 p, float e = 0.002f) =>
        Vector3.Normalize(
            new Vector3(
                f(p + Vector3.UnitX * e) - f(p - Vector3.UnitX * e),
                f(p + Vector3.UnitY * e) - f(p - Vector3.UnitY * e),
                f(p + Vector3.UnitZ * e) - f(p - Vector3.UnitZ * e)
            ) + new Vector3(0, 1e-9f, 0)
        );

    /// <summary>Moves a point onto the surface.</summary>
    public static Vector3 Settle(Field f, Vector3 p, int steps = 3, float limit = 0.01f)
    {
        for (int i = 0; i < steps; i++)
        {
            const float e = 0.001f;
            float d = f(p);
            var g = new Vector3(f(p + Vector3.UnitX * e) - d, f(p + Vector3.UnitY * e) - d, f(p + Vector3.UnitZ * e) - d) / e;
            float len = MathF.Max(g.LengthSquared(), 0.05f);
            // A Newton step along the slope. The floor of 0.05 and the limit prevent leaps where
            // the field is flat; at slope 1, a distance of 0.03 takes three steps of 0.01.
            p -= g * Math.Clamp(d / len, -limit, limit);
        }
        return p;
    }
}
