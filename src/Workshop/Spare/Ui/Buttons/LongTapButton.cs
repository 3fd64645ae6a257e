/*
 * Starts a wait when the pointer goes down. If it runs out, a long tap is published and wasLong
 * suppresses the tap that follows; releasing the pointer or calling StopWaitLongTap ends the wait
 * early.
 */
using R3;

namespace QV.UI;

/// <summary>Distinguishes taps from long taps. It has no sound, and also works while a request runs.</summary>
public sealed class LongTapButton : Component, IPointerDown, IPointerUp, ITap
{
    const double LongTapTime = 0.6;
    readonly Subject<Unit> taps = new();
    readonly Subject<Unit> longTaps = new();
    CancellationTokenSource? waiting;
    bool wasLong;

    public Observable<Unit> OnClickEvent => taps;
    public Observable<Unit> OnLongTapEvent => longTaps;

    public void PointerDown(PointerEvent e)
    {
        wasLong = false;
        Hold(Flows.Restart(ref waiting, Lifetime)).Forget();
    }

    async Task Hold(CancellationToken token)
    {
        await Wait.RealSeconds(LongTapTime, token);
        // Set before publishing, so that a tap raised by a subscriber is already suppressed. It
        // stays set until the next PointerDown.
        wasLong = true;
        longTaps.OnNext(Unit.Default);
    }

    public void PointerUp(PointerEvent e) => StopWaitLongTap();

    public void Tap(PointerEvent e)
    {
        if (!wasLong)
            taps.OnNext(Unit.Default);
    }

    public void StopWaitLongTap() => Flows.Stop(ref waiting);

    protected override void OnDestroyed()
    {
        taps.Dispose();
        longTaps.Dispose();
    }
}
