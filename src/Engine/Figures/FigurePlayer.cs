namespace Engine;

/// <summary>A motion asked for while one of at least this rank runs waits or is refused.</summary>
public enum FigurePriority
{
    Idle,
    Normal,
    High,

    /// <summary>Always starts at once.</summary>
    Force,
}

/// <summary>Plays a figure's motions: one at a time, faded in and out, the next ones in a queue.</summary>
public sealed class FigurePlayer
{
    sealed record Run(FigureMotion Motion, FigurePriority Priority, bool Loops, float Speed, float Fade)
    {
        public readonly TaskCompletionSource<bool> Ending = new(TaskCreationOptions.RunContinuationsAsynchronously);
        public float Time;
        public float Weight;
    }

    readonly FigureMoves moves;
    readonly Queue<Run> waiting = new();
    Run? current;
    Run? leaving;

    internal FigurePlayer(FigureMoves moves) => this.moves = moves;

    /// <summary>A motion came to its end or gave way to another.</summary>
    public event Action<string>? Ended;

    public string Current => current?.Motion.Name ?? "";
    public bool IsPlaying => current != null;

    /// <summary>How fast motions run; at 0 they stand.</summary>
    public float Pace { get; set; } = 1;

    /// <summary>How much of the current motion has passed, from 0 to 1.</summary>
    public float Part
    {
        get => current == null ? 0 : current.Time / current.Motion.Seconds;
        set => current?.Time = value * current.Motion.Seconds;
    }
    public IReadOnlyList<FigureMotion> All => moves.Motions;

    /// <summary>Starts a motion. The task ends with true when it has played whole, with false when another took its place.</summary>
    /// <param name="loops">Left out, the motion itself knows.</param>
    public Task<bool> Play(
        string name,
        FigurePriority priority = FigurePriority.Normal,
        bool? loops = null,
        float fade = 0.2f,
        float speed = 1
    )
    {
        if (Make(name, priority, loops, fade, speed) is not { } run)
            return Task.FromResult(false);
        if (priority != FigurePriority.Force && current is { } running && running.Priority > priority)
            return Task.FromResult(false);
        Stop();
        current = run;
        return run.Ending.Task;
    }

    /// <summary>Plays a motion when those before it have ended; a loop gives way at the end of its pass.</summary>
    public Task<bool> Queue(string name, float fade = 0.2f, float speed = 1)
    {
        if (current == null)
            return Play(name, fade: fade, speed: speed);
        if (Make(name, FigurePriority.Normal, null, fade, speed) is not { } run)
            return Task.FromResult(false);
        waiting.Enqueue(run);
        return run.Ending.Task;
    }

    Run? Make(string name, FigurePriority priority, bool? loops, float fade, float speed)
    {
        if (moves.Motion(name) is { } motion)
            return new(motion, priority, loops ?? motion.Loops, speed, fade);
        App.Current.Log.WarnOnce($"Figures have no motion '{name}'");
        return null;
    }

    public void Stop()
    {
        while (waiting.TryDequeue(out var run))
            run.Ending.TrySetResult(false);
        End(isWhole: false);
    }

    void End(bool isWhole)
    {
        if (current is not { } ended)
            return;
        leaving = ended;
        current = null;
        ended.Ending.TrySetResult(isWhole);
        Ended?.Invoke(ended.Motion.Name);
    }

    internal void Step(float seconds, FigurePose pose)
    {
        if (leaving is { } old)
        {
            Advance(old, seconds, -1);
            if (old.Weight <= 0)
                leaving = null;
            else
                old.Motion.AddTo(pose, old.Time, Smooth(old.Weight));
        }
        if (current is not { } run)
            return;
        bool hasPassed = Advance(run, seconds, 1);
        run.Motion.AddTo(pose, run.Time, Smooth(run.Weight));
        if (!hasPassed || run.Loops && waiting.Count == 0)
            return;
        End(isWhole: true);
        if (current == null && waiting.TryDequeue(out var next))
            current = next;
    }

    /// <summary>True when the motion reached its end.</summary>
    bool Advance(Run run, float seconds, int way)
    {
        run.Weight = run.Fade <= 0 ? Math.Max(way, 0) : Math.Clamp(run.Weight + way * seconds / run.Fade, 0, 1);
        run.Time += seconds * run.Speed * Pace;
        if (run.Time < run.Motion.Seconds)
            return false;
        if (run.Loops)
            run.Time %= run.Motion.Seconds;
        return true;
    }

    static float Smooth(float share) => share * share * (3 - 2 * share);
}
