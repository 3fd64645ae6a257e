namespace Art.Sound;

/// <summary>One short sound: a tone or a band of noise, with slide, fades and tremolo. Drums and effects are lists of these.</summary>
public sealed record Layer
{
    /// <summary>Seconds before it begins.</summary>
    public float At { get; init; }

    /// <summary>The pitch in hertz at the start, the pitch that it slides to, and the length of the slide.</summary>
    public float From { get; init; } = 440;
    public float To { get; init; }
    public float Slide { get; init; } = 0.03f;

    public float Gain { get; init; } = 1;
    public float Attack { get; init; } = 0.001f;
    public float Hold { get; init; }
    public float Fall { get; init; } = 0.1f;

    /// <summary>0 is a pure tone, 1 is noise around the pitch; Q is how narrow it is.</summary>
    public float Noise { get; init; }
    public float Q { get; init; } = 0.8f;

    /// <summary>The strength of a second sine that modulates the tone, which makes it sound like metal or glass.</summary>
    public float Bend { get; init; }
    public float BendRatio { get; init; } = 1.41f;
    public float BendFall { get; init; } = 0.1f;

    /// <summary>Tremolo: the rate per second and the depth.</summary>
    public float Tremble { get; init; }
    public float Depth { get; init; }

    public float Seconds => At + Attack + Hold + Fall * 6;

    public void Add(Span<float> output, uint seed, float force = 1, float pitch = 1)
    {
        var band = Filter.At(From, Q);
        float phase = 0;
        float bendPhase = 0;
        float level = 0;
        float hertz = From * pitch;
        float target = To * pitch;
        float slide = Wave.Fall(Slide / 3);
        float fall = Wave.Fall(Fall);
        float bend = Bend / MathF.Tau * (0.5f + 0.5f * force);
        float bendFall = Wave.Fall(BendFall);
        int start = (int)(At * Wave.Rate);
        int rise = Math.Max(1, (int)(Attack * Wave.Rate));
        int held = rise + (int)(Hold * Wave.Rate);
        int end = Math.Min(output.Length, start + (int)((Attack + Hold + Fall * 6) * Wave.Rate));
        for (int t = 0; t < end - start; t++)
        {
            level =
                t < rise ? (t + 1f) / rise
                : t < held ? 1
                : level * fall;
            if (Noise > 0 && t % 16 == 0)
                band.Tune(hertz, Q);
            hertz = target + (hertz - target) * slide;
            float sound = 0;
            if (Noise > 0)
                sound = Noise * 1.6f * band.Band(Wave.Noise(ref seed));
            if (Noise < 1)
            {
                phase += hertz / Wave.Rate;
                phase -= MathF.Floor(phase);
                bendPhase += hertz * BendRatio / Wave.Rate;
                bendPhase -= MathF.Floor(bendPhase);
                sound += (1 - Noise) * Wave.Sin(phase + bend * Wave.Sin(bendPhase));
                bend *= bendFall;
            }
            float tremble = Depth > 0 ? 1 - Depth * (0.5f + 0.5f * Wave.Sin(t * Tremble / Wave.Rate)) : 1;
            output[start + t] += sound * level * tremble * Gain * force;
        }
    }
}
