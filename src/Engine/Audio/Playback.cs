namespace Engine;

public enum PlayState
{
    Stopped,

    /// <summary>The sound is still being loaded or made.</summary>
    Preparing,
    Playing,
    Ended,

    /// <summary>The sound failed while it played.</summary>
    Error,
}

/// <summary>
/// One playback of a cue. A missing cue passes through the same states in silence, so that nothing waits for it for ever.
/// </summary>
public sealed class Playback
{
    const float LoopAttack = 0.05f;
    static readonly float[] Closed = new float[5];

    readonly SoundSource source;
    readonly Audio audio;
    readonly string sheet;
    readonly string name;
    Clip clip = Clip.Silence(0);
    Cue cue = new("", []);
    Voice? voice;
    readonly float[] open = new float[5];
    double milliseconds = -1;
    int told;
    bool isReady;

    internal Playback(Audio audio, SoundSource source, int id)
    {
        this.audio = audio;
        this.source = source;
        Id = id;
        sheet = source.CueSheet;
        name = source.CueName;
        Start = source.StartTime;
        Group = [this];
    }

    public int Id { get; }
    public PlayState State { get; private set; } = PlayState.Preparing;

    /// <summary>The position in the music that is heard in this frame. It keeps growing over loops, and stops while paused.</summary>
    public double Milliseconds => Math.Max(milliseconds, Start);

    /// <summary>How long it still takes to its end, or to that of its first round.</summary>
    public double MillisecondsLeft => IsOver ? 0 : clip.Length / (Clip.Rate / 1000.0) - Milliseconds;

    /// <summary>The loudness of the sound itself, regardless of its volume.</summary>
    public float Level { get; private set; }

    /// <summary>How far the mouth forms a, i, u, e and o at this moment.</summary>
    public IReadOnlyList<float> Vowels { get; private set; } = Closed;
    public bool IsPaused { get; set; }
    public bool IsOver => State is not (PlayState.Preparing or PlayState.Playing);
    public string CueSheet => sheet;
    internal bool Loops => source.Loops;

    internal int Start { get; }

    /// <summary>The playbacks that begin on the same sample. None starts before all are ready.</summary>
    internal IReadOnlyList<Playback> Group { get; set; }

    public void Stop() => Stop(source.Release / 1000);

    internal void Stop(float seconds)
    {
        if (IsOver)
            return;
        State = PlayState.Stopped;
        Rest();
        if (voice != null)
            audio.Release(voice, seconds);
    }

    void Rest()
    {
        Level = 0;
        Vowels = Closed;
    }

    /// <summary>Waits for the sheet and for the sound. Missing ones are logged once and stay silent.</summary>
    internal async Task Prepare()
    {
        // Copied, because the source may be set up for its next sound before this sheet is loaded.
        var labels = new Dictionary<string, string>(source.Labels);
        try
        {
            var found = audio.Loading(sheet) is { } loading ? (await loading).Find(name) : null;
            if (found is { Tracks.Count: > 0 })
                clip = await (cue = found).Pick(labels, audio.Variables).Make();
            else
                App.Current.Log.WarnOnce($"No sound '{name}' in sheet '{sheet}'");
        }
        catch (Exception fault)
        {
            App.Current.Log.WarnOnce($"No sound '{name}' from sheet '{sheet}': {fault.Message}");
        }
        isReady = true;
    }

    /// <summary>Applies the changes of a frame. Called under the mixer's lock.</summary>
    /// <param name="begun">The playbacks that have begun in this frame.</param>
    internal void Commit(Mixer mixer, List<Playback> begun)
    {
        if (State == PlayState.Preparing && Group.All(static one => one.isReady || one.IsOver))
        {
            // The effects of a minimised window would all be heard at once when it returns.
            if (audio.IsPaused && source.Overlaps && !source.Loops && !cue.Loops)
            {
                State = PlayState.Ended;
                return;
            }
            State = PlayState.Playing;
            // Several steps that waited for the first rendering of their sound would be one loud bang.
            voice = begun.Find(IsSameSound)?.voice;
            if (voice == null)
            {
                // A cue that loops, such as a crowd, begins in its middle, which would click.
                voice = new(clip, Start * (Clip.Rate / 1000L), Math.Max(source.Attack / 1000, cue.Loops ? LoopAttack : 0));
                mixer.Add(voice);
            }
            begun.Add(this);
        }
        if (State == PlayState.Playing && voice != null)
            voice.Settings = source.Settings(audio.VolumeOf(cue.Category), IsPaused, cue.Loops);
    }

    bool IsSameSound(Playback other) => other.source == source && other.clip == clip && other.Start == Start;

    /// <summary>Reads the position of the voice and which part of it is heard now. Called under the mixer's lock.</summary>
    internal void Read(long mixed, double heard)
    {
        if (State != PlayState.Playing || voice == null)
            return;
        if (voice.Fault != null)
        {
            App.Current.Log.Error($"Sound '{name}' in sheet '{sheet}' broke off: {voice.Fault.Message}");
            State = PlayState.Error;
            Rest();
            return;
        }
        double ahead = Math.Max(0, (voice.EndedAt ?? mixed) - heard) * voice.Settings.Speed;
        if (!IsPaused)
            milliseconds = Math.Max(milliseconds, Start + (voice.Played - ahead) * 1000 / Clip.Rate);
        if (heard >= voice.EndedAt)
        {
            State = PlayState.Ended;
            Rest();
            return;
        }
        Level = voice.Level;
        if (clip.Lips is { Length: > 0 } lips)
            Vowels = lips[Math.Clamp((voice.At - (long)ahead) * Clip.LipRate / Clip.Rate, 0, lips.Length - 1)];
        else
        {
            Vowels = open;
            open[0] = Math.Min(1, 4 * Level);
        }
    }

    /// <summary>Raises the events that were passed since the last frame.</summary>
    internal void TellEvents()
    {
        for (; told < cue.Events.Count && cue.Events[told].Milliseconds <= Milliseconds; told++)
        {
            var (at, type, tag) = cue.Events[told];
            if (at >= Start)
                audio.Tell($"{(ulong)at}\t{told}\t{Id}\t{type}\t{tag}");
        }
    }
}
