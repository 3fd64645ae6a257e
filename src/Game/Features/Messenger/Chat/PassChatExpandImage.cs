/*
 * Open places the picture exactly over the tapped bubble, then moves, resizes and fades it in
 * together; Close runs the same three tweens back to the stored bubble rectangle and switches the
 * window off at the end. Both share the motion field and kill what runs there before starting
 * their own. The button goes off as soon as closing starts, which is why IsOpen tests it besides
 * the window itself.
 */
namespace QV.PassChat;

/// <summary>Grows a picture from its bubble to the whole window, and shrinks it back at a tap.</summary>
public sealed class PassChatExpandImage : SceneView
{
    const float DURATION = 0.3f;

    readonly ImageLoader picture = Picture("Large");
    readonly QVButton button = Area("Shrink");
    readonly CanvasGroup group = new();
    (Vector2 Position, Vector2 Size) bubble;
    Tween? motion;

    public bool IsOpen => Object.IsActive && button.Object.IsActive;

    protected override SceneObject Build()
    {
        OnTap(button, Close);
        var root = Group(
            "PictureViewer",
            Image("Backdrop", null, Tone.Ink.Fade(0.92f)).At(Fill),
            picture.At(Center, 0, 0, 100, 100),
            button.At(Fill)
        );
        root.IsActive = false;
        return root.With(group);
    }

    public async Task Open(Image target, string? path, Vector2 size)
    {
        if (target.Sprite is not { } small)
            return;
        var from = Local(target, target.Rect.Area.Min);
        var to = Local(target, target.Rect.Area.Max);
        bubble = ((from + to) / 2, to - from);
        motion?.Kill();
        Object.IsActive = true;
        button.Object.IsActive = true;
        group.Alpha = 0;
        (picture.Rect.AnchoredPosition, picture.Rect.Size) = bubble;
        picture.SetSpriteDirectly(small);
        if (!string.IsNullOrEmpty(path))
            await picture.LoadImage(path);
        // A tap may have closed the viewer while the picture was loading; growing it now would
        // work against the closing motion.
        if (!IsOpen)
            return;
        // The largest size that fits the window at the picture's own ratio: 1000 x 500 in a window
        // of 1500 x 1000 gives min(1.5, 2), so 1500 x 750. Without a usable size the bubble's
        // ratio is taken.
        var shape = size is { X: > 0, Y: > 0 } ? size : bubble.Size;
        motion = Move(Vector2.Zero, shape * Math.Min(Rect.Width / shape.X, Rect.Height / shape.Y), 1).Start();
    }

    public void Close()
    {
        button.Object.IsActive = false;
        motion?.Kill();
        motion = Move(bubble.Position, bubble.Size, 0).OnComplete(() => Object.IsActive = false).Start();
    }

    /// <summary>A point of the bubble as a place in this window.</summary>
    Vector2 Local(Image target, Vector2 point) => Transform.ToLocal(target.Transform.ToWorld(new(point, 0))).AsVector2();

    Sequence Move(Vector2 position, Vector2 size, float alpha) =>
        Tween
            .Sequence()
            .Append(picture.MoveTo(position, DURATION))
            .Join(picture.SizeTo(size, DURATION))
            .Join(group.FadeTo(alpha, DURATION));
}
