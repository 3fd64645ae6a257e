namespace QV.UI;

/// <summary>The part of a device's screen that no notch and no round corner takes away. The game's own window is free everywhere.</summary>
/// <param name="Area">In pixels, as the device tells it.</param>
public readonly record struct SafeArea(Vector2 Screen, Rect Area)
{
    /// <summary>Devices are cautious: this share of each margin is used after all.</summary>
    const float OutOffset = 0.3f;

    public bool IsNotch => Math.Abs(Screen.X - Area.Width) > 1 || Math.Abs(Screen.Y - Area.Height) > 1;
    float Kept => IsNotch ? 1 - OutOffset : 1;
    public Vector2 AnchorMin => Area.Min / Screen * Kept;
    public Vector2 AnchorMax => Vector2.One - (Vector2.One - Area.Max / Screen) * Kept;

    /// <summary>From the middle of the screen to the middle of what is free, in canvas units.</summary>
    public Vector2 Position
    {
        get
        {
            var canvas = Screen / CanvasScalerUtility.GetScaleFactor(this);
            return (AnchorMin + AnchorMax - Vector2.One) * new Vector2(MathF.Floor(canvas.X), MathF.Floor(canvas.Y)) / 2;
        }
    }
}

/// <summary>How large the reference canvas is drawn on a screen.</summary>
public static class CanvasScalerUtility
{
    public static Vector2 BaseCanvasSize => new(1920, 1080);

    /// <summary>1 when the height decides, as on all wide screens; 0 when the width does.</summary>
    public static float GetMatchWidthOrHeight(Vector2 screen) => screen.X / screen.Y >= BaseCanvasSize.X / BaseCanvasSize.Y ? 1 : 0;

    public static float GetScaleFactor(SafeArea safe) => GetScaleFactor(safe, BaseCanvasSize, GetMatchWidthOrHeight(safe.Screen));

    /// <param name="match">Between 0 and 1, both sides have their say.</param>
    public static float GetScaleFactor(SafeArea safe, Vector2 reference, float match)
    {
        var fit = safe.Area.Size / reference;
        return MathF.Pow(fit.X, 1 - match) * MathF.Pow(fit.Y, match);
    }
}

/// <summary>For what covers the whole screen although it hangs in a canvas that keeps to the safe area.</summary>
public static class OutCanvasScaleUtility
{
    public static Vector2 ToOutScale(SafeArea safe) =>
        safe.Screen / CanvasScalerUtility.GetScaleFactor(safe) / CanvasScalerUtility.BaseCanvasSize;

    /// <param name="isMax">Covers the screen; otherwise it fits in.</param>
    public static float ToOutScaleAspect(SafeArea safe, bool isMax)
    {
        var scale = ToOutScale(safe);
        return isMax ? Math.Max(scale.X, scale.Y) : Math.Min(scale.X, scale.Y);
    }

    public static Vector2 ToOutCanvasSafeAreaPosition(Vector2 position, SafeArea safe) => position - safe.Position;
}
