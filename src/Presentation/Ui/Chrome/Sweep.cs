using Art.Interface;

namespace QV.UI;

/// <summary>
/// A coloured area with leaning edges that moves across the screen, with a stripe for each school before and behind it. Front and tail run
/// from 0 to 1; the area between them covers the screen.
/// </summary>
public sealed class Sweep : Graphic
{
    const float Stripe = 36;
    const float Gap = 12;
    static readonly int[] Quad = [0, 1, 2, 0, 2, 3];
    float front;
    float tail;
    bool hidesAll;

    /// <summary>Whether it moves from right to left.</summary>
    public bool IsBackwards { get; set; }

    /// <summary>True while the area covers the whole screen, so that nothing below it has to be drawn.</summary>
    public bool HidesAll
    {
        get => hidesAll;
        set => Change(ref hidesAll, value);
    }

    public float Front
    {
        get => front;
        set => Change(ref front, value);
    }

    public float Tail
    {
        get => tail;
        set => Change(ref tail, value);
    }

    public static float StripesWidth => Look.Schools.Count * (Stripe + Gap);

    /// <summary>The position of an edge's lower end, measured from the side where the sweep begins.</summary>
    float PlaceOf(float part) => -Rect.Height * Look.Lean - StripesWidth + part * (Rect.Width + Rect.Height * Look.Lean + 2 * StripesWidth);

    /// <summary>The position of the front at half height, where the ball rolls.</summary>
    public float BallPlace => PlaceOf(front) + StripesWidth + Rect.Height * Look.Lean / 2;

    protected override void Paint(Painter painter)
    {
        if (front <= tail)
            return;
        painter.List.IsOpaque |= hidesAll;
        float from = PlaceOf(tail);
        float to = PlaceOf(front);
        if (tail <= 0)
            from = -Rect.Height;
        Field(painter, from, to, Tone.Main, Tone.Deep);
        for (int i = 0; i < Look.Schools.Count; i++)
        {
            var color = Look.Schools[i].Main.ToColor();
            float way = Gap + i * (Stripe + Gap);
            Field(painter, to + way, to + way + Stripe, color, color);
            if (tail > 0)
                Field(painter, from - way - Stripe, from - way, color, color);
        }
    }

    void Field(Painter painter, float from, float to, Color head, Color foot)
    {
        var area = Rect.Area;
        float lean = area.Height * Look.Lean;
        float soft = 1 / painter.Scale;
        var white = painter.Pages.White;
        uint top = head.Premultiplied();
        uint low = foot.Premultiplied();
        Strip(from - soft, from, 0, 1);
        Strip(from, to, 1, 1);
        Strip(to, to + soft, 1, 0);

        void Strip(float a, float b, float strengthA, float strengthB)
        {
            Span<Corner> corners =
            [
                At(a + lean, area.Top, top, strengthA),
                At(b + lean, area.Top, top, strengthB),
                At(b, area.Y, low, strengthB),
                At(a, area.Y, low, strengthA),
            ];
            painter.Draw(white.Texture, corners, Quad);
        }

        // For the other direction, rotate the picture by half a turn, so that the edges keep their slant.
        Corner At(float x, float y, uint color, float strength) =>
            new()
            {
                Position = IsBackwards ? new(area.Right - x, area.Top + area.Y - y) : new(area.X + x, y),
                Uv = white.Uv.Center,
                Color = Painter.Fade(color, strength),
            };
    }
}
