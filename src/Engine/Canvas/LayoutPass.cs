namespace Engine;

/// <summary>
/// Places or sizes rectangles by a rule. Before drawing, sizes are measured from the children up, then children are placed from the root
/// down.
/// </summary>
public interface ILayout
{
    /// <summary>The size that the content needs. All objects below have been measured before.</summary>
    Vector2 PreferredSize { get; }

    /// <summary>Places the children, whose own children are placed afterwards.</summary>
    void Arrange();
}

public static class LayoutPass
{
    /// <summary>Lays out everything below an object at once, for code that needs the sizes immediately.</summary>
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
