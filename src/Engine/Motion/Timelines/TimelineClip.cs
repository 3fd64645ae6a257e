namespace Engine;

/// <summary>The behaviour of a clip. An evaluation first calls all ends, then all starts, and then the frame of each active clip.</summary>
public abstract class TimelineClip
{
    /// <summary>May be negative: the clip is then under way when the timeline begins.</summary>
    public double Start { get; set; }
    public double Length { get; set; }
    public double End => Start + Length;
    public string Name { get; init; } = "";

    /// <summary>The track that holds the clip. Set when the graph starts.</summary>
    public Track Track { get; internal set; } = null!;

    /// <summary>True between the clip's start and its end.</summary>
    public bool IsActive { get; internal set; }

    /// <summary>0 outside the clip, and less than 1 while it overlaps a neighbour.</summary>
    public float Weight { get; internal set; }

    protected internal virtual void OnGraphStart(Director director) { }

    protected internal virtual void OnStart(Director director) { }

    /// <param name="time">Seconds since the clip's start.</param>
    protected internal virtual void OnFrame(Director director, double time, float weight) { }

    protected internal virtual void OnEnd(Director director) { }

    protected internal virtual void OnGraphStop(Director director) { }
}

/// <summary>A clip made from calls.</summary>
public sealed class CallClip : TimelineClip
{
    public Action? Started { get; init; }
    public Action<double>? Frame { get; init; }
    public Action? Ended { get; init; }

    protected internal override void OnStart(Director director) => Started?.Invoke();

    protected internal override void OnFrame(Director director, double time, float weight) => Frame?.Invoke(time);

    protected internal override void OnEnd(Director director) => Ended?.Invoke();
}
