namespace QV.UI;

/// <summary>The part of a device's screen without notch and round corners. In the game's own window it is the whole window.</summary>
/// <param name="Area">In pixels, as reported by the device.</param>
public readonly record struct SafeArea(Vector2 Screen, Rect Area)
{
    /// <summary>Devices report larger margins than necessary, so this fraction of each margin is used.</summary>
    const float OutOffset = 0.3f;

    public bool IsNotch => Math.Abs(Screen.X - Area.Width) > 1 || Math.Abs(Screen.Y - Area.Height) > 1;
    float Kept => IsNotch ? 1 - OutOffset : 1;
    public Vector2 AnchorMin => Area.Min / Screen * Kept;
    public Vector2 AnchorMax => Vector2.One - (Vector2.One - Area.Max / Screen) * Kept;

    /// <summary>The offset from the middle of the screen to the middle of the safe area, in canvas units.</summary>
    public Vector2 Position
    {
        get
        {
            var canvas = Screen / CanvasScalerUtility.GetScaleFactor(this);
            return (AnchorMin + AnchorMax - Vector2.One) * new Vector2(MathF.Floor(canvas.X), MathF.Floor(canvas.Y)) / 2;
        }
    }
}

/// <summary>Calculates the scale of the reference canvas on a screen.</summary>
public static class CanvasScalerUtility
{
    public static Vector2 BaseCanvasSize => new(1920, 1080);

    /// <summary>How much larger the screen is than the reference canvas.</summary>
    public static Vector2 ScreenAspectScale(Vector2 screen) => screen / BaseCanvasSize;

    public static float ResizeAspectScale(Vector2 screen) => Math.Max(ScreenAspectScale(screen).X, ScreenAspectScale(screen).Y);

    /// <summary>1 if the height decides, as on all wide screens; 0 if the width does.</summary>
    public static float GetMatchWidthOrHeight(Vector2 screen) => screen.X / screen.Y >= BaseCanvasSize.X / BaseCanvasSize.Y ? 1 : 0;

    public static float GetScaleFactor(SafeArea safe) => GetScaleFactor(safe, BaseCanvasSize, GetMatchWidthOrHeight(safe.Screen));

    /// <param name="match">Values between 0 and 1 combine width and height.</param>
    public static float GetScaleFactor(SafeArea safe, Vector2 reference, float match)
    {
        var fit = safe.Area.Size / reference;
        return MathF.Pow(fit.X, 1 - match) * MathF.Pow(fit.Y, match);
    }
}

/// <summary>Scales objects that have to cover the whole screen although their canvas is limited to the safe area.</summary>
public static class OutCanvasScaleUtility
{
    public static Vector2 ToOutScale(SafeArea safe) =>
        safe.Screen / CanvasScalerUtility.GetScaleFactor(safe) / CanvasScalerUtility.BaseCanvasSize;

    /// <param name="isMax">Covers the whole screen; if false, it fits inside.</param>
    public static float ToOutScaleAspect(SafeArea safe, bool isMax)
    {
        var scale = ToOutScale(safe);
        return isMax ? Math.Max(scale.X, scale.Y) : Math.Min(scale.X, scale.Y);
    }

    /// <summary>The size with which the rectangle covers the same part of the screen as of the reference canvas.</summary>
    public static Vector2 ToOutSizeDelta(RectTransform rect, SafeArea safe) => rect.SizeDelta * ToOutScale(safe);

    /// <inheritdoc cref="ToOutScaleAspect"/>
    public static Vector2 ToOutSizeDeltaAspect(RectTransform rect, SafeArea safe, bool isMax) =>
        rect.SizeDelta * ToOutScaleAspect(safe, isMax);

    public static Vector2 ToOutCanvasSafeAreaPosition(Vector2 position, SafeArea safe) => position - safe.Position;
}
