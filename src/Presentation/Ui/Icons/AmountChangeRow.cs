/*
 * Shows how a purchase changes an amount: the old number, an arrow and the new number. Both
 * numbers stay empty until Show fills them, and it can be called again whenever the amounts
 * change.
 */
namespace QV.UI;

/// <summary>An amount before and after a purchase, with its icon and name.</summary>
public sealed class AmountChangeRow(string name, string icon, string caption) : SceneView
{
    readonly Label before = Line("Before", "", Face.Title, Tone.Muted, TextAlign.Right);
    readonly Label after = Line("After", "", Face.Head, align: TextAlign.Right);

    protected override SceneObject Build() =>
        Well(
            name,
            Icon("Icon", icon).At(Left, 27, 0, 48, 48),
            Line("Caption", caption, Face.Lead).At(Left, 90, 0, 210, 54),
            before.At(Right, 312, 0, 186, 66),
            Icon("Arrow", "right", Tone.Main).At(Right, 252, 0, 36, 36),
            after.At(Right, 33, 0, 204, 72)
        );

    /// <summary>A result below zero is red.</summary>
    public void Show(int from, int to)
    {
        before.Text = from.ToStringThousandSeparator();
        after.Text = to.ToStringThousandSeparator();
        // Set on both paths, so a reused row loses its warning colour. A result of exactly 0 still
        // counts as affordable.
        after.Color = to < 0 ? Tone.Coral : Tone.Deep;
    }
}
