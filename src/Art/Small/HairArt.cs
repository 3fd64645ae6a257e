/*
 * Builds hair from tufts, each a curved strand between a root and a tip. Tuft.Parse reads them
 * from text, Roots.Of finds where each starts, and Strand turns the two into a path. HairArt
 * paints them in three separate calls, Back, Front and Tail, so that other parts can be drawn
 * between them. In each, Under lays down wide outlines before Over fills the tufts, which hides
 * the lines between neighbours; both get the same path from Strand.
 */
using Art.Interface;
using Art.People;

namespace Art.Small;

/// <summary>One tuft of hair: its end, width, bend, the roundness of its end, and whether it has the colour of the streak.</summary>
readonly record struct Tuft(float X, float Y, float Width, float Bend, float Round, bool Streak)
{
    /// <summary>Reads "x y width bend round *", tufts separated by commas; the last three values are optional.</summary>
    public static Tuft[] Parse(string text) => [.. text.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(One)];

    static Tuft One(string text)
    {
        // The star has to be the last character before the comma, since a space after it would
        // hide it from EndsWith. "10 -40 30 5*" gives width 30, bend 5, round 0 and the streak's
        // colour.
        var v = Sources.Numbers(text.Trim(' ', '*'));
        return new(v[0], v[1], v[2], v.Length > 3 ? v[3] : 0, v.Length > 4 ? v[4] : 0, text.EndsWith('*'));
    }
}

/// <summary>The place from which the tufts of a group grow: one point, or the whole hairline above the face.</summary>
readonly record struct Roots(float X, float Y, bool Spread)
{
    public static readonly Roots Crown = new(-14, -78, false);
    public static readonly Roots Fringe = new(18, -98, true);

    public SKPoint Of(Tuft t)
    {
        if (!Spread)
            return new(X + (t.X - X) * .12f, Y + (t.Y - Y) * .12f);
        float x = X + (t.X - X) * .66f;
        // Along the hairline, roots are drawn together to 66% of the tips' spread and set on a
        // circle of radius 112 about (4, 16), so x = 4 gives y = -96. The clamp keeps the square
        // root real beyond the circle's sides.
        float u = Math.Clamp((x - 4) / 112, -1, 1);
        return new(x, 16 - 112 * MathF.Sqrt(1 - u * u));
    }
}

/// <summary>
/// Draws hair as a cap and tufts: the outline first, then the tufts one over the other, each with its part of the highlight.
/// </summary>
sealed class HairArt(HairShape hair, SKColor[] colors)
{
    readonly SKColor root = colors[0];
    readonly SKColor streak = colors[^1];
    readonly SKColor[] tips = hair.Tips.Length > 0 ? hair.Tips : [colors[0].Lit(.55f)];

    public SKColor Root => root;
    public SKPoint Tie => hair.Tie;
    public Tuft[] Fringe => hair.Fringe;
    public bool HasTail => hair.Tail.Length > 0;

    public void Front(SKCanvas canvas)
    {
        using var cap = Shape.Svg(
            hair.Cap switch
            {
                "close" => HeadArt.CloseCap,
                "open" => HeadArt.OpenCap,
                _ => HeadArt.Cap,
            }
        );
        Under(canvas, hair.Ring, Roots.Crown);
        canvas.Stroke(cap, root.Outline(), Ink.Line * 2);
        Under(canvas, Fringe, Roots.Fringe);
        canvas.Fill(cap, hair.Under ?? root);
        Over(canvas, hair.Ring, Roots.Crown);
        Over(canvas, Fringe, Roots.Fringe);
    }

    public void Back(SKCanvas canvas)
    {
        Under(canvas, hair.Back, Roots.Crown);
        Over(canvas, hair.Back, Roots.Crown, .8f);
    }

    /// <summary>Draws a ponytail, which swings about the place where it is tied.</summary>
    public void Tail(SKCanvas canvas)
    {
        var at = Tie;
        var roots = new Roots(at.X, at.Y, false);
        Under(canvas, hair.Tail, roots);
        Over(canvas, hair.Tail, roots);
        // Drawn after the tufts to cover their roots, and even when there are none, so HasTail is
        // to be asked first.
        using var band = Curve.Oval(at.X, at.Y, 17, 17);
        var colour = hair.TieColor ?? root;
        canvas.Stroke(band, root.Outline(), Ink.Line * 2);
        BodyArt.Tone(canvas, band, colour, 4, -4);
    }

    void Under(SKCanvas canvas, Tuft[] tufts, Roots roots)
    {
        foreach (var k in tufts)
        {
            using var shape = Strand(k, roots);
            canvas.Stroke(shape, root.Outline(), Ink.Line * 2);
        }
    }

    void Over(SKCanvas canvas, Tuft[] tufts, Roots roots, float light = 1)
    {
        for (int i = 0; i < tufts.Length; i++)
        {
            var k = tufts[i];
            SKColor from = k.Streak ? streak : root;
            SKColor to = k.Streak ? streak.Lit(.4f) : tips[i % tips.Length];
            if (light < 1)
            {
                from = from.Shade(.9f);
                to = to.Shade(1.3f);
            }
            OneTuft(canvas, k, i, roots, from, to);
        }
    }

    void OneTuft(SKCanvas canvas, Tuft k, int index, Roots roots, SKColor from, SKColor to)
    {
        using var shape = Strand(k, roots);
        SKPoint tip = new(k.X, k.Y);
        SKPoint start = roots.Of(k);
        if (k.Streak)
            canvas.Fade(shape, start, tip, root, from, from, to);
        else
            canvas.Fade(shape, start, tip, from, from, from, to, to);
        canvas.Within(
            shape,
            () =>
            {
                // Every tuft is lit by a ring about the same centre, with radius 92 or 99 by
                // turns, so the highlight goes round the head in small steps.
                float step = index % 2 * 7;
                using var shine = Curve.Oval(0, 20, 92 + step, 92 + step);
                canvas.Stroke(shine, from.Lit(.7f), 13);
            }
        );
        var edge = root.Outline();
        using var line = Ink.Pen(edge, 4);
        // Gives the thin line no ink for the first 30% of the way from root to tip and full ink
        // from 75%, so tufts part at their tips and merge at their roots.
        line.Shader = SKShader.CreateRadialGradient(
            start,
            MathF.Max(1, SKPoint.Distance(start, tip)),
            [edge.WithAlpha(0), edge.WithAlpha(0), edge, edge],
            [0, .3f, .75f, 1],
            SKShaderTileMode.Clamp
        );
        canvas.DrawPath(shape, line);
    }

    public static SKPath Strand(Tuft k, Roots roots)
    {
        SKPoint tip = new(k.X, k.Y);
        SKPoint root = roots.Of(k);
        SKPoint along = tip - root;
        float length = MathF.Max(1, along.Length);
        // The control point is the middle moved sideways by Bend: from (0, 0) to (0, 100) with
        // Bend 20 it is (-20, 50), and the curve itself passes through (-10, 50).
        SKPoint bend = new((root.X + tip.X) / 2 - along.Y / length * k.Bend, (root.Y + tip.Y) / 2 + along.X / length * k.Bend);
        const int Steps = 22;
        var left = new SKPoint[Steps + 1];
        var right = new SKPoint[Steps + 1];
        for (int i = 0; i <= Steps; i++)
        {
            // Sets the samples closer together towards the tip, where the width changes fastest; t
            // still runs from 0 to 1.
            float t = 1 - MathF.Pow(1 - i / (float)Steps, 1.5f);
            float u = 1 - t;
            SKPoint on = new(u * u * root.X + 2 * u * t * bend.X + t * t * tip.X, u * u * root.Y + 2 * u * t * bend.Y + t * t * tip.Y);
            SKPoint way = new(u * (bend.X - root.X) + t * (tip.X - bend.X), u * (bend.Y - root.Y) + t * (tip.Y - bend.Y));
            float d = MathF.Max(.01f, way.Length);
            float sharp = 1 - MathF.Pow(t, 2.4f);
            float blunt = MathF.Sqrt(1 - MathF.Pow(t, 7));
            // The base grows from 60% to the full width at t = .5, while the taper brings the tip
            // to 0. Round blends a pointed end (0) into a blunt one (1): width 30, t = .5 and
            // Round 0 give 15 * .81, about 12.2.
            float half = k.Width / 2 * (.6f + .4f * MathF.Sin(MathF.Min(1, t * 2) * MathF.PI / 2)) * (sharp + (blunt - sharp) * k.Round);
            left[i] = new(on.X - way.Y / d * half, on.Y + way.X / d * half);
            right[i] = new(on.X + way.Y / d * half, on.Y - way.X / d * half);
        }
        // The right side is reversed so that the outline runs along one side to the tip and back
        // along the other.
        return Ink.Poly([.. left, .. right.Reverse()]);
    }
}
