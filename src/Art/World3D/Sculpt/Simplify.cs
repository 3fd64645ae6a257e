namespace Art.World3D;

/// <summary>Fewer triangles for the same shape: edges whose loss is least visible collapse first.</summary>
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

    public static Skin To(Skin skin, int triangles, Field? shape = null)
    {
        var p = skin.Points.ToArray();
        var faces = skin.Faces.Select(f => new[] { f.A, f.B, f.C }).ToArray();
        var around = new List<int>[p.Length];
        var cost = new Cost[p.Length];
        var version = new int[p.Length];
        for (int i = 0; i < p.Length; i++)
            around[i] = new(8);
        for (int i = 0; i < faces.Length; i++)
        {
            var f = faces[i];
            var n = Vector3.Cross(p[f[1]] - p[f[0]], p[f[2]] - p[f[0]]);
            float area = n.Length();
            n = area > 0 ? n / area : Vector3.UnitY;
            foreach (int v in f)
            {
                around[v].Add(i);
                cost[v].Add(n, -Vector3.Dot(n, p[f[0]]), area);
            }
        }
        var queue = new PriorityQueue<(int A, int B, int Va, int Vb, Vector3 To), double>();
        void Offer(int a, int b)
        {
            var sum = cost[a];
            sum.Add(cost[b]);
            var middle = (p[a] + p[b]) / 2;
            float length = (p[a] - p[b]).Length();
            var to = sum.Best() is { } best && (best - middle).Length() < length ? best : middle;
            // the second term keeps triangles even where the surface is flat
            queue.Enqueue((a, b, version[a], version[b], to), sum.At(to) + 2e-6 * length * length * length);
        }
        Seams(skin, p, cost);
        foreach (var f in faces)
            for (int k = 0; k < 3; k++)
                if (f[k] < f[(k + 1) % 3])
                    Offer(f[k], f[(k + 1) % 3]);
        int left = faces.Length;
        var near = new HashSet<int>();
        while (left > triangles && queue.TryDequeue(out var e, out _))
        {
            if (version[e.A] != e.Va || version[e.B] != e.Vb || !Allowed(e.A, e.B, e.To))
                continue;
            foreach (int i in around[e.B])
            {
                var f = faces[i];
                if (Array.IndexOf(f, e.A) >= 0)
                {
                    foreach (int v in f)
                        if (v != e.B)
                            around[v].Remove(i);
                    faces[i] = [];
                    left--;
                    continue;
                }
                f[Array.IndexOf(f, e.B)] = e.A;
                around[e.A].Add(i);
            }
            around[e.B].Clear();
            p[e.A] = e.To;
            cost[e.A].Add(cost[e.B]);
            version[e.B]++;
            version[e.A]++;
            near.Clear();
            foreach (int i in around[e.A])
            foreach (int v in faces[i])
                if (v != e.A && near.Add(v))
                    Offer(e.A, v);
        }
        bool Allowed(int a, int b, Vector3 to)
        {
            int shared = 0;
            near.Clear();
            foreach (int i in around[a])
            foreach (int v in faces[i])
                near.Add(v);
            var seen = new HashSet<int>();
            foreach (int i in around[b])
            foreach (int v in faces[i])
                if (v != a && v != b && near.Contains(v) && seen.Add(v))
                    shared++;
            return shared == 2 && Keeps(a, b, to) && Keeps(b, a, to);
        }
        bool Keeps(int v, int other, Vector3 to)
        {
            foreach (int i in around[v])
            {
                var f = faces[i];
                if (Array.IndexOf(f, other) >= 0)
                    continue;
                int k = Array.IndexOf(f, v);
                Vector3 b = p[f[(k + 1) % 3]];
                Vector3 c = p[f[(k + 2) % 3]];
                var before = Vector3.Cross(b - p[v], c - p[v]);
                var after = Vector3.Cross(b - to, c - to);
                if (Vector3.Dot(before, after) < 0.25f * before.Length() * after.Length())
                    return false;
            }
            return true;
        }
        var result = new Skin();
        var number = new Dictionary<int, int>();
        int Number(int v)
        {
            if (!number.TryGetValue(v, out int i))
            {
                number[v] = i = result.Points.Count;
                result.Points.Add(shape == null ? p[v] : Clay.Settle(shape, p[v], 2, 0.004f));
            }
            return i;
        }
        for (int i = 0; i < faces.Length; i++)
            if (faces[i] is [var a, var b, var c])
                result.Faces.Add((Number(a), Number(b), Number(c), skin.Faces[i].Paint));
        return result;
    }

    /// <summary>Borders between paints get upright planes of their own, so that lines stay where they were drawn.</summary>
    static void Seams(Skin skin, Vector3[] p, Cost[] cost)
    {
        var paint = new Dictionary<(int, int), int>();
        foreach (var f in skin.Faces)
        foreach (var (a, b) in ((int, int)[])[(f.A, f.B), (f.B, f.C), (f.C, f.A)])
            if (paint.TryGetValue((b, a), out int other) && other != f.Paint)
            {
                var edge = p[b] - p[a];
                var n = Vector3.Cross(edge, Vector3.Cross(p[f.B] - p[f.A], p[f.C] - p[f.A]));
                if (n.LengthSquared() < 1e-20f)
                    continue;
                n = Vector3.Normalize(n);
                foreach (int v in (int[])[a, b])
                    cost[v].Add(n, -Vector3.Dot(n, p[a]), edge.LengthSquared() * 25);
            }
            else
                paint[(a, b)] = f.Paint;
    }
}
