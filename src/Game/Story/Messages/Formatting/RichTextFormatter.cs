/*
 * Wraps marked-up text to a given width and records where its tags stand. Replace takes from
 * Disassemble units that must stay whole, each with the font size in force, and puts a break
 * before a unit that would pass the edge. Widths come from laying out text without its tags in the
 * model's weight and slant. GetTextInfo works apart from this and shares only the tag pattern.
 */
using System.Text;
using System.Text.RegularExpressions;

namespace QV.ADV;

/// <summary>Finds the tags of a line and breaks it by the rules of Japanese typesetting.</summary>
/// <param name="model">The label whose letters are measured; it is not changed.</param>
public sealed partial class RichTextFormatter(Label model)
{
    const string HeadHyphenations =
        ",)）]｝、〕〉》」』】〙〗〟’”｠»ゝゞーァィゥェォッャュョヮヵヶぁぃぅぇぉっゃゅょゎゕゖㇰㇱㇲㇳㇴㇵㇶㇷㇸㇹㇷ゚ㇺㇻㇼㇽㇾㇿ々〻‐゠–〜～？！?!‼⁇⁈⁉・:;/。.>＞";
    const string TailHyphenations = "(（[｛〔〈《「『【〘〖〝‘“｟«<＜";

    /// <summary>A piece of text that stays in one line.</summary>
    public readonly record struct Unit(string Text, int FontSize);

    /// <summary>
    /// Keyed by size alone, so an entry keeps the weight and slant that the model had when it was
    /// first measured.
    /// </summary>
    readonly Dictionary<int, float> spaceWidths = [];
    readonly Dictionary<int, float> hangingWidths = [];

    /// <summary>The character must not begin a line.</summary>
    public static bool IsHeadHypenation(char c) => HeadHyphenations.Contains(c);

    /// <summary>The character must not end a line.</summary>
    public static bool IsTailHypenation(char c) => TailHyphenations.Contains(c);

    public static bool IsAlphanumeric(char c) => char.IsAsciiLetterOrDigit(c);

    /// <summary>An empty text leaves the former text in the data, without its tags.</summary>
    public void GetTextInfo(string text, TextData data)
    {
        data.RichTextInfo.Clear();
        if (text == "")
            return;
        data.Text = text;
        foreach (var tag in AllTagRegex.EnumerateMatches(text))
            data.RichTextInfo.Add(new(tag.Index, tag.Length));
    }

    /// <summary>Puts line breaks into a text so that it fits this width. A final "。" or "、" may hang over the edge.</summary>
    public string Replace(string text, int fontSize, float width)
    {
        var lines = new StringBuilder(100);
        float x = 0;
        foreach (var (piece, size) in Disassemble(text, fontSize))
        {
            // A break in the text itself restarts the count; a lone space widens the line but
            // never moves to a new one.
            if (piece is "\n" or " ")
                x = piece == " " ? x + GetSpaceWidth(size) : 0;
            else
            {
                float own = CalculateTextWidth(size, piece);
                x += own;
                // With width 100 and a hanging width of 20, a unit ending in "。" that reaches 115
                // stays, but at 120 it wraps.
                if (x > width && !(piece[^1] is '。' or '、' && x < width + GetHangingCharacterWidth(size)))
                {
                    lines.Append('\n');
                    x = own;
                }
            }
            lines.Append(piece);
        }
        return lines.ToString();
    }

    public static List<Unit> Disassemble(string text, int fontSize)
    {
        var tags = AllTagRegex.Matches(text).ToDictionary(static tag => tag.Index, static tag => tag.Value);
        List<Unit> units = [];
        // The bottom entry is the caller's size and is never popped. An unreadable size pushes the
        // current one again, so that its closing tag has an entry to remove.
        Stack<int> sizes = new([fontSize]);
        int start = 0;
        bool isClosing = false;
        bool isOpening = false;
        for (int p = 0; p < text.Length; p++)
        {
            if (tags.TryGetValue(p, out string? tag))
            {
                p += tag.Length - 1;
                // Runs before the stack changes, so the tag and any text pending before it keep
                // the old size.
                EndAt(p);
                // A size that is no whole number, and a closing tag too many, change nothing.
                if (tag.StartsWith("<size=", StringComparison.Ordinal))
                    sizes.Push(int.TryParse(tag[6..^1], out int size) ? size : sizes.Peek());
                else if (tag == "</size>" && sizes.Count > 1)
                    sizes.Pop();
                continue;
            }
            if (p == 0)
                continue;
            char current = text[p];
            // Looks past one tag that follows directly. At the end of the text this is '\0', which
            // is in neither list and not alphanumeric.
            char next = text.ElementAtOrDefault(p + 1 + (tags.GetValueOrDefault(p + 1)?.Length ?? 0));
            if (isClosing)
            {
                // Several closing marks stay together: in "いあ」。う" the unit runs on through "」" and
                // ends at "。", leaving "う" for the next.
                isClosing = !IsHeadHypenation(current) || IsHeadHypenation(next);
                if (!isClosing)
                    EndAt(p);
            }
            else if (isOpening)
                isOpening = IsTailHypenation(next);
            else if (current == '\n')
                EndAt(p);
            else if (IsHeadHypenation(next))
                isClosing = true;
            else if (IsTailHypenation(current))
            {
                // Ends the unit before the opening bracket, so that the bracket starts the next
                // one and moves with the text after it.
                EndAt(p - 1);
                isOpening = IsTailHypenation(next);
            }
            else if (!IsAlphanumeric(current) || !IsAlphanumeric(next))
                EndAt(p);
        }
        // Flushes what is still pending, such as a final opening bracket or a text of one
        // character.
        EndAt(text.Length - 1);
        return units;

        void EndAt(int last)
        {
            if (last >= start)
                units.Add(new(text[start..(last + 1)], sizes.Peek()));
            start = last + 1;
        }
    }

    /// <summary>
    /// Measured between two letters, as the difference that the space makes.
    /// </summary>
    public float GetSpaceWidth(int size) =>
        spaceWidths.TryGetValue(size, out float width) ? width : spaceWidths[size] = GetTextWidth("m m", size) - GetTextWidth("mm", size);

    public float GetHangingCharacterWidth(int size) =>
        hangingWidths.TryGetValue(size, out float width) ? width : hangingWidths[size] = GetTextWidth("、", size);

    public float CalculateTextWidth(int size, string text) => GetTextWidth(AllTagRegex.Replace(text, ""), size);

    public float GetTextWidth(string text, int size)
    {
        var layout = new TextLayout();
        layout.Set(
            RichText.Read(text, new(size, model.Weight, model.Leans, null), hasMarkup: false),
            App.Current.Drawing.Fonts,
            float.MaxValue,
            0
        );
        return layout.Size.X;
    }

    /// <summary>
    /// Other tags do not match, so they are measured and split like ordinary text.
    /// </summary>
    [GeneratedRegex("<size=.*?>|</size>|<color=.*?>|</color>|</?[bi]>")]
    private static partial Regex AllTagRegex { get; }
}
