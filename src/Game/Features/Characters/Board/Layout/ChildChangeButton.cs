/*
 * Collects the labels below the button once, when it starts, and sets their colour on every frame.
 * Disabled wins over pressed, and pressed over normal. Labels that are added after the start keep
 * their own colour.
 */
namespace QV.Chara.Board;

/// <summary>A button whose labels take the colour of its state.</summary>
public sealed class ChildChangeButton : Button, IFrame
{
    public Color NormalColor { get; init; } = Color.White;
    public Color PressedColor { get; init; } = Tone.Lemon;
    public Color DisabledColor { get; init; } = Tone.Off;

    Label[] labels = [];

    protected override void OnStarted()
    {
        base.OnStarted();
        labels = [.. Object.GetAllBelow<Label>()];
    }

    public void Frame()
    {
        foreach (var label in labels)
            label.Color =
                !IsInteractable ? DisabledColor
                : IsPressed ? PressedColor
                : NormalColor;
    }
}
