using Art.Interface;

namespace Art.Backgrounds;

// Flat drawing on a plane of the place. The unit is the centimetre, and y runs down.
sealed partial class Easel
{
    float planeSun = 1;
    float planeDistance;
    bool isGlowing;

    /// <summary>Draws on a plane that faces the viewer.</summary>
    public void Front(Spot origin, Action draw, double scale = 1) => Plane(origin, (scale, 0, 0), (0, -scale, 0), 0.9f, draw);

    /// <summary>On a wall to the left or the right, so that writing reads from left to right.</summary>
    public void Side(Spot origin, Action draw) =>
        Plane(origin, (0, 0, origin.X < 0 ? 1 : -1), (0, -1, 0), origin.X < 0 ? 0.3f : 0.9f, draw);

    /// <summary>Draws on a horizontal plane, with y running towards the viewer.</summary>
    public void Level(Spot origin, Action draw) => Plane(origin, (1, 0, 0), (0, 0, -1), 1, draw);

    void Plane(Spot origin, Spot right, Spot down, float sun, Action draw)
    {
        var u = Column(right, 0.01f, 0);
        var v = Column(down, 0.01f, 0);
        var o = Column(origin, 1, eye);
        c.Save();
        c.Concat(new SKMatrix(u.X, v.X, o.X, u.Y, v.Y, o.Y, u.Z, v.Z, o.Z));
        planeSun = sun;
        planeDistance = origin.Z;
        draw();
        planeSun = 1;
        planeDistance = 0;
        c.Restore();

        Vector3 Column(Spot p, float unit, float height) =>
            new Vector3(vanish * p.Z + Focal * p.X, Horizon * p.Z + Focal * (height - p.Y * up), p.Z) * unit / origin.Z;
    }

    /// <summary>Draws things that give light themselves, so that the hour does not darken them.</summary>
    public void Glowing(Action draw, bool isOn = true)
    {
        bool before = isGlowing;
        isGlowing = isOn;
        draw();
        isGlowing = before;
    }

    SKColor Tone(uint color) => isGlowing ? Rgb(color) : Lit(color, planeSun, planeDistance);

    public void Rect(double x, double y, double wide, double high, uint color, double round = 0) =>
        c.DrawRoundRect((float)x, (float)y, (float)wide, (float)high, (float)round, (float)round, Brush(Tone(color)));

    public void Oval(double x, double y, double rx, double ry, uint color, double stroke = 0) =>
        c.DrawOval((float)x, (float)y, (float)rx, (float)ry, Brush(Tone(color), (float)stroke));

    public void Line(double x0, double y0, double x1, double y1, uint color, double thick) =>
        c.DrawLine((float)x0, (float)y0, (float)x1, (float)y1, Brush(Tone(color), (float)thick));

    /// <summary>Fills an SVG path, or strokes it when a thickness is given.</summary>
    public void Draw(string svg, uint color, double thick = 0)
    {
        using var path = Shape.Svg(svg);
        c.DrawPath(path, Brush(Tone(color), (float)thick));
    }

    /// <summary>Fills an SVG path with colours that run from left to right, which makes it look round.</summary>
    public void Turned(string svg, params uint[] colors)
    {
        using var path = Shape.Svg(svg);
        c.DrawPath(path, Brush(Ramp(new(path.Bounds.Left, 0), new(path.Bounds.Right, 0), [.. colors.Select(Tone)])));
    }

    public void Wash(double x, double y, double wide, double high, params uint[] colors)
    {
        var box = SKRect.Create((float)x, (float)y, (float)wide, (float)high);
        c.DrawRect(box, Brush(Ramp(box.Location, new(box.Left, box.Bottom), [.. colors.Select(Tone)])));
    }

    public void Write(string text, double x, double y, double size, uint color) =>
        Pen.Text(text, (float)x, (float)y, Letters.Say((float)size, Tone(color)), 0.5f);

    public void WriteDown(string text, double x, double y, double size, uint color)
    {
        foreach (var (i, letter) in text.Index())
            Write($"{letter}", x, y + i * size * 1.08, size, color);
    }

    public void Crest(int school, double x, double y, double size, uint color) =>
        Pen.Crest(Look.Schools[school - 1], (float)x, (float)y, (float)size, Tone(color), Tone(color));

    /// <summary>The league's ball, lying at a point.</summary>
    public void Ball(Spot at)
    {
        Front(
            at,
            () =>
            {
                if (at.Y == 0)
                    Oval(5, -1, 14, 3.5, 0x50201838);
                Pen.Ball(0, -11, 10.5f);
                c.DrawCircle(
                    0,
                    -11,
                    11.2f,
                    Brush(Ramp(new(-6, -20), new(8, 0), Lit(0xFFFFFF, 1, 0), Lit(0xFFFFFF, 0, 0)), SKBlendMode.Multiply)
                );
            }
        );
    }

    Pen Pen => new(c, Look.Schools[0]);

    public void Moved(double x, double y, Action draw, double degrees = 0, double scale = 1)
    {
        c.Save();
        c.Translate((float)x, (float)y);
        c.RotateDegrees((float)degrees);
        c.Scale((float)scale);
        draw();
        c.Restore();
    }

    /// <summary>Draws the leaves of a tree as clumps of dabs, darkest first, the lightest towards the sun.</summary>
    public void Leaves(double x, double y, double rx, double ry, double leaf, uint dark = 0x1F5A48, uint light = 0xB4DC68)
    {
        int clumps = (int)Math.Clamp(rx * ry / (leaf * leaf * 9), 3, 22);
        double size = Math.Sqrt(rx * ry / clumps) * 1.15;
        for (int clump = 0; clump < clumps; clump++)
        {
            double turn = clump * 2.4;
            double far = Math.Sqrt(1 - (clump + 0.5) / clumps) * 0.85;
            double cx = x + Math.Cos(turn) * far * rx;
            double cy = y + Math.Sin(turn) * far * ry;
            double sunny = 0.16 * (-Math.Sin(turn) - Math.Cos(turn) * 0.6) * far;
            Oval(cx, cy + size * 0.1, size * 0.72, size * 0.55, Mix(dark, light, sunny));
            for (int layer = 0; layer < 4; layer++)
            {
                var brush = Brush(Tone(Mix(dark, light, layer * 0.25 + sunny + 0.04)));
                for (int i = 0; i < 26 - layer * 4; i++)
                {
                    double angle = Any(0, Math.Tau);
                    double reach = Math.Sqrt(Any(0, 1)) * size * (1.05 - layer * 0.14);
                    float px = (float)(cx + Math.Cos(angle) * reach - layer * size * 0.08);
                    float py = (float)(cy + Math.Sin(angle) * reach * 0.72 - layer * size * 0.13);
                    c.Save();
                    c.RotateDegrees(Any(-20, 70), px, py);
                    c.DrawOval(px, py, Any(0.6, 1.1) * (float)leaf, Any(0.3, 0.55) * (float)leaf, brush);
                    c.Restore();
                }
            }
        }
    }
}
