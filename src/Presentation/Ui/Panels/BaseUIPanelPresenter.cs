namespace QV.UI;

public enum ELayerType
{
    None = 0,
    View = 1,
    Dialog = 2,
}

/// <summary>Base of the panels that <c>UIPanelController</c> shows.</summary>
public abstract class BaseUIPanelPresenter : UIComponentBase
{
    /// <summary>The panel's layer. A panel without one cannot be shown by type.</summary>
    public virtual ELayerType LayerType => ELayerType.None;

    public virtual void OnShow() { }

    /// <summary>Ends when the panel's closing animation has ended; then the panel is destroyed.</summary>
    public virtual Task OnHide() => Task.CompletedTask;
}
