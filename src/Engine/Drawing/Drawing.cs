namespace Engine;

/// <summary>Something that fills a picture: a canvas, or a camera's view of the world.</summary>
public interface ILayer
{
    /// <summary>Higher ones are drawn later, on top.</summary>
    int Order { get; }

    /// <summary>Where it draws; nothing means the window.</summary>
    Texture? Target { get; }

    /// <summary>Gets ready for this frame; false when it looks as it did in the last.</summary>
    bool Prepare(Drawing drawing);

    void Draw(Drawing drawing);
}

/// <summary>The picture of the game: all layers in order, drawn only when something changed.</summary>
public sealed class Drawing(IRenderer renderer) : IDisposable
{
    readonly List<ILayer> layers = [];
    (int, int) lastSize;
    bool isSpoiled = true;

    public IRenderer Renderer { get; } = renderer;
    public Pages Pages { get; } = new(renderer);
    public GlyphPages Glyphs { get; } = new(renderer);
    public Fonts Fonts { get; } = new();
    public Color Background { get; set; } = Color.Black;

    /// <summary>The window's size in pixels at the start of this frame.</summary>
    public (int Width, int Height) Size { get; private set; } = renderer.Size;
    public float Density { get; private set; } = renderer.Density;

    /// <summary>Frames in which anything was drawn.</summary>
    public long Drawn { get; private set; }
    public event Action? Resized;
    public IReadOnlyList<ILayer> Layers => layers;

    public void Add(ILayer layer)
    {
        layers.Add(layer);
        Spoil();
    }

    public void Remove(ILayer layer)
    {
        layers.Remove(layer);
        Spoil();
    }

    /// <summary>Draws everything anew in this frame.</summary>
    public void Spoil() => isSpoiled = true;

    /// <summary>Has every canvas paint itself anew: what their lists point to is gone.</summary>
    public void SpoilLists()
    {
        foreach (var layer in layers)
            (layer as Canvas)?.MarkChanged();
        Spoil();
    }

    internal void Measure()
    {
        (Size, Density) = (Renderer.Size, Renderer.Density);
        if (Size == lastSize)
            return;
        lastSize = Size;
        Spoil();
        Resized?.Invoke();
    }

    public void Draw()
    {
        layers.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        bool changed = isSpoiled;
        foreach (var layer in layers)
        {
            if (!layer.Prepare(this))
                continue;
            if (layer.Target != null)
                layer.Draw(this);
            changed = true;
        }
        if (!changed)
            return;
        isSpoiled = false;
        Renderer.Begin(null, Background);
        foreach (var layer in layers)
            if (layer.Target == null)
                layer.Draw(this);
        Renderer.Present();
        Drawn++;
    }

    public void Dispose() => Renderer.Dispose();
}

/// <summary>The window, as game code sees it: pixels from the bottom left.</summary>
public static class Screen
{
    static Drawing Drawing => App.Current.Drawing;

    public static int Width => Drawing.Size.Width;
    public static int Height => Drawing.Size.Height;
    public static Vector2 Size => new(Width, Height);
    public static float Density => Drawing.Density;

    /// <summary>The topmost object of any canvas that takes hits at this point.</summary>
    public static SceneObject? ObjectAt(Vector2 point) => ObjectsAt(point).FirstOrDefault();

    /// <summary>All objects that take hits at this point, topmost first.</summary>
    public static IEnumerable<SceneObject> ObjectsAt(Vector2 point)
    {
        for (int i = Drawing.Layers.Count - 1; i >= 0; i--)
            if (Drawing.Layers[i] is Canvas { Target: null, TakesHits: true } canvas)
                foreach (var hit in canvas.ObjectsAt(canvas.FromScreen(point)))
                    yield return hit;
    }

    /// <summary>From a screen point to the object's own coordinates.</summary>
    public static Vector2 ToLocal(Vector2 point, SceneObject node)
    {
        var world = node.Canvas?.FromScreen(point) ?? point;
        var local = node.Transform.ToLocal(new(world, node.Transform.Position.Z));
        return new(local.X, local.Y);
    }

    /// <summary>From a point of the world, as the object's canvas shows it, to the screen.</summary>
    public static Vector2 FromWorld(Vector3 world, SceneObject node) =>
        node.Canvas?.ToScreen(new(world.X, world.Y)) ?? new(world.X, world.Y);
}
