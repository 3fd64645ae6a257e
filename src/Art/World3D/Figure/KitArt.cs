using Art.People;
using Engine;

namespace Art.World3D;

/// <summary>Numbers, name and crest for shirt and jacket.</summary>
public static class KitArt
{
    public static readonly SKTypeface Bold = new Fonts().First(FontWeight.ExtraBold).Typeface;

    const int Width = 416;
    const int Height = 320;

    /// <summary>The cells of the sheet.</summary>
    public static readonly Vector4 Back = new(0, 0, 256f / Width, 1);
    public static readonly Vector4 Front = new(256f / Width, 0, 160f / Width, 1);

    public static SKBitmap Draw(Player who)
    {
        var school = who.IsKeeper ? who.Club.InGoal : who.Club;
        uint ink = school.Second;
        static float Lightness(uint colour) => Tone.Lab(FaceArt.Ink(colour)).L;
        // Letters that are darker than the shirt stand out from the print by an edge in the shirt's colour.
        uint line = Lightness(ink) < Lightness(school.Main) ? school.Main : Shades.Mix(school.Main, 0x101020, 0.65f);
        var sheet = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var c = new SKCanvas(sheet);
        c.Clear(SKColors.Transparent);
        static SKPoint At(Vector4 r, float x, float y) => new((r.X + r.Z * x) * Width, (r.Y + r.W * y) * Height);
        Text(c, school.Roman, At(Back, 0.5f, 0.16f), 42, ink, line, 196);
        Text(c, who.Number.ToString(), At(Back, 0.5f, 0.90f), 225, ink, line, 215);
        Text(c, who.Number.ToString(), At(Front, 0.5f, 0.43f), 130, ink, line, 140);
        Crest(c, At(Front, 0.5f, 0.75f), who.Club.Id);
        return sheet;
    }

    /// <summary>
    /// Draws the crest of the drawn people. It has the same colours on all kits, so it gets an edge that separates it from them.
    /// </summary>
    static void Crest(SKCanvas c, SKPoint at, int school)
    {
        const float scale = 3.7f;
        var team = Cast.Teams[school];
        void Draw(Tone trim, Tone alt, float x = 0, float y = 0) =>
            new Wardrobe(c, new Dictionary<string, Tone> { ["trim"] = trim, ["alt"] = alt }, -1).Wear(
                "crest",
                p => new(at.X + (p.X - 62.5f) * scale + x, at.Y + (p.Y - 99) * scale + y)
            );
        var edge = Tone.Of(Tone.Mix(team.Main, new(0xFF101020), 0.65f));
        for (int i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
            Draw(edge, edge, cos * 6, sin * 6);
        }
        Draw(Tone.Of(team.Trim), Tone.Of(team.Alt));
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
