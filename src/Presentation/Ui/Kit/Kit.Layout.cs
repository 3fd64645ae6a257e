namespace QV.UI;

// Makers that arrange other parts.
public static partial class Kit
{
    /// <summary>The width of the content area of a <see cref="Page"/>. Its height depends on the window: 756 at 16:9.</summary>
    public const float PageWidth = 1800;
    const float PageTop = 132;
    const float PageBottom = 192;

    /// <summary>
    /// A menu screen: the background, and the parts in the area beside the back bar and the menu tab. Dialogs among the parts go to the
    /// screen's dialog canvas, a <see cref="MenuHeader"/> beside the back bar.
    /// </summary>
    public static SceneObject Page(string name, params INode[] parts)
    {
        var area = Placement
            .Group("Area", [.. parts.Where(static part => part is not (DialogBase or MenuHeader))])
            .At(Edge.Center, w: PageWidth);
        area.Rect.SizeDelta = new(PageWidth, -PageTop - PageBottom);
        area.Rect.AnchoredPosition = new(0, (PageBottom - PageTop) / 2);
        return Placement.Group(
            name,
            [Image("Ground", Parts.Ground).At(Edge.Fill), .. parts.OfType<MenuHeader>(), area, DialogLayer([.. parts.OfType<DialogBase>()])]
        );
    }

    /// <summary>A part of a <see cref="Page"/>: the strip of 1260 x 150 below its area, left of the menu tab.</summary>
    public static SceneObject Foot(params ReadOnlySpan<INode> parts) =>
        Placement.Group("Foot", parts).At(Edge.BottomLeft, 0, -168, 1260, 150);

    /// <summary>The canvas for a screen's own dialogs. Later ones lie above earlier ones.</summary>
    public static SceneObject DialogLayer(params DialogBase[] dialogs) =>
        Placement.Group("Dialogs").With(new Canvas { Order = CanvasOrder.SceneDialogs }).With(new DialogContainer(dialogs));

    /// <summary>
    /// Places parts side by side, centred, each with its natural size or that of <see cref="WithSize"/>. Hidden parts take no space.
    /// </summary>
    public static SceneObject Across(float spacing, params ReadOnlySpan<INode> parts) =>
        Placement
            .Group("Across", parts)
            .With(
                new RowLayout
                {
                    Spacing = spacing,
                    SizesChildren = true,
                    Align = new(0.5f),
                }
            );

    /// <summary>Places parts below each other, like <see cref="Across"/>.</summary>
    public static SceneObject Down(float spacing, params ReadOnlySpan<INode> parts) =>
        Placement
            .Group("Down", parts)
            .With(
                new RowLayout
                {
                    IsVertical = true,
                    Spacing = spacing,
                    SizesChildren = true,
                    Align = new(0, 0.5f),
                }
            );

    /// <summary>Places parts in cells of the same size, line by line from the top, centred.</summary>
    /// <param name="columns">0 takes as many as fit.</param>
    public static SceneObject Grid(int columns, Vector2 cellSize, float spacing, params ReadOnlySpan<INode> parts) =>
        Placement
            .Group("Grid", parts)
            .With(
                new GridLayout
                {
                    Columns = columns,
                    CellSize = cellSize,
                    Spacing = new(spacing),
                    Align = 0.5f,
                }
            );

    /// <summary>Aligns the parts of <see cref="Across"/> or <see cref="Down"/>: 0 is the start, 0.5 the middle, 1 the end.</summary>
    public static SceneObject Aligned(this SceneObject row, float along, float across = 0.5f)
    {
        row.Get<RowLayout>()!.Align = new(along, across);
        return row;
    }

    /// <summary>Sets the size of a part inside <see cref="Across"/> or <see cref="Down"/>.</summary>
    public static T WithSize<T>(this T part, float w, float h)
        where T : INode
    {
        var node = part is SceneView view ? view.Open() : part.Object;
        (node.Get<LayoutSize>() ?? node.Add(new LayoutSize())).Preferred = new(w, h);
        return part;
    }

    /// <summary>Leaves free space above and below a part that fills its parent.</summary>
    public static T Below<T>(this T part, float top, float bottom = 0)
        where T : INode
    {
        part.Object.Rect.Insets = (0, bottom, 0, top);
        return part;
    }

    /// <summary>Lets taps through to the objects behind the part.</summary>
    public static SceneObject Untouchable(INode part) => Placement.Group("Untouchable", part).With(new CanvasGroup { TakesHits = false });

    /// <summary>Groups the parts of a page that have to be in front of its animated characters.</summary>
    public static SceneObject Front(params ReadOnlySpan<INode> parts) =>
        Placement.Group("Front", parts).With(new Canvas { Order = CanvasOrder.Figures + 1 });

    /// <summary>Destroys the children of a group and adds these parts instead.</summary>
    public static void ReplaceChildren(this SceneObject group, IEnumerable<INode> parts)
    {
        group.DestroyChildObject();
        foreach (var part in parts)
            group.AddChild(part is SceneView view ? view.Open() : part);
    }
}
