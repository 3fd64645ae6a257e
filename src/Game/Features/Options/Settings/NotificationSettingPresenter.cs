/*
 * Keeps three notification rows, their saved preferences and their effects in step. Startup, taps
 * and the reset all go through Set, which updates the toggle, saves the value and applies it.
 */
using QV.Shell;
using static QV.QVConstants.Option.Notification;

namespace QV.Option.Settings;

/// <summary>The three kinds of notice. The first choice of each row is "on".</summary>
sealed class NotificationSettingPresenter(NotificationSettingView view) : Component
{
    /// <summary>
    /// WhenOff clears the notices of that kind when the row is switched off; null means there is
    /// nothing to clear.
    /// </summary>
    sealed record Notice(ChoiceItem Row, string Key, Action? WhenOff);

    readonly Notice[] notices =
    [
        new(view.Operation, OPERATION_NOTIFICATION_SETTING_KEY, null),
        new(view.ApRecovery, AP_RECOVERY_NOTIFICATION_SETTING_KEY, MyLocalNotification.ApNotificationClear),
        new(view.MpRecovery, MP_RECOVERY_NOTIFICATION_SETTING_KEY, MyLocalNotification.MpNotificationClear),
    ];

    protected override void OnCreated()
    {
        // Read before the loop, because the first Set writes this very key. On a first visit all
        // three rows start as on.
        bool isFirstVisit = !LocalPrefs.Instance.IsExist(OPERATION_NOTIFICATION_SETTING_KEY);
        foreach (var notice in notices)
        {
            Set(notice, isFirstVisit || LocalPrefs.Instance.Get<bool>(notice.Key));
            On(notice.Row.Toggles.Chosen, index => Set(notice, index == 0));
        }
    }

    public void InitializeSetting()
    {
        foreach (var notice in notices)
            Set(notice, true);
    }

    static void Set(Notice notice, bool isOn)
    {
        notice.Row.Toggles.SetTabView(isOn ? 0 : 1);
        LocalPrefs.Instance.Set(notice.Key, isOn);
        // Only this row controls the permission for remote pushes.
        if (notice.Key == OPERATION_NOTIFICATION_SETTING_KEY)
            MyRemotePush.Instance.ChangePermission(isOn);
        if (!isOn)
            notice.WhenOff?.Invoke();
    }
}
