/*
 * Measures how loud a stereo sound is from its energy after a weighting filter. Blocks sends each
 * channel through Weigh, adds their energies per tenth of a second and averages them over sliding
 * windows. Whole leaves out quiet windows, while Loudest takes the strongest. Averages are made of
 * energies, before Lufs turns them into decibels.
 */
namespace Art.Sound;

/// <summary>Perceived loudness (ITU-R BS.1770), in LUFS.</summary>
public static class Loudness
{
    const int Hop = Wave.Rate / 10;

    /// <summary>The loudness of the whole sound, without pauses.</summary>
    public static float Whole(Stereo sound)
    {
        var energy = Blocks(sound, 4);
        double[] heard = [.. energy.Where(e => Lufs(e) > -70)];
        if (heard.Length == 0)
            return -99;
        // This second gate drops windows 10 or more below the mean of those heard. The strongest
        // window is at least at that mean, so the last average has input.
        double gate = Lufs(heard.Average()) - 10;
        return (float)Lufs(heard.Where(e => Lufs(e) > gate).Average());
    }

    /// <summary>The loudness of the loudest part, by which short effects are compared.</summary>
    public static float Loudest(Stereo sound, int hops = 1) => (float)Lufs(Blocks(sound, hops).Max());

    public static float Peak(Stereo sound) => Wave.Decibels(Math.Max(sound.Left.Max(MathF.Abs), sound.Right.Max(MathF.Abs)));

    static double Lufs(double energy) => -0.691 + 10 * Math.Log10(Math.Max(energy, 1e-12));

    static double[] Blocks(Stereo sound, int hops)
    {
        int count = (sound.Length + Hop - 1) / Hop;
        double[] tenths = new double[count];
        double[] right = new double[count];
        Parallel.Invoke(() => Weigh(sound.Left, tenths), () => Weigh(sound.Right, right));
        for (int i = 0; i < count; i++)
            tenths[i] += right[i];
        // A sound shorter than the window counts as if silence followed: two tenths with hops of 4
        // are summed, then divided by 4.
        if (count < hops)
            return [tenths.Sum() / hops];
        return [.. Enumerable.Range(0, count - hops + 1).Select(i => tenths.AsSpan(i, hops).ToArray().Average())];
    }

    static void Weigh(float[] channel, double[] tenths)
    {
        var weight = new Weight();
        for (int t = 0; t < channel.Length; t++)
        {
            double y = weight.Next(channel[t]);
            tenths[t / Hop] += y * y / Hop;
        }
    }

    /// <summary>The two filters of the standard, for 48 kHz.</summary>
    struct Weight
    {
        double a1;
        double a2;
        double b1;
        double b2;

        public double Next(double x)
        {
            double m = x + 1.69065929318241 * a1 - 0.73248077421585 * a2;
            double y = 1.53512485958697 * m - 2.69169618940638 * a1 + 1.19839281085285 * a2;
            // The older value moves first; otherwise a2 would receive the new m.
            a2 = a1;
            a1 = m;
            double n = y + 1.99004745483398 * b1 - 0.99007225036621 * b2;
            double z = n - 2 * b1 + b2;
            b2 = b1;
            b1 = n;
            return z;
        }
    }
}
