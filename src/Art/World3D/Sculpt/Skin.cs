namespace Art.World3D;

/// <summary>A surface of triangles without normals or bones. Each triangle has the number of its colour.</summary>
public sealed class Skin
{
    public List<Vector3> Points = [];
    public List<(int A, int B, int C, int Paint)> Faces = [];

    /// <summary>Covers a solid with an even mesh of triangles ("surface nets").</summary>
    public static Skin Wrap(Field f, Vector3 min, Vector3 max, float cell)
    {
        int nx = (int)((max.X - min.X) / cell) + 2;
        int ny = (int)((max.Y - min.Y) / cell) + 2;
        int nz = (int)((max.Z - min.Z) / cell) + 2;
        var distances = Measure(f, min, cell, nx, ny, nz);
        var skin = new Skin();
        int[] points = skin.AddPoints(distances, min, cell, nx, ny, nz);
        skin.AddFaces(distances, points, nx, ny, nz);
        for (int i = 0; i < skin.Points.Count; i++)
            skin.Points[i] = Clay.Settle(f, skin.Points[i], 2, cell * 0.4f);
        return skin;
    }

    /// <summary>The distance of each corner of a grid from the surface.</summary>
    static float[] Measure(Field f, Vector3 min, float cell, int nx, int ny, int nz)
    {
        var distances = new float[nx * ny * nz];
        Parallel.For(
            0,
            nz,
            z =>
            {
                for (int y = 0; y < ny; y++)
                for (int x = 0; x < nx; x++)
                    distances[(z * ny + y) * nx + x] = f(min + new Vector3(x, y, z) * cell);
            }
        );
        return distances;
    }

    /// <summary>
    /// Adds a point in each cell that the surface passes through, in the middle of the places where it cuts the edges. Returns the index of
    /// each cell's point, or -1.
    /// </summary>
    int[] AddPoints(float[] distances, Vector3 min, float cell, int nx, int ny, int nz)
    {
        var points = new int[distances.Length];
        int[] step = [1, nx, nx * ny];
        for (int z = 0; z < nz - 1; z++)
        for (int y = 0; y < ny - 1; y++)
        for (int x = 0; x < nx - 1; x++)
        {
            int i = (z * ny + y) * nx + x;
            var sum = Vector3.Zero;
            int hits = 0;
            for (int axis = 0; axis < 3; axis++)
            for (int k = 0; k < 4; k++)
            {
                int u = (axis + 1) % 3;
                int v = (axis + 2) % 3;
                int a = i + (k & 1) * step[u] + (k >> 1) * step[v];
                int b = a + step[axis];
                if (distances[a] < 0 == distances[b] < 0)
                    continue;
                var p = Vector3.Zero;
                p[u] = k & 1;
                p[v] = k >> 1;
                p[axis] = distances[a] / (distances[a] - distances[b]);
                sum += p;
                hits++;
            }
            points[i] = -1;
            if (hits == 0)
                continue;
            points[i] = Points.Count;
            Points.Add(min + (new Vector3(x, y, z) + sum / hits) * cell);
        }
        return points;
    }

    /// <summary>Joins the points of the four cells around each edge that the surface cuts.</summary>
    void AddFaces(float[] distances, int[] points, int nx, int ny, int nz)
    {
        int[] step = [1, nx, nx * ny];
        for (int z = 1; z < nz - 1; z++)
        for (int y = 1; y < ny - 1; y++)
        for (int x = 1; x < nx - 1; x++)
        for (int axis = 0; axis < 3; axis++)
        {
            int i = (z * ny + y) * nx + x;
            int u = step[(axis + 1) % 3];
            int v = step[(axis + 2) % 3];
            bool isInside = distances[i] < 0;
            if (isInside == distances[i + step[axis]] < 0)
                continue;
            int a = points[i - u - v];
            int b = points[i - v];
            int c = points[i];
            int e = points[i - u];
            if (!isInside)
                (b, e) = (e, b);
            Faces.Add((a, b, c, 0));
            Faces.Add((a, c, e, 0));
        }
    }

    /// <summary>Paints a line along the places where "middle" is zero, as far as "end" is negative.</summary>
    public void Line(int paint, Field middle, float half, Field? end = null)
    {
        // A line that runs between two corners would be missed, so the surface is first cut along its middle.
        Paint(Kept, middle);
        Paint(paint, p => MathF.Max(MathF.Abs(middle(p)) - half, end?.Invoke(p) ?? -1));
    }

    /// <summary>Used instead of a colour's number: every part keeps its own.</summary>
    const int Kept = -1;

    /// <summary>
    /// Cuts the surface along the line where "edge" is zero and paints the part where it is negative. Colours have a sharp border at any
    /// distance, without a texture.
    /// </summary>
    public Skin Paint(int paint, Field edge, int over = -1)
    {
        var value = Points.Select(p => edge(p)).ToList();
        var made = new Dictionary<(int, int), int>();
        var faces = new List<(int, int, int, int)>();
        int Split(int a, int b)
        {
            var key = a < b ? (a, b) : (b, a);
            if (made.TryGetValue(key, out int i))
                return i;
            float t = value[a] / (value[a] - value[b]);
            Points.Add(Vector3.Lerp(Points[a], Points[b], t));
            value.Add(0);
            return made[key] = Points.Count - 1;
        }
        foreach (var (a0, b0, c0, old) in Faces)
        {
            int a = a0;
            int b = b0;
            int c = c0;
            int now = paint == Kept ? old : paint;
            if (over >= 0 && old != over)
            {
                faces.Add((a, b, c, old));
                continue;
            }
            int below = (value[a] < 0 ? 1 : 0) + (value[b] < 0 ? 1 : 0) + (value[c] < 0 ? 1 : 0);
            if (below is 0 or 3)
            {
                faces.Add((a, b, c, below == 3 ? now : old));
                continue;
            }
            bool isAlone = below == 1;
            while (value[a] < 0 != isAlone)
                (a, b, c) = (b, c, a);
            int ab = Split(a, b);
            int ac = Split(a, c);
            faces.Add((a, ab, ac, isAlone ? now : old));
            faces.Add((ab, b, c, isAlone ? old : now));
            faces.Add((ab, c, ac, isAlone ? old : now));
        }
        Faces = faces;
        return this;
    }
}
