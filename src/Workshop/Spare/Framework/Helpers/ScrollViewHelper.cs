namespace Tollbeck;

/// <summary>For short lists with an object for every item: makes the items, adapts the size of the content, and scrolls by whole pages.</summary>
public class ScrollViewHelper : Component, IFrame
{
    const float RollEpsilon = 0.01f;
    bool endsWithGap;

    public required ScrollView Scroll { get; init; }

    SceneObject Content => Scroll.Content.Object;

    public SceneObject CreateItem(Template template) => template.Make(Content);

    public void AddItems(IEnumerable<Template>? templates)
    {
        foreach (var template in templates ?? [])
            CreateItem(template);
    }

    public virtual IReadOnlyList<SceneObject> GetItems() => [.. Content.Children.Where(static item => item.IsActive)];

    public virtual void DestroyAllItems() => Content.DestroyChildObject();

    protected override void OnStarted()
    {
        if (Content.Get<RowLayout>() is { IsVertical: true } column)
            column.FitsContent = true;
        Content.Get<GridLayout>()?.FitsContent = true;
        Frame();
    }

    /// <summary>
    /// Updates the size of the content. It ends with a gap, so that all pages have the same length. Without items, a column has no height,
    /// and a row keeps its width.
    /// </summary>
    public void Frame()
    {
        if ((GetItems().Count > 0) == endsWithGap)
            return;
        endsWithGap = !endsWithGap;
        int gaps = endsWithGap ? 1 : -1;
        if (Content.Get<RowLayout>() is { } row)
        {
            row.FitsContent = row.IsVertical || endsWithGap;
            float gap = gaps * row.Spacing;
            row.Padding = row.IsVertical
                ? row.Padding with
                {
                    Bottom = row.Padding.Bottom + gap,
                }
                : row.Padding with
                {
                    Right = row.Padding.Right + gap,
                };
        }
        if (Content.Get<GridLayout>() is { } grid)
            grid.Padding = grid.Padding with { Bottom = grid.Padding.Bottom + gaps * grid.Spacing.Y };
    }

    /// <summary>Scrolls by multiples of the visible width; negative values scroll to the right.</summary>
    public void HScroll(float roll)
    {
        if (CanMove(Scroll.Offset.X, Scroll.Room.X, -roll))
            Scroll.Offset -= new Vector2(Scroll.Rect.Width * roll, 0);
    }

    /// <summary>Scrolls by multiples of the visible height; positive values scroll down.</summary>
    public void VScroll(float roll)
    {
        if (CanMove(Scroll.Offset.Y, Scroll.Room.Y, roll))
            Scroll.Offset += new Vector2(0, Scroll.Rect.Height * roll);
    }

    static bool CanMove(float offset, float room, float step) => step > 0 ? offset <= room - RollEpsilon : offset >= RollEpsilon;
}
