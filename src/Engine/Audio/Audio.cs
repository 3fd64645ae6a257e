using System.Diagnostics;

namespace Engine;

/// <summary>
/// The sound of one run. The frame loop first reads what is heard now, and applies all changes at the end of the frame. Sounds that are
/// started, paused or stopped in the same frame therefore change on the same sample. Without a sound device the app's clock moves the music
/// on, inaudibly.
/// </summary>
public sealed class Audio : IDisposable
{
    readonly Mixer mixer = new();
    readonly HeardClock clock = new();
    readonly Dictionary<string, Task<CueSheet>> sheets = [];
    readonly Dictionary<string, CueSheet> loaded = [];
    readonly Dictionary<string, float> volumes = [];
    readonly Dictionary<string, float> gains = [];
    readonly List<Playback> playbacks = [];
    readonly List<Playback> begun = [];
    readonly List<(Voice Voice, float Seconds)> releases = [];
    readonly float[] unheard = new float[2 * 4096];
    readonly IAudioOut? output;
    double pumped;
    int lastId;

    internal Audio(IAudioOut? output)
    {
        this.output = output;
        output?.Start(mixer.Render);
    }

    /// <summary>False when nothing can be heard, so that long music need not be rendered.</summary>
    public bool HasOutput => output != null;

    /// <summary>Set while the window is minimised.</summary>
    public bool IsPaused { get; set; }

    /// <summary>Values by name that choose between the tracks of a cue.</summary>
    public Dictionary<string, float> Variables { get; } = [];

    /// <summary>
    /// Raised when a playing cue passes one of its events. The text has, separated by tabs: milliseconds, number of the event, id of the
    /// playback, type and tag.
    /// </summary>
    public event Action<string>? CuePassed;

    public IEnumerable<string> Sheets => sheets.Keys;
    public IEnumerable<Playback> Playing => playbacks;

    /// <summary>Adds a sheet that may still be loading. Its cues can be played at once; they wait until it is loaded.</summary>
    public void Add(string name, Task<CueSheet> sheet)
    {
        sheets[name] = sheet;
        loaded.Remove(name);
        Keep(name, sheet).Forget();
    }

    public void Add(string name, CueSheet sheet) => Add(name, Task.FromResult(sheet));

    async Task Keep(string name, Task<CueSheet> loading)
    {
        try
        {
            var sheet = await loading;
            if (Loading(name) == loading)
                loaded[name] = sheet;
        }
        catch (Exception fault)
        {
            App.Current.Log.Warn($"Sounds '{name}' cannot be loaded: {fault.Message}");
        }
    }

    /// <summary>Removes a sheet and ends its sounds. Music fades out, since the next song may be a while in coming.</summary>
    public void Remove(string name)
    {
        const float soon = 0.05f;
        const float musicFade = 0.3f;
        if (!sheets.Remove(name))
            return;
        loaded.Remove(name);
        foreach (var playback in playbacks)
            if (playback.CueSheet == name)
                playback.Stop(playback.Loops ? musicFade : soon);
    }

    /// <summary>The sheet, when it is loaded.</summary>
    public CueSheet? Sheet(string name) => loaded.GetValueOrDefault(name);

    internal Task<CueSheet>? Loading(string name) => sheets.GetValueOrDefault(name);

    /// <summary>Sets the player's volume for all cues of a category, including those that are playing.</summary>
    public void SetVolume(string category, float volume) => volumes[category] = Math.Max(0, volume);

    /// <summary>Sets the loudness of a category in relation to the others. It is multiplied by the volume.</summary>
    public void SetGain(string category, float gain) => gains[category] = Math.Max(0, gain);

    public float VolumeOf(string category) => volumes.GetValueOrDefault(category, 1) * gains.GetValueOrDefault(category, 1);

    /// <summary>The bus of this name, made at its first use.</summary>
    public Bus Bus(string name)
    {
        lock (mixer.Gate)
            return mixer[name];
    }

    public void SetSend(string from, string to, float level)
    {
        lock (mixer.Gate)
            mixer[from].SetSend(mixer[to], level);
    }

    internal Playback Play(SoundSource source)
    {
        var playback = new Playback(this, source, ++lastId);
        playbacks.Add(playback);
        playback.Prepare().Forget();
        return playback;
    }

    internal void Release(Voice voice, float seconds) => releases.Add((voice, seconds));

    internal void Tell(string text) => CuePassed?.Invoke(text);

    /// <summary>Updates all playbacks to what is heard in this frame.</summary>
    internal void Read()
    {
        if (output == null)
            Pump();
        lock (mixer.Gate)
        {
            if (output == null)
                clock.Set(mixer.Frames);
            else
                clock.Step(
                    (double)Stopwatch.GetTimestamp() / Stopwatch.Frequency,
                    mixer.Frames,
                    (double)mixer.LastFill / Stopwatch.Frequency,
                    output.Latency
                );
            foreach (var playback in playbacks)
                playback.Read(mixer.Frames, clock.Frame);
        }
        for (int i = 0; i < playbacks.Count; i++)
            playbacks[i].TellEvents();
        playbacks.RemoveAll(static playback => playback.IsOver);
    }

    void Pump()
    {
        double now = Time.RealNow;
        long missing = (long)(now * Clip.Rate) - (long)(pumped * Clip.Rate);
        pumped = now;
        for (; missing > 0; missing -= unheard.Length / 2)
            mixer.Render(unheard.AsSpan(0, 2 * (int)Math.Min(missing, unheard.Length / 2)));
    }

    /// <summary>Passes all changes of this frame to the mixer.</summary>
    internal void Commit()
    {
        lock (mixer.Gate)
        {
            mixer.IsPaused = IsPaused;
            foreach (var (voice, seconds) in releases)
                voice.Release(seconds);
            foreach (var playback in playbacks)
                playback.Commit(mixer, begun);
        }
        releases.Clear();
        begun.Clear();
    }

    public void Dispose() => output?.Dispose();
}
