using Tarnwick;

namespace QV.World;

/// <summary>Where pictures for bundles are painted.</summary>
static class Canvas
{
    public static readonly SKColor Paper = Look.Colors.Paper,
        Ink = Look.Colors.Ink,
        Lemon = Look.Colors.Lemon;

    /// <summary>The school with this id; those outside count on from the first.</summary>
    public static School School(int id) => Look.Schools[Math.Abs(id - 1) % Look.Schools.Count];

    public static PictureContent Paint(int width, int height, int school, Action<Pen, SKRect> paint, float scale = 1) =>
        PictureWriter.Paint(width, height, canvas => paint(new(canvas, School(school)), SKRect.Create(width, height)), scale);

    /// <summary>Letters that fill the room given and no more.</summary>
    public static void Fit(this Pen pen, string text, float x, float cy, float room, Letters letters, float align = 0)
    {
        float width = Pen.Measure(text, letters);
        if (width > room)
            letters = letters with { Size = letters.Size * room / width, Thick = letters.Thick * room / width };
        pen.Text(text, x, cy, letters, align);
    }

    /// <summary>Lines of about equal length, broken where a reader would pause.</summary>
    public static string[] Break(string text, int lines)
    {
        var parts = text.Split('\n');
        if (parts.Length >= lines || text.Length < 12)
            return parts;
        int middle = text.Length / 2;
        int pause = Enumerable
            .Range(1, text.Length - 2)
            .Where(i => text[i - 1] is '、' or '」' or '！' or '…' or ' ' or 'の' or 'は' or 'が' or 'を' or 'で' or 'に')
            .DefaultIfEmpty(middle)
            .MinBy(i => Math.Abs(i - middle));
        return [text[..pause].TrimEnd('、'), text[pause..].TrimStart()];
    }
}
