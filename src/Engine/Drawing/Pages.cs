using SkiaSharp;

namespace Engine;

/// <summary>
/// Packs small pictures onto shared textures, so that a whole screen is drawn with a few calls. A page is emptied when
/// the last of its pictures is gone.
/// </summary>
public sealed class Pages(IRenderer renderer)
{
    const int PageSize = 2048,
        Largest = 1024,
        Gap = 2;

    sealed class Page(Texture texture)
    {
        public readonly Texture Texture = texture;
        public readonly List<(int Y, int Height, int Used)> Shelves = [];
        public int Pictures,
            Filled;
    }

    readonly List<Page> pages = [];
    Picture? white;

    /// <summary>A white spot, for plain colours.</summary>
    public Picture White => white ??= MakeWhite();

    public int Count => pages.Count;

    /// <summary>
    /// Makes sure that this many pages are empty. A new page takes a software driver some 50 ms, so a list that loads pictures
    /// while it scrolls asks for them before the screen is uncovered.
    /// </summary>
    public void Reserve(int count)
    {
        for (int empty = pages.Count(static page => page.Pictures == 0); empty < count; empty++)
            AddPage();
    }

    Page AddPage()
    {
        pages.Add(new(renderer.CreateTexture(PageSize, PageSize, PixelKind.Rgba)));
        return pages[^1];
    }

    public Picture Add(SKBitmap bitmap)
    {
        SKBitmap? copy = null;
        if (bitmap.ColorType != SKColorType.Rgba8888 || bitmap.AlphaType == SKAlphaType.Unpremul)
        {
            copy = new SKBitmap(new SKImageInfo(bitmap.Width, bitmap.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
            using var canvas = new SKCanvas(copy);
            canvas.Clear();
            canvas.DrawBitmap(bitmap, 0, 0, SKSamplingOptions.Default, null);
        }
        var source = copy ?? bitmap;
        try
        {
            return Add(source.GetPixelSpan(), source.RowBytes, source.Width, source.Height);
        }
        finally
        {
            copy?.Dispose();
        }
    }

    public Picture Add(ReadOnlySpan<byte> pixels, int rowBytes, int width, int height)
    {
        var tight = Tighten(pixels, rowBytes, width, height);
        if (width > Largest || height > Largest)
        {
            var own = renderer.CreateTexture(width, height, PixelKind.Rgba);
            renderer.Write(own, 0, 0, width, height, tight);
            return new(own, new(0, 0, 1, 1), width, height);
        }
        var (page, x, y) = Place(width, height);
        renderer.Write(page.Texture, x, y, width, height, tight);
        const float unit = 1f / PageSize;
        return new(page.Texture, new(x * unit, y * unit, width * unit, height * unit), width, height);
    }

    static ReadOnlySpan<byte> Tighten(ReadOnlySpan<byte> pixels, int rowBytes, int width, int height)
    {
        int row = width * 4;
        if (rowBytes == row)
            return pixels[..(row * height)];
        var tight = new byte[row * height];
        for (int y = 0; y < height; y++)
            pixels.Slice(y * rowBytes, row).CopyTo(tight.AsSpan(y * row));
        return tight;
    }

    (Page Page, int X, int Y) Place(int width, int height)
    {
        foreach (var page in pages)
            if (TryPlace(page, width, height) is { } spot)
                return (page, spot.X, spot.Y);
        var fresh = AddPage();
        var (x, y) = TryPlace(fresh, width, height)!.Value;
        return (fresh, x, y);
    }

    static (int X, int Y)? TryPlace(Page page, int width, int height)
    {
        int best = -1;
        for (int i = 0; i < page.Shelves.Count; i++)
        {
            var shelf = page.Shelves[i];
            bool fits = height <= shelf.Height && shelf.Used + width + Gap <= PageSize;
            // A low picture on a high shelf wastes the room above it.
            if (fits && height * 3 >= shelf.Height * 2 && (best < 0 || shelf.Height < page.Shelves[best].Height))
                best = i;
        }
        if (best < 0)
        {
            int room = (height + 7) / 8 * 8;
            if (page.Filled + room + Gap > PageSize)
                return null;
            page.Shelves.Add((page.Filled + Gap, room, 0));
            page.Filled += room + Gap;
            best = page.Shelves.Count - 1;
        }
        var (y, high, used) = page.Shelves[best];
        page.Shelves[best] = (y, high, used + width + Gap);
        page.Pictures++;
        return (used + Gap, y);
    }

    public void Remove(Picture picture)
    {
        int at = pages.FindIndex(p => p.Texture == picture.Texture);
        if (at < 0)
        {
            renderer.Release(picture.Texture);
            return;
        }
        var page = pages[at];
        if (--page.Pictures > 0)
            return;
        // New pictures will stand where the old ones were.
        page.Texture.Version++;
        page.Shelves.Clear();
        page.Filled = 0;
        if (pages.Count > 1)
        {
            pages.RemoveAt(at);
            renderer.Release(page.Texture);
        }
    }

    Picture MakeWhite()
    {
        var pixels = new byte[8 * 8 * 4];
        Array.Fill(pixels, (byte)255);
        // The middle of the spot, so that smoothing never meets its edge.
        return Add(pixels, 32, 8, 8).Part(new(0.375f, 0.375f, 0.25f, 0.25f));
    }
}
