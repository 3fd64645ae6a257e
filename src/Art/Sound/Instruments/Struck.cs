using System.Runtime.InteropServices;

namespace Art.Sound;

/// <summary>A note for an instrument: pitch as a MIDI number, length in samples, force from 0 to 1.</summary>
public readonly record struct Tone(float Pitch, int Length, float Force, uint Seed);

public delegate void Instrument(in Tone tone, Span<float> output);

/// <summary>
/// One partial of a sound: a sine at Ratio times the pitch, modulated by a second sine (FM). Fall times are the seconds in which it falls
/// to a third at middle C; higher notes fall faster.
/// </summary>
public readonly record struct Partial(float Ratio, float Gain, float Fall, float Bend = 0, float BendRatio = 1, float BendFall = 1);

/// <summary>Struck instruments: electric piano, vibraphone, marimba and others.</summary>
public static class Struck
{
    public static readonly Instrument Piano = Make(
        damp: 0.09f,
        new(1, 1, 1.7f, 1.5f, 1, 0.8f),
        new(1, 0.25f, 0.35f, 0.8f, 13, 0.06f),
        new(3, 0.08f, 0.6f, 0.5f, 1, 0.2f)
    );

    public static readonly Instrument Vibes = Make(damp: 0.3f, new(1, 1, 1.5f), new(4, 0.16f, 0.35f), new(10, 0.05f, 0.05f));

    public static readonly Instrument Marimba = Make(damp: 0.3f, new(1, 1, 0.28f), new(3.93f, 0.22f, 0.07f), new(9.2f, 0.07f, 0.02f));

    public static readonly Instrument Box = Make(
        damp: 0.6f,
        new(1, 1, 0.9f, 0.25f, 3, 0.08f),
        new(2.01f, 0.25f, 0.6f),
        new(5.4f, 0.12f, 0.12f),
        new(8.9f, 0.05f, 0.03f)
    );

    static Instrument Make(float damp, params Partial[] partials) =>
        (in Tone tone, Span<float> output) =>
        {
            uint seed = tone.Seed;
            float hertz = Wave.Hertz(tone.Pitch + 0.035f * Wave.Noise(ref seed));
            float shorter = MathF.Sqrt(262 / hertz);
            foreach (var p in partials)
                if (hertz * p.Ratio < 12000)
                    Ring(p, tone, hertz, shorter, output);
            Shape(output, tone.Length, attack: 0.0015f, damp);
        };

    static void Ring(Partial p, in Tone tone, float hertz, float shorter, Span<float> output)
    {
        // A bending sine above the hearing range would fold back as a false tone.
        float bendRatio = MathF.Min(p.BendRatio, MathF.Max(1, MathF.Floor(11000 / hertz)));
        float step = hertz * p.Ratio / Wave.Rate;
        float level = p.Gain * tone.Force * (p.Ratio > 1 ? 0.4f + 0.6f * tone.Force : 1);
        float bend = p.Bend * (0.25f + 0.9f * tone.Force * tone.Force) / MathF.Tau * MathF.Min(1, 900 / hertz);
        float fall = Wave.Fall(p.Fall * shorter);
        int end = Math.Min(output.Length, (int)(p.Fall * shorter * 9 * Wave.Rate));
        if (p.Bend == 0)
            RingPure(step, level, fall, output[..end]);
        else
            RingBent(step, hertz * bendRatio / Wave.Rate, level, fall, bend, Wave.Fall(p.BendFall * shorter), output[..end]);
    }

    /// <summary>
    /// Adds a modulated partial. It calculates several samples at once, because rendering a song spends most of its time here.
    /// </summary>
    static void RingBent(float step, float bendStep, float level, float fall, float bend, float bendFall, Span<float> output)
    {
        int width = Vector<float>.Count;
        Vector<float> count = Vector.CreateSequence(0f, 1f);
        Vector<float> levels = level * Powers(fall);
        Vector<float> bends = bend * Powers(bendFall);
        float fallAll = MathF.Pow(fall, width);
        float bendFallAll = MathF.Pow(bendFall, width);
        float phase = 0;
        float bendPhase = 0;
        foreach (ref Vector<float> sound in MemoryMarshal.Cast<float, Vector<float>>(output))
        {
            sound +=
                levels
                * Wave.Sin(new Vector<float>(phase) + count * step + bends * Wave.Sin(new Vector<float>(bendPhase) + count * bendStep));
            levels *= fallAll;
            bends *= bendFallAll;
            phase += step * width;
            phase -= MathF.Floor(phase);
            bendPhase += bendStep * width;
            bendPhase -= MathF.Floor(bendPhase);
        }
    }

    static Vector<float> Powers(float x)
    {
        Span<float> powers = stackalloc float[Vector<float>.Count];
        for (int i = 0; i < powers.Length; i++)
            powers[i] = MathF.Pow(x, i);
        return new(powers);
    }

    /// <summary>Adds a decaying sine. Each value is calculated from the last two, with one multiplication each.</summary>
    static void RingPure(float step, float level, float fall, Span<float> output)
    {
        float last = 0;
        float now = level * fall * MathF.Sin(MathF.Tau * step);
        float turn = 2 * fall * MathF.Cos(MathF.Tau * step);
        float loss = fall * fall;
        for (int t = 1; t < output.Length; t++)
        {
            output[t] += now;
            (last, now) = (now, turn * now - loss * last);
        }
    }

    /// <summary>Fades in at the beginning, and out after the note's end.</summary>
    public static void Shape(Span<float> output, int length, float attack, float damp)
    {
        int rise = (int)(attack * Wave.Rate);
        for (int t = 0; t < rise && t < output.Length; t++)
            output[t] *= (float)t / rise;
        float level = 1;
        float fall = Wave.Fall(damp);
        int last = output.Length - 240;
        for (int t = length; t < output.Length; t++)
            output[t] *= (level *= fall) * (t < last ? 1 : (output.Length - t) / 240f);
    }
}
