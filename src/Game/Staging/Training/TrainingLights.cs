/*
 * Draws a round glow and a ring of rays through one shared radial gradient, so that both fade from
 * the middle to nothing at the rim.
 */
using SkiaSharp;

namespace Performances;

/// <summary>Soft lights in white, to be tinted. They are small pictures that are shown large.</summary>
sealed class TrainingLights
{
    /// <summary>
    /// An even number lets wide and narrow rays alternate all the way round. With 14 they begin
    /// about 25.7 degrees apart and are 13 or 6 degrees wide.
    /// </summary>
    const int Rays = 14;

    public static TrainingLights Shared => App.Current.Single<TrainingLights>();

    public Sprite Glow { get; } = Radial(64, static (canvas, paint, r) => canvas.DrawCircle(r, r, r, paint));

    public Sprite Sunburst { get; } =
        Radial(
            640,
            static (canvas, paint, r) =>
            {
                for (int i = 0; i < Rays; i++)
                    canvas.DrawArc(SKRect.Create(2 * r, 2 * r), i * 360f / Rays, i % 2 == 0 ? 13 : 6, useCenter: true, paint);
            }
        );

    static DrawnSprite Radial(float size, Action<SKCanvas, SKPaint, float> draw) =>
        new(
            new(size),
            canvas =>
            {
                using var paint = new SKPaint { IsAntialias = true };
                // Full white in the middle, alpha 90 halfway out and 0 at the edge, so no shape
                // shows a hard rim.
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
