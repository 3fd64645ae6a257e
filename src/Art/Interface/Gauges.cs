/*
 * Draws the parts of a gauge, its bed, trail and ball, and a ring that shows progress through the
 * schools. The caller gives each part its own rectangle or point, and paints the bed before the
 * trail and the ball. The ball's pattern is built once, in static paths around the origin, and is
 * scaled for each drawing.
 */
using static Art.Interface.Look;

namespace Art.Interface;

/// <summary>Gauges, which look like the path of a ball: the trail is the filled part, the ball marks the value.</summary>
public static class Gauges
{
    public static void GaugeBed(this Pen pen, SKRect r, Coat coat)
    {
        using var bed = Shape.Sail(r, r.Height * 0.45f, 3);
        pen.Fill(bed, coat);
    }

    /// <summary>The filled part, with a shine along its upper side.</summary>
    public static void GaugeTrail(this Pen pen, SKRect r, Coat coat)
    {
        // The same corner and slant arguments as in GaugeBed, so that the trail's ends fit the
        // bed; change both together.
        using var trail = Shape.Sail(r, r.Height * 0.45f, 3);
        pen.Fill(trail, coat);
        pen.Inside(trail, () => pen.Fill(Shape.Box(r.Left, r.Top, r.Width, r.Height * 0.36f).Path(), Colors.Paper.Fade(0.25f)));
    }

    /// <summary>Draws the ball: white, with one lemon panel in the middle.</summary>
    public static void Ball(this Pen pen, float x, float y, float radius)
    {
        using var shade = Shape.Circle(x, y, radius);
        pen.Glow(shade, Colors.Ink.Fade(0.4f), radius * 0.25f, radius * 0.15f);
        // The ball is drawn with a radius of 50 units, so a radius of 25 gives a scale of 0.5. The
        // dark rim of 53 reaches 6% beyond the radius asked for.
        pen.At(
            x,
            y,
            radius / 50,
            () =>
            {
                using var rim = Shape.Circle(0, 0, 53);
                using var ball = Shape.Circle(0, 0, 50);
                pen.Fill(rim, Colors.Ink);
                pen.Fill(ball, (Colors.Paper, SKColor.Parse("#DCE9F5")));
                pen.Inside(ball, () => pen.Fill(Patches, Colors.Ink));
                pen.Fill(Heart, Colors.Lemon);
            }
        );
    }

    /// <summary>
    /// These paths are shared by all balls, so they must not be disposed after drawing.
    /// </summary>
    static readonly SKPath Heart = Star(0, 0, 15, 0);
    static readonly SKPath Patches = MakePatches();

    static SKPath MakePatches()
    {
        var all = Star(0, 0, 21, 0);
        for (int i = 0; i < 5; i++)
        {
            // Subtracting 90 degrees puts the first seam at the top; the others follow clockwise,
            // as y points down.
            float turn = (i * 72 - 90) * MathF.PI / 180;
            float c = MathF.Cos(turn);
            float s = MathF.Sin(turn);
            // A strip 4.4 wide along the direction (c, s). It runs from 18, inside the middle
            // patch, to 40, inside the outer one, so that the union has no gaps.
            using var seam = Shape.Lines(
                true,
                [
                    c * 18 - s * 2.2f,
                    s * 18 + c * 2.2f,
                    c * 40 - s * 2.2f,
                    s * 40 + c * 2.2f,
                    c * 40 + s * 2.2f,
                    s * 40 - c * 2.2f,
                    c * 18 + s * 2.2f,
                    s * 18 - c * 2.2f,
                ]
            );
            // The half turn points a corner of the outer patch at the centre, reaching in to 52 -
            // 20 = 32. Its outer part passes the ball's edge, and Ball clips it.
            all = all.Op(seam, SKPathOp.Union).Op(Star(c * 52, s * 52, 20, i * 72 + 180), SKPathOp.Union);
        }
        return all;
    }

    /// <summary>
    /// Joins five corners in order, which gives a pentagon with one corner at the top when turn is
    /// 0.
    /// </summary>
    static SKPath Star(float x, float y, float radius, float turn)
    {
        var corners = new float[10];
        for (int i = 0; i < 5; i++)
        {
            float angle = (i * 72 - 90 + turn) * MathF.PI / 180;
            corners[i * 2] = x + radius * MathF.Cos(angle);
            corners[i * 2 + 1] = y + radius * MathF.Sin(angle);
        }
        return Shape.Lines(true, corners);
    }

    /// <summary>Draws a waiting ring with five parts, one for each school, which are filled one after another.</summary>
    public static void Ring(this Pen pen, float cx, float cy, float radius, float value, SKColor color)
    {
        using var circle = Shape.Circle(cx, cy, radius);
        pen.Line(circle, color.Fade(0.28f), radius * 0.14f);
        using var builder = new SKPathBuilder();
        // The arc starts at the top and runs clockwise; value is a share from 0 to 1, so 0.25 ends
        // at the right.
        builder.AddArc(Shape.Box(cx - radius, cy - radius, radius * 2, radius * 2), -90, 360 * value);
        using var arc = builder.Detach();
        pen.Line(arc, color, radius * 0.14f);
        for (int i = 0; i < 5; i++)
        {
            float turn = (i * 72 - 90) * MathF.PI / 180;
            float x = cx + radius * MathF.Cos(turn);
            float y = cy + radius * MathF.Sin(turn);
            using var rim = Shape.Circle(x, y, radius * 0.2f);
            using var school = Shape.Circle(x, y, radius * 0.145f);
            pen.Fill(rim, Colors.Paper);
            // A part is filled when the arc reaches its centre: the first at 0, the last at 0.8.
            // The added 0.001 absorbs rounding, so 0.4 fills three.
            pen.Fill(school, i / 5f < value + 0.001f ? Schools[i].Main : Colors.Off);
        }
    }
}
