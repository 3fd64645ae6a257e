using System.Text.RegularExpressions;

namespace Art.Sound;

/// <summary>One mora of Japanese: a consonant (or none) and a vowel a i u e o; N is ん, "" with Q is a stop (っ).</summary>
public readonly record struct Mora(string Consonant, char Vowel, string Kana)
{
    public bool Voiceless => Consonant is "k" or "ky" or "s" or "sh" or "t" or "ts" or "ch" or "h" or "hy" or "f" or "p" or "py";
}

/// <summary>
/// A phrase with one pitch accent. Fall is the mora after which the pitch drops, 0 for none. End is the mark that colours the phrase, Rest
/// the one that makes the pause: "What?… Oh." asks, then hesitates.
/// </summary>
public sealed record Phrase(List<Mora> Morae, int Fall, char End, char Rest);

public static partial class Reading
{
    const string Rows =
        "あいうえお かきくけこ がぎぐげご さしすせそ ざじずぜぞ たちつてと だぢづでど なにぬねの はひふへほ ばびぶべぼ ぱぴぷぺぽ まみむめも や_ゆ_よ らりるれろ わ___を";
    const string Vowels = "aiueo";

    static readonly string[] Consonants = ["", "k", "g", "s", "z", "t", "d", "n", "h", "b", "p", "m", "y", "r", "w"];

    /// <summary>Kana whose consonant differs from that of their row.</summary>
    static readonly Dictionary<char, string> Odd = new()
    {
        ['し'] = "sh",
        ['じ'] = "j",
        ['ち'] = "ch",
        ['ぢ'] = "j",
        ['つ'] = "ts",
        ['づ'] = "z",
        ['ひ'] = "hy",
        ['ふ'] = "f",
        ['を'] = "",
    };

    [GeneratedRegex(@"[^、。!?…\s]+[、。!?…\s]*")]
    private static partial Regex PhrasePattern();

    /// <summary>
    /// Reads kana; an apostrophe follows the mora after which the pitch falls, a space parts phrases. In "せんせい" and "そう" the last kana
    /// lengthens the vowel before it; where it is a vowel of its own, it is katakana: "みてイる", "おも'ウ".
    /// </summary>
    public static List<Phrase> Phrases(string reading) =>
        [
            .. PhrasePattern()
                .Matches(reading)
                .Select(m =>
                {
                    string text = m.Value.TrimEnd(' ', '、', '。', '!', '?', '…');
                    string end = m.Value[text.Length..].Trim();
                    int mark = text.IndexOf('\'');
                    int fall = mark < 0 ? 0 : Morae(text[..mark]).Count;
                    char rest = end.Length > 0 ? end[^1] : ' ';
                    char tone =
                        end.Contains('?') ? '?'
                        : end.Contains('!') ? '!'
                        : rest;
                    return new Phrase(Morae(text.Replace("'", "")), fall, tone, rest);
                }),
        ];

    public static List<Mora> Morae(string kana)
    {
        var morae = new List<Mora>();
        foreach (char raw in kana)
        {
            char c = raw is >= 'ァ' and <= 'ヶ' ? (char)(raw - 0x60) : raw;
            var last = morae.Count > 0 ? morae[^1] : default;
            if (c == 'ー')
                morae.Add(new("", last.Vowel, "ー"));
            else if (c == 'ん')
                morae.Add(new("", 'N', "ん"));
            else if (c == 'っ')
                morae.Add(new("", 'Q', "っ"));
            else if ("ゃゅょ".IndexOf(c) is >= 0 and int soft)
                morae[^1] = new(Soft(last.Consonant), "auo"[soft], last.Kana + c);
            else if ("ぁぃぅぇぉ".IndexOf(c) is >= 0 and int small)
                morae[^1] = new(last.Consonant == "" && last.Vowel == 'u' ? "w" : last.Consonant, Vowels[small], last.Kana + c);
            else if (raw == 'い' && last.Vowel == 'e' || raw == 'う' && last.Vowel == 'o')
                morae.Add(new("", last.Vowel, $"{c}"));
            else if (Rows.IndexOf(c) is >= 0 and int place)
                morae.Add(new(Odd.GetValueOrDefault(c, Consonants[place / 6]), Vowels[place % 6], $"{c}"));
        }
        return morae;
    }

    static string Soft(string consonant) =>
        consonant switch
        {
            "sh" or "ch" or "j" or "hy" => consonant,
            "" => "y",
            _ => consonant + "y",
        };
}
