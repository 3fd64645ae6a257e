namespace QV.Shell;

/// <summary>Shows notices at given times, once or every day, while the game is running. All times are in the device's time zone.</summary>
public static class LocalNotification
{
    sealed class Plan
    {
        public readonly Dictionary<int, CancellationTokenSource> Registered = [];
    }

    static Dictionary<int, CancellationTokenSource> Registered => App.Current.Single<Plan>().Registered;
    static DateTime Now => App.Current.LocalTime.GetLocalNow().DateTime;

    public static IReadOnlyCollection<int> Ids => Registered.Keys;

    /// <summary>Whole seconds until the date; negative if it has passed.</summary>
    public static double GetRequiredSeconds(DateTime purposeDate) =>
        Math.Round((purposeDate - Now).TotalSeconds, MidpointRounding.AwayFromZero);

    public static DateTime GetFireData(DateTime scheduleDate) => Now.AddSeconds(GetRequiredSeconds(scheduleDate));

    public static bool CheckForValidDates(DateTime noticeScheduleTime, bool isUtc) =>
        (isUtc ? noticeScheduleTime + App.Current.LocalTime.GetLocalNow().Offset : noticeScheduleTime) >= Now;

    /// <summary>Schedules a notice and replaces the one with the same id. Ignored if the date has passed.</summary>
    public static void Set(int noticeId, DateTime fireDate, string title, string message, bool isRepeat = false)
    {
        if (!CheckForValidDates(fireDate, isUtc: false))
            return;
        Cancel(noticeId);
        Call($"{title}：{message}", fireDate, isRepeat, (Registered[noticeId] = new()).Token).Forget();
    }

    public static void Cancel(int noticeId)
    {
        if (Registered.Remove(noticeId, out var waiting))
            waiting.Cancel();
    }

    public static void Clear()
    {
        foreach (int id in Registered.Keys.ToArray())
            Cancel(id);
    }

    static async Task Call(string text, DateTime at, bool isRepeat, CancellationToken token)
    {
        do
        {
            await Wait.RealSeconds(Math.Max(GetRequiredSeconds(at), 0), token);
            ShellHooks.Instance.CallPlayer(text);
            at = at.AddDays(1);
        } while (isRepeat);
    }
}
