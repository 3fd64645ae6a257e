namespace QV.Utility;

/// <summary>
/// The server's time: what the last answer said, and an estimate of what it is now. Until the first answer it is the
/// machine's own.
/// </summary>
/// <param name="device">The device's own clock, which goes on while the device sleeps.</param>
public sealed class ServerClock(TimeProvider device)
{
    /// <summary>The game's clock may stop with the device. It has when it falls so many seconds behind the device's own.</summary>
    const double ShortestSleep = 60;

    double heardAt = Time.RealNow;
    DateTimeOffset heardOnDevice = device.GetUtcNow();

    public ServerClock()
        : this(TimeProvider.System) { }

    public static ServerClock Instance => App.Current.Single<ServerClock>();

    /// <summary>The time that the last answer carried. It stands still until the next one.</summary>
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
