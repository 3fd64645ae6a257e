namespace Engine;

/// <summary>
/// Covers its rectangle with its colour. The cover appears first where a grey mask picture is dark and last where it is light; without a
/// picture it fades in evenly.
/// </summary>
public sealed class MaskCover : Graphic
{
    static readonly int[] Quad = [0, 1, 2, 0, 2, 3];
    Sprite? mask;
    float amount;

    public MaskCover()
    {
        Color = Color.Black;
        TakesHits = false;
    }

    public Sprite? Mask
    {
        get => mask;
        set => Change(ref mask, value);
    }

    /// <summary>From 0, where nothing is covered, to 1.</summary>
    public float Amount
    {
        get => amount;
        set => Change(ref amount, Math.Clamp(value, 0, 1));
    }

    /// <summary>The range of greys over which the edge is blended.</summary>
    public float Softness { get; init; } = 0.08f;

    protected override void Paint(Painter painter)
    {
        if (amount <= 0 || Alpha <= 0)
            return;
        var area = Rect.Area;
        if (amount >= 1 || mask is not { IsDisposed: false })
        {
            painter.Fill(area, Color.Fade(amount));
            return;
        }
        var picture = mask.Take(painter.Scale);
        uint settings = new Color(amount, Math.Max(Softness, 0.01f), 0).Straight();
        Span<Corner> corners = stackalloc Corner[4];
        for (int i = 0; i < corners.Length; i++)
        {
            var at = new Vector2(i is 1 or 2 ? 1 : 0, i >= 2 ? 1 : 0);
            corners[i] = new()
            {
                Position = area.Min + at * area.Size,
                Uv = picture.Uv.Min + new Vector2(at.X, 1 - at.Y) * picture.Uv.Size,
                Color = Color.Premultiplied(),
                Outline = settings,
            };
        }
        painter.Draw(picture.Texture, corners, Quad, Brush.Threshold);
    }
}
