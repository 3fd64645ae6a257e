/*
 * Turns SVG path data into filled or stroked shapes on a canvas, for the painters of crowd, sky
 * and walls; Fill and Line both parse through Path and dispose what they create.
 */
namespace Art.World3D;

/// <summary>Draws shapes that are given as short path data.</summary>
public static class Strokes
{
    /// <summary>
    /// The parser returns null for data it can't read; the exception then carries that data as its
    /// message. The caller disposes the path.
    /// </summary>
    public static SKPath Path(string data) => SKPath.ParseSvgPathData(data) ?? throw new FormatException(data);

    public static void Fill(SKCanvas c, uint colour, string data)
    {
        using var path = Path(data);
        using var ink = new SKPaint { IsAntialias = true, Color = FaceArt.Ink(colour) };
        c.DrawPath(path, ink);
    }

    public static void Line(SKCanvas c, uint colour, float width, string data)
    {
        using var path = Path(data);
        using var ink = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
            Color = FaceArt.Ink(colour),
        };
        c.DrawPath(path, ink);
    }
}
