/*
 * Paints a frame of light along the four edges of its rectangle, in 64 short pieces. LateFrame
 * adds up the time, and Paint uses that age to shift the hues in rainbow mode; in gold the picture
 * does not depend on it.
 */
namespace Performances;

/// <summary>Light that runs around the edge of the screen, in gold or in all colours.</summary>
sealed class GachaFoil : Graphic, ILateFrame
{
    const int Pieces = 16;
    const float Depth = 110;

    float age;

    public bool IsRainbow { get; set; }
    public override bool TakesHits { get; set; }

    public void LateFrame() => Change(ref age, age + Time.Delta);

    protected override void Paint(Painter painter)
    {
        var half = Rect.Size / 2;
        // The first corner is repeated so that the last side can read corners[side + 1]. For i =
        // 37, side is 2 and piece is 5, so the piece runs down the right edge from y .375 to .25
        // of the half height.
        ReadOnlySpan<Vector2> corners = [new(-1, -1), new(-1, 1), new(1, 1), new(1, -1), new(-1, -1)];
        for (int i = 0; i < 4 * Pieces; i++)
        {
            var (side, piece) = Math.DivRem(i, Pieces);
            Vector2 from = Vector2.Lerp(corners[side], corners[side + 1], (float)piece / Pieces);
            Vector2 to = Vector2.Lerp(corners[side], corners[side + 1], (piece + 1f) / Pieces);
            var color = IsRainbow ? GachaLights.Rainbow(i / (4f * Pieces) - age * 0.3f) : GachaLights.Gold;
            Vector2 soft = half - new Vector2(Depth);
            Vector2 rim = half - new Vector2(12);
            painter.Quad(from * half, to * half, to * soft, from * soft, Quads.Light(color, IsRainbow ? 0.75f : 0.45f), 0);
            painter.Quad(
                from * half,
                to * half,
                to * rim,
                from * rim,
                color.Premultiplied(),
                Color.Mix(color, Color.White, 0.7f).Premultiplied()
            );
        }
    }
}
