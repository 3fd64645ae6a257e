/*
 * Moves one value of a target between two ends, reaching it only through the read and write
 * delegates and calculating with the blend. Enabling restores the original value and may start a
 * play; Play aborts the one before, and Run waits out the delay, fixes the ends in Begin and lets
 * a tween call Show for each step. Values pass through Write, which spares the channels that are
 * not chosen. After a play that keeps its end, LateFrame goes on writing it until Abort.
 */
namespace Performances;

public sealed class TweenComponent<T>(Blend<T> blend, Func<T> read, Action<T> write) : TweenComponentBase, ILateFrame
{
    /// <summary>
    /// Progress is a float that has gone through an ease, so .99995 still counts as the end.
    /// </summary>
    const float AtEnd = 1e-4f;
    CancellationTokenSource? playing;
    T original = default!,
        held = default!;
    float progress;
    bool isReady,
        isHolding;

    /// <summary>Writes a debug line at each play.</summary>
    public bool Log { get; set; }
    public required TweenAsset<T> TweenAsset { get; set; }

    /// <summary>What the target had when it first appeared. It gets it back each time it is switched on.</summary>
    public T Original
    {
        get => original;
        set => (original, isReady) = (value, true);
    }

    protected override void OnEnabled()
    {
        if (!isReady)
            Original = read();
        // Restored before the play, so RelativeCurrent counts from the original and not from where
        // the last play stopped.
        Write(Original);
        if (PlayOnEnable)
            Play(Showtime).Forget();
    }

    protected override void OnDisabled() => Abort();

    public override void Abort()
    {
        isHolding = false;
        playing?.Cancel();
        playing = null;
    }

    public override async Task Play(CancellationToken token)
    {
        Abort();
        using var play = CancellationTokenSource.CreateLinkedTokenSource(token, Lifetime);
        playing = play;
        await Run(TweenAsset, play.Token);
        // A callback such as OnTweenDone may have started a newer play, whose source must stay in
        // the field.
        if (playing == play)
            playing = null;
    }

    async Task Run(TweenAsset<T> asset, CancellationToken token)
    {
        if (Log)
            this.LogMagenta(TweenName);
        OnTweenBeforeDelay?.Invoke();
        // May fall below 0: a Delay of .2 with a StartOffset of .5 gives -.3, and the tween begins
        // .3 seconds in.
        float delay = (RandomDelay?.Draw() ?? Delay) + DelayChange - StartOffset,
            duration = asset.RandomDuration?.Draw() ?? asset.Duration,
            offset = RandomOffset?.Draw() ?? Offset;
        Switch(BeforeDelay);
        var (start, end) = SetStartAfterDelay ? default : Begin(asset);
        // What the delay does not absorb, and what the last frame went too far, is a head start.
        float head = await TaskUtil.WaitForSeconds(delay, token);
        if (SetStartAfterDelay)
            (start, end) = Begin(asset);
        Switch(OnStart);
        OnTweenStart?.Invoke();

        int passes = 0;
        void Step() => OnStepComplete?.Invoke(++passes);
        var tween = Tweens
            .Value(0, 1, duration, t => Show(asset, start, end, offset, t), asset.Ease)
            .Loop(asset.LoopCount, asset.LoopType)
            .OnRepeat(Step)
            .OnComplete(Step);
        var moving = tween.Play(token);
        if (head > 0 && Log)
            this.LogOrange(head);
        if (head > 0)
            tween.GoTo(head);
        await moving;

        // Back and forth, an even number of passes ends where it began.
        isHolding = asset.KeepEnd && IsRunning && MathF.Abs(progress - 1) < AtEnd;
        Switch(OnDone);
        OnTweenDone?.Invoke();
    }

    (T Start, T End) Begin(TweenAsset<T> asset)
    {
        // With the target at 10, a Start of 0 and an End of 5 run from 10 to 15 in
        // RelativeCurrent. The "is var" test always matches and only names the value read.
        var ends = asset.ValueMode switch
        {
            ValueMode.RelativeOriginal => (blend.Add(Original, asset.Start), blend.Add(Original, asset.End)),
            ValueMode.RelativeCurrent when read() is var now => (blend.Add(now, asset.Start), blend.Add(now, asset.End)),
            _ => (asset.Start, asset.End),
        };
        Write(ends.Item1);
        held = ends.Item2;
        return ends;
    }

    void Show(TweenAsset<T> asset, T start, T end, float offset, float now)
    {
        progress = now;
        OnTweenProgress?.Invoke(now);
        if (DontTween)
            return;
        // An offset of .25 turns .9 into .15. Without one nothing is wrapped, since 1 would become
        // 0 and an ease could not overshoot.
        float t = offset == 0 ? now : (offset + now) % 1;
        Write(asset.Gradient != null ? asset.Gradient(t) : blend.Mix(start, end, t));
    }

    /// <summary>
    /// Reads the target anew each time, so other writers keep the remaining channels: with only X
    /// chosen, (9, 9, 9) over (1, 2, 3) gives (9, 2, 3).
    /// </summary>
    void Write(T value) => write(blend.Mask is { } mask ? mask(read(), value, TweenAsset.Channels) : value);

    void ILateFrame.LateFrame()
    {
        if (isHolding)
            Write(held);
    }
}
