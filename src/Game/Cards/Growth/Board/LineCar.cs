using Art.Interface;
using SkiaSharp;

namespace QV.Card.CardBoard;

/// <summary>The chalk cart that the figure pushes while it draws a line. The figure stands at the lower left corner.</summary>
static class LineCar
{
    public static readonly Vector2 Size = new(330, 200);

    public static Sprite Sprite => Parts.Whole("line car", Paint);

    static void Paint(Pen pen, SKRect area)
    {
        var ink = Look.Colors.Ink;
        var red = SKColor.Parse("#E8483F");
        pen.Line(Shape.Svg("M92 30L124 34L196 120"), ink, 20);
        pen.Line(Shape.Svg("M92 30L124 34L196 120"), SKColor.Parse("#C9D2E0"), 9);
        using var box = Shape.Corners((172, 84, 12), (312, 100, 16), (300, 172, 10), (196, 172, 10));
        pen.Line(box, ink, 12);
        pen.Fill(box, (red.Mix(SKColors.White, 0.2f), red));
        pen.Line(Shape.Svg("M192 108L294 119"), SKColors.White, 10);
        foreach (var (radius, color) in ((float, SKColor)[])[(36, ink), (22, SKColors.White), (8, ink)])
            pen.Fill(Shape.Circle(236, 164, radius), color);
    }
}
