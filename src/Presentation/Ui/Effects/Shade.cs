namespace QV.UI;

/// <summary>A colour that is strongest at one edge of its rectangle and fades out towards the opposite one.</summary>
public sealed class Shade(Edge edge) : Graphic
{
    static readonly int[] Quad = [0, 1, 2, 0, 2, 3];

    public override bool TakesHits { get; set; }

    /// <summary>Makes a strip of this depth along an edge of the parent.</summary>
    public static Shade Along(Edge edge, Color color, float depth) =>
        Make($"Shade{edge}", new Shade(edge) { Color = color })
            .At(edge, w: edge is Edge.Left or Edge.Right ? depth : 0, h: edge is Edge.Top or Edge.Bottom ? depth : 0);

    protected override void Paint(Painter painter)
    {
        var area = Rect.Area;
        uint tone = Color.Premultiplied();
        Span<Corner> corners =
        [
            PlainCorner(painter, new(area.X, area.Top), edge is Edge.Left or Edge.Top ? tone : 0),
            PlainCorner(painter, new(area.Right, area.Top), edge is Edge.Right or Edge.Top ? tone : 0),
            PlainCorner(painter, new(area.Right, area.Y), edge is Edge.Right or Edge.Bottom ? tone : 0),
            PlainCorner(painter, new(area.X, area.Y), edge is Edge.Left or Edge.Bottom ? tone : 0),
        ];
        painter.Draw(painter.Pages.White.Texture, corners, Quad);
    }

    public static Corner PlainCorner(Painter painter, Vector2 at, uint tone) =>
        new()
        {
            Position = at,
            Uv = painter.Pages.White.Uv.Min + painter.Pages.White.Uv.Size / 2,
            Color = tone,
        };
}
