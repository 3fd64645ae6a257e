namespace QV.Options.ManagerBusinessCard;

/// <summary>Moves the edited card by dragging, and resizes it by a pinch or the wheel. Its object is the edit area.</summary>
public sealed class CardDesignEditGestureComponent : Component, IDrag, IWheel, IFrame
{
    public const float PINCH_RESTRICT_MIN = 0.25f;
    public const float PINCH_RESTRICT_MAX = 1.25f;
    const float PinchMultiply = 0.001f;
    const float PixelsPerNotch = 50;

    Vector2? lastPoint;
    float? lastDistance;

    /// <summary>The card view that is edited; none outside editing.</summary>
    public ManagerCardView? Target { get; set; }

    /// <summary>Nothing moves while the player is swapping slots.</summary>
    public bool IsPaused { get; set; }

    RectTransform? Moved => !IsPaused && Target is { IsEnable: true } ? Target.Rect : null;
    static IReadOnlyList<Touch> Touches => App.Current.Input.Touches;

    public static void SetEditMode(bool isOn) => App.Current.Input.Pointers.IsSingleTapMode = !isOn;

    public void DragStart(PointerEvent e) => lastPoint = Touches.Count < 2 ? Screen.ToLocal(e.PressPosition, Object) : null;

    public void Drag(PointerEvent e)
    {
        if (lastPoint is not { } last || Moved is not { } card)
            return;
        var point = e.In(this);
        var half = Rect.Size / 2;
        card.AnchoredPosition = Vector2.Clamp(card.AnchoredPosition + point - last, -half, half);
        lastPoint = point;
    }

    public void DragEnd(PointerEvent e) => lastPoint = null;

    public void Wheel(PointerEvent e) => Pinch(e.Wheel.Y * PixelsPerNotch);

    public void Frame()
    {
        // Fingers on a dialog or the messenger above the card do not mean the card.
        bool isPinch = Touches.Count > 1 && Reach.PointOf(Object) != null;
        float? distance = isPinch ? Vector2.Distance(Touches[0].Position, Touches[1].Position) : null;
        if (distance - lastDistance is { } growth)
            Pinch(growth);
        // A second finger ends the drag.
        if ((lastDistance = distance) != null)
            lastPoint = null;
    }

    void Pinch(float pixels)
    {
        if (Moved is not { } card)
            return;
        float scale = Math.Clamp(card.LocalScale.X + PinchMultiply * pixels, PINCH_RESTRICT_MIN, PINCH_RESTRICT_MAX);
        card.LocalScale = new(scale, scale, 1);
    }

    protected override void OnDestroyed() => SetEditMode(false);
}
