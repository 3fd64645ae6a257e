namespace Engine;

/// <summary>The current settings of a voice, updated by the game once a frame.</summary>
readonly record struct VoiceSettings(float Left, float Right, float Speed, bool IsPaused, bool Loops, (Bus Bus, float Level)[] Sends);

/// <summary>One sound in the mixer. All members are used under the mixer's lock.</summary>
sealed class Voice(Clip clip, long start, float attackSeconds)
{
    /// <summary>The shortest fade of a sound that is cut off; without one there would be a click.</summary>
    const float ShortestFade = 0.006f;

    /// <summary>The length of the fade at the end of music that has a loop but is not to be repeated.</summary>
    const float LeaveSeconds = 2.5f;

    float left;
    float right;
    float envelope = attackSeconds > 0 ? 0 : 1;
    float fade = attackSeconds > 0 ? 1 / (attackSeconds * Clip.Rate) : 0;
    double part;
    bool hasSounded;

    public VoiceSettings Settings { get; set; }

    /// <summary>The next frame of the clip to be read.</summary>
    public long At { get; private set; } = Math.Clamp(start, 0, clip.Length);
    public long Played { get; private set; }
    public float Level { get; private set; }
    public bool IsOver { get; private set; }

    /// <summary>The frame of the mix at which this voice ended; null while it plays.</summary>
    public long? EndedAt { get; set; }
    public Exception? Fault { get; private set; }

    /// <summary>Fades out, then ends. A sound that was not heard yet ends at once.</summary>
    public void Release(float seconds)
    {
        fade = -1 / (MathF.Max(seconds, ShortestFade) * Clip.Rate);
        IsOver |= !hasSounded;
    }

    public void Mix(int count, Span<float> source, Span<float> sound)
    {
        if (IsOver)
            return;
        // A paused voice fades out over one more block, since a sudden stop would click.
        if (Settings.IsPaused && fade >= 0 && (!hasSounded || left == 0 && right == 0))
        {
            Level = 0;
            return;
        }
        try
        {
            Play(count, source, sound);
        }
        catch (Exception fault)
        {
            // Nothing may escape to the sound device's thread; the game hears of it in its next frame.
            Fault = fault;
            IsOver = true;
        }
    }

    void Play(int count, Span<float> source, Span<float> sound)
    {
        int needed = (int)(part + count * (double)Settings.Speed) + 2;
        source = source[..(2 * needed)];
        Fetch(At, source);
        if (Settings.Speed == 1 && part == 0)
            source[..(2 * count)].CopyTo(sound);
        else
            for (int i = 0; i < count; i++)
            {
                double place = part + i * (double)Settings.Speed;
                int at = (int)place;
                float between = (float)(place - at);
                for (int c = 0; c < 2; c++)
                    sound[2 * i + c] = source[2 * at + c] + between * (source[2 * at + 2 + c] - source[2 * at + c]);
            }
        Shape(sound[..(2 * count)]);

        part += count * (double)Settings.Speed;
        int steps = (int)part;
        part -= steps;
        Played += steps;
        At = Wrap(At + steps);
        IsOver |= At >= clip.Length || envelope <= 0 && fade < 0;
    }

    /// <summary>Applies volume and fades. They change gradually within the block, so that no step is heard.</summary>
    void Shape(Span<float> sound)
    {
        int count = sound.Length / 2;
        float rest = clip.HasLoop && !Settings.Loops ? Math.Clamp((clip.Length - At) / (LeaveSeconds * Clip.Rate), 0, 1) : 1;
        float next = Math.Clamp(envelope + fade * count, 0, 1);
        if (!hasSounded)
        {
            left = Settings.Left * envelope * rest;
            right = Settings.Right * envelope * rest;
            hasSounded = true;
        }
        float gain = Settings.IsPaused ? 0 : next * rest;
        float toLeft = Settings.Left * gain;
        float toRight = Settings.Right * gain;
        float stepLeft = (toLeft - left) / count;
        float stepRight = (toRight - right) / count;
        float power = 0;
        for (int i = 0; i < sound.Length; i += 2)
        {
            power += sound[i] * sound[i] + sound[i + 1] * sound[i + 1];
            sound[i] *= left += stepLeft;
            sound[i + 1] *= right += stepRight;
        }
        left = toLeft;
        right = toRight;
        envelope = next;
        Level = MathF.Sqrt(power / sound.Length);
    }

    bool IsLooping => Settings.Loops && clip.Length > 0;
    (long Start, long End) Loop => clip.HasLoop ? clip.Loop : (0, clip.Length);

    long Wrap(long at)
    {
        var (start, end) = Loop;
        return IsLooping && at >= end ? start + (at - end) % (end - start) : at;
    }

    /// <summary>
    /// Reads frames and continues at the loop's start when its end is reached. After the end of the clip there is silence.
    /// </summary>
    void Fetch(long from, Span<float> frames)
    {
        while (frames.Length > 0)
        {
            from = Wrap(from);
            int count = (int)Math.Min(frames.Length / 2, (IsLooping ? Loop.End : clip.Length) - from);
            if (count <= 0)
            {
                frames.Clear();
                return;
            }
            clip.Read(from, frames[..(2 * count)]);
            frames = frames[(2 * count)..];
            from += count;
        }
    }
}
