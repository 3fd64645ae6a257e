namespace Tollbeck;

/// <summary>Limits a panel to the aspect ratio for which it was designed, and centres it.</summary>
public sealed class SetCanvasBounds : Component, ILateFrame
{
    Vector2 fitted;

    public Vector2 Reference { get; init; } = new(1920, 1080);

    /// <summary>The part of the screen for the panel. Only the aspect ratio limits it, because a window has no notch.</summary>
    public static Rect GetSafeArea(Vector2 screen, Vector2 reference)
    {
        var size =
            screen.X > screen.Y
                ? screen with
                {
                    X = Math.Min(screen.X, screen.Y * reference.X / reference.Y),
                }
                : screen with
                {
                    Y = Math.Min(screen.Y, screen.X * reference.Y / reference.X),
                };
        return new((screen.X - size.X) / 2, (screen.Y - size.Y) / 2, size.X, size.Y);
    }

    public void LateFrame()
    {
        var screen = Object.Parent!.Rect.Size;
        if (screen == fitted || screen.X <= 0 || screen.Y <= 0)
            return;
        fitted = screen;
        var area = GetSafeArea(screen, Reference);
        Rect.Stretch();
        Rect.Insets = (area.X, area.Y, area.X, area.Y);
    }
}
