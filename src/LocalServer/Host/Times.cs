using System.Globalization;

namespace QV.LocalServer;

/// <summary>Dates as they travel, and counts that begin anew.</summary>
static class Times
{
    public const string Format = "yyyy-MM-dd HH:mm:ss";

    /// <summary>Stands for "never".</summary>
    public const string Unset = "1970-01-01 09:00:00";

    public static string Text(this DateTime time) => time.ToString(Format, CultureInfo.InvariantCulture);

    /// <summary>Tables write the hour without a leading zero; answers always have one.</summary>
    public static string InFull(string time) => Period.Read(time)?.Text() ?? time;

    public static bool IsSameDay(string? before, DateTime now) => Period.Read(before) is { } time && GameDay.End(time) == GameDay.End(now);

    /// <summary>When a count that begins anew each month (1), day (2) or week (3) does so next; "" when it never does.</summary>
    public static string NextReset(this DateTime now, int kind)
    {
        var tomorrow = GameDay.End(now);
        DateTime? next = kind switch
        {
            1 => GameDay.Month(now).AddMonths(1).AddHours(GameDay.FirstHour),
            2 => tomorrow,
            // Weeks begin on Monday.
            3 => tomorrow.AddDays((8 - (int)tomorrow.DayOfWeek) % 7),
            _ => null,
        };
        return next?.Text() ?? "";
    }

    /// <summary>A count whose time is over is 0.</summary>
    public static int CountUntil(this DateTime now, int count, string? resetAt) => Period.Read(resetAt) <= now ? 0 : count;
}
