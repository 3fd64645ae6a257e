namespace QV.UI;

public enum ELayerType
{
    None = 0,
    View = 1,
    Dialog = 2,
}

/// <summary>Base of the panels that <c>UIPanelController</c> shows. A panel brings its own looks.</summary>
public abstract class BaseUIPanelPresenter : UIComponentBase
{
    /// <summary>A panel without a layer cannot be shown by type.</summary>
    public virtual ELayerType LayerType => ELayerType.None;

    public virtual void OnShow() { }

    /// <summary>Ends when the panel's own way out is done; it is destroyed then.</summary>
    public virtual Task OnHide() => Task.CompletedTask;
}
