/*
 * Turns short texts of points into paths or dense lists of points, and holds the vector and easing
 * helpers that go with them. Points parses the text; Smooth and Trace then join the points by
 * cubic segments whose control points both take from Handle, so a path and a trace of the same
 * text follow the same curve. Returned paths belong to the caller, who disposes them.
 */
using System.Globalization;

namespace Art.People;

/// <summary>Curves from short texts of points, and strokes whose width varies like that of a brush.</summary>
static class Curve
{
    /// <summary>"x,y x,y! …": a smooth curve through the points; '!' makes a corner.</summary>
    public static (SKPoint P, bool Corner)[] Points(string text) =>
        text.Split((char[])[' ', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries)
            .Select(t =>
            {
                bool isCorner = t.EndsWith('!');
                int comma = t.IndexOf(',');
                // The length leaves out the comma and, for a corner, the '!': "40,8!" has 5
                // characters and its comma at 2, so 5 - 2 - 2 = 1 character remains, "8".
                return (
                    new SKPoint(
                        float.Parse(t.AsSpan(0, comma), CultureInfo.InvariantCulture),
                        float.Parse(t.AsSpan(comma + 1, t.Length - comma - (isCorner ? 2 : 1)), CultureInfo.InvariantCulture)
                    ),
                    isCorner
                );
            })
            .ToArray();

    public static SKPath Shape(string text, Func<SKPoint, SKPoint>? map = null) => Smooth(Points(text), true, map);

    public static SKPath Line(string text, Func<SKPoint, SKPoint>? map = null) => Smooth(Points(text), false, map);

    public static SKPath Smooth((SKPoint P, bool Corner)[] points, bool isClosed, Func<SKPoint, SKPoint>? map = null)
    {
        int n = points.Length;
        // The points are mapped before their handles are worked out, so the curve stays smooth
        // between the mapped points even where the map bends space.
        if (map != null)
            points = points.Select(q => (map(q.P), q.Corner)).ToArray();
        using var b = new SKPathBuilder();
        b.MoveTo(points[0].P);
        // A closed curve has one segment more than an open one; the modulo leads it back to the
        // first point. At least one point is needed.
        for (int i = 0; i < (isClosed ? n : n - 1); i++)
            b.CubicTo(Handle(points, isClosed, i, 1), Handle(points, isClosed, i + 1, -1), points[(i + 1) % n].P);
        if (isClosed)
            b.Close();
        return b.Detach();
    }

    public static SKPath Oval(float x, float y, float rx, float ry)
    {
        using var b = new SKPathBuilder();
        b.AddOval(new(x - rx, y - ry, x + rx, y + ry));
        return b.Detach();
    }

    public static SKPath Rounded(SKRect box, float corner)
    {
        using var b = new SKPathBuilder();
        b.AddRoundRect(box, corner, corner);
        return b.Detach();
    }

    public static SKPath Polygon(SKPoint[] corners)
    {
        using var b = new SKPathBuilder();
        b.AddPoly(corners, true);
        return b.Detach();
    }

    /// <summary>The curve of <see cref="Smooth"/> as closely spaced points.</summary>
    public static SKPoint[] Trace(IEnumerable<SKPoint> points, bool isClosed = false) =>
        Trace([.. points.Select(static p => (p, false))], isClosed);

    public static SKPoint[] Trace(string text, bool isClosed = false, Func<SKPoint, SKPoint>? map = null) =>
        Trace([.. Points(text).Select(q => (map?.Invoke(q.P) ?? q.P, q.Corner))], isClosed);

    /// <summary>
    /// Each segment adds its steps from 1 on, because its start is already in the list. A closed
    /// trace therefore ends on its first point again.
    /// </summary>
    public static SKPoint[] Trace((SKPoint P, bool Corner)[] points, bool isClosed)
    {
        int n = points.Length;
        List<SKPoint> trace = [points[0].P];
        for (int i = 0; i < (isClosed ? n : n - 1); i++)
        {
            SKPoint from = points[i].P;
            SKPoint to = points[(i + 1) % n].P;
            SKPoint first = Handle(points, isClosed, i, 1);
            SKPoint second = Handle(points, isClosed, i + 1, -1);
            // One step for every 4 units of straight distance, within limits: 10 units give 4
            // steps, 30 give 7 and 100 give 12.
            int steps = Math.Clamp((int)(SKPoint.Distance(from, to) / 4), 4, 12);
            for (int step = 1; step <= steps; step++)
                trace.Add(Cubic(from, first, second, to, step / (float)steps));
        }
        return [.. trace];
    }

    /// <summary>
    /// The control point beside point i, towards the next point (side 1) or the previous one (side
    /// -1). It lies parallel to the line between both neighbours, at 0.36 of the distance to the
    /// neighbour on that side; a corner uses the point itself. For the open line (0,0) (10,0)
    /// (10,10), point 1 with side 1 gives about (12.5, 2.5). At the ends of an open line the clamp
    /// repeats the end point, so the direction comes from the only neighbour.
    /// </summary>
    static SKPoint Handle((SKPoint P, bool Corner)[] points, bool isClosed, int i, int side)
    {
        int n = points.Length;
        SKPoint At(int at) => isClosed ? points[(at + n) % n].P : points[Math.Clamp(at, 0, n - 1)].P;
        return points[i % n].Corner
            ? At(i)
            : At(i) + (At(i + 1) - At(i - 1)).Unit().Times(SKPoint.Distance(At(i), At(i + side)) * 0.36f * side);
    }

    public static SKPoint Cubic(SKPoint a, SKPoint b, SKPoint c, SKPoint d, float t)
    {
        float u = 1 - t;
        return a.Times(u * u * u) + b.Times(3 * u * u * t) + c.Times(3 * u * t * t) + d.Times(t * t * t);
    }

    public static SKPoint Times(this SKPoint p, float factor) => new(p.X * factor, p.Y * factor);

    public static SKPoint Towards(this SKPoint from, SKPoint to, float share) => from + (to - from).Times(share);

    /// <summary>
    /// The tiny addend keeps a zero vector at zero instead of dividing by zero.
    /// </summary>
    public static SKPoint Unit(this SKPoint p) => p.Times(1 / (p.Length + 1e-6f));

    /// <summary>Rotates by a quarter turn: down becomes right.</summary>
    public static SKPoint Across(this SKPoint p) => new(p.Y, -p.X);

    /// <summary>A direction in degrees: 0 is down, 90 right.</summary>
    public static SKPoint Heading(float degrees) => new(MathF.Sin(degrees * MathF.PI / 180), MathF.Cos(degrees * MathF.PI / 180));

    /// <summary>Rises smoothly from 0 to 1 while a value goes from one limit to another.</summary>
    public static float Ease(float from, float to, float value)
    {
        // The limits must differ, but may fall: from 10 to 0, the value 2 gives t = 0.8 and the
        // result 0.896.
        float t = Math.Clamp((value - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }

    /// <summary>The value at a share from 0 to 1 of a smooth curve through evenly spaced values.</summary>
    public static float Through(float[] values, float share)
    {
        float x = Math.Clamp(share, 0, 1) * (values.Length - 1);
        // The cap lets share 1 end the last segment with t = 1 instead of reading past the array;
        // two values are the minimum.
        int i = Math.Min((int)x, values.Length - 2);
        float t = x - i;
        float b = values[i];
        float c = values[i + 1];
        // Beyond either end the neighbour is continued in a straight line, so two values give a
        // plain linear blend. For 0, 10, 20, 0 and share 0.5, x is 1.5 and the result 16.875.
        float a = i > 0 ? values[i - 1] : 2 * b - c;
        float d = i + 2 < values.Length ? values[i + 2] : 2 * c - b;
        return b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
    }
}
