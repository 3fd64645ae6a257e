/*
 * Draws two white light pictures, a round glow and a sunburst, that fade out towards their rim.
 * Radial prepares the fading paint and passes it with the radius to a drawing function, which for
 * the sunburst is RayFan.Paint.
 */
using SkiaSharp;

namespace Performances;

/// <summary>Rays around a point, alternately wide and narrow. Angles are in degrees, clockwise from the right.</summary>
public readonly record struct RayFan(int Count, float Wide, float Narrow)
{
    /// <summary>
    /// Starts are evenly spaced, and even indexes are wide. In SunRays, ray 1 starts at 360 / 14,
    /// about 25.7 degrees, and sweeps 6. An odd Count would put two wide rays side by side where
    /// the circle closes.
    /// </summary>
    public (float Start, float Sweep) this[int index] => (index * 360f / Count, index % 2 == 0 ? Wide : Narrow);

    public void Paint(SKCanvas canvas, SKPaint paint, float radius)
    {
        // The square starts at the canvas origin, so the rays meet at (radius, radius), which is
        // also the gradient's centre in Radial.
        for (int i = 0; i < Count; i++)
            canvas.DrawArc(SKRect.Create(2 * radius, 2 * radius), this[i].Start, this[i].Sweep, useCenter: true, paint);
    }
}

/// <summary>Soft lights in white, to be tinted. The pictures are small and shown enlarged.</summary>
public sealed class TrainingLights
{
    public static readonly RayFan SunRays = new(14, 13, 6);

    public static TrainingLights Shared => App.Current.Single<TrainingLights>();

    public Sprite Glow { get; } = Radial(64, static (canvas, paint, r) => canvas.DrawCircle(r, r, r, paint));

    public Sprite Sunburst { get; } = Radial(640, SunRays.Paint);

    static DrawnSprite Radial(float size, Action<SKCanvas, SKPaint, float> draw) =>
        new(
            new(size),
            canvas =>
            {
                using var paint = new SKPaint { IsAntialias = true };
                paint.Shader = SKShader.CreateRadialGradient(
                    new(size / 2, size / 2),
                    size / 2,
                    [SKColors.White, SKColors.White.WithAlpha(90), SKColors.White.WithAlpha(0)],
                    [0, 0.5f, 1],
                    SKShaderTileMode.Clamp
                );
                draw(canvas, paint, size / 2);
            }
        );
}
