/*
 * Holds the growth board's colours and the sprites that it paints in code: the filled hexagon, its
 * rim and the court. Both hexagon sprites take their outline from HexagonIn, so a change there
 * alters a panel's ground and rim together. The painters receive a pen and the rectangle to work
 * in, and dispose of the paths they make.
 */
using Art.Interface;
using SkiaSharp;

namespace QV.Chara.Board;

/// <summary>The colours and painted parts of the growth board.</summary>
static class BoardLook
{
    /// <summary>An amount that suffices.</summary>
    public static readonly Color Enough = Color.Parse("#0061FF");

    /// <summary>An amount that falls short.</summary>
    public static readonly Color Shortage = Color.Parse("#F53F80");

    /// <summary>An amount of zero.</summary>
    public static readonly Color Nothing = Color.Parse("#8097B7");

    public static Sprite Hexagon =>
        Parts.Whole(
            "hexagon",
            static (pen, r) =>
            {
                using var shape = HexagonIn(r);
                pen.Fill(shape, (Look.Colors.Paper, new SKColor(0xC8, 0xC8, 0xD0)));
            }
        );

    public static Sprite HexagonRim =>
        Parts.Whole(
            "hexagon rim",
            static (pen, r) =>
            {
                using var shape = HexagonIn(r.Grow(-5));
                pen.Line(shape, Look.Colors.Paper, 12);
            }
        );

    /// <summary>A dark tactics board with the lines of a court.</summary>
    public static Sprite Court =>
        Parts.Whole(
            "growth court",
            static (pen, r) =>
            {
                var chalk = Look.Colors.Paper.Fade(0.1f);
                var court = r.Grow(-48);
                using SKPath all = Shape.Round(r, 0);
                using SKPath lines = Shape.Round(court, 12);
                using SKPath middle = Shape.Lines(false, [r.MidX, court.Top, r.MidX, court.Bottom]);
                using SKPath centre = Shape.Circle(r.MidX, r.MidY, 210);
                using SKPath leftGoal = Shape.Circle(court.Left, r.MidY, 330);
                using SKPath rightGoal = Shape.Circle(court.Right, r.MidY, 330);
                pen.Fill(all, (pen.Theme.Deep.Mix(Look.Colors.Ink, 0.35f), Look.Colors.Ink));
                pen.Line(lines, chalk, 6);
                // The goal circles are centred on the side lines, so half of each lies beyond the
                // court. Inside keeps the drawing within the court's outline and leaves half
                // circles.
                pen.Inside(lines, () => Array.ForEach([middle, centre, leftGoal, rightGoal], line => pen.Line(line, chalk, 6)));
            }
        );

    /// <summary>Its top and bottom are flat.</summary>
    static SKPath HexagonIn(SKRect r)
    {
        const float round = 14;
        // A quarter of the width goes to the slant on either side: at a width of 200 the flat
        // edges run from 50 to 150. The corners follow one another clockwise from the left tip,
        // and the outline depends on that order.
        float tip = r.Width / 4;
        return Shape.Corners(
            (r.Left, r.MidY, round),
            (r.Left + tip, r.Top, round),
            (r.Right - tip, r.Top, round),
            (r.Right, r.MidY, round),
            (r.Right - tip, r.Bottom, round),
            (r.Left + tip, r.Bottom, round)
        );
    }
}
