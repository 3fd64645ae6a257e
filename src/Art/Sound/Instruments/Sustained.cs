namespace Art.Sound;

/// <summary>Instruments that sound as long as they are blown, bowed or held.</summary>
/// <param name="Saws">The number of sawtooth oscillators, detuned by <paramref name="Spread"/> cents.</param>
/// <param name="Sine">Amount of pure tone.</param>
/// <param name="Width">0 for a saw; otherwise the width of a pulse, which sounds hollow.</param>
/// <param name="Cut">The cutoff of the low-pass filter: in hertz plus <paramref name="Track"/> times the pitch.</param>
/// <param name="Open">How much higher the cutoff is at the start, and for how long.</param>
/// <param name="Scoop">Cents below the pitch at which a note begins.</param>
public sealed record Sustained(
    int Saws,
    float Spread,
    float Sine,
    float Cut,
    float Track,
    float Attack,
    float Release,
    float Width = 0,
    float Open = 0,
    float OpenTime = 0.1f,
    float Breath = 0,
    float Vibrato = 0,
    float Scoop = 0,
    float Edge = 0.8f
)
{
    // csharpier-ignore-start
    //                                        saws spread sine  cut   track attack  release
    public static readonly Sustained Whistle = new(0,  0,    1,  6000, 0,    0.05f,  0.06f, Breath: 0.05f, Vibrato: 16, Scoop: -70);
    public static readonly Sustained Flute   = new(1,  0, 0.5f,   300, 1.9f, 0.05f,  0.08f, Breath: 0.035f, Vibrato: 13, Scoop: -15);
    public static readonly Sustained Reed    = new(1,  0, 0.25f,  900, 3.2f, 0.035f, 0.06f, Width: 0.32f, Breath: 0.02f, Vibrato: 9, Scoop: -12);
    public static readonly Sustained Trumpet = new(1,  0, 0.1f,   700, 3,    0.03f,  0.07f, Open: 1.6f, OpenTime: 0.12f, Breath: 0.01f, Vibrato: 11, Scoop: -25, Edge: 1.1f);
    public static readonly Sustained Synth   = new(2,  9, 0.15f, 1200, 3.4f, 0.008f, 0.08f, Width: 0.4f, Open: 0.8f, Vibrato: 12, Scoop: -20);
    public static readonly Sustained Brass   = new(3,  9,    0,   750, 2.8f, 0.018f, 0.07f, Open: 2.2f, OpenTime: 0.09f, Vibrato: 4, Scoop: -35, Edge: 1);
    public static readonly Sustained Strings = new(3, 11,    0,  1500, 1.5f, 0.16f,  0.3f,  Vibrato: 7);
    public static readonly Sustained Pad     = new(2, 16, 0.3f,   700, 0.8f, 0.4f,   0.55f);
    public static readonly Sustained Pulse   = new(1,  0, 0.2f,   400, 2,    0.004f, 0.05f, Width: 0.25f, Open: 2, OpenTime: 0.06f);
    public static readonly Sustained Sub     = new(1,  0,    1,   180, 2.2f, 0.004f, 0.05f, Open: 2.5f, OpenTime: 0.07f);
    // csharpier-ignore-end

    const int Grain = 16;

    public void Play(in Tone tone, Span<float> output)
    {
        uint seed = tone.Seed;
        float hertz = Wave.Hertz(tone.Pitch);
        float vibratoPhase = 0;
        float sinePhase = Width > 0 ? Width / 2 + 0.25f : 0.5f;
        float hush = 0;
        float release = Wave.Fall(Release * 0.4f);
        Span<float> phases = stackalloc float[Saws];
        Span<float> spreads = stackalloc float[Saws];
        for (int i = 0; i < Saws; i++)
        {
            // A single one starts together with the sine, or the two would cancel each other in some notes.
            phases[i] = Saws == 1 ? 0 : 0.5f + 0.5f * Wave.Noise(ref seed);
            float side = Saws == 1 ? 0 : 2f * i / (Saws - 1) - 1;
            spreads[i] = MathF.Pow(2, (side * Spread + Wave.Noise(ref seed) * Spread * 0.3f) / 1200);
        }
        var treble = Filter.At(1000);
        var air = Filter.At(MathF.Min(9000, hertz * 2), 1.2f);
        float level = 0.5f * (0.35f + 0.65f * tone.Force) / MathF.Sqrt(Saws + Sine);
        float rise = 1 / (Attack * Wave.Rate);
        float step = 0;
        Span<float> steps = stackalloc float[Saws];

        for (int t = 0; t < output.Length; t++)
        {
            if (t % Grain == 0)
            {
                step = hertz * Tune((float)t / Wave.Rate, tone, ref treble, hertz, ref vibratoPhase) / Wave.Rate;
                for (int i = 0; i < steps.Length; i++)
                    steps[i] = step * spreads[i];
            }
            float sound = 0;
            for (int i = 0; i < steps.Length; i++)
            {
                sound += Wave.Saw(ref phases[i], steps[i]);
                if (Width > 0)
                {
                    float other = phases[i] + Width;
                    other -= other >= 1 ? 1 : 0;
                    sound -= 2 * other - 1 - Wave.Corner(other, steps[i]);
                }
            }
            if (Saws > 0)
                sound = treble.Low(sound);
            if (Sine > 0)
            {
                sinePhase += step;
                sinePhase -= sinePhase >= 1 ? 1 : 0;
                sound += Sine * 1.4f * Wave.Sin(sinePhase);
            }
            hush = t < tone.Length ? MathF.Min(1, hush + rise) : hush * release;
            if (Breath > 0)
                sound += Breath * 6 * air.Band(Wave.Noise(ref seed)) * (1 + MathF.Max(0, 1 - t / 3000f));
            output[t] = sound * level * hush * hush * (3 - 2 * hush);
        }
        Struck.Shape(output, output.Length - 300, 0, 1);
    }

    /// <summary>Updates filter and pitch. It is called only every few samples, which cannot be heard.</summary>
    float Tune(float time, in Tone tone, ref Filter treble, float hertz, ref float vibratoPhase)
    {
        vibratoPhase += 5.3f * Grain / Wave.Rate;
        float swell = Math.Clamp((time - 0.22f) / 0.35f, 0, 1);
        float cents = Vibrato * swell * Wave.Sin(vibratoPhase) + Scoop * MathF.Exp(-time / 0.028f);
        float open = 1 + Open * (0.3f + tone.Force) * MathF.Min(1, time / 0.02f) * MathF.Exp(-time / OpenTime);
        treble.Tune(MathF.Min(14000, (Cut + Track * hertz) * open * (0.6f + 0.5f * tone.Force)), Edge);
        return MathF.Pow(2, cents / 1200);
    }
}
