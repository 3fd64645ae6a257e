namespace Engine;

/// <summary>A sum of sounds with a volume. Its output goes to the buses it sends to, or directly to the device if there are none.</summary>
public sealed class Bus(string name)
{
    readonly Dictionary<Bus, float> sends = [];
    internal readonly float[] Sound = new float[2 * Mixer.Block];

    public string Name => name;
    public float Volume { get; set; } = 1;
    internal IReadOnlyDictionary<Bus, float> Sends => sends;

    internal void SetSend(Bus to, float level) => sends[to] = level;
}

/// <summary>
/// Adds up all voices. <see cref="Render"/> is called by the sound device's thread, or by the frame loop when there is no device. The game
/// changes voices and buses only under <see cref="Gate"/>, once a frame, so that all changes of one frame start on the same sample.
/// </summary>
sealed class Mixer
{
    public const int Block = 256;
    const float FastestVoice = 8;

    readonly List<Voice> voices = [];
    readonly Dictionary<string, Bus> buses = [];
    readonly float[] source = new float[2 * (int)(Block * FastestVoice + 4)];
    readonly float[] sound = new float[2 * Block];
    float peak = 1;

    /// <summary>0 during a pause, else 1.</summary>
    float level = 1;

    public Lock Gate { get; } = new();

    /// <summary>The number of frames rendered since the start, and the time of the last request.</summary>
    public long Frames { get; private set; }
    public long LastFill { get; private set; }
    public bool IsPaused { get; set; }
    public Bus Master { get; } = new("Master");

    public static float SpeedOf(float cents) => Math.Clamp(MathF.Pow(2, cents / 1200), 1 / FastestVoice, FastestVoice);

    public Bus this[string name] => buses.TryGetValue(name, out var bus) ? bus : buses[name] = new(name);

    public void Add(Voice voice) => voices.Add(voice);

    public void Render(Span<float> output)
    {
        lock (Gate)
        {
            LastFill = System.Diagnostics.Stopwatch.GetTimestamp();
            for (int at = 0; at < output.Length; at += 2 * Block)
                RenderBlock(output[at..Math.Min(output.Length, at + 2 * Block)]);
        }
    }

    void RenderBlock(Span<float> output)
    {
        output.Clear();
        int count = output.Length / 2;
        Frames += count;
        if (IsPaused && level == 0)
            return;
        foreach (var voice in voices)
        {
            var heard = sound.AsSpan(0, output.Length);
            heard.Clear();
            voice.Mix(count, source, heard);
            if (voice.IsOver)
                voice.EndedAt = Frames;
            if (voice.Settings.Sends.Length == 0)
                Add(heard, Master.Sound, 1);
            foreach (var (bus, level) in voice.Settings.Sends)
                Add(heard, bus.Sound, level);
        }
        voices.RemoveAll(static voice => voice.IsOver);
        // One pass for each bus is enough for the longest chain of buses. In a ring, what is left follows in the next block.
        for (int pass = 0; pass < buses.Count; pass++)
            foreach (var bus in buses.Values)
                Pass(bus, output.Length);
        Add(Master.Sound.AsSpan(0, output.Length), output, Master.Volume);
        Master.Sound.AsSpan().Clear();
        Limit(output);
        if (IsPaused || level < 1)
            Fade(output);
    }

    void Pass(Bus bus, int length)
    {
        var heard = bus.Sound.AsSpan(0, length);
        if (!heard.ContainsAnyExcept(0))
            return;
        heard.CopyTo(sound);
        heard.Clear();
        if (bus.Sends.Count == 0)
            Add(sound.AsSpan(0, length), Master.Sound, bus.Volume);
        foreach (var (to, level) in bus.Sends)
            Add(sound.AsSpan(0, length), to.Sound, bus.Volume * level);
    }

    static void Add(ReadOnlySpan<float> from, Span<float> to, float gain)
    {
        if (gain == 0)
            return;
        to = to[..from.Length];
        for (int i = 0; i < from.Length; i++)
            to[i] += from[i] * gain;
    }

    /// <summary>Lowers the volume for a moment when many loud sounds would exceed the range.</summary>
    void Limit(Span<float> output)
    {
        const float release = 0.9997f;
        for (int i = 0; i < output.Length; i += 2)
        {
            float top = MathF.Max(MathF.Abs(output[i]), MathF.Abs(output[i + 1]));
            peak = MathF.Max(1, MathF.Max(top, peak * release));
            output[i] /= peak;
            output[i + 1] /= peak;
        }
    }

    /// <summary>Fades out over the first block of a pause, and in over the first one after it, since a sudden step would click.</summary>
    void Fade(Span<float> output)
    {
        float end = IsPaused ? 0 : 1;
        float step = (end - level) / (output.Length / 2);
        for (int i = 0; i < output.Length; i += 2)
        {
            level += step;
            output[i] *= level;
            output[i + 1] *= level;
        }
        level = end;
    }
}
