using System.Globalization;

namespace QV.Utility;

/// <summary>Whether something is open, by the server's clock.</summary>
public static class TimeUtility
{
    static DateTime Now => ServerClock.Instance.Now;

    /// <summary>The period has begun.</summary>
    public static bool IsOpen(string? openAt) => Period.HasBegun(openAt, Now);

    /// <summary>The period has not ended yet: its last moment still counts.</summary>
    public static bool IsEnd(string? endAt) => Period.HasNotEnded(endAt, Now);

    public static bool IsWithIn(string? openAt, string? endAt) => IsOpen(openAt) && IsEnd(endAt);

    public static bool IsWithIn(DateTime time, DateTime openAt, DateTime endAt) => openAt <= time && time <= endAt;

    /// <summary>The text tells when something closes, or that it never does.</summary>
    public static bool IsCloseDate(string? closeAt) => closeAt == "NULL" || Period.Read(closeAt) != null;

    /// <summary>Whole days from the last answer to a date.</summary>
    public static string GetEndPeriod(string data) =>
        ((int)(DateTimeUtility.Parse(data) - ServerClock.Instance.Last).TotalDays).ToString(CultureInfo.InvariantCulture);

    /// <summary>How long ago a player was last seen; empty when he keeps it to himself.</summary>
    /// <param name="onlineMinutes">For so long he still counts as logged in.</param>
    public static string ReturnLoginTime(string? userLogTime, DateTime serverTime, int onlineMinutes = 6) =>
        (Period.Read(userLogTime) is { Year: > 1970 } seen ? serverTime - seen : (TimeSpan?)null) switch
        {
            null => "",
            { Days: >= 1 and var days } => $"{days}日前",
            { Hours: >= 1 and var hours } => $"{hours}時間前",
            { Minutes: var minutes } when minutes >= onlineMinutes => $"{minutes}分前",
            _ => "ログイン中",
        };
}
