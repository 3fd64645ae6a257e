namespace QV.Utility;

/// <summary>
/// The server's time: what the last answer said, and an estimate of what it is now. Until the first answer it is the
/// machine's own.
/// </summary>
public sealed class ServerClock
{
    double heardAt = Time.RealNow;

    public static ServerClock Instance => App.Current.Single<ServerClock>();

    /// <summary>The time that the last answer carried. It stands still until the next one.</summary>
    public DateTime Last { get; private set; } = App.Current.LocalTime.GetLocalNow().DateTime;

    public DateTime Now => Last.AddSeconds(Time.RealNow - heardAt);

    public void Set(DateTime serverTime) => (Last, heardAt) = (serverTime, Time.RealNow);
}
