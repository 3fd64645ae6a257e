namespace QV.Option.Settings;

/// <summary>A row whose setting is one of a few choices.</summary>
public class ChoiceItem(string name, string icon, string textKey, params string[] choiceKeys) : SettingDialogItemBase(name, icon, textKey)
{
    public SettingToggleView Toggles { get; } = new(choiceKeys);

    protected override INode[] Controls() => [Toggles.At(Right, 42, 0, 948, 81)];
}
