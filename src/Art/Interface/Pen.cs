namespace Art.Interface;

/// <summary>One colour, or a gradient from top to bottom (or from left to right).</summary>
public readonly record struct Coat(SKColor[] Stops, bool Across = false)
{
    public static implicit operator Coat(SKColor c) => new([c]);

    public static implicit operator Coat((SKColor, SKColor) c) => new([c.Item1, c.Item2]);

    public static implicit operator Coat(SKColor[] c) => new(c);

    public void Apply(SKPaint paint, SKRect area)
    {
        if (Stops.Length == 1)
            paint.Color = Stops[0];
        else
            paint.Shader = SKShader.CreateLinearGradient(
                new(area.Left, area.Top),
                Across ? new(area.Right, area.Top - area.Width * Look.Lean) : new(area.Left, area.Bottom),
                Stops,
                SKShaderTileMode.Clamp
            );
    }
}

/// <summary>Draws the shapes of the interface on a canvas, in layout units, in the colours of one school.</summary>
public sealed partial class Pen(SKCanvas canvas, School theme)
{
    public SKCanvas Canvas => canvas;
    public School Theme => theme;

    public void Fill(SKPath path, Coat coat)
    {
        using var paint = new SKPaint { IsAntialias = true };
        coat.Apply(paint, path.Bounds);
        canvas.DrawPath(path, paint);
    }

    public void Line(SKPath path, Coat coat, float width)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width,
            StrokeJoin = SKStrokeJoin.Round,
            StrokeCap = SKStrokeCap.Round,
        };
        coat.Apply(paint, path.Bounds);
        canvas.DrawPath(path, paint);
    }

    /// <summary>Draws a soft shadow in dark blue instead of black; level 1 for buttons, 2 for panels, 3 for dialogs.</summary>
    public void Shadow(SKPath path, int level = 1)
    {
        var shadow = Look.Shadows[level - 1];
        Glow(path, Look.Colors.Ink.Fade(shadow.Alpha), shadow.Blur, shadow.Down);
    }

    public void Glow(SKPath path, SKColor color, float blur, float down = 0)
    {
        using var mask = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = color,
            MaskFilter = mask,
        };
        At(0, down, 1, () => canvas.DrawPath(path, paint));
    }

    /// <summary>Clips a drawing to the path.</summary>
    public void Inside(SKPath path, Action draw)
    {
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        draw();
        canvas.Restore();
    }

    public void At(float x, float y, float scale, Action draw)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        draw();
        canvas.Restore();
    }
}
