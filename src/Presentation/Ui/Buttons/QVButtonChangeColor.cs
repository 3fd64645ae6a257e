namespace QV.UI;

/// <summary>Keeps a button's face in a colour, whatever else colours it.</summary>
public sealed class QVButtonChangeColor(Image buttonImage) : Component, ILateFrame
{
    Color buttonColor = Color.White;

    public void SetButtonColor(Color color) => buttonColor = color;

    public void LateFrame() => buttonImage.Color = buttonColor;
}
