namespace Art.World3D;

/// <summary>Skull, face, ears and neck in one piece, and the pictures on it: eyes, brows, mouth.</summary>
public sealed class Head(Player who, Skeleton bones, float detail)
{
    static readonly Vector3 Middle = new(0, 1.60f, 0.0f);

    static readonly Field Neck = Clay.Loft(
        new(0, 1.36f, -0.022f),
        new(0, 1.57f, -0.008f),
        0,
        0.01f,
        new(0, 0.060f, 0.05f, 0.056f),
        new(0.07f, 0.047f, 0.044f, 0.048f),
        new(0.18f, 0.042f, 0.038f, 0.044f)
    );
    static readonly Field Shape = Clay.Join(
        0.012f,
        Clay.Mirror(
            Clay.Join(
                0.035f,
                Clay.Egg(new(0, 1.638f, -0.012f), new(0.083f, 0.106f, 0.102f)), // skull
                Clay.Egg(new(0, 1.580f, 0.022f), new(0.068f, 0.082f, 0.074f)), // face
                Clay.Egg(new(0.017f, 1.532f, 0.034f), new(0.033f, 0.040f, 0.050f)), // jaw
                Clay.Egg(new(0, 1.496f, 0.068f), new(0.014f, 0.013f, 0.015f)) // chin
            )
        ),
        Clay.Cone(new(0, 1.577f, 0.094f), new(0, 1.556f, 0.1045f), 0.0045f, 0.0052f), // nose
        Clay.Mirror(Clay.Cone(new(0.080f, 1.560f, -0.008f), new(0.089f, 1.592f, -0.022f), 0.0085f, 0.013f)), // ears
        Neck
    );

    Vector3 Place(Vector3 p) =>
        p.Y > 1.505f ? bones.OnHead(p) : p * bones.Scale + (bones.OnHead(new(0, 1.505f, 0)) - new Vector3(0, 1.505f, 0) * bones.Scale);

    /// <summary>A face shades like a smooth egg: true normals would put ugly shadows around nose and mouth.</summary>
    static Vector3 Normal(Vector3 p)
    {
        var real = Clay.Normal(Shape, p, 0.004f);
        float face = Hold.Smooth((p.Z - 0.01f) / 0.05f) * Hold.Smooth((p.Y - 1.49f) / 0.015f);
        var egg = Vector3.Normalize((p - Middle) / new Vector3(1.15f, 2.2f, 1f) + new Vector3(0, 0.012f, 0.01f));
        return Vector3.Normalize(Vector3.Lerp(real, egg, face));
    }

    static Hold Grip(Vector3 p) => Hold.Along(p.Y, Bone.Chest, (Bone.Neck, 1.425f, 0.03f), (Bone.Head, 1.495f, 0.03f));

    public void AddTo(ModelMaker m)
    {
        var skin = Skin.Wrap(Shape, new(-0.12f, 1.34f, -0.13f), new(0.12f, 1.76f, 0.13f), 0.0062f);
        // the jaw's shadow on the neck is painted: it reads at every distance and never flickers
        skin.Paint(1, p => MathF.Min(p.Y - 1.497f, MathF.Max(Neck(p) - 0.009f, p.Y - 1.54f)));
        // so is the fringe's shadow on the brow
        if (HairStyles.Get(who.Hair).Shade is > 0 and var low)
            skin.Paint(2, p => MathF.Max(low + 0.010f * MathF.Abs(MathF.Sin(p.X * 75)) - p.Y, 0.02f - p.Z), 0);
        skin = Simplify.To(skin, (int)(680 * detail), Shape);
        var tone = Paint.Skin(who.Skin);
        var shadow = tone with { Lit = Shades.Mix(tone.Lit, tone.Shade, 0.85f) };
        int first = m.Vertices.Count;
        m.Add(skin, Vector3.One, Normal, Grip, tone, shadow, tone with { Lit = Shades.Mix(tone.Lit, tone.Shade, 0.6f) });
        m.Move(first, Place);
    }

    /// <summary>Pictures lie a hair's breadth over the skin; the game chooses each one's cell on the sheet.</summary>
    public void AddPictures(ModelMaker m)
    {
        Picture(m, Slot.Blush, new(0, 1.549f), new(0.124f, 0.031f), 8, 2);
        foreach (int side in (int[])[1, -1])
        {
            Picture(
                m,
                side > 0 ? Slot.EyeL : Slot.EyeR,
                new(0.0360f * side, 1.574f),
                new Vector2(0.068f * side, 0.068f) * MathF.Sqrt(who.Look.EyeSize),
                4,
                4
            );
            Picture(
                m,
                side > 0 ? Slot.BrowL : Slot.BrowR,
                new(0.0355f * side, 1.6095f + who.Look.BrowRise * 0.0008f),
                new(0.062f * side, 0.031f),
                4,
                2
            );
        }
        Picture(m, Slot.Nose, new(0, 1.553f), new(0.024f, 0.024f), 4, 4);
        Picture(m, Slot.Mouth, new(0, 1.5245f), new(0.064f, 0.032f), 4, 2);
    }

    void Picture(ModelMaker m, Slot slot, Vector2 at, Vector2 size, int nx, int ny)
    {
        var first = m.Vertices.Count;
        for (int j = 0; j <= ny; j++)
        for (int i = 0; i <= nx; i++)
        {
            float u = i / (float)nx,
                v = j / (float)ny;
            var p = Onto(Shape, new(at.X + (u - 0.5f) * size.X, at.Y + (0.5f - v) * size.Y, 0.16f), -Vector3.UnitZ);
            var n = Normal(p);
            m.Add(Place(p + n * 0.0006f), n, new(0xFFFFFF, 0xFFFFFF, 0, (int)slot / 255f), new(Bone.Head), u, v);
        }
        Grid(m, first, nx, ny, size.X < 0);
    }

    public static void Grid(ModelMaker m, int first, int nx, int ny, bool flip)
    {
        for (int j = 0; j < ny; j++)
        for (int i = 0; i < nx; i++)
        {
            int a = first + j * (nx + 1) + i,
                b = a + 1,
                c = a + nx + 1,
                d = c + 1;
            foreach (int k in flip ? (int[])[a, b, c, b, d, c] : [a, c, b, b, c, d])
                m.Corners.Add((ushort)k);
        }
    }

    /// <summary>Drops a point on a solid; one that would fall past its edge clings to the nearest spot.</summary>
    public static Vector3 Onto(Field f, Vector3 p, Vector3 way)
    {
        var from = p;
        for (int i = 0; i < 60; i++)
            p += way * MathF.Max(f(p), 0) * 0.7f;
        return (p - from).Length() < 0.2f ? p : Clay.Settle(f, from + way * 0.12f, 12, 0.02f);
    }
}

/// <summary>The pictures on a figure.</summary>
public enum Slot
{
    EyeL,
    EyeR,
    BrowL,
    BrowR,
    Mouth,
    Blush,
    Nose,

    // The shirt is another model, whose slots count from the start again.
    Back = EyeL,
    Front = EyeR,
}
