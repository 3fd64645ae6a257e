namespace Engine;

public enum Repeat
{
    /// <summary>Each pass starts from the beginning.</summary>
    Restart,

    /// <summary>Every second pass runs backwards.</summary>
    BackAndForth,

    /// <summary>
    /// Each pass starts at the value that the previous one reached, and changes it by the same amount. Only for single values.
    /// </summary>
    Incremental,
}

/// <summary>
/// A change over time. It begins when it is played. It ends by itself, by <see cref="Complete"/> (it jumps to its end and calls all
/// callbacks) or by <see cref="Kill"/> (it stays as it is and calls nothing but the kill callback).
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

    /// <summary>The number of passes; negative for an endless motion.</summary>
    public int Passes { get; private set; } = 1;
    Repeat repeat;
    protected bool IsRealTime { get; private set; }
    public bool IsPlaying { get; private set; }

    /// <summary>True after it has ended by itself or by <see cref="Complete"/>.</summary>
    public bool IsComplete { get; private set; }
    public bool IsActive => IsPlaying || isPaused;
    bool IsEndless => Passes < 0;

    /// <summary>
    /// The length of all passes and the delay. Endless motions count as one pass in a sequence. If it were rounded, a jump to the end could
    /// stop just before it, and the last callbacks would be lost.
    /// </summary>
    public double FullLength => DelaySeconds + (double)Length * Math.Max(Passes, 1);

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

    /// <summary>Ignores the time scale.</summary>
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

    /// <summary>Starts from the beginning. The first step happens when tweens run in this frame.</summary>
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

    /// <summary>Starts and waits for the end. Cancelling the flow kills the motion.</summary>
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

    /// <summary>Stops at the current value. Only the kill callback is called.</summary>
    public void Kill()
    {
        if (!IsPlaying)
            return;
        Leave();
        killed?.Invoke();
        End(false);
    }

    /// <summary>Jumps to the end and calls every callback on the way. An endless motion ends after the current pass.</summary>
    public void Complete()
    {
        if (!IsPlaying)
            return;
        if (IsEndless)
            Passes = pass + 1;
        Seek(FullLength);
    }

    /// <summary>Jumps to a time in seconds after the start, and continues from there.</summary>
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

    /// <summary>The number of complete changes that were added by earlier passes.</summary>
    protected int AddedPasses => repeat == Repeat.Incremental ? pass : 0;

    bool IsBackwards => repeat == Repeat.BackAndForth && pass % 2 == 1;

    void Display(float time) => Show(IsBackwards ? Length - time : time, IsBackwards);

    /// <summary>Called before the first step, to read the start values.</summary>
    protected virtual void Begin() { }

    protected virtual void StartPass() { }

    protected abstract void Show(float time, bool isBackwards);

    protected virtual bool IsTargetGone => false;
}

/// <summary>Changes one value from its current state to an end value.</summary>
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
            write(between(from, to, AddedPasses + ease.At(seconds > 0 ? Math.Clamp(time / seconds, 0, 1) : 1)));
    }
}

/// <summary>Motions that run one after another or at the same time. Start values are read when each motion begins.</summary>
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

    /// <summary>Adds a motion after all others.</summary>
    public Sequence Append(Tween tween) => Insert(length, tween);

    /// <summary>Adds a motion that starts together with the last one.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    public Sequence Insert(float at, Tween tween)
    {
        lastStart = at;
        length = Math.Max(length, (float)(at + tween.FullLength));
        Add(new(at, tween, null));
        return this;
    }

    /// <summary>Adds a pause after all motions.</summary>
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
                if (items[i].Tween is { } step && time <= (float)(items[i].At + step.FullLength))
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
            item.IsDone = item.Tween == null || time >= (float)(item.At + item.Tween.FullLength);
            item.Call?.Invoke();
            item.Tween?.Seek(item.IsDone ? item.Tween.FullLength : time - item.At);
        }
    }
}
