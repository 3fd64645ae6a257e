using Engine;

namespace Art.World3D;

/// <summary>The model of one figure: a list of vertices, the solid triangles first, then the pictures on them.</summary>
public sealed class ModelMaker
{
    public List<ModelVertex> Vertices = [];
    public List<ushort> Corners = [];
    public int Solid;

    public ushort Add(Vector3 p, Vector3 n, Paint paint, BoneWeights weights, float u = 0, float v = 0)
    {
        Vertices.Add(
            new()
            {
                Place = p,
                Normal = Pack(n),
                Lit = Shades.Bytes(paint.Lit, paint.Gloss),
                Shade = Shades.Bytes(paint.Shade, paint.Line),
                Bones = weights.Bones,
                Weights = weights.Weights,
                U = (ushort)(Math.Clamp(u, 0, 1) * 65535),
                V = (ushort)(Math.Clamp(v, 0, 1) * 65535),
            }
        );
        return (ushort)(Vertices.Count - 1);
    }

    /// <summary>Adds a skin, scaled by "size"; a negative width mirrors it for the other side.</summary>
    public void Add(Skin skin, Vector3 size, Func<Vector3, Vector3> normal, Func<Vector3, BoneWeights> weights, params Paint[] paints)
    {
        var made = new Dictionary<(int, int), ushort>();
        ushort Corner(int i, int paint)
        {
            if (!made.TryGetValue((i, paint), out ushort k))
            {
                var p = skin.Points[i];
                made[(i, paint)] = k = Add(p * size, Vector3.Normalize(normal(p) / size), paints[paint], weights(p));
            }
            return k;
        }
        foreach (var (a, b, c, paint) in skin.Faces)
            if (size.X > 0)
                Corners.AddRange([Corner(a, paint), Corner(b, paint), Corner(c, paint)]);
            else
                Corners.AddRange([Corner(a, paint), Corner(c, paint), Corner(b, paint)]);
    }

    /// <summary>Removes the outline of those vertices added since "first" that lie inside a solid.</summary>
    public void HideOutline(int first, Field inside)
    {
        for (int i = first; i < Vertices.Count; i++)
            if (inside(Vertices[i].Place) < 0)
                Vertices[i] = Vertices[i] with { Shade = Vertices[i].Shade & 0xFFFFFF };
    }

    /// <summary>Moves the vertices added since "first".</summary>
    public void Move(int first, Func<Vector3, Vector3> to)
    {
        for (int i = first; i < Vertices.Count; i++)
            Vertices[i] = Vertices[i] with { Place = to(Vertices[i].Place) };
    }

    public Model Finish(Surface? sheet = null, Vector3[]? joints = null) =>
        new()
        {
            Vertices = [.. Vertices],
            Corners = [.. Corners],
            Solid = Solid,
            Joints = joints ?? [],
            Sheet = sheet,
        };

    static uint Pack(Vector3 n)
    {
        static uint B(float f) => (byte)(sbyte)MathF.Round(Math.Clamp(f, -1, 1) * 127);
        return B(n.X) | B(n.Y) << 8 | B(n.Z) << 16;
    }
}
