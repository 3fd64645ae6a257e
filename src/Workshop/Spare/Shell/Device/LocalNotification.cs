namespace QV.Shell;

/// <summary>Notices at set times, once or every day, for as long as the game runs. All times are the device's own.</summary>
public static class LocalNotification
{
    sealed class Plan
    {
        public readonly Dictionary<int, CancellationTokenSource> Registered = [];
    }

    static Dictionary<int, CancellationTokenSource> Registered => App.Current.Single<Plan>().Registered;
    static DateTime Now => App.Current.LocalTime.GetLocalNow().DateTime;

    public static IReadOnlyCollection<int> Ids => Registered.Keys;

    /// <summary>Whole seconds from now, below zero for a date that has passed.</summary>
    public static double GetRequiredSeconds(DateTime purposeDate) =>
        Math.Round((purposeDate - Now).TotalSeconds, MidpointRounding.AwayFromZero);

    public static DateTime GetFireData(DateTime scheduleDate) => Now.AddSeconds(GetRequiredSeconds(scheduleDate));

    public static bool CheckForValidDates(DateTime noticeScheduleTime, bool isUtc) =>
        (isUtc ? noticeScheduleTime + App.Current.LocalTime.GetLocalNow().Offset : noticeScheduleTime) >= Now;

    /// <summary>Schedules a notice in place of the one with the same id. A date that has passed is ignored.</summary>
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
