/*
 * Stacks three on/off rows for notifications, which the presenter reads and sets.
 */
namespace QV.Option.Settings;

public sealed class NotificationSettingView : SceneView
{
    public readonly ChoiceItem Operation = Notice("Operation", "bell", "OPERATION");
    public readonly ChoiceItem ApRecovery = Notice("ApRecovery", "energy", "AP");
    public readonly ChoiceItem MpRecovery = Notice("MpRecovery", "spirit", "MP");

    /// <summary>
    /// "On" must stay the first choice, because the presenter treats index 0 as on.
    /// </summary>
    static ChoiceItem Notice(string name, string icon, string key) =>
        new(name, icon, $"SETTING_NOTIFICATION_{key}", "SETTING_ON", "SETTING_OFF");

    protected override SceneObject Build() => Down(15, Operation, ApRecovery, MpRecovery);
}
