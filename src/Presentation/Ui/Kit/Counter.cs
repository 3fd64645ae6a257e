namespace QV.UI;

/// <summary>How much the player owns of something: an icon and a number on a plate, over any ground.</summary>
public sealed class Counter(string name, string icon) : SceneView
{
    readonly Label value = Label("Value", "0", Face.Number, Tone.Paper);
    long shown;
    Tween? motion;

    public long Value
    {
        get => shown;
        set
        {
            motion?.Kill();
            Show(value);
        }
    }

    /// <summary>Counts to a value.</summary>
    public Tween CountTo(long to, float seconds = 0.6f)
    {
        motion?.Kill();
        long from = shown;
        return motion = Tweens.Value(0, 1, seconds, t => Show(from + (long)Math.Round((to - from) * (double)t)), Ease.OutCubic);
    }

    void Show(long to)
    {
        shown = to;
        value.Text = to.ToString("n0", System.Globalization.CultureInfo.InvariantCulture);
    }

    protected override SceneObject Build()
    {
        value.Fit = TextFit.Shrink;
        value.Wraps = false;
        value.Align = TextAlign.Right;
        var root = Sized(
            name,
            new(198, 54),
            Image("Plate", Parts.Glass).At(Fill),
            Icon("Icon", icon, Tone.Paper, Tone.Lemon).At(Left, 18, 0, 39, 39)
        );
        root.AddChild(value.At(Fill));
        value.Rect.Insets = (57, 0, 27, 0);
        return root;
    }
}
