namespace QV.Story;

/// <summary>Gives an upright item the height of its parent, or a wide one its width. The aspect ratio stays that of the start.</summary>
/// <param name="isScaleFitting">Also scales the first child.</param>
public sealed class ContentItemFitter(bool isScaleFitting = false) : Component
{
    float ratio;

    protected override void OnStarted()
    {
        ratio = Rect.Width / Rect.Height;
        UpdateRect();
    }

    public void UpdateRect()
    {
        var room = Object.Parent!.Rect.Size;
        bool isVertical = ratio < 1;
        Rect.Size = isVertical ? new(room.Y * ratio, room.Y) : new(room.X, room.X / ratio);
        if (!isScaleFitting)
            return;
        var child = Object.Children[0].Rect;
        child.LocalScale = new(new Vector2(isVertical ? Rect.Height / child.Height : Rect.Width / child.Width), 1);
    }
}
