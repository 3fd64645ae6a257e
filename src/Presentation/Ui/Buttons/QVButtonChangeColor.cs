namespace QV.UI;

/// <summary>Keeps the colour of a button's face, even if other code changes it.</summary>
public sealed class QVButtonChangeColor(Image buttonImage) : Component, ILateFrame
{
    Color buttonColor = Color.White;

    public void SetButtonColor(Color color) => buttonColor = color;

    public void LateFrame() => buttonImage.Color = buttonColor;
}
