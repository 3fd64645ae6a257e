namespace Engine;

public enum PixelKind
{
    /// <summary>Four bytes, colour multiplied by alpha.</summary>
    Rgba,

    /// <summary>Two bytes: the coverage of a glyph without and with its outline.</summary>
    Glyphs,
}

/// <summary>Pixels that the renderer stores. Row 0 is the top one, also in textures that are drawn into.</summary>
public sealed class Texture(int id, int width, int height, PixelKind kind)
{
    /// <summary>The renderer's id of the texture.</summary>
    public int Id { get; } = id;
    public int Width { get; } = width;
    public int Height { get; } = height;
    public PixelKind Kind { get; } = kind;

    public bool IsReleased { get; set; }

    /// <summary>Must be increased when something is drawn into the texture, so that canvases that show it are redrawn.</summary>
    public int Version { get; set; }

    /// <summary>True if pixels are not smoothed when enlarged.</summary>
    public bool HasSquarePixels { get; set; }

    /// <summary>True if the picture is finished and never changes.</summary>
    public bool IsStill { get; set; }

    /// <summary>The picture is shown much smaller than it is and would lose thin lines, so the renderer makes mipmaps for it.</summary>
    public bool NeedsMipmaps { get; set; }

    /// <summary>True if the depth buffer is kept too, for effects that need it.</summary>
    public bool KeepsDepth { get; set; }
}

/// <summary>
/// The few functions that drawing needs from a graphics device. Batching, texture pages, text and layout are done before, and work the same
/// with a window, without one, and in tests.
/// </summary>
public interface IRenderer : IDisposable
{
    /// <summary>The window's size in pixels.</summary>
    (int Width, int Height) Size { get; }

    /// <summary>Pixels for each unit of the system's interface: 2 on a display with double density.</summary>
    float Density { get; }

    /// <summary>True if the processor does the drawing, so that every pixel is expensive.</summary>
    bool IsSoftware => false;

    Texture CreateTexture(int width, int height, PixelKind kind);

    /// <summary>
    /// Creates a texture to draw into. <paramref name="hasDepth"/> is for views of the 3D world; several <paramref name="samples"/> for
    /// each pixel smooth the edges. With <paramref name="isLikeWindow"/> it has the window's format, which is copied faster but may have no
    /// alpha.
    /// </summary>
    Texture CreateTarget(int width, int height, bool hasDepth = false, int samples = 0, bool isLikeWindow = false);

    /// <summary>Creates a texture for 3D objects, with mipmaps. It may repeat horizontally.</summary>
    Texture CreateSurface(int width, int height, ReadOnlySpan<byte> pixels, bool repeats);

    /// <summary>
    /// Creates a mesh from the unchanging part of its vertices and its triangles, as indices. Without indices, the vertices are used in
    /// order.
    /// </summary>
    Mesh CreateMesh(VertexLayout layout, ReadOnlySpan<byte> still, ReadOnlySpan<ushort> triangles);

    void Write(Texture texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels);
    void Release(Texture texture);

    /// <summary>Writes the changing part of a mesh's vertices.</summary>
    void Write(Mesh mesh, ReadOnlySpan<byte> moving);
    void Release(Mesh mesh);

    /// <summary>Starts drawing into a target, or into the window if it is null. The target is cleared first if a colour is given.</summary>
    /// <param name="area">The area to draw, in pixels from the top left. Everything outside stays unchanged.</param>
    void Begin(Texture? target, Color? clear, Rect? area = null);

    /// <summary>Copies an area of a texture to the same position in the current target, which has the same size.</summary>
    void Copy(Texture target, Rect area);

    /// <summary>Draws all commands of a list into the current target.</summary>
    void Draw(DrawList list);

    /// <summary>
    /// Starts drawing the ground and scenery of a view while the people in it are still being posed, because a software renderer has idle
    /// threads then. Other renderers draw everything in <see cref="Draw(WorldView)"/>.
    /// </summary>
    void DrawAhead(WorldView view) { }

    /// <summary>Draws a camera's view into the current target.</summary>
    void Draw(WorldView view);

    /// <summary>Reads the pixels of a target, or of the window if it is null, as rows of four bytes from the top.</summary>
    byte[] Read(Texture? target);

    /// <summary>Presents the window's new picture.</summary>
    void Present();

    /// <summary>Tells the driver to start with the commands so far, without waiting for it.</summary>
    void Flush() { }

    /// <summary>True if the window keeps its picture after it is presented, so that only changes need to be drawn.</summary>
    bool KeepsWindow => false;

    /// <summary>True if the system has resized the window since it was last measured, so that its picture is lost.</summary>
    bool HasLostWindow => false;
}

/// <summary>A renderer that draws nothing and records the calls, for tests and for runs without a screen.</summary>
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

    /// <summary>The last view of the 3D world, except for passes over a whole picture.</summary>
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

    /// <summary>The area of the last partial drawing.</summary>
    public Rect? Area { get; private set; }

    public void Begin(Texture? target, Color? clear, Rect? area) => Area = area ?? Area;

    public void Copy(Texture target, Rect area) { }

    /// <summary>True if anything was drawn with a texture that no longer exists.</summary>
    public bool HasDrawnReleased { get; private set; }

    public void Draw(DrawList list)
    {
        Draws++;
        for (int i = 0; i < list.Commands.Count; i++)
            HasDrawnReleased |= list.Commands[i].Texture.IsReleased;
    }

    public void Draw(WorldView view)
    {
        View = view.ToPicture.IsIdentity ? View : view;
        Draws++;
    }

    public byte[] Read(Texture? target) => new byte[4 * (target is { } t ? t.Width * t.Height : Size.Width * Size.Height)];

    public void Present() => Presented++;

    public void Dispose() { }
}
