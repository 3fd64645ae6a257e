namespace QV.UI;

/// <summary>Places the logos of the current events in a column, and shrinks all of them if there are too many.</summary>
public sealed class EventLogoColumn(Vector2 logoSize, float spacing) : Component, ILayout
{
    public Vector2 PreferredSize => Rect.Size;

    public static SceneObject Create(Vector2 logoSize, float spacing) =>
        Placement.Group("EventLogos").With(new EventLogoColumn(logoSize, spacing));

    public void Arrange()
    {
        int count = Object.Children.Count(static logo => logo.IsActive);
        float scale = Math.Min(1, (Rect.Size.Y + spacing) / (Math.Max(count, 1) * (logoSize.Y + spacing)));
        float top = 0;
        foreach (var logo in Object.Children)
        {
            if (!logo.IsActive)
                continue;
            Layouts.Place(logo.Rect, new(0, top), logoSize * scale);
            top += (logoSize.Y + spacing) * scale;
        }
    }
}
