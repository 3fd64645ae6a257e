using System.Diagnostics.CodeAnalysis;
using SkiaSharp;

namespace Engine;

/// <summary>Something that fills a picture: a canvas, or a camera's view of the world.</summary>
public interface ILayer
{
    /// <summary>Higher ones are drawn later, on top.</summary>
    int Order { get; }

    /// <summary>Where it draws; nothing means the window.</summary>
    Texture? Target { get; }

    /// <summary>As last prepared, it hides all layers below.</summary>
    bool IsOpaque => false;

    /// <summary>Gets ready for this frame; false when it looks as it did in the last.</summary>
    bool Prepare(Drawing drawing);

    void Draw(Drawing drawing);
}

/// <summary>The picture of the game: all layers in order, drawn only when something changed, and only there.</summary>
public sealed class Drawing(IRenderer renderer, Fonts fonts) : IDisposable
{
    /// <summary>When more of the window changes, it is drawn whole, which saves a copy.</summary>
    const float LargestPart = 0.75f;

    readonly List<ILayer> layers = [];
    readonly List<ILayer> window = [];
    readonly List<ILayer> renewed = [];
    ILayer? lastGround;
    (int, int) lastSize;
    bool isSpoiled = true;

    /// <summary>A copy of the window, where the window itself forgets its picture when it shows it.</summary>
    Texture? front;
    bool isFrontCurrent;
    bool wasPart;
    readonly Areas changes = new();

    public IRenderer Renderer { get; } = renderer;
    public Pages Pages { get; } = new(renderer);
    public GlyphPages Glyphs { get; } = new(renderer);
    public Fonts Fonts { get; } = fonts;
    public Color Background { get; set; } = Color.Black;

    /// <summary>What cameras see.</summary>
    public World World { get; } = new();

    /// <summary>The window's size in pixels at the start of this frame.</summary>
    public (int Width, int Height) Size { get; private set; } = renderer.Size;
    public float Density { get; private set; } = renderer.Density;

    /// <summary>Nobody sees the window: canvases are laid out and textures kept current, but the window is not drawn.</summary>
    public bool IsHidden { get; set; }

    /// <summary>Something opaque hides the screen, such as the curtain between two scenes.</summary>
    public bool IsCovered => lastGround != null;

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
        Size = Renderer.Size;
        Density = Renderer.Density;
        if (Size == lastSize)
            return;
        lastSize = Size;
        Spoil();
        Resized?.Invoke();
    }

    public void Draw()
    {
        layers.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        window.Clear();
        renewed.Clear();
        ILayer? ground = null;
        foreach (var layer in layers)
            if (layer.Target != null)
            {
                if (layer.Prepare(this))
                    layer.Draw(this);
            }
            else
            {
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
        Pages.Recycle();
        isSpoiled |= IsHidden || ground != lastGround;
        lastGround = ground;
        if (IsHidden)
            return;
        int still = isSpoiled ? 0 : window.Count;
        var whole = new Rect(0, 0, Size.Width, Size.Height);
        changes.Clear();
        if (isSpoiled)
            changes.Add(whole);
        for (int i = 0; i < window.Count; i++)
            if (window[i] is Canvas ? renewed.Contains(window[i]) : window[i].Prepare(this))
            {
                still = Math.Min(still, i);
                if (window[i] is Canvas canvas)
                    changes.Add(canvas.Changes);
                else
                    changes.Add(whole);
            }
        if (changes.IsEmpty)
        {
            backing.Rest(this, window);
            return;
        }
        isSpoiled = false;
        changes.Part();
        bool isPart = changes.Size <= LargestPart * whole.Width * whole.Height;
        DrawWindow(backing.Take(this, window, still), whole, isPart);
        if (isPart && Renderer.HasLostWindow)
        {
            // The part would show alone, on black. The next frame draws everything in the new size.
            isSpoiled = true;
            return;
        }
        Renderer.Present();
        Drawn++;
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

    /// <summary>Makes a target as large as the window, unless it is already.</summary>
    internal void Fit([NotNull] ref Texture? target)
    {
        if (target is { } old && (old.Width, old.Height) == Size)
            return;
        if (target != null)
            Renderer.Release(target);
        target = Renderer.CreateTarget(Size.Width, Size.Height, isLikeWindow: true);
    }

    readonly Backing backing = new();

    /// <summary>The last picture of all layers below an order, small and soft: a ground for what lies above them.</summary>
    /// <param name="shrink">How many pixels of the window become one.</param>
    public SKBitmap Soften(int belowOrder, int shrink = 8, float blur = 2.5f)
    {
        var (width, height) = Size;
        var target = Renderer.CreateTarget(width, height);
        layers.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        var below = layers.FindAll(layer => layer.Target == null && layer.Order < belowOrder);
        // A layer that is prepared here reports no change later in this frame, so the window has to be drawn anew.
        foreach (var layer in below)
            isSpoiled |= layer.Prepare(this);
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

/// <summary>
/// One picture of the lowest layers that stand still while something above them moves, so that they are not drawn over and over.
/// It is painted where it is first needed: hardly any frame draws more than it would without it.
/// </summary>
sealed class Backing
{
    const int Patience = 1;
    const int Tiles = 8;
    const int SlowestMove = 8;
    readonly List<ILayer> held = [];
    Texture? target;

    /// <summary>The list for which the picture was painted ahead.</summary>
    ILayer? awaited;

    /// <summary>One bit for each tile that is painted, row by row.</summary>
    ulong painted;
    int standing;
    int lastLowest;
    int frames;
    (int Earlier, int Now) lowest = (int.MaxValue, int.MaxValue);

    public Texture? Target => target;

    /// <summary>A frame passes in which nothing moves: time to paint a part of what will lie below a list when it scrolls.</summary>
    public void Rest(Drawing drawing, List<ILayer> layers)
    {
        Lowest(int.MaxValue);
        int count = layers.FindIndex(static layer => layer is Canvas { Scrolls: true });
        if (count <= 0)
            return;
        if (layers[count] != awaited)
        {
            awaited = layers[count];
            Hold(drawing, layers, count);
        }
        if (held.Count != count || painted == ulong.MaxValue)
            return;
        int row = BitOperations.TrailingZeroCount(~painted) / Tiles;
        Fill(drawing, new(0, (row + 0.5f) * target!.Height / Tiles, target.Width, 1));
        drawing.Renderer.Flush();
    }

    void Hold(Drawing drawing, List<ILayer> layers, int count)
    {
        held.Clear();
        for (int i = 0; i < count; i++)
            held.Add(layers[i]);
        drawing.Fit(ref target);
        painted = 0;
    }

    /// <summary>How many layers the picture stands for in this frame.</summary>
    public int Take(Drawing drawing, List<ILayer> layers, int still)
    {
        if (held.Count > still || !Same(layers))
            held.Clear();
        int count = Lowest(still);
        standing = count == lastLowest ? standing + 1 : 0;
        lastLowest = count;
        if (standing < Patience || AreEmpty(layers, held.Count, count))
            return held.Count;
        Hold(drawing, layers, count);
        return count;
    }

    /// <summary>Paints what an area still lacks.</summary>
    public void Fill(Drawing drawing, Rect area)
    {
        int width = target!.Width;
        int height = target.Height;
        int left = Tiles;
        int right = 0;
        int top = Tiles;
        int bottom = 0;
        for (int row = (int)area.Y * Tiles / height; row < Tiles && row * height < area.Top * Tiles; row++)
        for (int column = (int)area.X * Tiles / width; column < Tiles && column * width < area.Right * Tiles; column++)
            if ((painted >> row * Tiles + column & 1) == 0)
            {
                left = Math.Min(left, column);
                right = Math.Max(right, column + 1);
                top = Math.Min(top, row);
                bottom = Math.Max(bottom, row + 1);
            }
        if (left >= right)
            return;
        for (int row = top; row < bottom; row++)
        for (int column = left; column < right; column++)
            painted |= 1UL << row * Tiles + column;
        var from = new Vector2(left * width / Tiles, top * height / Tiles);
        // Tiles that are no whole pixels reach into the next ones.
        var to = new Vector2((right * width + Tiles - 1) / Tiles, (bottom * height + Tiles - 1) / Tiles);
        drawing.Renderer.Begin(target, drawing.Background, Rect.Between(from, to));
        foreach (var layer in held)
            layer.Draw(drawing);
    }

    /// <summary>What moves slowly changes only in some frames, and still does not stand.</summary>
    int Lowest(int still)
    {
        if (++frames % SlowestMove == 0)
            lowest = (lowest.Now, int.MaxValue);
        lowest.Now = Math.Min(lowest.Now, still);
        return Math.Min(lowest.Earlier, lowest.Now);
    }

    /// <summary>A picture of nothing would cost a full-screen pass in place of a clear.</summary>
    static bool AreEmpty(List<ILayer> layers, int first, int end)
    {
        for (int i = first; i < end; i++)
            if (layers[i] is not Canvas { IsEmpty: true })
                return false;
        return true;
    }

    bool Same(List<ILayer> layers)
    {
        for (int i = 0; i < held.Count; i++)
            if (held[i] != layers[i])
                return false;
        return true;
    }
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
    public static SceneObject? ObjectAt(Vector2 point)
    {
        for (int i = Drawing.Layers.Count - 1; i >= 0; i--)
            if (
                Drawing.Layers[i] is Canvas { Target: null, TakesHits: true } canvas
                && canvas.ObjectAt(canvas.FromScreen(point)) is { } hit
            )
                return hit;
        return null;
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
