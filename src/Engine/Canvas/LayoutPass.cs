namespace Engine;

/// <summary>Places or sizes rectangles by rule. Asked before drawing, from the leaves up, then from the root down.</summary>
public interface ILayout
{
    /// <summary>The size its content wants. Called when all below have been asked.</summary>
    Vector2 PreferredSize { get; }

    /// <summary>Places the children, whose own content is arranged afterwards.</summary>
    void Arrange();
}

public static class LayoutPass
{
    /// <summary>Arranges everything below an object at once, for code that needs sizes right away.</summary>
    public static void Run(SceneObject node)
    {
        if (!node.IsActiveInTree)
            return;
        for (int i = 0; i < node.Components.Count; i++)
            if (node.Components[i] is ILayout layout && node.Components[i].IsRunning)
                layout.Arrange();
        for (int i = 0; i < node.Children.Count; i++)
            Run(node.Children[i]);
    }
}
