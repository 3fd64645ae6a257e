using QV.Master.Database;

namespace QV.Shell;

/// <summary>A notice that the system should show later, also when the game is closed.</summary>
public sealed record LocalNotice(int Id, string Title, string Text, DateTime DueAt);

/// <summary>
/// Notices for the moment when stamina is full again. They are planned when the game is left and dropped when it is back;
/// a desktop without a notice service simply never shows them.
/// </summary>
public static class MyLocalNotification
{
    const string MpKey = "MpRecoveryNotification",
        ApKey = "ApRecoveryNotification";

    sealed class Plan
    {
        public readonly Dictionary<int, LocalNotice> Notices = [];
    }

    static Dictionary<int, LocalNotice> Notices => App.Current.Single<Plan>().Notices;
    public static IReadOnlyCollection<LocalNotice> Planned => Notices.Values;

    /// <summary>Players who never chose get the notices.</summary>
    public static void SetPushSettingInit(bool isPushOn)
    {
        foreach (var key in (string[])[MpKey, ApKey])
            if (!LocalPrefs.Instance.IsExist(key))
                LocalPrefs.Instance.Set(key, isPushOn);
    }

    public static void Reset() => Notices.Clear();

    public static void SetLocalPush()
    {
        if (!MasterDataDB.IsMasterDataLoaded || ProxyBase.User is not { } user)
            return;
        if (LocalPrefs.Instance.Get<bool>(MpKey))
            Add(100, "PUSH_MP_MESSAGE", "MPが回復しました", Setting("MAX_VALUE_MP") - user.NowMp, Setting("RECOVERY_TIME_MP"));
        int apLimit = DatabaseManager.Instance.UserRankMasterTable.FindById(user.Rank)?.ApLimit ?? 0;
        if (LocalPrefs.Instance.Get<bool>(ApKey))
            Add(200, "PUSH_AP_MESSAGE", "APが回復しました", apLimit - user.NowAp, Setting("RECOVERY_TIME_AP"));
    }

    static void Add(int id, string textKey, string ownText, int missing, int secondsEach)
    {
        Notices.Remove(id);
        if (missing < 1)
            return;
        string text = TextManager.Instance.GetText(textKey) is { Length: > 0 } found && found != "--" ? found : ownText;
        Notices[id] = new(id, TextManager.Instance.GetText("PUSH_APP_NAME"), text, ProxyBase.NowServerTime.AddSeconds((double)missing * secondsEach));
    }

    static int Setting(string key) =>
        int.TryParse(DatabaseManager.Instance.CommonSettingMasterTable.FindBySettingKey(key)?.SettingValue, out int value) ? value : 0;
}
