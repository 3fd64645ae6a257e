namespace Art.World3D;

/// <summary>
/// A row of tufts. Roots lie on the scalp between the bearings From and To (0 front, 90 the figure's left, 180 back)
/// at the height Up (0 ear level, 90 crown). Lift raises them off the scalp, Fall pulls them down, Turn sweeps them sideways.
/// A streak has the second colour from root to tip.
/// </summary>
public readonly record struct Tufts(
    float From,
    float To,
    float Up,
    int Count,
    float Length,
    float Width,
    float Lift,
    float Fall,
    float Turn,
    float Curl,
    float Thick,
    Bone Bone,
    bool Streak
);

/// <summary>Hair: a smooth cap and tufts that grow over it as if combed.</summary>
public sealed class Hair(Player who, Skeleton bones, float detail)
{
    static readonly Vector3 Middle = new(0, 1.640f, -0.014f),
        Radii = new(0.0905f, 0.1155f, 0.1095f);
    readonly HairStyle style = HairStyles.Get(who.Hair);
    readonly Random dice = new(who.Number * 31 + (int)who.Cm);

    static float Scalp(Vector3 p) => ((p - Middle) / Radii).Length() - 1;

    static Vector3 Out(Vector3 p) => Vector3.Normalize((p - Middle) / (Radii * Radii));

    static Vector3 Root(float bearing, float up)
    {
        float a = bearing * MathF.PI / 180,
            e = up * MathF.PI / 180;
        return Middle + new Vector3(MathF.Sin(a) * MathF.Cos(e), MathF.Sin(e), MathF.Cos(a) * MathF.Cos(e)) * Radii;
    }

    public void AddTo(ModelMaker m)
    {
        Cap(m);
        foreach (var given in style.Rows)
        {
            // From near, a row is parted into more and finer tufts.
            var row =
                detail < 1 || given.Count < 3 || given.Thick < 0.2f
                    ? given
                    : given with
                    {
                        Count = (given.Count * 3 + 1) / 2,
                        Width = given.Width * 0.8f,
                    };
            for (int i = 0; i < row.Count; i++)
                Tuft(m, row, row.Count == 1 ? 0.5f : i / (row.Count - 1f), i);
        }
    }

    void Cap(ModelMaker m)
    {
        float thick = style.Cap;
        Field cap = p =>
        {
            float shell = Scalp(p) * 0.1f - thick;
            float line = style.Line + MathF.Max(0, p.Z + 0.02f) * 0.80f - MathF.Max(0, -p.Z - 0.04f) * 1.2f;
            return Clay.SoftMax(shell, line - p.Y, 0.01f);
        };
        var skin = Simplify.To(Skin.Wrap(cap, new(-0.13f, 1.47f, -0.15f), new(0.13f, 1.80f, 0.13f), 0.009f), (int)(140 * detail));
        var tone = Paint.Cloth(who.HairColor);
        if (style.Shaved)
            tone = new(Shades.Mix(who.HairColor, who.Skin, 0.22f), Shades.Mix(Shades.Shadow(who.HairColor), who.Skin, 0.12f));
        int first = m.Vertices.Count;
        m.Add(
            skin,
            Vector3.One,
            p => Vector3.Normalize(Vector3.Lerp(Clay.Normal(cap, p, 0.006f), Out(p), 0.6f)),
            _ => new(Bone.Head),
            tone
        );
        m.Move(first, bones.OnHead);
    }

    float Jitter(float amount) => 1 + ((float)dice.NextDouble() * 2 - 1) * amount;

    /// <summary>One tuft: a path that grows from the scalp, with a five-sided ring at each step and a point at its end.</summary>
    void Tuft(ModelMaker m, Tufts row, float t, int index)
    {
        // The path is the same at any detail; only the number of rings on it differs.
        const int Steps = 10;
        const float Rate = 4f / Steps;
        int stepsPerRing = detail < 1 ? 5 : 2,
            first = m.Vertices.Count;
        var p = Root(row.From + (row.To - row.From) * t + (Jitter(0.5f) - 1) * 8, row.Up * Jitter(0.04f));
        var up = Out(p);
        var way = p - Root(180, 80); // away from the whorl
        way = Vector3.Normalize(way - up * Vector3.Dot(way, up));
        way = Vector3.Transform(way, Quaternion.CreateFromAxisAngle(up, row.Turn * MathF.PI / 180 * Jitter(0.25f)));
        way = Vector3.Normalize(way + up * row.Lift * Jitter(0.2f));
        float step = row.Length * (index % 2 == 0 ? 1.1f : 0.96f) * Jitter(0.08f) / Steps,
            width = row.Width * Jitter(0.12f),
            combed = Math.Clamp(1 - row.Lift, 0, 1);
        var curl = Vector3.Normalize(Vector3.Cross(up, way)) * row.Curl * (index % 2 == 0 ? 1 : -1);
        p -= up * 0.004f + way * 0.012f;
        for (int i = 0; i <= Steps; i++)
        {
            float k = i / (float)Steps;
            if (i % stepsPerRing == 0)
                Ring(m, row, k, p, way, width);
            p += way * step;
            up = Out(p);
            // Over the skull hair follows its curve. Below it, it hangs straight down and does not flare.
            float onTop = Math.Clamp(up.Y * 3 + 0.6f, 0, 1),
                outwards = Vector3.Dot(way, up);
            way -= up * outwards * (combed * (0.35f + 0.55f * combed) * onTop);
            way = Vector3.Lerp(way, -Vector3.UnitY, combed * combed * (1 - onTop) * 0.5f);
            way = Vector3.Normalize(way + (new Vector3(0, -row.Fall, 0) * (0.25f + k) + curl * k) * Rate);
            // Neighbours lie at different heights over the scalp, which gives the hair body and layers.
            float sunk =
                style.Cap * 0.8f
                + 0.003f
                + 0.010f * MathF.Sin(MathF.Min(k + 0.1f, 1) * MathF.PI) * (index % 2 * 0.5f + 0.5f)
                - Scalp(p) * 0.1f;
            if (sunk > 0)
                p += up * sunk;
        }
        Stitch(m, first, Steps / stepsPerRing);
        m.Move(first, bones.OnHead);
    }

    void Ring(ModelMaker m, Tufts row, float k, Vector3 p, Vector3 way, float width)
    {
        var up = Out(p);
        var side = Vector3.Normalize(Vector3.Cross(way, up));
        var top = Vector3.Cross(side, way);
        // combed hair is shaped like a leaf, raised hair like a thorn
        float leaf = k < 0.35f ? 0.72f + k * 0.8f : MathF.Max(0, 1 - MathF.Pow((k - 0.35f) / 0.65f, 2.1f)),
            thorn = 1.05f - k,
            w = width * 0.5f * (leaf + (thorn - leaf) * Math.Clamp(row.Lift * 2 - 0.5f, 0, 1)),
            h = w * row.Thick * (1.25f + Math.Min(row.Lift, 0.75f));
        float second = row.Streak ? 1 : style.Tips * Hold.Smooth((k - 0.25f) / 0.6f);
        var paint = Paint.Cloth(Shades.Mix(who.HairColor, who.TipColor, second), row.Up is > 38 and < 70 ? 0.6f : 0);
        var hold = Hold.Mix(new(Bone.Head), new(row.Bone), Hold.Smooth(k * 1.3f));
        if (k == 1)
        {
            m.Add(p, Vector3.Normalize(top + way), paint, hold, 0.5f, 1);
            return;
        }
        foreach (var (x, y) in ((float, float)[])[(-1, 0), (-0.30f, 0.9f), (0.42f, 0.75f), (1, 0), (0, -0.5f)])
        {
            var n = Vector3.Lerp(side * x + top * (y * 1.2f + 0.1f), up, y < 0 ? 0 : 0.55f);
            m.Add(p + side * (x * w) + top * (y * h), Vector3.Normalize(n), paint, hold, x * 0.5f + 0.5f, 0.02f + k * 0.98f);
        }
    }

    static void Stitch(ModelMaker m, int first, int steps)
    {
        void Face(int a, int b, int c) => m.Corners.AddRange([(ushort)(first + a), (ushort)(first + b), (ushort)(first + c)]);
        for (int k = 1; k < 4; k++) // closes the root
            Face(0, k + 1, k);
        for (int i = 0; i < steps * 5; i++)
        {
            int next = i % 5 == 4 ? i - 4 : i + 1;
            if (i >= (steps - 1) * 5)
            {
                Face(i, next, steps * 5);
                continue;
            }
            Face(i, next, i + 5);
            Face(next, next + 5, i + 5);
        }
    }
}
