using System.Numerics;
using QV.UI;

namespace Client;

/// <summary>
/// Finds the objects on the screen that can be touched. A target is an object's name ("Back"), the text on a button ("はい"), one of these
/// inside a named object ("Header/Back"), the n-th of several from the top left ("Receive#2"), or a pixel in a picture of the screen
/// ("640,360").
/// </summary>
static class TapTargets
{
    /// <summary>The point where the target can be touched; null while it is locked, covered or not visible.</summary>
    public static Vector2? Find(string target) => Find(target, Listeners);

    /// <summary>The point for the first target that can be touched.</summary>
    public static Vector2? FindFirst(IEnumerable<string> targets)
    {
        SceneObject[] listeners = [.. Listeners];
        return targets.Select(target => Find(target, listeners)).FirstOrDefault(static at => at != null);
    }

    static Vector2? Find(string target, IEnumerable<SceneObject> listeners)
    {
        if (PixelOf(target) is { } pixel)
            return pixel;
        if (target.Split('#') is [var name, var count] && int.TryParse(count, out int nth))
            return PointsOf(name, listeners)
                .OrderByDescending(static at => (int)at!.Value.Y)
                .ThenBy(static at => at!.Value.X)
                .ElementAtOrDefault(nth - 1);
        return PointsOf(target, listeners).FirstOrDefault();
    }

    public static Vector2? PixelOf(string target) =>
        target.Split(',') is [var left, var top] && int.TryParse(left, out int x) && int.TryParse(top, out int y)
            ? new(x, Screen.Height - y)
            : null;

    static IEnumerable<Vector2?> PointsOf(string target, IEnumerable<SceneObject> listeners) =>
        listeners.Where(node => IsMeant(node, target)).Select(Reach.PointOf).Where(static at => at != null);

    static IEnumerable<SceneObject> Listeners =>
        App.Current.Scenes.All().Where(static node => node.Components.Any(static part => part is ITap or IPointerDown or IDrag));

    /// <summary>All objects that can be tapped, pressed or dragged now.</summary>
    public static IEnumerable<SceneObject> Touchables => Listeners.Where(static node => Reach.PointOf(node) != null);

    /// <summary>All objects that can be tapped now.</summary>
    public static IEnumerable<SceneObject> Buttons => Listeners.Where(static node => TakesTaps(node) && Reach.PointOf(node) != null);

    public static bool TakesTaps(SceneObject node) => node.Components.Any(static part => part is ITap && part.IsRunning);

    static bool IsMeant(SceneObject node, string target) =>
        node.Name == target
        || (TakesTaps(node) && WordsOn(node).Contains(target))
        || (
            target.Split('/', 2) is [var outer, var inner]
            && Sight.Ancestors(node).Any(above => above.Name == outer)
            && IsMeant(node, inner)
        );

    public static IEnumerable<string> WordsOn(SceneObject node) =>
        node.GetAllBelow<Label>().Select(static label => label.Text).Where(static text => text != "");

    public static IEnumerable<string> Texts => Sight.Labels.Select(static label => label.Text);

    /// <summary>Lists the scenes, buttons and texts on the screen, for error messages.</summary>
    public static string Describe()
    {
        static string Named(SceneObject node) => WordsOn(node).FirstOrDefault() is { } words ? $"{node.Name} ({words})" : node.Name;
        static string Line(IEnumerable<string> parts) => string.Join(", ", parts.Distinct().Take(60)).ReplaceLineEndings(" ");
        return $"Scenes: {Line(App.Current.Scenes.Loaded.Select(static scene => scene.Name))}\n"
            + $"Buttons: {Line(Buttons.Select(Named))}\nTexts: {Line(Texts)}\n"
            + $"Busy: {Line(App.Current.Scenes.FindAll<IBusy>().Where(static part => part.IsBusy).Select(static part => $"{part}"))}";
    }
}
