namespace Performances;

/// <summary>A person on a clear ground as large as the screen. The ground beside him is not drawn.</summary>
sealed class GachaSilhouette : Image
{
    protected override void Paint(Painter painter)
    {
        if (Sprite is not { IsDisposed: false } sprite)
            return;
        var picture = sprite.Take(painter.Scale);
        var area = Rect.Area;
        var used = sprite.UsedPart;
        painter.Draw(
            picture.Part(used),
            new(area.X + used.X * area.Width, area.Top - used.Top * area.Height, used.Width * area.Width, used.Height * area.Height),
            Color,
            AddsLight
        );
    }
}
