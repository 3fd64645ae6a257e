namespace Performances.TweenComponent;

/// <summary>When the target gets the start value.</summary>
public enum SetStartAt
{
    BeforeDelay,

    /// <summary>The target keeps its value until the delay is over.</summary>
    AfterDelay,
}

/// <summary>
/// Moves one property of one object. The asset tells the shape, the part the timing of this use: when it begins, what is
/// switched on and off on the way, and who is told.
/// </summary>
public abstract class TweenComponentBase : Component
{
    /// <summary>The name by which a <see cref="TweenRoot"/> plays it.</summary>
    public string TweenName { get; set; } = "";
    public bool PlayOnEnable { get; set; }

    /// <summary>Runs its time without writing what lies between the ends.</summary>
    public bool DontTween { get; set; }

    /// <summary>Seconds that have passed already when it is played.</summary>
    public float StartOffset { get; set; }
    public float Delay { get; set; }

    /// <summary>Added to the delay, also to a drawn one.</summary>
    public float DelayChange { get; set; }
    public Range? RandomDelay { get; set; }

    /// <summary>Shifts the progress by a part of a pass.</summary>
    public float Offset { get; set; }
    public Range? RandomOffset { get; set; }

    public SetStartAt SetStartAt { get; set; }

    /// <summary>Objects that are switched when it is played, when it begins to move and when it is done.</summary>
    public IReadOnlyList<(SceneObject Object, bool Activate)> BeforeDelay { get; set; } = [];
    public IReadOnlyList<(SceneObject Object, bool Activate)> OnStart { get; set; } = [];
    public IReadOnlyList<(SceneObject Object, bool Activate)> OnDone { get; set; } = [];
    public Action? OnTweenBeforeDelay { get; set; }
    public Action? OnTweenStart { get; set; }
    public Action? OnTweenDone { get; set; }
    public Action<float>? OnTweenProgress { get; set; }

    /// <summary>Told after each pass how many there were.</summary>
    public Action<int>? OnStepComplete { get; set; }

    /// <summary>Seconds of one pass.</summary>
    public abstract float Duration { get; }

    /// <summary>Plays it from the start and ends when it is done; cancelled when it is stopped or switched off.</summary>
    public abstract Task Play(CancellationToken token);

    /// <summary>Stops it where it is, also while it still waits.</summary>
    public abstract void Abort();

    /// <summary>The component that it is to move: the given one, else the first on its own object.</summary>
    protected T Find<T>(ref T? component)
        where T : Component =>
        component ??= Object.Get<T>() ?? throw new InvalidOperationException($"{this} has no {typeof(T).Name} to move");

    protected static void Switch(IReadOnlyList<(SceneObject Object, bool Activate)> targets)
    {
        foreach (var (target, activate) in targets)
            target.IsActive = activate;
    }
}

/// <summary>Plays all its parts of one name together.</summary>
public sealed class TweenRoot(params IReadOnlyList<TweenComponentBase> list) : Component
{
    /// <summary>Ends when the last of them is done; at once when there is none.</summary>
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
