using System.Runtime.CompilerServices;

namespace Art.Sound;

/// <summary>Basic functions for synthesised sound.</summary>
public static class Wave
{
    public const int Rate = 48000;

    public static float Hertz(float pitch) => 440 * MathF.Pow(2, (pitch - 69) / 12);

    public static float Gain(float decibels) => MathF.Pow(10, decibels / 20);

    public static float Decibels(double gain) => (float)(20 * Math.Log10(Math.Max(gain, 1e-9)));

    /// <summary>The factor for each sample with which a level falls to a third in the given time.</summary>
    public static float Fall(float seconds) => MathF.Exp(-1 / (MathF.Max(seconds, 1e-4f) * Rate));

    /// <summary>Sine of a phase counted in turns.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Sin(float turns)
    {
        float x = turns - MathF.Floor(turns) - 0.5f;
        x = MathF.Abs(x) > 0.25f ? MathF.CopySign(0.5f, x) - x : x;
        float s = x * x;
        return -x * (6.2831853f + s * (-41.341702f + s * (81.605249f + s * (-76.70586f + s * 42.0587f))));
    }

    /// <summary>The same for several phases at once.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector<float> Sin(Vector<float> turns)
    {
        Vector<float> half = new(0.5f);
        Vector<float> x = turns - Vector.Floor(turns) - half;
        Vector<float> size = Vector.Abs(x);
        x = Vector.ConditionalSelect(Vector.GreaterThan(size, new(0.25f)), (half - size) * x / size, x);
        Vector<float> s = x * x;
        return -x
            * (
                new Vector<float>(6.2831853f)
                + s
                    * (
                        new Vector<float>(-41.341702f)
                        + s * (new Vector<float>(81.605249f) + s * (new Vector<float>(-76.70586f) + s * 42.0587f))
                    )
            );
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Noise(ref uint seed)
    {
        seed ^= seed << 13;
        seed ^= seed >> 17;
        seed ^= seed << 5;
        return (int)seed * (1f / int.MaxValue);
    }

    /// <summary>A seed that depends only on its arguments, so that every pass of a loop sounds the same.</summary>
    public static uint Seed(int a, int b = 0, int c = 0)
    {
        uint h = 2166136261;
        foreach (int part in (ReadOnlySpan<int>)[a, b, c])
            h = (h ^ (uint)part) * 16777619 + 0x9E3779B9 + (h >> 15);
        return h | 1;
    }

    /// <summary>Saw without audible aliasing; <paramref name="phase"/> runs from 0 to 1.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Saw(ref float phase, float step)
    {
        phase += step;
        if (phase >= 1)
            phase -= 1;
        return 2 * phase - 1 - Corner(phase, step);
    }

    /// <summary>Rounds a jump of height 2 at phase 0 over two samples.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Corner(float phase, float step)
    {
        if (phase < step)
        {
            float x = phase / step;
            return x + x - x * x - 1;
        }
        if (phase > 1 - step)
        {
            float x = (phase - 1) / step;
            return x * x + x + x + 1;
        }
        return 0;
    }
}
