using R3;

namespace QV.Scout;

/// <summary>A bar of tabs whose number and texts are known only when it is filled.</summary>
public sealed class ScoutTabView : SceneView
{
    readonly CanvasGroup group = new();

    public bool Interactable
    {
        set => group.TakesHits = value;
    }

    protected override SceneObject Build() => Group("Tabs").With(group);

    /// <param name="onChosen">Hears the default tab at once, and every later choice.</param>
    public void Initialize(string[] texts, int defaultIndex, Action<int> onChosen)
    {
        var bar = Tabs("Bar", new TabBase { First = defaultIndex }, texts);
        Object.ReplaceChildren([bar]);
        bar.Chosen.Subscribe(onChosen).RegisterTo(bar.Lifetime);
        if (texts.Length > 0)
            onChosen(defaultIndex);
    }
}
