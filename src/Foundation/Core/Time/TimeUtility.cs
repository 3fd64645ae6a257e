using System.Globalization;

namespace QV.Utility;

/// <summary>Tells whether something is open, by the server's clock.</summary>
public static class TimeUtility
{
    static DateTime Now => ServerClock.Instance.Now;

    /// <summary>True if the period has begun.</summary>
    public static bool IsOpen(string? openAt) => Period.HasBegun(openAt, Now);

    /// <summary>True if the period has not ended. Its last moment is still a part of it.</summary>
    public static bool IsEnd(string? endAt) => Period.HasNotEnded(endAt, Now);

    public static bool IsWithIn(string? openAt, string? endAt) => IsOpen(openAt) && IsEnd(endAt);

    public static bool IsWithIn(DateTime time, DateTime openAt, DateTime endAt) => openAt <= time && time <= endAt;

    /// <summary>True if the text is a date or "NULL", which means no end.</summary>
    public static bool IsCloseDate(string? closeAt) => closeAt == "NULL" || Period.Read(closeAt) != null;

    /// <summary>The whole days from the last answer to a date.</summary>
    public static string GetEndPeriod(string data) =>
        ((int)(DateTimeUtility.Parse(data) - ServerClock.Instance.Last).TotalDays).ToString(CultureInfo.InvariantCulture);

    /// <summary>The time since a player's last login; empty if he hides it.</summary>
    /// <param name="onlineMinutes">For how many minutes after that he counts as online.</param>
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
