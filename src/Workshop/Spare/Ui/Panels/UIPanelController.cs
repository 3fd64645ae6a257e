namespace QV.UI;

/// <summary>
/// Shows and hides panels by their type, above every screen. Each kind has its own layer. The caller decides whether the screen below is
/// darkened.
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

    /// <summary>Shows the panel in front of its layer, and makes it if necessary.</summary>
    public T? OnShow<T>()
        where T : BaseUIPanelPresenter, new()
    {
        if (Get<T>() is { } there)
            return LayerOf(there.LayerType)!.OnShow(there);
        var made = new T();
        return LayerOf(made.LayerType)?.OnShow(made);
    }

    /// <summary>Closes the panel and then removes it.</summary>
    public async Task OnHide<T>()
        where T : BaseUIPanelPresenter
    {
        if (Get<T>() is not { } panel)
            return;
        await panel.OnHide();
        panel.Alive()?.Object.Destroy();
    }

    /// <summary>Moves the panel out of sight and then closes it.</summary>
    public async Task OnHideAnimation<T>()
        where T : BaseUIPanelPresenter
    {
        if (Get<T>() is not { } panel)
            return;
        await panel.MoveYTo(-250, 0.5f, Ease.Linear).Play(panel.Lifetime);
        await OnHide<T>();
    }

    /// <summary>The panel of this type; the topmost layer is searched first.</summary>
    public T? Get<T>()
        where T : BaseUIPanelPresenter =>
        layers.Values.Reverse().Select(static layer => layer.Get<T>()).FirstOrDefault(static p => p != null);

    public void OnAllHide()
    {
        foreach (var layer in layers.Values)
            layer.OnStackPanelDestroy();
    }
}
