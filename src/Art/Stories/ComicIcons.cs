/*
 * Paints the signs beside a head, each held as a list of SVG path parts in one colour. Paint looks
 * the sign up, then draws the whole list three times in narrowing coats: paper, ink, colour. It
 * neither clears nor scales the canvas, so the caller provides one that fits the 180 x 180 drawing
 * units.
 */
using Art.Interface;

namespace Art.Stories;

/// <summary>The signs. Their numbers are those that scripts use.</summary>
public enum ComicIcon
{
    /// <summary>
    /// Counting starts at 1, so 0 names no sign; the last arm of Sign would paint it as the note.
    /// </summary>
    Surprise = 1,
    Question,
    Sweat,
    Gloom,
    Anger,
    Note,
}

/// <summary>
/// The signs beside a head: one strong colour with a dark outline and a white edge, so that they are readable on any background.
/// </summary>
public static class ComicIcons
{
    public const int Size = 180;

    /// <summary>The parts of a sign. Those with a width are strokes; the others are filled.</summary>
    static (string Color, (string Path, float Width)[] Parts) Sign(ComicIcon icon) =>
        icon switch
        {
            ComicIcon.Surprise => (
                "#FFD92E",
                [("M78 22L122 30L96 112L76 108Z", 0), (Dot(80, 142, 14), 0), ("M34 48L50 70", 10), ("M152 68L132 82", 10)]
            ),
            ComicIcon.Question => ("#45C4F5", [("M60 60C62 24 128 24 128 62C128 88 94 86 90 110", 21), (Dot(86, 148, 13), 0)]),
            ComicIcon.Sweat => (
                "#8FDCFF",
                [
                    ("M70 24C82 56 112 84 112 116A38 38 0 0 1 36 116C36 86 62 62 70 24Z", 0),
                    ("M128 30C136 44 154 54 154 70A15 15 0 0 1 124 70C124 56 129 48 128 30Z", 0),
                ]
            ),
            ComicIcon.Gloom => (
                "#8C7BD8",
                [
                    ("M42 32Q32 54 42 76T42 120", 11),
                    ("M75 28Q65 58 75 88T75 152", 11),
                    ("M108 28Q98 54 108 80T108 134", 11),
                    ("M140 32Q131 50 140 68T140 104", 11),
                ]
            ),
            ComicIcon.Anger => (
                "#FF4D5E",
                [("M76 30Q76 70 34 68", 17), ("M112 34Q110 76 150 76", 17), ("M146 112Q104 110 104 150", 17), ("M68 146Q70 104 30 104", 17)]
            ),
            _ => (
                "#FF8FB8",
                [("M68 34L148 22V50L80 61V130H68Z", 0), ("M136 30H148V116H136Z", 0), (Dot(57, 132, 23), 0), (Dot(125, 118, 23), 0)]
            ),
        };

    /// <summary>
    /// Two half circles, because an SVG arc that ends where it starts draws nothing. Dot(80, 142,
    /// 14) starts at x = 66 and goes 28 right, then 28 back.
    /// </summary>
    static string Dot(int x, int y, int radius) =>
        $"M{x - radius} {y}a{radius} {radius} 0 1 0 {2 * radius} 0a{radius} {radius} 0 1 0 -{2 * radius} 0Z";

    public static void Paint(SKCanvas canvas, ComicIcon icon)
    {
        var (color, parts) = Sign(icon);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
        // Coats are the outer loop so that the parts of a sign share one outline; part by part,
        // one part's white edge would cover another's colour. A stroke of 10 is drawn 32, 21 and
        // 11 wide.
        foreach (var (coat, rim) in ((SKColor, float)[])[(Look.Colors.Paper, 22), (Look.Colors.Ink, 11), (SKColor.Parse(color), 1)])
        foreach (var (data, width) in parts)
        {
            using var path = Shape.Svg(data);
            paint.Color = coat;
            paint.StrokeWidth = width + rim;
            // Filled parts are stroked as well, since only the stroke makes them grow by the rim.
            paint.Style = width > 0 ? SKPaintStyle.Stroke : SKPaintStyle.StrokeAndFill;
            canvas.DrawPath(path, paint);
        }
    }
}
