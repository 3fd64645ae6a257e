namespace Engine;

/// <summary>The rank of a motion. A motion is refused while one of a higher rank plays.</summary>
public enum FigurePriority
{
    Normal,

    /// <summary>Always starts immediately.</summary>
    Force,
}

/// <summary>Plays a figure's motions one at a time, with fades between them.</summary>
public sealed class FigurePlayer
{
    sealed record Run(FigureMotion Motion, FigurePriority Priority, bool Loops, float Speed, float Fade)
    {
        public readonly TaskCompletionSource<bool> Ending = new(TaskCreationOptions.RunContinuationsAsynchronously);
        public float Time;
        public float Weight;
    }

    readonly FigureMoves moves;
    Run? current;
    Run? leaving;

    internal FigurePlayer(FigureMoves moves) => this.moves = moves;

    /// <summary>Raised when a motion has ended or was replaced.</summary>
    public event Action<string>? Ended;

    public string Current => current?.Motion.Name ?? "";
    public bool IsPlaying => current != null;

    /// <summary>The speed of motions; 0 stops them.</summary>
    public float Pace { get; set; } = 1;

    /// <summary>The share of the current motion that has played, from 0 to 1.</summary>
    public float Part
    {
        get => current == null ? 0 : current.Time / current.Motion.Seconds;
        set => current?.Time = value * current.Motion.Seconds;
    }
    public IReadOnlyList<FigureMotion> All => moves.Motions;

    /// <summary>Starts a motion. The task returns true when it has played to its end, and false when another one replaced it.</summary>
    /// <param name="loops">Null uses the motion's own setting.</param>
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

    Run? Make(string name, FigurePriority priority, bool? loops, float fade, float speed)
    {
        if (moves.Motion(name) is { } motion)
            return new(motion, priority, loops ?? motion.Loops, speed, fade);
        App.Current.Log.WarnOnce($"Figures have no motion '{name}'");
        return null;
    }

    public void Stop() => End(isWhole: false);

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
        if (hasPassed && !run.Loops)
            End(isWhole: true);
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
