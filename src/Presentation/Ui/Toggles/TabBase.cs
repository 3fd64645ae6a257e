using R3;

namespace QV.UI;

/// <summary>
/// A bar of tabs. If the tabs have contents, the chosen one is shown, with a cross-fade if the bar has a <see
/// cref="CanvasGroupCrossFade"/>.
/// </summary>
public class TabBase : Component, ILayout
{
    readonly Subject<(bool IsOn, int Index)> changes = new();
    readonly List<SceneObject?> contents = [];
    CanvasGroupCrossFade? crossFade;
    int current;

    public ToggleGroup Group { get; } = new();

    /// <summary>The tab that is chosen at first.</summary>
    public int First { get; init; }

    /// <summary>True if a tap on the chosen tab sounds too, as on the settings' choices.</summary>
    public bool SoundsAlways { get; init; }

    /// <summary>Makes the content of each tab, in order; null for a tab without one.</summary>
    public IReadOnlyList<Func<SceneObject>?> ContentTemplates { get; init; } = [];

    /// <summary>The parent of the contents; by default the bar itself.</summary>
    public SceneObject? ContentParent { get; init; }

    public int CurrentIndex => current;
    public SceneObject? CurrentContent => current < contents.Count ? contents[current] : null;

    /// <summary>Fires for both tabs at each change: first for the one that goes off.</summary>
    public Observable<(bool IsOn, int Index)> OnTabChangeAction => changes;

    /// <summary>Fires the index of the tab that was chosen.</summary>
    public Observable<int> Chosen => changes.Where(static change => change.IsOn).Select(static change => change.Index);

    public IReadOnlyList<Toggle> GetToggles() => [.. Object.Children.Select(static c => c.Get<Toggle>()).OfType<Toggle>()];

    protected override void OnStarted()
    {
        crossFade = Object.Get<CanvasGroupCrossFade>();
        var toggles = GetToggles();
        current = Math.Max(toggles.ToList().FindIndex(static t => t.IsOn), 0);
        for (int i = 0; i < toggles.Count; i++)
        {
            int index = i;
            toggles[i].Changes.Subscribe(isOn => OnToggled(isOn, index));
            (SoundsAlways ? toggles[i].Clicked : toggles[i].Switched).Add(UiHooks.Click);
        }
        for (int i = 0; i < ContentTemplates.Count; i++)
            contents.Add(ContentTemplates[i] is { } make ? AddContent(make(), i == current) : null);
    }

    SceneObject AddContent(SceneObject content, bool isShown)
    {
        var group = content.Get<CanvasGroup>() ?? content.Add(new CanvasGroup());
        group.Alpha = isShown || crossFade == null ? 1 : 0;
        group.TakesHits = isShown || crossFade == null;
        content.IsActive = isShown || crossFade != null;
        (ContentParent ?? Object).AddChild(content);
        crossFade?.AddCanvasGroup(group);
        return content;
    }

    void OnToggled(bool isOn, int index)
    {
        if (contents.Count > 0 && index >= contents.Count)
            return;
        current = index;
        changes.OnNext((isOn, index));
        if (index >= contents.Count || contents[index] is not { } content)
            return;
        if (crossFade == null)
            content.IsActive = isOn;
        else if (isOn)
            crossFade.FadeIn(content.Get<CanvasGroup>()!, true);
    }

    /// <summary>Chooses a tab, as a tap on it does.</summary>
    public void TouchTab(int index) => GetToggles()[index].Tap();

    public void NextTab() => ChangeTab(1);

    public void PrevTab() => ChangeTab(-1);

    void ChangeTab(int offset)
    {
        var cycle = GetToggles().Where(static t => t.IsInteractable).ToList();
        if (cycle.Count > 0 && Group.On is { } on)
            cycle[(cycle.IndexOf(on) + offset + cycle.Count) % cycle.Count].Tap();
    }

    /// <summary>Locks or unlocks the bar.</summary>
    public void OnInterRactive(bool isTap)
    {
        foreach (var toggle in GetToggles().Take(6))
            toggle.IsInteractable = isTap;
    }

    // ---- looks: tabs stand side by side like sails

    public Vector2 PreferredSize => Vector2.Zero;

    public void Arrange()
    {
        var tabs = Object.Children.Where(static c => c.IsActive && c.Get<Toggle>() != null).ToList();
        var room = Rect.Size;
        float overlap = room.Y * Art.Interface.Look.Lean - 8;
        float width = (room.X + overlap * (tabs.Count - 1)) / Math.Max(tabs.Count, 1);
        for (int i = 0; i < tabs.Count; i++)
            Layouts.Place(tabs[i].Rect, new(MathF.Round(i * (width - overlap)), 0), new(MathF.Round(width), room.Y));
    }

    protected override void OnDestroyed() => changes.Dispose();
}
