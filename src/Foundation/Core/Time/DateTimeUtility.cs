using System.Globalization;

namespace QV.Utility;

/// <summary>Reads the dates in master tables and answers, and formats them for players.</summary>
public static class DateTimeUtility
{
    const string Wire = "yyyy-MM-dd H:mm:ss";

    public static string? TimeStringParseToFormatJapanese(string? timeString) => Rewrite(timeString, "yyyy年M月d日 H:mm");

    public static string? TimeStringParseToFormatSlash(string? timeString) => Rewrite(timeString, "yyyy/MM/dd");

    /// <summary>The date, or the year 1 for an empty text.</summary>
    public static DateTime TimeStringParseToDateTime(string? timeString) => string.IsNullOrEmpty(timeString) ? default : Parse(timeString);

    internal static DateTime Parse(string date) => DateTime.Parse(date, CultureInfo.InvariantCulture);

    static string? Rewrite(string? date, string form) =>
        string.IsNullOrEmpty(date) ? null : DateTime.ParseExact(date, Wire, CultureInfo.InvariantCulture).Write(form);
}

public static class DateTimeExtensions
{
    public static string ToParseFormatString(this DateTime dateTime) => dateTime.Write("yyyy/MM/dd HH:mm:ss");

    public static string ToNewsDateString(this DateTime dateTime) => dateTime.Write("yyyy年M月d日 HH:mm");

    /// <summary>
    /// Reads a date by the positions of its digits and ignores the characters between them. The year 1 for a text that is too short.
    /// </summary>
    public static DateTime ToParseDateTime(this string time)
    {
        if (time.Length < 19)
            return default;
        int Read(int start, int length) => int.Parse(time.AsSpan(start, length), NumberStyles.None, CultureInfo.InvariantCulture);
        return new(Read(0, 4), Read(5, 2), Read(8, 2), Read(11, 2), Read(14, 2), Read(17, 2));
    }

    internal static string Write(this DateTime time, string form) => time.ToString(form, CultureInfo.InvariantCulture);
}
