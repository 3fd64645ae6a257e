namespace Engine;

/// <summary>A scene object, or a component that stands for the object it sits on.</summary>
public interface INode
{
    SceneObject Object { get; }
    bool IsDestroyed { get; }
}

public static class NodeExtensions
{
    /// <summary>A destroyed object counts as missing: <c>if (header.Alive() is { } h)</c>.</summary>
    public static T? Alive<T>(this T? node)
        where T : class => node is INode { IsDestroyed: true } ? null : node;

    /// <summary>Names a part that needs no field.</summary>
    public static T As<T>(this T node, out T part)
        where T : INode => part = node;

    /// <summary>Puts one more component on the same object.</summary>
    public static T With<T>(this T node, Component extra)
        where T : INode
    {
        node.Object.Add(extra);
        return node;
    }
}
