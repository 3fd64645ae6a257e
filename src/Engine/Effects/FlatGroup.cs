namespace Engine;

/// <summary>
/// Fades its children as one picture, so that those below do not show through those above as they do in a
/// <see cref="CanvasGroup"/>. It holds a texture of the canvas's size only while it is partly transparent.
/// </summary>
public sealed class FlatGroup : Component, IAroundChildren
{
    readonly DrawList inner = new();
    DrawList? outer;
    Texture? target;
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
            Release();
        if (alpha >= 1)
            return;
        outer = painter.List;
        inner.Clear();
        inner.Size = outer.Size;
        painter.List = inner;
    }

    public void AfterChildren(Painter painter)
    {
        if (outer == null)
            return;
        painter.List = outer;
        outer = null;
        if (alpha <= 0 || inner.Commands.Count == 0)
            return;
        var renderer = App.Current.Drawing.Renderer;
        var (width, height) = inner.Size;
        if (target == null || (target.Width, target.Height) != inner.Size)
        {
            Release();
            target = renderer.CreateTarget(width, height);
        }
        renderer.Begin(target, Color.Clear);
        renderer.Draw(inner);
        target.Version++;
        // The texture is in pixels from the top left, and the groups above have been applied to it.
        painter.Place = new(1, 0, 0, -1, 0, height);
        painter.Alpha = 1;
        painter.Draw(new Picture(target, new(0, 0, 1, 1), width, height), new(0, 0, width, height), Color.White.Fade(alpha));
    }

    public bool LetsThrough(Vector2 local) => alpha > 0;

    void Release()
    {
        if (target != null)
            App.Current.Drawing.Renderer.Release(target);
        target = null;
    }

    protected override void OnDisabled() => Release();
}
