using Engine;

namespace Art.World3D;

/// <summary>Posts, boxes and the ball, in the figures' own vertex format: they get tones and outlines from the same shader.</summary>
public static class Solids
{
    static readonly Hold Still = new(Bone.Root);

    public static void Box(this ModelMaker m, Vector3 min, Vector3 max, Paint paint)
    {
        for (int axis = 0; axis < 3; axis++)
            foreach (int way in (int[])[-1, 1])
            {
                int u = (axis + 1) % 3,
                    v = (axis + 2) % 3;
                var n = Vector3.Zero;
                n[axis] = way;
                int first = m.Vertices.Count;
                for (int k = 0; k < 4; k++)
                {
                    var p = way > 0 ? max : min;
                    p[u] = (k & 1) == 0 ? min[u] : max[u];
                    p[v] = k < 2 ? min[v] : max[v];
                    m.Add(p, n, paint, Still);
                }
                foreach (int k in way > 0 ? (int[])[0, 1, 3, 0, 3, 2] : [0, 3, 1, 0, 2, 3])
                    m.Corners.Add((ushort)(first + k));
            }
        m.Solid = m.Corners.Count;
    }

    public static void Pipe(this ModelMaker m, Vector3 a, Vector3 b, float radius, Paint paint, int sides = 8)
    {
        var axis = Vector3.Normalize(b - a);
        var x = Vector3.Normalize(Vector3.Cross(axis, MathF.Abs(axis.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
        var y = Vector3.Cross(axis, x);
        int first = m.Vertices.Count;
        for (int i = 0; i <= sides; i++)
        {
            var (s, c) = MathF.SinCos(MathF.Tau * i / sides);
            var n = x * c + y * s;
            m.Add(a + n * radius, n, paint, Still);
            m.Add(b + n * radius, n, paint, Still);
            if (i == sides)
                break;
            int k = first + i * 2;
            foreach (int j in (int[])[0, 2, 1, 1, 2, 3])
                m.Corners.Add((ushort)(k + j));
        }
        m.Solid = m.Corners.Count;
    }

    public const float BallRadius = 0.115f;

    /// <summary>White with twelve swirling spots in two colours.</summary>
    public static Model Ball()
    {
        var f = Clay.Egg(Vector3.Zero, new(BallRadius));
        float g = (1 + MathF.Sqrt(5)) / 2;
        var spots = new List<Vector3>();
        foreach (int a in (int[])[-1, 1])
        foreach (int b in (int[])[-1, 1])
            spots.AddRange([Vector3.Normalize(new(0, a, b * g)), Vector3.Normalize(new(a, b * g, 0)), Vector3.Normalize(new(b * g, 0, a))]);
        Field Spot(int rest, float size) =>
            p => 0.1f * (size - spots.Where((_, i) => i % 2 == rest).Max(s => Vector3.Dot(Vector3.Normalize(p), s)));
        var skin = Skin.Wrap(f, new(-0.13f), new(0.13f), 0.009f).Paint(1, Spot(0, 0.912f)).Paint(2, Spot(1, 0.912f));
        var m = new ModelMaker();
        m.Add(
            Simplify.To(skin, 420, f),
            Vector3.One,
            Vector3.Normalize,
            _ => Still,
            new(0xFFFFFF, 0xB9BEDC),
            new(0x2A3B78, 0x1B2452),
            new(0xFF8A3C, 0xC9523A)
        );
        m.Solid = m.Corners.Count;
        return m.Finish();
    }
}
