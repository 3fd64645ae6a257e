namespace Performances;

/// <summary>A burst of rays. It draws only their wedges, since software rendering also pays for the clear pixels between them.</summary>
sealed class GachaRays : Image
{
    /// <summary>Degrees to each side of a ray, for its smooth edge.</summary>
    const float Margin = 1;
    static readonly int[] Triangle = [0, 1, 2];

    public bool IsRainbow
    {
        get;
        set => Change(ref field, value);
    }

    protected override void Paint(Painter painter)
    {
        var (sprite, rays) = IsRainbow
            ? (GachaLights.Shared.RainbowBurst, GachaLights.RainbowRays)
            : (TrainingLights.Shared.Sunburst, TrainingLights.SunRays);
        var picture = sprite.Take(painter.Scale);
        for (int i = 0; i < rays.Count; i++)
        {
            var (start, sweep) = rays[i];
            painter.Draw(picture.Texture, [At(0, 0), At(start - Margin, 0.5f), At(start + sweep + Margin, 0.5f)], Triangle);
        }

        Corner At(float degrees, float reach)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
            return new()
            {
                Position = Rect.Area.Center + new Vector2(cos, -sin) * reach * Rect.Size,
                Uv = picture.Uv.Center + new Vector2(cos, sin) * reach * picture.Uv.Size,
                Color = Quads.Light(Color),
            };
        }
    }
}
