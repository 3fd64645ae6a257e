namespace QV.PassChat;

/// <summary>Grows a picture from its bubble to the whole window, and shrinks it back at a tap.</summary>
public sealed class PassChatExpandImage : SceneView
{
    const float DURATION = 0.3f;

    readonly ImageLoader picture = Picture("Large");
    readonly QVButton button = Area("Shrink");
    readonly CanvasGroup group = new();
    (Vector2 Position, float Turn, Vector2 Size) bubble;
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

    /// <param name="turn">How far the bubble is turned with the window.</param>
    public async Task Open(Image target, float turn, string? path, Vector2 size)
    {
        if (target.Sprite is not { } small)
            return;
        var centre = Transform.ToLocal(target.Transform.ToWorld(new(target.Rect.Area.Center, 0)));
        bubble = (new(centre.X, centre.Y), turn, target.Rect.Size);
        motion?.Kill();
        Object.IsActive = true;
        button.Object.IsActive = true;
        group.Alpha = 0;
        (picture.Rect.AnchoredPosition, picture.Transform.Turn, picture.Rect.Size) = bubble;
        picture.SetSpriteDirectly(small);
        if (!string.IsNullOrEmpty(path))
            await picture.LoadImage(path);
        if (!IsOpen)
            return;
        var shape = size is { X: > 0, Y: > 0 } ? size : bubble.Size;
        motion = Move(Vector2.Zero, 0, shape * Math.Min(Rect.Width / shape.X, Rect.Height / shape.Y), 1).Start();
    }

    public void Close()
    {
        button.Object.IsActive = false;
        motion?.Kill();
        motion = Move(bubble.Position, bubble.Turn, bubble.Size, 0).OnComplete(() => Object.IsActive = false).Start();
    }

    Sequence Move(Vector2 position, float turn, Vector2 size, float alpha) =>
        Tween
            .Sequence()
            .Append(picture.MoveTo(position, DURATION))
            .Join(picture.TurnTo(turn, DURATION))
            .Join(picture.SizeTo(size, DURATION))
            .Join(group.FadeTo(alpha, DURATION));
}
