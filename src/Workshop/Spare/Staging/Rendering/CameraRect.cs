namespace Performances;

/// <summary>Draws a camera's picture into the rectangle of its own object on a canvas.</summary>
public sealed class CameraRect(Camera3D camera) : Component, IFrame
{
    void IFrame.Frame()
    {
        Vector2 low = Share(Rect.Area.Min);
        Vector2 size = Share(Rect.Area.Min + Rect.Size) - low;
        camera.Viewport = new(low.X, low.Y, size.X, size.Y);
    }

    Vector2 Share(Vector2 local) => Screen.FromWorld(Transform.ToWorld(new(local, 0)), Object) / Screen.Size;
}
