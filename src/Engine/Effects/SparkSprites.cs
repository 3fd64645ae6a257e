/*
 * Hands out one sprite per spark shape, made at the first request and kept in a dictionary, so
 * later requests for that shape share it. The indexer calls Make, which wraps Paint as the
 * sprite's drawing callback. Paint moves the origin to the middle and draws discs from radial
 * gradients, a star path or a plain square.
 */
using SkiaSharp;

namespace Engine;

/// <summary>The white shapes of canvas particles, painted once for a run.</summary>
sealed class SparkSprites
{
    const float Radius = 48;
    readonly Dictionary<SparkShape, Sprite> sprites = [];

    public Sprite this[SparkShape shape] => sprites.TryGetValue(shape, out var known) ? known : sprites[shape] = Make(shape);

    /// <summary>
    /// The side is 100 units: twice the radius of 48, plus a margin of 2 on each side that Paint
    /// allows for in its translation.
    /// </summary>
    static DrawnSprite Make(SparkShape shape) => new(new(Radius * 2 + 4), canvas => Paint(canvas, shape));

    static void Paint(SKCanvas canvas, SparkShape shape)
    {
        canvas.Translate(Radius + 2, Radius + 2);
        switch (shape)
        {
            case SparkShape.Glow:
                Disc(canvas, (0, 255), (0.25f, 170), (0.6f, 40), (1, 0));
                break;
            case SparkShape.Puff:
                Disc(canvas, (0.7f, 255), (1, 0));
                break;
            case SparkShape.Ring:
                Disc(canvas, (0.7f, 0), (0.9f, 255), (0.96f, 255), (1, 0));
                break;
            case SparkShape.Star:
                Disc(canvas, (0, 200), (0.55f, 0));
                Star(canvas);
                break;
            default:
                using (var paint = new SKPaint { Color = SKColors.White })
                    canvas.DrawRect(-Radius, -Radius, Radius * 2, Radius * 2, paint);
                break;
        }
    }

    /// <summary>
    /// Each stop is a share of the radius with an alpha. Inside the first stop its alpha holds, so
    /// (0.7, 255), (1, 0) is solid out to 33.6 units and then fades to the rim.
    /// </summary>
    static void Disc(SKCanvas canvas, params (float At, byte Alpha)[] stops)
    {
        using var shader = SKShader.CreateRadialGradient(
            default,
            Radius,
            [.. stops.Select(static stop => SKColors.White.WithAlpha(stop.Alpha))],
            [.. stops.Select(static stop => stop.At)],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        canvas.DrawCircle(0, 0, Radius, paint);
    }

    static void Star(SKCanvas canvas)
    {
        // The tips lie at 48, written out as numbers, so a change of Radius must be repeated here.
        using var path = SKPath.ParseSvgPathData("M0 -48Q4 -4 48 0Q4 4 0 48Q-4 4 -48 0Q-4 -4 0 -48Z");
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.DrawPath(path, paint);
    }
}
