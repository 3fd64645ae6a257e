namespace Performances.TweenComponent;

/// <summary>When the target gets the start value of the motion.</summary>
public enum SetStartAt
{
    BeforeDelay,

    /// <summary>The target keeps its value until the end of the delay.</summary>
    AfterDelay,
}

/// <summary>
/// Animates one property of one object. The asset defines the motion; this component defines when it begins, what it switches on and off,
/// and who is told.
/// </summary>
public abstract class TweenComponentBase : Component
{
    /// <summary>The name for <see cref="TweenRoot"/>.</summary>
    public string TweenName { get; set; } = "";
    public bool PlayOnEnable { get; set; }

    /// <summary>Does not write the values between start and end.</summary>
    public bool DontTween { get; set; }

    /// <summary>The position in seconds at which the motion starts.</summary>
    public float StartOffset { get; set; }
    public float Delay { get; set; }

    /// <summary>Added to the delay, even to a random one.</summary>
    public float DelayChange { get; set; }
    public Range? RandomDelay { get; set; }

    /// <summary>Shifts the progress by a fraction of a pass.</summary>
    public float Offset { get; set; }
    public Range? RandomOffset { get; set; }

    public SetStartAt SetStartAt { get; set; }

    /// <summary>Objects that are switched on or off when it is played, when it begins to move and when it has ended.</summary>
    public IReadOnlyList<(SceneObject Object, bool Activate)> BeforeDelay { get; set; } = [];
    public IReadOnlyList<(SceneObject Object, bool Activate)> OnStart { get; set; } = [];
    public IReadOnlyList<(SceneObject Object, bool Activate)> OnDone { get; set; } = [];
    public Action? OnTweenBeforeDelay { get; set; }
    public Action? OnTweenStart { get; set; }
    public Action? OnTweenDone { get; set; }
    public Action<float>? OnTweenProgress { get; set; }

    /// <summary>Called after each pass with the number of passes.</summary>
    public Action<int>? OnStepComplete { get; set; }

    /// <summary>The duration of one pass in seconds.</summary>
    public abstract float Duration { get; }

    /// <summary>
    /// Plays it from the start. The task ends with the motion; it is cancelled when the motion is stopped, or switched off while it moves.
    /// </summary>
    public abstract Task Play(CancellationToken token);

    /// <summary>Stops it at its current value, or cancels its delay.</summary>
    public abstract void Abort();

    /// <summary>The component to animate: the given one, or the first one on its own object.</summary>
    protected T Find<T>(ref T? component)
        where T : Component =>
        component ??= Object.Get<T>() ?? throw new InvalidOperationException($"{this} has no {typeof(T).Name} to move");

    protected static void Switch(IReadOnlyList<(SceneObject Object, bool Activate)> targets)
    {
        foreach (var (target, activate) in targets)
            target.IsActive = activate;
    }
}

/// <summary>Plays all motions with the same name together.</summary>
public sealed class TweenRoot(params IReadOnlyList<TweenComponentBase> list) : Component
{
    /// <summary>Ends with the last of them, or at once when there is none.</summary>
    public Task Play(string tweenName, CancellationToken token, float? startOffset = null, bool? dontTween = null)
    {
        var parts = list.Where(part => part.TweenName == tweenName && part.IsRunning).ToList();
        foreach (var part in parts)
        {
            part.StartOffset = startOffset ?? part.StartOffset;
            part.DontTween = dontTween ?? part.DontTween;
        }
        return Task.WhenAll(parts.Select(part => part.Play(token)));
    }
}
