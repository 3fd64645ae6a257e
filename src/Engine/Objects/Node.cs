namespace Engine;

/// <summary>A scene object, or a component that represents its object.</summary>
public interface INode
{
    SceneObject Object { get; }
    bool IsDestroyed { get; }
}

public static class NodeExtensions
{
    /// <summary>Returns null for a destroyed object: <c>if (header.Alive() is { } h)</c>.</summary>
    public static T? Alive<T>(this T? node)
        where T : class => node is INode { IsDestroyed: true } ? null : node;

    /// <summary>Assigns a part to a variable within an expression, for parts that need no field.</summary>
    public static T As<T>(this T node, out T part)
        where T : INode => part = node;

    /// <summary>Adds another component to the same object.</summary>
    public static T With<T>(this T node, Component extra)
        where T : INode
    {
        node.Object.Add(extra);
        return node;
    }
}
