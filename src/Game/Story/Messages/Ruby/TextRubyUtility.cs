using System.Text;
using System.Text.RegularExpressions;

namespace QV.ADV;

/// <summary>
/// Expands the ruby markup of scripts into the tags that labels know. A block lists all readings, then all base texts:
/// <c>&lt;ruby&gt;&lt;r=なぎ.はま&gt;凪.浜&lt;/r&gt;&lt;/ruby&gt;</c>. Lengths are in em; a character of a reading is half as wide.
/// </summary>
public static partial class TextRubyUtility
{
    const string StartTag = "<voffset=0.9em><size=50%>";
    const string EndTag = "</size></voffset>";
    const float NaturalLineHeight = 1.25f;

    sealed class Spacings : Dictionary<string, RubyParam>
    {
        /// <summary>A "rubyText" command applies to the current message.</summary>
        public bool IsRubyText;
    }

    static Spacings RubyParams => App.Current.Single<Spacings>();

    /// <summary>Stores a spacing under its id, and switches the next message to spacing by hand.</summary>
    public static void UseSpacing(string id, RubyParam spacing)
    {
        RubyParams[id] = spacing;
        RubyParams.IsRubyText = true;
    }

    public static void EndMessage() => RubyParams.IsRubyText = false;

    /// <param name="fixedLineHeight">All lines are equally high, and with <paramref name="autoMarginTop"/> ruby in the first line lifts the text a little.</param>
    public static string GetTextRubyExpand(Label mesh, string text, bool fixedLineHeight, bool autoMarginTop)
    {
        if (fixedLineHeight && autoMarginTop)
            SetTopMargin(mesh, text, RubyTagRegex);
        return (fixedLineHeight ? $"<line-height={NaturalLineHeight:F3}em>" : "") + GetExpandRubyText(text);
    }

    /// <summary>Lines of the result break only where the script breaks them.</summary>
    public static string GetExpandRubyText(string text) =>
        $"<nobr>{RubyTagRegex.Replace(text, static block => Expand(block.Groups["rubyText"].Value))}</nobr>";

    static string Expand(string block)
    {
        string id = RubyIdRegex.Match(block) is { Success: true } marker
            ? marker.Groups["RubyId"].Value
            : QVConstants.ADV.RubyParamDefaultId;
        var spacing = RubyParams.IsRubyText ? RubyParams.GetValueOrDefault(id, RubyParam.Default) : null;
        string[] parts = RubyIdRegex.Replace(block, "").Replace("<r=", "").Replace("</r>", ".").Replace('>', '.').Split('.');
        int pairs = parts.Length / 2;
        int surplus = parts[..pairs].Sum(static reading => reading.Length) - parts[pairs..].Sum(static kanji => kanji.Length);
        var result = new StringBuilder();
        for (int i = 0; i < pairs; i++)
            result.Append(
                spacing == null
                    ? Pair(parts[i], parts[pairs + i], i == 0, surplus)
                    : Pair(parts[i], parts[pairs + i], i, i == pairs - 1, spacing)
            );
        return result.ToString();
    }

    /// <param name="surplus">How many more characters the block's readings have than its base texts.</param>
    static string Pair(string reading, string kanji, bool isFirst, int surplus)
    {
        int r = reading.Length;
        int k2 = 2 * kanji.Length;
        bool isWide = k2 < r;
        // A negative start would draw the base text over the characters before it.
        float start = isFirst && isWide ? Math.Max(surplus * 0.25f - 2, 0) : 0;
        return (isFirst ? Space(start) : "")
            + Space(start)
            + (isWide ? Cspace(0, kanji) : kanji)
            + Reading(isWide ? 0.15f - (r + k2) * 0.25f : -1, Cspace(0, reading))
            + EndSpace(r, k2);
    }

    static string Pair(string reading, string kanji, int i, bool isLast, RubyParam spacing) =>
        (i == 0 ? Space(spacing.StartKanhiSpace) : "")
        + Space(spacing.KanjiSpace.ElementAtOrDefault(i))
        + Cspace(spacing.CspaceKanji, kanji)
        + Reading(spacing.StartRubySpace.ElementAtOrDefault(i), Cspace(spacing.RubyCspace.ElementAtOrDefault(i), reading))
        + (isLast ? Space(spacing.EndSpace) : "");

    // ---- the simple form: <r=reading>base</r>

    public static string GetExpandText(string text) =>
        TagRegex.Replace(
            text,
            static tag =>
            {
                string reading = tag.Groups["ruby"].Value;
                string kanji = tag.Groups["kanji"].Value;
                int r = reading.Length;
                int k2 = 2 * kanji.Length;
                return (k2 < r ? Space((r - k2) * 0.25f) + Cspace(0.25f * r + 0.1875f * k2, kanji) : kanji)
                    + Reading(-1, reading)
                    + EndSpace(r, k2);
            }
        );

    public static string GetTextAndExpandRuby(Label mesh, string text, bool fixedLineHeight, bool autoMarginTop)
    {
        if (fixedLineHeight && autoMarginTop)
            SetTopMargin(mesh, text, TagRegex);
        return GetExpandText(text);
    }

    public static void SetTextAndExpandRuby(Label mesh, string text, bool fixedLineHeight, bool autoMarginTop) =>
        mesh.Text = GetTextAndExpandRuby(mesh, text, fixedLineHeight, autoMarginTop);

    public static string RemoveRubyTag(string text) => TagRegex.Replace(text, "${kanji}");

    static void SetTopMargin(Label mesh, string text, Regex ruby)
    {
        bool isOnTop = ruby.IsMatch(text.IndexOf('\n') is >= 2 and int end ? text[..end] : text);
        mesh.Rect.Insets = mesh.Rect.Insets with { Top = isOnTop ? -0.01f * mesh.Size : 0 };
    }

    /// <summary>After a short reading: at least back to the end of the base text, or the next character would overlap it.</summary>
    static string EndSpace(int r, int k2) => r < k2 ? Space(Math.Max((k2 - r) * 0.25f, 1 - r * 0.5f)) : "";

    static string Space(float em) => $"<space={em:F2}em>";

    static string Cspace(float em, string text) => $"<cspace={em}em>{text}</cspace>";

    static string Reading(float space, string reading) => Space(space) + StartTag + reading + EndTag;

    [GeneratedRegex("<ruby>(?<rubyText>.*?)</ruby>", RegexOptions.IgnoreCase)]
    private static partial Regex RubyTagRegex { get; }

    [GeneratedRegex("<r=\"?(?<ruby>.*?)\"?>(?<kanji>.*?)</r>", RegexOptions.IgnoreCase)]
    private static partial Regex TagRegex { get; }

    [GeneratedRegex("<rId=(?<RubyId>.*?)=EID>", RegexOptions.IgnoreCase)]
    private static partial Regex RubyIdRegex { get; }
}
