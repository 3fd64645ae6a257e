using Art.People;

namespace Art.World3D;

/// <summary>Glasses of thin wire with a thicker upper rim.</summary>
static class Glasses
{
    /// <summary>The outline of one lens without the upper rim, in the coordinates of <see cref="Skull"/>.</summary>
    const string Lens = "76,-10 72,14 61,22 28,22 15,16 11,-10";
    const string Rim = "11,-10 16,-17 44,-20 72,-18 76,-10";

    static readonly Paint Wire = new(0x3A3440, 0x2A2430, Line: 0);

    public static void Add(ModelMaker m, Skeleton bones)
    {
        int first = m.Vertices.Count;
        foreach (int side in (int[])[1, -1])
        {
            // The lenses stand before the eyes and follow the face a little.
            Vector3 At(SKPoint p) => Skull.Place(p.X * side, p.Y, 104 - p.X * p.X * 0.0035f);
            Draw(m, Curve.Trace(Lens), At, 0.0008f);
            Draw(m, Curve.Trace(Rim), At, 0.0017f);
            Draw(m, [new(0, -9), new(11, -8)], At, 0.0013f);
            m.Pipe(At(new(76, -12)), Skull.Place(89 * side, -8, -12), 0.0013f, Wire, 5, new(Bone.Head));
        }
        m.Move(first, bones.OnHead);
    }

    static void Draw(ModelMaker m, SKPoint[] line, Func<SKPoint, Vector3> at, float thick)
    {
        const int Step = 3;
        for (int i = 0; i < line.Length - 1; i += Step)
            m.Pipe(at(line[i]), at(line[Math.Min(i + Step, line.Length - 1)]), thick, Wire, 5, new(Bone.Head));
    }
}
