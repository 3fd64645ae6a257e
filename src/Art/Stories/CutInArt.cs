/*
 * Paints a burst of rays for a panel's background: a radial grey ground, then 28 half-transparent
 * white wedges around a point above the middle. The canvas keeps the shifted origin afterwards.
 */
using Art.Interface;

namespace Art.Stories;

public static class CutInArt
{
    public const int Size = 900;

    /// <summary>Light rays behind a head, in greys that a panel tints.</summary>
    public static void Rays(SKCanvas canvas)
    {
        const int count = 28;
        var middle = new SKPoint(Size / 2f, Size * 0.38f);
        using var ground = SKShader.CreateRadialGradient(middle, Size * 0.8f, [SKColors.White, new(110, 110, 125)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = ground, IsAntialias = true };
        canvas.DrawPaint(paint);
        paint.Shader = null;
        paint.Color = SKColors.White.WithAlpha(130);
        canvas.Translate(middle);
        for (int i = 0; i < count; i++)
        {
            // The remainders vary the rays without chance: ray 1 gets 14 + 37 = 51, ray 2 gets 14
            // + 74 % 46 = 42.
            float width = 14 + i * 37 % 46;
            using var ray = Shape.Lines(true, [120 + i * 53 % 110, 0, Size, -width, Size, width]);
            canvas.RotateDegrees(360f / count);
            canvas.DrawPath(ray, paint);
        }
    }
}
