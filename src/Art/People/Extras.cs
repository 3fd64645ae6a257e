using Engine;

namespace Art.People;

/// <summary>What single people carry: shirt numbers, glasses, plasters, earrings, the captain's band, a ball.</summary>
static class Extras
{
    // strokes of the digits on a field of 40 x 70
    static readonly string[][] Digits =
    [
        ["8,0! 32,0! 40,8! 40,62! 32,70! 8,70! 0,62! 0,8! 8,0!"],
        ["6,12! 24,0! 24,70!"],
        ["0,16! 0,8! 8,0! 32,0! 40,8! 40,26! 0,58! 0,70! 40,70!"],
        ["0,8! 8,0! 32,0! 40,8! 40,27! 32,34! 14,34! 32,34! 40,42! 40,62! 32,70! 8,70! 0,62!"],
        ["30,70! 30,0! 0,48! 42,48!"],
        ["38,0! 2,0! 2,30! 32,30! 40,38! 40,62! 32,70! 8,70! 0,62!"],
        ["38,7! 32,0! 8,0! 0,8! 0,62! 8,70! 32,70! 40,62! 40,40! 32,32! 0,32!"],
        ["0,0! 40,0! 16,70!"],
        ["8,34! 0,27! 0,8! 8,0! 32,0! 40,8! 40,27! 32,34! 8,34! 0,42! 0,62! 8,70! 32,70! 40,62! 40,42! 32,34!"],
        ["2,63! 8,70! 32,70! 40,62! 40,8! 32,0! 8,0! 0,8! 0,30! 8,38! 40,38!"],
    ];

    /// <summary>A number whose middle lies at a point of the cloth.</summary>
    public static void Number(SKCanvas c, int number, SKPoint at, float size, SKColor color, SKColor edge, Func<SKPoint, SKPoint> place)
    {
        var text = number.ToString();
        float step = 58 * size,
            left = at.X - (text.Length * step - 18 * size) / 2;
        foreach (var (width, paint) in ((float, SKColor)[])[(22 * size, edge), (13 * size, color)])
            for (int i = 0; i < text.Length; i++)
                foreach (var stroke in Digits[text[i] - '0'])
                    using (var path = Curve.Line(stroke, p => place(new(left + i * step + p.X * size, at.Y + (p.Y - 35) * size))))
                        c.Edge(path, width, paint);
    }

    public static Part Glasses(SKColor color) =>
        new(
            "glasses",
            new(-104, -40, 104, 44),
            c =>
            {
                foreach (int s in (int[])[-1, 1])
                {
                    using var lens = Curve.Shape("11,-13 16,-20 44,-23 70,-20 74,-12 70,14 58,23 30,24 15,17", p => new(p.X * s, p.Y + 2));
                    c.Fill(lens, new SKColor(0x22BFE0FF));
                    c.Within(
                        lens,
                        () =>
                        {
                            using var glint = Curve.Shape(s < 0 ? "-66,-30! -50,-30! -72,30! -88,30!" : "34,-30! 48,-30! 26,30! 12,30!");
                            c.Fill(glint, SKColors.White.WithAlpha(60));
                        }
                    );
                    c.Edge(lens, 3.6f, color);
                    using var side = Curve.Line("72,-14 84,-15 96,-12", p => new(p.X * s, p.Y + 2));
                    c.Edge(side, 3.6f, color);
                }
                using var bridge = Curve.Line("-12,-8 0,-12 12,-8");
                c.Edge(bridge, 3.4f, color);
            }
        )
        {
            Depth = 10,
            Columns = 10,
            Rows = 2,
            Fade = FigureParameter.Glasses,
        };

    public static void Plaster(SKCanvas c)
    {
        c.Save();
        c.Translate(-50, 44);
        c.RotateDegrees(-14);
        using var strip = Curve.Rounded(SKRect.Create(-17, -6, 34, 12), 5);
        c.Edge(strip, 2.4f, new SKColor(0xFFB07A5A));
        c.Fill(strip, new SKColor(0xFFF3CFA4));
        using var pad = Curve.Rounded(SKRect.Create(-6, -6, 12, 12), 1);
        c.Fill(pad, new SKColor(0xFFE2B285));
        c.Restore();
    }

    public static void Earring(SKCanvas c)
    {
        using var ring = Curve.Oval(-91, 37, 4, 4);
        c.Edge(ring, 3.4f, new SKColor(0xFF6A5A30));
        c.Fill(ring, new SKColor(0xFFFFE08A));
    }

    public static Part Held(string thing, SKPoint at, float size, SKColor color, SKPoint hand) =>
        new(
            thing,
            new(at.X - size * 1.3f, at.Y - size * 3.4f, at.X + size * 1.9f, at.Y + size * 1.1f),
            c =>
            {
                if (thing == "ball")
                    Ball(c, at, size, color);
                else
                {
                    Bento(c, at, size);
                    foreach (int i in (int[])[0, 1])
                        using (var stick = Curve.Line($"{hand.X + 40},{hand.Y - 30 + i * 9} {hand.X - 96},{hand.Y - 92 + i * 5}"))
                            c.Ink(stick, 6, new(0xFF7A2A2C), 0.1f, 0.6f);
                }
            }
        )
        {
            On =
                at.X < 0 ? FigurePart.ArmL
                : at.X > 0 ? FigurePart.ArmR
                : FigurePart.Body,
        };

    static void Bento(SKCanvas c, SKPoint at, float size)
    {
        c.Save();
        c.Translate(at);
        c.Scale(size / 100);
        c.RotateDegrees(-3);
        void Put(string shape, uint color, uint line = 0xFF4A2430, float edge = 3)
        {
            using var path = Curve.Shape(shape);
            c.Edge(path, edge, new(line));
            c.Fill(path, new(color));
        }
        Put("-112,-34! 112,-34! 102,46! 92,54 -92,54 -102,46!", 0xFF8E1E2C);
        Put("-112,-34! -96,-62! 96,-62! 112,-34!", 0xFF5A1420);
        Put("-98,-36! -86,-58! -4,-58! -6,-36!", 0xFFFFFFFB, 0xFFC8C0C8);
        using var plum = Curve.Oval(-48, -48, 9, 6);
        c.Fill(plum, new(0xFFD8304A));
        Put("4,-38! 6,-60 26,-72 44,-62 46,-38!", 0xFFB8682C);
        Put("40,-38! 44,-62 62,-68 74,-58 72,-38!", 0xFFC87A38);
        Put("66,-36! 68,-56! 96,-56! 100,-36!", 0xFFFFD84E, 0xFFB08020);
        Put("-6,-36! 0,-54 8,-60 12,-50 10,-36!", 0xFF6CB04A, 0xFF3A6A2A);
        using var band = Curve.Line("-106,2 0,4 106,2");
        c.Edge(band, 5, new(0xFFF2C35B));
        c.Restore();
    }

    public static void Ball(SKCanvas c, SKPoint at, float r, SKColor color)
    {
        c.Save();
        c.Translate(at);
        c.Scale(r / 100);
        using var ball = Curve.Oval(0, 0, 100, 100);
        c.Edge(ball, 5, new SKColor(0xFF3A3450));
        c.Fill(ball, new SKColor(0xFFFDFCFA));
        c.Within(
            ball,
            () =>
            {
                // three bands that wind around the ball
                for (int i = 0; i < 3; i++)
                {
                    c.RotateDegrees(120);
                    using var band = Curve.Shape("-6,-16! 24,-40 60,-58 120,-60! 120,-14! 70,-18 36,-6 12,14!");
                    c.Fill(band, color);
                    using var thin = Curve.Line("20,24 46,8 76,2 110,6");
                    c.Edge(thin, 5, new SKColor(0xFF3A3450));
                }
                c.RotateDegrees(0);
                using var shade = Curve.Shape("110,-80! 70,-20 56,40 0,76 -70,72! -60,120 110,120");
                c.Fill(shade, new SKColor(0xFFB2ADD8), 5, SKBlendMode.Multiply);
                using var glint = Curve.Oval(-40, -46, 20, 13);
                c.Fill(glint, SKColors.White.WithAlpha(220), 4);
            }
        );
        c.Restore();
    }
}
