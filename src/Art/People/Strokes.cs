namespace Art.People;

/// <summary>The basic drawing functions of all parts: flat fills, soft shadows inside a shape, tapered lines.</summary>
static class Strokes
{
    /// <summary>The width of the outline around a figure.</summary>
    public const float Line = 2.1f;

    public static SKPaint Paint(SKColor color, float blur = 0, SKBlendMode mode = SKBlendMode.SrcOver) =>
        new()
        {
            Color = color,
            IsAntialias = true,
            BlendMode = mode,
            MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null,
        };

    public static void Fill(this SKCanvas c, SKPath path, SKColor color, float blur = 0, SKBlendMode mode = SKBlendMode.SrcOver)
    {
        using var p = Paint(color, blur, mode);
        c.DrawPath(path, p);
    }

    /// <summary>Fills a path with a gradient between two points.</summary>
    public static void Fade(this SKCanvas c, SKPath path, SKPoint from, SKPoint to, params SKColor[] colors)
    {
        using var p = Paint(SKColors.White);
        p.Shader = SKShader.CreateLinearGradient(from, to, colors, SKShaderTileMode.Clamp);
        c.DrawPath(path, p);
    }

    public static void Edge(this SKCanvas c, SKPath path, float width, SKColor color)
    {
        using var p = Paint(color);
        p.Style = SKPaintStyle.Stroke;
        p.StrokeWidth = width;
        p.StrokeJoin = SKStrokeJoin.Round;
        p.StrokeCap = SKStrokeCap.Round;
        c.DrawPath(path, p);
    }

    /// <summary>Paints only inside a shape.</summary>
    public static void Within(this SKCanvas c, SKPath clip, Action paint)
    {
        c.Save();
        c.ClipPath(clip, SKClipOperation.Intersect, true);
        paint();
        c.Restore();
    }

    /// <summary>A line that starts and ends thin. <paramref name="rise"/> and <paramref name="fall"/> are the shares of its length that taper.</summary>
    public static void Ink(
        this SKCanvas c,
        SKPath path,
        float width,
        SKColor color,
        float rise = 0.5f,
        float fall = 0.5f,
        float blur = 0,
        SKBlendMode mode = SKBlendMode.SrcOver
    )
    {
        using var m = new SKPathMeasure(path, false, 4);
        float len = m.Length;
        if (len < 0.5f)
            return;
        int n = Math.Clamp((int)(len / 3), 6, 90);
        var left = new SKPoint[n + 1];
        var right = new SKPoint[n + 1];
        for (int i = 0; i <= n; i++)
        {
            float t = i / (float)n;
            m.GetPositionAndTangent(t * len, out var p, out var d);
            float w = Math.Min(rise <= 0 ? 1 : Math.Min(1, t / rise), fall <= 0 ? 1 : Math.Min(1, (1 - t) / fall));
            w = width * 0.5f * MathF.Sin(w * MathF.PI / 2);
            left[i] = new(p.X - d.Y * w, p.Y + d.X * w);
            right[n - i] = new(p.X + d.Y * w, p.Y - d.X * w);
        }
        using var b = new SKPathBuilder();
        b.AddPoly([.. left, .. right], true);
        using var shape = b.Detach();
        c.Fill(shape, color, blur, mode);
    }

    public static void Fill(this SKCanvas c, SKPoint[] shape, SKColor color, SKBlendMode mode = SKBlendMode.SrcOver)
    {
        using var path = Curve.Polygon(shape);
        c.Fill(path, color, 0, mode);
    }

    /// <summary>Draws the outline of a shape, before its fill. It is thicker below, as if drawn by a pen.</summary>
    public static void Outline(this SKCanvas c, SKPoint[] shape, SKColor color, float width = Line)
    {
        using var path = Curve.Polygon(shape);
        c.Save();
        c.Translate(0.15f * width, 0.3f * width);
        c.Edge(path, width * 2, color);
        c.Restore();
    }

    public static void Within(this SKCanvas c, SKPoint[] clip, Action paint)
    {
        using var path = Curve.Polygon(clip);
        c.Within(path, paint);
    }

    public static void Ink(this SKCanvas c, SKPoint[] line, float width, SKColor color, float rise = 0.5f, float fall = 0.5f) =>
        c.Fill(Taper(line, width, rise, fall), color);

    /// <summary>The shape of a line that starts and ends thin.</summary>
    /// <param name="aside">0 thickens the line on both sides, 1 and -1 on one side only.</param>
    public static SKPoint[] Taper(SKPoint[] line, float width, float rise, float fall, float aside = 0)
    {
        int n = line.Length;
        float length = 1e-4f;
        float gone = 0;
        for (int i = 1; i < n; i++)
            length += SKPoint.Distance(line[i - 1], line[i]);
        var shape = new SKPoint[2 * n];
        for (int i = 0; i < n; i++)
        {
            gone += i > 0 ? SKPoint.Distance(line[i - 1], line[i]) : 0;
            float t = gone / length;
            float swell = Math.Min(rise <= 0 ? 1 : Math.Min(1, t / rise), fall <= 0 ? 1 : Math.Min(1, (1 - t) / fall));
            var across = (line[Math.Min(i + 1, n - 1)] - line[Math.Max(i - 1, 0)])
                .Unit()
                .Across()
                .Times(width * 0.5f * MathF.Sin(swell * MathF.PI / 2));
            shape[i] = line[i] + across.Times(aside + 1);
            shape[^(i + 1)] = line[i] + across.Times(aside - 1);
        }
        return shape;
    }

    /// <summary>A spot that fades out towards its edge; much cheaper than a blurred shape.</summary>
    public static void Haze(this SKCanvas c, SKPoint at, float rx, float ry, SKColor color, SKBlendMode mode = SKBlendMode.SrcOver)
    {
        using var shader = SKShader.CreateRadialGradient(
            default,
            1,
            [color, color.WithAlpha((byte)(color.Alpha * 0.72f)), color.WithAlpha((byte)(color.Alpha * 0.2f)), color.WithAlpha(0)],
            [0, 0.35f, 0.72f, 1],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint { Shader = shader, BlendMode = mode };
        c.Save();
        c.Translate(at);
        c.Scale(rx, ry);
        c.DrawRect(-1, -1, 2, 2, paint);
        c.Restore();
    }
}
