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

    public static DateTime? Read(string? text) =>
        DateTime.TryParseExact(text, [Format, "yyyy-MM-dd H:mm:ss"], CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) ? time : null;

    /// <summary>"NULL" leaves a side open; what does not read is closed.</summary>
    public static bool Within(this DateTime now, string? start, string? end) =>
        (IsOpen(start) || Read(start) <= now) && (IsOpen(end) || Read(end) >= now);

    static bool IsOpen(string? date) => string.Equals(date, "null", StringComparison.OrdinalIgnoreCase);

    public static DateTime GameDay(this DateTime time) => time.AddHours(-DayStartHour).Date;

    public static bool IsSameDay(string? before, DateTime now) => Read(before) is { } time && time.GameDay() == now.GameDay();

    /// <summary>When a count that begins anew each month (1), day (2) or week (3) does so next; "" when it never does.</summary>
    public static string NextReset(this DateTime now, int kind)
    {
        var day = now.GameDay();
        DateTime? next = kind switch
        {
            1 => new DateTime(day.Year, day.Month, 1).AddMonths(1),
            2 => day.AddDays(1),
            3 => day.AddDays(7 - ((int)day.DayOfWeek + 6) % 7),
            _ => null,
        };
        return next?.AddHours(DayStartHour).Text() ?? "";
    }

    /// <summary>A count whose time is over is 0.</summary>
    public static int CountUntil(this DateTime now, int count, string? resetAt) => Read(resetAt) <= now ? 0 : count;
}
