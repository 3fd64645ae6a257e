namespace Art.World3D;

/// <summary>Skull, face, ears and neck in one piece, and the pictures on it: eyes, brows, mouth.</summary>
public sealed class Head(Player who, Skeleton bones, Detail detail)
{
    readonly Skull skull = new(who.Look);

    /// <summary>Scales the neck with the body, and the head by its own size, with a smooth transition.</summary>
    Vector3 Place(Vector3 p) => Vector3.Lerp(p * bones.Scale, bones.OnHead(p), Clay.Smooth((p.Y - 1.37f) / 0.09f));

    /// <summary>
    /// The normals for shading. They are those of a smooth egg, because the real ones would give ugly shadows around nose and mouth.
    /// </summary>
    Vector3 Normal(Vector3 p)
    {
        var egg = Skull.Drawn(p) - new Vector3(0, 10, -34);
        egg = Vector3.Normalize(new(egg.X * 0.85f, -egg.Y * 0.42f + 14, egg.Z));
        return Vector3.Normalize(Vector3.Lerp(Clay.Normal(skull.Shape, p, 0.004f), egg, Skull.HeadShare(p)));
    }

    static BoneWeights Grip(Vector3 p) =>
        BoneWeights.Mix(
            BoneWeights.Along(p.Y, Bone.Chest, (Bone.Neck, 1.41f, 0.03f), (Bone.Head, 1.465f, 0.03f)),
            new(Bone.Head),
            Skull.HeadShare(p)
        );

    public void AddTo(ModelMaker m)
    {
        var skin = Skin.Wrap(skull.Shape, new(-0.12f, 1.33f, -0.13f), new(0.12f, 1.76f, 0.13f), detail.Cell(0.0062f));
        skin.Paint(1, skull.Shadow);
        skin.Paint(2, Skull.Ear);
        // Nothing is looked at more closely than a jaw.
        skin = Simplify.To(skin, detail.Of(detail == Detail.Close ? 1000 : 680), skull.Shape);
        var tone = Paint.Skin(who.Skin);
        Paint Darker(float share) => tone with { Lit = Shades.Mix(tone.Lit, tone.Shade, share) };
        int first = m.Vertices.Count;
        m.Add(skin, Vector3.One, Normal, Grip, tone, Darker(0.9f), Darker(0.45f));
        m.Move(first, Place);
    }

    /// <summary>Adds the pictures, slightly above the skin. The game chooses the cell of each on the sheet.</summary>
    public void AddPictures(ModelMaker m)
    {
        Picture(m, Slot.Skin, Slot.Skin, 16, 20);
        Picture(m, Slot.Blush, Slot.Blush, 12, 4);
        Picture(m, Slot.Mouth, Slot.Mouth, 8, 4);
        Picture(m, Slot.EyeL, Slot.EyeL, 8, 8);
        Picture(m, Slot.EyeR, Slot.EyeL, 8, 8, -1);
        Picture(m, Slot.BrowL, Slot.BrowL, 8, 4);
        Picture(m, Slot.BrowR, Slot.BrowL, 8, 4, -1);
    }

    /// <param name="drawn">The picture that is drawn for this slot; the other side's is a mirrored one.</param>
    void Picture(ModelMaker m, Slot slot, Slot drawn, int nx, int ny, int side = 1)
    {
        nx = detail.Steps(nx);
        ny = detail.Steps(ny);
        var box = FaceArt.Place(drawn, who.Look);
        // The coarser the grid, the deeper the middle of its triangles lies in the round of the face.
        float above = detail == Detail.Far ? 0.0018f : 0.0006f;
        int first = m.Vertices.Count;
        for (int j = 0; j <= ny; j++)
        for (int i = 0; i <= nx; i++)
        {
            // Columns lie closer to each other on the nose and the lips.
            float s = 2f * i / nx - 1;
            float u = slot is Slot.Skin or Slot.Mouth ? 0.5f + s * (0.4f + 0.6f * s * s) * 0.5f : i / (float)nx;
            float v = j / (float)ny;
            var from = Skull.Place((box.Left + u * box.Width) * side, box.Top + v * box.Height, 170);
            var p = Onto(skull.Shape, from, -Vector3.UnitZ);
            var n = Normal(p);
            m.Add(Place(p + n * above), n, new(0xFFFFFF, 0xFFFFFF, 0, (int)slot / 255f), new(Bone.Head), u, v);
        }
        Grid(m, first, nx, ny, side < 0);
    }

    public static void Grid(ModelMaker m, int first, int nx, int ny, bool isFlipped)
    {
        for (int j = 0; j < ny; j++)
        for (int i = 0; i < nx; i++)
        {
            int a = first + j * (nx + 1) + i;
            int b = a + 1;
            int c = a + nx + 1;
            int d = c + 1;
            foreach (int k in isFlipped ? (int[])[a, b, c, b, d, c] : [a, c, b, b, c, d])
                m.Corners.Add((ushort)k);
        }
    }

    /// <summary>Projects a point onto a solid. A point that would miss it is moved to the nearest place on it.</summary>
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

    /// <summary>Everything that does not change: nose, freckles, the shadow of the fringe.</summary>
    Skin,

    // The shirt is another model, whose slots count from the start again.
    Back = EyeL,
    Front = EyeR,
}
