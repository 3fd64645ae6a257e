/*
 * Draws a ring of 14 triangles that share the middle as their first corner. Frame advances the
 * angle, and Paint computes all beams from it anew. Only the middle has the colour; the outer
 * corners are transparent, which makes the fade.
 */
namespace QV.UI;

/// <summary>Beams of light that turn slowly around the object's middle and fade towards their ends.</summary>
public sealed class Rays : Graphic, IFrame
{
    const int Count = 14;
    static readonly int[] Triangle = [0, 1, 2];
    float turn;

    public override bool TakesHits { get; set; }

    public static Rays Around(string name, Color color, float radius) =>
        Make(name, new Rays { Color = color }).At(Edge.Center, 0, 0, radius * 2, radius * 2);

    public void Frame() => Change(ref turn, turn + Time.Delta * 0.22f);

    protected override void Paint(Painter painter)
    {
        Span<Corner> corners = stackalloc Corner[3];
        corners[0] = Shade.PlainCorner(painter, Vector2.Zero, Color.Premultiplied());
        for (int i = 0; i < Count; i++)
        {
            for (int side = 0; side < 2; side++)
            {
                // A beam fills 0.45 of its share of the circle: of 360 / 14 = 25.7 degrees, about
                // 11.6 are lit and the rest is a gap.
                var (sin, cos) = MathF.SinCos(turn + (i + side * 0.45f) * MathF.Tau / Count);
                corners[side + 1] = Shade.PlainCorner(painter, new Vector2(cos, sin) * Rect.Width / 2, 0);
            }
            painter.Draw(painter.Pages.White.Texture, corners, Triangle);
        }
    }
}
