namespace Engine;

/// <summary>A pointer and its current state. Positions are in screen pixels from the bottom left.</summary>
public sealed class PointerEvent
{
    public int Id { get; init; }
    public Vector2 Position { get; internal set; }
    public Vector2 Delta { get; internal set; }
    public Vector2 PressPosition { get; internal set; }
    public double PressedAt { get; internal set; }
    public Vector2 Wheel { get; internal set; }

    /// <summary>The object below the pointer that takes hits; null if there is none.</summary>
    public SceneObject? Over { get; internal set; }

    /// <summary>What was pressed and holds the pointer until it is released.</summary>
    public SceneObject? Pressed { get; internal set; }
    public bool IsDragging { get; internal set; }

    /// <summary>The press did not end by a release: the system has taken the finger away.</summary>
    public bool IsCancelled { get; internal set; }

    /// <summary>The position in this object's own coordinates.</summary>
    public Vector2 In(INode node) => Screen.ToLocal(Position, node.Object);

    /// <summary>The movement since the last event, in canvas units of this object's parent.</summary>
    public Vector2 DeltaIn(INode node) => Delta / Math.Max(node.Object.Canvas?.Scale ?? 1, 0.0001f);

    /// <summary>Moving on drags nothing until the next press.</summary>
    public void EndDrag() => DragTarget = null;

    internal SceneObject? TapTarget;
    internal SceneObject? DragTarget;
    internal bool MayTap;
}

public interface IPointerDown
{
    void PointerDown(PointerEvent e);
}

public interface IPointerUp
{
    void PointerUp(PointerEvent e);
}

public interface ITap
{
    void Tap(PointerEvent e);
}

public interface IPointerOver
{
    void PointerEnter(PointerEvent e);
    void PointerLeave(PointerEvent e);
}

public interface IDrag
{
    void DragStart(PointerEvent e);
    void Drag(PointerEvent e);
    void DragEnd(PointerEvent e);
}

public interface IWheel
{
    void Wheel(PointerEvent e);
}

/// <summary>
/// Brings pointer events to the topmost object that takes hits, or to the nearest one above it that listens. A pressed
/// object keeps its pointer until the release.
/// </summary>
public sealed class Pointers
{
    const float DragStart = 8;
    const float RepeatDistance = 12;
    const double RepeatSeconds = 0.35;

    /// <summary>
    /// The most that one frame counts between two clicks. The second click of a double click waits for the end of a slow frame.
    /// </summary>
    const double LongestFrame = 0.1;
    Vector2 lastTap;
    double sinceTap = double.PositiveInfinity;
    bool ignoresRepeat;
    readonly Dictionary<int, PointerEvent> pointers = [];

    /// <summary>True if only the first finger is used. A screen that needs several sets it to false while it is open.</summary>
    public bool IsSingleTapMode { get; set; } = true;

    /// <summary>Raised for each tapped object; used by the tutorial and the request guard.</summary>
    public event Action<SceneObject>? Tapped;

    /// <summary>Ignores the next tap if it is the second click of a double click. Called when a tap changes the screen below it.</summary>
    public void IgnoreRepeat() => ignoresRepeat = true;

    /// <summary>True while a press at this place would be dropped as the second click of a double click.</summary>
    public bool IsRepeat(Vector2 place) =>
        ignoresRepeat && sinceTap < RepeatSeconds && Vector2.Distance(place, lastTap) < RepeatDistance * Screen.Density;

    /// <summary>True when the pointer is over neither this object nor anything in it. A finger that was lifted is nowhere.</summary>
    public bool IsElsewhere(int id, SceneObject node) => pointers.TryGetValue(id, out var pointer) && !IsWithin(pointer.Over.Alive(), node);

    /// <summary>True if an object reacted to the pointer's press.</summary>
    public bool HasPressed(int id) => pointers.TryGetValue(id, out var pointer) && pointer.Pressed != null;

    internal void Deliver(List<InputEvent> events)
    {
        sinceTap += Math.Min(Time.RealDelta, LongestFrame);
        foreach (var e in events)
            switch (e.Kind)
            {
                case InputKind.PointerMove:
                    Move(Track(e));
                    break;
                case InputKind.PointerDown:
                    Press(Track(e));
                    break;
                case InputKind.PointerUp:
                case InputKind.PointerCancel:
                    var ended = Track(e);
                    ended.IsCancelled = e.Kind == InputKind.PointerCancel;
                    ended.MayTap &= !ended.IsCancelled;
                    Release(ended);
                    if (e.Pointer != Input.Mouse)
                        Forget(e.Pointer);
                    break;
                case InputKind.Wheel:
                    var wheel = Track(e);
                    wheel.Wheel = e.Wheel;
                    Send<IWheel>(wheel.Over, wheel, static (h, p) => h.Wheel(p));
                    break;
            }
    }

    PointerEvent Track(InputEvent e)
    {
        if (!pointers.TryGetValue(e.Pointer, out var pointer))
            pointers[e.Pointer] = pointer = new() { Id = e.Pointer, Position = e.Position };
        pointer.Delta = e.Position - pointer.Position;
        pointer.Position = e.Position;
        var over = IsSingleTapMode && e.Pointer > 0 ? null : Screen.ObjectAt(e.Position);
        if (over != pointer.Over)
            Pass(pointer, over);
        return pointer;
    }

    void Forget(int id)
    {
        if (pointers.Remove(id, out var pointer))
            Pass(pointer, null);
    }

    static void Pass(PointerEvent pointer, SceneObject? to)
    {
        var from = pointer.Over.Alive();
        pointer.Over = to;
        for (var o = from; o != null; o = o.Parent)
            if (!IsWithin(to, o))
                Call<IPointerOver>(o, pointer, static (h, p) => h.PointerLeave(p));
        for (var o = to; o != null; o = o.Parent)
            if (!IsWithin(from, o))
                Call<IPointerOver>(o, pointer, static (h, p) => h.PointerEnter(p));
    }

    static bool IsWithin(SceneObject? inner, SceneObject outer)
    {
        for (var o = inner; o != null; o = o.Parent)
            if (o == outer)
                return true;
        return false;
    }

    void Press(PointerEvent pointer)
    {
        pointer.PressPosition = pointer.Position;
        pointer.PressedAt = Time.RealNow;
        pointer.IsDragging = false;
        pointer.MayTap = !IsRepeat(pointer.Position);
        pointer.TapTarget = Above<ITap>(pointer.Over);
        pointer.DragTarget = Above<IDrag>(pointer.Over);
        // A list that still glides stops, also when the press is for a button in it.
        pointer.DragTarget?.Get<ScrollView>()?.Stop();
        pointer.Pressed = Send<IPointerDown>(pointer.Over, pointer, static (h, p) => h.PointerDown(p)) ?? pointer.TapTarget;
        InputField.EndAt(pointer.Id);
    }

    void Move(PointerEvent pointer)
    {
        if (pointer.DragTarget.Alive() is not { } target)
            return;
        if (!pointer.IsDragging)
        {
            float threshold = DragStart * Screen.Density;
            if (Vector2.DistanceSquared(pointer.Position, pointer.PressPosition) < threshold * threshold)
                return;
            pointer.IsDragging = true;
            // Whoever was pressed inside something that scrolls lets go: the drag was meant for the list.
            if (pointer.Pressed.Alive() is { } pressed && pressed != target)
            {
                Call<IPointerUp>(pressed, pointer, static (h, p) => h.PointerUp(p));
                pointer.Pressed = null;
                pointer.MayTap = false;
            }
            // A toggle takes no presses, so the list was pressed in its place. A list that takes taps itself is only scrolled.
            pointer.MayTap &= pointer.TapTarget == target && target.Get<ScrollView>() == null;
            Call<IDrag>(target, pointer, static (h, p) => h.DragStart(p));
        }
        Call<IDrag>(target, pointer, static (h, p) => h.Drag(p));
    }

    void Release(PointerEvent pointer)
    {
        if (pointer.Pressed.Alive() is { } pressed)
            Call<IPointerUp>(pressed, pointer, static (h, p) => h.PointerUp(p));
        if (
            pointer.MayTap
            && pointer.TapTarget.Alive() is { } tapped
            && (Above<ITap>(pointer.Over) == tapped || RestsAtEdge(pointer, tapped))
        )
        {
            lastTap = pointer.Position;
            sinceTap = 0;
            ignoresRepeat = false;
            Call<ITap>(tapped, pointer, static (h, p) => h.Tap(p));
            Tapped?.Invoke(tapped);
        }
        if (pointer.IsDragging && pointer.DragTarget.Alive() is { } dragged)
            Call<IDrag>(dragged, pointer, static (h, p) => h.DragEnd(p));
        pointer.Pressed = null;
        pointer.TapTarget = null;
        pointer.DragTarget = null;
        pointer.MayTap = false;
        pointer.IsDragging = false;
        pointer.IsCancelled = false;
    }

    /// <summary>A button shrinks while it is pressed, so its edge can leave a pointer that rests there.</summary>
    bool RestsAtEdge(PointerEvent pointer, SceneObject pressed)
    {
        const float shrunk = 0.08f;
        if (Vector2.Distance(pointer.Position, pointer.PressPosition) >= DragStart * Screen.Density)
            return false;
        var middle = Screen.FromWorld(pressed.Transform.ToWorld(new(pressed.Rect.Area.Center, 0)), pressed);
        return Above<ITap>(Screen.ObjectAt(Vector2.Lerp(pointer.Position, middle, shrunk))) == pressed;
    }

    static SceneObject? Above<T>(SceneObject? from)
        where T : class
    {
        for (var o = from.Alive(); o != null; o = o.Parent)
            foreach (var component in o.Components)
                if (component is T && component.IsRunning)
                    return o;
        return null;
    }

    static SceneObject? Send<T>(SceneObject? from, PointerEvent pointer, Action<T, PointerEvent> call)
        where T : class
    {
        if (Above<T>(from) is not { } target)
            return null;
        Call(target, pointer, call);
        return target;
    }

    static void Call<T>(SceneObject target, PointerEvent pointer, Action<T, PointerEvent> call)
        where T : class
    {
        for (int i = 0; i < target.Components.Count; i++)
            if (target.Components[i] is T handler && target.Components[i].IsRunning)
                App.Current.Guard((handler, pointer, call), static c => c.call(c.handler, c.pointer));
    }
}
