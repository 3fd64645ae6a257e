namespace QV.Home;

/// <summary>Scales a background so that it covers the window undistorted.</summary>
public sealed class BackgroundImageToTargetSize : Component
{
    static readonly Vector2 BaseSize = new(1920, 1080);

    static Vector2 TargetSize(Vector2 canvas)
    {
        var scale = canvas / BaseSize;
        return BaseSize * Math.Max(scale.X, scale.Y);
    }

    public Tween ToTargetSizeAnimation(Vector2 canvas, float duration) => this.ScaleTo(TargetSize(canvas).X / Rect.Width, duration);
}
