namespace Engine;

// Sprites, whose ends keep their size when they are stretched.
public sealed partial class Painter
{
    /// <summary>Draws a sprite. If it has a border, that keeps its size.</summary>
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

    /// <summary>The whole pixels that a part of a divided picture fills; null if there are few.</summary>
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

    /// <summary>Draws a sprite except for an inner area, which is given by its distances from the edges.</summary>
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
    /// Divides a length into two ends and a middle, and the picture in the same way. At rest, each pixel of the picture matches one of the
    /// window, so that the picture stays sharp. Returns the number of positions, including both ends.
    /// </summary>
    /// <param name="isSharp">True if the pixels match, except in a stretched middle.</param>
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
}
