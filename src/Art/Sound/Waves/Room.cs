/*
 * Adds an echoing tail to a mix, sample by sample. The input waits in a short pre-delay, passes
 * four Blur stages per channel, and enters eight delay lines whose outputs are damped, heard,
 * mixed by Scatter and written back. The buffers and heads keep their contents between calls of
 * Add, so consecutive pieces of one sound continue the same tail.
 */
namespace Art.Sound;

/// <summary>Reverb: four all-passes blur the input, eight delays feed each other and fade.</summary>
public sealed class Room
{
    static readonly int[] Lengths = [1433, 1867, 2203, 2659, 3089, 3527, 4001, 4513];
    static readonly int[] Blurs = [229, 337, 491, 677];

    readonly float[][] lines = [.. Lengths.Select(n => new float[n])];
    /// <summary>
    /// The first four serve the left channel and the last four the right, 23 samples longer so that
    /// the sides differ.
    /// </summary>
    readonly float[][] blurs = [.. Blurs.Concat(Blurs.Select(n => n + 23)).Select(n => new float[n])];
    readonly int[] heads = new int[8];
    readonly int[] blurHeads = new int[8];
    readonly float[] gains = new float[8];
    readonly Smooth[] damping = new Smooth[8];
    readonly float[] early;
    int earlyHead;

    public Room(float seconds, float brightness = 5000, float preDelay = 0.018f)
    {
        early = new float[2 * Math.Max(1, (int)(preDelay * Wave.Rate))];
        for (int i = 0; i < 8; i++)
        {
            // Each pass loses just enough for a fall of 60 dB in the given seconds. With 2
            // seconds, the line of 1433 samples gets about 0.9 and is passed 67 times.
            gains[i] = MathF.Pow(10, -3f * Lengths[i] / Wave.Rate / seconds);
            damping[i] = new Smooth(brightness);
        }
    }

    /// <summary>Adds the reverb of <paramref name="send"/> to <paramref name="mix"/>.</summary>
    public void Add(Stereo send, Stereo mix)
    {
        Span<float> v = stackalloc float[8];
        for (int t = 0; t < send.Length; t++)
        {
            float left = early[earlyHead];
            float right = early[earlyHead + 1];
            early[earlyHead] = send.Left[t];
            early[earlyHead + 1] = send.Right[t];
            earlyHead = (earlyHead + 2) % early.Length;
            for (int i = 0; i < 4; i++)
            {
                left = Blur(i, left);
                right = Blur(i + 4, right);
            }

            // The damping acts on each pass, so high tones fade sooner than low ones.
            for (int i = 0; i < 8; i++)
                v[i] = damping[i].Next(lines[i][heads[i]]) * gains[i];
            mix.Left[t] += 0.5f * (v[0] - v[2] + v[4] - v[6]);
            mix.Right[t] += 0.5f * (v[1] - v[3] + v[5] - v[7]);

            Scatter(v);
            for (int i = 0; i < 8; i++)
            {
                lines[i][heads[i]] = v[i] + ((i & 1) == 0 ? left : right) * 0.5f;
                if (++heads[i] == Lengths[i])
                    heads[i] = 0;
            }
        }
    }

    float Blur(int i, float x)
    {
        var line = blurs[i];
        float old = line[blurHeads[i]];
        float into = x + 0.6f * old;
        line[blurHeads[i]] = into;
        if (++blurHeads[i] == line.Length)
            blurHeads[i] = 0;
        // A single 1 comes out as -0.6 at once and 0.64 one line length later, then ever weaker.
        return old - 0.6f * into;
    }

    /// <summary>Applies a Hadamard matrix: every delay feeds all eight, and no energy is added.</summary>
    static void Scatter(Span<float> v)
    {
        for (int half = 1; half < 8; half *= 2)
        for (int i = 0; i < 8; i += 2 * half)
        for (int j = i; j < i + half; j++)
            (v[j], v[j + half]) = (v[j] + v[j + half], v[j] - v[j + half]);
        // Three rounds of sums and differences multiply the energy by 8, and this factor, 1 /
        // sqrt(8), undoes it. Without it the feedback would grow.
        for (int i = 0; i < 8; i++)
            v[i] *= 0.35355339f;
    }
}
