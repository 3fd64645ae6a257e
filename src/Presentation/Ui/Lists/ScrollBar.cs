namespace QV.UI;

/// <summary>A scroll bar in the form of a line with a ball, which can be dragged.</summary>
public sealed class ScrollBar : Component, ILateFrame, IDrag, IPointerDown
{
    public required ScrollView View { get; init; }
    public required Image Path { get; init; }
    public required Image Ball { get; init; }
    float shown = -1;

    bool IsAcross => View.IsHorizontal && !View.IsVertical;

    /// <summary>0 at the start of the content, 1 at its end.</summary>
    float Value
    {
        get => IsAcross ? View.NormalizedPosition.X : 1 - View.NormalizedPosition.Y;
        set => View.NormalizedPosition = IsAcross ? new(value, 1) : new(0, 1 - value);
    }

    public void LateFrame()
    {
        bool hasRoom = !View.IsFixed && (IsAcross ? View.Room.X : View.Room.Y) > 1;
        if (Path.Object.IsActive != hasRoom)
            Path.Object.IsActive = Ball.Object.IsActive = hasRoom;
        float value = Math.Clamp(Value, 0, 1);
        if (!hasRoom || value == shown)
            return;
        shown = value;
        Ball.Rect.AnchorMin = Ball.Rect.AnchorMax = IsAcross ? new(value, 0.5f) : new(0.5f, 1 - value);
    }

    public void PointerDown(PointerEvent e) => Follow(e);

    public void DragStart(PointerEvent e) => Follow(e);

    public void Drag(PointerEvent e) => Follow(e);

    public void DragEnd(PointerEvent e) { }

    void Follow(PointerEvent e)
    {
        var at = e.In(this);
        var area = Rect.Area;
        if (Path.Object.IsActive)
            Value = Math.Clamp(IsAcross ? (at.X - area.X) / area.Width : (area.Top - at.Y) / area.Height, 0, 1);
    }
}

/// <summary>Gives the content of a scroll view the width (or height) of the visible area.</summary>
sealed class ContentFit : Component, ILayout
{
    public required ScrollView View { get; init; }
    public Vector2 PreferredSize => Vector2.Zero;

    public void Arrange()
    {
        if (!View.IsHorizontal)
            View.Content.Width = Rect.Width;
        else if (!View.IsVertical)
            View.Content.Height = Rect.Height;
    }
}
