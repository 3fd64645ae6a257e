namespace Engine;

/// <summary>A character with its place: from the left of the text and from the baseline of its line, in canvas units.</summary>
public readonly record struct PlacedItem(TextItem Item, FontFace? Face, ushort Glyph, float X, float Advance, int Line);

public readonly record struct TextLine(int First, int Count, float Width, float Ascent, float Height);

/// <summary>
/// Breaks text into lines. Japanese breaks between phrases, or between any two characters where that would leave half a
/// line empty. No line begins with a closing mark or ends with an opening one; words in Latin letters stay whole.
/// </summary>
public sealed class TextLayout
{
    const string NeverFirst =
        "、。，．・：；？！゛゜ヽヾゝゞ々ー）］｝」』】〉》〕〟’”ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ,.:;?!)]}%‥…〜～";
    const string NeverLast = "（［｛「『【〈《〔〝‘“([{";
    const string PhraseEnds = " \u3000、。，．！？!?…）」』】を";
    const string StemEnds = "きぎしちびみりけげせめれえ";

    /// <summary>The distance from the middle of the letters down to the baseline, as a fraction of the font size.</summary>
    const float BaselineDrop = 0.37f;
    const float Natural = 1.25f;

    readonly Series<PlacedItem> items = new();
    readonly Series<TextLine> lines = new(1);

    public Series<PlacedItem> Items => items;
    public Series<TextLine> Lines => lines;
    public Vector2 Size { get; private set; }

    public void Set(Series<TextItem> text, Fonts fonts, float width, float lineSpacing)
    {
        items.Clear();
        lines.Clear();
        int start = 0;
        while (start < text.Count)
            start = AddLine(text, start, fonts, width, lineSpacing);
        if (text.Count > 0 && text[^1].Code == '\n')
            AddEmptyLine(text[^1].Style, lineSpacing);
        float widest = 0;
        float height = 0;
        for (int i = 0; i < lines.Count; i++)
        {
            widest = Math.Max(widest, lines[i].Width);
            height += lines[i].Height;
        }
        Size = new(widest, height);
    }

    int AddLine(Series<TextItem> text, int start, Fonts fonts, float width, float spacing)
    {
        int first = items.Count;
        int breakAt = -1;
        int phraseAt = -1;
        int i = start;
        float x = 0;
        for (; i < text.Count && text[i].Code != '\n'; i++)
        {
            ref var item = ref text[i];
            var style = item.Style;
            if (item.Code == 0)
            {
                items.Add(new(item, null, 0, x, item.Space, lines.Count));
                x += item.Space;
                continue;
            }
            var (face, glyph, advance) = fonts.Find(item.Code is '\u00A0' or '\t' ? ' ' : item.Code, style.Weight);
            advance *= style.Size;
            // Closing marks may hang over the edge by a little: better than a line of their own.
            bool isOver = x + advance > width + 0.01f && i > start;
            if (i > start && !style.NeverBreaks && MayBreak(text[i - 1].Code, item.Code))
            {
                breakAt = i;
                if (x >= width / 2 && BeginsPhrase(text, i))
                    phraseAt = i;
            }
            if (isOver && !style.NeverBreaks && item.Code != ' ' && width > 0)
            {
                int end =
                    phraseAt > start ? phraseAt
                    : breakAt > start ? breakAt
                    : i;
                items.Shorten(first + end - start);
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
        float size = 0;
        float own = 0;
        float end = 0;
        for (int i = first; i < items.Count; i++)
        {
            ref var placed = ref items[i];
            var item = placed.Item;
            // What is raised is a reading aid or a power: it must not push the line down.
            if (item.Style.Lift <= 0)
                size = Math.Max(size, item.Style.Size);
            own = Math.Max(own, item.Style.LineHeight);
            if (item.Code != ' ')
                end = placed.X + placed.Advance;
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
        if (Has(NeverFirst, next) || Has(NeverLast, before))
            return false;
        return IsWide(before) || IsWide(next);
    }

    /// <summary>A phrase is a word with the hiragana that follow it, so one begins where hiragana or a mark ends.</summary>
    static bool BeginsPhrase(Series<TextItem> text, int i)
    {
        int At(int place) => place >= 0 && place < text.Count ? text[place].Code : 0;
        bool IsHonorific(int place) => At(place) is 'お' or 'ご' && IsKanji(At(place + 1));
        int before = At(i - 1);
        int next = At(i);
        if (Has(PhraseEnds, before) || Has(NeverLast, next) || IsHonorific(i))
            return true;
        // The stem of a verb and the word after it are one word, as in 受け取る.
        bool isCompound = IsKanji(At(i - 2)) && Has(StemEnds, before) && IsKanji(next);
        return IsHiragana(before) && !IsHiragana(next) && !IsHonorific(i - 1) && !isCompound;
    }

    static bool Has(string marks, int code) => code < 0x10000 && marks.Contains((char)code);

    static bool IsHiragana(int code) => code is >= 'ぁ' and <= 'ゖ';

    static bool IsKanji(int code) => code is >= 0x4E00 and <= 0x9FFF;

    static bool IsWide(int code) => code >= 0x2E80;
}
