using Performances.DataAssets;

namespace Performances.TweenComponent;

/// <summary>Animates a value of its target. The asset converts the progress from 0 to 1 into values.</summary>
public abstract class TweenComponentGenericBase<TValue, TTweenAsset> : TweenComponentBase
    where TTweenAsset : TweenAssetGenericBase<TValue>
{
    const float AtEnd = 1e-4f;
    CancellationTokenSource? playing;
    Tween? tween;
    TValue original = default!;
    float currentValue;
    bool isReady;
    bool isHolding;

    /// <summary>Writes a debug line at each play.</summary>
    public bool Log { get; set; }
    public required TTweenAsset TweenAsset { get; set; }
    public override float Duration => TweenAsset.Duration;

    /// <summary>The target's value when it first appeared. It is restored whenever the target is switched on.</summary>
    public TValue Original
    {
        get => original;
        set
        {
            original = value;
            isReady = true;
        }
    }

    /// <summary>The current value of the target.</summary>
    public abstract TValue Current { get; }

    public abstract void SetValue(TValue value);

    protected abstract TValue Add(TValue a, TValue b);

    protected override void OnEnabled()
    {
        if (!isReady)
            Original = Current;
        SetValue(Original);
        if (PlayOnEnable)
            Play(Lifetime).Forget();
    }

    /// <summary>Does not cancel a delay: the motion then starts at its end.</summary>
    protected override void OnDisabled()
    {
        Hold(false);
        Kill();
    }

    /// <summary>Stops it at its current value. A delay continues.</summary>
    public void Kill() => tween?.Kill();

    public override void Abort()
    {
        Kill();
        playing?.Cancel();
        playing = null;
    }

    public override async Task Play(CancellationToken token)
    {
        // As for a stopped motion, the caller does not go on.
        if (!IsEnabled)
            throw new OperationCanceledException();
        // Two plays at once would write the same value.
        Abort();
        Hold(false);
        using var play = CancellationTokenSource.CreateLinkedTokenSource(token, Lifetime);
        playing = play;
        try
        {
            await Run(TweenAsset, play.Token);
        }
        finally
        {
            if (playing == play)
                playing = null;
        }
    }

    async Task Run(TTweenAsset asset, CancellationToken token)
    {
        if (Log)
            this.LogMagenta(TweenName);
        OnTweenBeforeDelay?.Invoke();
        float delay = (RandomDelay?.Draw() ?? Delay) + DelayChange - StartOffset;
        float duration = asset.RandomDuration?.Draw() ?? asset.Duration;
        float offset = RandomOffset?.Draw() ?? Offset;
        Switch(BeforeDelay);
        var (start, end) = SetStartAt == SetStartAt.BeforeDelay ? Begin(asset) : default;
        // Start the motion with the time that remains of the start offset after the delay, and with the time by which the last frame was
        // too long.
        float head = await TaskUtil.WaitForSeconds(delay, token);
        if (SetStartAt == SetStartAt.AfterDelay)
            (start, end) = Begin(asset);
        Switch(OnStart);
        OnTweenStart?.Invoke();

        int currentStep = 0;
        void Step() => OnStepComplete?.Invoke(++currentStep);
        var motion = tween = Tweens
            .Value(0, 1, duration, t => Show(asset, start, end, offset, t), asset.Ease)
            .Loop(asset.LoopCount, asset.LoopType)
            .OnRepeat(Step)
            .OnComplete(Step);
        var moving = motion.Play(token);
        if (head > 0 && Log)
            this.LogOrange(head);
        if (head > 0)
            motion.GoTo(head);
        await moving;

        // A motion that goes back and forth ends at its start after an even number of passes.
        if (asset.KeepEnd && IsRunning && MathF.Abs(currentValue - 1) < AtEnd)
            Hold(true, asset.Lerp(start, end, 1));
        Switch(OnDone);
        OnTweenDone?.Invoke();
    }

    (TValue Start, TValue End) Begin(TTweenAsset asset)
    {
        var ends = asset.ValueMode switch
        {
            ValueMode.RelativeOriginal => (Add(Original, asset.Start), Add(Original, asset.End)),
            ValueMode.RelativeCurrent when Current is var now => (Add(now, asset.Start), Add(now, asset.End)),
            _ => (asset.Start, asset.End),
        };
        SetValue(ends.Item1);
        return ends;
    }

    void Show(TTweenAsset asset, TValue start, TValue end, float offset, float now)
    {
        currentValue = now;
        OnTweenProgress?.Invoke(now);
        if (!DontTween)
            SetValue(asset.Lerp(start, end, offset == 0 ? now : (offset + now) % 1));
    }

    // ---- the end, held against other writers

    TValue held = default!;

    void Hold(bool isOn, TValue end = default!)
    {
        held = end;
        if (isOn == isHolding)
            return;
        isHolding = isOn;
        if (isOn)
            ManagedUpdateManager.OnLateUpdate += ManagedUpdate;
        else
            ManagedUpdateManager.OnLateUpdate -= ManagedUpdate;
    }

    void ManagedUpdate() => SetValue(held);
}
