namespace Engine;

public enum Fit
{
    /// <summary>The whole reference area stays visible; wider or higher windows show more.</summary>
    Expand,
    Width,
    Height,
}

/// <summary>
/// The root of a 2D picture made of rectangles. Its size is in units of a reference resolution, so that layouts fit all windows; graphics
/// are drawn at the window's real pixels. A canvas below another one only sets a drawing order of its own.
/// </summary>
public sealed partial class Canvas : Component, ILayer
{
    readonly DrawList list = new();
    Painter? painter;
    bool isChanged = true;
    (int, int) paintedSize;
    float paintedAlpha;
    int versions;
    int order;
    Texture? target;
    Vector2 reference = new(1920, 1080);
    Fit fit;

    /// <summary>Canvases with a higher order lie on top.</summary>
    public int Order
    {
        get => order;
        set => Change(ref order, value);
    }

    public Vector2 Reference
    {
        get => reference;
        set => Change(ref reference, value);
    }

    public Fit Fit
    {
        get => fit;
        set => Change(ref fit, value);
    }

    /// <summary>The texture to draw into, which is cleared first; null for the window.</summary>
    public Texture? Target
    {
        get => target;
        set => Change(ref target, value);
    }
    public bool TakesHits { get; set; } = true;

    /// <summary>True if a list on the canvas will scroll. The layers below are then painted in advance while nothing moves.</summary>
    public bool Scrolls { get; init; }

    /// <summary>Pixels per unit.</summary>
    public float Scale { get; private set; } = 1;

    void Change<T>(ref T field, T value)
    {
        field = value;
        Fill();
        isChanged = true;
        if (IsRunning)
            App.Current.Drawing.RedrawAll();
    }

    protected override void OnAttached() => Object.ClearCanvas();

    protected override void OnEnabled()
    {
        Fill();
        isChanged = true;
        App.Current.Drawing.Add(this);
        App.Current.Drawing.Resized += Fill;
    }

    protected override void OnDisabled()
    {
        App.Current.Drawing.Remove(this);
        App.Current.Drawing.Resized -= Fill;
    }

    internal bool IsEmpty => list.Commands.Count == 0;

    public void MarkChanged() => isChanged = true;

    (int Width, int Height) Pixels => target is { } t ? (t.Width, t.Height) : App.Current.Drawing.Size;

    /// <summary>The enclosing canvas. An inner canvas is laid out like any rectangle and only has a drawing order of its own.</summary>
    Canvas? Outer => Object.Parent?.Canvas;

    /// <summary>Sets the size to that of the window. The origin is the centre, and one unit is one unit of the world.</summary>
    void Fill()
    {
        if (!IsRunning || Object.Transform is not RectTransform rect)
            return;
        isChanged = true;
        if (Outer is { } outer)
        {
            Scale = outer.Scale;
            return;
        }
        var (width, height) = Pixels;
        float across = width / reference.X;
        float up = height / reference.Y;
        Scale = Math.Max(
            fit switch
            {
                Fit.Width => across,
                Fit.Height => up,
                _ => Math.Min(across, up),
            },
            0.01f
        );
        rect.AnchorMin = new(0.5f);
        rect.AnchorMax = new(0.5f);
        rect.Pivot = new(0.5f);
        rect.AnchoredPosition = Vector2.Zero;
        rect.SizeDelta = new(width / Scale, height / Scale);
    }

    public Vector2 FromScreen(Vector2 point)
    {
        var (width, height) = Pixels;
        return (point - new Vector2(width, height) / 2) / Scale;
    }

    public Vector2 ToScreen(Vector2 world)
    {
        var (width, height) = Pixels;
        return world * Scale + new Vector2(width, height) / 2;
    }

    bool ILayer.IsOpaque => list.IsOpaque;

    /// <summary>The areas that changed when it was last prepared, in pixels from the top left.</summary>
    internal Areas Changes { get; } = new();

    bool ILayer.Prepare(Drawing drawing)
    {
        float alpha = AlphaAbove(Object);
        if (!isChanged && paintedSize == Pixels && paintedAlpha == alpha && !HasOldCopies() && !HasLostPictures(drawing.Pages))
            return (UpdateVersions() | list.HasDelayedChanges) && (target != null || Differs());
        LayoutPass.Run(Object);
        isChanged = false;
        painted++;
        copied.Clear();
        paintedSize = Pixels;
        paintedAlpha = alpha;
        if (Outer is { } outer)
            Scale = outer.Scale;
        list.Clear();
        list.Size = Pixels;
        painter ??= new(list, drawing.Pages);
        painter.Scale = Scale;
        list.Filter = ColorFilter.Above(Object);
        Paint(painter, Object, Object, alpha, ToPixels);
        list.Join();
        UpdateVersions();
        return target != null || Differs();
    }

    bool HasLostPictures(Pages pages)
    {
        for (int i = 0; i < list.Commands.Count; i++)
            if (pages.HasLost(list.Commands[i].Texture))
                return true;
        return false;
    }

    /// <summary>Returns true if a texture that the list shows has been drawn into since the last call.</summary>
    bool UpdateVersions()
    {
        int sum = 0;
        for (int i = 0; i < list.Commands.Count; i++)
            sum += list.Commands[i].Texture.Version;
        bool isNew = sum != versions;
        versions = sum;
        return isNew;
    }

    /// <summary>Finds the changed areas of a canvas in the window, because only these are drawn.</summary>
    bool Differs()
    {
        Changes.Clear();
        list.TakeChanges(Changes, sparesFrames: App.Current.Drawing.Renderer.IsSoftware);
        return !Changes.IsEmpty;
    }

    static float AlphaAbove(SceneObject node)
    {
        float alpha = 1;
        for (var o = node.Parent; o != null; o = o.Parent)
            if (o.Get<CanvasGroup>() is { IsRunning: true } group)
            {
                alpha *= group.Alpha;
                if (group.IgnoresAbove)
                    break;
            }
        return alpha;
    }

    Matrix3x2 ToPixels => new(Scale, 0, 0, -Scale, Pixels.Width / 2f, Pixels.Height / 2f);

    static Matrix3x2 PlaceOf(SceneObject node, in Matrix3x2 toPixels)
    {
        var world = node.Transform.World;
        return new Matrix3x2(world.M11, world.M12, world.M21, world.M22, world.M41, world.M42) * toPixels;
    }

    /// <param name="top">The object where painting began. Canvases below it paint themselves.</param>
    static void Paint(Painter painter, SceneObject top, SceneObject node, float alpha, in Matrix3x2 toPixels)
    {
        if (!node.IsActiveInTree || (node != top && node.Get<Canvas>() is { IsRunning: true }))
            return;
        if (node.Get<CanvasGroup>() is { IsRunning: true } group)
            alpha = group.IgnoresAbove ? group.Alpha : alpha * group.Alpha;
        if (alpha <= 0.001f)
            return;
        painter.Place = PlaceOf(node, toPixels);
        painter.Alpha = alpha;
        var place = painter.Place;
        var outerFilter = painter.List.Filter;
        painter.List.Filter = ColorFilter.On(node, outerFilter);
        bool isWrapped = false;
        for (int i = 0; i < node.Components.Count; i++)
            if (node.Components[i] is { IsRunning: true } component)
            {
                if (component is Graphic graphic)
                {
                    painter.List.BeginCommand();
                    graphic.PaintInto(painter);
                }
                isWrapped |= component is IAroundChildren;
            }
        for (int i = 0; isWrapped && i < node.Components.Count; i++)
            if (node.Components[i] is IAroundChildren around && node.Components[i].IsRunning)
                around.BeforeChildren(painter);
        for (int i = 0; i < node.Children.Count; i++)
            Paint(painter, top, node.Children[i], alpha, toPixels);
        for (int i = node.Components.Count - 1; isWrapped && i >= 0; i--)
            if (node.Components[i] is IAroundChildren around && node.Components[i].IsRunning)
            {
                painter.Place = place;
                painter.Alpha = alpha;
                around.AfterChildren(painter);
            }
        painter.List.Filter = outerFilter;
    }

    void ILayer.Draw(Drawing drawing)
    {
        if (target != null)
        {
            drawing.Renderer.Begin(target, Color.Clear);
            target.Version++;
        }
        drawing.Renderer.Draw(list);
    }

    /// <summary>The topmost object that takes hits at a point of the canvas. It allocates nothing.</summary>
    public SceneObject? ObjectAt(Vector2 point) => Top(Object, point);

    SceneObject? Top(SceneObject node, Vector2 point)
    {
        if (!LetsThrough(node, point, out bool isHit))
            return null;
        for (int i = node.Children.Count - 1; i >= 0; i--)
            if (Top(node.Children[i], point) is { } hit)
                return hit;
        return isHit ? node : null;
    }

    /// <summary>False if a mask or group keeps hits at this point from the object and its children.</summary>
    bool LetsThrough(SceneObject node, Vector2 point, out bool isHit)
    {
        isHit = false;
        if (node != Object && node.Get<Canvas>() is { IsRunning: true })
            return false;
        if (!node.IsActiveInTree || node.Get<CanvasGroup>() is { IsRunning: true, TakesHits: false })
            return false;
        if (node.Transform is not RectTransform rect)
            return true;
        var at = rect.ToLocal(new(point, rect.Position.Z));
        var local = new Vector2(at.X, at.Y);
        for (int i = 0; i < node.Components.Count; i++)
        {
            var component = node.Components[i];
            if (!component.IsRunning)
                continue;
            if (component is IAroundChildren around && !around.LetsThrough(local))
                return false;
            isHit |= component is Graphic { TakesHits: true } graphic && graphic.IsHit(local);
        }
        return true;
    }
}

/// <summary>A component that changes how the children of its object are drawn, such as a mask.</summary>
public interface IAroundChildren
{
    void BeforeChildren(Painter painter);
    void AfterChildren(Painter painter);

    /// <summary>False if hits at this point, in the object's coordinates, do not reach the children.</summary>
    bool LetsThrough(Vector2 local);
}
