using System.Globalization;

namespace QV;

/// <summary>Checks which characters players may use in names and messages: no spaces, combining marks or emoji.</summary>
public static class TextUtility
{
    const char Rejected = '\0';

    static readonly (char First, char Last)[] Allowed =
    [
        ('!', '~'),
        ('\u3005', '\u3005'), // the mark that repeats a kanji
        ('\u301C', '\uFF01'), // kana, kanji and what stands between them
        ('０', '９'),
        ('Ａ', 'Ｚ'),
        ('ａ', 'ｚ'),
    ];

    /// <summary>Returns the character, or '\0' if it is not allowed. The signature is that of a text field's check.</summary>
    public static char ValidateInputField(string text, int charIndex, char addedChar) => IsAllowed(addedChar) ? addedChar : Rejected;

    static bool IsAllowed(char c) =>
        char.GetUnicodeCategory(c)
            is not (
                UnicodeCategory.NonSpacingMark
                or UnicodeCategory.SpacingCombiningMark
                or UnicodeCategory.EnclosingMark
                or UnicodeCategory.Surrogate
            )
        && (char.IsPunctuation(c) || Allowed.Any(range => c >= range.First && c <= range.Last));

    /// <summary>The text up to the first character that is not allowed.</summary>
    public static string GetOnValueChange(string text) => string.Concat(text.TakeWhile(IsAllowed));

    /// <summary>Reads hexadecimal text, with or without spaces and hyphens.</summary>
    public static byte[] HexStringToByteArray(string hex) => Convert.FromHexString(hex.Replace(" ", "").Replace("-", ""));
}
