namespace QV.Home;

/// <summary>Lets a picture that is narrower than the window fade out beyond both its sides, as its own reflection.</summary>
sealed class FadingSides(Image picture) : Graphic
{
    /// <summary>How far it reaches, as a share of the picture's width.</summary>
    const float Reach = 0.16f;
    static readonly int[] Triangles = [0, 1, 2, 2, 1, 3];

    public override bool TakesHits { get; set; }

    protected override void Paint(Painter painter)
    {
        if (picture.Sprite is not { IsDisposed: false } sprite)
            return;
        var shown = sprite.Take(painter.Scale);
        var area = Rect.Area;
        uint near = Color.Premultiplied();
        Span<Corner> corners = stackalloc Corner[4];
        for (int side = 0; side < 2; side++)
        {
            for (int i = 0; i < corners.Length; i++)
            {
                float away = i < 2 ? 0 : Reach;
                int height = i % 2;
                corners[i] = new()
                {
                    Position = area.Min + new Vector2(side == 0 ? -away : 1 + away, height) * area.Size,
                    Uv = new(shown.Uv.X + (side == 0 ? away : 1 - away) * shown.Uv.Width, shown.Uv.Y + (1 - height) * shown.Uv.Height),
                    Color = away == 0 ? near : 0,
                };
            }
            painter.Draw(shown.Texture, corners, Triangles);
        }
    }
}
