using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Packs small pictures into shared textures, called pages, so that a whole screen is drawn with few calls. The space of removed pictures
/// is used again, and a page without pictures is released.
/// </summary>
public sealed class Pages(IRenderer renderer)
{
    const int PageSize = 2048;
    const int Largest = 1024;
    static readonly byte[] ClearPixels = new byte[(Largest + 2) * 4];

    readonly List<Page> pages = [];
    readonly List<Picture> removed = [];
    uint[] halved = [];
    Picture? white;

    /// <summary>A white spot, for plain colours.</summary>
    public Picture White => white ??= MakeWhite();

    public int Count => pages.Count;

    /// <summary>
    /// Makes sure that there are this many empty pages. A software driver needs some 50 ms for a new page, so a list that loads pictures
    /// while it scrolls reserves them before the screen is uncovered.
    /// </summary>
    public void Reserve(int count)
    {
        for (int empty = pages.Count(static page => page.IsEmpty); empty < count; empty++)
            AddPage();
    }

    Page AddPage()
    {
        pages.Add(new(renderer.CreateTexture(PageSize, PageSize, PixelKind.Rgba)));
        return pages[^1];
    }

    public Picture Add(SKBitmap bitmap) =>
        Add(bitmap, static (pages, source) => pages.Add(source.GetPixelSpan(), source.RowBytes, source.Width, source.Height));

    /// <summary>Adds a picture after halving its size this many times.</summary>
    public Picture AddSmaller(SKBitmap bitmap, int halvings) =>
        Add(
            bitmap,
            (pages, source) =>
            {
                int width = source.Width;
                int height = source.Height;
                var pixels = MemoryMarshal.Cast<byte, uint>(Tighten(source.GetPixelSpan(), source.RowBytes, width, height));
                for (; halvings > 0; halvings--)
                    pixels = pages.Halve(pixels, ref width, ref height);
                return pages.Add(MemoryMarshal.AsBytes(pixels), width * 4, width, height);
            }
        );

    /// <summary>Halves a picture in both directions. The result is in <see cref="halved"/>, which may also be the source.</summary>
    ReadOnlySpan<uint> Halve(ReadOnlySpan<uint> pixels, scoped ref int width, scoped ref int height)
    {
        int halfWidth = width + 1 >> 1;
        int halfHeight = height + 1 >> 1;
        if (halved.Length < halfWidth * halfHeight)
            halved = new uint[halfWidth * halfHeight];
        var half = halved.AsSpan(0, halfWidth * halfHeight);
        for (int y = 0; y < halfHeight; y++)
        {
            var upper = pixels.Slice(y * 2 * width, width);
            var lower = pixels.Slice(Math.Min(y * 2 + 1, height - 1) * width, width);
            var row = half.Slice(y * halfWidth, halfWidth);
            // Handles two neighbouring pixels at once: each is averaged with the pixel diagonally below it.
            var above = MemoryMarshal.Cast<uint, ulong>(upper);
            var below = MemoryMarshal.Cast<uint, ulong>(lower);
            for (int x = 0; x < above.Length; x++)
            {
                ulong both = Mean(above[x], BitOperations.RotateLeft(below[x], 32));
                row[x] = (uint)Mean(both & uint.MaxValue, both >> 32);
            }
            if (width % 2 > 0)
                row[^1] = (uint)Mean(upper[^1], lower[^1]);
        }
        width = halfWidth;
        height = halfHeight;
        return half;

        // Averages all eight bytes at once.
        static ulong Mean(ulong a, ulong b) => (a & b) + ((a ^ b) >> 1 & 0x7F7F7F7F7F7F7F7F);
    }

    Picture Add(SKBitmap bitmap, Func<Pages, SKBitmap, Picture> add)
    {
        if (bitmap.ColorType == SKColorType.Rgba8888 && bitmap.AlphaType != SKAlphaType.Unpremul)
            return add(this, bitmap);
        using var copy = new SKBitmap(new SKImageInfo(bitmap.Width, bitmap.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(copy);
        canvas.Clear();
        canvas.DrawBitmap(bitmap, 0, 0, SKSamplingOptions.Default, null);
        return add(this, copy);
    }

    public Picture Add(ReadOnlySpan<byte> pixels, int rowBytes, int width, int height)
    {
        var tight = Tighten(pixels, rowBytes, width, height);
        if (width > Largest || height > Largest)
        {
            var own = renderer.CreateTexture(width, height, PixelKind.Rgba);
            renderer.Write(own, 0, 0, width, height, tight);
            own.IsStill = true;
            return new(own, new(0, 0, 1, 1), width, height) { Used = UsedPart(tight, width, height) };
        }
        var (texture, x, y) = Place(width + 2, height + 2);
        renderer.Write(texture, x + 1, y + 1, width, height, tight);
        ClearRim(texture, x, y, width + 2, height + 2);
        const float unit = 1f / PageSize;
        var uv = new Rect((x + 1) * unit, (y + 1) * unit, width * unit, height * unit);
        var used = UsedPart(tight, width, height);
        return new(texture, uv, width, height)
        {
            Used = new(uv.X + used.X * uv.Width, uv.Y + used.Y * uv.Height, used.Width * uv.Width, used.Height * uv.Height),
        };
    }

    /// <summary>The part that is not transparent, with a margin of one pixel for smoothing, as fractions from the top left.</summary>
    static Rect UsedPart(ReadOnlySpan<byte> bytes, int width, int height)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(bytes);
        int first = pixels.IndexOfAnyExcept(0u);
        if (first < 0)
            return default;
        int top = first / width;
        int bottom = pixels.LastIndexOfAnyExcept(0u) / width + 1;
        int left = width;
        int right = 0;
        for (int y = top; y < bottom; y++)
        {
            var row = pixels.Slice(y * width, width);
            if (row[..left].IndexOfAnyExcept(0u) is >= 0 and var start)
                left = start;
            right += row[right..].LastIndexOfAnyExcept(0u) + 1;
        }
        Vector2 size = new(width, height);
        return Rect.Between(
            new Vector2(Math.Max(left - 1, 0), Math.Max(top - 1, 0)) / size,
            new Vector2(Math.Min(right + 1, width), Math.Min(bottom + 1, height)) / size
        );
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

    /// <summary>Clears the pixels around a picture. Smoothing reads them, and an earlier picture may have left its colours there.</summary>
    void ClearRim(Texture texture, int x, int y, int width, int height)
    {
        renderer.Write(texture, x, y, width, 1, ClearPixels.AsSpan(0, width * 4));
        renderer.Write(texture, x, y + height - 1, width, 1, ClearPixels.AsSpan(0, width * 4));
        renderer.Write(texture, x, y, 1, height, ClearPixels.AsSpan(0, height * 4));
        renderer.Write(texture, x + width - 1, y, 1, height, ClearPixels.AsSpan(0, height * 4));
    }

    (Texture Texture, int X, int Y) Place(int width, int height)
    {
        // Waste some height of a row before a new page is added.
        foreach (bool mayWaste in (ReadOnlySpan<bool>)[false, true])
        foreach (var page in pages)
            if (page.Place(width, height, mayWaste) is { } spot)
                return (page.Texture, spot.X, spot.Y);
        var fresh = AddPage();
        var (x, y) = fresh.Place(width, height, mayWaste: false)!.Value;
        return (fresh.Texture, x, y);
    }

    /// <summary>Marks a picture as removed. Its space is free once all canvases have been prepared without it.</summary>
    public void Remove(Picture picture) => removed.Add(picture);

    /// <summary>The number of pictures that were removed in the current frame.</summary>
    internal int RemovedCount => removed.Count;

    /// <summary>
    /// True if a picture was removed from this texture in the current frame, so that canvases that use the texture must be repainted.
    /// </summary>
    internal bool HasLost(Texture texture)
    {
        foreach (var picture in removed)
            if (picture.Texture == texture)
                return true;
        return false;
    }

    /// <summary>
    /// Frees the space of removed pictures. No list shows them any more, so only the area of the picture that uses the space next has to be
    /// redrawn.
    /// </summary>
    internal void Recycle()
    {
        foreach (var picture in removed)
        {
            var page = pages.Find(page => page.Texture == picture.Texture);
            page?.Free((int)(picture.Uv.X * PageSize) - 1, (int)(picture.Uv.Y * PageSize) - 1, picture.Width + 2);
            if (page != null && !(page.IsEmpty && pages.Count > 1))
                continue;
            if (page != null)
                pages.Remove(page);
            renderer.Release(picture.Texture);
        }
        removed.Clear();
    }

    Picture MakeWhite()
    {
        var pixels = new byte[8 * 8 * 4];
        Array.Fill(pixels, (byte)255);
        // The middle of the spot, so that smoothing never meets its edge.
        return Add(pixels, 32, 8, 8).Part(new(0.375f, 0.375f, 0.25f, 0.25f));
    }

    /// <summary>One texture, divided into shelves from top to bottom. Adjacent empty shelves are joined.</summary>
    sealed class Page(Texture texture)
    {
        readonly List<Shelf> shelves = [new(0, PageSize)];

        public Texture Texture { get; } = texture;
        public bool IsEmpty => shelves is [{ IsEmpty: true }];

        public (int X, int Y)? Place(int width, int height, bool mayWaste)
        {
            Shelf? best = null;
            foreach (var shelf in shelves)
                if (!shelf.IsEmpty && height <= shelf.Height && (mayWaste || height * 3 >= shelf.Height * 2) && shelf.HasRoom(width))
                    best = Lower(shelf, best);
            if (best == null)
            {
                foreach (var shelf in shelves)
                    if (shelf.IsEmpty && height <= shelf.Height)
                        best = Lower(shelf, best);
                if (best == null)
                    return null;
                int rest = best.Height - (height + 7) / 8 * 8;
                if (rest > 0)
                {
                    best.Height -= rest;
                    shelves.Insert(shelves.IndexOf(best) + 1, new(best.Y + best.Height, rest));
                }
            }
            return (best.Take(width), best.Y);
        }

        static Shelf Lower(Shelf shelf, Shelf? best) => best == null || shelf.Height < best.Height ? shelf : best;

        public void Free(int x, int y, int width)
        {
            int at = shelves.FindIndex(shelf => shelf.Y == y);
            shelves[at].Free(x, width);
            if (!shelves[at].IsEmpty)
                return;
            if (at + 1 < shelves.Count && shelves[at + 1].IsEmpty)
                Join(at);
            if (at > 0 && shelves[at - 1].IsEmpty)
                Join(at - 1);
        }

        void Join(int at)
        {
            shelves[at].Height += shelves[at + 1].Height;
            shelves.RemoveAt(at + 1);
        }
    }

    /// <summary>A row of pictures of similar height.</summary>
    sealed class Shelf(int y, int height)
    {
        /// <summary>The free spaces from left to right; adjacent ones are joined.</summary>
        readonly List<(int X, int Width)> gaps = [(0, PageSize)];

        public int Y { get; } = y;
        public int Height { get; set; } = height;
        public bool IsEmpty => gaps is [(0, PageSize)];

        public bool HasRoom(int width) => Narrowest(width) >= 0;

        int Narrowest(int width)
        {
            int best = -1;
            for (int i = 0; i < gaps.Count; i++)
                if (gaps[i].Width >= width && (best < 0 || gaps[i].Width < gaps[best].Width))
                    best = i;
            return best;
        }

        /// <summary>Takes a free space and returns its left end.</summary>
        public int Take(int width)
        {
            int at = Narrowest(width);
            var (x, room) = gaps[at];
            if (room == width)
                gaps.RemoveAt(at);
            else
                gaps[at] = (x + width, room - width);
            return x;
        }

        public void Free(int x, int width)
        {
            int at = gaps.FindIndex(gap => gap.X > x);
            if (at < 0)
                at = gaps.Count;
            if (at < gaps.Count && gaps[at].X == x + width)
            {
                width += gaps[at].Width;
                gaps.RemoveAt(at);
            }
            if (at > 0 && gaps[at - 1] is var before && before.X + before.Width == x)
                gaps[at - 1] = (before.X, before.Width + width);
            else
                gaps.Insert(at, (x, width));
        }
    }
}
