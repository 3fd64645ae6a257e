namespace Engine;

/// <summary>What a clip does. One evaluation calls, in this order: all ends, all starts, then a frame of each that runs.</summary>
public abstract class TimelineClip
{
    public double Start { get; set; }
    public double Length { get; set; }
    public double End => Start + Length;
    public string Name { get; init; } = "";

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

/// <summary>Plays another timeline inside a clip, at the clip's own time.</summary>
public sealed class NestedClip(Director inner) : TimelineClip
{
    protected internal override void OnStart(Director director) => inner.Play();

    protected internal override void OnFrame(Director director, double time, float weight)
    {
        inner.Time = time;
        inner.Evaluate();
    }

    protected internal override void OnEnd(Director director) => inner.Stop();
}

public sealed record Marker(double Time, string Name, object? Data = null);

public sealed class Track(string name)
{
    public string Name { get; } = name;
    public bool IsMuted { get; set; }
    public object? Binding { get; set; }
    public List<TimelineClip> Clips { get; } = [];
    public List<Marker> Markers { get; } = [];

    /// <summary>Called after the clips with each running one's weight, to blend what they want.</summary>
    public Action<IReadOnlyList<(TimelineClip Clip, float Weight)>>? Mixer { get; init; }

    /// <summary>Seconds over which neighbours that overlap fade into each other are found from their overlap.</summary>
    public T Append<T>(T clip, double length)
        where T : TimelineClip
    {
        clip.Start = Clips.Count == 0 ? 0 : Clips.Max(static c => c.End);
        clip.Length = length;
        Clips.Add(clip);
        return clip;
    }
}

public sealed class Timeline
{
    public List<Track> Tracks { get; } = [];

    /// <summary>The end of the last clip.</summary>
    public double Length => Tracks.SelectMany(static t => t.Clips).Select(static c => c.End).DefaultIfEmpty().Max();

    public Track Add(Track track)
    {
        Tracks.Add(track);
        return track;
    }

    public Track? Find(string name) => Tracks.Find(t => t.Name == name);
}

public enum Wrap
{
    /// <summary>Ends and lets go.</summary>
    None,

    /// <summary>Stays at its last moment.</summary>
    Hold,
    Loop,
}

/// <summary>
/// Plays a timeline. By itself it moves with the game's time; in manual mode only when the owner sets the time and has
/// it evaluated.
/// </summary>
public sealed class Director : Component, IStep
{
    readonly HashSet<TimelineClip> running = [];
    readonly List<(TimelineClip, float)> weights = [];
    bool hasGraph,
        wasToldEnd;

    public Timeline Timeline { get; set; } = new();
    public Wrap Wrap { get; set; }
    public bool IsManual { get; set; }
    public bool IsRealTime { get; set; }
    public double Time { get; set; }
    public bool IsPlaying { get; private set; }

    /// <summary>Told at every start, also when it is held at its end.</summary>
    public event Action? Started;

    /// <summary>Told once when the end is reached, held or not.</summary>
    public event Action? Finished;
    public event Action? Stopped;

    public void Play()
    {
        (IsPlaying, wasToldEnd) = (true, false);
        StartGraph();
        Started?.Invoke();
    }

    public void Pause() => IsPlaying = false;

    public void Stop()
    {
        bool was = hasGraph;
        (IsPlaying, Time) = (false, 0);
        StopGraph();
        if (was)
            Stopped?.Invoke();
    }

    IEnumerable<TimelineClip> Clips => Timeline.Tracks.Where(static t => !t.IsMuted).SelectMany(static t => t.Clips);

    void StartGraph()
    {
        if (hasGraph)
            return;
        hasGraph = true;
        foreach (var clip in Clips.ToArray())
            clip.OnGraphStart(this);
    }

    void StopGraph()
    {
        if (!hasGraph)
            return;
        hasGraph = false;
        foreach (var clip in running.ToArray())
            clip.OnEnd(this);
        running.Clear();
        foreach (var clip in Clips.ToArray())
            clip.OnGraphStop(this);
    }

    /// <summary>Shows the moment that <see cref="Time"/> tells.</summary>
    public void Evaluate()
    {
        StartGraph();
        double length = Timeline.Length;
        // At the very end the last clip still shows, so a held timeline keeps its last picture.
        bool isAtEnd = Time >= length && length > 0;
        var active = Clips.Where(c => c.Start <= Time && (Time < c.End || (isAtEnd && c.End >= length))).ToList();
        foreach (var clip in running.Where(c => !active.Contains(c)).ToArray())
        {
            running.Remove(clip);
            clip.OnEnd(this);
        }
        foreach (var clip in active)
            if (running.Add(clip))
                clip.OnStart(this);
        foreach (var track in Timeline.Tracks.ToArray())
            if (!track.IsMuted)
                Show(track, active);
    }

    void Show(Track track, List<TimelineClip> active)
    {
        weights.Clear();
        foreach (var clip in track.Clips)
            if (active.Contains(clip))
                weights.Add((clip, Weight(track, clip)));
        foreach (var (clip, weight) in weights.ToArray())
            if (running.Contains(clip))
                clip.OnFrame(this, Math.Min(Time, clip.End) - clip.Start, weight);
        track.Mixer?.Invoke(weights);
    }

    /// <summary>Clips that overlap fade into each other over the time that they share.</summary>
    float Weight(Track track, TimelineClip clip)
    {
        float weight = 1;
        foreach (var other in track.Clips)
        {
            if (other == clip)
                continue;
            if (other.Start < clip.Start && other.End > clip.Start && Time < other.End)
                weight = (float)((Time - clip.Start) / (other.End - clip.Start));
            else if (other.Start > clip.Start && other.Start < clip.End && Time >= other.Start && other.End > clip.End)
                weight = (float)(1 - (Time - other.Start) / (clip.End - other.Start));
        }
        return weight;
    }

    protected override void OnEnabled() => App.Current.Timelines.Add(this);

    // Hiding the director ends its clips and drops what they were bound to; the next evaluation binds anew.
    protected override void OnDisabled()
    {
        App.Current.Timelines.Remove(this);
        StopGraph();
    }

    void IStep.Step()
    {
        if (!IsPlaying || IsManual)
            return;
        Time += IsRealTime ? Engine.Time.RealDelta : Engine.Time.Delta;
        double length = Timeline.Length;
        if (Time < length)
        {
            Evaluate();
            return;
        }
        if (Wrap == Wrap.Loop && length > 0)
        {
            Time %= length;
            Evaluate();
            return;
        }
        Time = length;
        Evaluate();
        if (Wrap == Wrap.None)
            Stop();
        if (wasToldEnd)
            return;
        wasToldEnd = true;
        Finished?.Invoke();
    }
}
