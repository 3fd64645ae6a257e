namespace Performances;

/// <summary>Fades a picture in and out while the component is enabled.</summary>
public sealed class TweenAlpha(Graphic sprite) : PerformerBase
{
    public Do<float> FadeIn { get; init; } = new(1, 0.6f, Ease: Ease.Linear);
    public Do<float> FadeOut { get; init; } = new(0.5f, 0.6f, Ease: Ease.Linear);

    public void Run()
    {
        KillSequence();
        MainSequence = Tween
            .Sequence()
            .Append(GoSpriteFade(sprite, FadeIn))
            .Append(GoSpriteFade(sprite, FadeOut))
            .Loop(-1, Repeat.BackAndForth)
            .Start();
    }
}

/// <summary>Rotates its object about the upright axis.</summary>
public sealed class TweenRotation : PerformerBase, IFrame
{
    const float FramesPerSecond = 60;

    /// <summary>Degrees per sixtieth of a second.</summary>
    public float Speed { get; set; } = 1;

    void IFrame.Frame() => Transform.LocalAngles -= new Vector3(0, Speed * FramesPerSecond * Time.Delta, 0);
}

/// <summary>Fills its area with a repeated picture that scrolls, such as water, a fence or a crowd.</summary>
public sealed class UVScroll : Image
{
    Vector2 offset;

    /// <summary>Pictures per second, to the left and down, in game time.</summary>
    public Vector2 Speed { get; init; }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ManagedUpdateManager.OnUpdate += ManagedUpdate;
    }

    protected override void OnDisabled()
    {
        ManagedUpdateManager.OnUpdate -= ManagedUpdate;
        base.OnDisabled();
    }

    void ManagedUpdate()
    {
        var next = offset + Speed * Time.Delta;
        Change(ref offset, next - new Vector2(MathF.Floor(next.X), MathF.Floor(next.Y)));
    }

    protected override void Paint(Painter painter)
    {
        if (Shown is not { Size: { X: >= 1, Y: >= 1 } } shown)
            return;
        var sprite = shown.For(shown.Size);
        // On whole pixels, or lines would break where two pictures meet.
        Vector2 Snap(Vector2 length) => Vector2.Round(length * painter.Scale) / painter.Scale;
        var area = Rect.Area;
        var picture = sprite.Take(painter.Scale);
        var size = Snap(sprite.Size);
        var way = Snap(offset * size);
        var edge = sprite.Bleed;
        var full = size + new Vector2(edge.Left + edge.Right, edge.Bottom + edge.Top);
        for (float y = area.Top + way.Y; y > area.Y; y -= size.Y)
        for (float x = area.X - way.X; x < area.Right; x += size.X)
        {
            var whole = new Rect(x, y - size.Y, size.X, size.Y);
            var seen = whole.Cut(area);
            if (seen.Width <= 0 || seen.Height <= 0)
                continue;
            // Pictures count from their top.
            var from = new Vector2(seen.X - x + edge.Left, y - seen.Top + edge.Top) / full;
            var part = new Rect(from.X, from.Y, seen.Width / full.X, seen.Height / full.Y);
            painter.Draw(picture.Part(part), seen, Color);
        }
    }
}
