/*
 * Draws small props and offers them by name in a table of actions, each of which expects the
 * canvas origin at the point where the thing is held or stands. Most follow one pattern: a wide
 * outline stroke, a toned body over its inner half, then details clipped to the body. Colours
 * derive mainly from Main, so a change there recolours several props at once.
 */
using Art.Interface;
using Art.People;

namespace Art.Small;

/// <summary>Things in the hand or on the ground. Each is drawn around the point by which it is held.</summary>
static class ItemArt
{
    static readonly SKColor Main = SKColor.Parse("#2E8FD0");

    /// <summary>
    /// The cup is enlarged 1.9 times and gets the same 1.9 as its size, so that its outline keeps
    /// its width. The two numbers must stay equal.
    /// </summary>
    public static readonly Dictionary<string, Action<SKCanvas>> All = new()
    {
        ["ball"] = static c => Ball(c, 24),
        ["bottle"] = Bottle,
        ["towel"] = Towel,
        ["cone"] = Cone,
        ["dumbbell"] = Dumbbell,
        ["cup"] = static c => c.At(0, -6, 1.9f, static x => Cup(x, 1.9f)),
    };

    /// <summary>The ball of the game's logo, with the line of the small figures.</summary>
    public static void Ball(SKCanvas canvas, float r)
    {
        using var ball = Curve.Oval(0, 0, r, r);
        canvas.Stroke(ball, Look.Colors.Ink, Ink.Line * 1.4f);
        canvas.Within(ball, () => new Pen(canvas, Look.Schools[0]).Ball(0, 0, r));
    }

    static void Bottle(SKCanvas c)
    {
        // This scale is not undone here, so the caller has to save and restore the canvas, as
        // Ink.At does.
        c.Scale(1.3f);
        const string Body = "M-13 -26C-14 -34 -9 -38 -6 -40L6 -40C9 -38 14 -34 13 -26L13 22C13 28 -13 28 -13 22Z";
        // Body and neck are stroked as one path, which gives them a common outline. The neck gets
        // its colour only from the cap filled further down.
        c.Stroke(Body + "M-6 -40L-6 -50L6 -50L6 -40Z", Main.Outline(), Ink.Line * 2);
        using var path = Shape.Svg(Body);
        BodyArt.Tone(c, path, SKColor.Parse("#DDF3FA"), 4, -3);
        c.Within(path, () => c.Fill("M-20 -12L20 -12L20 8L-20 8Z", Main));
        c.Fill("M-7 -50L7 -50L7 -38L-7 -38Z", Main.Lit(.3f));
        c.Stroke("M-7 -30L-7 -18", SKColors.White, 4);
    }

    static void Towel(SKCanvas c)
    {
        const string Cloth = "M-16 -8C-4 -14 8 -14 18 -8C24 20 16 44 24 74C8 82 -10 82 -24 74C-16 44 -22 20 -16 -8Z";
        c.Stroke(Cloth, Main.Outline(), Ink.Line * 2);
        using var path = Shape.Svg(Cloth);
        BodyArt.Tone(c, path, SKColors.White.Mix(Main, .08f));
        // The stripes run to 40 on both sides, well past the cloth, so that the clip ends them
        // exactly at its edge.
        c.Within(path, () => c.Stroke("M-40 60C-10 70 10 70 40 60M-40 50C-10 60 10 60 40 50", Main, 5));
        c.Stroke("M-2 -2C0 16 -4 30 0 46", Main.Shade().Fade(.35f), 4);
    }

    public static void Cone(SKCanvas c)
    {
        SKColor orange = SKColor.Parse("#FF7A2E");
        const string Body = "M-8 -58C-6 -64 6 -64 8 -58L24 -6L34 -6L34 4L-34 4L-34 -6L-24 -6Z";
        c.Stroke(Body, orange.Outline(), Ink.Line * 2);
        using var path = Shape.Svg(Body);
        BodyArt.Tone(c, path, orange, 7, -2);
        c.Within(path, () => c.Stroke("M-40 -30C-10 -24 10 -24 40 -30", SKColors.White, 12));
    }

    static void Dumbbell(SKCanvas c)
    {
        SKColor steel = SKColor.Parse("#5C6478");
        // The dark bar is 21 wide and the light one 9, which leaves an edge of 6 on each side. The
        // discs come later and cover the ends.
        c.Stroke("M-24 0L24 0", steel.Outline(), 21);
        c.Stroke("M-24 0L24 0", SKColor.Parse("#B9C2D0"), 9);
        foreach (float x in new[] { -30f, 30f })
        {
            // Invariant text keeps the minus sign and the numbers readable as a path in any
            // culture.
            using var disc = Shape.Svg(FormattableString.Invariant($"M{x - 9} -20L{x + 9} -20L{x + 9} 20L{x - 9} 20Z"));
            c.Stroke(disc, steel.Outline(), Ink.Line * 2);
            BodyArt.Tone(c, disc, Main, 4, -4);
        }
    }

    /// <param name="size">The scale in relation to a cup on a table. The line width stays the same.</param>
    public static void Cup(SKCanvas c, float size = 1)
    {
        const string Body = "M-15 -16L15 -16C15 4 10 14 6 16L-6 16C-10 14 -15 4 -15 -16Z";
        // Dividing by size cancels the scale of the canvas: 13 / 1.9 is about 6.84, which becomes
        // 13 again when drawn 1.9 times larger. Size must therefore match that scale and must not
        // be zero.
        c.Stroke(Body, SKColor.Parse("#5A4536"), Ink.Line * 2 / size);
        using var path = Shape.Svg(Body);
        BodyArt.Tone(c, path, SKColor.Parse("#F4E9D6"), 4, -2);
        c.Within(path, () => c.Stroke("M-20 -2L20 -2", SKColor.Parse("#C8553D"), 6));
        c.Fill("M-13 -17L13 -17L13 -13L-13 -13Z", SKColor.Parse("#8FB04A"));
    }
}
