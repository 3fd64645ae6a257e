using System.Text.RegularExpressions;

namespace QV.Extensions;

/// <summary>Operations on scene objects, most of them on whole trees.</summary>
public static class SceneObjectExtension
{
    /// <summary>Shows or hides a node; ignores null.</summary>
    public static void SafeActive(this INode? node, bool isActive)
    {
        if (node.Alive() is { } part)
            part.Object.IsActive = isActive;
    }

    public static void DestroyChildObject(this INode node)
    {
        foreach (var child in node.Object.Children.Reverse().ToArray())
            child.Destroy();
    }

    public static void SetLayer(this INode node, int layer, bool isSetChildren = true)
    {
        foreach (var part in isSetChildren ? node.Object.Tree(includeInactive: true) : [node.Object])
            part.Layer = layer;
    }

    public static void SetTag(this INode node, string tagName)
    {
        foreach (var part in node.Object.Tree(includeInactive: true))
            part.Tag = tagName;
    }

    public static IEnumerable<SceneObject> Siblings(this INode node, bool includeSelf = false) =>
        node.Object.Parent?.Children.Where(child => includeSelf || child != node.Object) ?? [];

    /// <summary>
    /// Searches the tree breadth first, starting with the node itself. Slashes separate the levels; each part is a pattern for a name.
    /// </summary>
    public static SceneObject? DeepFind(this INode node, string? searchString)
    {
        var found = node.Object;
        foreach (string pattern in (searchString ?? "").Split('/', StringSplitOptions.RemoveEmptyEntries))
            found = found == null ? null : Nearest(found, pattern);
        return found;
    }

    static SceneObject? Nearest(SceneObject start, string pattern)
    {
        var queue = new Queue<SceneObject>([start]);
        while (queue.TryDequeue(out var next))
        {
            if (Regex.IsMatch(next.Name, pattern))
                return next;
            foreach (var child in next.Children)
                queue.Enqueue(child);
        }
        return null;
    }
}
