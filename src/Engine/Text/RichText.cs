using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>The style of a character. Lengths are in canvas units.</summary>
public readonly record struct TextStyle(float Size, FontWeight Weight, bool Leans, Color? Color)
{
    /// <summary>The space after the character.</summary>
    public float Spacing { get; init; }

    /// <summary>The height above the line.</summary>
    public float Lift { get; init; }
    public bool NeverBreaks { get; init; }
    public bool IsUnderlined { get; init; }

    /// <summary>If above 0, the height of the line instead of the font's own.</summary>
    public float LineHeight { get; init; }
}

/// <summary>A character, a space of some width (code 0) or a line break, with its style.</summary>
public readonly record struct TextItem(int Code, TextStyle Style)
{
    public float Space { get; init; }

    /// <summary>A reading aid for this item and the following ones; Length is their number.</summary>
    public (string Text, int Length)? Ruby { get; init; }
}

/// <summary>
/// Reads text with tags: color, alpha, size, b, i, space, cspace, voffset, nobr, line-height, ruby, br and noparse. Lengths are in units,
/// "%" or "em". Unknown tags stay in the text.
/// </summary>
public static class RichText
{
    public static Series<TextItem> Read(string text, TextStyle basis, bool hasMarkup = true) => new Reader(text, basis, hasMarkup).Read();

    sealed class Reader(string text, TextStyle basis, bool hasMarkup)
    {
        /// <summary>The size of the text without tags, to which sizes in "%" and "em" refer.</summary>
        readonly float plainSize = basis.Size;
        readonly Series<TextItem> items = new(text.Length);

        /// <summary>The open tags, each with the style before it.</summary>
        readonly Stack<(string Tag, TextStyle Before)> open = new();
        TextStyle style = basis;
        (int At, string Text)? ruby;

        /// <summary>True after "noparse": only its closing tag is read.</summary>
        bool isRaw;

        public Series<TextItem> Read()
        {
            for (int i = 0; i < text.Length; i++)
            {
                char c = text[i];
                if (hasMarkup && c == '<' && TagAt(text, i) is { } tag && (!isRaw || tag.Name == "/noparse") && Apply(tag.Name, tag.Value))
                {
                    i = tag.End;
                    continue;
                }
                int code = c;
                if (char.IsHighSurrogate(c) && i + 1 < text.Length && char.IsLowSurrogate(text[i + 1]))
                    code = char.ConvertToUtf32(c, text[++i]);
                if (code != '\r')
                    items.Add(new(code, style));
            }
            CloseRuby();
            return items;
        }

        /// <summary>Carries out a tag; false when it is unknown and stays text.</summary>
        bool Apply(string name, string value)
        {
            switch (name)
            {
                case ['/', ..]:
                    return Close(name[1..]);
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
            }
            if (StyleWith(name, value) is not { } changed)
                return false;
            open.Push((name, style));
            style = changed;
            return true;
        }

        /// <summary>The current style with the change of a tag; null when the tag changes none.</summary>
        TextStyle? StyleWith(string name, string value) =>
            name switch
            {
                "b" => style with { Weight = FontWeight.Black },
                "i" => style with { Leans = true },
                "nobr" => style with { NeverBreaks = true },
                "color" when Color.TryParse(value is "black" ? "#000000" : value, out var color) => style with { Color = color },
                "alpha" when Color.TryParse("#FFFFFF" + value.TrimStart('#'), out var alpha) => style with
                {
                    Color = (style.Color ?? Color.White) with { A = alpha.A },
                },
                "size" => style with
                {
                    Size = value is ['+' or '-', ..] ? style.Size + Length(value, style.Size) : Length(value, plainSize),
                },
                "cspace" => style with { Spacing = Length(value, style.Size) },
                "voffset" => style with { Lift = Length(value, style.Size) },
                "line-height" => style with { LineHeight = Length(value, plainSize) },
                _ => null,
            };

        bool Close(string name)
        {
            switch (name)
            {
                case "noparse":
                    isRaw = false;
                    return true;
                case "ruby":
                    CloseRuby();
                    return true;
            }
            // Tags may close in any order; the settings of the other open tags stay.
            var tags = open.ToArray();
            int at = Array.FindIndex(tags, tag => tag.Tag == name);
            if (at < 0)
                return name is "b" or "i" or "nobr" or "color" or "alpha" or "size" or "cspace" or "voffset" or "line-height";
            style = StyleWithout(name, tags[at].Before);
            open.Clear();
            for (int i = tags.Length - 1; i >= 0; i--)
                if (i != at)
                    open.Push(tags[i]);
            return true;
        }

        /// <summary>The current style, with the property that a tag had changed as it was before.</summary>
        TextStyle StyleWithout(string name, TextStyle before) =>
            name switch
            {
                "b" => style with { Weight = before.Weight },
                "i" => style with { Leans = before.Leans },
                "nobr" => style with { NeverBreaks = before.NeverBreaks },
                "color" or "alpha" => style with { Color = before.Color },
                "size" => style with { Size = before.Size },
                "cspace" => style with { Spacing = before.Spacing },
                "voffset" => style with { Lift = before.Lift },
                _ => style with { LineHeight = before.LineHeight },
            };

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

    /// <summary>The text without its tags.</summary>
    public static string Plain(string text)
    {
        var plain = new StringBuilder(text.Length);
        foreach (var item in Read(text, new(1, FontWeight.Medium, false, null)))
            if (item.Code != 0)
                plain.Append(char.ConvertFromUtf32(item.Code));
        return plain.ToString();
    }
}
