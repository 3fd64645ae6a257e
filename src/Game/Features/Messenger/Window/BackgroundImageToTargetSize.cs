namespace QV.Home;

/// <summary>Sizes a background so that it covers the window undistorted, upright too.</summary>
public sealed class BackgroundImageToTargetSize : Component
{
    static readonly Vector2 BaseSize = new(1334, 750);

    public static Vector2 TargetSize(Vector2 canvas, bool isPortrait)
    {
        var scale = (isPortrait ? new(canvas.Y, canvas.X) : canvas) / BaseSize;
        return BaseSize * Math.Max(scale.X, scale.Y);
    }

    public Tween ToTargetSizeAnimation(Vector2 canvas, bool isPortrait, float duration) =>
        this.SizeTo(TargetSize(canvas, isPortrait), duration);
}
