using System.Globalization;

namespace QV.LocalServer;

/// <summary>Dates as they travel, and counts that begin anew.</summary>
static class Times
{
    public const string Format = "yyyy-MM-dd HH:mm:ss";

    /// <summary>Stands for "never".</summary>
    public const string Unset = "1970-01-01 09:00:00";

    /// <summary>Where old rows go by their time, the newest of them stay: while the clock stands ahead, everything is old.</summary>
    public const int AlwaysKept = 300;

    public static string Text(this DateTime time) => time.ToString(Format, CultureInfo.InvariantCulture);

    /// <summary>Tables write the hour without a leading zero; answers always have one.</summary>
    public static string InFull(string time) => Period.Read(time)?.Text() ?? time;

    /// <summary>A time that lies ahead counts as now.</summary>
    public static bool IsSameDay(string? before, DateTime now) => Period.Read(before) is { } time && GameDay.End(time) >= GameDay.End(now);

    /// <summary>Whether something was made within a short span. A little ahead counts too, since the clock may have been set right meanwhile.</summary>
    public static bool IsFresh(this DateTime now, string? madeAt, TimeSpan life) =>
        Period.Read(madeAt) is { } made && (now - made).Duration() < life;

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
