/*
 * Turns parameter text into numbers, switches, vectors, colors and lists, and makes player names
 * fit for text with markup. Composite conversions split the text and pass each part to a simpler
 * one, so a single bad number fails the whole value. Numbers use the invariant culture, so a
 * script reads the same on a device set to decimal commas. ScriptFaults logs just the message of
 * format and argument exceptions, which is why the texts here quote the input.
 */
using System.Globalization;

namespace Scenario.Scripts.Commands;

/// <summary>Converts the parameter texts of script commands.</summary>
public static class StringExtensions
{
    const string UserPlaceholder = "@user@";

    /// <summary>
    /// Accepts a sign and surrounding spaces, but "1.5" is a FormatException. A value beyond int,
    /// such as "3000000000", is an OverflowException, which ScriptFaults logs in full.
    /// </summary>
    public static int ToInt(this string text) => int.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>Refuses "NaN" and "Infinity": a wait of that length would never end.</summary>
    public static float ToFloat(this string text) =>
        float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture) is var value && float.IsFinite(value)
            ? value
            : throw new FormatException($"'{text}' is not a finite number");

    /// <summary>
    /// Case counts, so "True" is false; null is false too.
    /// </summary>
    public static bool ToBool(this string text) => text is "1" or "true";

    /// <summary>
    /// "0,0,100,50" is x 0, y 0, width 100 and height 50.
    /// </summary>
    public static Rect ToRect(this string text) =>
        text.Split(',') is [var x, var y, var width, var height]
            ? new(x.ToFloat(), y.ToFloat(), width.ToFloat(), height.ToFloat())
            : throw new ArgumentException($"rectの指定には必ずカンマを3つ指定して下さい。指定のrect:{text}");

    /// <summary>
    /// The parameter name is null so that the logged message is this sentence alone, without the
    /// name that the exception would append.
    /// </summary>
    public static Color ToColor(this string text) =>
        Color.TryParse(text, out var color)
            ? color
            : throw new ArgumentOutOfRangeException(null, $"色の指定が#rrggbb形式か#rrggbbaa形式になっていません。指定のcolor:{text}");

    public static TextAnchor ToTextAnchor(this string text) =>
        text switch
        {
            "upperLeft" => TextAnchor.UpperLeft,
            "upperCenter" => TextAnchor.UpperCenter,
            "upperRight" => TextAnchor.UpperRight,
            "middleLeft" => TextAnchor.MiddleLeft,
            "middleCenter" => TextAnchor.MiddleCenter,
            "middleRight" => TextAnchor.MiddleRight,
            "lowerLeft" => TextAnchor.LowerLeft,
            "lowerCenter" => TextAnchor.LowerCenter,
            "lowerRight" => TextAnchor.LowerRight,
            _ => throw new ArgumentException($"anchorの指定が間違っています。指定のanchor:{text}"),
        };

    public static Vector3 ToVector3(this string text) =>
        text.Split(',') is [var x, var y, var z]
            ? new(x.ToFloat(), y.ToFloat(), z.ToFloat())
            : throw new ArgumentException($"カンマの数は必ず２つにして下さい。指定のテキスト:{text}");

    public static Vector2 ToVector2(this string text) =>
        text.Split(',') is [var x, var y]
            ? new(x.ToFloat(), y.ToFloat())
            : throw new ArgumentException($"カンマの数は必ず１つにして下さい。指定のテキスト:{text}");

    /// <summary>
    /// "1,2,3;4,5,6" gives two vectors. A semicolon at the end adds an empty part, which ToVector3
    /// refuses.
    /// </summary>
    public static Vector3[] ToVector3s(this string text) => Array.ConvertAll(text.Split(';'), ToVector3);

    /// <summary>
    /// Parts are not trimmed and empty ones stay: "a, b," gives "a", " b" and an empty string.
    /// </summary>
    public static string[] ToStrings(this string text) => text.Split(',');

    public static string[] ToIdStrings(this string text) => text.ToStrings();

    public static int[] ToInts(this string text) => Array.ConvertAll(text.ToStrings(), ToInt);

    public static float[] ToFloats(this string text) => Array.ConvertAll(text.ToStrings(), ToFloat);

    /// <summary>Puts the player's name in place of "@user@". False when the text has no such placeholder.</summary>
    public static bool TryReplacetUserName(this string text, string userName, out string replaced)
    {
        // The name is escaped before it goes in, so a "<" in it cannot open a tag in the message.
        replaced = text.Replace(UserPlaceholder, userName.WithoutMarkup());
        // Looks at the text from before the replacement, since the result normally has no
        // placeholder left.
        return text.Contains(UserPlaceholder);
    }

    /// <summary>Makes every "&lt;" a plain character, also one that is never closed and would swallow a later tag.</summary>
    public static string WithoutMarkup(this string text) => text.Replace("<", "<<b></b>");
}
