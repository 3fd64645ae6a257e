namespace QV.Utility;

/// <summary>
/// The server's time: that of the last answer, and an estimate of the current one. Before the first answer it is the device's time.
/// </summary>
/// <param name="device">The device's clock, which continues while the device sleeps.</param>
public sealed class ServerClock(TimeProvider device)
{
    /// <summary>
    /// The difference in seconds between the game's clock and the device's from which the device must have slept. The game's clock may stop
    /// then.
    /// </summary>
    const double ShortestSleep = 60;

    double heardAt = Time.RealNow;
    DateTimeOffset heardOnDevice = device.GetUtcNow();

    public ServerClock()
        : this(TimeProvider.System) { }

    public static ServerClock Instance => App.Current.Single<ServerClock>();

    /// <summary>The time in the last answer.</summary>
    public DateTime Last { get; private set; } = App.Current.LocalTime.GetLocalNow().DateTime;

    public DateTime Now
    {
        get
        {
            double passed = Time.RealNow - heardAt;
            double onDevice = (device.GetUtcNow() - heardOnDevice).TotalSeconds;
            return Last.AddSeconds(onDevice > passed + ShortestSleep ? onDevice : passed);
        }
    }

    public void Set(DateTime serverTime)
    {
        Last = serverTime;
        heardAt = Time.RealNow;
        heardOnDevice = device.GetUtcNow();
    }
}
