namespace Art.Interface;

/// <summary>Drawings that only the title screen uses: the name of the league, and the five coloured bands that follow a ball.</summary>
public static class TitleArt
{
    /// <summary>Draws the whole title picture, in an area of 1920 × 1080 that wider windows extend.</summary>
    public static void KeyPicture(this Pen pen, SKRect r)
    {
        pen.Bay(r, Daylight.Morning, 0.74f, 0.72f, seed: 6);
        Ribbon(pen);
        pen.Glow(Shape.Circle(1650, 280, 150), Look.Colors.Paper.Fade(0.8f), 40);
        pen.Ball(1650, 280, 118);
    }

    /// <summary>Draws five coloured bands that follow a ball across the sky.</summary>
    static void Ribbon(Pen pen)
    {
        SKPoint[] p = [new(-700, 760), new(620, 1150), new(1300, 800), new(1640, 300)];
        for (int band = 0; band < Look.Schools.Count; band++)
        {
            using var path = new SKPathBuilder();
            for (int i = 0; i <= 80; i++)
            {
                var at = Edge(p, i <= 40 ? i / 40f : 2 - i / 40f, i <= 40 ? band : band + 0.9f);
                if (i == 0)
                    path.MoveTo(at);
                else
                    path.LineTo(at);
            }
            path.Close();
            var color = Look.Schools[band].Main;
            using var ribbon = path.Detach();
            pen.Fill(ribbon, new([color, color.Mix(Look.Colors.Paper, 0.25f)], Across: true));
        }
    }

    /// <summary>A point of the bands: t along the curve, and lane across it.</summary>
    static SKPoint Edge(SKPoint[] p, float t, float lane)
    {
        float s = 1 - t;
        float width = 330 * s + 96;
        float On(Func<SKPoint, float> axis) =>
            s * s * s * axis(p[0]) + 3 * s * s * t * axis(p[1]) + 3 * s * t * t * axis(p[2]) + t * t * t * axis(p[3]);
        float Slope(Func<SKPoint, float> axis) =>
            s * s * (axis(p[1]) - axis(p[0])) + 2 * s * t * (axis(p[2]) - axis(p[1])) + t * t * (axis(p[3]) - axis(p[2]));
        float dx = Slope(static q => q.X);
        float dy = Slope(static q => q.Y);
        float off = (lane / 5 - 0.5f) * width / MathF.Sqrt(dx * dx + dy * dy);
        return new(On(static q => q.X) - dy * off, On(static q => q.Y) + dx * off);
    }

    /// <summary>Draws the name of the league. Its long vowel has the shape of a ball's path.</summary>
    public static void Logo(this Pen pen, float x, float middle, float size)
    {
        var white = Letters.Shout(size, new([Look.Colors.Paper, Look.Colors.Paper, SKColor.Parse("#CDEBFB")]));
        float head = Pen.Measure("環湾リ", white);
        float dash = size * 0.92f;
        float thick = size * 0.1f;
        float edge = size * 0.085f;
        var ball = new SKPoint(x + head + dash * 0.8f, middle - size * 0.04f);
        foreach (var (dx, dy, color) in ((float, float, SKColor)[])[(-12, 14, Look.Colors.Lemon), (0, 0, Look.Colors.Ink)])
        {
            var under = white with { Coat = color, Edge = color, Thick = edge };
            pen.Text("環湾リ", x + dx, middle + dy, under);
            pen.Text("グ", x + head + dash + dx, middle + dy, under);
            using var shade = Streak(dx, dy);
            pen.Line(shade, color, edge * 2);
            pen.Fill(Shape.Circle(ball.X + dx, ball.Y + dy, size * 0.185f + edge), color);
        }
        pen.Text("環湾リ", x, middle, white.Edged(Look.Colors.Ink, 2));
        pen.Text("グ", x + head + dash, middle, white.Edged(Look.Colors.Ink, 2));
        using var streak = Streak(0, 0);
        pen.Fill(streak, new([Look.Colors.Paper, Look.Colors.Lemon], Across: true));
        pen.Ball(ball.X, ball.Y, size * 0.19f);

        SKPath Streak(float dx, float dy) =>
            Shape.Lines(
                true,
                x + head + dash * 0.06f + dx,
                middle + size * 0.1f + dy,
                x + head + dash * 0.78f + dx,
                middle - size * 0.04f - thick + dy,
                x + head + dash * 0.78f + dx,
                middle - size * 0.04f + thick + dy
            );
    }
}
