/*
 * Counts the time since the last start and writes it to two labels. Two flags control it: isStop
 * halts the count, and isSplitStop freezes only the split label while the total runs on.
 * CountStart resets and clears both flags, CountSplitStop sets the second, and CountStop sets
 * both.
 */
using R3;

namespace QV.Tools;

/// <summary>A stopwatch on the screen, which shows the total time and the last split time.</summary>
public sealed class DebugTimer : SingletonComponent<DebugTimer>, IFrame
{
    readonly Subject<bool> onStop = new();
    readonly Subject<bool> onSplitStop = new();
    float timer;
    bool isStop = true;
    bool isSplitStop = true;

    public required Label Text { get; init; }
    public required Label TextStop { get; init; }

    /// <summary>Fires true when the stopwatch stops, and false when it starts.</summary>
    public Observable<bool> OnStop => onStop;
    public Observable<bool> OnSpritStop => onSplitStop;

    protected override void OnStarted() => Initialize();

    public void Initialize()
    {
        timer = 0;
        ShowTime();
        ShowSplit();
    }

    public void CountStart()
    {
        Initialize();
        Stop(false);
    }

    public void CountStop() => Stop(true);

    public void CountSplitStop()
    {
        // Start, split at 3.2 and stop at 5 seconds leave 03.20 in the split label and 05.00 in
        // the total. Only a new start lets the split label run again.
        isSplitStop = true;
        onSplitStop.OnNext(true);
    }

    void Stop(bool isStopped)
    {
        isStop = isSplitStop = isStopped;
        onStop.OnNext(isStopped);
    }

    void IFrame.Frame()
    {
        if (isStop)
            return;
        timer += Time.Delta;
        ShowTime();
        if (!isSplitStop)
            ShowSplit();
    }

    void ShowTime() => Text.Text = $"経過時間: {timer:#00.00}";

    void ShowSplit() => TextStop.Text = $"練習時間: {timer:#00.00}";

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        onStop.Dispose();
        onSplitStop.Dispose();
    }
}
