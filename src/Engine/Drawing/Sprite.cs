using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>A part of a texture that holds a picture. Uv runs from the picture's top left to its bottom right.</summary>
public readonly record struct Picture(Texture Texture, Rect Uv, int Width, int Height)
{
    /// <summary>The part of <see cref="Uv"/> that is not transparent; the rest need not be drawn.</summary>
    public Rect? Used { get; init; }

    /// <summary>An inner area of one colour, if the picture is known to have one.</summary>
    public PlainArea? Plain { get; init; }

    /// <summary>True if all columns between the ends are equal, so that they need no smoothing when stretched.</summary>
    public bool StretchesEvenly { get; init; }

    /// <summary>A part of the picture, given as fractions from its top left.</summary>
    public Picture Part(Rect part) =>
        this with
        {
            Uv = new(Uv.X + part.X * Uv.Width, Uv.Y + part.Y * Uv.Height, part.Width * Uv.Width, part.Height * Uv.Height),
        };
}

/// <summary>An area of a picture, as fractions from its top left, and its only colour, multiplied by the alpha.</summary>
public readonly record struct PlainArea(Rect Part, uint Color)
{
    /// <summary>
    /// Looks for an area of one colour around the centre of a picture. The columns from <paramref name="left"/> to <paramref name="right"/>
    /// will be stretched. Without them, the area is extended sideways first.
    /// </summary>
    public static PlainArea? Find(SKBitmap bitmap, int left, int right)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        int stride = bitmap.RowBytes / sizeof(uint);
        int middle = bitmap.Height / 2;
        var row = pixels.Slice(middle * stride, bitmap.Width);
        uint color = row[(left + right) / 2];
        if (left == right)
        {
            left = row[..left].LastIndexOfAnyExcept(color) + 1;
            right = row[right..].IndexOfAnyExcept(color) is >= 0 and var end ? right + end : row.Length;
        }
        // One pixel more on each side: smoothing reaches that far.
        else if (--left < 0 || ++right > row.Length)
            return null;
        int top = middle;
        int bottom = middle;
        while (top > 0 && IsPlain(pixels, top - 1))
            top--;
        while (bottom < bitmap.Height && IsPlain(pixels, bottom))
            bottom++;
        if (right - left <= 2 || bottom - top <= 2)
            return null;
        Vector2 size = new(bitmap.Width, bitmap.Height);
        return new(Rect.Between(new Vector2(left + 1, top + 1) / size, new Vector2(right - 1, bottom - 1) / size), color);

        bool IsPlain(ReadOnlySpan<uint> pixels, int y) => !pixels.Slice(y * stride + left, right - left).ContainsAnyExcept(color);
    }
}

/// <summary>The ends of a sprite that keep their size while its middle stretches, in canvas units.</summary>
public readonly record struct Border(float Left, float Bottom, float Right, float Top)
{
    public bool IsEmpty => this == default;
}

/// <summary>Something that can be shown on the canvas. It gives pixels for the scale at which it is shown.</summary>
public abstract class Sprite : IDisposable
{
    /// <summary>The path it was loaded from, or the name of the part; for logs and searches.</summary>
    public string Name { get; init; } = "";

    /// <summary>The natural size in canvas units.</summary>
    public abstract Vector2 Size { get; }
    public Border Border { get; init; }
    public Vector2 Pivot { get; init; } = new(0.5f);

    /// <summary>Space around <see cref="Size"/> for shadows and glow, in canvas units.</summary>
    public Border Bleed { get; init; }
    public bool IsDisposed { get; private set; }

    /// <summary>The part that is not transparent, as fractions from the top left. Known after <see cref="Take"/>.</summary>
    public Rect UsedPart { get; protected set; } = new(0, 0, 1, 1);

    /// <summary>The picture, rendered for this many pixels per canvas unit.</summary>
    public abstract Picture Take(float scale);

    /// <summary>The sprite for an area of this size; most sprites return themselves.</summary>
    public virtual Sprite For(Vector2 size) => this;

    public virtual void Dispose()
    {
        IsDisposed = true;
        GC.SuppressFinalize(this);
    }
}

/// <summary>A finished picture. It goes to the renderer when it is first shown.</summary>
public sealed class PictureSprite(SKBitmap bitmap, float pixelsPerUnit = 1) : Sprite
{
    /// <summary>The largest reduction that smoothing can do without a smaller copy.</summary>
    internal const float MostShrunk = 2.2f;

    /// <summary>Copies of half and quarter size are made.</summary>
    const int MostHalvings = 2;
    readonly Picture?[] pictures = new Picture?[MostHalvings + 1];
    SKBitmap? source = bitmap;

    public override Vector2 Size { get; } = new Vector2(bitmap.Width, bitmap.Height) / pixelsPerUnit;

    public override Picture Take(float scale) => Take(halvings: 0);

    /// <summary>
    /// The picture for an area of this width in pixels. Small areas get a smaller copy, because reading a large picture there is slow and
    /// looks jagged.
    /// </summary>
    internal Picture TakeFor(float width)
    {
        int halvings = 0;
        for (float shrunk = Size.X * pixelsPerUnit / width; shrunk > MostShrunk && halvings < MostHalvings; shrunk /= 2)
            halvings++;
        return Take(source == null && pictures[halvings] == null ? 0 : halvings);
    }

    Picture Take(int halvings)
    {
        if (pictures[halvings] is { } ready)
            return ready;
        ObjectDisposedException.ThrowIf(source == null, this);
        if (halvings > 0)
        {
            pictures[halvings] = ready = App.Current.Drawing.Pages.AddSmaller(source, halvings);
            return ready;
        }
        ready = App.Current.Drawing.Pages.Add(source);
        pictures[0] = ready;
        UsedPart = UsedColumns(source);
        source.Dispose();
        source = null;
        return ready;
    }

    static Rect UsedColumns(SKBitmap bitmap)
    {
        if (bitmap.BytesPerPixel != sizeof(uint) || bitmap.AlphaType != SKAlphaType.Premul)
            return new(0, 0, 1, 1);
        var pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        int width = bitmap.Width;
        int left = width;
        int right = 0;
        for (int at = 0, stride = bitmap.RowBytes / sizeof(uint); at < pixels.Length; at += stride)
        {
            var row = pixels.Slice(at, width);
            if (row[..left].IndexOfAnyExcept(0u) is >= 0 and var first)
                left = first;
            right += row[right..].LastIndexOfAnyExcept(0u) + 1;
        }
        return new((float)left / width, 0, (float)Math.Max(right - left, 0) / width, 1);
    }

    public override void Dispose()
    {
        if (IsDisposed)
            return;
        base.Dispose();
        source?.Dispose();
        source = null;
        foreach (var picture in pictures)
            if (picture is { } old && App.IsRunning)
                App.Current.Drawing.Pages.Remove(old);
        Array.Clear(pictures);
    }
}

/// <summary>
/// A part that is painted at the size at which it is shown: sharp in every window. The painter works in canvas units
/// from the top left; one picture is kept for each scale in use.
/// </summary>
public sealed class DrawnSprite(Vector2 size, Action<SKCanvas> paint) : Sprite
{
    /// <summary>
    /// The most scales kept. Canvases with several reference resolutions may show the same part; further scales are left over from earlier
    /// window sizes.
    /// </summary>
    const int MostScales = 3;
    readonly Series<Kept> kept = new(1);

    readonly record struct Kept(float Scale, Picture Picture);

    public override Vector2 Size { get; } = size;

    public override Picture Take(float scale)
    {
        for (int i = 0; i < kept.Count; i++)
            if (kept[i].Scale == scale)
                return kept[i].Picture;
        if (kept.Count == MostScales)
            Drop();
        float full = Size.X + Bleed.Left + Bleed.Right;
        float high = Size.Y + Bleed.Top + Bleed.Bottom;
        int width = Math.Max((int)MathF.Ceiling(full * scale - 0.01f), 1);
        int height = Math.Max((int)MathF.Ceiling(high * scale - 0.01f), 1);
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear();
            canvas.Scale(width / full, height / high);
            canvas.Translate(Bleed.Left, Bleed.Top);
            paint(canvas);
        }
        int left = (int)MathF.Ceiling((Border.Left + Bleed.Left) * scale);
        int right = width - (int)MathF.Ceiling((Border.Right + Bleed.Right) * scale);
        bool stretches = Border.Left + Border.Right > 0 && left < right;
        if (!stretches)
            left = right = width / 2;
        var picture = App.Current.Drawing.Pages.Add(bitmap) with
        {
            Plain = PlainArea.Find(bitmap, left, right),
            StretchesEvenly = IsEven(bitmap, scale),
        };
        kept.Add(new(scale, picture));
        return picture;
    }

    bool IsEven(SKBitmap bitmap, float scale)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        int stride = bitmap.RowBytes / sizeof(uint);
        var across = Middle(Border.Left, Bleed.Left, Border.Right, Bleed.Right, bitmap.Width);
        var down = Middle(Border.Top, Bleed.Top, Border.Bottom, Bleed.Bottom, bitmap.Height);
        for (int y = 0; y < bitmap.Height; y++)
        for (int x = across.First + 1; x < across.End; x++)
            if (!AreAlike(pixels[y * stride + x], pixels[y * stride + across.First]))
                return false;
        for (int y = down.First + 1; y < down.End; y++)
        for (int x = 0; x < bitmap.Width; x++)
            if (!AreAlike(pixels[y * stride + x], pixels[down.First * stride + x]))
                return false;
        return true;

        (int First, int End) Middle(float low, float lowBleed, float high, float highBleed, int length) =>
            low + high > 0 ? ((int)MathF.Round((low + lowBleed) * scale), length - (int)MathF.Round((high + highBleed) * scale)) : (0, 0);
    }

    /// <summary>True if two colours differ too little to be seen, as at the far end of a soft shadow.</summary>
    static bool AreAlike(uint a, uint b)
    {
        for (int shift = 0; a != b && shift < 32; shift += 8)
            if (Math.Abs((int)(a >> shift & 255) - (int)(b >> shift & 255)) > 2)
                return false;
        return true;
    }

    void Drop()
    {
        if (App.IsRunning)
            for (int i = 0; i < kept.Count; i++)
                App.Current.Drawing.Pages.Remove(kept[i].Picture);
        kept.Clear();
    }

    public override void Dispose()
    {
        if (IsDisposed)
            return;
        base.Dispose();
        Drop();
    }
}

/// <summary>
/// A part that is painted for each size in which it is used, so that its ends keep their shape. Parts that stretch horizontally are painted
/// once for each height.
/// </summary>
public sealed class PartSprite(Func<Vector2, Sprite> make, bool stretches) : Sprite
{
    readonly Dictionary<(int, int), Sprite> sizes = [];

    /// <summary>The size when no other is given; zero for many parts.</summary>
    public Vector2 Natural { get; init; }
    public override Vector2 Size => Natural;

    public override Sprite For(Vector2 size)
    {
        var key = (stretches ? 0 : (int)MathF.Round(size.X * 2), (int)MathF.Round(size.Y * 2));
        if (!sizes.TryGetValue(key, out var sprite))
            sizes[key] = sprite = make(size);
        return sprite;
    }

    public override Picture Take(float scale) => For(new(100)).Take(scale);

    public override void Dispose()
    {
        if (IsDisposed)
            return;
        base.Dispose();
        foreach (var sprite in sizes.Values)
            sprite.Dispose();
        sizes.Clear();
    }
}

/// <summary>Shows a texture that something else draws into: a camera's view, a canvas, a movie.</summary>
public sealed class TextureSprite(Texture texture, float pixelsPerUnit = 1) : Sprite
{
    public override Vector2 Size { get; } = new Vector2(texture.Width, texture.Height) / pixelsPerUnit;

    public override Picture Take(float scale) => new(texture, new(0, 0, 1, 1), texture.Width, texture.Height);
}
