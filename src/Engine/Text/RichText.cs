using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>How one character looks. Lengths are in canvas units.</summary>
public readonly record struct TextStyle(float Size, FontWeight Weight, bool Leans, Color? Color)
{
    /// <summary>Extra room behind each character.</summary>
    public float Spacing { get; init; }

    /// <summary>How far it is raised above the line.</summary>
    public float Lift { get; init; }
    public bool NeverBreaks { get; init; }

    /// <summary>The height of the line in place of the font's own, when above 0.</summary>
    public float LineHeight { get; init; }
}

/// <summary>A character, a space of some width (code 0) or a line break, with its style.</summary>
public readonly record struct TextItem(int Code, TextStyle Style)
{
    public float Space { get; init; }

    /// <summary>The reading aid that begins here and spans this many items.</summary>
    public (string Text, int Length)? Ruby { get; init; }
}

/// <summary>
/// Reads text with tags: color, alpha, size, b, i, space, cspace, voffset, nobr, line-height, ruby, br and noparse.
/// Lengths are plain units, "%" or "em". What is no known tag stays text.
/// </summary>
public static class RichText
{
    public static Series<TextItem> Read(string text, TextStyle basis, bool hasMarkup = true)
    {
        var items = new Series<TextItem>(text.Length);
        var styles = new Stack<(string Tag, TextStyle Before)>();
        var style = basis;
        (int At, string Text)? ruby = null;
        bool isRaw = !hasMarkup;
        for (int i = 0; i < text.Length; i++)
        {
            char c = text[i];
            if (c == '<' && TagAt(text, i) is { } tag)
            {
                bool known = hasMarkup && (!isRaw || tag.Name == "/noparse") && Apply(tag.Name, tag.Value);
                if (known)
                {
                    i = tag.End;
                    continue;
                }
            }
            int code = c;
            if (char.IsHighSurrogate(c) && i + 1 < text.Length && char.IsLowSurrogate(text[i + 1]))
                code = char.ConvertToUtf32(c, text[++i]);
            if (code != '\r')
                items.Add(new(code, style));
        }
        CloseRuby();
        return items;

        bool Apply(string name, string value)
        {
            if (name is ['/', ..])
                return Close(name[1..]);
            var before = style;
            switch (name)
            {
                case "noparse":
                    isRaw = true;
                    return true;
                case "br":
                    items.Add(new('\n', style));
                    return true;
                case "space":
                    items.Add(new(0, style) { Space = Length(value, style.Size) });
                    return true;
                case "ruby":
                    CloseRuby();
                    ruby = (items.Count, value);
                    return true;
                case "b":
                    style = style with { Weight = FontWeight.Black };
                    break;
                case "i":
                    style = style with { Leans = true };
                    break;
                case "nobr":
                    style = style with { NeverBreaks = true };
                    break;
                case "color" when Engine.Color.TryParse(value is "black" ? "#000000" : value, out var color):
                    style = style with { Color = color };
                    break;
                case "alpha" when Engine.Color.TryParse("#FFFFFF" + value.TrimStart('#'), out var alpha):
                    style = style with { Color = (style.Color ?? Engine.Color.White) with { A = alpha.A } };
                    break;
                case "size":
                    style = style with
                    {
                        Size = value is ['+' or '-', ..] ? style.Size + Length(value, style.Size) : Length(value, basis.Size),
                    };
                    break;
                case "cspace":
                    style = style with { Spacing = Length(value, style.Size) };
                    break;
                case "voffset":
                    style = style with { Lift = Length(value, style.Size) };
                    break;
                case "line-height":
                    style = style with { LineHeight = Length(value, basis.Size) };
                    break;
                default:
                    return false;
            }
            styles.Push((name, before));
            return true;
        }

        bool Close(string name)
        {
            if (name == "noparse")
            {
                isRaw = false;
                return true;
            }
            if (name == "ruby")
            {
                CloseRuby();
                return true;
            }
            // Tags may close in any order; the settings of the other open tags stay.
            var open = styles.ToArray();
            int at = Array.FindIndex(open, s => s.Tag == name);
            if (at < 0)
                return name is "b" or "i" or "nobr" or "color" or "alpha" or "size" or "cspace" or "voffset" or "line-height";
            var old = open[at].Before;
            style = name switch
            {
                "b" => style with { Weight = old.Weight },
                "i" => style with { Leans = old.Leans },
                "nobr" => style with { NeverBreaks = old.NeverBreaks },
                "color" or "alpha" => style with { Color = old.Color },
                "size" => style with { Size = old.Size },
                "cspace" => style with { Spacing = old.Spacing },
                "voffset" => style with { Lift = old.Lift },
                _ => style with { LineHeight = old.LineHeight },
            };
            styles.Clear();
            for (int i = open.Length - 1; i >= 0; i--)
                if (i != at)
                    styles.Push(open[i]);
            return true;
        }

        void CloseRuby()
        {
            if (ruby is { } aid && aid.At < items.Count)
                items[aid.At] = items[aid.At] with { Ruby = (aid.Text, items.Count - aid.At) };
            ruby = null;
        }
    }

    static (string Name, string Value, int End)? TagAt(string text, int start)
    {
        int end = text.IndexOf('>', start);
        if (end < 0 || end - start > 128)
            return null;
        var inside = text.AsSpan(start + 1, end - start - 1);
        if (inside is ['#', ..])
            return ("color", inside.ToString(), end);
        int equals = inside.IndexOf('=');
        if (equals < 0)
            return (inside.ToString().ToLowerInvariant(), "", end);
        var name = inside[..equals].ToString().ToLowerInvariant();
        return (name, inside[(equals + 1)..].Trim('"').ToString(), end);
    }

    static float Length(string value, float size)
    {
        float unit =
            value.EndsWith('%') ? size / 100
            : value.EndsWith("em", StringComparison.Ordinal) ? size
            : 1;
        var number = value.AsSpan().TrimEnd("%empx");
        return float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out float parsed) ? parsed * unit : 0;
    }

    /// <summary>The text that remains when the tags are taken away.</summary>
    public static string Plain(string text)
    {
        var plain = new StringBuilder(text.Length);
        foreach (var item in Read(text, new(1, FontWeight.Medium, false, null)))
            if (item.Code != 0)
                plain.Append(char.ConvertFromUtf32(item.Code));
        return plain.ToString();
    }
}
