namespace Engine;

/// <summary>
/// Fades its children as one picture, so that those below do not show through those above as they do in a
/// <see cref="CanvasGroup"/>. It holds a texture of the canvas's size only while it is partly transparent.
/// </summary>
public sealed class FlatGroup : Component, IAroundChildren
{
    readonly FlatPicture picture = new();
    float alpha = 1;

    public float Alpha
    {
        get => alpha;
        set
        {
            alpha = Math.Clamp(value, 0, 1);
            if (IsRunning)
                Object.MarkRedraw();
        }
    }

    public void BeforeChildren(Painter painter)
    {
        if (alpha is 0 or 1 || Object.Children.Count == 0)
            picture.Release();
        if (alpha < 1)
            picture.Begin(painter);
    }

    public void AfterChildren(Painter painter) => picture.End(painter, alpha);

    public bool LetsThrough(Vector2 local) => alpha > 0;

    protected override void OnDisabled() => picture.Release();
}
