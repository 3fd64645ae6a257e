using R3;

namespace QV.UI;

/// <summary>Tabs below each other, with a page for each. The chosen one is in front. Tabs can be added and removed.</summary>
public sealed class FocusFrontTabView(string name = "Tabs") : SceneView
{
    const float Height = 90;
    const float Gap = 6;
    readonly List<FocusFrontTabToggle> tabs = [];
    readonly Subject<int> chosen = new();
    readonly ToggleGroup group = new();
    readonly SceneObject strip = Group("Strip");
    readonly SceneObject pages = Group("Pages");

    /// <summary>The width of the tabs at the left.</summary>
    public float TabWidth { get; init; } = 270;
    public int Count => tabs.Count;
    public Observable<int> OnChangeTabAsObservable => chosen;

    protected override SceneObject Build()
    {
        var root = Group(name, pages, strip);
        pages.Rect.Insets = (TabWidth + 24, 0, 0, 0);
        OrderToggle();
        return root;
    }

    public void AddTab(SceneObject page, string title)
    {
        var tab = new FocusFrontTabToggle(Tab("Tab", title, group, isOn: tabs.Count == 0), page);
        tab.OnValueChangedAsObservable.Subscribe(Change);
        tabs.Add(tab);
        strip.AddChild(tab.Toggle);
        pages.AddChild(page);
        OrderToggle();
    }

    void Change((int TabId, bool IsOn) change)
    {
        if (change.IsOn)
            chosen.OnNext(change.TabId);
    }

    public void SetActiveTab(int index)
    {
        if (index >= 0 && index < tabs.Count)
            tabs[index].SelectTab();
    }

    /// <summary>Removes a tab and its page. An unknown number removes the last tab.</summary>
    public void RemoveTab(int index)
    {
        if (tabs.Count == 0)
            return;
        var tab = tabs[index >= 0 && index < tabs.Count ? index : ^1];
        tabs.Remove(tab);
        tab.Destroy();
        OrderToggle();
    }

    void OrderToggle()
    {
        for (int i = 0; i < tabs.Count; i++)
        {
            tabs[i].ResetIndex(i);
            tabs[i].Toggle.At(TopLeft, 0, i * (Height + Gap), TabWidth, Height);
        }
        strip.At(TopLeft, 0, 0, TabWidth, tabs.Count * (Height + Gap));
    }

    protected override void OnDestroyed() => chosen.Dispose();
}
