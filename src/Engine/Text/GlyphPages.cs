using SkiaSharp;

namespace Engine;

/// <summary>A glyph on a texture page, with its offset from the baseline in pixels.</summary>
public readonly record struct Glyph(Texture? Texture, Rect Uv, Vector2 Offset, Vector2 Size);

/// <summary>
/// Glyphs that are rendered at the exact size at which they are shown. Each has two coverages, one of the glyph and one with its outline,
/// so that both are drawn at once. When the pages are full, all glyphs are discarded.
/// </summary>
public sealed class GlyphPages(IRenderer renderer)
{
    const int PageSize = 2048;
    const int MostPages = 3;

    readonly NumberTable<Glyph> glyphs = new();
    readonly Dictionary<(Mark, int), Glyph> marks = [];
    readonly List<Texture> pages = [];
    int x = 1;
    int y = 1;
    int row;

    /// <summary>The horizontal shift of a slanted glyph for each unit of height.</summary>
    public const float Lean = 0.2f;

    /// <summary>Increases when all glyphs are discarded; callers must then request theirs again.</summary>
    public int Edition { get; private set; }

    public Glyph Take(FontFace face, ushort glyph, float size, float outline, bool leans)
    {
        // Quarters of a pixel. Nothing larger than a page can be drawn, so 16 bits hold each of them.
        uint height = (ushort)MathF.Round(size * 4);
        uint edge = (ushort)MathF.Round(outline * 4);
        ulong key = glyph | (ulong)height << 16 | (ulong)edge << 32 | (ulong)(uint)(face.Index * 2 + (leans ? 1 : 0)) << 48;
        return glyphs.TryGet(key, out var found) ? found : glyphs.Set(key, Draw(face, glyph, height / 4f, edge / 4f, leans));
    }

    /// <summary>The glyph of a mark of this size in pixels; its offset is relative to its centre.</summary>
    public Glyph Take(Mark mark, float size)
    {
        var key = (mark, (int)MathF.Round(size * 4));
        if (marks.TryGetValue(key, out var found))
            return found;
        float scale = size / mark.Grid;
        int reach = (int)MathF.Ceiling(size / 2) + 1;
        int width = reach * 2;
        var place = SKMatrix.CreateScaleTranslation(scale, scale, -size / 2, -size / 2);
        using SKPath main = new();
        using SKPath accent = new();
        mark.Main.Transform(place, main);
        mark.Accent.Transform(place, accent);
        return marks[key] = Keep(
            Cover(main, width, width, -reach, -reach, 0),
            Cover(accent, width, width, -reach, -reach, 0),
            width,
            width,
            new(-reach)
        );
    }

    Glyph Draw(FontFace face, ushort glyph, float size, float outline, bool leans)
    {
        using var font = new SKFont(face.Typeface, size)
        {
            Subpixel = true,
            Hinting = SKFontHinting.None,
            Edging = SKFontEdging.Antialias,
            SkewX = leans ? -Lean : 0,
        };
        using var path = font.GetGlyphPath(glyph);
        if (path == null || path.IsEmpty)
            return default;
        var box = path.TightBounds;
        int left = (int)MathF.Floor(box.Left - outline) - 1;
        int top = (int)MathF.Floor(box.Top - outline) - 1;
        int width = (int)MathF.Ceiling(box.Right + outline) + 1 - left;
        int height = (int)MathF.Ceiling(box.Bottom + outline) + 1 - top;
        var fill = Cover(path, width, height, left, top, 0);
        var edge = outline > 0 ? Cover(path, width, height, left, top, outline) : fill;
        return Keep(fill, edge, width, height, new(left, top));
    }

    Glyph Keep(byte[] fill, byte[] edge, int width, int height, Vector2 offset)
    {
        var pixels = new byte[width * height * 2];
        for (int i = 0; i < fill.Length; i++)
        {
            pixels[i * 2] = fill[i];
            pixels[i * 2 + 1] = edge[i];
        }
        var (page, atX, atY) = Place(width, height);
        renderer.Write(page, atX, atY, width, height, pixels);
        const float unit = 1f / PageSize;
        return new(page, new(atX * unit, atY * unit, width * unit, height * unit), offset, new(width, height));
    }

    static byte[] Cover(SKPath path, int width, int height, int left, int top, float outline)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Alpha8, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        canvas.Translate(-left, -top);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        if (outline > 0)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeWidth = outline * 2;
            paint.StrokeJoin = SKStrokeJoin.Round;
        }
        canvas.DrawPath(path, paint);
        var cover = new byte[width * height];
        var pixels = bitmap.GetPixelSpan();
        for (int row = 0; row < height; row++)
            pixels.Slice(row * bitmap.RowBytes, width).CopyTo(cover.AsSpan(row * width));
        return cover;
    }

    (Texture, int, int) Place(int width, int height)
    {
        if (x + width + 2 > PageSize)
        {
            x = 1;
            y += row + 2;
            row = 0;
        }
        if (pages.Count == 0 || y + height + 2 > PageSize)
            Turn();
        var spot = (pages[^1], x, y);
        x += width + 2;
        row = Math.Max(row, height);
        return spot;
    }

    void Turn()
    {
        if (pages.Count == MostPages)
        {
            pages.ForEach(renderer.Release);
            pages.Clear();
            glyphs.Clear();
            marks.Clear();
            Edition++;
            App.Current.Drawing.RepaintAll();
        }
        pages.Add(renderer.CreateTexture(PageSize, PageSize, PixelKind.Glyphs));
        x = 1;
        y = 1;
        row = 0;
    }
}
