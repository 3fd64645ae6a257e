namespace Art.Sound;

/// <summary>A value that follows its target in two smoothed steps, as a muscle does.</summary>
public struct Muscle
{
    float first;
    public float Value;

    public void Set(float x) => first = Value = x;

    /// <summary>To be called every millisecond.</summary>
    public void Follow(float target, float ms)
    {
        float step = 1 - MathF.Exp(-1 / ms);
        first += step * (target - first);
        Value += step * (first - Value);
    }
}

/// <summary>The resonances of the mouth: three that move, and seven that keep the voice bright.</summary>
public sealed class Tube(float size)
{
    const int Count = 10;

    readonly float[] a = new float[Count];
    readonly float[] b = new float[Count];
    readonly float[] c = new float[Count];
    readonly float[] last = new float[Count];
    readonly float[] before = new float[Count];

    public void Tune(Muscle[] moving, float nose)
    {
        for (int i = 0; i < Count; i++)
        {
            float hertz = size * (i < moving.Length ? moving[i].Value : 1000 * i + 500);
            float width = i switch
            {
                0 => 65 + 30 * nose,
                1 => 90 + 80 * nose,
                2 => 130 + 80 * nose,
                _ => 60 + hertz * 0.045f,
            };
            float ring = MathF.Exp(-MathF.PI * width / Wave.Rate);
            c[i] = -ring * ring;
            b[i] = 2 * ring * MathF.Cos(MathF.Tau * hertz / Wave.Rate);
            a[i] = 1 - b[i] - c[i];
        }
    }

    public float Next(float x)
    {
        for (int i = 0; i < Count; i++)
        {
            float y = a[i] * x + b[i] * last[i] + c[i] * before[i];
            before[i] = last[i];
            last[i] = x = y;
        }
        return x;
    }
}
