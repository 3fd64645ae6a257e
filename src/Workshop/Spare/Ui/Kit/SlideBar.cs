namespace QV.UI;

/// <summary>A bar that slides into its frame as a whole, so that its end keeps its shape. Any picture can be used.</summary>
public sealed class SlideBar(string name = "SlideBar") : SceneView
{
    readonly Image slide = Image("Slide", Parts.GaugeTrail);
    float value;

    /// <summary>The visible part of the bar when it is empty.</summary>
    public float SlideSize { get; init; }

    /// <summary>From 0 to 1.</summary>
    public float Value
    {
        get => value;
        set
        {
            this.value = float.IsFinite(value) ? Math.Clamp(value, 0, 1) : 0;
            UpdateView();
        }
    }

    protected override SceneObject Build()
    {
        var window = Group("Window", slide.At(Fill));
        window.Add(new RectMask());
        UpdateView();
        return Group(name, Image("Bed", Parts.GaugeBed, Tone.Ink.Fade(0.18f)).At(Fill), window);
    }

    void UpdateView()
    {
        slide.Rect.AnchorMin = new(value - 1, 0);
        slide.Rect.AnchorMax = new(value, 1);
        slide.Rect.AnchoredPosition = new(SlideSize * (1 - value), 0);
    }
}
