using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Turns what graphics show into a draw list. Graphics paint in their own coordinates (y up); the painter knows where
/// they stand, how strongly they show and what cuts them off.
/// </summary>
public sealed class Painter
{
    static readonly int[] QuadIndices = [0, 1, 2, 0, 2, 3];
    readonly Stack<(Rect? Clip, Texture? Mask)> cuts = [];
    Matrix3x2 place;
    Rect? clip;
    Texture? mask;

    internal Painter(DrawList list, Pages pages) => (List, Pages) = (list, pages);

    public DrawList List { get; }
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

    public Vector2 ToPixel(Vector2 local) => Vector2.Transform(local, place);

    public void Fill(Rect area, Color color) => Draw(Pages.White, area, color);

    /// <summary>Shows a whole picture in an area.</summary>
    public void Draw(Picture picture, Rect area, Color color, bool addsLight = false)
    {
        Vector2 a = ToPixel(new(area.X, area.Top)),
            b = ToPixel(new(area.Right, area.Top)),
            c = ToPixel(new(area.Right, area.Y)),
            d = ToPixel(new(area.X, area.Y));
        if (IsUpright)
        {
            a = Round(a);
            c = Round(c);
            (b, d) = (new(c.X, a.Y), new(a.X, c.Y));
        }
        uint tone = color.Premultiplied(Alpha);
        if (addsLight)
            tone &= 0xFFFFFF;
        var uv = picture.Uv;
        var corners = List.Add(Brush.Picture, picture.Texture, clip, mask, 4, QuadIndices);
        corners[0] = new() { Position = a, Uv = new(uv.X, uv.Y), Color = tone };
        corners[1] = new() { Position = b, Uv = new(uv.Right, uv.Y), Color = tone };
        corners[2] = new() { Position = c, Uv = new(uv.Right, uv.Top), Color = tone };
        corners[3] = new() { Position = d, Uv = new(uv.X, uv.Top), Color = tone };
    }

    static Vector2 Round(Vector2 p) => new(MathF.Round(p.X), MathF.Round(p.Y));

    /// <summary>Shows a sprite; its ends keep their size when it has a border.</summary>
    public void Draw(Sprite sprite, Rect area, Color color)
    {
        var picture = sprite.Take(Scale);
        var bleed = sprite.Bleed;
        var full = new Rect(
            area.X - bleed.Left,
            area.Y - bleed.Bottom,
            area.Width + bleed.Left + bleed.Right,
            area.Height + bleed.Bottom + bleed.Top
        );
        if (sprite.Border.IsEmpty)
            Draw(picture, full, color);
        else
            DrawSlices(sprite, picture, full, color);
    }

    void DrawSlices(Sprite sprite, Picture picture, Rect area, Color color)
    {
        var (border, bleed) = (sprite.Border, sprite.Bleed);
        float left = border.Left + bleed.Left,
            right = border.Right + bleed.Right,
            bottom = border.Bottom + bleed.Bottom,
            top = border.Top + bleed.Top,
            width = sprite.Size.X + bleed.Left + bleed.Right,
            height = sprite.Size.Y + bleed.Bottom + bleed.Top;
        // An area smaller than both ends shrinks them alike.
        float across = Math.Min(1, area.Width / Math.Max(left + right, 0.001f)),
            up = Math.Min(1, area.Height / Math.Max(bottom + top, 0.001f));
        Span<float> xs = [area.X, area.X + left * across, area.Right - right * across, area.Right];
        Span<float> us = [0, left / width, 1 - right / width, 1];
        Span<float> ys = [area.Top, area.Top - top * up, area.Y + bottom * up, area.Y];
        Span<float> vs = [0, top / height, 1 - bottom / height, 1];
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
            {
                var cell = new Rect(xs[column], ys[row + 1], xs[column + 1] - xs[column], ys[row] - ys[row + 1]);
                if (cell.Width <= 0 || cell.Height <= 0)
                    continue;
                var part = new Rect(us[column], vs[row], us[column + 1] - us[column], vs[row + 1] - vs[row]);
                Draw(picture.Part(part), cell, color);
            }
    }

    /// <summary>Shows triangles in the graphic's coordinates; uv refers to the whole texture.</summary>
    public void Draw(Texture texture, ReadOnlySpan<Corner> corners, ReadOnlySpan<int> indices)
    {
        var room = List.Add(Brush.Picture, texture, clip, mask, corners.Length, indices);
        for (int i = 0; i < corners.Length; i++)
        {
            room[i] = corners[i];
            room[i].Position = ToPixel(corners[i].Position);
            room[i].Color = Fade(corners[i].Color, Alpha);
        }
    }

    /// <summary>Puts an upright glyph at whole pixels; its foot may have another colour than its head.</summary>
    public void DrawGlyph(Texture texture, Rect uv, Vector2 from, Vector2 size, uint head, uint foot, uint outline)
    {
        var corners = List.Add(Brush.Glyph, texture, clip, mask, 4, QuadIndices);
        float right = from.X + size.X,
            low = from.Y + size.Y;
        corners[0] = new() { Position = from, Uv = new(uv.X, uv.Y), Color = head, Outline = outline };
        corners[1] = new() { Position = new(right, from.Y), Uv = new(uv.Right, uv.Y), Color = head, Outline = outline };
        corners[2] = new() { Position = new(right, low), Uv = new(uv.Right, uv.Top), Color = foot, Outline = outline };
        corners[3] = new() { Position = new(from.X, low), Uv = new(uv.X, uv.Top), Color = foot, Outline = outline };
    }

    /// <summary>The same for turned or scaled text: all four corners are placed by the caller, in pixels.</summary>
    public void DrawGlyph(Texture texture, Rect uv, ReadOnlySpan<Vector2> at, uint color, uint outline)
    {
        var corners = List.Add(Brush.Glyph, texture, clip, mask, 4, QuadIndices);
        corners[0] = new() { Position = at[0], Uv = new(uv.X, uv.Y), Color = color, Outline = outline };
        corners[1] = new() { Position = at[1], Uv = new(uv.Right, uv.Y), Color = color, Outline = outline };
        corners[2] = new() { Position = at[2], Uv = new(uv.Right, uv.Top), Color = color, Outline = outline };
        corners[3] = new() { Position = at[3], Uv = new(uv.X, uv.Top), Color = color, Outline = outline };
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
        Vector2 a = ToPixel(area.Min),
            b = ToPixel(area.Max);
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
