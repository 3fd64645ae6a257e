using System.Globalization;

namespace QV.Rules;

/// <summary>
/// Tells whether a period is open. The tables contain its first and last moment as texts. "null" in any case means no limit; a text that
/// cannot be read closes the period.
/// </summary>
public static class Period
{
    public static bool Holds(string? start, string? end, DateTime now) => HasBegun(start, now) && HasNotEnded(end, now);

    public static bool HasBegun(string? start, DateTime now) => IsUnbounded(start) || (Read(start) is { } from && from <= now);

    public static bool HasNotEnded(string? end, DateTime now) => IsUnbounded(end) || (Read(end) is { } to && now <= to);

    /// <summary>
    /// For rows whose period is optional: if a limit is missing, they are open. The limits themselves do not belong to the period. The
    /// smallest date means no limit.
    /// </summary>
    public static bool HoldsIfSet(string? start, string? end, DateTime now) =>
        Read(start) is not { } from
        || Read(end) is not { } to
        || from == DateTime.MinValue
        || to == DateTime.MinValue
        || (from < now && now < to);

    public static DateTime? Read(string? date) =>
        DateTime.TryParse(date, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) ? time : null;

    static bool IsUnbounded(string? date) => string.Equals(date, "null", StringComparison.OrdinalIgnoreCase);
}

/// <summary>The game's day, which begins at 5 in the morning.</summary>
public static class GameDay
{
    public const int FirstHour = 5;

    /// <summary>The end of the game's day at this time.</summary>
    public static DateTime End(DateTime now) => now.AddHours(-FirstHour).Date.AddDays(1).AddHours(FirstHour);

    /// <summary>The month of the game's day. The night after its last day still belongs to it.</summary>
    public static DateTime Month(DateTime now)
    {
        var day = now.AddHours(-FirstHour);
        return new(day.Year, day.Month, 1);
    }
}
