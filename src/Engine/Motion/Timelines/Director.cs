namespace Engine;

public enum Wrap
{
    /// <summary>The director stays at the end of the timeline.</summary>
    Hold,
    Loop,

    /// <summary>The director stops, which ends all clips.</summary>
    None,
}

/// <summary>
/// Plays a timeline. Normally it advances with the game's time; in manual mode the owner sets the time and calls <see cref="Evaluate"/>.
/// Tracks and markers are read when the graph starts; an evaluation does not allocate.
/// </summary>
public sealed class Director : Component, IStep
{
    /// <summary>The tracks that are not muted. Null while the graph is stopped.</summary>
    Track[]? graph;
    Marker[] markers = [];
    int nextMarker;
    double evaluated;
    bool hasFinished;

    /// <summary>Setting it ends the clips of the previous timeline.</summary>
    public TimelineAsset Timeline
    {
        get;
        set
        {
            StopGraph();
            field = value;
        }
    } = new();

    public Wrap Wrap { get; set; } = Wrap.None;
    public bool IsManual { get; set; }
    public bool IsRealTime { get; set; }
    public double Time { get; set; }
    public bool IsPlaying { get; private set; }

    /// <summary>True from the first evaluation until the director is stopped or hidden.</summary>
    public bool HasGraph => graph != null;

    /// <summary>Raised at every start, also when the director is held at its end.</summary>
    public event Action? Started;

    /// <summary>Raised once when the end is reached, held or not.</summary>
    public event Action? Finished;
    public event Action? Stopped;

    /// <summary>Raised once for each marker that the time has reached, forwards or backwards, in the order of their times.</summary>
    public event Action<Marker>? Marked;

    public void Play()
    {
        IsPlaying = true;
        hasFinished = false;
        StartGraph();
        Started?.Invoke();
    }

    public void Pause() => IsPlaying = false;

    public void Stop()
    {
        bool hadGraph = HasGraph;
        IsPlaying = false;
        Time = 0;
        StopGraph();
        if (hadGraph)
            Stopped?.Invoke();
    }

    Track[] StartGraph()
    {
        if (graph != null)
            return graph;
        var tracks = graph = [.. Timeline.Tracks.Where(static track => !track.IsMuted)];
        markers = [.. tracks.SelectMany(static track => track.Markers).OrderBy(static marker => marker.Time)];
        SeekMarkers();
        foreach (var track in tracks)
        {
            track.OnGraphStart(this);
            foreach (var clip in track.Clips)
            {
                clip.Track = track;
                clip.OnGraphStart(this);
            }
        }
        return tracks;
    }

    void StopGraph()
    {
        if (graph is not { } tracks)
            return;
        graph = null;
        foreach (var track in tracks)
        foreach (var clip in track.Clips)
            End(clip);
        foreach (var track in tracks)
        foreach (var clip in track.Clips)
            clip.OnGraphStop(this);
    }

    void End(TimelineClip clip)
    {
        if (!clip.IsActive)
            return;
        clip.IsActive = false;
        clip.Weight = 0;
        clip.OnEnd(this);
    }

    /// <summary>Shows the timeline at <see cref="Time"/>. A callback may stop the director, which ends the evaluation.</summary>
    public void Evaluate()
    {
        var tracks = StartGraph();
        double time = Time;
        double length = Timeline.Length;
        foreach (var track in tracks)
        foreach (var clip in track.Clips)
            if (graph == tracks && !Covers(clip))
                End(clip);
        foreach (var track in tracks)
        foreach (var clip in track.Clips)
            if (graph == tracks && !clip.IsActive && Covers(clip))
            {
                clip.IsActive = true;
                clip.OnStart(this);
            }
        foreach (var track in tracks)
        {
            foreach (var clip in track.Clips)
                if (graph == tracks && clip.IsActive)
                {
                    clip.Weight = track.WeightOf(clip, time);
                    clip.OnFrame(this, Math.Min(time, clip.End) - clip.Start, clip.Weight);
                }
            if (graph == tracks)
                track.Mix(this);
        }
        if (graph == tracks)
            PassMarkers(tracks, time);

        // At the very end the last clip is still active, so that a held timeline keeps its last picture.
        bool Covers(TimelineClip clip) => clip.Start <= time && (time < clip.End || (time >= length && clip.End >= length));
    }

    void PassMarkers(Track[] tracks, double time)
    {
        double before = evaluated;
        int first = nextMarker;
        if (time < before)
            for (first = 0; first < markers.Length && markers[first].Time < time; )
                first++;
        for (nextMarker = first; nextMarker < markers.Length && markers[nextMarker].Time <= time; )
            nextMarker++;
        evaluated = time;
        int end = nextMarker;
        // When time runs backwards, the markers between the new time and the old one are reported too.
        while (time < before && end < markers.Length && markers[end].Time < before)
            end++;
        for (int i = first; graph == tracks && i < end; i++)
            Marked?.Invoke(markers[i]);
    }

    /// <summary>Returns to the start, as a loop does, without raising the markers in between.</summary>
    public void Rewind()
    {
        Time = 0;
        SeekMarkers();
    }

    /// <summary>Treats markers before the current time as passed and the others as still to come.</summary>
    void SeekMarkers()
    {
        evaluated = Time;
        for (nextMarker = 0; nextMarker < markers.Length && markers[nextMarker].Time < Time; )
            nextMarker++;
    }

    protected override void OnEnabled() => App.Current.Timelines.Add(this);

    // Hiding the director ends its clips; the next evaluation builds the graph again, with the bindings of that moment.
    protected override void OnDisabled()
    {
        App.Current.Timelines.Remove(this);
        StopGraph();
    }

    void IStep.Step()
    {
        if (!IsPlaying || IsManual)
            return;
        double length = Timeline.Length;
        double time = Time + (IsRealTime ? Engine.Time.RealDelta : Engine.Time.Delta);
        Time = Math.Min(time, length);
        Evaluate();
        if (time < length || !IsPlaying)
            return;
        if (Wrap == Wrap.Loop && length > 0)
        {
            Rewind();
            Time = time % length;
            Evaluate();
            return;
        }
        if (Wrap == Wrap.None)
            Stop();
        if (hasFinished)
            return;
        hasFinished = true;
        Finished?.Invoke();
    }
}
