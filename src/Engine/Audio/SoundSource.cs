namespace Engine;

/// <summary>
/// Plays cues. Changes of its properties also apply to sounds that are playing, except for start time and attack, which apply to the next
/// one. It works without a scene object too; if it has one, it falls silent when that is destroyed.
/// </summary>
public sealed class SoundSource : Component
{
    readonly Dictionary<string, string> labels = [];
    readonly List<Playback> playing = [];
    (Bus Bus, float Level)[] sends = [];

    public string CueSheet { get; set; } = "";
    public string CueName { get; set; } = "";
    public bool Loops { get; set; }
    public float Volume { get; set; } = 1;

    /// <summary>In cents, hundredths of a semitone.</summary>
    public float Pitch { get; set; }

    /// <summary>Milliseconds into the cue at which the next play begins.</summary>
    public int StartTime { get; set; }

    /// <summary>Milliseconds of the fade at the beginning and, when stopped, at the end.</summary>
    public float Attack { get; set; }
    public float Release { get; set; }

    /// <summary>Degrees from the centre: -90 is left, 90 is right. A distance of 0 leaves the sound in the centre.</summary>
    public float PanAngle { get; set; }
    public float PanDistance { get; set; } = 1;

    /// <summary>True if a new sound does not end the previous ones of this source; used for effects.</summary>
    public bool Overlaps { get; init; }

    /// <summary>The latest playback; null before the first.</summary>
    public Playback? Playback { get; private set; }
    public PlayState State => Playback?.State ?? PlayState.Stopped;
    public double Milliseconds => Playback?.Milliseconds ?? 0;
    internal IReadOnlyDictionary<string, string> Labels => labels;

    public void SetSelector(string selector, string label) => labels[selector] = label;

    public void ClearSelectors() => labels.Clear();

    /// <summary>Routes the source through a bus of this name; from then on it is heard only through its buses.</summary>
    public void SetSend(string bus, float level)
    {
        var target = App.Current.Audio.Bus(bus);
        sends = [.. sends.Where(send => send.Bus != target), (target, level)];
    }

    public Playback Play()
    {
        if (!Overlaps)
            Stop();
        playing.RemoveAll(static one => one.IsOver);
        Playback = App.Current.Audio.Play(this);
        playing.Add(Playback);
        return Playback;
    }

    public Playback Play(string cueName)
    {
        CueName = cueName;
        return Play();
    }

    public void Stop()
    {
        foreach (var one in playing)
            one.Stop();
        playing.Clear();
    }

    public void Pause(bool isPaused)
    {
        foreach (var one in playing)
            one.IsPaused = isPaused;
    }

    /// <summary>Starts several sources on the same sample, as soon as all their sounds are ready.</summary>
    public static void PlayTogether(params IEnumerable<SoundSource> sources)
    {
        Playback[] group = [.. sources.Select(static source => source.Play())];
        foreach (var one in group)
            one.Group = group;
    }

    internal VoiceSettings Settings(float volume, bool isPaused, bool cueLoops)
    {
        float side = MathF.Sin(PanAngle * MathF.PI / 180) * Math.Clamp(PanDistance, 0, 1);
        float angle = (side + 1) * MathF.PI / 4;
        float gain = MathF.Sqrt(2) * volume * Math.Max(0, Volume);
        return new(gain * MathF.Cos(angle), gain * MathF.Sin(angle), Mixer.SpeedOf(Pitch), isPaused, Loops || cueLoops, sends);
    }

    protected override void OnDestroyed() => Stop();
}
