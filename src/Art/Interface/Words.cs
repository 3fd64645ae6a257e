using Engine;

namespace Art.Interface;

/// <summary>The style of a painted text. Names and numbers are slanted like the shapes of the interface; sentences are upright.</summary>
public readonly record struct Letters(float Size, Coat Coat, FontWeight Weight = FontWeight.Bold, bool Leans = false)
{
    public SKColor Edge { get; init; }
    public float Thick { get; init; }

    public static Letters Say(float size, SKColor color, FontWeight weight = FontWeight.Bold) => new(size, color, weight);

    public static Letters Shout(float size, Coat coat, FontWeight weight = FontWeight.Black) => new(size, coat, weight, Leans: true);

    public Letters Edged(SKColor color, float thick) => this with { Edge = color, Thick = thick };
}

/// <summary>Texts that are part of a picture. All other texts of the game are labels.</summary>
public sealed partial class Pen
{
    /// <summary>Shared by all painters, one at a time, because fonts cache their measurements.</summary>
    static readonly Fonts Fonts = new();

    static List<(SKTypeface Face, string Text, float Width)> Runs(string text, Letters letters)
    {
        var runs = new List<(SKTypeface Face, string Text, float Width)>();
        lock (Fonts)
            foreach (var rune in text.EnumerateRunes())
            {
                var (face, _, advance) = Fonts.Find(rune.Value, letters.Weight);
                if (runs.Count > 0 && runs[^1] is var last && last.Face == face.Typeface)
                    runs[^1] = (last.Face, last.Text + rune, last.Width + advance * letters.Size);
                else
                    runs.Add((face.Typeface, rune.ToString(), advance * letters.Size));
            }
        return runs;
    }

    public static float Measure(string text, Letters letters) => Runs(text, letters).Sum(static run => run.Width);

    /// <summary>
    /// Draws one line, vertically centred at cy. Align sets its horizontal position relative to x: 0 starts there, 0.5 is centred, 1 ends
    /// there.
    /// </summary>
    public void Text(string text, float x, float cy, Letters letters, float align = 0)
    {
        var runs = Runs(text, letters);
        float width = runs.Sum(static run => run.Width);
        x -= width * align;
        using var fill = new SKPaint { IsAntialias = true };
        letters.Coat.Apply(fill, SKRect.Create(x, cy - letters.Size * 0.4f, width, letters.Size * 0.8f));
        if (letters.Thick > 0)
        {
            using var edge = new SKPaint
            {
                IsAntialias = true,
                Color = letters.Edge,
                Style = SKPaintStyle.Stroke,
                StrokeWidth = letters.Thick * 2,
                StrokeJoin = SKStrokeJoin.Round,
            };
            Write(edge);
        }
        Write(fill);

        void Write(SKPaint paint)
        {
            float at = x;
            foreach (var (face, part, length) in runs)
            {
                using var font = new SKFont(face, letters.Size)
                {
                    Subpixel = true,
                    Edging = SKFontEdging.Antialias,
                    Hinting = SKFontHinting.None,
                    SkewX = letters.Leans ? -Look.Lean : 0,
                };
                canvas.DrawText(part, at, cy + letters.Size * 0.37f, SKTextAlign.Left, font, paint);
                at += length;
            }
        }
    }
}
