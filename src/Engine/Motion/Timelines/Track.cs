namespace Engine;

/// <summary>A point in time. Unlike a short clip, it is never missed by a long frame or a jump.</summary>
public sealed record Marker(double Time, string Name, object? Data = null);

/// <summary>A named row of clips and markers, and the object that they drive.</summary>
public class Track(string name)
{
    public string Name { get; } = name;
    public bool IsMuted { get; set; }
    public object? Binding { get; set; }
    public List<TimelineClip> Clips { get; } = [];
    public List<Marker> Markers { get; } = [];

    /// <summary>Adds a clip after the last one.</summary>
    public T Append<T>(T clip, double length)
        where T : TimelineClip => Add(clip, Clips.Count == 0 ? 0 : Clips.Max(static other => other.End), length);

    public T Add<T>(T clip, double start, double length)
        where T : TimelineClip
    {
        clip.Start = start;
        clip.Length = length;
        Clips.Add(clip);
        return clip;
    }

    protected internal virtual void OnGraphStart(Director director) { }

    /// <summary>Called in every evaluation after the track's clips, to blend them by their weights.</summary>
    protected internal virtual void Mix(Director director) { }

    /// <summary>The weight of a clip at a time. Overlapping clips fade into each other over their common time.</summary>
    internal float WeightOf(TimelineClip clip, double time)
    {
        float weight = 1;
        foreach (var other in Clips)
            if (other.Start < clip.Start && other.End > clip.Start && other.End < clip.End && time < other.End)
                weight = (float)((time - clip.Start) / (other.End - clip.Start));
            else if (other.Start > clip.Start && other.Start < clip.End && other.End > clip.End && time >= other.Start)
                weight = (float)(1 - (time - other.Start) / (clip.End - other.Start));
        return weight;
    }
}
