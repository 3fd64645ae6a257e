namespace QV.UI;

/// <summary>Sizes a picture of 16:9 so that it covers this object without distortion.</summary>
public sealed class CanvasBackgroundImageSizeAdjuster(INode image) : Component, ILayout
{
    static readonly Vector2 BaseSize = new(1920, 1080);

    public Vector2 PreferredSize => Vector2.Zero;

    public void Arrange() => image.Object.Rect.Size = BaseSize * Math.Max(Rect.Width / BaseSize.X, Rect.Height / BaseSize.Y);
}
