using R3;

namespace QV.UI;

public enum Swipe
{
    Tap,
    Left,
    Right,
    Up,
    Down,
}

/// <summary>Detects taps and swipes of the first finger that start on its object, unless another object is above it.</summary>
public sealed class SwipeDetector : Component, IFrame
{
    readonly Subject<Swipe> swipes = new();
    Vector2 start;
    bool isSwiping;

    /// <summary>Shorter movements are taps. In pixels of a window with normal pixel density.</summary>
    public float MinimumDistance { get; init; } = 20;

    /// <summary>Reports swipes also while a dialog is open.</summary>
    public bool AllowSwipeDialogShowing { get; init; }

    /// <summary>
    /// The size of an area in the middle of the screen in which touches count, whatever is above it. If null, touches count on the object
    /// itself.
    /// </summary>
    public Vector2? RawArea { get; init; }

    /// <summary>Whether the mouse wheel counts as a horizontal swipe while no dialog is open; down means next.</summary>
    public bool TakesWheel { get; init; }

    public Observable<Swipe> Swipes => swipes;

    /// <summary>Adds the given actions to those of earlier calls.</summary>
    public void SetActions(Action? left = null, Action? right = null, Action? up = null, Action? down = null, Action? tap = null) =>
        swipes
            .Subscribe(swipe =>
                (
                    swipe switch
                    {
                        Swipe.Left => left,
                        Swipe.Right => right,
                        Swipe.Up => up,
                        Swipe.Down => down,
                        _ => tap,
                    }
                )?.Invoke()
            )
            .RegisterTo(Lifetime);

    public void Frame()
    {
        var wheel = App.Current.Input.Wheel;
        if (TakesWheel && wheel.X != wheel.Y && !DialogManager.Instance.IsShow)
            swipes.OnNext(wheel.X > wheel.Y ? Swipe.Left : Swipe.Right);
        foreach (var touch in App.Current.Input.Touches)
        {
            if (touch.Finger != 0)
                continue;
            if (touch.Phase == TouchPhase.Began)
            {
                start = touch.Position;
                // The second half of a double click was meant for what has just closed.
                isSwiping = Accepts(touch.Position) && !App.Current.Input.Pointers.IsRepeat(touch.Position);
            }
            else if (touch.Phase == TouchPhase.Ended && isSwiping)
                End(touch.Position - start);
            return;
        }
    }

    bool Accepts(Vector2 at)
    {
        if (RawArea is { } area)
        {
            var off = Vector2.Abs(at / Screen.Size - new Vector2(0.5f));
            return off.X < area.X / 2 && off.Y < area.Y / 2;
        }
        for (var node = Screen.ObjectAt(at); node != null; node = node.Parent)
            if (node == Object)
                return true;
        return false;
    }

    void End(Vector2 way)
    {
        isSwiping = false;
        if (way.Length() < MinimumDistance * Screen.Density)
            swipes.OnNext(Swipe.Tap);
        else if (AllowSwipeDialogShowing || !DialogManager.Instance.IsShow)
            swipes.OnNext(DirectionOf(way));
    }

    /// <summary>The direction of a movement. Each direction covers a quarter of the circle.</summary>
    public static Swipe DirectionOf(Vector2 way) =>
        Math.Abs(way.X) >= Math.Abs(way.Y)
            ? way.X > 0
                ? Swipe.Right
                : Swipe.Left
            : way.Y > 0
                ? Swipe.Up
                : Swipe.Down;

    protected override void OnDestroyed() => swipes.Dispose();
}
