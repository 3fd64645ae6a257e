/*
 * Builds simple shapes out of triangles for the figures' shader. Box and Pipe append to a
 * ModelMaker that the caller goes on using, while Ball and Earring fill one of their own and
 * return what Finish gives. Corners are indices counted from the vertices already in the maker, so
 * several shapes can share one. They run counter-clockwise as seen from outside, in right-handed
 * space, and are cast to ushort, so a maker's vertex numbers must fit in 16 bits. Solid is set to
 * the number of corners once a shape has added its own.
 */
using Engine;

namespace Art.World3D;

/// <summary>Posts, boxes and the ball, in the figures' vertex format, so that the same shader gives them shades and outlines.</summary>
public static class Solids
{
    static readonly BoneWeights Still = new(Bone.Root);

    public static void Box(this ModelMaker m, Vector3 min, Vector3 max, Paint paint)
    {
        // Six faces with four vertices each: the corners of the box are not shared, because each
        // face needs its own normal.
        for (int axis = 0; axis < 3; axis++)
            foreach (int way in (int[])[-1, 1])
            {
                // The two other axes in cyclic order, so that u cross v points along +axis. For
                // axis 1 they are 2 and 0.
                int u = (axis + 1) % 3;
                int v = (axis + 2) % 3;
                var n = Vector3.Zero;
                n[axis] = way;
                int first = m.Vertices.Count;
                for (int k = 0; k < 4; k++)
                {
                    // Takes the face's fixed coordinate from max or min; the next two lines
                    // replace the others. Bit 0 of k chooses the side along u, bit 1 the side
                    // along v.
                    var p = way > 0 ? max : min;
                    p[u] = (k & 1) == 0 ? min[u] : max[u];
                    p[v] = k < 2 ? min[v] : max[v];
                    m.Add(p, n, paint, Still);
                }
                // The face towards min is seen from the other side, so its triangles run the other
                // way round.
                foreach (int k in way > 0 ? (int[])[0, 1, 3, 0, 3, 2] : [0, 3, 1, 0, 2, 3])
                    m.Corners.Add((ushort)(first + k));
            }
        m.Solid = m.Corners.Count;
    }

    /// <summary>
    /// Makes an open tube without end caps. The points a and b must differ, or the axis has no
    /// direction.
    /// </summary>
    public static void Pipe(this ModelMaker m, Vector3 a, Vector3 b, float radius, Paint paint, int sides = 8, BoneWeights? weights = null)
    {
        var axis = Vector3.Normalize(b - a);
        // A nearly upright axis is almost parallel to UnitY, and their cross product would be
        // close to zero, so UnitX steps in.
        var x = Vector3.Normalize(Vector3.Cross(axis, MathF.Abs(axis.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
        var y = Vector3.Cross(axis, x);
        int first = m.Vertices.Count;
        // Goes round once more than there are sides: the last pair of vertices repeats the first,
        // so no index has to wrap.
        for (int i = 0; i <= sides; i++)
        {
            var (s, c) = MathF.SinCos(MathF.Tau * i / sides);
            var n = x * c + y * s;
            m.Add(a + n * radius, n, paint, weights ?? Still);
            m.Add(b + n * radius, n, paint, weights ?? Still);
            if (i == sides)
                break;
            // Vertices come in pairs, even ones at a and odd ones at b. This side uses its own
            // pair and the next, which the following turn of the loop adds.
            int k = first + i * 2;
            foreach (int j in (int[])[0, 2, 1, 1, 2, 3])
                m.Corners.Add((ushort)(k + j));
        }
        m.Solid = m.Corners.Count;
    }

    public const float BallRadius = 0.115f;

    /// <summary>The ball of the league's emblem: white, twelve dark panels joined by seams, two of them with a lemon heart.</summary>
    public static Model Ball()
    {
        float golden = (1 + MathF.Sqrt(5)) / 2;
        var panels = new List<Vector3>();
        // The corners of an icosahedron. Their order matters, since the lemon hearts are chosen by
        // index: 0 is (0, -1, -golden) and 9 is its opposite.
        foreach (int a in (int[])[-1, 1])
        foreach (int b in (int[])[-1, 1])
            panels.AddRange([
                Vector3.Normalize(new(0, a, b * golden)),
                Vector3.Normalize(new(a, b * golden, 0)),
                Vector3.Normalize(new(b * golden, 0, a)),
            ]);
        var m = new ModelMaker();
        Paint white = new(0xFFFFFF, 0xC3CFE8);
        Paint ink = new(0x1B2B55, 0x121C3E);
        Paint lemon = new(0xFFE03A, 0xE0AE2A);
        foreach (var (index, middle) in panels.Index())
        {
            // Each panel owns the twelfth of the ball around it. Its corners point to its five neighbours.
            var first = panels.First(other => Vector3.Dot(other, middle) is > 0.4f and < 0.5f);
            // Neighbouring directions have a dot product of about 0.447, the others ±1 or -0.447.
            // Turning one neighbour by fifths of a circle gives all five, and number 5 is number 0
            // again.
            Vector3 Neighbour(int i) => Vector3.Transform(first, Quaternion.CreateFromAxisAngle(middle, i * MathF.Tau / 5));
            for (int i = 0; i < 5; i++)
            {
                Vector3 a = Neighbour(i);
                Vector3 b = Neighbour(i + 1);
                // The wedge reaches halfway to a and b and out to this centre, a third of the
                // triangle. Twelve panels with five wedges make 60, the thirds of 20 triangles.
                Vector3 centre = (middle + a + b) / 3;
                Vector3 cornerA = Vector3.Lerp(middle, a, 0.34f);
                Vector3 cornerB = Vector3.Lerp(middle, b, 0.34f);
                Vector3 heartA = Vector3.Lerp(middle, a, 0.22f);
                Vector3 heartB = Vector3.Lerp(middle, b, 0.22f);
                Vector3 halfA = (middle + a) / 2;
                Vector3 halfB = (middle + b) / 2;
                Vector3 seamTopA = Vector3.Lerp(cornerA, cornerB, 0.09f);
                Vector3 seamTopB = Vector3.Lerp(cornerB, cornerA, 0.09f);
                Vector3 seamEndA = Vector3.Lerp(halfA, centre, 0.085f);
                Vector3 seamEndB = Vector3.Lerp(halfB, centre, 0.085f);
                Facet(m, index is 0 or 9 ? lemon : ink, middle, heartA, heartB);
                Facet(m, ink, heartA, cornerA, cornerB, heartB);
                Facet(m, ink, cornerA, halfA, seamEndA, seamTopA);
                Facet(m, ink, cornerB, seamTopB, seamEndB, halfB);
                Facet(m, white, centre, seamEndB, seamTopB, seamTopA, seamEndA);
            }
        }
        m.Solid = m.Corners.Count;
        return m.Finish();
    }

    /// <summary>A fan of triangles whose corners are pushed onto the ball.</summary>
    static void Facet(ModelMaker m, Paint paint, params Vector3[] corners)
    {
        // The corners must form a convex outline, because the fan starts at the first one. Five
        // corners give three triangles.
        int first = m.Vertices.Count;
        foreach (var way in corners.Select(Vector3.Normalize))
            m.Add(way * BallRadius, way, paint, Still);
        for (int i = 1; i < corners.Length - 1; i++)
            m.Corners.AddRange([(ushort)first, (ushort)(first + i), (ushort)(first + i + 1)]);
    }

    public static Model Earring()
    {
        var m = new ModelMaker();
        const int Sides = 8;
        // A circle in the YZ plane that passes through the origin at i = 0 and hangs down to y =
        // -0.018.
        static Vector3 At(int i) => new Vector3(0, MathF.Cos(i * MathF.Tau / Sides) - 1, MathF.Sin(i * MathF.Tau / Sides)) * 0.009f;
        for (int i = 0; i < Sides; i++)
            m.Pipe(At(i), At(i + 1), 0.0022f, new(0xFFDF6B, 0xD9A038, Line: 0.4f), 4);
        return m.Finish();
    }
}
