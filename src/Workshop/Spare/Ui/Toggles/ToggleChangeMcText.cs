namespace QV.UI;

/// <summary>Changes a label between two texts of the table, as a toggle goes on and off.</summary>
public sealed class ToggleChangeMcText(Label target, string isOnText, string isOffText) : Component
{
    public void Toggle(bool isOn) => target.Text = Text(isOn ? isOnText : isOffText);
}
