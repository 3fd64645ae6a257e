using R3;

namespace QV.Utility;

/// <summary>Base of models with a countdown in seconds.</summary>
public abstract class CountdownModel
{
    readonly Subject<Unit> ended = new();
    IDisposable? countDown;

    /// <summary>0 while no countdown runs.</summary>
    public int RemainCount { get; private set; }

    public Observable<Unit> EndCountDownObservable => ended;

    /// <summary>
    /// Counts from <paramref name="countTime"/> to 1, the first value at once, and completes a second after the last. It uses the server's
    /// clock, which continues while the device sleeps.
    /// </summary>
    public static Observable<int> CreateCountDownStream(int countTime)
    {
        var end = ProxyBase.NowServerTime.AddSeconds(countTime);
        return Observable
            .Interval(TimeSpan.FromSeconds(1))
            .Prepend(Unit.Default)
            .Select(_ => (int)Math.Round((end - ProxyBase.NowServerTime).TotalSeconds))
            .TakeWhile(static left => left > 0);
    }

    /// <summary>Does nothing while a countdown is running.</summary>
    public void SetCountdownTimer(int countTimer)
    {
        if (RemainCount > 0)
            return;
        countDown = CreateCountDownStream(countTimer)
            .Subscribe(
                left => RemainCount = left,
                _ =>
                {
                    RemainCount = 0;
                    ended.OnNext(Unit.Default);
                }
            );
    }

    /// <summary>Stops the countdown without its end event.</summary>
    public void Release() => countDown?.Dispose();
}
