namespace Art.People;

/// <summary>What every part is painted with: flat fills, soft shadows inside a shape, tapered ink.</summary>
static class Strokes
{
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

    /// <summary>A fill that runs from one colour to another between two points.</summary>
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
}
