namespace QV.UI;

/// <summary>A scroll bar: a line with a handle, which can be dragged and is as long as the visible part of the content.</summary>
public sealed class ScrollBar : Component, ILateFrame, IDrag, IPointerDown
{
    const float Thickness = 15;
    const float Shortest = 0.1f;

    public required ScrollView View { get; init; }
    public required Image Path { get; init; }
    public required Image Handle { get; init; }

    // In fractions of the bar, from its start.
    float start = -1;
    float length;
    float grip;

    bool IsAcross => View.IsHorizontal && !View.IsVertical;

    /// <summary>0 at the start of the content, 1 at its end.</summary>
    float Value
    {
        get => IsAcross ? View.NormalizedPosition.X : 1 - View.NormalizedPosition.Y;
        set => View.NormalizedPosition = IsAcross ? new(value, 1) : new(0, 1 - value);
    }

    public void LateFrame()
    {
        float room = IsAcross ? View.Room.X : View.Room.Y;
        // A list without end has no place to show: the handle would stay at the foot after the first round.
        bool hasRoom = View is { IsFixed: false, IsEndless: false } && room > 1;
        if (Path.Object.IsActive != hasRoom)
            Path.Object.IsActive = Handle.Object.IsActive = hasRoom;
        if (!hasRoom)
            return;
        float visible = IsAcross ? View.Rect.Width : View.Rect.Height;
        float newLength = Math.Clamp(visible / (visible + room), Shortest, 1);
        float newStart = Math.Clamp(Value, 0, 1) * (1 - newLength);
        if (newStart == start && newLength == length)
            return;
        start = newStart;
        length = newLength;
        Handle.Rect.AnchorMin = IsAcross ? new(start, 0.5f) : new(0.5f, 1 - start - length);
        Handle.Rect.AnchorMax = IsAcross ? new(start + length, 0.5f) : new(0.5f, 1 - start);
        Handle.Rect.SizeDelta = IsAcross ? new(0, Thickness) : new(Thickness, 0);
    }

    /// <summary>Takes the handle where it is pressed. Beside it, its middle comes to the pointer.</summary>
    public void PointerDown(PointerEvent e)
    {
        float into = PlaceOf(e) - start;
        grip = into >= 0 && into <= length ? into : length / 2;
        Follow(e);
    }

    public void DragStart(PointerEvent e) => Follow(e);

    public void Drag(PointerEvent e) => Follow(e);

    public void DragEnd(PointerEvent e) { }

    void Follow(PointerEvent e)
    {
        if (Path.Object.IsActive && length < 1)
            Value = Math.Clamp((PlaceOf(e) - grip) / (1 - length), 0, 1);
    }

    float PlaceOf(PointerEvent e)
    {
        var at = e.In(this);
        var area = Rect.Area;
        return IsAcross ? (at.X - area.X) / area.Width : (area.Top - at.Y) / area.Height;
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
