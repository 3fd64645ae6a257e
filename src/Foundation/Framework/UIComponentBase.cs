namespace Tollbeck;

/// <summary>Base of dialogs, panels, list cells and other parts of the interface that bring their own objects.</summary>
public abstract class UIComponentBase : SceneView
{
    /// <summary>Unlike <see cref="Component.Rect"/> it can be read before the part is placed: the part is built then.</summary>
    public RectTransform RectTransform => Open().Rect;
}
