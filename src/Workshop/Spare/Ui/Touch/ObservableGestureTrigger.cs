using R3;

namespace QV.UI;

public enum GestureState
{
    Tap,
    Hold,
    HoldCancel,
    DownLeft,
    Down,
    DownRight,
    Left,
    Right,
    UpLeft,
    Up,
    UpRight,
    HoldDownLeft,
    HoldDown,
    HoldDownRight,
    HoldLeft,
    HoldRight,
    HoldUpLeft,
    HoldUp,
    HoldUpRight,
}

/// <summary>Taps, flicks and long presses of the first pointer anywhere on the screen, until the component is destroyed.</summary>
public static class ObservableGestureTrigger
{
    /// <summary>Counterclockwise from the right.</summary>
    static readonly GestureState[] Directions =
    [
        GestureState.Right,
        GestureState.UpRight,
        GestureState.Up,
        GestureState.UpLeft,
        GestureState.Left,
        GestureState.DownLeft,
        GestureState.Down,
        GestureState.DownRight,
    ];

    /// <summary>One stream for the gestures of all components.</summary>
    static Subject<GestureState> GestureStream => App.Current.Single<Subject<GestureState>>();

    static Input Input => App.Current.Input;

    /// <param name="holdSpan">The seconds after which a press is a long one.</param>
    /// <param name="threshold">The pixels from which a movement has a direction.</param>
    public static Observable<GestureState> GestureAsObservable(this Component component, float holdSpan, int threshold)
    {
        WatchGestures(holdSpan, threshold, component.Lifetime).Forget();
        return GestureStream;
    }

    /// <summary>Fires at each press, and repeatedly after it has been held for a while.</summary>
    public static Observable<Unit> TapAsObservable(this Component? component, float holdSpan, float countIntervalSpan)
    {
        if (component == null)
            return Observable.Empty<Unit>();
        var taps = new Subject<Unit>();
        RepeatTaps(taps, holdSpan, countIntervalSpan, component.Lifetime).Forget();
        return taps;
    }

    /// <summary>If the direction is exactly between two, the horizontal or vertical one is returned.</summary>
    public static GestureState DirectionOf(Vector2 way) =>
        Directions[((int)Math.Round(Math.Atan2(way.Y, way.X) / (Math.PI / 4), MidpointRounding.ToEven) + 8) % 8];

    static async Task WatchGestures(float holdSpan, int threshold, CancellationToken token)
    {
        while (true)
        {
            await Wait.Until(static () => Input.PointerWentDown, token);
            var start = Input.Position;
            double holdsFrom = Time.Now + holdSpan;
            Vector2? held = null;
            for (; Input.PointerIsHeld; await Wait.Frame(token))
            {
                var way = Input.Position - start;
                if (Time.Now < holdsFrom || way == held)
                    continue;
                held = way;
                GestureStream.OnNext(
                    way.Length() < threshold ? GestureState.Hold : DirectionOf(way) + (GestureState.HoldDown - GestureState.Down)
                );
            }
            var moved = Input.Position - start;
            GestureStream.OnNext(
                Time.Now > holdsFrom ? GestureState.HoldCancel
                : moved.Length() < threshold ? GestureState.Tap
                : DirectionOf(moved)
            );
        }
    }

    static async Task RepeatTaps(Subject<Unit> taps, float holdSpan, float interval, CancellationToken token)
    {
        while (true)
        {
            await Wait.Until(static () => Input.PointerWentDown, token);
            taps.OnNext(Unit.Default);
            for (double next = Time.Now + holdSpan + interval; Input.PointerIsHeld; await Wait.Frame(token))
                if (Time.Now >= next)
                {
                    next += interval;
                    taps.OnNext(Unit.Default);
                }
        }
    }
}
