namespace Art.People;

/// <summary>A hand in its own frame: wrist at 0,0, fingers towards +y, thumb on the +x side.</summary>
static class Hand
{
    /// <summary>One finger: where it starts, its length, the direction of its three bones in degrees (0 = down, + = thumb side), and its thickness.</summary>
    readonly record struct Finger(float X, float Y, float Length, float A, float B, float C, float Thick);

    /// <summary>The palm, the fingers that leave it (the palm hides their roots), those that lie on top, and extra lines.</summary>
    sealed record Pose(string Palm, Finger[] Under, Finger[] Over, params string[] Lines);

    static readonly Dictionary<string, Pose> Poses = new()
    {
        ["rest"] = new(
            "-15,-16 -19,8 -24,40 -26,70 -22,92 -6,100 10,94 20,74 22,48 19,16 15,-16",
            [new(-17, 74, 78, 2, 18, 34, 17), new(10, 78, 84, 6, 2, -8, 17), new(-8, 82, 92, 3, 12, 22, 18), new(1, 82, 92, 6, 8, 10, 19)],
            [new(13, 26, 76, 22, 10, -6, 19)],
            "-10,96 -9,112"
        ),
        ["fist"] = new(
            "-15,-16 -22,10 -30,38 -33,62 -28,74 -14,80 2,82 18,79 29,70 30,44 22,12 15,-16",
            [new(-22, 62, 34, 0, 4, 6, 20), new(-7, 66, 37, 0, 0, 0, 20), new(8, 66, 37, 0, 0, 0, 20), new(22, 62, 34, 0, -4, -6, 20)],
            [new(25, 28, 66, 14, -12, -40, 19)],
            "-20,70 -18,62",
            "-5,74 -3,64",
            "10,74 11,64"
        ),
        ["open"] = new(
            "-15,-16 -22,16 -30,50 -30,78 -22,92 -4,97 14,95 27,86 30,56 23,16 15,-16",
            [
                new(-22, 76, 68, -16, -13, -10, 15),
                new(-8, 82, 86, -5, -4, -3, 17),
                new(7, 83, 92, 3, 3, 3, 18),
                new(21, 78, 84, 12, 10, 8, 17.5f),
                new(14, 30, 84, 54, 40, 26, 20),
            ],
            [],
            "24,52 10,66 4,84",
            "-26,66 -6,62 14,70"
        ),
        ["grip"] = new(
            "-15,-16 -24,14 -32,44 -34,66 -24,78 -4,82 14,80 28,70 30,48 22,14 15,-16",
            [
                new(-25, 62, 62, -22, -10, 4, 16),
                new(-10, 68, 74, -10, -3, 6, 18),
                new(6, 70, 78, 2, 4, 8, 18),
                new(20, 64, 70, 14, 12, 10, 18),
                new(14, 26, 72, 58, 46, 30, 20),
            ],
            []
        ),
    };

    public static void Draw(SKCanvas c, string pose, Tone skin, SKPoint wrist, float degrees, bool mirror, float size = 1)
    {
        var p = Poses[pose];
        c.Save();
        c.Translate(wrist);
        c.RotateDegrees(degrees);
        c.Scale(mirror ? -size : size, size);
        using var palm = Curve.Shape(p.Palm);
        c.Edge(palm, 4, skin.Line);
        foreach (var f in p.Under)
            Draw(c, f, skin);
        c.Fill(palm, skin.Base);
        c.Within(
            palm,
            () =>
            {
                using var shade = Curve.Shape("-60,-20 -10,-20 -14,30 -20,70 -16,120 -60,120");
                c.Fill(shade, skin.Shade, 1.5f);
            }
        );
        foreach (var f in p.Over)
        {
            Draw(c, f, skin);
            using var root = Curve.Oval(f.X - 2, f.Y - 1, f.Thick * 0.56f, f.Thick * 0.62f);
            c.Fill(root, skin.Base);
        }
        foreach (var l in p.Lines)
            using (var line = Curve.Line(l))
                c.Ink(line, 2.2f, skin.Deep);
        c.Restore();
    }

    static void Draw(SKCanvas c, Finger f, Tone skin)
    {
        var joints = new List<(SKPoint At, float)> { (new(f.X, f.Y), f.Thick * 0.5f) };
        foreach (var (degrees, share, thick) in ((float, float, float)[])[(f.A, 0.42f, 0.5f), (f.B, 0.32f, 0.45f), (f.C, 0.26f, 0.32f)])
        {
            var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
            var from = joints[^1].At;
            joints.Add((new(from.X + sin * f.Length * share, from.Y + cos * f.Length * share), f.Thick * thick));
        }
        using var finger = Curve.Tube([.. joints]);
        c.Edge(finger, 4, skin.Line);
        c.Fill(finger, skin.Base);
    }
}
