using System.Diagnostics.CodeAnalysis;
using SkiaSharp;

namespace Engine;

/// <summary>A part of the picture: a canvas, or a camera's view of the world.</summary>
public interface ILayer
{
    /// <summary>Layers with a higher order are drawn on top.</summary>
    int Order { get; }

    /// <summary>The texture to draw into; null for the window.</summary>
    Texture? Target { get; }

    /// <summary>True if the layer hides all layers below it, as of the last <see cref="Prepare"/>.</summary>
    bool IsOpaque => false;

    /// <summary>Updates the layer for this frame. Returns false when it looks as it did in the last one.</summary>
    bool Prepare(Drawing drawing);

    void Draw(Drawing drawing);
}

/// <summary>Draws all layers in order. Only the changed parts of the window are drawn, and nothing if there is no change.</summary>
public sealed class Drawing(IRenderer renderer, Fonts fonts) : IDisposable
{
    /// <summary>If a larger part of the window changes, all of it is drawn, which saves a copy.</summary>
    const float LargestPart = 0.75f;

    /// <summary>
    /// The number of pictures in a row that are dropped because the window was resized meanwhile. While the player drags its edge, that
    /// can happen to all of them, and the window must not stand still.
    /// </summary>
    const int MostLatePictures = 3;

    readonly List<ILayer> layers = [];
    readonly List<ILayer> window = [];
    readonly List<ILayer> renewed = [];
    readonly Areas changes = new();
    readonly Backing backing = new();
    ILayer? lastGround;
    (int, int) lastSize;
    bool redrawsAll = true;
    int latePictures;

    /// <summary>A copy of the window, for renderers whose window loses its picture when it is presented.</summary>
    Texture? front;
    bool isFrontCurrent;
    bool wasPart;

    public IRenderer Renderer { get; } = renderer;
    public Pages Pages { get; } = new(renderer);
    public GlyphPages Glyphs { get; } = new(renderer);
    public Fonts Fonts { get; } = fonts;
    public Color Background { get; set; } = Color.Black;

    /// <summary>The 3D objects that cameras draw.</summary>
    public World World { get; } = new();

    /// <summary>The window's size in pixels at the start of this frame.</summary>
    public (int Width, int Height) Size { get; private set; } = renderer.Size;
    public float Density { get; private set; } = renderer.Density;

    /// <summary>True while the window cannot be seen. Canvases are still laid out and textures updated, but the window is not drawn.</summary>
    public bool IsHidden { get; set; }

    /// <summary>True while an opaque layer hides the others, such as the cover between two scenes.</summary>
    public bool IsCovered => lastGround != null;

    /// <summary>The number of frames in which anything was drawn.</summary>
    public long Drawn { get; private set; }
    public event Action? Resized;
    public IReadOnlyList<ILayer> Layers => layers;

    public void Add(ILayer layer)
    {
        layers.Add(layer);
        RedrawAll();
    }

    public void Remove(ILayer layer)
    {
        layers.Remove(layer);
        RedrawAll();
    }

    /// <summary>Redraws the whole window in this frame.</summary>
    public void RedrawAll() => redrawsAll = true;

    /// <summary>Lets every canvas paint itself again, because the textures in their lists no longer exist.</summary>
    public void RepaintAll()
    {
        foreach (var layer in layers)
            (layer as Canvas)?.MarkChanged();
        RedrawAll();
    }

    internal void Measure()
    {
        Size = Renderer.Size;
        Density = Renderer.Density;
        if (Size == lastSize)
            return;
        lastSize = Size;
        RedrawAll();
        Resized?.Invoke();
    }

    public void Draw()
    {
        int edition = Glyphs.Edition;
        int removed = Pages.RemovedCount;
        var ground = PrepareLayers();
        // The layers that came before glyphs or pictures were discarded would show other ones in their places.
        if (Glyphs.Edition != edition || Pages.RemovedCount != removed)
        {
            RedrawAll();
            ground = PrepareLayers();
        }
        Pages.Recycle();
        redrawsAll |= IsHidden || ground != lastGround;
        lastGround = ground;
        if (IsHidden)
            return;
        var whole = new Rect(0, 0, Size.Width, Size.Height);
        int still = FindChanges(whole);
        if (changes.IsEmpty)
        {
            backing.Rest(this, window);
            return;
        }
        if (Renderer.HasLostWindow && latePictures < MostLatePictures)
        {
            // A picture in the old size would leave a part of the window black, so the next frame draws everything in the new size. This
            // is decided before anything is drawn, because a driver keeps a buffer of the old size until its picture is presented.
            latePictures++;
            redrawsAll = true;
            return;
        }
        latePictures = 0;
        redrawsAll = false;
        changes.RemoveOverlaps();
        bool isPart = changes.Size <= LargestPart * whole.Width * whole.Height;
        DrawWindow(backing.Take(this, window, still), whole, isPart);
        Renderer.Present();
        Drawn++;
    }

    /// <summary>
    /// Draws the layers with their own target, and lists the visible layers of the window. Returns the opaque one at the bottom of these.
    /// </summary>
    ILayer? PrepareLayers()
    {
        layers.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        window.Clear();
        renewed.Clear();
        ILayer? ground = null;
        foreach (var layer in layers)
        {
            if (layer.Target != null)
            {
                if (layer.Prepare(this))
                    layer.Draw(this);
                continue;
            }
            // Canvases are laid out even when nobody sees them; cameras wait until it is known who does.
            if (layer is Canvas && layer.Prepare(this))
                renewed.Add(layer);
            if (layer.IsOpaque)
            {
                ground = layer;
                window.Clear();
            }
            window.Add(layer);
        }
        return ground;
    }

    /// <summary>Collects the changed areas. Returns how many of the lowest layers have not changed.</summary>
    int FindChanges(Rect whole)
    {
        int still = redrawsAll ? 0 : window.Count;
        changes.Clear();
        if (redrawsAll)
            changes.Add(whole);
        for (int i = 0; i < window.Count; i++)
        {
            var canvas = window[i] as Canvas;
            if (!(canvas != null ? renewed.Contains(canvas) : window[i].Prepare(this)))
                continue;
            still = Math.Min(still, i);
            if (canvas != null)
                changes.Add(canvas.Changes);
            else
                changes.Add(whole);
        }
        return still;
    }

    void DrawWindow(int first, Rect whole, bool isPart)
    {
        if (Renderer.KeepsWindow)
        {
            DrawLayers(null, isPart ? changes.All : [whole], first);
            return;
        }
        // One full frame between partial ones is drawn into the copy too, so that the next partial frame can use it.
        bool usesFront = isPart || (isFrontCurrent && wasPart);
        wasPart = isPart;
        if (!usesFront)
        {
            isFrontCurrent = false;
            DrawLayers(null, [whole], first);
            return;
        }
        Fit(ref front);
        DrawLayers(front, isPart && isFrontCurrent ? changes.All : [whole], first);
        isFrontCurrent = true;
        Renderer.Begin(null, null);
        Renderer.Copy(front, whole);
    }

    void DrawLayers(Texture? into, ReadOnlySpan<Rect> areas, int first)
    {
        if (first > 0)
        {
            foreach (var area in areas)
                backing.Fill(this, area);
            // All copies come first: a software driver finishes whatever was drawn before it copies.
            Renderer.Begin(into, null);
            foreach (var area in areas)
                Renderer.Copy(backing.Target!, area);
        }
        for (int a = 0; a < areas.Length; a++)
        {
            // Where areas overlap, see-through layers of the earlier one would count twice.
            if (first > 0 && Meets(areas[..a], areas[a]))
            {
                Renderer.Begin(into, null);
                Renderer.Copy(backing.Target!, areas[a]);
            }
            Renderer.Begin(into, first > 0 ? null : Background, areas[a]);
            for (int i = first; i < window.Count; i++)
                window[i].Draw(this);
        }
    }

    static bool Meets(ReadOnlySpan<Rect> areas, Rect area)
    {
        foreach (var other in areas)
            if (!other.Cut(area).IsEmpty)
                return true;
        return false;
    }

    /// <summary>Creates a target of the window's size, unless the given one has it.</summary>
    internal void Fit([NotNull] ref Texture? target)
    {
        if (target is { } old && (old.Width, old.Height) == Size)
            return;
        if (target != null)
            Renderer.Release(target);
        target = Renderer.CreateTarget(Size.Width, Size.Height, isLikeWindow: true);
    }

    /// <summary>A small, blurred picture of all layers below an order, as a background for the layers above.</summary>
    /// <param name="shrink">The number of pixels, in each direction, that become one.</param>
    public SKBitmap Soften(int belowOrder, int shrink = 8, float blur = 2.5f)
    {
        var (width, height) = Size;
        var target = Renderer.CreateTarget(width, height);
        layers.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        var below = layers.FindAll(layer => layer.Target == null && layer.Order < belowOrder);
        // A layer that is prepared here reports no change later in this frame, so the window has to be drawn anew.
        foreach (var layer in below)
            redrawsAll |= layer.Prepare(this);
        Renderer.Begin(target, Background);
        foreach (var layer in below)
            layer.Draw(this);
        var pixels = Renderer.Read(target);
        Renderer.Release(target);
        using var full = SKImage.FromPixelCopy(new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), pixels);
        var small = new SKBitmap(
            new SKImageInfo(Math.Max(width / shrink, 1), Math.Max(height / shrink, 1), SKColorType.Rgba8888, SKAlphaType.Premul)
        );
        using var canvas = new SKCanvas(small);
        var area = SKRect.Create(small.Width, small.Height);
        using var soft = SKImageFilter.CreateBlur(blur, blur, SKShaderTileMode.Clamp, null, area);
        using var paint = new SKPaint { ImageFilter = soft };
        canvas.DrawImage(full, area, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
        return small;
    }

    public void Dispose() => Renderer.Dispose();
}
