namespace QV.UI;

/// <summary>How much the player owns of something: an icon and a number on a plate, over any ground.</summary>
public sealed class Counter(string name, string icon) : SceneView
{
    readonly Label number = Label("Value", "0", Face.Number, Tone.Paper);

    public long Value
    {
        get;
        set
        {
            field = value;
            number.Text = value.ToString("n0", System.Globalization.CultureInfo.InvariantCulture);
        }
    }

    protected override SceneObject Build()
    {
        number.Fit = TextFit.Shrink;
        number.Wraps = false;
        number.Align = TextAlign.Right;
        var root = Sized(
            name,
            new(198, 54),
            Image("Plate", Parts.Glass).At(Fill),
            Icon("Icon", icon, Tone.Paper, Tone.Lemon).At(Left, 18, 0, 39, 39)
        );
        root.AddChild(number.At(Fill));
        number.Rect.Insets = (57, 0, 27, 0);
        return root;
    }
}
