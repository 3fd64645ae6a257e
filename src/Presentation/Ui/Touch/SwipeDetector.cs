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

/// <summary>Tells taps and swipes of the first finger that begin on its object, where nothing else lies above it.</summary>
public sealed class SwipeDetector : Component, IFrame
{
    readonly Subject<Swipe> swipes = new();
    Vector2 start;
    bool isSwiping;

    /// <summary>Shorter ways are taps; in pixels of a window of ordinary density.</summary>
    public float MinimumDistance { get; init; } = 20;

    /// <summary>Reports swipes also while a dialog is open.</summary>
    public bool AllowSwipeDialogShowing { get; init; }

    /// <summary>The middle part of the screen where touches count, whatever lies there; without it the object itself counts.</summary>
    public Vector2? RawArea { get; init; }

    /// <summary>The mouse wheel counts as a swipe to the side, unless a dialog is open: down leads on.</summary>
    public bool TakesWheel { get; init; }

    public Observable<Swipe> Swipes => swipes;

    /// <summary>Binds what is given; each call adds.</summary>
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
                isSwiping = Accepts(touch.Position);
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

    /// <summary>A quarter of the circle for each direction, from its middle 45 degrees to both sides.</summary>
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
