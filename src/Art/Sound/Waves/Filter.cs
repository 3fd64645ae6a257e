using System.Runtime.CompilerServices;

namespace Art.Sound;

/// <summary>A low-, band- and high-pass filter that stays stable while its cutoff changes.</summary>
public struct Filter
{
    float g;
    float k;
    float a1;
    float a2;
    float a3;
    float s1;
    float s2;

    public static Filter At(float hertz, float q = 0.707f)
    {
        var filter = new Filter();
        filter.Tune(hertz, q);
        return filter;
    }

    public void Tune(float hertz, float q = 0.707f)
    {
        g = MathF.Tan(MathF.PI * Math.Clamp(hertz, 10, 21000) / Wave.Rate);
        k = 1 / q;
        a1 = 1 / (1 + g * (g + k));
        a2 = g * a1;
        a3 = g * a2;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    void Step(float x, out float band, out float low)
    {
        float v3 = x - s2;
        band = a1 * s1 + a2 * v3;
        low = s2 + a2 * s1 + a3 * v3;
        s1 = 2 * band - s1;
        s2 = 2 * low - s2;
    }

    public float Low(float x)
    {
        Step(x, out _, out float low);
        return low;
    }

    /// <summary>The band-pass output, with gain 1 at the centre.</summary>
    public float Band(float x)
    {
        Step(x, out float band, out _);
        return band * k;
    }

    public float High(float x)
    {
        Step(x, out float band, out float low);
        return x - k * band - low;
    }

    /// <summary>Raises (gain above 1) or lowers the frequencies around the centre.</summary>
    public float Peak(float x, float gain)
    {
        Step(x, out float band, out _);
        return x + (gain - 1) * k * band;
    }
}

/// <summary>A one-pole smoother, the cheapest low-pass filter.</summary>
public struct Smooth(float hertz)
{
    readonly float step = 1 - MathF.Exp(-MathF.Tau * hertz / Wave.Rate);
    public float Value;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Next(float x) => Value += step * (x - Value);
}
