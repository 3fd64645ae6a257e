namespace QV.Utility;

/// <summary>The wait between two refreshes of a list. The time of the last one is a preference under the caller's key.</summary>
public static class RefreshInterval
{
    public static bool IsCompleteRefreshInterval(int interval, string refreshKey) => RefreshRemainCount(interval, refreshKey) == 0;

    /// <summary>The seconds that are left, rounded up.</summary>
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
