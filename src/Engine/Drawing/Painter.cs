using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Collects the triangles of graphics in a draw list. Graphics use their own coordinates (y up); the painter has their position,
/// transparency and clipping.
/// </summary>
public sealed partial class Painter
{
    static readonly int[] QuadIndices = [0, 1, 2, 0, 2, 3];

    /// <summary>The smallest number of pixels for which a plain area gets its own draw call.</summary>
    const float WorthFilling = 64 * 64;

    readonly Stack<(Rect? Clip, Texture? Mask)> cuts = [];
    Matrix3x2 place;
    Rect? clip;
    Texture? mask;
    int[] visible = [];

    internal Painter(DrawList list, Pages pages)
    {
        List = list;
        Pages = pages;
    }

    /// <summary>The texture that limits drawing to its covered pixels.</summary>
    internal Texture? Mask => mask;

    public DrawList List { get; internal set; }
    public Pages Pages { get; }

    /// <summary>The pixels per canvas unit, for which pictures and glyphs are rendered.</summary>
    public float Scale { get; internal set; } = 1;

    /// <summary>The combined transparency of the groups above the graphic.</summary>
    public float Alpha { get; internal set; } = 1;

    /// <summary>Converts the graphic's coordinates to pixels from the top left.</summary>
    public Matrix3x2 Place
    {
        get => place;
        internal set
        {
            place = value;
            IsUpright = value is { M12: 0, M21: 0 };
        }
    }

    /// <summary>True if the graphic is neither rotated nor slanted, so that its edges can be placed on whole pixels.</summary>
    public bool IsUpright { get; private set; }

    /// <summary>An area in pixels that something opaque will cover later. Pictures and triangles are not drawn there.</summary>
    internal Rect? Hidden { get; set; }

    public Vector2 ToPixel(Vector2 local) => Vector2.Transform(local, place);

    /// <summary>Moves an area to the whole pixels that an upright picture would fill, for triangles beside such a picture.</summary>
    public Rect ToWholePixels(Rect area)
    {
        if (!IsUpright || !Matrix3x2.Invert(place, out var back))
            return area;
        var a = Vector2.Transform(Round(ToPixel(area.Min)), back);
        var b = Vector2.Transform(Round(ToPixel(area.Max)), back);
        return Rect.Between(Vector2.Min(a, b), Vector2.Max(a, b));
    }

    public void Fill(Rect area, Color color)
    {
        // Covers wait at alpha 0 over the whole screen, and blending them is not free.
        if (color.A <= 0)
            return;
        Vector2 a = Round(ToPixel(area.Min));
        Vector2 b = Round(ToPixel(area.Max));
        var pixels = Rect.Between(Vector2.Min(a, b), Vector2.Max(a, b));
        if (IsUpright && Hidden == null && pixels.Width * pixels.Height >= WorthFilling)
            FillPixels(pixels, color.Premultiplied(Alpha));
        else
            Draw(Pages.White, area, color);
    }

    void FillPixels(Rect area, uint tone) =>
        AddQuad(
            Pages.White,
            area.Min,
            new(area.Right, area.Y),
            area.Max,
            new(area.X, area.Top),
            tone,
            tone >> 24 == 255 && mask == null ? Brush.Solid : Brush.Plain
        );

    /// <summary>Draws a whole picture into an area.</summary>
    public void Draw(Picture picture, Rect area, Color color, bool addsLight = false) =>
        Draw(picture, area, color, addsLight, IsUpright ? null : Brush.Picture);

    /// <param name="brush">Null chooses the brush by the scale of the picture.</param>
    void Draw(Picture picture, Rect area, Color color, bool addsLight, Brush? brush)
    {
        Vector2 a = ToPixel(new(area.X, area.Top));
        Vector2 b = ToPixel(new(area.Right, area.Top));
        Vector2 c = ToPixel(new(area.Right, area.Y));
        Vector2 d = ToPixel(new(area.X, area.Y));
        if (IsUpright)
        {
            a = Round(a);
            c = Round(c);
            if (!Trim(ref picture, ref a, ref c))
                return;
            b = new(c.X, a.Y);
            d = new(a.X, c.Y);
        }
        var texture = picture.Texture;
        if (texture.IsStill && picture.Uv.Width * texture.Width > PictureSprite.MostShrunk * Vector2.Distance(a, b))
            texture.NeedsMipmaps = true;
        uint tone = color.Premultiplied(Alpha);
        if (addsLight)
            tone &= 0xFFFFFF;
        if (Hidden is { } hidden && IsUpright && Rect.Between(a, c) is var whole && hidden.Cut(whole) is { IsEmpty: false } hole)
            DrawAround(picture, whole, hole, tone, brush);
        else
            AddQuad(picture, a, b, c, d, tone, brush ?? BrushFor(picture, c - a));
    }

    /// <summary>Removes the transparent border of a picture that fills whole pixels from a to c. Returns false when nothing is left.</summary>
    static bool Trim(ref Picture picture, ref Vector2 a, ref Vector2 c)
    {
        var uv = picture.Uv;
        var size = c - a;
        if (picture.Used is not { } used || uv.IsEmpty || size.X <= 0 || size.Y <= 0)
            return true;
        // Places that are meant to be whole pixels miss them by a little.
        var reach = new Vector2(0.02f);
        Vector2 from = Vector2.Clamp((used.Min - uv.Min) / uv.Size * size + reach, Vector2.Zero, size);
        Vector2 to = Vector2.Clamp((used.Max - uv.Min) / uv.Size * size - reach, Vector2.Zero, size);
        from = new(MathF.Floor(from.X), MathF.Floor(from.Y));
        to = new(MathF.Ceiling(to.X), MathF.Ceiling(to.Y));
        if (from.X >= to.X || from.Y >= to.Y)
            return false;
        if (from != Vector2.Zero || to != size)
            picture = picture with { Uv = Rect.Between(uv.Min + from / size * uv.Size, uv.Min + to / size * uv.Size) };
        c = a + to;
        a += from;
        return true;
    }

    /// <summary>A picture whose pixels match those of the window needs no smoothing.</summary>
    static Brush BrushFor(in Picture picture, Vector2 size)
    {
        var texels = new Vector2(picture.Texture.Width, picture.Texture.Height);
        Vector2 start = picture.Uv.Min * texels;
        Vector2 off = Vector2.Max(Vector2.Abs(start - Round(start)), Vector2.Abs(picture.Uv.Size * texels - size));
        return Math.Max(off.X, off.Y) < 0.02f ? Brush.SharpPicture : Brush.Picture;
    }

    /// <summary>Draws a picture except for a hole, as four strips. Both rectangles are in pixels.</summary>
    void DrawAround(Picture picture, Rect whole, Rect hole, uint tone, Brush? brush)
    {
        ReadOnlySpan<Rect> strips =
        [
            Rect.Between(whole.Min, new(whole.Right, hole.Y)),
            Rect.Between(new(whole.X, hole.Y), new(hole.X, hole.Top)),
            Rect.Between(new(hole.Right, hole.Y), new(whole.Right, hole.Top)),
            Rect.Between(new(whole.X, hole.Top), whole.Max),
        ];
        foreach (var strip in strips)
        {
            if (strip.IsEmpty)
                continue;
            var part = picture.Part(Rect.Between((strip.Min - whole.Min) / whole.Size, (strip.Max - whole.Min) / whole.Size));
            AddQuad(
                part,
                strip.Min,
                new(strip.Right, strip.Y),
                strip.Max,
                new(strip.X, strip.Top),
                tone,
                brush ?? BrushFor(part, strip.Size)
            );
        }
    }

    void AddQuad(Picture picture, Vector2 a, Vector2 b, Vector2 c, Vector2 d, uint tone, Brush brush)
    {
        var uv = picture.Uv;
        var corners = List.Add(brush, picture.Texture, clip, mask, 4, QuadIndices);
        corners[0] = At(a, uv.X, uv.Y, tone);
        corners[1] = At(b, uv.Right, uv.Y, tone);
        corners[2] = At(c, uv.Right, uv.Top, tone);
        corners[3] = At(d, uv.X, uv.Top, tone);
    }

    static Corner At(Vector2 position, float u, float v, uint color, uint outline = 0) =>
        new()
        {
            Position = position,
            Uv = new(u, v),
            Color = color,
            Outline = outline,
        };

    static Rect InTexels(Texture texture, Rect uv) =>
        new(uv.X * texture.Width, uv.Y * texture.Height, uv.Width * texture.Width, uv.Height * texture.Height);

    /// <summary>
    /// Rounds to whole pixels. Halves are rounded down, including those with a small error, so that parts with a common edge stay together.
    /// </summary>
    static Vector2 Round(Vector2 p) => new(MathF.Floor(p.X + 0.49f), MathF.Floor(p.Y + 0.49f));

    /// <summary>Draws triangles in the graphic's coordinates. Their texture coordinates refer to the whole texture.</summary>
    public void Draw(Texture texture, ReadOnlySpan<Corner> corners, ReadOnlySpan<int> indices, Brush brush = Brush.Picture)
    {
        if (Hidden is { } hole)
            indices = Outside(hole, corners, indices);
        var room = List.Add(brush, texture, clip, mask, corners.Length, indices);
        for (int i = 0; i < corners.Length; i++)
        {
            room[i] = corners[i];
            room[i].Position = ToPixel(corners[i].Position);
            room[i].Color = Fade(corners[i].Color, Alpha);
        }
    }

    /// <summary>The triangles that are not completely inside the hole and not below the lower edge of the window.</summary>
    ReadOnlySpan<int> Outside(Rect hole, ReadOnlySpan<Corner> corners, ReadOnlySpan<int> indices)
    {
        if (visible.Length < indices.Length)
            visible = new int[indices.Length];
        int count = 0;
        for (int i = 0; i < indices.Length; i += 3)
        {
            Vector2 a = ToPixel(corners[indices[i]].Position);
            Vector2 b = ToPixel(corners[indices[i + 1]].Position);
            Vector2 c = ToPixel(corners[indices[i + 2]].Position);
            Vector2 min = Vector2.Min(a, Vector2.Min(b, c));
            Vector2 max = Vector2.Max(a, Vector2.Max(b, c));
            if (min.Y >= List.Size.Height || (hole.Contains(min) && hole.Contains(max)))
                continue;
            indices.Slice(i, 3).CopyTo(visible.AsSpan(count));
            count += 3;
        }
        return visible.AsSpan(0, count);
    }

    /// <summary>Draws an upright glyph at whole pixels. Its lower end may have another colour than the upper one.</summary>
    public void DrawGlyph(Texture texture, Rect uv, Vector2 from, Vector2 size, uint head, uint foot, uint outline)
    {
        var corners = List.Add(Brush.SharpGlyph, texture, clip, mask, 4, QuadIndices);
        uv = InTexels(texture, uv);
        float right = from.X + size.X;
        float low = from.Y + size.Y;
        corners[0] = At(from, uv.X, uv.Y, head, outline);
        corners[1] = At(new(right, from.Y), uv.Right, uv.Y, head, outline);
        corners[2] = At(new(right, low), uv.Right, uv.Top, foot, outline);
        corners[3] = At(new(from.X, low), uv.X, uv.Top, foot, outline);
    }

    /// <summary>Draws a glyph of rotated or scaled text. The caller gives its four corners in pixels.</summary>
    public void DrawGlyph(Texture texture, Rect uv, ReadOnlySpan<Vector2> at, uint head, uint foot, uint outline)
    {
        var corners = List.Add(Brush.Glyph, texture, clip, mask, 4, QuadIndices);
        corners[0] = At(at[0], uv.X, uv.Y, head, outline);
        corners[1] = At(at[1], uv.Right, uv.Y, head, outline);
        corners[2] = At(at[2], uv.Right, uv.Top, foot, outline);
        corners[3] = At(at[3], uv.X, uv.Top, foot, outline);
    }

    /// <summary>Multiplies all components of a premultiplied colour.</summary>
    public static uint Fade(uint color, float alpha)
    {
        if (alpha >= 1)
            return color;
        var parts = MemoryMarshal.AsBytes(new Span<uint>(ref color));
        for (int i = 0; i < 4; i++)
            parts[i] = (byte)(parts[i] * alpha + 0.5f);
        return color;
    }

    /// <summary>Limits drawing to an area of the graphic, until <see cref="Uncut"/>.</summary>
    public void Cut(Rect area)
    {
        cuts.Push((clip, mask));
        Vector2 a = ToPixel(area.Min);
        Vector2 b = ToPixel(area.Max);
        var box = Rect.Between(Round(Vector2.Min(a, b)), Round(Vector2.Max(a, b)));
        clip = clip is { } outer ? outer.Cut(box) : box;
    }

    /// <summary>Limits drawing to the covered pixels of a texture with the window's size, until <see cref="Uncut"/>.</summary>
    public void Cut(Texture shape)
    {
        cuts.Push((clip, mask));
        mask = shape;
    }

    public void Uncut() => (clip, mask) = cuts.Pop();
}
