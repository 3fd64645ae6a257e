using Art.Interface;

namespace Art.Backgrounds;

/// <summary>
/// Paints a place in one-point perspective, from the back to the front, on a canvas 1,080 high whose middle is x = 0.
/// Colours are given as they look in white light (0xRRGGBB, or 0xAARRGGBB); the easel adds the hour's light and the haze.
/// </summary>
sealed partial class Easel(SKCanvas canvas, Hour hour, float width) : IDisposable
{
    public const float Height = 1080;
    const float Focal = 1150;
    const float Nearest = 0.4f;

    readonly SKPaint paint = new()
    {
        IsAntialias = true,
        StrokeCap = SKStrokeCap.Round,
        StrokeJoin = SKStrokeJoin.Round,
    };
    Random dice = new(1);
    SKCanvas c = canvas;
    float vanish;
    float eye = 1.5f;

    /// <summary>1, or -1 while the reflection in the floor is painted.</summary>
    float up = 1;

    public Hour Hour => hour;
    public float Half => width / 2;
    public float Horizon { get; private set; } = 500;
    public bool IsIndoors { get; set; }
    SKRect All => new(-Half, 0, Half, Height);

    /// <param name="x">The vanishing point of lines that run away from the viewer.</param>
    public void Camera(float x, float horizon, double eyeHeight = 1.5)
    {
        vanish = x;
        Horizon = horizon;
        eye = (float)eyeHeight;
    }

    public SKPoint Project(Spot p) => new(vanish + p.X * Focal / p.Z, Horizon + (eye - p.Y * up) * Focal / p.Z);

    public float Any(double from, double to) => (float)(from + (to - from) * dice.NextDouble());

    public T AnyOf<T>(params ReadOnlySpan<T> choices) => choices[dice.Next(choices.Length)];

    public static SKColor Rgb(uint color) => new(color >> 24 == 0 ? color | 0xFF000000 : color);

    public static uint Mix(uint a, uint b, double share) => (uint)Rgb(a).Mix(Rgb(b), (float)Math.Clamp(share, 0, 1));

    public static uint Thin(uint color, double alpha) => color & 0xFFFFFF | (uint)Math.Clamp(alpha * 255, 1, 255) << 24;

    /// <param name="sun">1 for a surface that faces the light, 0 for one in the shade.</param>
    SKColor Lit(uint color, float sun, float distance)
    {
        var own = Rgb(color);
        var light = IsIndoors ? Rgb(Mix(Mix(hour.Indoors, hour.Shade, 0.75), hour.Indoors, sun)) : Rgb(Mix(hour.Shade, hour.Sunlit, sun));
        var lit = new SKColor(
            (byte)(own.Red * light.Red / 255),
            (byte)(own.Green * light.Green / 255),
            (byte)(own.Blue * light.Blue / 255)
        );
        return lit.Mix(Rgb(hour.Haze), distance / (distance + hour.Sight)).WithAlpha(own.Alpha);
    }

    SKPaint Brush(SKColor color, float stroke = 0, SKBlendMode blend = SKBlendMode.SrcOver, float blur = 0)
    {
        paint.Shader = null;
        paint.Color = color;
        paint.BlendMode = blend;
        paint.StrokeWidth = stroke;
        paint.IsStroke = stroke > 0;
        using var soft = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null;
        paint.MaskFilter = soft;
        return paint;
    }

    SKPaint Brush(SKShader shader, SKBlendMode blend = SKBlendMode.SrcOver, float blur = 0)
    {
        using (shader)
            Brush(SKColors.White, 0, blend, blur).Shader = shader;
        return paint;
    }

    static SKShader Ramp(SKPoint from, SKPoint to, params SKColor[] colors) =>
        SKShader.CreateLinearGradient(from, to, colors, SKShaderTileMode.Clamp);

    static SKPath Polygon(ReadOnlySpan<SKPoint> points)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly(points.ToArray(), true);
        return builder.Detach();
    }

    SKPath Outline(ReadOnlySpan<Spot> corners)
    {
        Span<SKPoint> points = stackalloc SKPoint[corners.Length];
        for (int i = 0; i < points.Length; i++)
            points[i] = Project(corners[i] with { Z = Math.Max(corners[i].Z, Nearest) });
        return Polygon(points);
    }

    /// <summary>Draws a flat surface, a little darker towards its lower edge.</summary>
    public void Face(uint color, double sun, params ReadOnlySpan<Spot> corners)
    {
        using var path = Outline(corners);
        var box = path.Bounds;
        float z = (corners[0].Z + corners[corners.Length / 2].Z) / 2;
        var lit = Lit(color, (float)sun, z);
        if (box.Height < 14 || box.Width < 5)
            c.DrawPath(path, Brush(lit));
        else
            c.DrawPath(path, Brush(Ramp(new(0, box.Top), new(0, box.Bottom), lit, lit.Mix(Lit(color, (float)sun - 0.5f, z), 0.6f))));
    }

    /// <summary>Draws a box, given by its near lower left corner.</summary>
    public void Box(Spot at, double wide, double high, double deep, uint color, uint? top = null)
    {
        double x0 = at.X;
        double x1 = x0 + wide;
        double y0 = at.Y;
        double y1 = y0 + high;
        double z0 = at.Z;
        double z1 = z0 + deep;
        if (x0 > 0)
            Face(color, 0.95, (x0, y0, z0), (x0, y1, z0), (x0, y1, z1), (x0, y0, z1));
        if (x1 < 0)
            Face(color, 0.12, (x1, y0, z0), (x1, y1, z0), (x1, y1, z1), (x1, y0, z1));
        if (y1 < eye * up)
            Face(top ?? color, 1, (x0, y1, z0), (x1, y1, z0), (x1, y1, z1), (x0, y1, z1));
        if (y0 > eye * up)
            Face(color, 0, (x0, y0, z0), (x1, y0, z0), (x1, y0, z1), (x0, y0, z1));
        Face(color, 0.62, (x0, y0, z0), (x0, y1, z0), (x1, y1, z0), (x1, y0, z0));
        if (z0 is < Nearest or > 30)
            return;
        // A dark contour and a light upper edge keep neighbours of one colour apart.
        using var front = Outline([(x0, y0, z0), (x0, y1, z0), (x1, y1, z0), (x1, y0, z0)]);
        c.DrawPath(front, Brush(Lit(Mix(color, 0x201830, 0.6), 0, at.Z).WithAlpha(80), 1));
        c.DrawLine(Project((x0, y1, z0)), Project((x1, y1, z0)), Brush(Lit(Mix(top ?? color, 0xFFFFFF, 0.5), 1, at.Z).WithAlpha(150), 1));
    }

    /// <summary>A box on the floor, with its shadow.</summary>
    public void Block(double x, double z, double wide, double high, double deep, uint color, uint? top = null)
    {
        Shadow(x, z, wide, high, deep);
        Box((x, 0, z), wide, high, deep, color, top);
    }

    /// <summary>A round bar, lit along one side.</summary>
    public void Rod(Spot from, Spot to, double thick, uint color)
    {
        var a = Project(from);
        var b = Project(to);
        float z = (from.Z + to.Z) / 2;
        float ra = (float)thick * Focal / from.Z / 2;
        float rb = (float)thick * Focal / to.Z / 2;
        float length = SKPoint.Distance(a, b);
        if (ra + rb < 3 || length < 0.1f)
        {
            c.DrawLine(a, b, Brush(Lit(color, 0.6f, z), Math.Max(ra + rb, 0.6f)));
            return;
        }
        var side = new SKPoint((b.Y - a.Y) / length, (a.X - b.X) / length);
        if (side.X + side.Y > 0)
            side = new(-side.X, -side.Y);
        Strip(-1, 1, Lit(color, 0.1f, z));
        Strip(-0.35f, 1, Lit(color, 0.65f, z));
        Strip(0.3f, 0.8f, Lit(Mix(color, Thin(0xFFFFFF, Rgb(color).Alpha / 255.0), 0.14), 1, z));

        void Strip(float low, float high, SKColor tone)
        {
            using var strip = Polygon([Off(a, ra * low), Off(a, ra * high), Off(b, rb * high), Off(b, rb * low)]);
            c.DrawPath(strip, Brush(tone));
        }
        SKPoint Off(SKPoint p, float by) => new(p.X + side.X * by, p.Y + side.Y * by);
    }

    /// <summary>An upright bar on the ground, with its shadow.</summary>
    public void Post(double x, double z, double high, double thick, uint color)
    {
        Shadow(x - thick / 2, z, thick, high, thick);
        Rod((x, 0, z), (x, high, z), thick, color);
    }

    /// <summary>Draws a hanging cord between two points and returns evenly spaced points on it.</summary>
    public Spot[] Cord(Spot from, Spot to, double sag, int knots, uint color = 0x40384A, double thick = 0.015)
    {
        Spot At(double t) => from.Towards(to, t) + (0, -4 * sag * t * (1 - t), 0);
        for (int i = 0; i < 16; i++)
            Rod(At(i / 16.0), At((i + 1) / 16.0), thick, color);
        return [.. Enumerable.Range(0, knots).Select(i => At((i + 0.5) / knots))];
    }

    /// <summary>Paints at a share of the full resolution, which is quicker and softer. The caller disposes the image.</summary>
    SKImage Small(float scale, float blur, Action draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Math.Max((int)(width * scale), 1), (int)(Height * scale)));
        var whole = c;
        c = surface.Canvas;
        using var filter = blur > 0 ? SKImageFilter.CreateBlur(blur, blur, SKShaderTileMode.Clamp) : null;
        using var soft = new SKPaint { ImageFilter = filter };
        if (filter != null)
            c.SaveLayer(soft);
        c.Scale(scale);
        c.Translate(Half, 0);
        draw();
        c.RestoreToCount(1);
        c = whole;
        return surface.Snapshot();
    }

    void Spread(SKImage image, double alpha = 1, SKBlendMode blend = SKBlendMode.SrcOver) =>
        c.DrawImage(image, All, new SKSamplingOptions(SKFilterMode.Linear), Brush(SKColors.White.Fade((float)alpha), 0, blend));

    /// <summary>Paints distant objects, out of focus.</summary>
    public void Distance(Action draw, float blur = 0)
    {
        using var far = Small(0.5f, blur, draw);
        Spread(far);
    }

    /// <summary>Paints objects together with their reflection in the floor, which must have been painted before.</summary>
    public void Gloss(double strength, Action things)
    {
        int seed = dice.Next();
        dice = new(seed);
        up = -1;
        using (var mirrored = Small(0.25f, 1.3f, things))
            Spread(mirrored, strength);
        dice = new(seed);
        up = 1;
        things();
    }

    public void Dispose()
    {
        paint.Dispose();
        view?.Dispose();
    }
}
