namespace QV.Shell;

/// <summary>Notifies a player who has minimised the game when stamina is full again. Notices end with the run.</summary>
public static class MyLocalNotification
{
    public const string MpKey = QVConstants.Option.Notification.MP_RECOVERY_NOTIFICATION_SETTING_KEY;
    public const string ApKey = QVConstants.Option.Notification.AP_RECOVERY_NOTIFICATION_SETTING_KEY;
    const int MpIdentifier = 100;
    const int ApIdentifier = 200;

    sealed class Plan
    {
        public readonly Dictionary<int, CancellationTokenSource> Scheduled = [];
        public string AppName = "環湾リーグ";
        public string MpMessage = "MPが回復しました";
        public string ApMessage = "APが回復しました";
    }

    static Plan Held => App.Current.Single<Plan>();

    /// <summary>Always true: the desktop asks for no permission.</summary>
    public static bool GetNotificationSettings() => true;

    /// <summary>Stores this choice for a player who has made none yet.</summary>
    public static void SetPushSettingInit(bool isPushOn)
    {
        foreach (var key in (string[])[MpKey, ApKey])
            if (!LocalPrefs.Instance.IsExist(key))
                LocalPrefs.Instance.Set(key, isPushOn);
    }

    /// <summary>Reads the notices' texts, once the table of texts is loaded.</summary>
    public static void SetConfig()
    {
        if (DatabaseManager.Instance.IsLoaded)
        {
            Held.AppName = Text("PUSH_APP_NAME");
            Held.MpMessage = Text("PUSH_MP_MESSAGE");
            Held.ApMessage = Text("PUSH_AP_MESSAGE");
        }
    }

    public static void SetLocalPush()
    {
        if (!DatabaseManager.Instance.IsLoaded || ProxyBase.User is not { } user)
            return;
        var tables = DatabaseManager.Instance;
        int apLimit = tables.UserRankMasterTable.FindById(user.Rank)?.ApLimit ?? 0;
        CallWhenFull(
            MpKey,
            Held.MpMessage,
            tables.Setting("MAX_VALUE_MP", 0) - user.NowMp,
            tables.Setting("RECOVERY_TIME_MP", 0),
            MpIdentifier
        );
        CallWhenFull(ApKey, Held.ApMessage, apLimit - user.NowAp, tables.Setting("RECOVERY_TIME_AP", 0), ApIdentifier);
    }

    static void CallWhenFull(string prefsKey, string message, int missing, int secondsEach, int identifier)
    {
        if (missing > 0 && LocalPrefs.Instance.Get<bool>(prefsKey))
            SetNotification($"{Held.AppName}：{message}", (double)missing * secondsEach, identifier);
        else
            Cancel(identifier);
    }

    /// <summary>Schedules a notice, and replaces the one with the same id.</summary>
    public static void SetNotification(string text, double seconds, int identifier)
    {
        Cancel(identifier);
        Call(text, seconds, (Held.Scheduled[identifier] = new()).Token).Forget();
    }

    /// <summary>For developers: shows a notice after twenty seconds.</summary>
    public static void DebugSetLocalPush() => SetNotification("プッシュ通知タイトル：内容", 20, 816);

    public static void MpNotificationClear() => Cancel(MpIdentifier);

    public static void ApNotificationClear() => Cancel(ApIdentifier);

    /// <summary>Cancels the scheduled notices and removes the shown one, because the player is back.</summary>
    public static void Reset()
    {
        foreach (int identifier in Held.Scheduled.Keys.ToArray())
            Cancel(identifier);
        ShellHooks.Instance.CallPlayer("");
    }

    static void Cancel(int identifier)
    {
        if (Held.Scheduled.Remove(identifier, out var waiting))
            waiting.Cancel();
    }

    static async Task Call(string text, double seconds, CancellationToken token)
    {
        // Stamina also recovers while the computer sleeps, and only the server's clock goes on then.
        var end = ServerClock.Instance.Now.AddSeconds(seconds);
        await Wait.Until(() => ServerClock.Instance.Now >= end, token);
        ShellHooks.Instance.CallPlayer(text);
    }
}
