/*
 * Draws eyes and mouths from short path texts on a Skia canvas, in the units of one cell with y
 * growing downwards; the caller places and scales the canvas. EyeArt turns an expression into lid
 * heights, fits them to the player and builds the white, the shadow and the lashes from them,
 * while the iris is drawn by a separate call. MouthArt draws either a single line or an open shape
 * with tongue and teeth. Both leave parsing and painting of paths mostly to Strokes.
 */
namespace Art.World3D;

/// <summary>An eye in a 126 x 126 cell; the nose lies to the left.</summary>
public sealed class EyeArt(Player who)
{
    const uint Lash = 0x2B1D2C;

    /// <summary>Lids: heights of the corners and of the highest and lowest points.</summary>
    readonly record struct Lids(float In, float Top, float Out, float Low);

    /// <summary>
    /// Glasses come last, since they lie over the lashes.
    /// </summary>
    public void Draw(SKCanvas c, Eye e)
    {
        Look(c, e);
        if (!who.HasGlasses)
            return;
        const string Rim = "M9 44 Q9 34 20 34 H104 Q115 34 115 44 V78 Q115 106 86 106 H38 Q9 106 9 78Z";
        // The added strokes run to x = 0 and x = 126, the edges of the cell, as bridge and temple.
        Strokes.Line(c, 0x3B4558, 5, Rim + "M0 54 Q5 49 9 52 M115 50 L126 47");
        Strokes.Line(c, 0xFFFFFF, 4, "M24 92 L42 74 M30 98 L40 88");
    }

    /// <summary>
    /// Closed eyes are a single line. The others are built from the inside out: white, shadow
    /// within it, then lashes over its edge.
    /// </summary>
    void Look(SKCanvas c, Eye e)
    {
        if (e is Eye.Closed or Eye.Joy)
        {
            Shut(c, e == Eye.Joy);
            return;
        }
        var lids = Own(
            e switch
            {
                Eye.Half => new(72, 56, 68, 92),
                Eye.Sharp => new(72, 46, 50, 89),
                Eye.Wide => new(64, 17, 52, 100),
                _ => new(68, 33, 54, 94),
            }
        );
        using var white = Strokes.Path(Opening(lids));
        using var fill = new SKPaint { IsAntialias = true, Color = new(0xFF, 0xFD, 0xFC) };
        c.DrawPath(white, fill);
        // The shadow is a stroke of 20 centred on the upper lid. The clip leaves only its lower
        // half, on the eyeball.
        c.Save();
        c.ClipPath(white, antialias: true);
        // the lid's shadow on the eyeball
        using var shadow = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 20,
            Color = new(0x5A, 0x48, 0x80, 96),
        };
        using var top = Strokes.Path(Upper(lids));
        c.DrawPath(top, shadow);
        c.Restore();
        // Drawn after the clip is lifted, since the lashes reach well above the opening.
        Lashes(c, lids);
    }

    /// <summary>The lids as narrow and as slanted as this person's are.</summary>
    Lids Own(Lids l)
    {
        // Heights are scaled around y = 70, and the root softens the effect: an EyeOpen of 0.81
        // gives 0.9, which moves an upper lid from 33 to 36.7 and a lower one from 94 to 91.6.
        // EyeOpen must not be negative, or the heights become NaN. A positive tilt raises the
        // outer corner and lowers the inner one by half as much.
        float open = MathF.Sqrt(who.Look.EyeOpen),
            tilt = who.Look.EyeTilt * 0.8f;
        return new(l.In + tilt * 0.5f, 70 + (l.Top - 70) * open, l.Out - tilt, 70 + (l.Low - 70) * open);
    }

    /// <summary>
    /// Left open at the outer corner, because Opening continues from there along the lower lid and
    /// closes the shape.
    /// </summary>
    static string Upper(Lids l) => $"M17 {l.In} C30 {l.Top - 4} 78 {l.Top - 10} 108 {l.Out}";

    static string Opening(Lids l) => Upper(l) + $"C106 {l.Low - 8} 92 {l.Low + 1} 66 {l.Low} C44 {l.Low} 26 {l.Low - 8} 17 {l.In}Z";

    /// <summary>The iris has a cell of its own, so that it can move inside any eye.</summary>
    public void DrawIris(SKCanvas c) => Iris(c, 62, 62, 1.1f);

    /// <summary>
    /// At size 1.1 the oval is 36.3 high on each side of its centre, so from 62 it stays within the
    /// cell.
    /// </summary>
    void Iris(SKCanvas c, float x, float y, float size)
    {
        float w = 25 * size,
            h = 33 * size;
        var bright = FaceArt.Ink(Shades.Mix(who.Eyes, 0xFFFFFF, 0.38f));
        var mid = FaceArt.Ink(who.Eyes);
        var deep = FaceArt.Ink(Shades.Mix(Shades.Times(who.Eyes, 0x8878A0), 0x201430, 0.35f));
        using var iris = new SKPaint { IsAntialias = true };
        // Dark at the top, as if shaded by the lid, and bright at the bottom.
        iris.Shader = SKShader.CreateLinearGradient(
            new(x, y - h),
            new(x, y + h),
            [deep, mid, bright],
            [0.12f, 0.55f, 1],
            SKShaderTileMode.Clamp
        );
        c.DrawOval(x, y, w, h, iris);
        using var ring = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 4.5f,
            Color = deep,
        };
        // Inset by 1.5, while half the stroke is 2.25, so the ring covers the edge of the fill.
        c.DrawOval(x, y, w - 1.5f, h - 1.5f, ring);
        using var pupil = new SKPaint { IsAntialias = true, Color = FaceArt.Ink(Shades.Mix(Lash, who.Eyes, 0.12f)) };
        c.DrawOval(x, y + 1, w * 0.42f, h * 0.46f, pupil);
        using var light = new SKPaint { IsAntialias = true, Color = SKColors.White };
        // Both lights are off centre, so mirroring the cell moves them to the other side.
        c.DrawOval(x - 10 * size, y - 9 * size, 7 * size, 7.5f * size, light);
        c.DrawOval(x + 11 * size, y + 15 * size, 3.5f * size, 3.5f * size, light);
    }

    /// <summary>
    /// The upper lashes are one filled shape that follows the lid and ends in a tip at x = 122,
    /// beyond the eye's outer corner. The lower lid gets only a thin line under its outer part.
    /// </summary>
    static void Lashes(SKCanvas c, Lids l)
    {
        Strokes.Fill(
            c,
            Lash,
            $"M12 {l.In + 4} C25 {l.Top - 13} 80 {l.Top - 23} 113 {l.Out - 8} L122 {l.Out - 5} L106 {l.Out + 20}"
                + $"C106 {l.Top + 4} 56 {l.Top - 5} 30 {l.Top + 17} Q20 {l.In - 8} 12 {l.In + 4}Z"
        );
        Strokes.Line(c, 0x5A3442, 3.4f, $"M50 {l.Low + 1} C66 {l.Low + 3} 84 {l.Low + 2} 97 {l.Low - 5}");
        Strokes.Line(c, 0xB0706C, 2.2f, $"M26 {l.Top + 1} Q40 {l.Top - 14} 66 {l.Top - 15}");
    }

    /// <summary>
    /// Joy arches upwards, as its control points lie above its ends; a plain closed eye sags.
    /// </summary>
    static void Shut(SKCanvas c, bool joy) => Strokes.Line(c, Lash, 8, joy ? "M18 80 C38 48 82 44 110 76" : "M16 74 C38 90 84 92 112 72");
}

/// <summary>Mouths in cells of 126 x 62.</summary>
public static class MouthArt
{
    const uint Lip = 0x8A3F48;

    /// <summary>An open mouth is a rounded four-sided shape: half widths above and below, top and bottom.</summary>
    static readonly Dictionary<Mouth, (float Up, float Down, float Top, float Bottom)> Open = new()
    {
        [Mouth.A] = (29, 15, 12, 55),
        [Mouth.I] = (31, 20, 21, 36),
        [Mouth.U] = (11, 10, 21, 41),
        [Mouth.E] = (27, 20, 17, 43),
        [Mouth.O] = (16, 14, 13, 50),
        [Mouth.Laugh] = (36, 18, 10, 54),
        [Mouth.Grit] = (30, 25, 20, 40),
    };

    /// <summary>
    /// A mouth without an entry in Open is closed and becomes a single line; Calm takes the default
    /// one.
    /// </summary>
    public static void Draw(SKCanvas c, Mouth m)
    {
        if (!Open.TryGetValue(m, out var s))
        {
            Strokes.Line(
                c,
                Lip,
                4,
                m switch
                {
                    Mouth.Smile => "M34 21 Q63 42 92 21",
                    Mouth.Sad => "M44 34 Q63 24 82 34",
                    _ => "M44 27 Q63 33 82 27",
                }
            );
            return;
        }
        // For Mouth.A the corners lie at 63 - 29 = 34 and 63 + 29 = 92.
        float l = 63 - s.Up,
            r = 63 + s.Up;
        string shape =
            $"M{l} {s.Top + 3} Q63 {s.Top - 2} {r} {s.Top + 3} C{r} {s.Bottom - 12} {63 + s.Down} {s.Bottom} 63 {s.Bottom}"
            + $"C{63 - s.Down} {s.Bottom} {l} {s.Bottom - 12} {l} {s.Top + 3}Z";
        // Clenched teeth fill the whole mouth, so Grit is white and gets neither tongue nor
        // separate teeth below.
        Strokes.Fill(c, m == Mouth.Grit ? 0xFFFFFFu : 0x9C2F3F, shape);
        using var inside = Strokes.Path(shape);
        c.Save();
        c.ClipPath(inside, antialias: true);
        using var fill = new SKPaint { IsAntialias = true, Color = FaceArt.Ink(0xF08A8A) };
        // The tongue's centre lies below the mouth, so the clip leaves only its upper curve: for
        // Mouth.A it begins at about 43 of 55.
        if (m is Mouth.A or Mouth.Laugh or Mouth.E or Mouth.O)
            c.DrawOval(63, s.Bottom + 2, s.Down + 4, (s.Bottom - s.Top) * 0.32f, fill);
        fill.Color = SKColors.White;
        // The upper teeth are wider than the widest mouth, which spans 27 to 99, and get their
        // outline from the clip.
        if (m is Mouth.A or Mouth.Laugh or Mouth.E or Mouth.I)
            c.DrawRect(20, s.Top - 4, 90, 12, fill);
        c.Restore();
        // Outside the clip, which would cut away the outer half of the line.
        Strokes.Line(c, Lip, 4, shape);
        if (m == Mouth.Grit)
            Strokes.Line(c, Lip, 3, $"M{l + 4} 31 L{r - 4} 31");
    }
}

/// <summary>Shapes as short texts of path data.</summary>
public static class Strokes
{
    /// <summary>
    /// The caller must dispose of the path. Text that can't be parsed throws, with the text as the
    /// message.
    /// </summary>
    public static SKPath Path(string data) => SKPath.ParseSvgPathData(data) ?? throw new FormatException(data);

    public static void Fill(SKCanvas c, uint colour, string data)
    {
        using var path = Path(data);
        using var ink = new SKPaint { IsAntialias = true, Color = FaceArt.Ink(colour) };
        c.DrawPath(path, ink);
    }

    /// <summary>
    /// The width is in units of the canvas, so it grows with the cell's scale.
    /// </summary>
    public static void Line(SKCanvas c, uint colour, float width, string data)
    {
        using var path = Path(data);
        using var ink = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
            Color = FaceArt.Ink(colour),
        };
        c.DrawPath(path, ink);
    }
}
