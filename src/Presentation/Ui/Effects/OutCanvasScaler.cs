namespace QV.UI;

/// <summary>Enlarges its object so that a picture of the reference size fills a window of any shape.</summary>
public sealed class OutCanvasScaler : Component, ILayout
{
    /// <summary>Slightly larger than needed, so that a shaking picture shows no edge.</summary>
    const float Overscan = 1.04f;

    public Vector2 PreferredSize => Vector2.Zero;

    public void Arrange()
    {
        var ratio = Rect.Size / Object.Canvas!.Reference;
        Transform.LocalScale = new(new Vector2(Math.Max(ratio.X, ratio.Y) * Overscan), 1);
    }
}
