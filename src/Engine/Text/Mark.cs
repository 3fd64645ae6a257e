using SkiaSharp;

namespace Engine;

/// <summary>
/// A small picture with a main and an accent part, which are coloured when it is shown. It is rendered as sharply as text.
/// </summary>
/// <param name="Grid">The side of the square on which it is drawn.</param>
public sealed record Mark(SKPath Main, SKPath Accent, float Grid);

/// <summary>Shows a mark in the middle of its rectangle, as large as fits.</summary>
public sealed class MarkImage : Graphic
{
    Mark? mark;
    Color accent = Color.White;

    public Mark? Mark
    {
        get => mark;
        set => Change(ref mark, value);
    }

    /// <summary>The colour of the second part.</summary>
    public Color Accent
    {
        get => accent;
        set => Change(ref accent, value);
    }

    public override bool TakesHits { get; set; }

    public override Vector2 PreferredSize => new(mark?.Grid ?? 0);

    protected override void Paint(Painter painter)
    {
        if (mark == null)
            return;
        var area = Rect.Area;
        new TextPen(painter, 1, accent with { A = accent.A * Color.A }).Write(mark, area.Center, Math.Min(area.Width, area.Height), Color);
    }

    public override void CopyLooks(Graphic from)
    {
        base.CopyLooks(from);
        if (from is MarkImage other)
        {
            Mark = other.mark;
            Accent = other.accent;
        }
    }
}
