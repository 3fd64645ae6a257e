using System.Globalization;

namespace QV.Rules;

/// <summary>
/// Whether something is open. Master rows tell their bounds as texts; "null" in any case leaves a side open, and what
/// cannot be read is closed. Both bounds belong to the period.
/// </summary>
public static class Period
{
    public static bool Holds(string? start, string? end, DateTime now) => HasBegun(start, now) && HasNotEnded(end, now);

    public static bool HasBegun(string? start, DateTime now) => IsUnbounded(start) || (Read(start) is { } from && from <= now);

    public static bool HasNotEnded(string? end, DateTime now) => IsUnbounded(end) || (Read(end) is { } to && now <= to);

    /// <summary>
    /// For rows whose period is a mere option: without both bounds they are open, and the bounds stay outside. The first of
    /// all dates stands for no bound.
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

/// <summary>The day of the game, which begins at five in the morning.</summary>
public static class GameDay
{
    public const int FirstHour = 5;

    /// <summary>The next moment at which a new day begins.</summary>
    public static DateTime End(DateTime now) => now.AddHours(-FirstHour).Date.AddDays(1).AddHours(FirstHour);

    /// <summary>The month that the day belongs to: its last night still does.</summary>
    public static DateTime Month(DateTime now)
    {
        var day = now.AddHours(-FirstHour);
        return new(day.Year, day.Month, 1);
    }
}
