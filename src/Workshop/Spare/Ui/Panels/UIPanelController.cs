namespace QV.UI;

/// <summary>
/// Panels that are shown and hidden by their type, above every screen. Each kind has a layer of its own; the darkening
/// below a panel is up to callers.
/// </summary>
public sealed class UIPanelController : QVSingletonComponent<UIPanelController>
{
    readonly Dictionary<ELayerType, UIPanelLayerController> layers = [];

    protected override void OnInit()
    {
        foreach (var type in new[] { ELayerType.View, ELayerType.Dialog })
        {
            var layer = new UIPanelLayerController();
            var root = Placement.Group($"{type}");
            root.Add(new Canvas { Order = CanvasOrder.Panels + (int)type });
            root.Add(layer);
            Object.AddChild(root);
            layers[type] = layer;
        }
    }

    public UIPanelLayerController? LayerOf(ELayerType type) => layers.GetValueOrDefault(type);

    /// <summary>Brings the panel to the front of its layer; the first time it is made.</summary>
    public T? OnShow<T>()
        where T : BaseUIPanelPresenter, new()
    {
        if (Get<T>() is { } there)
            return LayerOf(there.LayerType)!.OnShow(there);
        var made = new T();
        return LayerOf(made.LayerType)?.OnShow(made);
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
            layer.OnStackPanelDestroy();
    }
}
