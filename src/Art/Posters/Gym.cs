/*
 * Paints a sports hall with two goals in fixed coordinates of a 1920 by 1080 picture, the home
 * school on the left and the away school on the right. Paint works from back to front, from the
 * wall and the stands to the court, its lines, the goals and the lights. On turns court positions
 * into picture positions; Area, Arc and Goal build on it, so a change there moves the whole court
 * together.
 */
using Art.Interface;

namespace Art.Posters;

/// <summary>A gym on match day, seen from the stands.</summary>
public static class Gym
{
    /// <summary>The picture position of a point on the court; 0 0 is far left, 1 1 near right.</summary>
    static SKPoint On(float u, float v)
    {
        // Distances shrink towards the far end: v 0.5 gives near 0.34 and a height of 637, well
        // above the halfway 730. The ends stay exact, at 430 and 1030.
        float near = v / (1 + 0.9f * (1 - v));
        // Half the width grows from 640 to 1200, so the near corners lie at -240 and 2160, outside
        // the picture.
        float half = 640 + 560 * near;
        return new(960 + (u * 2 - 1) * half, 430 + 600 * near);
    }

    public static void Paint(Pen pen, School home, School away)
    {
        pen.Fill(Shape.Box(0, 0, 1920, 460).Path(), (SKColor.Parse("#16295A"), SKColor.Parse("#3A63A8")));
        Stands(pen, home, away);
        pen.Fill(Shape.Box(0, 392, 1920, 688).Path(), (SKColor.Parse("#F6D9A4"), SKColor.Parse("#E2AE66")));
        for (int i = -24; i <= 24; i++)
            pen.Line(Shape.Lines(false, [960 + i * 56, 392, 960 + i * 150, 1080]), SKColor.Parse("#B9803C").Fade(0.25f), 2);
        pen.Fill(Area(0, 0, 1, 1), (SKColor.Parse("#2FA9D8"), SKColor.Parse("#1573C4")));
        pen.Fill(Arc(0, 0.5f, 0.17f, 0.36f), home.Main.Fade(0.55f));
        pen.Fill(Arc(1, 0.5f, 0.17f, 0.36f), away.Main.Fade(0.55f));
        foreach (
            var line in new[]
            {
                Area(0, 0, 1, 1),
                Area(0.5f, 0, 0.5f, 1),
                Arc(0, 0.5f, 0.17f, 0.36f),
                Arc(1, 0.5f, 0.17f, 0.36f),
                Arc(0.5f, 0.5f, 0.08f, 0.17f),
            }
        )
            pen.Line(line, Look.Colors.Paper.Fade(0.92f), 6);
        Goal(pen, 0, -1);
        Goal(pen, 1, 1);
        foreach (float x in new[] { 300f, 780, 1260, 1740 })
            pen.Sun(x, -20, 330, SKColor.Parse("#E9F6FF").Fade(0.6f));
    }

    static void Stands(Pen pen, School home, School away)
    {
        // The fixed seed gives the same crowd each time. An added, removed or reordered call to
        // dice changes everybody drawn after it.
        var dice = new Random(5);
        for (int row = 0; row < 7; row++)
        {
            float y = 176 + row * 32;
            pen.Fill(Shape.Box(0, y + 8, 1920, 30).Path(), Look.Colors.Ink.Fade(0.22f));
            for (int i = 0; i < 74; i++)
            {
                float x = i * 26.4f + dice.Next(-6, 7) + row % 2 * 13;
                // Between 900 and 1020 the supporters are mixed from the first five schools, so
                // the list needs at least five.
                var side =
                    x < 900 ? home
                    : x > 1020 ? away
                    : Look.Schools[dice.Next(5)];
                var color = dice.Next(3) == 0 ? side.Second : side.Main;
                pen.Fill(Shape.Circle(x, y + 14, 13), color.Mix(SKColor.Parse("#27457F"), 0.35f));
                pen.Fill(Shape.Circle(x, y - 3 - dice.Next(5), 7.5f), SKColor.Parse("#F0CDB2").Mix(SKColor.Parse("#27457F"), 0.3f));
            }
        }
        pen.Fill(Shape.Box(0, 384, 1920, 24).Path(), Look.Colors.Paper);
        for (int i = 0; i < 10; i++)
            pen.Fill(Shape.Sail(Shape.Box(20 + i * 192, 384, 150, 24), 0, 0), (i < 5 ? home : away).Main);
    }

    static SKPath Area(float u0, float v0, float u1, float v1)
    {
        var a = On(u0, v0);
        var c = On(u1, v0);
        var d = On(u1, v1);
        var e = On(u0, v1);
        return Shape.Lines(true, [a.X, a.Y, c.X, c.Y, d.X, d.Y, e.X, e.Y]);
    }

    /// <summary>An arc on the court, seen in perspective.</summary>
    static SKPath Arc(float u, float v, float ru, float rv)
    {
        var p = new float[2 * 61];
        for (int i = 0; i <= 60; i++)
        {
            // Clamping u flattens what lies beyond the court: a full turn round u 0 becomes a half
            // disc whose straight edge lies on the goal line.
            float turn = i * MathF.Tau / 60;
            var at = On(Math.Clamp(u + ru * MathF.Cos(turn), 0, 1), v + rv * MathF.Sin(turn));
            p[2 * i] = at.X;
            p[2 * i + 1] = at.Y;
        }
        return Shape.Lines(true, p);
    }

    static void Goal(Pen pen, float u, int side)
    {
        var far = On(u, 0.36f);
        var near = On(u, 0.64f);
        using var net = new SKPathBuilder();
        for (int i = 0; i <= 10; i++)
        {
            float t = i / 10f;
            float x = far.X + (near.X - far.X) * t;
            float y = far.Y + (near.Y - far.Y) * t;
            float tall = 92 + 24 * t;
            net.AddPath(Shape.Lines(false, x, y - tall, x + side * 46, y - tall * 0.9f, x + side * 84, y));
        }
        // Strands along the goal, the first at the bend of the strands above and the last at their
        // feet. 92 and 116 repeat the ends of tall, 92 + 24 * t, and must change with it.
        foreach (var (dx, up) in new[] { (46f, 0.9f), (60f, 0.6f), (72f, 0.3f), (84f, 0f) })
            net.AddPath(Shape.Lines(false, far.X + side * dx, far.Y - 92 * up, near.X + side * dx, near.Y - 116 * up));
        pen.Line(net.Detach(), Look.Colors.Paper.Fade(0.75f), 2.5f);
        pen.Line(Shape.Lines(false, far.X, far.Y, far.X, far.Y - 92, near.X, near.Y - 116, near.X, near.Y), Look.Colors.Coral, 11);
    }
}
