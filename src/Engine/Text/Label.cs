namespace Engine;

/// <summary>A text that is sharp at every size. It is laid out when it is drawn or measured.</summary>
public class Label : Graphic
{
    const float SmallestShrink = 0.5f;
    readonly TextLayout layout = new();
    string text = "";
    (float Width, float Size)? laidOut;

    /// <summary>The reduced text size, and the area for which it was calculated.</summary>
    (Vector2 Room, float Size)? shrunk;
    Vector2? natural;
    float size = 27;
    float outline;
    float lineSpacing;
    float spacing;
    FontWeight weight = FontWeight.Bold;
    bool leans;
    bool hasMarkup = true;
    bool wraps = true;
    TextAlign align = TextAlign.Left;
    TextFit fit;
    Color outlineColor = new(0.063f, 0.125f, 0.247f);
    Color? lowerColor;
    Color? shadow;
    Vector2 shadowOffset = new(0, -3);
    int mostVisible = int.MaxValue;
    (int First, int Count) underlined;

    public string Text
    {
        get => text;
        set
        {
            value ??= "";
            if (text == value)
                return;
            text = value;
            Forget();
        }
    }

    public float Size
    {
        get => size;
        set => ChangeText(ref size, value);
    }
    public FontWeight Weight
    {
        get => weight;
        set => ChangeText(ref weight, value);
    }

    /// <summary>True for names and numbers, which lean like the shapes of the interface. Sentences are upright.</summary>
    public bool Leans
    {
        get => leans;
        set => ChangeText(ref leans, value);
    }

    /// <summary>False for texts by players, whose tags are shown as text.</summary>
    public bool HasMarkup
    {
        get => hasMarkup;
        set => ChangeText(ref hasMarkup, value);
    }
    public bool Wraps
    {
        get => wraps;
        set => ChangeText(ref wraps, value);
    }

    /// <summary>Added to each line's natural height.</summary>
    public float LineSpacing
    {
        get => lineSpacing;
        set => ChangeText(ref lineSpacing, value);
    }

    /// <summary>Added after each character.</summary>
    public float Spacing
    {
        get => spacing;
        set => ChangeText(ref spacing, value);
    }
    public TextFit Fit
    {
        get => fit;
        set => ChangeText(ref fit, value);
    }
    public TextAlign Align
    {
        get => align;
        set => Change(ref align, value);
    }

    /// <summary>The width of the outline around each character.</summary>
    public float Outline
    {
        get => outline;
        set => Change(ref outline, value);
    }
    public Color OutlineColor
    {
        get => outlineColor;
        set => Change(ref outlineColor, value);
    }

    /// <summary>The colour at the lower end of the characters, if it differs from that at the top.</summary>
    public Color? LowerColor
    {
        get => lowerColor;
        set => Change(ref lowerColor, value);
    }
    public Color? Shadow
    {
        get => shadow;
        set => Change(ref shadow, value);
    }
    public Vector2 ShadowOffset
    {
        get => shadowOffset;
        set => Change(ref shadowOffset, value);
    }

    /// <summary>The number of characters to show, for a text that appears while it is spoken.</summary>
    public int MaxVisible
    {
        get => mostVisible;
        set => Change(ref mostVisible, value);
    }

    /// <summary>The characters of a text without markup that have a line below them. Line breaks count, too.</summary>
    public (int First, int Count) Underlined
    {
        get => underlined;
        set => ChangeText(ref underlined, value);
    }

    public override bool TakesHits { get; set; }

    void ChangeText<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Forget();
    }

    void Forget()
    {
        laidOut = null;
        shrunk = null;
        natural = null;
        MarkRedraw();
    }

    // ---- measuring

    static Fonts Fonts => App.Current.Drawing.Fonts;

    /// <summary>Buffers that all labels share, so that a change of plain text allocates nothing.</summary>
    sealed class Scratch
    {
        public readonly Series<TextItem> Items = new();
        public readonly TextLayout Layout = new();
    }

    /// <summary>The characters and their styles. The result is only valid until the next label is laid out.</summary>
    Series<TextItem> Read(float atSize)
    {
        var style = new TextStyle(atSize, weight, leans, null) { Spacing = spacing };
        if (hasMarkup && text.Contains('<'))
            return RichText.Read(text, style);
        var items = App.Current.Single<Scratch>().Items;
        items.Clear();
        int passed = -underlined.First;
        foreach (var rune in text.EnumerateRunes())
        {
            bool isUnderlined = passed >= 0 && passed < underlined.Count;
            passed++;
            if (rune.Value != '\r')
                items.Add(new(rune.Value, isUnderlined ? style with { IsUnderlined = true } : style));
        }
        return items;
    }

    TextLayout Lay(float width, float atSize)
    {
        if (laidOut == (width, atSize))
            return layout;
        layout.Set(Read(atSize), Fonts, wraps ? width : float.MaxValue, lineSpacing);
        laidOut = (width, atSize);
        return layout;
    }

    /// <summary>The current layout.</summary>
    public TextLayout Layout
    {
        get
        {
            var room = Rect.Size;
            if (shrunk is { } known && known.Room == room)
                return Lay(room.X, known.Size);
            var laid = Lay(room.X, size);
            if (fit != TextFit.Shrink || Fits(laid, room))
                return laid;
            float smallest = size * SmallestShrink;
            float at = size;
            while (at > smallest)
            {
                at = Math.Max(at - Math.Max(size * 0.05f, 1), smallest);
                laid = Lay(room.X, at);
                if (Fits(laid, room))
                    break;
            }
            shrunk = (room, at);
            return laid;
        }
    }

    static bool Fits(TextLayout laid, Vector2 room) => laid.Size.X <= room.X + 0.5f && laid.Size.Y <= room.Y + 0.5f;

    /// <summary>The size of the text without a limit for its width.</summary>
    public override Vector2 PreferredSize => natural ??= MeasureWithin(float.MaxValue);

    /// <summary>Called for a label that is placed without a width. A longer text then stays in one line and extends away from the edge.</summary>
    protected internal override void HangAt(Vector2 edge)
    {
        IsHung = true;
        Wraps = false;
        Align = align with { X = edge.X };
    }

    /// <summary>True if the label was placed without a width. Its text may then be wider than the rectangle.</summary>
    public bool IsHung { get; private set; }

    /// <summary>The size of the text with lines of this width.</summary>
    public Vector2 MeasureWithin(float width)
    {
        var own = App.Current.Single<Scratch>().Layout;
        own.Set(Read(size), Fonts, width, lineSpacing);
        return own.Size;
    }

    public float PreferredWidth => PreferredSize.X;

    /// <summary>The number of characters, as counted by <see cref="MaxVisible"/>.</summary>
    public int CharacterCount => Layout.Items.Count;

    /// <summary>The point before a character, at half the height of its line, in the object's own coordinates.</summary>
    public (float X, float Y) PlaceOf(int character)
    {
        var laid = Layout;
        var area = Rect.Area;
        float top = area.Y + laid.Size.Y + (area.Height - laid.Size.Y) * align.Y;
        // The first line will be about as high as the text's size.
        if (laid.Lines.Count == 0)
            return (area.X + area.Width * align.X, area.Y + size / 2 + (area.Height - size) * align.Y);
        int passed = 0;
        for (int n = 0; n < laid.Lines.Count; n++)
        {
            var line = laid.Lines[n];
            // A line break counts as a character of the text, though the line does not hold it.
            bool isLast = n == laid.Lines.Count - 1;
            if (character <= passed + line.Count || isLast)
            {
                int i = Math.Clamp(character - passed, 0, line.Count);
                float x =
                    line.Count == 0 ? 0
                    : i == 0 ? laid.Items[line.First].X
                    : laid.Items[line.First + i - 1].X + laid.Items[line.First + i - 1].Advance;
                return (area.X + (area.Width - line.Width) * align.X + x, top - line.Height / 2);
            }
            passed += line.Count;
            if (line.First + line.Count < text.Length && passed < text.Length && text[passed] == '\n')
                passed++;
            top -= line.Height;
        }
        return (area.X, top);
    }

    // ---- drawing

    protected override void Paint(Painter painter)
    {
        if (text.Length == 0)
            return;
        var laid = Layout;
        var area = Rect.Area;
        float top = area.Y + laid.Size.Y + (area.Height - laid.Size.Y) * align.Y;
        if (shadow is { } tone)
            PaintLines(painter, laid, area, top, shadowOffset, tone.Fade(Color.A));
        PaintLines(painter, laid, area, top, Vector2.Zero, null);
    }

    void PaintLines(Painter painter, TextLayout laid, Rect area, float top, Vector2 offset, Color? single)
    {
        // All of a text fades together.
        var pen = new TextPen(painter, outline, single ?? outlineColor.Fade(Color.A));
        var lower = single == null ? lowerColor?.Fade(Color.A) : null;
        int shown = 0;
        for (int n = 0; n < laid.Lines.Count && shown < mostVisible; n++)
        {
            var line = laid.Lines[n];
            float left = area.X + (area.Width - line.Width) * align.X;
            float baseline = top - line.Ascent;
            int count = Math.Min(line.Count, mostVisible - shown);
            int end = fit == TextFit.Ellipsis ? EndFor(laid, line, area.Width) : count;
            for (int i = 0; i < count; i++)
            {
                ref var placed = ref laid.Items[line.First + i];
                var at = new Vector2(left + placed.X, baseline + placed.Item.Style.Lift) + offset;
                if (i >= end)
                {
                    pen.Write(Fonts.Find('…', weight), at, placed.Item.Style, single ?? Tint(placed), lower);
                    break;
                }
                if (placed.Item.Ruby is { } ruby)
                    PaintRuby(pen, laid, line.First + i, ruby, left, baseline, offset, single);
                if (placed.Face != null)
                    pen.Write((placed.Face, placed.Glyph, 0), at, placed.Item.Style, single ?? Tint(placed), lower);
            }
            if (underlined.Count > 0)
                Underline(painter, laid, line, new(left, baseline));
            shown += line.Count;
            top -= line.Height;
        }
    }

    void Underline(Painter painter, TextLayout laid, TextLine line, Vector2 start)
    {
        const float below = 0.2f;
        const float thickness = 0.08f;
        float from = float.PositiveInfinity;
        float to = 0;
        float letter = 0;
        for (int i = line.First; i < line.First + line.Count; i++)
        {
            ref var placed = ref laid.Items[i];
            if (!placed.Item.Style.IsUnderlined)
                continue;
            from = Math.Min(from, placed.X);
            to = placed.X + placed.Advance;
            letter = placed.Item.Style.Size;
        }
        if (from < to)
            painter.Fill(new(start.X + from, start.Y - below * letter, to - from, thickness * letter), Color);
    }

    Color Tint(in PlacedItem placed) => placed.Item.Style.Color is { } own ? own with { A = own.A * Color.A } : Color;

    /// <summary>The number of characters of a line that fit beside the "…".</summary>
    static int EndFor(TextLayout laid, TextLine line, float width)
    {
        if (line.Width <= width + 0.5f)
            return line.Count;
        int i = 0;
        while (i < line.Count && laid.Items[line.First + i] is var p && p.X + p.Advance + p.Item.Style.Size <= width)
            i++;
        return i;
    }

    void PaintRuby(
        TextPen pen,
        TextLayout laid,
        int first,
        (string Text, int Length) ruby,
        float left,
        float baseline,
        Vector2 offset,
        Color? single
    )
    {
        var start = laid.Items[first];
        int last = Math.Min(first + ruby.Length, laid.Items.Count) - 1;
        while (last > first && laid.Items[last].Line != start.Line)
            last--;
        var end = laid.Items[last];
        var style = start.Item.Style with { Size = start.Item.Style.Size / 2, Spacing = 0 };
        float width = 0;
        foreach (var rune in ruby.Text.EnumerateRunes())
            width += Fonts.Find(rune.Value, weight).Advance * style.Size;
        float x = left + (start.X + end.X + end.Advance - width) / 2;
        float y = baseline + start.Item.Style.Size * 0.92f;
        foreach (var rune in ruby.Text.EnumerateRunes())
        {
            var glyph = Fonts.Find(rune.Value, weight);
            pen.Write(glyph, new Vector2(x, y) + offset, style, single ?? Tint(start), null);
            x += glyph.Advance * style.Size;
        }
    }

    public override void CopyLooks(Graphic from)
    {
        base.CopyLooks(from);
        if (from is not Label other)
            return;
        Text = other.text;
        Size = other.size;
        Weight = other.weight;
        Leans = other.leans;
        HasMarkup = other.hasMarkup;
        Wraps = other.wraps;
        LineSpacing = other.lineSpacing;
        Spacing = other.spacing;
        Fit = other.fit;
        Align = other.align;
        Outline = other.outline;
        OutlineColor = other.outlineColor;
        LowerColor = other.lowerColor;
        Shadow = other.shadow;
        ShadowOffset = other.shadowOffset;
    }
}
