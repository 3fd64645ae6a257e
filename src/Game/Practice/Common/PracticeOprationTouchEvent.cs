using R3;

namespace QV.Practice;

/// <summary>Turns the pointer events of its object into streams of screen positions. A release comes before the end of its drag.</summary>
public sealed class PracticeOprationTouchEvent : Component, IPointerDown, IPointerUp, IDrag, IMarkable
{
    readonly Subject<Vector2> onTouchDown = new();
    readonly Subject<Vector2> onTouchRelease = new();
    readonly Subject<Vector2> onBeginDrag = new();
    readonly Subject<Vector2> onDrag = new();
    readonly Subject<bool> onDragCancel = new();

    /// <summary>A press that began before the game was paused is over: its release must not count as a tap or a drop.</summary>
    bool isDown;

    public bool IsDrag { get; set; }

    /// <summary>Asked for anew at each press of a key.</summary>
    public IEnumerable<Vector2> Goals { get; set; } = [];
    public bool IsNextStep { get; init; }
    public Observable<Vector2> OnTouchDownAction => onTouchDown;
    public Observable<Vector2> OnTouchReleaseAction => onTouchRelease;
    public Observable<Vector2> OnBeginDragAction => onBeginDrag;
    public Observable<Vector2> OnDragAction => onDrag;

    /// <summary>False when the pointer was released, true when it was interrupted.</summary>
    public Observable<bool> OnDragCancelAction => onDragCancel;

    public void PointerDown(PointerEvent e)
    {
        isDown = true;
        IsDrag = false;
        onTouchDown.OnNext(e.Position);
    }

    public void PointerUp(PointerEvent e)
    {
        if (!isDown)
            return;
        if (e.IsCancelled)
        {
            Cancel();
            return;
        }
        onTouchRelease.OnNext(e.Position);
        if (IsDrag)
            onDragCancel.OnNext(false);
        isDown = false;
        IsDrag = false;
    }

    public void DragStart(PointerEvent e)
    {
        if (!isDown)
            return;
        IsDrag = true;
        onBeginDrag.OnNext(e.Position);
    }

    public void Drag(PointerEvent e)
    {
        if (isDown)
            onDrag.OnNext(e.Position);
    }

    public void DragEnd(PointerEvent e) { }

    /// <summary>A dialog that closes during a drag does not hear the release.</summary>
    protected override void OnDisabled()
    {
        if (isDown)
            Cancel();
    }

    protected override void OnPaused(bool isPaused)
    {
        if (!isPaused)
            Cancel();
    }

    void Cancel()
    {
        onDragCancel.OnNext(true);
        isDown = false;
        IsDrag = false;
    }
}
