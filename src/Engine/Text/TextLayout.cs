namespace Engine;

/// <summary>A character with its place: from the left of the text and from the baseline of its line, in canvas units.</summary>
public readonly record struct PlacedItem(TextItem Item, FontFace? Face, ushort Glyph, float X, float Advance, int Line);

public readonly record struct TextLine(int First, int Count, float Width, float Ascent, float Height);

/// <summary>
/// Breaks text into lines. Japanese may break between any two characters, but no line begins with a closing mark or
/// ends with an opening one; words in Latin letters stay whole.
/// </summary>
public sealed class TextLayout
{
    const string NeverFirst =
        "、。，．・：；？！゛゜ヽヾゝゞ々ー）］｝」』】〉》〕〟’”ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ,.:;?!)]}%‥…〜～";
    const string NeverLast = "（［｛「『【〈《〔〝‘“([{";

    /// <summary>How far the baseline lies below the middle of the letters.</summary>
    const float BaselineDrop = 0.37f,
        Natural = 1.25f;

    readonly List<PlacedItem> items = [];
    readonly List<TextLine> lines = [];

    public IReadOnlyList<PlacedItem> Items => items;
    public IReadOnlyList<TextLine> Lines => lines;
    public Vector2 Size { get; private set; }

    public void Set(IReadOnlyList<TextItem> text, Fonts fonts, float basis, float width, float lineSpacing)
    {
        items.Clear();
        lines.Clear();
        int start = 0;
        while (start < text.Count)
            start = AddLine(text, start, fonts, basis, width, lineSpacing);
        if (text.Count > 0 && text[^1].Code == '\n')
            AddEmptyLine(text[^1].Style, lineSpacing);
        float widest = 0,
            height = 0;
        foreach (var line in lines)
            (widest, height) = (Math.Max(widest, line.Width), height + line.Height);
        Size = new(widest, height);
    }

    int AddLine(IReadOnlyList<TextItem> text, int start, Fonts fonts, float basis, float width, float spacing)
    {
        int first = items.Count,
            breakAt = -1,
            i = start;
        float x = 0;
        for (; i < text.Count && text[i].Code != '\n'; i++)
        {
            var item = text[i];
            var style = item.Style;
            if (item.Code == 0)
            {
                items.Add(new(item, null, 0, x, item.Space, lines.Count));
                x += item.Space;
                continue;
            }
            var (face, glyph, advance) = fonts.Find(item.Code == '\u00A0' ? ' ' : item.Code, style.Weight);
            advance *= style.Size;
            // Closing marks may hang over the edge by a little: better than a line of their own.
            bool isOver = x + advance > width + 0.01f && i > start;
            if (i > start && !style.NeverBreaks && MayBreak(text[i - 1].Code, item.Code))
                breakAt = i;
            if (isOver && !style.NeverBreaks && item.Code != ' ' && width > 0)
            {
                int end = breakAt > start ? breakAt : i;
                items.RemoveRange(first + end - start, items.Count - first - (end - start));
                i = end;
                break;
            }
            items.Add(new(item, face, glyph, x, advance, lines.Count));
            x += advance + style.Spacing;
        }
        Close(first, text[start].Style, spacing);
        if (i < text.Count && text[i].Code == '\n')
            return i + 1;
        // Spaces at a break belong to no line.
        while (i < text.Count && text[i].Code == ' ')
            i++;
        return i;
    }

    void AddEmptyLine(TextStyle style, float spacing) => Close(items.Count, style, spacing);

    void Close(int first, TextStyle fallback, float spacing)
    {
        float size = 0,
            own = 0,
            end = 0;
        for (int i = first; i < items.Count; i++)
        {
            var (item, x, advance) = (items[i].Item, items[i].X, items[i].Advance);
            // What is raised is a reading aid or a power: it must not push the line down.
            if (item.Style.Lift <= 0)
                size = Math.Max(size, item.Style.Size);
            own = Math.Max(own, item.Style.LineHeight);
            if (item.Code != ' ')
                end = x + advance;
        }
        if (size == 0)
            size = fallback.Size;
        float height = own > 0 ? own : size * Natural + spacing;
        lines.Add(new(first, items.Count - first, end, height / 2 + size * BaselineDrop, height));
    }

    static bool MayBreak(int before, int next)
    {
        if (before == ' ')
            return next != ' ';
        if (before == '\u00A0' || next == '\u00A0' || next == ' ')
            return false;
        if (next < 0x10000 && NeverFirst.Contains((char)next) || before < 0x10000 && NeverLast.Contains((char)before))
            return false;
        return IsWide(before) || IsWide(next);
    }

    static bool IsWide(int code) => code >= 0x2E80;
}
