using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Turns what graphics show into a draw list. Graphics paint in their own coordinates (y up); the painter knows where
/// they stand, how strongly they show and what cuts them off.
/// </summary>
public sealed class Painter
{
    static readonly int[] QuadIndices = [0, 1, 2, 0, 2, 3];

    /// <summary>From this many pixels on, a plain area is filled by a draw call of its own.</summary>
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

    public DrawList List { get; internal set; }
    public Pages Pages { get; }

    /// <summary>Pixels per canvas unit: pictures and glyphs are taken sharp for it.</summary>
    public float Scale { get; internal set; } = 1;

    /// <summary>How strongly the groups above let the graphic show.</summary>
    public float Alpha { get; internal set; } = 1;

    /// <summary>From the graphic's coordinates to pixels from the top left.</summary>
    public Matrix3x2 Place
    {
        get => place;
        internal set
        {
            place = value;
            IsUpright = value is { M12: 0, M21: 0 };
        }
    }

    /// <summary>True when the graphic is neither turned nor leaning, so that edges can sit on whole pixels.</summary>
    public bool IsUpright { get; private set; }

    /// <summary>Pixels that something opaque will cover later. Pictures and triangles are left out there.</summary>
    internal Rect? Hidden { get; set; }

    public Vector2 ToPixel(Vector2 local) => Vector2.Transform(local, place);

    /// <summary>The area moved to the whole pixels that an upright picture would fill there, for triangles that continue it.</summary>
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

    /// <summary>Shows a whole picture in an area.</summary>
    public void Draw(Picture picture, Rect area, Color color, bool addsLight = false) =>
        Draw(picture, area, color, addsLight, IsUpright ? null : Brush.Picture);

    /// <param name="brush">Left out, it is found from how the pixels meet.</param>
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
            texture.NeedsSmallerCopies = true;
        uint tone = color.Premultiplied(Alpha);
        if (addsLight)
            tone &= 0xFFFFFF;
        if (Hidden is { } hidden && IsUpright && Rect.Between(a, c) is var whole && hidden.Cut(whole) is { IsEmpty: false } hole)
            DrawAround(picture, whole, hole, tone, brush);
        else
            AddQuad(picture, a, b, c, d, tone, brush ?? BrushFor(picture, c - a));
    }

    /// <summary>Leaves out the clear rim of a picture that fills whole pixels from a to c. False when nothing is left.</summary>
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

    /// <summary>A picture that is shown pixel by pixel needs no smoothing.</summary>
    static Brush BrushFor(in Picture picture, Vector2 size)
    {
        var texels = new Vector2(picture.Texture.Width, picture.Texture.Height);
        Vector2 start = picture.Uv.Min * texels;
        Vector2 off = Vector2.Max(Vector2.Abs(start - Round(start)), Vector2.Abs(picture.Uv.Size * texels - size));
        return Math.Max(off.X, off.Y) < 0.02f ? Brush.SharpPicture : Brush.Picture;
    }

    /// <summary>Draws the four strips of a picture around a hole. Both rectangles are in pixels.</summary>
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
        corners[0] = new()
        {
            Position = a,
            Uv = new(uv.X, uv.Y),
            Color = tone,
        };
        corners[1] = new()
        {
            Position = b,
            Uv = new(uv.Right, uv.Y),
            Color = tone,
        };
        corners[2] = new()
        {
            Position = c,
            Uv = new(uv.Right, uv.Top),
            Color = tone,
        };
        corners[3] = new()
        {
            Position = d,
            Uv = new(uv.X, uv.Top),
            Color = tone,
        };
    }

    static Rect InTexels(Texture texture, Rect uv) =>
        new(uv.X * texture.Width, uv.Y * texture.Height, uv.Width * texture.Width, uv.Height * texture.Height);

    /// <summary>Halves go down, also when they miss the half by a little: parts that share an edge stay together.</summary>
    static Vector2 Round(Vector2 p) => new(MathF.Floor(p.X + 0.49f), MathF.Floor(p.Y + 0.49f));

    /// <summary>Shows a sprite; its ends keep their size when it has a border.</summary>
    public void Draw(Sprite sprite, Rect area, Color color)
    {
        sprite = sprite.For(area.Size);
        var picture = sprite is PictureSprite { Border.IsEmpty: true } finished
            ? finished.TakeFor(area.Width * new Vector2(place.M11, place.M12).Length())
            : sprite.Take(Scale);
        var border = sprite.Border;
        var bleed = sprite.Bleed;
        var natural = sprite.Size + new Vector2(bleed.Left + bleed.Right, bleed.Bottom + bleed.Top);
        float width = area.Width + bleed.Left + bleed.Right;
        float height = area.Height + bleed.Bottom + bleed.Top;
        float left = area.X - bleed.Left;
        float top = area.Top + bleed.Top;
        Span<float> xs = stackalloc float[4];
        Span<float> us = stackalloc float[4];
        Span<float> ys = stackalloc float[4];
        Span<float> vs = stackalloc float[4];
        var across = new Ends(border.Left, border.Right, bleed.Left, bleed.Right);
        var down = new Ends(border.Top, border.Bottom, bleed.Top, bleed.Bottom);
        bool isAtRest = IsUpright && MathF.Abs(place.M11 - Scale) < 0.001f * Scale;
        int columns = Divide(width, natural.X, picture.Width, across, isAtRest, xs, us, out bool isSharpAcross);
        int rows = Divide(height, natural.Y, picture.Height, down, isAtRest, ys, vs, out bool isSharpDown);
        Rect? plain = null;
        if (picture.Plain is { } known && IsUpright && Hidden == null)
            plain = Hidden = PixelsOf(known.Part, new(left, top), xs[..columns], us, ys[..rows], vs);
        // All pieces of a stretched sprite use the same brush, so that they share one command.
        Brush? brush =
            IsUpright && rows + columns == 4 ? null
            : picture.StretchesEvenly && isSharpAcross && isSharpDown ? Brush.SharpPicture
            : Brush.Picture;
        for (int row = 1; row < rows; row++)
        for (int column = 1; column < columns; column++)
        {
            var cell = Rect.Between(new(left + xs[column - 1], top - ys[row]), new(left + xs[column], top - ys[row - 1]));
            if (cell.Width > 0 && cell.Height > 0)
                Draw(
                    picture.Part(Rect.Between(new(us[column - 1], vs[row - 1]), new(us[column], vs[row]))),
                    cell,
                    color,
                    addsLight: false,
                    brush
                );
        }
        if (plain is not { } inner)
            return;
        Hidden = null;
        if (Multiply(picture.Plain!.Value.Color, color.Premultiplied(Alpha)) is > 0 and var tone)
            FillPixels(inner, tone);
    }

    /// <summary>Where a part of a divided picture shows, in whole pixels; nothing when it is small.</summary>
    Rect? PixelsOf(Rect part, Vector2 start, ReadOnlySpan<float> xs, ReadOnlySpan<float> us, ReadOnlySpan<float> ys, ReadOnlySpan<float> vs)
    {
        // Places that are meant to be whole pixels miss them by a little.
        var reach = new Vector2(0.02f);
        Vector2 a = ToPixel(start + new Vector2(PlaceOf(part.X, xs, us), -PlaceOf(part.Y, ys, vs))) - reach;
        Vector2 b = ToPixel(start + new Vector2(PlaceOf(part.Right, xs, us), -PlaceOf(part.Top, ys, vs))) + reach;
        var pixels = Rect.Between(new(MathF.Ceiling(a.X), MathF.Ceiling(a.Y)), new(MathF.Floor(b.X), MathF.Floor(b.Y)));
        return pixels.IsEmpty || pixels.Width * pixels.Height < WorthFilling ? null : pixels;
    }

    static float PlaceOf(float part, ReadOnlySpan<float> places, ReadOnlySpan<float> parts)
    {
        int i = 1;
        while (i < places.Length - 1 && part > parts[i])
            i++;
        return places[i - 1] + (places[i] - places[i - 1]) * (part - parts[i - 1]) / Math.Max(parts[i] - parts[i - 1], 0.00001f);
    }

    static uint Multiply(uint a, uint b)
    {
        uint product = 0;
        for (int shift = 0; shift < 32; shift += 8)
            product |= ((a >> shift & 255) * (b >> shift & 255) + 127) / 255 << shift;
        return product;
    }

    /// <summary>Shows a sprite except for an inner area, given by its distances from the edges.</summary>
    public void DrawAround(Sprite sprite, Rect area, Border hole, Color color)
    {
        Vector2 a = Round(ToPixel(area.Min + new Vector2(hole.Left, hole.Bottom)));
        Vector2 b = Round(ToPixel(area.Max - new Vector2(hole.Right, hole.Top)));
        var outer = Hidden;
        Hidden = Rect.Between(Vector2.Min(a, b), Vector2.Max(a, b));
        Draw(sprite, area, color);
        Hidden = outer;
    }

    readonly record struct Ends(float Low, float High, float LowBleed, float HighBleed);

    /// <summary>
    /// Cuts a length into two ends and a middle, and the picture with it. At rest, one pixel of the picture meets one of
    /// the window, so that nothing is smeared. Returns the number of cuts, both ends counted.
    /// </summary>
    /// <param name="isSharp">Pixel meets pixel, except in a middle that is stretched.</param>
    int Divide(float length, float natural, int pixels, Ends ends, bool isAtRest, Span<float> places, Span<float> parts, out bool isSharp)
    {
        isSharp = isAtRest && MathF.Abs(natural * Scale - pixels) < 1.01f;
        places[0] = 0;
        parts[0] = 0;
        if (ends.Low + ends.High <= 0)
        {
            isSharp &= MathF.Abs(length * Scale - pixels) < 1.01f;
            places[1] = isSharp ? pixels / Scale : length;
            parts[1] = 1;
            return 2;
        }
        float low = ends.Low + ends.LowBleed;
        float high = ends.High + ends.HighBleed;
        float lowPart = low / natural;
        float highPart = high / natural;
        if (isSharp)
        {
            low = MathF.Round(low * Scale);
            high = MathF.Round(high * Scale);
            lowPart = low / pixels;
            highPart = high / pixels;
            low /= Scale;
            high /= Scale;
        }
        // An area smaller than both ends shrinks them alike.
        float squeeze = Math.Min(1, length / Math.Max(low + high, 0.001f));
        isSharp &= squeeze == 1;
        places[1] = low * squeeze;
        places[2] = length - high * squeeze;
        places[3] = length;
        parts[1] = lowPart;
        parts[2] = 1 - highPart;
        parts[3] = 1;
        return 4;
    }

    /// <summary>Shows triangles in the graphic's coordinates; uv refers to the whole texture.</summary>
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

    /// <summary>The triangles that are neither wholly inside the hole nor below the picture's lower edge.</summary>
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

    /// <summary>Puts an upright glyph at whole pixels; its foot may have another colour than its head.</summary>
    public void DrawGlyph(Texture texture, Rect uv, Vector2 from, Vector2 size, uint head, uint foot, uint outline)
    {
        var corners = List.Add(Brush.SharpGlyph, texture, clip, mask, 4, QuadIndices);
        uv = InTexels(texture, uv);
        float right = from.X + size.X;
        float low = from.Y + size.Y;
        corners[0] = new()
        {
            Position = from,
            Uv = new(uv.X, uv.Y),
            Color = head,
            Outline = outline,
        };
        corners[1] = new()
        {
            Position = new(right, from.Y),
            Uv = new(uv.Right, uv.Y),
            Color = head,
            Outline = outline,
        };
        corners[2] = new()
        {
            Position = new(right, low),
            Uv = new(uv.Right, uv.Top),
            Color = foot,
            Outline = outline,
        };
        corners[3] = new()
        {
            Position = new(from.X, low),
            Uv = new(uv.X, uv.Top),
            Color = foot,
            Outline = outline,
        };
    }

    /// <summary>The same for turned or scaled text: all four corners are placed by the caller, in pixels.</summary>
    public void DrawGlyph(Texture texture, Rect uv, ReadOnlySpan<Vector2> at, uint head, uint foot, uint outline)
    {
        var corners = List.Add(Brush.Glyph, texture, clip, mask, 4, QuadIndices);
        corners[0] = new()
        {
            Position = at[0],
            Uv = new(uv.X, uv.Y),
            Color = head,
            Outline = outline,
        };
        corners[1] = new()
        {
            Position = at[1],
            Uv = new(uv.Right, uv.Y),
            Color = head,
            Outline = outline,
        };
        corners[2] = new()
        {
            Position = at[2],
            Uv = new(uv.Right, uv.Top),
            Color = foot,
            Outline = outline,
        };
        corners[3] = new()
        {
            Position = at[3],
            Uv = new(uv.X, uv.Top),
            Color = foot,
            Outline = outline,
        };
    }

    /// <summary>Multiplies a finished colour, alpha included.</summary>
    public static uint Fade(uint color, float alpha)
    {
        if (alpha >= 1)
            return color;
        var parts = MemoryMarshal.AsBytes(new Span<uint>(ref color));
        for (int i = 0; i < 4; i++)
            parts[i] = (byte)(parts[i] * alpha + 0.5f);
        return color;
    }

    /// <summary>Cuts off everything outside an area of the graphic, until <see cref="Uncut"/>.</summary>
    public void Cut(Rect area)
    {
        cuts.Push((clip, mask));
        Vector2 a = ToPixel(area.Min);
        Vector2 b = ToPixel(area.Max);
        var box = Rect.Between(Round(Vector2.Min(a, b)), Round(Vector2.Max(a, b)));
        clip = clip is { } outer ? outer.Cut(box) : box;
    }

    /// <summary>Shows only where a texture of the window's size has covered pixels, until <see cref="Uncut"/>.</summary>
    public void Cut(Texture shape)
    {
        cuts.Push((clip, mask));
        mask = shape;
    }

    public void Uncut() => (clip, mask) = cuts.Pop();
}
