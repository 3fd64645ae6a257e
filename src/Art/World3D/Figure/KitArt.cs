using Engine;

namespace Art.World3D;

/// <summary>Numbers and name for the shirt.</summary>
public static class KitArt
{
    public static readonly SKTypeface Bold = new Fonts().First(FontWeight.ExtraBold).Typeface;

    public static void Draw(SKCanvas c, Player who, Vector4 back, Vector4 front)
    {
        var school = who.Club;
        bool keeper = who.IsKeeper;
        uint ground = keeper ? school.Keeper : school.Main;
        uint ink = keeper ? 0xFFFFFF : school.Second;
        if (school.Pattern == "truss" && !keeper)
            ink = 0xFFFFFF;
        uint line = Shades.Mix(ground, 0x101020, 0.55f);
        SKPoint At(Vector4 r, float x, float y) => new((r.X + r.Z * x) * FaceArt.Width, (r.Y + r.W * y) * FaceArt.Height);
        Text(c, school.Roman, At(back, 0.5f, 0.16f), 42, ink, line, 196);
        Text(c, who.Number.ToString(), At(back, 0.5f, 0.90f), 225, ink, line, 215);
        Text(c, who.Number.ToString(), At(front, 0.5f, 0.86f), 130, ink, line, 140);
    }

    static void Text(SKCanvas c, string text, SKPoint at, float size, uint ink, uint line, float most)
    {
        using var font = new SKFont(Bold, size);
        float width = font.MeasureText(text);
        font.ScaleX = MathF.Min(1, most / width);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = size * 0.10f,
            StrokeJoin = SKStrokeJoin.Round,
            Color = FaceArt.Ink(line),
        };
        c.DrawText(text, at, SKTextAlign.Center, font, paint);
        paint.Style = SKPaintStyle.Fill;
        paint.Color = FaceArt.Ink(ink);
        c.DrawText(text, at, SKTextAlign.Center, font, paint);
    }
}
