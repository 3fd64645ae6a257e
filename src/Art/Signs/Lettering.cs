using Art.Interface;

namespace Art.Signs;

/// <summary>Fits texts into pictures.</summary>
public static class Lettering
{
    /// <summary>Draws a text in the largest size that fits the width.</summary>
    public static void Fit(this Pen pen, string text, float x, float cy, float room, Letters letters, float align = 0)
    {
        float width = Pen.Measure(text, letters);
        if (width > room)
            letters = letters with { Size = letters.Size * room / width, Thick = letters.Thick * room / width };
        pen.Text(text, x, cy, letters, align);
    }

    /// <summary>Breaks a text into lines of about equal length, at natural pauses.</summary>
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
