namespace Engine;

public enum PixelKind
{
    /// <summary>Four bytes, colour multiplied by alpha.</summary>
    Rgba,

    /// <summary>Two bytes: how much a glyph covers, and how much it does with its outline.</summary>
    Glyphs,
}

/// <summary>Pixels that the renderer keeps. Row 0 is the top one, for pictures and drawn targets alike.</summary>
public sealed class Texture(int id, int width, int height, PixelKind kind)
{
    /// <summary>The renderer's own number for it.</summary>
    public int Id { get; } = id;
    public int Width { get; } = width;
    public int Height { get; } = height;
    public PixelKind Kind { get; } = kind;

    public bool IsReleased { get; set; }

    /// <summary>Raised whenever something new was drawn into it, so that those who show it know.</summary>
    public int Version { get; set; }

    /// <summary>Enlarged, its pixels are not smoothed.</summary>
    public bool HasSquarePixels { get; set; }

    /// <summary>It holds one finished picture, which is never written over.</summary>
    public bool IsStill { get; set; }

    /// <summary>The picture is shown much smaller than it is and would lose thin lines, so the renderer makes mipmaps for it.</summary>
    public bool NeedsSmallerCopies { get; set; }

    /// <summary>The distances of what is drawn are kept too, for effects that need them.</summary>
    public bool KeepsDepth { get; set; }
}

/// <summary>
/// The little that drawing needs from a graphics device. Everything else (batching, pages, text, layout) happens before
/// and is the same with a window, without one, and in tests.
/// </summary>
public interface IRenderer : IDisposable
{
    /// <summary>The window's picture in pixels.</summary>
    (int Width, int Height) Size { get; }

    /// <summary>Pixels for each unit of the system's interface: 2 on a display with double density.</summary>
    float Density { get; }

    /// <summary>The processor does the drawing, so every pixel is expensive.</summary>
    bool IsSoftware => false;

    Texture CreateTexture(int width, int height, PixelKind kind);

    /// <summary>
    /// Makes a texture to draw into; <paramref name="hasDepth"/> for views of the 3D world, with several
    /// <paramref name="samples"/> for each pixel when edges shall be smooth. One that <paramref name="isLikeWindow"/> may lack
    /// the alpha, and is copied to the window faster.
    /// </summary>
    Texture CreateTarget(int width, int height, bool hasDepth = false, int samples = 0, bool isLikeWindow = false);

    /// <summary>Makes a texture for things of the world: it stays calm in the distance and may repeat sideways.</summary>
    Texture CreateSurface(int width, int height, ReadOnlySpan<byte> pixels, bool repeats);

    /// <summary>Takes the corners that stay as they are, and triangles as indices; without those, corners count in their order.</summary>
    Mesh CreateMesh(VertexLayout layout, ReadOnlySpan<byte> still, ReadOnlySpan<ushort> triangles);

    void Write(Texture texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels);
    void Release(Texture texture);

    /// <summary>Writes the moving part of a mesh's corners.</summary>
    void Write(Mesh mesh, ReadOnlySpan<byte> moving);
    void Release(Mesh mesh);

    /// <summary>Starts drawing into a target, or the window when there is none. A colour clears it first.</summary>
    /// <param name="area">What lies outside stays as it is. In pixels from the top left.</param>
    void Begin(Texture? target, Color? clear, Rect? area = null);

    /// <summary>Copies an area of a target to the same place of what was begun last, which is as large.</summary>
    void Copy(Texture target, Rect area);

    /// <summary>Draws all commands of a list into what was begun last.</summary>
    void Draw(DrawList list);

    /// <summary>
    /// Starts on the ground and scenery of a view while its people are still being posed. A software renderer then works on
    /// several threads that would be idle; others leave it to <see cref="Draw(WorldView)"/>, which draws what is left.
    /// </summary>
    void DrawAhead(WorldView view) { }

    /// <summary>Draws a camera's view into the target that was begun last.</summary>
    void Draw(WorldView view);

    /// <summary>Reads a target, or the window, as rows of four bytes from the top.</summary>
    byte[] Read(Texture? target);

    /// <summary>Shows what was drawn into the window.</summary>
    void Present();

    /// <summary>Has the driver begin with what it was asked for, and does not wait for it.</summary>
    void Flush() { }

    /// <summary>The window still holds its picture after it was shown, so only what changes needs to be drawn.</summary>
    bool KeepsWindow => false;

    /// <summary>The system has resized the window since it was last measured, and what it kept is gone.</summary>
    bool HasLostWindow => false;
}

/// <summary>A renderer that draws nothing and remembers what it was asked: for tests and for runs without a screen.</summary>
public sealed class RecordingRenderer(int width = 1280, int height = 720) : IRenderer
{
    int lastId;

    public (int Width, int Height) Size { get; set; } = (width, height);
    public float Density { get; set; } = 1;
    public bool HasLostWindow { get; set; }
    public int Draws { get; private set; }
    public int Presented { get; private set; }
    public int LiveTextures { get; private set; }
    public int LiveMeshes { get; private set; }

    /// <summary>The view of the world that was drawn last; passes over a whole picture do not count.</summary>
    public WorldView? View { get; private set; }

    public Texture CreateTexture(int width, int height, PixelKind kind) => Make(width, height, kind);

    public Texture CreateTarget(int width, int height, bool hasDepth, int samples, bool isLikeWindow) =>
        Make(width, height, PixelKind.Rgba);

    public Texture CreateSurface(int width, int height, ReadOnlySpan<byte> pixels, bool repeats) => Make(width, height, PixelKind.Rgba);

    public Mesh CreateMesh(VertexLayout layout, ReadOnlySpan<byte> still, ReadOnlySpan<ushort> triangles)
    {
        LiveMeshes++;
        return new(++lastId, layout);
    }

    public void Write(Mesh mesh, ReadOnlySpan<byte> moving) { }

    public void Release(Mesh mesh)
    {
        if (!mesh.IsReleased)
            LiveMeshes--;
        mesh.IsReleased = true;
    }

    Texture Make(int width, int height, PixelKind kind)
    {
        LiveTextures++;
        return new(++lastId, width, height, kind);
    }

    public void Write(Texture texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) { }

    public void Release(Texture texture)
    {
        if (!texture.IsReleased)
            LiveTextures--;
        texture.IsReleased = true;
    }

    /// <summary>What was last drawn into in a part only.</summary>
    public Rect? Area { get; private set; }

    public void Begin(Texture? target, Color? clear, Rect? area) => Area = area ?? Area;

    public void Copy(Texture target, Rect area) { }

    public void Draw(DrawList list) => Draws++;

    public void Draw(WorldView view)
    {
        View = view.ToPicture.IsIdentity ? View : view;
        Draws++;
    }

    public byte[] Read(Texture? target) => new byte[4 * (target is { } t ? t.Width * t.Height : Size.Width * Size.Height)];

    public void Present() => Presented++;

    public void Dispose() { }
}
