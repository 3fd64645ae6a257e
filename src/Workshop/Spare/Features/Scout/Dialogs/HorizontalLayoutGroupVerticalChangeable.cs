namespace QV.Scout;

/// <summary>Places its active children side by side from the left. Each keeps its own height and vertical position.</summary>
public sealed class HorizontalLayoutGroupVerticalChangeable(float spacing) : Component, ILayout
{
    public Vector2 PreferredSize => Vector2.Zero;

    public void Arrange()
    {
        float left = Rect.Area.X;
        foreach (var child in Object.Children.Where(static child => child.IsActive).Select(static child => child.Rect))
        {
            child.AnchoredPosition += new Vector2(left - child.LocalPosition.X - child.Area.X, 0);
            left += child.Width + spacing;
        }
    }
}
