namespace QV.Extensions;

/// <summary>Finds and removes parts of scene objects.</summary>
public static class ObjectExtensions
{
    public static T? SafeGetComponent<T>(this INode? node)
        where T : class => node.Alive()?.Object.Get<T>();

    public static T? SafeGetComponentInChildren<T>(this INode? node)
        where T : class => node.Alive()?.Object.GetBelow<T>();

    /// <summary>The first part of this type on an object with exactly this name; inactive objects count too.</summary>
    public static T? FindComponentsInChildren<T>(this INode node, string name)
        where T : class =>
        node
            .Object.Tree(includeInactive: true)
            .Where(part => part.Name == name)
            .Select(static part => part.Get<T>())
            .FirstOrDefault(static part => part != null);

    /// <summary>The active parts of this type in all loaded scenes.</summary>
    public static T[] FindObjectOfInterface<T>()
        where T : class => [.. App.Current.Scenes.FindAll<T>()];

    public static void RemoveComponent<T>(this INode node)
        where T : Component => node.Object.Get<T>()?.Destroy();

    public static void RemoveComponentImmediate<T>(this INode node)
        where T : Component => node.RemoveComponent<T>();

    public static void RemoveComponents<T>(this INode node)
        where T : Component
    {
        foreach (var part in node.Object.GetAll<T>().ToArray())
            part.Destroy();
    }

    /// <summary>Shows or hides all of them; ignores a missing list.</summary>
    public static void SafeActive(this IReadOnlyList<INode>? nodes, bool isActive)
    {
        foreach (var node in nodes ?? [])
            node.Object.IsActive = isActive;
    }

    public static void SetActive(this INode node, bool flag) => node.Object.IsActive = flag;

    /// <summary>All objects below this one, each before its own children.</summary>
    public static IEnumerable<SceneObject> GetChildren(this INode? node) => node.Alive()?.Object.Tree(includeInactive: true).Skip(1) ?? [];

    public static void GetChildren(this INode? node, List<SceneObject> list)
    {
        list.Clear();
        list.AddRange(node.GetChildren());
    }

    public static void DestroyChildren(this INode node) => node.DestroyChildObject();

    public static void DestroyImmediateChildObject(this INode node) => node.DestroyChildObject();

    public static void DestroySafely(this INode? node) => node.Alive()?.Object.Destroy();

    /// <summary>The object itself if it has this type, else its part of this type.</summary>
    public static T? ConvertAsObject<T>(this INode? node)
        where T : class => node.Alive() as T ?? (node as SceneObject).SafeGetComponent<T>();
}
