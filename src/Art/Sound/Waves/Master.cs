namespace Art.Sound;

/// <summary>
/// The last step of a mix: adjusts the spectrum, widens the stereo image, compresses gently, sets the loudness, and limits peaks.
/// </summary>
public static class Master
{
    public const float Ceiling = -1.5f;

    /// <summary>The loudness of all voices.</summary>
    public const float VoiceLufs = -18;

    /// <summary>
    /// The level of each octave in popular recordings, in decibels (they fall about 3 dB an octave). A mix is adjusted to it, since nobody
    /// listens while the songs are rendered.
    /// </summary>
    static readonly (float Hertz, float Level)[] Ruler =
    [
        (63, -1),
        (125, -1),
        (250, -2),
        (500, -4),
        (1000, -6),
        (2000, -8.5f),
        (4000, -11.5f),
        (8000, -15),
        (14000, -20),
    ];

    public static void Finish(Stereo mix, float lufs)
    {
        Balance(mix);
        Widen(mix, 1.7f);
        Glue(mix, Loudness.Whole(mix) + 3);
        Limit(mix, Wave.Gain(lufs - Loudness.Whole(mix)), Wave.Gain(Ceiling));
    }

    /// <summary>Brings a single voice to a loudness.</summary>
    public static void Level(float[] voice, float lufs)
    {
        var sound = new Stereo(voice, [.. voice]);
        Limit(sound, Wave.Gain(lufs - Loudness.Whole(sound)), Wave.Gain(Ceiling));
    }

    /// <summary>Corrects half of the difference from <see cref="Ruler"/>, at most 4 dB, so that each piece keeps its character.</summary>
    static void Balance(Stereo mix)
    {
        float[] levels = [.. Ruler.AsParallel().AsOrdered().Select(band => Strength(mix, band.Hertz))];
        float offset = levels.Zip(Ruler, (level, band) => level - band.Level).Skip(1).Take(6).Average();
        mix.Each(channel =>
        {
            for (int i = 0; i < Ruler.Length; i++)
            {
                float gain = Wave.Gain(Math.Clamp(0.5f * (Ruler[i].Level + offset - levels[i]), -4, 4));
                var bell = Filter.At(Ruler[i].Hertz, 1.1f);
                foreach (ref float x in channel.AsSpan())
                    x = bell.Peak(x, gain);
            }
            var rumble = Filter.At(32);
            foreach (ref float x in channel.AsSpan())
                x = rumble.High(x);
        });
    }

    static float Strength(Stereo mix, float hertz)
    {
        var band = Filter.At(hertz, 1.4f);
        double power = 0;
        for (int t = 0; t < mix.Length; t++)
        {
            float x = band.Band(mix.Left[t] + mix.Right[t]);
            power += x * x;
        }
        return (float)(10 * Math.Log10(power / mix.Length + 1e-12));
    }

    /// <summary>Increases the difference between left and right, but leaves the bass in the centre.</summary>
    static void Widen(Stereo mix, float amount)
    {
        var low = Filter.At(220);
        for (int t = 0; t < mix.Length; t++)
        {
            float middle = 0.5f * (mix.Left[t] + mix.Right[t]);
            float side = amount * low.High(0.5f * (mix.Left[t] - mix.Right[t]));
            mix.Left[t] = middle + side;
            mix.Right[t] = middle - side;
        }
    }

    /// <summary>Slow compression with a ratio of 2 to 1, equal for both channels.</summary>
    static void Glue(Stereo mix, float threshold)
    {
        var level = new Smooth(6);
        float gain = 1;
        for (int t = 0; t < mix.Length; t++)
        {
            float power = level.Next(mix.Left[t] * mix.Left[t] + mix.Right[t] * mix.Right[t]);
            if ((t & 31) == 0)
                gain = Wave.Gain(-0.5f * MathF.Max(0, 10 * MathF.Log10(power + 1e-9f) - threshold));
            mix.Left[t] *= gain;
            mix.Right[t] *= gain;
        }
    }

    /// <summary>Limits peaks. It first processes the sound backwards, so that the gain is already low when a peak comes.</summary>
    public static void Limit(Stereo mix, float gain, float ceiling)
    {
        float attack = Wave.Fall(0.001f);
        float release = Wave.Fall(0.08f);
        var cut = new float[mix.Length];
        float now = 0;
        for (int t = mix.Length - 1; t >= 0; t--)
            cut[t] = now = MathF.Max(now * attack, 1 - ceiling / MathF.Max(ceiling, gain * Top(mix, t)));
        for (int t = 0; t < mix.Length; t++)
        {
            now = MathF.Max(now * release, cut[t]);
            mix.Left[t] *= gain * (1 - now);
            mix.Right[t] *= gain * (1 - now);
        }
    }

    /// <summary>The peak at this sample and halfway to the next one, where the analogue signal may be higher.</summary>
    static float Top(Stereo mix, int t)
    {
        float top = MathF.Max(MathF.Abs(mix.Left[t]), MathF.Abs(mix.Right[t]));
        if (t < 1 || t + 2 >= mix.Length)
            return top;
        return MathF.Max(top, MathF.Max(MathF.Abs(Between(mix.Left, t)), MathF.Abs(Between(mix.Right, t))));
    }

    static float Between(float[] x, int t) => 0.5625f * (x[t] + x[t + 1]) - 0.0625f * (x[t - 1] + x[t + 2]);
}
