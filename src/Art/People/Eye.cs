using Engine;

namespace Art.People;

/// <summary>One eye with its brow, in layers. Side -1 lies on the left of the picture.</summary>
sealed class Eye(Traits look, Tone skin, Tone hair, SKColor iris, int side)
{
    const float Apart = 41;
    static readonly SKColor White = new(0xFFFBF8F8),
        Shadow = new(0x6E3E3660);

    readonly string name = side < 0 ? "L" : "R";
    readonly FigureParameter shut = side < 0 ? FigureParameter.ShutL : FigureParameter.ShutR;
    readonly SKColor ink = Tone.Mix(hair.Line, new SKColor(0xFF2A1A26), 0.6f);
    readonly float wide = look.EyeSize,
        high = look.EyeSize * look.EyeOpen;
    readonly float sin = MathF.Sin(-look.EyeTilt * MathF.PI / 180),
        cos = MathF.Cos(look.EyeTilt * MathF.PI / 180);

    // Heights over the eye's own x, from -25 at the nose to 25: the lids, and the lines on which they meet, calm and smiling.
    static float Upper(float x) => -14 + 0.0012f * MathF.Pow(Math.Abs(x - 1), 3);

    static float Lower(float x) => 17 - 0.012f * (x - 2) * (x - 2);

    static float Shut(float x) => 13 - 0.010f * x * x;

    static float Smile(float x) => -1 + 0.017f * x * x;

    /// <summary>0 on the lower lid, 1 on the upper one.</summary>
    static float Share(float x, float y) => Math.Clamp((Lower(x) - y) / (Lower(x) - Upper(x)), -0.2f, 1.2f);

    /// <summary>From the eye's own frame to the head.</summary>
    SKPoint Place(SKPoint p) => new(side * (Apart + p.X * wide * cos - p.Y * high * sin), p.X * wide * sin + p.Y * high * cos);

    /// <summary>A lid moves along the upright of the eye by so much at its own x and y.</summary>
    Key Lid(FigureParameter param, Func<float, float, float> by, FigureParameter? times = null) =>
        new(
            param,
            p =>
            {
                float x = p.X * side - Apart,
                    across = (x * cos + p.Y * sin) / wide,
                    up = (p.Y * cos - x * sin) / high;
                float d = by(Math.Clamp(across, -26, 30), up) * high;
                return new(-side * d * sin, d * cos);
            },
            times
        );

    public IEnumerable<Part> Parts()
    {
        var box = new SKRect(side * Apart - 44, -36, side * Apart + 44, 32);
        var smile = Lid(shut, (x, _) => Smile(x) - Shut(x), FigureParameter.EyeSmile);
        var open = new FigureSpan(shut, -1, 0.75f);
        Key[] upper =
        [
            Lid(shut, (x, _) => Shut(x) - Upper(x) - 2),
            smile,
            Lid(FigureParameter.Wide, (_, _) => -4),
            Lid(FigureParameter.LidAngle, (x, _) => x * 0.2f),
        ];
        Key[] between =
        [
            Lid(shut, (x, y) => Shut(x) - Lower(x) + (Lower(x) - Upper(x)) * Share(x, y)),
            smile,
            Lid(FigureParameter.Wide, (x, y) => -4 * Share(x, y)),
            Lid(FigureParameter.LidAngle, (x, y) => x * 0.2f * Share(x, y)),
        ];
        yield return new("eyeWhite" + name, box, c => Shape(c, "-23,7 -18,-6 -7,-14.5 9,-16 22,-10 25,0 23,10 12,17 -6,17 -18,12", White))
        {
            Columns = 8,
            Rows = 8,
            Keys = between,
        };
        yield return new("iris" + name, box, Iris)
        {
            Columns = 8,
            Rows = 3,
            Grid = Opening([0, 0.12f, 0.9f, 1]),
            Window = [1, 1, 1, 0],
            Keys = between,
            Slides = [(FigureParameter.EyeX, new(6.5f, 0)), (FigureParameter.EyeY, new(0, -5))],
        };
        yield return new("lidShade" + name, box, c => c.Clear(Shadow))
        {
            Columns = 8,
            Rows = 2,
            Grid = Opening([0, 0.2f, 0.28f]),
            Window = [1, 1, 0],
            Keys = between,
        };
        yield return new("lashLow" + name, box, LowerLash)
        {
            Columns = 8,
            Keys = [Lid(FigureParameter.EyeSmile, (_, _) => -2.5f)],
            Show = open,
        };
        yield return new("lash" + name, box, UpperLash)
        {
            Columns = 10,
            Keys = upper,
            Show = open,
        };
        yield return new("lashShut" + name, box, ShutLash)
        {
            Columns = 12,
            Keys = [Lid(FigureParameter.EyeSmile, (x, _) => Smile(x) - Shut(x))],
            Show = new(shut, 0.75f, 2),
        };
    }

    /// <summary>Rows that follow the lids, by their share of the way from the upper to the lower one.</summary>
    Func<float, float, SKPoint> Opening(float[] rows) =>
        (u, v) =>
        {
            float x = -24.5f + u * 49,
                upper = Upper(x) + 0.5f;
            return Place(new(x, upper + (Lower(x) - 0.3f - upper) * rows[(int)MathF.Round(v * (rows.Length - 1))]));
        };

    void Shape(SKCanvas c, string points, SKColor color, float blur = 0)
    {
        using var shape = Curve.Shape(points, Place);
        c.Fill(shape, color, blur);
    }

    void UpperLash(SKCanvas c)
    {
        using var lash = Curve.Shape(
            "-24.5,8! -20,-5 -9,-15.5 8,-18.5 22,-14 30.5,-4! 26.5,7! 23,-2 18,-8 8,-12.5 -6,-12 -17,-4.5 -21,2.5",
            Place
        );
        c.Fade(lash, Place(new(-26, 0)), Place(new(34, 0)), ink, ink, Tone.Mix(ink, skin.Line, 0.35f));
        Shape(c, "18,-15! 27,-13 34,-12! 29,-8 26,-6!", ink);
    }

    void LowerLash(SKCanvas c)
    {
        using var lash = Curve.Line("25,7 21,13 12,18 0,19", Place);
        c.Ink(lash, 2.4f, ink, 0.15f, 0.85f);
    }

    void ShutLash(SKCanvas c)
    {
        var points = Enumerable.Range(0, 9).Select(i => -25 + i * 6.9f).Select(x => Place(new(x, Shut(x)))).ToArray();
        using var lash = Curve.Smooth(points, false);
        c.Ink(lash, 5.2f, ink, 0.6f, 0.25f);
    }

    void Iris(SKCanvas c)
    {
        var t = Tone.Of(iris);
        c.Save();
        c.Translate(Place(new(0.5f, -0.8f)));
        c.Scale(look.EyeSize);
        using var ball = Curve.Oval(0, 0, 15, 19);
        c.Fade(ball, new(0, -17), new(0, 16), t.Line, t.Deep, t.Base, t.Light);
        using var glow = Curve.Oval(0, 10, 10, 7);
        c.Fill(glow, Tone.Shift(t.Light, 0.08f, 0, 0).WithAlpha(210), 1.6f);
        using var ring = Curve.Oval(0, 0, 14.2f, 18.2f);
        c.Edge(ring, 1.8f, t.Deep);
        using var pupil = Curve.Oval(0, -1, 5, 7.4f);
        c.Fill(pupil, t.Line, 0.5f);
        // both eyes catch the same light, so the spots are not mirrored
        using var large = Curve.Oval(-5.5f, -7, 4.4f, 5.2f);
        c.Fill(large, SKColors.White);
        using var small = Curve.Oval(6.5f, 8, 2.2f, 2.7f);
        c.Fill(small, SKColors.White.WithAlpha(230));
        c.Restore();
    }

    public Part Brow()
    {
        float slope = -MathF.Tan(look.BrowTilt * MathF.PI / 180);
        SKPoint At(SKPoint p) => new(side * (Apart + p.X), -34 - look.BrowRise + p.Y * look.BrowWeight + p.X * slope);
        return new(
            "brow" + name,
            new(side * Apart - 46, -70, side * Apart + 46, -6),
            c =>
            {
                using var brow = Curve.Shape("-23,-1! -8,-4.5 10,-6.5 24,-4.5 36,3! 22,0.5 8,0.5 -8,2.5 -22,5!", At);
                c.Fill(brow, Tone.Mix(hair.Deep, hair.Shade, 0.3f));
            }
        )
        {
            Columns = 4,
            Depth = 2,
            Ghost = 0.4f,
            Keys =
            [
                new(FigureParameter.BrowY, _ => new(0, -9)),
                new(FigureParameter.BrowAngle, p => new(0, (p.X * side - Apart) * 0.28f)),
                new(FigureParameter.BrowBend, p => new(0, 0.006f * MathF.Pow(p.X * side - Apart, 2) - 3)),
            ],
        };
    }
}
