namespace Art.World3D;

/// <summary>Reduces the triangles of a shape. Edges whose removal is least visible are collapsed first.</summary>
public static class Simplify
{
    /// <summary>Sum of squared distances to planes, as the ten numbers of a symmetric 4 x 4 matrix.</summary>
    struct Cost
    {
        double xx;
        double xy;
        double xz;
        double xw;
        double yy;
        double yz;
        double yw;
        double zz;
        double zw;
        double ww;

        public void Add(Vector3 n, float d, double w)
        {
            xx += w * n.X * n.X;
            xy += w * n.X * n.Y;
            xz += w * n.X * n.Z;
            xw += w * n.X * d;
            yy += w * n.Y * n.Y;
            yz += w * n.Y * n.Z;
            yw += w * n.Y * d;
            zz += w * n.Z * n.Z;
            zw += w * n.Z * d;
            ww += w * d * d;
        }

        public void Add(in Cost o)
        {
            xx += o.xx;
            xy += o.xy;
            xz += o.xz;
            xw += o.xw;
            yy += o.yy;
            yz += o.yz;
            yw += o.yw;
            zz += o.zz;
            zw += o.zw;
            ww += o.ww;
        }

        public readonly double At(Vector3 p) =>
            p.X * (xx * p.X + 2 * (xy * p.Y + xz * p.Z + xw)) + p.Y * (yy * p.Y + 2 * (yz * p.Z + yw)) + p.Z * (zz * p.Z + 2 * zw) + ww;

        public readonly Vector3? Best()
        {
            double a = yy * zz - yz * yz;
            double b = xz * yz - xy * zz;
            double c = xy * yz - xz * yy;
            double det = xx * a + xy * b + xz * c;
            if (Math.Abs(det) < 1e-16)
                return null;
            double e = xx * zz - xz * xz;
            double f = xy * xz - xx * yz;
            double g = xx * yy - xy * xy;
            return new(
                (float)(-(a * xw + b * yw + c * zw) / det),
                (float)(-(b * xw + e * yw + f * zw) / det),
                (float)(-(c * xw + f * yw + g * zw) / det)
            );
        }
    }

    /// <param name="shape">The solid that the skin covers; the remaining points are moved onto it again.</param>
    public static Skin To(Skin skin, int triangles, Field? shape = null)
    {
        var net = new Net(skin);
        net.CollapseTo(triangles);
        return net.ToSkin(shape);
    }

    /// <summary>The mesh while it is reduced. The first point of a collapsed edge stays; the second is no longer used.</summary>
    sealed class Net
    {
        /// <summary>Keeps triangles even where the surface is flat.</summary>
        const double LengthCost = 2e-6;

        /// <summary>The cosine of the largest angle by which a collapse may turn a triangle.</summary>
        const float LeastCosine = 0.25f;
        const float SeamWeight = 25;

        readonly Skin skin;
        readonly Vector3[] points;

        /// <summary>The corners of each triangle; null when it was removed.</summary>
        readonly int[][] faces;

        /// <summary>The triangles at each point.</summary>
        readonly List<int>[] around;
        readonly Cost[] cost;

        /// <summary>How often each point has changed. Queued collapses from before are invalid.</summary>
        readonly int[] version;
        readonly PriorityQueue<(int A, int B, int VersionA, int VersionB, Vector3 To), double> offers = new();
        readonly HashSet<int> near = [];

        public Net(Skin skin)
        {
            this.skin = skin;
            points = [.. skin.Points];
            faces = [.. skin.Faces.Select(static face => new[] { face.A, face.B, face.C })];
            around = [.. points.Select(static _ => new List<int>(8))];
            cost = new Cost[points.Length];
            version = new int[points.Length];
            AddPlanes();
            AddSeams();
        }

        void AddPlanes()
        {
            for (int i = 0; i < faces.Length; i++)
            {
                var face = faces[i];
                var normal = Vector3.Cross(points[face[1]] - points[face[0]], points[face[2]] - points[face[0]]);
                float area = normal.Length();
                normal = area > 0 ? normal / area : Vector3.UnitY;
                foreach (int v in face)
                {
                    around[v].Add(i);
                    cost[v].Add(normal, -Vector3.Dot(normal, points[face[0]]), area);
                }
            }
        }

        /// <summary>
        /// Adds a perpendicular plane to the cost of each border between colours, so that lines stay where they were drawn.
        /// </summary>
        void AddSeams()
        {
            var paint = new Dictionary<(int, int), int>();
            foreach (var f in skin.Faces)
            foreach (var (a, b) in ((int, int)[])[(f.A, f.B), (f.B, f.C), (f.C, f.A)])
                if (paint.TryGetValue((b, a), out int other) && other != f.Paint)
                {
                    var edge = points[b] - points[a];
                    var n = Vector3.Cross(edge, Vector3.Cross(points[f.B] - points[f.A], points[f.C] - points[f.A]));
                    if (n.LengthSquared() < 1e-20f)
                        continue;
                    n = Vector3.Normalize(n);
                    foreach (int v in (int[])[a, b])
                        cost[v].Add(n, -Vector3.Dot(n, points[a]), edge.LengthSquared() * SeamWeight);
                }
                else
                    paint[(a, b)] = f.Paint;
        }

        public void CollapseTo(int triangles)
        {
            foreach (var face in faces)
                for (int k = 0; k < 3; k++)
                    if (face[k] < face[(k + 1) % 3])
                        Offer(face[k], face[(k + 1) % 3]);
            int left = faces.Length;
            while (left > triangles && offers.TryDequeue(out var edge, out _))
                if (version[edge.A] == edge.VersionA && version[edge.B] == edge.VersionB && CanCollapse(edge.A, edge.B, edge.To))
                    left -= Collapse(edge.A, edge.B, edge.To);
        }

        void Offer(int a, int b)
        {
            var sum = cost[a];
            sum.Add(cost[b]);
            var middle = (points[a] + points[b]) / 2;
            float length = (points[a] - points[b]).Length();
            var to = sum.Best() is { } best && (best - middle).Length() < length ? best : middle;
            offers.Enqueue((a, b, version[a], version[b], to), sum.At(to) + LengthCost * length * length * length);
        }

        /// <summary>Returns how many triangles are gone.</summary>
        int Collapse(int a, int b, Vector3 to)
        {
            int gone = 0;
            foreach (int i in around[b])
            {
                var face = faces[i];
                if (Array.IndexOf(face, a) >= 0)
                {
                    foreach (int v in face)
                        if (v != b)
                            around[v].Remove(i);
                    faces[i] = [];
                    gone++;
                    continue;
                }
                face[Array.IndexOf(face, b)] = a;
                around[a].Add(i);
            }
            around[b].Clear();
            points[a] = to;
            cost[a].Add(cost[b]);
            version[b]++;
            version[a]++;
            near.Clear();
            foreach (int i in around[a])
            foreach (int v in faces[i])
                if (v != a && near.Add(v))
                    Offer(a, v);
            return gone;
        }

        /// <summary>
        /// False if the ends of an edge do not have exactly two common neighbours. With more, the surface would fold onto itself; with
        /// fewer, the edge is a border of the surface.
        /// </summary>
        bool CanCollapse(int a, int b, Vector3 to)
        {
            near.Clear();
            foreach (int i in around[a])
                near.UnionWith(faces[i]);
            var shared = new HashSet<int>();
            foreach (int i in around[b])
            foreach (int v in faces[i])
                if (v != a && v != b && near.Contains(v))
                    shared.Add(v);
            return shared.Count == 2 && KeepsSides(a, b, to) && KeepsSides(b, a, to);
        }

        /// <summary>True if no remaining triangle turns over when its corner moves.</summary>
        bool KeepsSides(int corner, int other, Vector3 to)
        {
            foreach (int i in around[corner])
            {
                var face = faces[i];
                if (Array.IndexOf(face, other) >= 0)
                    continue;
                int k = Array.IndexOf(face, corner);
                var b = points[face[(k + 1) % 3]];
                var c = points[face[(k + 2) % 3]];
                var before = Vector3.Cross(b - points[corner], c - points[corner]);
                var after = Vector3.Cross(b - to, c - to);
                if (Vector3.Dot(before, after) < LeastCosine * before.Length() * after.Length())
                    return false;
            }
            return true;
        }

        public Skin ToSkin(Field? shape)
        {
            var result = new Skin();
            var number = new Dictionary<int, int>();
            for (int i = 0; i < faces.Length; i++)
                if (faces[i] is [var a, var b, var c])
                    result.Faces.Add((Number(a), Number(b), Number(c), skin.Faces[i].Paint));
            return result;

            int Number(int v)
            {
                if (!number.TryGetValue(v, out int i))
                {
                    number[v] = i = result.Points.Count;
                    result.Points.Add(shape == null ? points[v] : Clay.Settle(shape, points[v], 2, 0.004f));
                }
                return i;
            }
        }
    }
}
