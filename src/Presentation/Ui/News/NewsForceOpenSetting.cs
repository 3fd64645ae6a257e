namespace QV.UI;

/// <summary>
/// Whether the news may open by itself. If the player chose "not today", it may not until 5 in the morning. A choice that is dated in the
/// future, because the clock was wrong, is ignored.
/// </summary>
public static class NewsForceOpenSetting
{
    const string Key = "key_news_force_open";
    const string DateKey = "key_news_force_open_date";
    const int SETTING_RESET_HOUR = 5;

    public static bool IsForceOpen
    {
        get
        {
            if (!LocalPrefs.Instance.IsExist(Key) || !IsSameDay(LocalPrefs.Instance.Get<DateTime>(DateKey), ProxyBase.NowServerTime))
                SaveSetting(true);
            return LocalPrefs.Instance.Get<bool>(Key);
        }
    }

    static bool IsSameDay(DateTime savedAt, DateTime now) => savedAt <= now && now < GetSettingResetTime(savedAt);

    public static void SaveSetting(bool isForceOpen)
    {
        LocalPrefs.Instance.Set(Key, isForceOpen, autoSave: false);
        LocalPrefs.Instance.Set(DateKey, ProxyBase.ServerTime);
    }

    public static DateTime GetSettingResetTime(DateTime savedAt) =>
        savedAt.Date.AddDays(savedAt.Hour < SETTING_RESET_HOUR ? 0 : 1).AddHours(SETTING_RESET_HOUR);
}
