using static Art.Interface.Look;

namespace Art.Interface;

public static class Panels
{
    /// <summary>Draws an upright panel; shadow 0 draws none.</summary>
    public static void Panel(this Pen pen, SKRect r, Coat coat, float shoulder = 32, int shadow = 2)
    {
        using var sheet = Shape.Sheet(r, shoulder);
        if (shadow > 0)
            pen.Shadow(sheet, shadow);
        pen.Fill(sheet, coat);
    }

    /// <summary>Draws a slanted plate: name bands, tabs, counters, toasts.</summary>
    public static void Plate(this Pen pen, SKRect r, Coat coat, int shadow = 0)
    {
        using var sail = Shape.Sail(r);
        if (shadow > 0)
            pen.Shadow(sail, shadow);
        pen.Fill(sail, coat);
    }

    /// <summary>Draws the two plates of a dialog: the sheet, and a coloured copy behind it that shows at the lower left.</summary>
    public static void DialogPlates(this Pen pen, SKRect r, Coat echo, Coat sheet)
    {
        pen.Panel(r.Move(-12, 12), echo, 48, 3);
        pen.Panel(r, sheet, 48, 0);
    }

    /// <summary>
    /// Draws pale slanted lines in the upper right of large panels, like the wake of a ship. They rise one unit for five across.
    /// </summary>
    public static void Wake(this Pen pen, SKRect r, SKColor color)
    {
        foreach (var (down, thick, length) in new[] { (70f, 26f, 620f), (118f, 12f, 460f), (150f, 5f, 330f) })
        {
            using var line = Shape.Lines(
                true,
                [r.Right, r.Top + down - thick / 2, r.Right, r.Top + down + thick / 2, r.Right - length, r.Top + down + length * Lean]
            );
            pen.Fill(line, color);
        }
    }

    /// <summary>A bright ground in the school's light colour with wide sails and the lines of a court.</summary>
    public static void Ground(this Pen pen, SKRect r)
    {
        pen.Fill(r.Path(), (pen.Theme.Second.Mix(Colors.Paper, 0.35f), pen.Theme.Pale));
        pen.At(
            r.Left,
            r.Top,
            r.Height / 1080,
            () =>
            {
                float right = r.Width * 1080 / r.Height;
                foreach (var (x, width, strength) in new[] { (-160f, 420f, 0.5f), (520f, 160f, 0.35f), (1180f, right - 1220, 0.45f) })
                {
                    using var sail = Shape.Sail(Shape.Box(x, 0, width + 216, 1080), 0, 0);
                    pen.Fill(sail, (Colors.Paper.Fade(strength), Colors.Paper.Fade(strength * 0.3f)));
                }
                using var court = Shape.Svg("M0 1010 H-590 A300 300 0 0 1 0 760 M-420 1010 V1080 M-590 1010 H-4000");
                pen.At(right, 0, 1, () => pen.Line(court, Colors.Paper.Fade(0.9f), 8));
            }
        );
    }
}
