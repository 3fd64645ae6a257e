using R3;

namespace Engine;

/// <summary>
/// A window onto larger content, moved by dragging and by the wheel. It runs on after a flick and springs back at its
/// ends. Pages and lists replace the steps of a drag.
/// </summary>
public class ScrollView : Component, IDrag, IWheel, IPointerDown, ILateFrame
{
    const float Slowdown = 0.135f;
    const float Spring = 12;
    const float WheelStep = 90;
    readonly Subject<ScrollView> moves = new();
    Vector2 grabbedAt;
    Vector2 contentAt;
    Vector2 lastPosition;
    bool isHeld;

    /// <summary>The content. It is aligned to the top left and moved by its anchored position.</summary>
    public required RectTransform Content { get; set; }
    public bool IsHorizontal { get; set; }
    public bool IsVertical { get; set; } = true;
    public bool IsElastic { get; set; } = true;
    public bool HasInertia { get; set; } = true;

    /// <summary>True if the content can be scrolled without end.</summary>
    public bool IsEndless { get; set; }

    /// <summary>True if the content cannot be scrolled.</summary>
    public bool IsLocked { get; set; }

    /// <summary>True if a list stays locked however many rows it has, and hides its scroll bar.</summary>
    public bool IsFixed { get; set; }

    /// <summary>True if the content comes to rest only on the page or row whose number the list keeps.</summary>
    public virtual bool HasPages => false;

    /// <summary>Units a second; positive when the content moves right or up.</summary>
    public Vector2 Velocity { get; set; }
    public bool IsDragging => isHeld;

    /// <summary>Told whenever the content has moved.</summary>
    public Observable<ScrollView> Moves => moves;

    /// <summary>The distance that the content can be scrolled.</summary>
    public Vector2 Room => Vector2.Max(Content.Size * Scale - Rect.Size, Vector2.Zero);
    Vector2 Scale => new(Content.LocalScale.X, Content.LocalScale.Y);

    /// <summary>The position of the visible part in the content, from its top left.</summary>
    public Vector2 Offset
    {
        get => new(-Content.AnchoredPosition.X, Content.AnchoredPosition.Y);
        set => Content.AnchoredPosition = new(-value.X, value.Y);
    }

    /// <summary>The scroll position as a fraction: (0, 0) at the left and bottom end, (1, 1) at the right and top.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            var room = Room;
            var at = Offset;
            return new(room.X > 0 ? at.X / room.X : 0, room.Y > 0 ? 1 - at.Y / room.Y : 1);
        }
        set
        {
            Stop();
            Offset = new Vector2(value.X, 1 - value.Y) * Room;
        }
    }

    protected override void OnAttached()
    {
        if (Content is { } content)
        {
            content.AnchorMin = new(0, 1);
            content.AnchorMax = new(0, 1);
            content.Pivot = new(0, 1);
        }
    }

    Vector2 Limit(Vector2 offset) => IsEndless ? offset : Vector2.Clamp(offset, Vector2.Zero, Room);

    public void Stop() => Velocity = Vector2.Zero;

    public void PointerDown(PointerEvent e) => Stop();

    public virtual void DragStart(PointerEvent e)
    {
        if (IsLocked)
            return;
        isHeld = true;
        grabbedAt = e.In(this);
        contentAt = Offset;
    }

    public virtual void Drag(PointerEvent e)
    {
        if (!isHeld)
            return;
        var way = grabbedAt - e.In(this);
        var to = contentAt + new Vector2(IsHorizontal ? way.X : 0, IsVertical ? -way.Y : 0);
        var over = to - Limit(to);
        Offset = to - (IsElastic ? over * 0.6f : over);
    }

    public virtual void DragEnd(PointerEvent e) => isHeld = false;

    public virtual void Wheel(PointerEvent e)
    {
        var step = IsVertical ? new Vector2(e.Wheel.X, -e.Wheel.Y) : new Vector2(e.Wheel.X - e.Wheel.Y, 0);
        ScrollBy(step * WheelStep);
    }

    /// <summary>Scrolls to the right and down, as far as there is more content.</summary>
    public void ScrollBy(Vector2 way)
    {
        if (IsLocked)
            return;
        Stop();
        // A touchpad also sends small steps to the side, and a list without end has no limit there.
        var to = Limit(Offset + new Vector2(IsHorizontal ? way.X : 0, IsVertical ? way.Y : 0));
        // A drag that is under way goes on from there.
        contentAt += to - Offset;
        Offset = to;
    }

    /// <summary>True if there is more content in this direction, in which y points up.</summary>
    public bool HasMore(Vector2 way)
    {
        var step = new Vector2(IsHorizontal ? way.X : 0, IsVertical ? -way.Y : 0);
        return !IsLocked && Vector2.Dot(Limit(Offset + step) - Offset, step) > 0.5f;
    }

    public virtual void LateFrame()
    {
        float time = Time.RealDelta;
        if (time <= 0)
            return;
        if (isHeld)
            Velocity = Vector2.Lerp(Velocity, (Offset - lastPosition) / time, Math.Min(time * 10, 1));
        else
            Glide(time);
        if (Offset == lastPosition)
            return;
        lastPosition = Offset;
        moves.OnNext(this);
    }

    void Glide(float time)
    {
        var at = Offset;
        var speed = Velocity;
        var over = at - Limit(at);
        if (over == Vector2.Zero && speed == Vector2.Zero)
            return;
        speed *= HasInertia ? MathF.Pow(Slowdown, time) : 0;
        if (speed.LengthSquared() < 25)
            speed = Vector2.Zero;
        if (over != Vector2.Zero)
        {
            speed *= MathF.Pow(0.0001f, time);
            at -= over.LengthSquared() < 0.25f ? over : over * Math.Min(Spring * time, 1);
        }
        at += speed * time;
        Velocity = speed;
        Offset = IsElastic ? at : Limit(at);
    }

    protected override void OnDisabled()
    {
        isHeld = false;
        Velocity = Vector2.Zero;
    }

    protected override void OnDestroyed() => moves.Dispose();
}
