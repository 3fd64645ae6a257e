/*
 * Fills the large surfaces of a scene, such as ground, boards, walls, windows and nets, by
 * projecting Spots onto the canvas in the hour's light. Nothing is sorted by depth: later paint
 * covers earlier paint, so callers work from back to front. Outside comes before Window, which
 * shows the picture kept in view, and it also switches the easel to indoor light. Scattered detail
 * uses the shared dice, so an extra draw changes later random detail too.
 */
namespace Art.Backgrounds;

// Floors, walls and windows.
sealed partial class Easel
{
    SKImage? view;

    /// <summary>Level ground between two distances, with patches of a second colour.</summary>
    public void Ground(double left, double right, double near, double far, uint color, uint patches)
    {
        using var all = Outline([(left, 0, near), (right, 0, near), (right, 0, far), (left, 0, far)]);
        // At x = 0 Project lands on the vanishing point, so the ramp runs straight down from the
        // hazy far edge to the canvas bottom.
        c.DrawPath(
            all,
            Brush(Ramp(Project((0, 0, far)), new(vanish, Height), Lit(color, 1, (float)far), Lit(Mix(color, patches, 0.5), 0.85f, 0)))
        );
        c.Save();
        c.ClipPath(all);
        // The first 200 marks are broad, faint patches and the other 700 are grains. Points span
        // the canvas width, so the clip trims those beyond the ground.
        for (int i = 0; i < 900; i++)
        {
            var at = new SKPoint(Any(-Half, Half), Any(all.Bounds.Top, Height));
            // Marks grow with their drop below the horizon: with the horizon at 500, y = 1000
            // gives 1 and y = 600 gives 0.2.
            float size = (at.Y - Horizon) / 500;
            bool isGrain = i >= 200;
            var tone = Lit(
                Thin(i % 3 == 0 ? Mix(color, 0xFFFFFF, 0.4) : Mix(patches, 0x403050, isGrain ? 0.25 : 0), isGrain ? 0.4 : 0.13),
                1,
                5
            );
            c.DrawOval(at.X, at.Y, size * (isGrain ? Any(1, 6) : Any(30, 170)), size * (isGrain ? Any(0.7, 1.8) : Any(4, 16)), Brush(tone));
        }
        c.Restore();
    }

    /// <summary>Draws boards or slabs that run away from the viewer, each in a slightly different shade.</summary>
    public void Boards(double left, double right, double near, double far, double wide, double length, uint light, uint dark, double y = 0)
    {
        // This darker base shows through the gaps between boards as joints.
        Face(Mix(dark, 0x302028, 0.3), 1, (left, y, near), (right, y, near), (right, y, far), (left, y, far));
        // Rows of long boards start up to one length before near, which staggers the joints; slabs
        // no longer than twice wide line up. The 0.01 keeps rounding from adding a sliver. Unless
        // wide and length are above zero, the loops do not end.
        for (double x = left; x < right - 0.01; x += wide)
        for (double z = near - (length > wide * 2 ? Any(0, length) : 0); z < far; z += length)
        {
            double x1 = Math.Min(x + wide, right) - 0.005;
            double z0 = Math.Max(z, near);
            double z1 = Math.Min(z + length - 0.012, far);
            using var board = Outline([(x, y, z0), (x1, y, z0), (x1, y, z1), (x, y, z1)]);
            c.DrawPath(board, Brush(Lit(Mix(light, dark, Any(0, 1)), 1, (float)z0)));
            if (z0 < 7 && length > wide * 2)
                for (int i = 0; i < 3; i++)
                {
                    double grain = Any(x, x1);
                    c.DrawLine(
                        Project((grain, y, Any(z0, z1))),
                        Project((grain, y, z1)),
                        Brush(Lit(Thin(Mix(dark, 0x402010, 0.5), 0.16), 1, 0), 1.3f)
                    );
                }
        }
    }

    /// <summary>Three walls and a ceiling, with panelling up to a height.</summary>
    public void Room(double left, double right, double far, double high, uint wall, uint panel, double panelHigh, uint ceiling)
    {
        Face(ceiling, 0.35, (left, high, 1), (right, high, 1), (right, high, far), (left, high, far));
        foreach (
            var (a, b, sun) in ((Spot, Spot, double)[])
                [((left, 0, 1), (left, 0, far), 0.25), ((right, 0, 1), (right, 0, far), 0.95), ((left, 0, far), (right, 0, far), 0.8)]
        )
        {
            Spot top = (0, high, 0);
            Spot rail = (0, panelHigh, 0);
            Face(wall, sun, a, a + top, b + top, b);
            for (int i = 0; i < 40; i++)
            {
                Spot stain = a.Towards(b, Any(0.1, 0.94)) + (0, Any(panelHigh, high * 0.8), 0);
                Spot end = stain.Towards(b with { Y = stain.Y }, Any(0.03, 0.1));
                Spot rise = (0, Any(0.05, 0.2) * high, 0);
                using var mark = Outline([stain, stain + rise, end + rise, end]);
                c.DrawPath(mark, Brush(Lit(i % 2 == 0 ? 0x06403040u : 0x0AFFFFFF, 1, 0)));
            }
            Face(panel, sun, a, a + rail, b + rail, b);
            for (double t = 0; t < 1; t += 0.025)
                Rod(a.Towards(b, t), a.Towards(b, t) + rail, 0.008, Thin(0x302020, 0.3));
            Rod(a + rail, b + rail, 0.06, Mix(panel, 0x302020, 0.25));
            Rod(a + (0, 0.04, 0), b + (0, 0.04, 0), 0.09, Mix(panel, 0x302020, 0.5));
            Corner(a + top, b + top, (0, -high * 0.3, 0));
            // The offset points into the room: towards the viewer at the back wall, towards the
            // middle at a side wall. The left wall must have a negative x.
            Corner(a, b, a.X != b.X ? (0, 0, -1.4) : (a.X < 0 ? 0.9 : -0.9, 0, 0), 0.35);
        }
        Corner((left, 0, far), (left, high, far), (1.2, 0, 0));
        Corner((right, 0, far), (right, high, far), (-1.2, 0, 0));
        Corner((left, high, far), (right, high, far), (0, 0, -2));
    }

    /// <summary>Paints the view through the windows.</summary>
    public void Outside(Action draw)
    {
        view = Small(
            0.5f,
            0,
            () =>
            {
                draw();
                // The eye is used to the room, so daylight looks washed out.
                if (!hour.IsNight)
                    c.DrawRect(All, Brush(Rgb(Thin(hour.Sky[^1], 0.22))));
            }
        );
        // Set after the view is painted, because Lit reads it and the outdoors needs sunlight, not
        // room light.
        IsIndoors = true;
    }

    /// <summary>Draws a window, given by its two lower corners.</summary>
    public void Window(Spot a, Spot b, double high, int columns, int rows, uint frame, double bar = 0.05)
    {
        Spot top = (0, high, 0);
        using var hole = Outline([a, a + top, b + top, b]);
        // The stored picture is not mirrored, so a reflection gets plain sky colour, as does a
        // window without a view.
        if (up < 0 || view == null)
            c.DrawPath(hole, Brush(Rgb(hour.Sky[^1])));
        else
        {
            c.Save();
            c.ClipPath(hole, antialias: true);
            Spread(view);
            c.Restore();
        }
        // Thin inner bars go first, so the thicker frame, a grid of one pane, covers their ends.
        Grid(a, b, top, columns, rows, bar * 0.6, frame);
        Grid(a, b, top, 1, 1, bar * 1.3, frame);
    }

    /// <summary>Bars in both directions: panes, nets, railings.</summary>
    public void Grid(Spot a, Spot b, Spot rise, int columns, int rows, double thick, uint color)
    {
        // Both edges get a bar, so 6 columns give 7 bars. Columns and rows must be at least 1, as
        // 0 / 0 is no position.
        for (int i = 0; i <= columns; i++)
            Rod(a.Towards(b, (double)i / columns), a.Towards(b, (double)i / columns) + rise, thick, color);
        for (int i = 0; i <= rows; i++)
            Rod(a.Towards(a + rise, (double)i / rows), b.Towards(b + rise, (double)i / rows), thick, color);
    }
}
