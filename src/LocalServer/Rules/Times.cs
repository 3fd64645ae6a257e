using System.Globalization;

namespace QV.LocalServer;

/// <summary>Dates as they travel, and the day of the game, which begins at five in the morning.</summary>
static class Times
{
    public const string Format = "yyyy-MM-dd HH:mm:ss";

    /// <summary>Stands for "never".</summary>
    public const string Unset = "1970-01-01 09:00:00";
    const int DayStartHour = 5;

    public static string Text(this DateTime time) => time.ToString(Format, CultureInfo.InvariantCulture);

    /// <summary>Null when there is no date: none was given, or it never comes.</summary>
    public static DateTime? Read(string? text) =>
        DateTime.TryParseExact(text, [Format, "yyyy-MM-dd H:mm:ss"], CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) ? time : null;

    /// <summary>A period without start or end is open on that side.</summary>
    public static bool Within(this DateTime now, string? start, string? end) =>
        (Read(start) is not { } from || from <= now) && (Read(end) is not { } to || now <= to);

    public static DateTime GameDay(this DateTime time) => time.AddHours(-DayStartHour).Date;

    public static bool IsSameDay(string? before, DateTime now) => Read(before) is { } time && time.GameDay() == now.GameDay();
}
