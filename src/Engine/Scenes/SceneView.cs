namespace Engine;

/// <summary>The point of the parent to which a part is aligned.</summary>
public enum Edge
{
    Center,
    Left,
    Right,
    Top,
    Bottom,
    TopLeft,
    TopRight,
    BottomLeft,
    BottomRight,

    /// <summary>All of the parent, less x at both sides and y above and below.</summary>
    Fill,
}

/// <summary>
/// A part of a screen that creates its own objects. Its fields are the parts, and <see cref="Build"/> places them. It is built when the
/// view is added to its object, before any component is created.
/// </summary>
public abstract class SceneView : Component
{
    protected abstract SceneObject Build();

    /// <summary>The root of the view's objects, which carries the view.</summary>
    public SceneObject Tree { get; private set; } = null!;

    /// <summary>Makes the object that carries the view.</summary>
    public SceneObject Open()
    {
        if (Tree != null)
            return Tree;
        Tree = Build();
        Tree.Add(this);
        return Tree;
    }

    // ---- short words for layouts

    protected const Edge Center = Edge.Center;
    protected const Edge Left = Edge.Left;
    protected const Edge Right = Edge.Right;
    protected const Edge Top = Edge.Top;
    protected const Edge Bottom = Edge.Bottom;
    protected const Edge TopLeft = Edge.TopLeft;
    protected const Edge TopRight = Edge.TopRight;
    protected const Edge BottomLeft = Edge.BottomLeft;
    protected const Edge BottomRight = Edge.BottomRight;
    protected const Edge Fill = Edge.Fill;

    protected static SceneObject Group(string name, params ReadOnlySpan<INode> children) => Placement.Group(name, children);
}

public static class Placement
{
    /// <summary>An object that fills its parent and holds others, the later ones on top.</summary>
    public static SceneObject Group(string name, params ReadOnlySpan<INode> children)
    {
        var group = SceneObject.Flat(name);
        group.Rect.Stretch();
        foreach (var child in children)
            group.AddChild(child is SceneView view ? view.Open() : child);
        return group;
    }

    /// <summary>
    /// Places a part at an edge of its parent; x and y count inwards. A size of 0 means the natural one: that of its
    /// picture or text, for a group that of its parent.
    /// </summary>
    public static T At<T>(this T node, Edge edge, float x = 0, float y = 0, float w = 0, float h = 0)
        where T : INode
    {
        var part = node is SceneView view ? view.Open() : node.Object;
        var rect = part.Rect;
        if (edge == Edge.Fill)
        {
            rect.Stretch();
            rect.Insets = (x, y, x, y);
            return node;
        }
        var at = edge switch
        {
            Edge.Left => new Vector2(0, 0.5f),
            Edge.Right => new(1, 0.5f),
            Edge.Top => new(0.5f, 1),
            Edge.Bottom => new(0.5f, 0),
            Edge.TopLeft => new(0, 1),
            Edge.TopRight => new(1, 1),
            Edge.BottomLeft => new(0, 0),
            Edge.BottomRight => new(1, 0),
            _ => new(0.5f),
        };
        var graphic = part.Get<Graphic>();
        var natural = graphic?.PreferredSize ?? Vector2.Zero;
        if (w == 0 && natural.X > 0)
            graphic?.HangAt(at);
        bool fillsX = w == 0 && natural.X == 0;
        bool fillsY = h == 0 && natural.Y == 0;
        rect.Pivot = at;
        rect.AnchorMin = new(fillsX ? 0 : at.X, fillsY ? 0 : at.Y);
        rect.AnchorMax = new(fillsX ? 1 : at.X, fillsY ? 1 : at.Y);
        rect.SizeDelta = new(
            fillsX ? 0
                : w == 0 ? natural.X
                : w,
            fillsY ? 0
                : h == 0 ? natural.Y
                : h
        );
        rect.AnchoredPosition = new(at.X > 0.5f ? -x : x, at.Y > 0.5f ? -y : y);
        return node;
    }
}
