/*
 * Paints the gull from vector shapes, and the window icon that contains it. Kamomaru works in its
 * own units, with the body's centre at the origin and a size of 100 meaning unscaled. It paints
 * from back to front, so the order of the calls decides what covers what. Icon calls it on a small
 * bitmap of its own.
 */
using static Art.Interface.Look;

namespace Art.Interface;

public static class Mascot
{
    /// <summary>Draws the icon of the game's window.</summary>
    public static SKImage Icon()
    {
        const int size = 64;
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        var pen = new Pen(surface.Canvas, Schools[0]);
        pen.Fill(Shape.Round(new(0, 0, size, size), 14), (Schools[0].Main, Schools[0].Deep));
        // The scale is 0.52, so the feet, 56 units down, end near 34 + 29 = 63, just inside the 64
        // pixels.
        pen.Kamomaru(32, 34, 52);
        return surface.Snapshot();
    }

    /// <summary>Kamomaru, the round gull that thinks it is a ball.</summary>
    public static void Kamomaru(this Pen pen, float x, float y, float size, float tilt = 0, bool wink = false)
    {
        var beak = SKColor.Parse("#FF9A1F");
        var grey = SKColor.Parse("#A9C3DA");
        using var body = Shape.Circle(0, 0, 46);
        pen.Canvas.Save();
        pen.Canvas.Translate(x, y);
        pen.Canvas.Scale(size / 100);
        // Rotating after the move and the scale turns the gull about its body's centre, not the
        // canvas corner.
        pen.Canvas.RotateDegrees(tilt);
        pen.Glow(body, Colors.Ink.Fade(0.25f), 6, 6);
        pen.Fill(Shape.Svg("M-20 42 L-26 54 L-18 51 L-14 56 L-10 44 Z M10 44 L10 56 L17 51 L24 55 L20 42 Z"), beak);
        pen.Fill(Shape.Svg("M-2 -44 C-8 -60 2 -62 0 -52 C6 -62 14 -56 4 -44 Z"), Colors.Paper);
        pen.Fill(body, (Colors.Paper, SKColor.Parse("#E4EEF7")));
        // The dark patches reach past the body's radius of 46, so the clip trims them to its round
        // edge.
        pen.Inside(
            body,
            () =>
            {
                pen.Fill(Shape.Svg("M-13 50 L-21 32 L0 18 L21 32 L13 50 Z"), Colors.Ink.Fade(0.85f));
                pen.Fill(Shape.Svg("M-60 -4 L-40 -2 L-34 18 L-52 30 Z M60 -4 L40 -2 L34 18 L52 30 Z"), Colors.Ink.Fade(0.85f));
            }
        );
        // The wings come after the clip because they stick out beyond the body.
        pen.Fill(
            Shape.Svg("M-42 2 C-60 0 -66 16 -60 28 C-50 26 -40 20 -36 12 Z M42 2 C60 0 66 16 60 28 C50 26 40 20 36 12 Z"),
            (grey, grey.Mix(Colors.Ink, 0.3f))
        );
        pen.Fill(Shape.Svg("M-11 -6 Q0 -14 11 -6 Q6 8 0 8 Q-6 8 -11 -6 Z"), beak);
        pen.Line(Shape.Svg("M-10 -4 Q0 1 10 -4"), SKColor.Parse("#C96A00"), 2);
        pen.Fill(Shape.Circle(-19, -13, 6.4f), Colors.Ink);
        // Both glints sit up and to the right of their eyes, not mirrored.
        pen.Fill(Shape.Circle(-17, -15.5f, 2.3f), Colors.Paper);
        if (wink)
            pen.Line(Shape.Svg("M13 -12 Q19 -19 26 -12"), Colors.Ink, 4);
        else
        {
            pen.Fill(Shape.Circle(19, -13, 6.4f), Colors.Ink);
            pen.Fill(Shape.Circle(21, -15.5f, 2.3f), Colors.Paper);
        }
        pen.Fill(Shape.Circle(-27, -2, 5), SKColor.Parse("#FFB3B8").Fade(0.8f));
        pen.Fill(Shape.Circle(27, -2, 5), SKColor.Parse("#FFB3B8").Fade(0.8f));
        pen.Canvas.Restore();
    }
}
