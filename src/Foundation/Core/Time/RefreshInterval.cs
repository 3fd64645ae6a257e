namespace QV.Utility;

/// <summary>The minimum time between two refreshes of a list. The time of the last one is stored in the preferences.</summary>
public static class RefreshInterval
{
    public static bool IsCompleteRefreshInterval(int interval, string refreshKey) => RefreshRemainCount(interval, refreshKey) == 0;

    /// <summary>The remaining seconds, rounded up.</summary>
    public static int RefreshRemainCount(int interval, string refreshKey)
    {
        if (!LocalPrefs.Instance.TryGet<DateTime>(refreshKey, out var last))
            return 0;
        var now = ProxyBase.NowServerTime;
        // The clock was set back, or the time zone has changed.
        if (last > now)
        {
            last = now;
            LocalPrefs.Instance.Set(refreshKey, last, autoSave: false);
        }
        return (int)Math.Max(interval - Math.Floor((now - last).TotalSeconds), 0);
    }

    public static void Start(string refreshKey) => LocalPrefs.Instance.Set(refreshKey, ProxyBase.NowServerTime, autoSave: false);
}
