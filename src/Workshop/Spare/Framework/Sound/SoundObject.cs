/*
 * Drives one SoundSource through stopped, playing and paused. Play keeps the clip and calls Start,
 * which registers it as a sheet with one cue and starts the source; a new LoopData on a valid
 * sound goes through Start again at the current position. LateFrame advances the fade and notices
 * when the source has ended; either can lead to Stop, which clears the sound and raises Stopped
 * last, so that SoundManager can take the object back for reuse.
 */
namespace Tollbeck.Sound;

/// <summary>A sound that is playing. Its object is reused after the end.</summary>
public sealed class SoundObject : Component, ILateFrame
{
    /// <summary>
    /// Stop is the default, so a new object is not valid until Play.
    /// </summary>
    enum PlayState
    {
        Stop,
        Play,
        Pause,
    }

    sealed class Fading(float from, float to, float duration)
    {
        public float Elapsed;
        public float Target => to;
        public bool IsOver => Elapsed >= duration;
        /// <summary>
        /// The IsOver test also keeps a duration of 0 from dividing by zero. From 0.8 to 0 in 0.5
        /// s, the volume after 0.125 s is 0.8 - 0.8 * 0.25 = 0.6.
        /// </summary>
        public float Volume => IsOver ? to : from + (to - from) * Elapsed / duration;
    }

    readonly SoundSource source = new();
    PlayState state;
    Fading? fading;
    float volume = 1;
    float masterVolume = 1;
    float pitch = 1;

    public event Action<SoundObject>? Stopped;
    public event Action<SoundObject>? FadeFinished;

    public float Volume
    {
        get => volume;
        set => Mix(volume = Math.Clamp(value, 0, 1));
    }

    /// <summary>The volume of the player.</summary>
    public float MasterVolume
    {
        get => masterVolume;
        set => Mix(masterVolume = Math.Clamp(value, 0, 1));
    }

    /// <summary>
    /// The argument is unused: it lets a setter store its field before the product is computed.
    /// </summary>
    void Mix(float _) => source.Volume = volume * masterVolume;

    /// <summary>1 is the recorded pitch, 2 is an octave higher.</summary>
    public float Pitch
    {
        get => pitch;
        // Converts the ratio to cents: 2 gives 1200, 0.5 gives -1200. The lower bound keeps the
        // logarithm finite.
        set => source.Pitch = 1200 * MathF.Log2(pitch = Math.Max(value, 0.01f));
    }

    /// <summary>0 is the highest priority.</summary>
    public int Priority
    {
        get;
        set => field = Math.Clamp(value, 0, SoundManager.LowestPriority);
    }
    public AudioClip? Clip { get; private set; }
    public string ClipName => Clip?.Name ?? "";

    /// <summary>If null, the sound does not repeat. A new value applies from the current position on.</summary>
    public SoundData.Loop? LoopData
    {
        get;
        set
        {
            if (field == value)
                return;
            // Read before the field changes, because the getter folds the position with the old
            // loop.
            int at = Milliseconds;
            field = value;
            if (IsValid)
                Start(at);
        }
    }

    public bool IsPlaying => state == PlayState.Play;
    public bool IsValid => state != PlayState.Stop;
    public bool IsFading => fading != null;

    /// <summary>The position in the recording.</summary>
    public int Milliseconds
    {
        get
        {
            double at = source.Milliseconds;
            if (LoopData?.Marks is not var (start, end))
                return (int)at;
            double from = start * 1000.0 / Engine.Clip.Rate;
            double to = end * 1000.0 / Engine.Clip.Rate;
            // Folds a count that ran past the end back into the loop: with a loop from 2000 to
            // 5000, 9000 becomes 2000 + 4000 % 3000 = 3000.
            return (int)(at < to ? at : from + (at - to) % (to - from));
        }
    }

    string SheetName => $"{nameof(SoundObject)}/{Object.Id}";

    protected override void OnCreated() => Object.Add(source);

    internal void Play(AudioClip clip)
    {
        Clip = clip;
        state = PlayState.Play;
        Start(0);
    }

    void Start(int milliseconds)
    {
        var clip = Clip!;
        var marks = LoopData?.Marks;
        Func<Task<Clip>> make = marks == null ? clip.Make : async () => new Marked(await clip.Make(), marks.Value);
        App.Current.Audio.Add(SheetName, new CueSheet([new(clip.Name, [new(make)])]));
        source.CueSheet = SheetName;
        source.Loops = LoopData != null;
        source.StartTime = milliseconds;
        source.Play(clip.Name);
        // A loop changed during a pause restarts the source, which must then stay paused.
        source.Pause(state == PlayState.Pause);
    }

    public void Pause()
    {
        if (state != PlayState.Play)
            return;
        state = PlayState.Pause;
        source.Pause(true);
    }

    public void Resume()
    {
        if (state != PlayState.Pause)
            return;
        state = PlayState.Play;
        source.Pause(false);
    }

    public void Stop()
    {
        if (!IsValid)
            return;
        if (fading != null)
            EndFade();
        // Set before LoopData is cleared, because its setter would start a valid sound again.
        state = PlayState.Stop;
        source.Stop();
        App.Current.Audio.Remove(SheetName);
        Clip = null;
        LoopData = null;
        Stopped?.Invoke(this);
    }

    /// <summary>Changes the volume gradually in real time, independent of the game's speed. At 0 the sound stops.</summary>
    public void Fade(float duration, float targetVolume) => fading = new(volume, targetVolume, duration);

    public void FadeIn(float duration)
    {
        // Comes first, because Fade starts from the current volume.
        Volume = 0;
        Fade(duration, 1);
    }

    public void FadeOut(float duration) => Fade(duration, 0);

    void EndFade()
    {
        fading = null;
        FadeFinished?.Invoke(this);
    }

    public void LateFrame()
    {
        if (state != PlayState.Play)
            return;
        if (source.State is not (Engine.PlayState.Preparing or Engine.PlayState.Playing))
        {
            Stop();
            return;
        }
        if (fading == null)
            return;
        fading.Elapsed += Time.RealDelta;
        Volume = fading.Volume;
        if (!fading.IsOver)
            return;
        // Read now, because EndFade drops the fading. If there is a fading afterwards, a listener
        // has started it, and the sound must go on.
        bool isSilent = fading.Target < 0.0001f;
        EndFade();
        if (isSilent && fading == null)
            Stop();
    }

    /// <summary>Prepares the object for the next sound and removes all listeners.</summary>
    internal void Reset()
    {
        // Listeners of the last use must not run again: a second TakeBack would push the object
        // twice.
        Stopped = null;
        FadeFinished = null;
        Volume = 1;
        MasterVolume = 1;
        Pitch = 1;
    }

    protected override void OnDestroyed()
    {
        Stopped = null;
        FadeFinished = null;
        App.Current.Audio.Remove(SheetName);
    }

    /// <summary>The same recording with another loop.</summary>
    sealed class Marked : Clip
    {
        readonly Clip clip;

        public Marked(Clip clip, (long Start, long End) marks)
        {
            this.clip = clip;
            Length = clip.Length;
            Lips = clip.Lips;
            // In samples: marks of 48000 to 200000 in a recording of 96000 become 48000 to 96000.
            long end = Math.Min(marks.End, Length);
            Loop = (Math.Clamp(marks.Start, 0, end), end);
        }

        public override void Read(long at, Span<float> frames) => clip.Read(at, frames);
    }
}
