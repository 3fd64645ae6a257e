namespace QV.Option.Settings;

public sealed class NotificationSettingView : SceneView
{
    public readonly ChoiceItem Operation = Notice("Operation", "bell", "OPERATION"),
        ApRecovery = Notice("ApRecovery", "energy", "AP"),
        MpRecovery = Notice("MpRecovery", "spirit", "MP");

    static ChoiceItem Notice(string name, string icon, string key) =>
        new(name, icon, $"SETTING_NOTIFICATION_{key}", "SETTING_ON", "SETTING_OFF");

    protected override SceneObject Build() => Down(15, Operation, ApRecovery, MpRecovery);
}
