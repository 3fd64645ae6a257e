namespace Engine;

/// <summary>Draws glyphs on the canvas at the window's pixels.</summary>
readonly struct TextPen
{
    readonly Painter painter;
    readonly float outline;
    readonly float scale;
    readonly float stretch;
    readonly uint edge;

    public TextPen(Painter painter, float outline, Color edge)
    {
        this.painter = painter;
        this.outline = outline;
        this.edge = outline > 0 ? edge.Premultiplied(painter.Alpha) : 0;
        scale = new Vector2(painter.Place.M21, painter.Place.M22).Length();
        // While a text grows or shrinks, glyphs of a similar size are stretched, so that not every frame rasterises new ones.
        float rest = painter.Scale;
        stretch = Math.Abs(scale - rest) < 0.001f * rest ? 1 : scale / MathF.Pow(1.15f, MathF.Round(MathF.Log(scale, 1.15f)));
    }

    public void Write((FontFace Face, ushort Glyph, float) sign, Vector2 at, TextStyle style, Color color, Color? lower)
    {
        var pages = App.Current.Drawing.Glyphs;
        float pixels = scale / stretch;
        var glyph = pages.Take(sign.Face, sign.Glyph, style.Size * pixels, outline * pixels, style.Leans);
        uint head = color.Premultiplied(painter.Alpha);
        Put(glyph, at, head, lower?.Premultiplied(painter.Alpha) ?? head);
    }

    /// <summary>Draws a mark around a point. The outline colour is used for its accent.</summary>
    public void Write(Mark mark, Vector2 at, float size, Color color)
    {
        uint tone = color.Premultiplied(painter.Alpha);
        Put(App.Current.Drawing.Glyphs.Take(mark, size * scale / stretch), at, tone, tone);
    }

    void Put(Glyph glyph, Vector2 at, uint head, uint foot)
    {
        if (glyph.Texture == null)
            return;
        float pixels = scale / stretch;
        var start = painter.ToPixel(at);
        if (painter.IsUpright && stretch == 1)
        {
            start = new(MathF.Round(start.X), MathF.Round(start.Y));
            painter.DrawGlyph(glyph.Texture, glyph.Uv, start + glyph.Offset, glyph.Size, head, foot, edge);
            return;
        }
        // The glyph's pixels (y down) turned and stretched with the text.
        var place = painter.Place;
        var across = new Vector2(place.M11, place.M12) / pixels;
        var down = new Vector2(-place.M21, -place.M22) / pixels;
        Vector2 a = start + glyph.Offset.X * across + glyph.Offset.Y * down;
        Vector2 right = glyph.Size.X * across;
        Vector2 below = glyph.Size.Y * down;
        painter.DrawGlyph(glyph.Texture, glyph.Uv, [a, a + right, a + right + below, a + below], head, foot, edge);
    }
}
