namespace Tollbeck;

/// <summary>Base of dialogs, panels, list cells and other parts of the interface that create their own objects.</summary>
public abstract class UIComponentBase : SceneView
{
    /// <summary>
    /// Unlike <see cref="Component.Rect"/>, it can be read before the part has been added to a parent. The part is then built first.
    /// </summary>
    public RectTransform RectTransform => Open().Rect;
}
