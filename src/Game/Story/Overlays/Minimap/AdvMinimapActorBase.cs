namespace QV.ADV;

/// <summary>Something that lies on the minimap. Positions count from the middle of its parent.</summary>
public abstract class AdvMinimapActorBase : UIComponentBase
{
    readonly Image icon = Make("Icon", new Image { IsEmptyHidden = true, TakesHits = false });
    readonly CanvasGroup canvasGroup = new();

    public Sprite? Icon
    {
        get => icon.Sprite;
        set => icon.Sprite = value;
    }

    public Vector2 Position
    {
        get => RectTransform.AnchoredPosition;
        set => RectTransform.AnchoredPosition = value;
    }

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Rotation
    {
        get => RectTransform.Turn;
        set => RectTransform.Turn = value;
    }

    public void SetAlpha(float alpha) => canvasGroup.Alpha = alpha;

    public float GetAlpha() => canvasGroup.Alpha;

    /// <summary>The actor's object: its icon, and further parts above it.</summary>
    protected SceneObject Actor(string name, float size, Sprite? sprite, params ReadOnlySpan<INode> parts)
    {
        Icon = sprite;
        return Group(name, [icon.At(Fill), .. parts]).With(canvasGroup).At(Center, 0, 0, size, size);
    }
}
