/*
 * Each new text resizes the label to its preferred width and shifts it by half the difference from
 * the first measured width.
 */
namespace QV.Home;

/// <summary>Adapts a centred label to its text, and keeps one of its edges in place.</summary>
public sealed class TextAlignmentComponent(TextAlignmentComponent.AlignmentDirection direction) : Component
{
    public enum AlignmentDirection
    {
        Left,
        Right,
    }

    (float X, float Width)? original;

    public Label TextComponent => Object.Get<Label>()!;

    public string Text
    {
        get => TextComponent.Text;
        set
        {
            TextComponent.Text = value;
            SetTextAlignment();
        }
    }

    public void SetTextAlignment()
    {
        // Stored at the first call only, so that later fits do not build on a moved rectangle.
        var (x, width) = original ??= (Rect.AnchoredPosition.X, Rect.Width);
        float fitted = TextComponent.PreferredWidth;
        Rect.Size = Rect.Size with { X = fitted };
        // With x 0, width 200 and fitted 100, Left gives -50 and Right 50.
        Rect.AnchoredPosition = Rect.AnchoredPosition with
        {
            X = x + (width - fitted) * (direction == AlignmentDirection.Right ? 0.5f : -0.5f),
        };
    }
}
