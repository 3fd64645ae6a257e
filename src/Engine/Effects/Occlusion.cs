namespace Engine;

/// <summary>
/// Saves drawing its object's children where something opaque on a higher canvas hides them. Software rendering pays for every
/// pixel of a canvas that changes in each frame.
/// </summary>
/// <param name="hidden">The hidden area in world units, or null while nothing is hidden. It is asked in every frame.</param>
public sealed class Occlusion(Func<Rect?> hidden) : Component, IAroundChildren, ILateFrame
{
    Rect? area;

    public void LateFrame()
    {
        var now = hidden();
        if (now != area)
            Object.MarkRedraw();
        area = now;
    }

    public void BeforeChildren(Painter painter)
    {
        // What hid the area may have gone after the late frame.
        if ((area = hidden()) is not { } world)
            return;
        var canvas = Object.Canvas!;
        int height = painter.List.Size.Height;
        Vector2 low = Vector2.Round(canvas.ToScreen(world.Min));
        Vector2 high = Vector2.Round(canvas.ToScreen(world.Max));
        painter.Hidden = Engine.Rect.Between(new(low.X, height - high.Y), new(high.X, height - low.Y));
    }

    public void AfterChildren(Painter painter) => painter.Hidden = null;

    public bool LetsThrough(Vector2 local) => true;
}
