/*
 * Paints thin triangles whose places follow from their index and one running distance, so no state
 * is kept for each line. Frame adds to that distance, and Paint derives all lines from it.
 */
namespace QV.Match;

/// <summary>Speed lines that rush through the object's rectangle, from right to left.</summary>
public sealed class Streaks(int count, float speed) : Graphic, IFrame
{
    static readonly int[] Triangle = [0, 1, 2];
    float travel;

    public override bool TakesHits { get; set; }

    public static Streaks Within(float height, Color color, int count = 26, float speed = 3600) =>
        Make("Streaks", new Streaks(count, speed) { Color = color }).At(Edge.Center, 0, 0, HudKit.RibbonLength, height);

    public void Frame() => Change(ref travel, travel + Time.Delta * speed);

    protected override void Paint(Painter painter)
    {
        var area = Rect.Area;
        uint tone = Color.Premultiplied();
        Span<Corner> corners = stackalloc Corner[3];
        for (int i = 0; i < count; i++)
        {
            // Multiples of irrational numbers scatter evenly without a random source.
            float y = area.Y + area.Height * (i + 0.5f) / count;
            float weight = i * 0.618f % 1;
            // Lines run at 0.6 to 1.6 times the common speed. The remainder brings one that has
            // crossed the area's width back to the right edge.
            float x = area.Right - (travel * (0.6f + weight) + i * 0.414f * area.Width) % area.Width;
            float thickness = 1.5f + 4 * weight;
            corners[0] = Shade.PlainCorner(painter, new(x, y + thickness), tone);
            // The tip lies 300 to 900 behind the head and is fully transparent, which makes the
            // tail fade out.
            corners[1] = Shade.PlainCorner(painter, new(x + 300 + 600 * weight, y), 0);
            corners[2] = Shade.PlainCorner(painter, new(x, y - thickness), tone);
            painter.Draw(painter.Pages.White.Texture, corners, Triangle);
        }
    }
}
