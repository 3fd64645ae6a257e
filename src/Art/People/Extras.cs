/*
 * Draws accessories in two ways: shirt numbers, plasters, earrings and the ball go straight onto a
 * canvas, while glasses and the hairband become Parts that carry their own paint callback and a
 * parameter for fading. Both kinds of glasses share Spectacles and differ only in colours and
 * parameter. Digits are stored as strokes and sent through a caller's mapping, so that a number
 * can follow the cloth.
 */
using Art.Interface;
using Engine;

namespace Art.People;

/// <summary>Accessories of single people: shirt numbers, glasses, plasters, earrings, a ball.</summary>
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

    /// <summary>Draws a number with its centre at a point of the cloth.</summary>
    public static void Number(SKCanvas c, int number, SKPoint at, float size, SKColor color, SKColor edge, Func<SKPoint, SKPoint> place)
    {
        var text = number.ToString();
        float step = 58 * size;
        // A digit is 40 wide with a gap of 18 after it, and the last gap is not counted. Two
        // digits at size 1 take 2 * 58 - 18 = 98, so they start 49 left of the centre.
        float left = at.X - (text.Length * step - 18 * size) / 2;
        // The wide edge of the whole number is drawn before any colour; digit by digit, the edge
        // of the second could cover the first. The widths leave a rim of 4.5 * size on both sides.
        // The number must not be negative, as a minus sign has no entry in Digits.
        foreach (var (width, paint) in ((float, SKColor)[])[(22 * size, edge), (13 * size, color)])
            for (int i = 0; i < text.Length; i++)
                foreach (var stroke in Digits[text[i] - '0'])
                    using (var path = Curve.Line(stroke, p => place(new(left + i * step + p.X * size, at.Y + (p.Y - 35) * size))))
                        c.Edge(path, width, paint);
    }

    public static Part Glasses(Face face) => Spectacles(face, new(0xFF3A3440), new(0x1CBFE0FF), FigureParameter.Glasses);

    public static Part Sunglasses(Face face) => Spectacles(face, new(0xFF16141C), new(0xF0242A3C), FigureParameter.Sunglasses);

    /// <summary>A sports band around the head, over the fringe.</summary>
    public static Part Hairband(Tone tone) =>
        new(
            "hairband",
            new(-120, -130, 120, -44),
            c =>
            {
                using var band = Curve.Shape(
                    "-106,-58! -104,-84! -56,-108 0,-115 56,-108 104,-84! 106,-58! 56,-82 0,-89 -56,-82",
                    static p => p
                );
                // The edge goes first, so that the fill covers whatever part of it falls inside
                // the band.
                c.Edge(band, 4, tone.Line);
                c.Fill(band, tone.Base);
                c.Ink(Curve.Trace("-103,-62 -56,-86 0,-93 56,-86 103,-62", false, static p => p), 6, tone.Shade, 0, 0);
            }
        )
        {
            Depth = 12,
            Columns = 10,
            Rows = 2,
            Fade = FigureParameter.Hairband,
        };

    static Part Spectacles(Face face, SKColor color, SKColor glass, FigureParameter shownBy) =>
        new(
            $"{shownBy}".ToLowerInvariant(),
            new(-104, -40, 104, 44),
            c =>
            {
                foreach (int side in (int[])[-1, 1])
                {
                    // Mirrors one set of coordinates to both sides, then shifts them by 4 units
                    // per unit of Turn beyond the face's own placing, so the glasses seem to stand
                    // in front of it.
                    SKPoint On(SKPoint p) => face.At(new(p.X * side, p.Y)) + new SKPoint(face.Turn * 4, 0);
                    using var lens = Curve.Shape("11,-10 16,-17 44,-20 72,-18 76,-10 72,14 61,22 28,22 15,16", On);
                    c.Fill(lens, glass);
                    // The gleam is flipped about x = 44 on the left, which cancels the mirroring
                    // in On: it leans the same way in both lenses and stays within them.
                    c.Within(
                        lens,
                        () =>
                            c.Fill(
                                Curve.Trace("58,-30! 70,-30! 48,30! 36,30!", true, p => On(new(side < 0 ? 88 - p.X : p.X, p.Y))),
                                SKColors.White.WithAlpha(50)
                            )
                    );
                    c.Edge(lens, 1.8f, color);
                    c.Ink(Curve.Trace("11,-9 16,-17 44,-20 72,-18 77,-11", false, On), 4.2f, color, 0.1f, 0);
                    // The arm starts at the mapped lens but ends at a fixed x of 86 on its side,
                    // so only its hinge follows the face.
                    c.Ink([On(new(75, -13)), new(side * 86, -10)], 3.4f, color, 0, 0);
                }
                c.Ink(Curve.Trace("-12,-7 0,-10 12,-7", false, p => face.At(p) + new SKPoint(face.Turn * 4, 0)), 3, color, 0, 0);
            }
        )
        {
            Depth = 10,
            Columns = 10,
            Rows = 2,
            Fade = shownBy,
        };

    public static void Plaster(SKCanvas c, SKPoint at, float degrees)
    {
        // The strip is drawn around the origin, so it turns about its own centre. Without the
        // Restore below, later drawing would be moved and turned too.
        c.Save();
        c.Translate(at);
        c.RotateDegrees(degrees);
        using var strip = Curve.Rounded(SKRect.Create(-15, -5.5f, 30, 11), 4);
        c.Edge(strip, 2.2f, new SKColor(0xFFB07A5A));
        c.Fill(strip, new SKColor(0xFFFFF0DA));
        using var pad = Curve.Rounded(SKRect.Create(-5, -5.5f, 10, 11), 1);
        c.Fill(pad, new SKColor(0xFFEBC8A0));
        c.Restore();
    }

    public static void Earring(SKCanvas c, SKPoint at)
    {
        using var ring = Curve.Oval(at.X, at.Y + 5, 4, 7);
        // The narrower light stroke over the dark one leaves a dark rim of (4.6 - 2.4) / 2 = 1.1
        // on both sides.
        c.Edge(ring, 4.6f, new SKColor(0xFF6A5A30));
        c.Edge(ring, 2.4f, new SKColor(0xFFFFE08A));
    }

    /// <summary>Draws the ball of the game's logo, with shading that makes it look round.</summary>
    public static void Ball(SKCanvas c, SKPoint at, float radius, float light, float degrees = 14)
    {
        using var ball = Curve.Oval(at.X, at.Y, radius, radius);
        c.Within(
            ball,
            () =>
            {
                // Only the pattern is turned. The canvas is restored before the shading, so the
                // light keeps its direction whatever the angle.
                c.Save();
                c.RotateDegrees(degrees, at.X, at.Y);
                new Pen(c, Look.Schools[0]).Ball(at.X, at.Y, radius * 0.975f);
                c.Restore();
                // The shadow is the part of the ball outside a slightly larger circle moved
                // towards the light. With radius 100 and light 1 that circle lies 24 right and 26
                // up, which leaves a crescent at the lower left, about 33 thick.
                using var lit = Curve.Oval(at.X + light * radius * 0.24f, at.Y - radius * 0.26f, radius * 1.02f, radius * 1.02f);
                using var shadow = ball.Op(lit, SKPathOp.Difference);
                c.Fill(shadow, new(0xFFB4B6DE), 0, SKBlendMode.Multiply);
                c.Haze(
                    at + new SKPoint(light * 0.42f, -0.48f).Times(radius),
                    radius * 0.42f,
                    radius * 0.34f,
                    SKColors.White.WithAlpha(120)
                );
            }
        );
    }
}
