namespace QV.UI;

/// <summary>The panels of one layer, and the optional darkening below them.</summary>
public sealed class UIPanelLayerController : Component
{
    readonly MaskPanel maskPanel = new();

    IEnumerable<BaseUIPanelPresenter> Panels =>
        Object.Children.Select(static c => c.Get<BaseUIPanelPresenter>()).OfType<BaseUIPanelPresenter>();

    /// <summary>True if there is any panel, shown or hidden.</summary>
    public bool IsStack => Panels.Any();

    public bool Has(Type type) => Panels.Any(panel => panel.GetType() == type);

    public T? Get<T>()
        where T : BaseUIPanelPresenter => Panels.OfType<T>().FirstOrDefault();

    /// <summary>All panels with such a component that match the condition.</summary>
    public List<T> HasStackPanel<T>(Predicate<T>? uiPanel = null)
        where T : Component =>
        [.. Panels.Select(static panel => panel.Object.Get<T>()).OfType<T>().Where(part => uiPanel?.Invoke(part) ?? true)];

    protected override void OnAttached() => Object.AddChild(maskPanel.Open());

    internal T OnShow<T>(T panel)
        where T : BaseUIPanelPresenter
    {
        var root = panel.Open();
        if (root.Parent != Object)
            Object.AddChild(root);
        root.Place = Object.Children.Count;
        root.IsActive = true;
        App.Current.Input.Pointers.IgnoreRepeat();
        panel.OnShow();
        return panel;
    }

    /// <param name="isNotActiveOnly">Keeps the visible panels.</param>
    public void OnStackPanelDestroy(bool isNotActiveOnly = false)
    {
        foreach (var panel in Panels.Where(panel => !isNotActiveOnly || !panel.Object.IsActive).ToArray())
            panel.Object.Destroy();
        if (!IsStack)
            TweenKillMaskPanel();
    }

    /// <summary>Darkens the screen below the panels that are shown from now on.</summary>
    public void ShowMaskPanel()
    {
        maskPanel.Open().Place = Object.Children.Count;
        maskPanel.OpenMaskAnimation();
    }

    public void HideMaskPanel() => maskPanel.HideMaskAnimation();

    /// <summary>Removes the darkening without an animation.</summary>
    public void TweenKillMaskPanel() => maskPanel.TweenKill();
}
