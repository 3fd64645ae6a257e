namespace QV.Option.Settings;

/// <summary>A row with a button that starts something.</summary>
public sealed class ButtonItem(string name, string icon, string textKey, string buttonKey)
    : SettingDialogItemBase(name + "Row", icon, textKey)
{
    public QVButton Start { get; } = Button(name, Text(buttonKey));

    protected override INode[] Controls() => [Start.At(Right, 42, 0, 330, 87)];
}
