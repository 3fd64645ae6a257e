namespace QV.UI;

public enum ELayerType
{
    None = 0,
    View = 1,
    Dialog = 2,
}

/// <summary>
/// Panels that are shown and hidden by their type, above every screen. Each kind has a layer of its own; the darkening
/// below a panel is up to callers.
/// </summary>
public sealed class UIPanelController : QVSingletonComponent<UIPanelController>
{
    readonly Dictionary<ELayerType, UIPanelLayer> layers = [];

    protected override void OnInit()
    {
        foreach (var type in new[] { ELayerType.View, ELayerType.Dialog })
        {
            var layer = new UIPanelLayer();
            var root = Placement.Group($"{type}");
            root.Add(new Canvas { Order = CanvasOrder.Panels + (int)type });
            root.Add(layer);
            Object.AddChild(root);
            layers[type] = layer;
        }
    }

    public UIPanelLayer? LayerOf(ELayerType type) => layers.GetValueOrDefault(type);

    /// <summary>Brings the panel to the front of its layer; the first time it is made.</summary>
    public T? OnShow<T>()
        where T : BaseUIPanelPresenter, new()
    {
        if (Get<T>() is { } there)
            return LayerOf(there.LayerType)!.Show(there);
        var made = new T();
        return LayerOf(made.LayerType)?.Show(made);
    }

    /// <summary>Lets the panel close itself, then takes it away.</summary>
    public async Task OnHide<T>()
        where T : BaseUIPanelPresenter
    {
        if (Get<T>() is not { } panel)
            return;
        await panel.OnHide();
        panel.Alive()?.Object.Destroy();
    }

    /// <summary>The same after it has sunk out of sight.</summary>
    public async Task OnHideAnimation<T>()
        where T : BaseUIPanelPresenter
    {
        if (Get<T>() is not { } panel)
            return;
        await panel.MoveYTo(-250, 0.5f, Ease.Linear).Play(panel.Lifetime);
        await OnHide<T>();
    }

    /// <summary>The panel of this type, the topmost layer first.</summary>
    public T? Get<T>()
        where T : BaseUIPanelPresenter =>
        layers.Values.Reverse().Select(static layer => layer.Get<T>()).FirstOrDefault(static p => p != null);

    public void OnAllHide()
    {
        foreach (var layer in layers.Values)
            layer.Clear();
    }
}

/// <summary>The panels of one kind, and the darkness that a caller may put below them.</summary>
public sealed class UIPanelLayer : Component
{
    const float Darkness = 0.6f,
        Seconds = 1;
    Image? mask;
    Tween? motion;

    IEnumerable<BaseUIPanelPresenter> Panels =>
        Object.Children.Select(static c => c.Get<BaseUIPanelPresenter>()).OfType<BaseUIPanelPresenter>();

    public bool HasPanels => Panels.Any();

    public T? Get<T>()
        where T : BaseUIPanelPresenter => Panels.OfType<T>().FirstOrDefault();

    internal T Show<T>(T panel)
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

    internal void Clear()
    {
        foreach (var panel in Panels.ToArray())
            panel.Object.Destroy();
        motion?.Kill();
        mask.Alive()?.Object.Destroy();
        mask = null;
    }

    /// <summary>Darkens what lies below the panels shown from now on.</summary>
    public void ShowMaskPanel()
    {
        if (mask.Alive() == null)
        {
            mask = Image("mask", null, Color.Black.Fade(0)).At(Edge.Fill);
            mask.TakesHits = true;
            Object.AddChild(mask);
        }
        mask!.Object.Place = Object.Children.Count;
        Fade(Darkness);
    }

    public void HideMaskPanel()
    {
        if (mask.Alive() is { } old)
            Fade(0).OnComplete(old.Object.Destroy);
        mask = null;
    }

    Tween Fade(float to)
    {
        var target = mask!;
        motion?.Kill();
        return motion = Tweens.To(() => target.Alpha, v => target.Alpha = v, to, Seconds).RealTime().Start();
    }
}
