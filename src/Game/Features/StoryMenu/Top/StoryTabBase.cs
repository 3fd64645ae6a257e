using R3;

namespace QV.Story;

/// <summary>The tab list of the story top: eight of its ten tabs show between two arrows.</summary>
public sealed class StoryTabBase : SceneView
{
    public const int TAB_ACTIVE = 8;
    public const int TAB_MAX = 10;
    const int Hidden = TAB_MAX - TAB_ACTIVE;
    const float TabHeight = 78;

    readonly StoryTabToggle[] toggles;
    readonly QVButton up = Button("Up", "", "up");
    readonly QVButton down = Button("Down", "", "down");
    readonly CanvasGroup touches = new();
    ScrollView scroll = null!;

    public StoryTabBase()
    {
        var group = new ToggleGroup();
        toggles = [.. Enumerable.Range(1, TAB_MAX).Select(number => new StoryTabToggle(number, group))];
    }

    /// <summary>The index of a tab that has come on.</summary>
    public Observable<int> Chosen =>
        toggles.Select(static tab => tab.Toggle.Changes.Where(static isOn => isOn).Select(_ => tab.Number - 1)).Merge();

    /// <summary>-1 for the upper arrow, 1 for the lower.</summary>
    public Observable<int> Arrows => up.Taps.Select(static _ => -1).Merge(down.Taps.Select(static _ => 1));

    protected override SceneObject Build()
    {
        var content = Group("Tabs", [.. InOrder().Select(static (tab, i) => tab.At(TopLeft, 0, i * TabHeight, 372, TabHeight))]);
        scroll = Scroll("TabList", content.At(TopLeft, 0, 0, 372, TAB_MAX * TabHeight), hasBar: false);
        return Group(
            "Menus",
            up.At(Top, 0, 0, 180, 51),
            scroll.At(Center, 0, 0, 372, TAB_ACTIVE * TabHeight).With(touches),
            down.At(Bottom, 0, 3, 180, 51)
        );
    }

    /// <summary>The tabs in the order of the menu table: where its n-th row has the sort id n, the n-th tab moves to place n.</summary>
    List<StoryTabToggle> InOrder()
    {
        var order = toggles.ToList();
        foreach (var (menu, tab) in DatabaseManager.Instance.StoryMenuMasterTable.Rows.OrderBy(static row => row.SortId).Zip(toggles))
            if (menu.SortId == tab.Number && order.Remove(tab))
                order.Insert(Math.Min(menu.SortId, order.Count), tab);
        return order;
    }

    public void OnInit(int index, Func<StoryManager.State, bool> hasNews)
    {
        ShowNews(hasNews);
        Select(index);
        On(Chosen, UiHooks.Click);
    }

    public void ShowNews(Func<StoryManager.State, bool> hasNews)
    {
        foreach (var tab in toggles)
            tab.SetNewBadgeImg(hasNews((StoryManager.State)tab.Number));
    }

    public void SetAfterTab(bool isUse) => touches.TakesHits = isUse;

    /// <summary>Turns a tab on and brings it into view. An arrow is dimmed when that has scrolled the list to its end.</summary>
    public void Select(int index)
    {
        toggles[index].Toggle.IsOn = true;
        if (IsInView(index))
            up.IsInteractable = down.IsInteractable = true;
        else
            ScrollTo(Math.Min(index, Hidden));
    }

    /// <summary>The player may have scrolled the list by hand, so its place counts, not the last selection.</summary>
    bool IsInView(int index)
    {
        const float margin = 0.1f;
        float place = index - scroll.Offset.Y / TabHeight;
        return place > -margin && place < TAB_ACTIVE - 1 + margin;
    }

    /// <summary>Acts as if the player had tapped a tab.</summary>
    public void TouchTab(int index) => toggles[index].Toggle.Tap();

    /// <summary>Whether the tabs of the schools and of the cards take taps.</summary>
    public void OnInterRactive(bool isTap)
    {
        foreach (var tab in toggles[..(int)StoryManager.State.Card])
            tab.Toggle.IsInteractable = isTap;
    }

    /// <summary>Scrolls to the first tab, and leaves the selection.</summary>
    public void OnUpArrorwAction() => ScrollTo(0);

    /// <summary>Scrolls to the last tab, and leaves the selection.</summary>
    public void OnDownArrorwAction() => ScrollTo(Hidden);

    void ScrollTo(int first)
    {
        scroll.NormalizedPosition = new(0, 1 - (float)first / Hidden);
        up.IsInteractable = first > 0;
        down.IsInteractable = first < Hidden;
    }
}
