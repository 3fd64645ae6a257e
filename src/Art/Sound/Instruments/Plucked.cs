namespace Art.Sound;

/// <summary>A plucked string, simulated as a loop of samples: noise repeats and loses a little treble in each pass.</summary>
/// <param name="Ring">Seconds until the open string is silent.</param>
/// <param name="Dull">How much treble each pass loses, 0 to 0.5.</param>
/// <param name="Pick">Where the string is plucked, as a part of its length.</param>
/// <param name="Bright">Hardness of the finger or plectrum, in hertz.</param>
public sealed record Plucked(float Ring, float Dull, float Pick, float Bright, float Damp)
{
    public static readonly Plucked Nylon = new(5.5f, 0.33f, 0.24f, 2600, 0.06f);
    public static readonly Plucked Steel = new(7, 0.18f, 0.16f, 5200, 0.07f);
    public static readonly Plucked Muted = new(0.7f, 0.25f, 0.12f, 4200, 0.03f);
    public static readonly Plucked Koto = new(4, 0.12f, 0.07f, 6500, 0.12f);
    public static readonly Plucked Finger = new(4, 0.5f, 0.3f, 900, 0.05f);
    public static readonly Plucked Slap = new(3, 0.3f, 0.1f, 3200, 0.03f);

    public void Play(in Tone tone, Span<float> output)
    {
        float hertz = Wave.Hertz(tone.Pitch);
        float turn = Wave.Rate / hertz - Dull;
        int size = (int)turn;
        float rest = turn - size;
        Span<float> line = size < 4096 ? stackalloc float[size] : new float[size];
        Excite(line, tone);

        float ring = Ring * MathF.Pow(110 / hertz, 0.5f);
        float loss = MathF.Pow(10, -3 / (hertz * MathF.Max(0.05f, ring)));
        float before = line[^1];
        float beforeThat = before + rest * (line[^2] - before);
        for (int t = 0, at = 0; t < output.Length; t++)
        {
            // The old sample, read a little late (tuning), then softened (treble loss).
            float now = line[at];
            float tuned = now + rest * (before - now);
            before = now;
            float soft = tuned + Dull * (beforeThat - tuned);
            beforeThat = tuned;
            line[at] = soft * loss;
            output[t] = now;
            if (++at == size)
                at = 0;
        }
        Struck.Shape(output, tone.Length, 0.0008f, Damp);
    }

    void Excite(Span<float> line, in Tone tone)
    {
        var finger = new Smooth(Bright * (0.35f + 0.9f * tone.Force));
        var softer = new Smooth(Bright * 1.6f);
        // The second round continues the end of the first. Otherwise the string would click where its loop closes.
        for (int round = 0; round < 2; round++)
        {
            uint seed = tone.Seed;
            foreach (ref float x in line)
                x = softer.Next(finger.Next(Wave.Noise(ref seed)));
        }

        // Plucking at a point silences the overtones that rest there; force sets the level whatever the noise was.
        int gap = Math.Max(1, (int)(Pick * line.Length));
        Span<float> raw = line.Length < 4096 ? stackalloc float[line.Length] : new float[line.Length];
        line.CopyTo(raw);
        float power = 0;
        for (int i = 0; i < line.Length; i++)
        {
            line[i] = raw[i] - raw[(i + line.Length - gap) % line.Length];
            power += line[i] * line[i];
        }
        float gain = 0.35f * tone.Force / MathF.Sqrt(power / line.Length + 1e-9f);
        foreach (ref float x in line)
            x *= gain;
    }
}
