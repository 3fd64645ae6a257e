namespace QV.Card.CardBoard;

/// <summary>The way from a panel to the next one. It is drawn in chalk when that one is released.</summary>
/// <param name="way">From the middle of one panel to the middle of the other.</param>
public sealed class CardBoardPanelLine(Vector2 way) : SceneView
{
    const float Thickness = 14;

    readonly Image whiteLineImage = Image("White", Parts.Bar);

    public bool IsShow => Object.IsActive;

    protected override SceneObject Build()
    {
        whiteLineImage.FillWay = FillWay.FromLeft;
        var line = Group("Line", Image("Track", Parts.Bar, Tone.Ink.Fade(0.5f)).At(Fill), whiteLineImage.At(Fill));
        line.At(Center, way.X / 2, way.Y / 2, way.Length(), Thickness);
        line.Transform.Turn = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        line.IsActive = false;
        return line;
    }

    public void ShowLine(bool isShow, bool isShowWhiteLine)
    {
        Object.IsActive = isShow;
        whiteLineImage.FillAmount = isShow && isShowWhiteLine ? 1 : 0;
    }

    public void PlayDrawLine(float duration) => whiteLineImage.FillTo(1, duration, Ease.Linear).Start();
}
