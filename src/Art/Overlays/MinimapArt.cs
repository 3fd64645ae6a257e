/*
 * Draws the court, an arrow and a ring, independently of one another, into rectangles given by the
 * caller. The court's edges follow its rectangle, but its circles, goals and line widths have
 * fixed sizes, whereas the arrow scales with the width of its room.
 */
using Art.Interface;

namespace Art.Stories;

/// <summary>The tactics board of the stories.</summary>
public static class MinimapArt
{
    public static void Court(Pen pen, SKRect board)
    {
        SKColor chalk = SKColors.White.Fade(0.75f);
        // The side margin of 66 leaves room for the goals, which stand 30 outside the pitch.
        var pitch = new SKRect(board.Left + 66, board.Top + 48, board.Right - 66, board.Bottom - 48);
        pen.Panel(board, Look.Colors.Paper, 40);
        pen.Panel(board.Grow(-12), (SKColor.Parse("#1D7F78"), SKColor.Parse("#12585F")), 30, 0);
        for (int stripe = 0; stripe < 10; stripe += 2)
        {
            using var band = Shape.Box(pitch.Left + pitch.Width * stripe / 10, pitch.Top, pitch.Width / 10, pitch.Height).Path();
            pen.Fill(band, SKColors.White.Fade(0.05f));
        }
        Draw(pitch.Path());
        Draw(Shape.Lines(false, pitch.MidX, pitch.Top, pitch.MidX, pitch.Bottom));
        Draw(Shape.Circle(pitch.MidX, pitch.MidY, 84));
        Draw(Shape.Circle(pitch.MidX, pitch.MidY, 3));
        // A separate path for clipping, since Draw disposes the one it is given.
        using var inside = pitch.Path();
        foreach (var (end, inwards) in new[] { (pitch.Left, 1), (pitch.Right, -1) })
        {
            // The radius is half the width, so this is two half circles joined by straight sides
            // of 84. It is centred on the goal line, and the clip keeps the half within the pitch.
            pen.Inside(inside, () => Draw(Shape.Round(Shape.Box(end - 162, pitch.MidY - 204, 324, 408), 162)));
            Draw(Shape.Circle(end + 270 * inwards, pitch.MidY, 3));
            Draw(Shape.Box(inwards > 0 ? end - 30 : end, pitch.MidY - 54, 30, 108).Path());
        }

        void Draw(SKPath line)
        {
            using (line)
                pen.Line(line, chalk, 4);
        }
    }

    /// <summary>Draws an arrow that points up.</summary>
    public static void Arrow(Pen pen, SKRect room)
    {
        // Drawn in a box of 60; the margin of 4 holds the outer 3.5 of the outline.
        using var arrow = Shape.Lines(true, 30, 4, 56, 32, 41, 32, 41, 56, 19, 56, 19, 32, 4, 32);
        pen.At(
            room.Left,
            room.Top,
            room.Width / 60,
            () =>
            {
                pen.Line(arrow, Look.Colors.Ink, 7);
                pen.Fill(arrow, Look.Colors.Lemon);
            }
        );
    }

    public static void Ring(Pen pen, SKRect room)
    {
        // A room of 60 gives a radius of 23, and the line covers 17 to 29, just inside the edge.
        using var ring = Shape.Circle(room.MidX, room.MidY, room.Width / 2 - 7);
        pen.Line(ring, Look.Colors.Lemon, 12);
    }
}
