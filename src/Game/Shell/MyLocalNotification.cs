/*
 * Plans a notice for each of two recovering values and drops the plans when the player returns.
 * SetLocalPush works out how long each value needs until it is full and starts a wait for it. All
 * waits hang on the token of one shared Plan, which Reset cancels.
 */
namespace QV.Shell;

/// <summary>Calls the player back to a minimised game when stamina is full again.</summary>
public static class MyLocalNotification
{
    const string MpKey = "MpRecoveryNotification",
        ApKey = "ApRecoveryNotification";

    sealed class Plan
    {
        public CancellationTokenSource Waiting = new();
    }

    /// <summary>Players who never chose get the notices.</summary>
    public static void SetPushSettingInit(bool isPushOn)
    {
        foreach (var key in (string[])[MpKey, ApKey])
            if (!LocalPrefs.Instance.IsExist(key))
                LocalPrefs.Instance.Set(key, isPushOn);
    }

    /// <summary>The player is back: nothing has to be told any more.</summary>
    public static void Reset()
    {
        var plan = App.Current.Single<Plan>();
        plan.Waiting.Cancel();
        // A cancelled source stays cancelled, so later waits need a new one.
        plan.Waiting = new();
        ShellHooks.Instance.CallPlayer("");
    }

    public static void SetLocalPush()
    {
        // Clears earlier waits first, so repeated calls don't stack up notices.
        Reset();
        if (!DatabaseManager.Instance.IsLoaded || ProxyBase.User is not { } user)
            return;
        int apLimit = DatabaseManager.Instance.UserRankMasterTable.FindById(user.Rank)?.ApLimit ?? 0;
        CallWhenFull(MpKey, "PUSH_MP_MESSAGE", Setting("MAX_VALUE_MP") - user.NowMp, Setting("RECOVERY_TIME_MP"));
        CallWhenFull(ApKey, "PUSH_AP_MESSAGE", apLimit - user.NowAp, Setting("RECOVERY_TIME_AP"));
    }

    static void CallWhenFull(string prefsKey, string textKey, int missing, int secondsEach)
    {
        // With 30 points missing at 180 seconds each, the wait is 5400 seconds. The cast keeps a
        // large product from overflowing int. A full value, or one above its limit, plans nothing.
        if (missing > 0 && LocalPrefs.Instance.Get<bool>(prefsKey))
            Call(TextManager.Instance.GetText(textKey), (double)missing * secondsEach, App.Current.Single<Plan>().Waiting.Token).Forget();
    }

    static async Task Call(string text, double seconds, CancellationToken token)
    {
        await Wait.RealSeconds(seconds, token);
        ShellHooks.Instance.CallPlayer(text);
    }

    static int Setting(string key) =>
        int.TryParse(DatabaseManager.Instance.CommonSettingMasterTable.FindBySettingKey(key)?.SettingValue, out int value) ? value : 0;
}
