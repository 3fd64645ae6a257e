namespace Engine;

/// <summary>A clip that plays on a track.</summary>
public sealed class SkeletonEntry
{
    internal SkeletonEntry(int track, SkeletonClip? clip, bool loops)
    {
        Track = track;
        Clip = clip;
        Loops = loops;
    }

    public int Track { get; }

    /// <summary>Null when the figure does not have the motion, which then ends at once.</summary>
    public SkeletonClip? Clip { get; }
    public bool Loops { get; }
    public float Speed { get; set; } = 1;

    /// <summary>Seconds since its current pass began.</summary>
    public float Time { get; internal set; }

    /// <summary>True when a clip that does not loop has ended. The figure keeps its last pose.</summary>
    public bool IsOver { get; internal set; }

    /// <summary>The seconds of the transition from the previous clip.</summary>
    public float Mix { get; init; }

    /// <summary>True clears the track at the clip's end, so that lower tracks show again.</summary>
    public bool Leaves { get; init; }
    internal float Age { get; set; }
    internal SkeletonEntry? Before { get; set; }
    internal float Length => Clip?.Length ?? 0;
}

/// <summary>
/// Plays clips on numbered tracks. Track 0 moves the whole figure; higher tracks override it, but only for what their clips contain.
/// </summary>
sealed class SkeletonTracks(Action<SkeletonEntry, SkeletonEvent> tell, Action<SkeletonEntry> complete)
{
    public const int Most = 100;

    sealed class Track
    {
        public SkeletonEntry? Current;
    }

    readonly Track?[] tracks = new Track?[Most];
    int used;

    public SkeletonEntry? this[int track] => tracks[track]?.Current;

    Track Open(int number)
    {
        used = Math.Max(used, number + 1);
        return tracks[number] ??= new();
    }

    public void Play(SkeletonEntry entry)
    {
        var track = Open(entry.Track);
        var before = entry.Mix > 0 ? track.Current : null;
        // The motion that is faded out keeps only its own last pose; the one that it had replaced is dropped.
        before?.Before = null;
        entry.Before = before;
        track.Current = entry;
    }

    public void Step(float seconds)
    {
        for (int i = 0; i < used; i++)
            if (tracks[i] is { Current: { } entry } track)
                Step(track, entry, seconds);
    }

    void Step(Track track, SkeletonEntry entry, float seconds)
    {
        entry.Age += seconds;
        if (entry.Before is { Clip: not null } before)
        {
            before.Time += seconds * before.Speed;
            if (entry.Age >= entry.Mix)
                entry.Before = null;
        }
        if (entry.IsOver)
            return;
        float left = seconds * entry.Speed;
        while (track.Current == entry)
        {
            float from = entry.Time;
            float to = Math.Min(from + left, entry.Length);
            left -= to - from;
            entry.Time = to;
            TellBetween(track, entry, from, to);
            if (track.Current != entry || to < entry.Length || seconds <= 0)
                return;
            Finish(track, entry);
            if (entry.IsOver || entry.Length <= 0)
                return;
        }
    }

    /// <summary>
    /// Raises the events of a time span. An event at the very end belongs to the pass that ends, one at the start to the pass that begins.
    /// </summary>
    void TellBetween(Track track, SkeletonEntry entry, float from, float to)
    {
        if (entry.Clip is not { } clip || to <= from)
            return;
        for (int i = 0; i < clip.Events.Count && track.Current == entry; i++)
            if (clip.Events[i].Time >= from && (clip.Events[i].Time < to || clip.Events[i].Time >= clip.Length && to >= clip.Length))
                tell(entry, clip.Events[i]);
    }

    void Finish(Track track, SkeletonEntry entry)
    {
        if (entry.Loops)
            entry.Time = 0;
        else
            entry.IsOver = true;
        complete(entry);
        // A listener may have started another motion.
        if (track.Current == entry && entry is { IsOver: true, Leaves: true })
            track.Current = null;
    }

    public void Apply(float[] pose)
    {
        for (int i = 0; i < used; i++)
            if (tracks[i]?.Current is { } entry)
            {
                entry.Before?.Clip?.Apply(entry.Before.Time, pose, 1, i == 0);
                float weight = entry.Before == null ? 1 : Smooth(entry.Age / entry.Mix);
                entry.Clip?.Apply(entry.Time, pose, weight, i == 0);
            }
    }

    static float Smooth(float t) => t >= 1 ? 1 : t * t * (3 - 2 * t);

    /// <summary>The picture that the highest track with one shows in a slot.</summary>
    public string? Shown(int slot)
    {
        for (int i = used - 1; i >= 0; i--)
            if (tracks[i]?.Current is { Clip: { } clip } entry && clip.Shown(slot, entry.Time) is { } picture)
                return picture;
        return null;
    }
}
