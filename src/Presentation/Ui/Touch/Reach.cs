namespace QV.UI;

/// <summary>Finds out what a click could reach now. It uses the same search as real clicks.</summary>
public static class Reach
{
    static readonly Vector2[] Middle = [new(0.5f)];

    /// <summary>Figures walk about, and one can stand before the middle of another.</summary>
    static readonly Vector2[] PartsOfFigures = [.. Middle, new(0.1f, 0.5f), new(0.9f, 0.5f), new(0.5f, 0.9f)];

    /// <summary>The point where a click hits an object; null while it is locked, covered, masked or outside the window.</summary>
    public static Vector2? PointOf(SceneObject node)
    {
        if (node.Canvas == null || node.Get<Selectable>() is { CanReact: false } or QVButton { IsBtnEnabled: false })
            return null;
        var area = node.Rect.Area;
        foreach (var part in node.Get<IMarkable>() == null ? Middle : PartsOfFigures)
        {
            var at = Screen.FromWorld(node.Transform.ToWorld(new(area.Min + area.Size * part, 0)), node);
            bool isInside = at.X >= 0 && at.Y >= 0 && at.X < Screen.Width && at.Y < Screen.Height;
            if (isInside && IsWithin(Screen.ObjectAt(at), node))
                return at;
        }
        return null;
    }

    public static bool IsWithin(SceneObject? inner, SceneObject outer)
    {
        for (; inner != null; inner = inner.Parent)
            if (inner == outer)
                return true;
        return false;
    }

    /// <summary>The bounding box of an object in pixels.</summary>
    public static Rect BoxOf(SceneObject node)
    {
        var area = node.Rect.Area;
        Vector2 At(float x, float y) => Screen.FromWorld(node.Transform.ToWorld(new(x, y, 0)), node);
        Vector2 a = At(area.X, area.Y);
        Vector2 b = At(area.Right, area.Top);
        Vector2 c = At(area.X, area.Top);
        Vector2 d = At(area.Right, area.Y);
        return Rect.Between(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }

    /// <summary>The button that takes a tap anywhere on the screen, for example on the title or during a tutorial message.</summary>
    public static Button? Plane =>
        Screen.ObjectAt(Screen.Size / 2)?.GetAbove<Button>() is { IsEnabled: true } button && IsPlane(button.Object) ? button : null;

    /// <summary>True for objects that fill about half the window or more.</summary>
    public static bool IsPlane(SceneObject node)
    {
        const float least = 0.45f;
        var seen = BoxOf(node).Cut(new(0, 0, Screen.Width, Screen.Height));
        return seen.Width * seen.Height > least * Screen.Width * Screen.Height;
    }
}
