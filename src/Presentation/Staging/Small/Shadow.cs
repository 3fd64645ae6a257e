/*
 * Builds a figure's shadow from two tinted, stretched copies of one soft white disc;
 * TrainingGround.Put adds it to the stand before the figure, so that it is drawn beneath.
 */
using SkiaSharp;

namespace Performances;

/// <summary>The shadows of small figures: a soft spot under the feet and a long one away from the light.</summary>
static class Shadow
{
    const float Tall = 400;

    public static SceneObject Make(PlaceContent place)
    {
        var color = Color.Parse(place.Shadow);
        // Anchored positions count y upwards, so a positive ThrowY throws the shadow down the
        // screen.
        Vector2 thrown = new(place.ThrowX * Tall, -place.ThrowY * Tall);
        var long_ = Spot(color.Fade(.26f), new(thrown.Length() + 120, 90));
        // Centred halfway along the throw, the spot reaches 60 units past both ends: a throw of
        // 200 gives a width of 320, from -60 to 260.
        long_.Rect.AnchoredPosition = thrown / 2;
        long_.Transform.Turn = MathF.Atan2(thrown.Y, thrown.X) * 180 / MathF.PI;
        return SceneObject.Flat("Shadow").AddChild(long_).AddChild(Spot(color.Fade(.5f), new(190, 42)));
    }

    static SceneObject Spot(Color color, Vector2 size)
    {
        var spot = SceneObject.Flat(
            "Spot",
            new Image
            {
                Sprite = App.Current.Single<Soft>().Sprite,
                Color = color,
                TakesHits = false,
            }
        );
        spot.Rect.Size = size;
        return spot;
    }

    /// <summary>All shadows share one picture.</summary>
    sealed class Soft
    {
        public Sprite Sprite { get; } =
            new DrawnSprite(
                new(64),
                static canvas =>
                {
                    using var paint = new SKPaint();
                    // White lets each Image's colour tint the disc, and alpha 0 at the full radius
                    // leaves no hard rim.
                    paint.Shader = SKShader.CreateRadialGradient(
                        new(32, 32),
                        32,
                        [SKColors.White, SKColors.White.WithAlpha(150), SKColors.White.WithAlpha(0)],
                        [0, .55f, 1],
                        SKShaderTileMode.Clamp
                    );
                    canvas.DrawCircle(32, 32, 32, paint);
                }
            );
    }
}
