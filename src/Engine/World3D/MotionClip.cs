namespace Engine;

/// <summary>
/// A motion as values over time, one channel for each control of a rig. A channel is interpolated smoothly between its keys; waves add a
/// regular swing.
/// </summary>
public sealed class MotionClip(string name, float length, bool loops, int channels)
{
    readonly record struct Wave(int Channel, float Middle, float Size, float Turns, float Phase);

    readonly List<(float Time, float Value)>?[] keys = new List<(float, float)>?[channels];
    readonly List<Wave> waves = [];

    public string Name { get; } = name;
    public float Length { get; } = length;
    public bool Loops { get; } = loops;

    /// <summary>The speed in metres a second at which the feet do not slide.</summary>
    public float Travel { get; init; }

    /// <summary>The delay of each channel in seconds, which makes a body look soft and heavy.</summary>
    public float[]? Lags { get; init; }
    public List<(float Time, string Name)> Events { get; } = [];

    public void Key(int channel, float time, float value) => (keys[channel] ??= []).Add((time, value));

    public void Swing(int channel, float middle, float size, float turns, float phase) =>
        waves.Add(new(channel, middle, size, turns, phase));

    /// <summary>Makes one channel repeat another with a delay in seconds.</summary>
    public void Echo(int from, int to, float later)
    {
        keys[to] = keys[from]?.Select(key => ((key.Time + later) % Length, key.Value)).OrderBy(static key => key.Item1).ToList();
        waves.AddRange([
            .. waves
                .Where(wave => wave.Channel == from)
                .Select(wave => wave with { Channel = to, Phase = wave.Phase - wave.Turns * later / Length }),
        ]);
    }

    public void Sample(float time, Span<float> pose)
    {
        for (int c = 0; c < keys.Length; c++)
            pose[c] = keys[c] is { } list ? Value(list, time - (Lags?[c] ?? 0)) : 0;
        foreach (var wave in waves)
        {
            float at = time - (Lags?[wave.Channel] ?? 0);
            pose[wave.Channel] += wave.Middle + wave.Size * MathF.Sin((wave.Turns * at / Length + wave.Phase) * MathF.Tau);
        }
    }

    float Value(List<(float Time, float Value)> list, float time)
    {
        int count = list.Count;
        int i = -1;
        if (count == 1)
            return list[0].Value;
        if (Loops)
            time = (time % Length + Length) % Length;
        while (i < count - 1 && list[i + 1].Time <= time)
            i++;
        if (!Loops && (i < 0 || i == count - 1))
            return list[Math.Max(i, 0)].Value;
        var a = Key(list, i - 1);
        var b = Key(list, i);
        var c = Key(list, i + 1);
        var d = Key(list, i + 2);
        float span = c.Time - b.Time;
        float u = (time - b.Time) / span;
        float u2 = u * u;
        float u3 = u2 * u;
        return b.Value * (2 * u3 - 3 * u2 + 1)
            + c.Value * (3 * u2 - 2 * u3)
            + Slope(a, b, c) * span * (u3 - 2 * u2 + u)
            + Slope(b, c, d) * span * (u3 - u2);
    }

    (float Time, float Value) Key(List<(float Time, float Value)> list, int i)
    {
        if (!Loops)
            return list[Math.Clamp(i, 0, list.Count - 1)];
        int round = (int)MathF.Floor(i / (float)list.Count);
        var (time, value) = list[i - round * list.Count];
        return (time + round * Length, value);
    }

    /// <summary>
    /// The slope at a key: 0 where the value changes direction, otherwise smooth, so that there is neither overshoot nor a stop in between.
    /// </summary>
    static float Slope((float Time, float Value) a, (float Time, float Value) b, (float Time, float Value) c)
    {
        float before = b.Time > a.Time ? (b.Value - a.Value) / (b.Time - a.Time) : 0;
        float after = c.Time > b.Time ? (c.Value - b.Value) / (c.Time - b.Time) : 0;
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }
}
