namespace Engine;

public enum Repeat
{
    /// <summary>Each pass starts from the beginning.</summary>
    Restart,

    /// <summary>Every second pass runs backwards.</summary>
    BackAndForth,

    /// <summary>Each pass of a single value starts where the last one ended, and goes as far again.</summary>
    Incremental,
}

/// <summary>
/// A motion: something that changes over a length of time. It starts when it is played, and ends by itself, when it is
/// completed (it jumps to its end and all its callbacks run) or when it is killed (it stays where it is and nothing
/// more is called).
/// </summary>
public abstract class Tween : IStep
{
    double position;
    int pass;
    bool hasBegun;
    bool isPaused;
    Action? started;
    Action? updated;
    Action? completed;
    Action? killed;
    Action? repeated;

    /// <summary>Seconds of one pass.</summary>
    public abstract float Length { get; }

    /// <summary>Seconds before the first pass.</summary>
    public float DelaySeconds { get; private set; }

    /// <summary>How often it runs; below 0 it has no end.</summary>
    public int Passes { get; private set; } = 1;
    Repeat repeat;
    protected bool IsRealTime { get; private set; }
    public bool IsPlaying { get; private set; }

    /// <summary>True once it has run to its end or was completed.</summary>
    public bool IsComplete { get; private set; }
    public bool IsActive => IsPlaying || isPaused;
    bool IsEndless => Passes < 0;

    /// <summary>The length of all passes with the delay; endless ones count as one pass inside a sequence.</summary>
    public float FullLength => DelaySeconds + Length * Math.Max(Passes, 1);

    public static Sequence Sequence() => new();

    // ---- settings

    public Tween Delay(float seconds)
    {
        DelaySeconds = seconds;
        return this;
    }

    public Tween Loop(int passes = -1, Repeat repeat = Repeat.Restart)
    {
        Passes = passes;
        this.repeat = repeat;
        return this;
    }

    /// <summary>Runs on while the game is slowed or stands still.</summary>
    public Tween RealTime(bool isRealTime = true)
    {
        IsRealTime = isRealTime;
        return this;
    }

    public Tween OnStart(Action call) => Listen(ref started, call);

    public Tween OnUpdate(Action call) => Listen(ref updated, call);

    public Tween OnComplete(Action call) => Listen(ref completed, call);

    /// <summary>Called when it was killed before its end.</summary>
    public Tween OnKill(Action call) => Listen(ref killed, call);

    /// <summary>Called at the end of each pass but the last.</summary>
    public Tween OnRepeat(Action call) => Listen(ref repeated, call);

    Tween Listen(ref Action? list, Action call)
    {
        list += call;
        return this;
    }

    // ---- control

    /// <summary>Starts it from its beginning. It moves for the first time in this frame's turn of the tweens.</summary>
    public Tween Start()
    {
        if (!IsPlaying)
            App.Current.Tweens.Add(this);
        IsPlaying = true;
        isPaused = false;
        Reset();
        Rewind();
        return this;
    }

    /// <summary>Starts it and ends when it is complete. When the flow is cancelled it is killed.</summary>
    public async Task Play(CancellationToken token)
    {
        token.ThrowIfCancellationRequested();
        var done = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        var link = token.Register(Kill);
        Start();
        ended = wasCompleted =>
        {
            link.Dispose();
            if (wasCompleted)
                done.TrySetResult();
            else
                done.TrySetCanceled(token);
        };
        await done.Task;
        // The continuation runs later in the frame, when the scene may already be closed.
        token.ThrowIfCancellationRequested();
    }

    Action<bool>? ended;

    public void Pause() => isPaused = IsPlaying;

    public void Resume() => isPaused = false;

    /// <summary>Stops it where it is. Nothing is called but the kill notices.</summary>
    public void Kill()
    {
        if (!IsPlaying)
            return;
        Leave();
        killed?.Invoke();
        End(false);
    }

    /// <summary>Jumps to the end and runs every callback on the way; an endless one ends after the pass under way.</summary>
    public void Complete()
    {
        if (!IsPlaying)
            return;
        if (IsEndless)
            Passes = pass + 1;
        Seek(FullLength);
    }

    /// <summary>Shows the moment this many seconds after the start, and goes on from there.</summary>
    public void GoTo(float seconds) => Seek(seconds);

    void Leave()
    {
        IsPlaying = false;
        isPaused = false;
        App.Current.Tweens.Remove(this);
    }

    void End(bool wasCompleted)
    {
        var tell = ended;
        ended = null;
        tell?.Invoke(wasCompleted);
    }

    void IStep.Step()
    {
        if (isPaused)
            return;
        if (IsTargetGone)
        {
            Kill();
            return;
        }
        Seek(position + (IsRealTime ? Time.RealDelta : Time.Delta));
    }

    // ---- inner workings, shared with sequences

    /// <summary>Forgets the start values, so that the next run reads them anew.</summary>
    internal virtual void Reset() => hasBegun = false;

    internal void Rewind()
    {
        position = 0;
        pass = 0;
        IsComplete = false;
        StartPass();
    }

    /// <summary>Moves to a time after the start, through every pass in between. Callbacks may kill it on the way.</summary>
    internal void Seek(double to)
    {
        position = to;
        double inside = to - DelaySeconds;
        if (inside < 0)
            return;
        if (!hasBegun)
        {
            hasBegun = true;
            Begin();
            started?.Invoke();
        }
        float length = Length;
        while (inside >= (pass + 1) * (double)length && (IsEndless || pass + 1 < Passes))
        {
            Display(length);
            repeated?.Invoke();
            if (length <= 0)
                return;
            pass++;
            if (!IsBackwards)
                StartPass();
            // A pass that a callback ended, or a clock that jumped far ahead, must not spin here.
            if (IsEndless && inside - pass * (double)length > length * 8)
                position = to = inside = pass * (double)length;
        }
        bool isOver = !IsEndless && inside >= length * (double)Passes;
        Display(isOver ? length : (float)(inside - pass * (double)length));
        updated?.Invoke();
        if (!isOver || IsComplete)
            return;
        IsComplete = true;
        bool wasPlaying = IsPlaying;
        if (wasPlaying)
            Leave();
        completed?.Invoke();
        if (wasPlaying)
            End(true);
    }

    /// <summary>How many ways the value has behind it when the pass begins.</summary>
    protected int WaysBehind => repeat == Repeat.Incremental ? pass : 0;

    bool IsBackwards => repeat == Repeat.BackAndForth && pass % 2 == 1;

    void Display(float time) => Show(IsBackwards ? Length - time : time, IsBackwards);

    /// <summary>The very first moment: start values are read here.</summary>
    protected virtual void Begin() { }

    protected virtual void StartPass() { }

    protected abstract void Show(float time, bool isBackwards);

    protected virtual bool IsTargetGone => false;
}

/// <summary>Moves one value from where it is to an end.</summary>
public sealed class ValueTween<T>(
    INode? target,
    float seconds,
    Func<T> read,
    Action<T> write,
    Func<T, T> end,
    Func<T, T, float, T> between,
    Ease ease
) : Tween
{
    T from = default!;
    T to = default!;

    public override float Length => seconds;
    protected override bool IsTargetGone => target is { IsDestroyed: true };

    protected override void Begin()
    {
        from = read();
        to = end(from);
    }

    protected override void Show(float time, bool isBackwards)
    {
        if (!IsTargetGone)
            write(between(from, to, WaysBehind + ease.At(seconds > 0 ? Math.Clamp(time / seconds, 0, 1) : 1)));
    }
}

/// <summary>Motions one after another and side by side. Start values are read when each step begins.</summary>
public sealed class Sequence : Tween
{
    sealed class Item(float at, Tween? tween, Action? call)
    {
        public readonly float At = at;
        public readonly Tween? Tween = tween;
        public readonly Action? Call = call;
        public bool IsDone;
    }

    readonly List<Item> items = [];
    float length;
    float lastStart;

    public override float Length => length;

    /// <summary>Runs a motion after all that is there.</summary>
    public Sequence Append(Tween tween) => Insert(length, tween);

    /// <summary>Runs a motion beside the last one.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    public Sequence Insert(float at, Tween tween)
    {
        lastStart = at;
        length = Math.Max(length, at + tween.FullLength);
        Add(new(at, tween, null));
        return this;
    }

    /// <summary>Waits after all that is there.</summary>
    public Sequence Gap(float seconds)
    {
        lastStart = length;
        length += seconds;
        return this;
    }

    public Sequence Call(Action call) => CallAt(length, call);

    public Sequence CallAt(float at, Action call)
    {
        length = Math.Max(length, at);
        Add(new(at, null, call));
        return this;
    }

    void Add(Item item)
    {
        int place = items.FindLastIndex(i => i.At <= item.At);
        items.Insert(place + 1, item);
    }

    internal override void Reset()
    {
        base.Reset();
        foreach (var item in items)
            item.Tween?.Reset();
    }

    protected override void StartPass()
    {
        foreach (var item in items)
        {
            item.IsDone = false;
            item.Tween?.Rewind();
        }
    }

    protected override void Show(float time, bool isBackwards)
    {
        if (isBackwards)
        {
            for (int i = items.Count - 1; i >= 0; i--)
                if (items[i].Tween is { } step && time <= items[i].At + step.FullLength)
                {
                    step.Rewind();
                    step.Seek(Math.Max(time - items[i].At, 0));
                }
            return;
        }
        for (int i = 0; i < items.Count; i++)
        {
            var item = items[i];
            if (item.IsDone || item.At > time)
                continue;
            // Set before the callback runs, which may complete this same sequence.
            item.IsDone = item.Tween == null || time >= item.At + item.Tween.FullLength;
            item.Call?.Invoke();
            item.Tween?.Seek(time - item.At);
        }
    }
}
