using System.Globalization;

namespace QV.LocalServer;

/// <summary>The format of dates, and the times at which counts are reset.</summary>
static class Times
{
    public const string Format = "yyyy-MM-dd HH:mm:ss";

    /// <summary>Means "never".</summary>
    public const string Unset = "1970-01-01 09:00:00";

    /// <summary>How many of the newest rows are kept whenever old ones are deleted. While the clock is fast, all rows seem old.</summary>
    public const int AlwaysKept = 300;

    public static string Text(this DateTime time) => time.ToString(Format, CultureInfo.InvariantCulture);

    /// <summary>Adds the leading zero of the hour, which tables lack.</summary>
    public static string InFull(string time) => Period.Read(time)?.Text() ?? time;

    /// <summary>Banners show this text as it is.</summary>
    public static string ForNews(string time) => Period.Read(time)?.ToString("yyyy/MM/dd HH:mm", CultureInfo.InvariantCulture) ?? time;

    /// <summary>Whether a time is on the current day. Times ahead count as now.</summary>
    public static bool IsSameDay(string? before, DateTime now) => Period.Read(before) is { } time && GameDay.End(time) >= GameDay.End(now);

    /// <summary>
    /// Whether something was made within this span. It also counts if it lies a little ahead, since the clock may have been corrected.
    /// </summary>
    public static bool IsFresh(this DateTime now, string? madeAt, TimeSpan life) =>
        Period.Read(madeAt) is { } made && (now - made).Duration() < life;

    /// <summary>The next reset of a monthly (1), daily (2) or weekly (3) count; an empty text for others.</summary>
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

    /// <summary>The count, or 0 if it has been reset since.</summary>
    public static int CountUntil(this DateTime now, int count, string? resetAt) => Period.Read(resetAt) <= now ? 0 : count;
}
