using System.Numerics;

namespace Client;

/// <summary>Finds out where objects are on the screen, and whether they are visible.</summary>
static class Sight
{
    const float Faint = 0.05f;

    public static Rect Window => new(0, 0, Screen.Width, Screen.Height);

    /// <summary>The visible labels with a text. Other objects may cover them.</summary>
    public static IEnumerable<Label> Labels => App.Current.Scenes.FindAll<Label>().Where(static label => label.Text != "" && Shows(label));

    /// <summary>The object and all its parents.</summary>
    public static IEnumerable<SceneObject> Ancestors(SceneObject? node)
    {
        for (; node != null; node = node.Parent)
            yield return node;
    }

    /// <summary>The bounding box of an object in pixels.</summary>
    public static Rect BoxOf(SceneObject node) => BoxOf(node, node.Rect.Area);

    /// <summary>The bounding box, in pixels, of an area in the object's own coordinates.</summary>
    public static Rect BoxOf(SceneObject node, Rect area)
    {
        Vector2[] corners = [area.Min, area.Max, new(area.X, area.Top), new(area.Right, area.Y)];
        var points = Array.ConvertAll(corners, corner => Screen.FromWorld(node.Transform.ToWorld(new(corner, 0)), node));
        return Rect.Between(points.Aggregate(Vector2.Min), points.Aggregate(Vector2.Max));
    }

    public static float AreaOf(Rect box) => Math.Max(box.Width, 0) * Math.Max(box.Height, 0);

    /// <summary>True if the object is on a canvas of the window and not faded out.</summary>
    public static bool IsDrawn(SceneObject node)
    {
        if (node.Canvas is not { Target: null, IsRunning: true } || node.Transform is not RectTransform)
            return false;
        float alpha = 1;
        foreach (var group in Ancestors(node).Select(static above => above.Get<CanvasGroup>()))
            if (group is { IsRunning: true })
            {
                alpha *= group.Alpha;
                if (group.IgnoresAbove)
                    break;
            }
        return alpha > Faint;
    }

    public static IEnumerable<SceneObject> MasksAround(SceneObject node) =>
        Ancestors(node.Parent).Where(static above => above.Components.Any(static part => part is RectMask or ShapeMask && part.IsRunning));

    /// <summary>The part of an object's box that is inside its masks and the window.</summary>
    public static Rect ShownPart(SceneObject node) =>
        MasksAround(node).Aggregate(BoxOf(node).Cut(Window), static (box, mask) => box.Cut(BoxOf(mask)));

    public static bool Shows(Graphic graphic) =>
        graphic is { IsRunning: true, Alpha: > Faint } && IsDrawn(graphic.Object) && AreaOf(ShownPart(graphic.Object)) > 0;
}
