/*
 * Paints one icon as a small picture in one of three forms, with optional letters over its foot.
 * Paint chooses the form: the two plated ones share Plate and then get a paper-coloured icon,
 * while Sticker draws the icon's own paths. Sizes are fractions of Size, and the colours of plate
 * and sticker come from pen.Theme, so the theme has to be set before Paint is called.
 */
using Art.Interface;

namespace Art.Signs;

public enum Form
{
    /// <summary>The icon alone, with an edge that separates it from any background.</summary>
    Sticker,

    /// <summary>On a round plate in the school's colours.</summary>
    Ball,

    /// <summary>On a leaning plate in the school's colours.</summary>
    Sail,
}

/// <summary>Small pictures made of one icon: items, skills, ranks.</summary>
/// <param name="Mark">A few letters at the foot, or none.</param>
public sealed record Emblem(int Size, string Icon, int School, Form Form, string Mark = "")
{
    public void Paint(Pen pen, SKRect r)
    {
        float x = r.MidX;
        float y = r.MidY;
        switch (Form)
        {
            case Form.Sticker:
                Sticker(pen, x, y);
                break;
            case Form.Ball:
                using (var rim = Shape.Circle(x, y, Size * 0.45f))
                using (var plate = Shape.Circle(x, y, Size * 0.4f))
                    Plate(pen, rim, plate);
                pen.Icon(Icon, x, y, Size * 0.52f, Look.Colors.Paper, Look.Colors.Lemon);
                break;
            default:
                // The leaning rim is inset by 7% of Size and the plate by a further 4.5%; the
                // difference stays visible as a paper edge.
                var box = r.Grow(-Size * 0.07f);
                using (var rim = Shape.Sail(box, Size * 0.26f))
                using (var plate = Shape.Sail(box.Grow(-Size * 0.045f), Size * 0.23f))
                    Plate(pen, rim, plate);
                pen.Icon(Icon, x, y, Size * 0.54f, Look.Colors.Paper, Look.Colors.Lemon);
                break;
        }
        if (Mark != "")
            pen.Fit(
                Mark,
                x,
                r.Bottom - Size * 0.16f,
                Size * 0.8f,
                Letters.Shout(Size * 0.26f, Look.Colors.Lemon).Edged(Look.Colors.Ink, Size * 0.03f),
                0.5f
            );
    }

    static void Plate(Pen pen, SKPath rim, SKPath plate)
    {
        pen.Shadow(rim);
        pen.Fill(rim, Look.Colors.Paper);
        pen.Fill(plate, (pen.Theme.Main, pen.Theme.Deep));
    }

    void Sticker(Pen pen, float x, float y)
    {
        var icon = Art.Interface.Icon.All[Icon];
        // Main and ball are joined so that the edge runs round both as one shape. Only this union
        // is disposed here, because the icon's own paths belong to the shared Icon.All.
        using var whole = icon.Main.Op(icon.Ball, SKPathOp.Union);
        float size = Size * 0.74f;
        pen.At(
            x - size / 2,
            y - size / 2,
            size / Art.Interface.Icon.Grid,
            () =>
            {
                pen.Glow(whole, Look.Colors.Ink.Fade(0.35f), 2, 1.6f);
                // The line is 6 grid units wide and centred on the outline, so 3 show outside; the
                // fills must follow it, or it would cover the icon's rim.
                pen.Line(whole, Look.Colors.Paper, 6);
                pen.Fill(whole, Look.Colors.Paper);
                pen.Fill(icon.Main, (pen.Theme.Main.Mix(Look.Colors.Ink, 0.15f), pen.Theme.Deep.Mix(Look.Colors.Ink, 0.5f)));
                pen.Fill(icon.Ball, Look.Colors.Lemon);
            }
        );
    }
}
