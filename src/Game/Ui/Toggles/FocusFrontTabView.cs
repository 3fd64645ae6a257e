using R3;

namespace QV.UI;

/// <summary>Tabs one below the other, with a page for each. The chosen one lies in front; tabs can come and go.</summary>
public sealed class FocusFrontTabView(string name = "Tabs") : SceneView
{
    const float Height = 90,
        Gap = 6;
    readonly List<(Toggle Tab, SceneObject Page)> tabs = [];
    readonly Subject<int> chosen = new();
    readonly ToggleGroup group = new();
    readonly SceneObject strip = Group("Strip"),
        pages = Group("Pages");

    /// <summary>Width of the strip at the left.</summary>
    public float TabWidth { get; init; } = 270;
    public int Count => tabs.Count;
    public Observable<int> OnChangeTabAsObservable => chosen;

    protected override SceneObject Build()
    {
        var root = Group(name, pages, strip.At(Left, w: TabWidth));
        pages.Rect.Insets = (TabWidth + 24, 0, 0, 0);
        return root;
    }

    public void AddTab(SceneObject page, string title)
    {
        var tab = Tab("Tab", title, group, isOn: tabs.Count == 0);
        tab.Changes.Subscribe(isOn => Change(tab, isOn));
        tabs.Add((tab, page));
        page.IsActive = tab.IsOn;
        strip.AddChild(tab);
        pages.AddChild(page);
        OrderToggle();
    }

    void Change(Toggle tab, bool isOn)
    {
        int index = tabs.FindIndex(t => t.Tab == tab);
        if (index < 0)
            return;
        tabs[index].Page.IsActive = isOn;
        tab.Object.Place = isOn ? strip.Children.Count : 0;
        if (isOn)
            chosen.OnNext(index);
    }

    public void SetActiveTab(int index)
    {
        if (index >= 0 && index < tabs.Count)
            tabs[index].Tab.IsOn = true;
    }

    /// <summary>Takes a tab and its page away; a number that no tab has means the last one.</summary>
    public void RemoveTab(int index)
    {
        if (tabs.Count == 0)
            return;
        var (tab, page) = tabs[index >= 0 && index < tabs.Count ? index : ^1];
        tabs.RemoveAll(t => t.Tab == tab);
        tab.Object.Destroy();
        page.Destroy();
        OrderToggle();
    }

    void OrderToggle()
    {
        for (int i = 0; i < tabs.Count; i++)
            tabs[i].Tab.At(TopLeft, 0, i * (Height + Gap), TabWidth, Height);
    }

    protected override void OnDestroyed() => chosen.Dispose();
}
