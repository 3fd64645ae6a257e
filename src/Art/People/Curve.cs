using System.Globalization;

namespace Art.People;

/// <summary>Curves from short point texts, and strokes that swell and thin like a brush.</summary>
static class Curve
{
    /// <summary>"x,y x,y! …": a smooth curve through the points; '!' makes a corner.</summary>
    public static (SKPoint P, bool Corner)[] Points(string text) =>
        text.Split((char[])[' ', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries)
            .Select(t =>
            {
                bool corner = t.EndsWith('!');
                int comma = t.IndexOf(',');
                return (
                    new SKPoint(
                        float.Parse(t.AsSpan(0, comma), CultureInfo.InvariantCulture),
                        float.Parse(t.AsSpan(comma + 1, t.Length - comma - (corner ? 2 : 1)), CultureInfo.InvariantCulture)
                    ),
                    corner
                );
            })
            .ToArray();

    public static SKPath Shape(string text, Func<SKPoint, SKPoint>? map = null) => Smooth(Points(text), true, map);

    public static SKPath Line(string text, Func<SKPoint, SKPoint>? map = null) => Smooth(Points(text), false, map);

    public static SKPath Smooth(IReadOnlyList<SKPoint> points, bool closed) => Smooth(points.Select(p => (p, false)).ToArray(), closed);

    public static SKPath Smooth((SKPoint P, bool Corner)[] points, bool closed, Func<SKPoint, SKPoint>? map = null)
    {
        int n = points.Length;
        if (map != null)
            points = points.Select(q => (map(q.P), q.Corner)).ToArray();
        SKPoint At(int i) => closed ? points[(i + n) % n].P : points[Math.Clamp(i, 0, n - 1)].P;
        SKPoint Handle(int i, int side)
        {
            var p = At(i);
            if (points[(i + n) % n].Corner)
                return p;
            var d = At(i + 1) - At(i - 1);
            float len = d.Length;
            if (len < 1e-4f)
                return p;
            float reach = SKPoint.Distance(p, At(i + side)) * 0.36f * side / len;
            return new(p.X + d.X * reach, p.Y + d.Y * reach);
        }
        using var b = new SKPathBuilder();
        b.MoveTo(points[0].P);
        for (int i = 0; i < (closed ? n : n - 1); i++)
            b.CubicTo(Handle(i, 1), Handle(i + 1, -1), At(i + 1));
        if (closed)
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

    /// <summary>A shape around a bent line, with a radius at every joint and a round end: fingers and arms.</summary>
    public static SKPath Tube(params (SKPoint At, float Radius)[] joints)
    {
        var left = new List<SKPoint>();
        var right = new List<SKPoint>();
        SKPoint along = default;
        for (int i = 0; i < joints.Length; i++)
        {
            var (at, radius) = joints[i];
            var d = joints[Math.Min(i + 1, joints.Length - 1)].At - joints[Math.Max(i - 1, 0)].At;
            along = new(d.X / d.Length * radius, d.Y / d.Length * radius);
            left.Add(new(at.X - along.Y, at.Y + along.X));
            right.Insert(0, new(at.X + along.Y, at.Y - along.X));
        }
        return Smooth([.. left, joints[^1].At + along, .. right], true);
    }
}
