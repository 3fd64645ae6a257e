namespace Art.Sound;

/// <summary>A moment of speech or song: a shape of the mouth at a pitch, for some seconds.</summary>
public readonly record struct Moment(
    float Seconds,
    Shape Shape,
    char Vowel,
    float Hertz,
    float Force = 1,
    float Glide = 0.03f,
    float Vibrato = 0
)
{
    /// <summary>
    /// A pause. It keeps the mouth's position for the vowel, because the end would otherwise sound like a "b"; only the lips close.
    /// </summary>
    public static Moment Pause(float seconds, char vowel, float hertz) => new(seconds, new Shape(20, Lips: 0), vowel, hertz, 0);
}

/// <summary>A voice with its lip movement: five amounts (a, i, u, e, o) for each sixtieth of a second.</summary>
public sealed record Utterance(float[] Sound, float[][] Lips)
{
    public const int LipRate = 60;
}

/// <summary>
/// Synthesises one utterance from vocal cords, a tube with ten resonances, and noise at the teeth. Use a new one for each.
/// </summary>
public sealed class Throat(Person person)
{
    /// <summary>The samples between two updates: a millisecond.</summary>
    const int Grain = Wave.Rate / 1000;

    /// <summary>The milliseconds in which the vocal cords and the tongue make half of a movement.</summary>
    const float Cords = 4;
    const float Tongue = 6;

    /// <summary>The gain above 5 kHz. The tube has no resonances there, so a voice would be too weak.</summary>
    const float Presence = 6;

    readonly Tube tube = new(person.Size);
    readonly Muscle[] mouth = new Muscle[5];
    readonly Muscle[] resonances = new Muscle[3];
    Muscle pitch;
    Muscle voice;
    Muscle air;
    Muscle hiss;
    Muscle nose;

    Filter teeth = Filter.At(4000);
    Filter gap = Filter.At(3000);
    Filter nostril = Filter.At(900, 1.5f);
    Filter presence = Filter.At(5000);
    Smooth softness = new(2600 + 7000 * person.Edge);
    Smooth airTone = new(6500);
    Smooth effort = new(12);

    readonly float open = 0.72f - 0.2f * person.Edge;
    float phase;
    float drift;
    uint seed = Wave.Seed(person.Id);

    public Utterance Say(List<Moment> moments)
    {
        var sound = new float[moments.Sum(moment => (int)(moment.Seconds * Wave.Rate))];
        var lips = new List<float[]>();
        Start(moments[0]);
        int t = 0;
        foreach (var moment in moments)
        {
            int began = t;
            int end = t + (int)(moment.Seconds * Wave.Rate);
            for (; t < end; t++)
            {
                if (t % Grain == 0)
                    Move(moment);
                if (t % (Wave.Rate / Utterance.LipRate) == 0)
                    lips.Add([.. mouth.Select(vowel => vowel.Value)]);
                float late = Math.Clamp((t - began) / (0.5f * Wave.Rate) - 0.4f, 0, 1);
                float vibrato = moment.Vibrato * late * Wave.Sin(5.4f * t / Wave.Rate);
                sound[t] = Sound(pitch.Value * (1 + drift + 0.00058f * vibrato) / Wave.Rate);
            }
        }
        return new(sound, [.. lips]);
    }

    void Start(Moment first)
    {
        var vowel = Sounds.Vowels[first.Vowel];
        pitch.Set(first.Hertz);
        resonances[0].Set(vowel.F1);
        resonances[1].Set(vowel.F2);
        resonances[2].Set(vowel.F3);
    }

    void Move(Moment now)
    {
        Shape shape = now.Shape;
        Shape vowel = Sounds.Vowels[now.Vowel];
        drift += 0.02f * (Wave.Noise(ref seed) * (0.1f + 0.4f * person.Rough) - drift);
        pitch.Follow(now.Hertz, now.Glide * 500);
        voice.Follow(shape.Voice * now.Force, now.Force > 0 ? Cords : 16);
        air.Follow((shape.Air + shape.Voice * person.Breath * 0.22f) * now.Force, 2.2f);
        hiss.Follow(shape.Hiss * now.Force, shape.Ms < 30 ? 1 : 5);
        nose.Follow(shape.Nose, shape.Nose > 0 ? 4 : 9);
        resonances[0].Follow(shape.F1 > 0 ? shape.F1 : vowel.F1, Tongue);
        resonances[1].Follow(shape.Bend(shape.F2, vowel.F2), Tongue);
        resonances[2].Follow(shape.Bend(shape.F3, vowel.F3), Tongue);
        tube.Tune(resonances, nose.Value);
        nostril.Tune(0.6f * person.Size * resonances[1].Value, 1.3f);
        // Without a tone of its own (k, g) the noise is made where the vowel resonates.
        float tone = shape.Tone > 0 ? shape.Tone : 1.16f * vowel.F2;
        tone *= 0.6f + 0.4f * person.Size;
        teeth.Tune(tone, shape.Q);
        gap.Tune(shape.Cut);
        for (int i = 0; i < 5; i++)
            mouth[i].Follow("aiueo"[i] == now.Vowel ? shape.Lips * now.Force : 0, 14);
    }

    float Sound(float step)
    {
        phase += step;
        if (phase >= 1)
            phase -= 1;
        // The cords open slowly and snap shut; air rushes through while they are open.
        float x = phase / open;
        float sinceShut = phase - open + (phase < open ? 1 : 0);
        float cords = (x < 1 ? x * (2 - 3 * x) : 0) + 0.5f * Wave.Corner(sinceShut, step);
        float noise = Wave.Noise(ref seed);
        float breath = airTone.Next(noise) * air.Value * (x < 1 ? 0.5f : 0.5f - 0.22f * MathF.Min(1, voice.Value));
        float sound = tube.Next(softness.Next(cords) * voice.Value + breath);
        sound += Presence * (1 - 0.95f * nose.Value) * presence.High(sound);
        sound = nostril.Peak(sound, 1 - 0.5f * nose.Value);
        // An open "a" would shout over a closed "u"; half of the difference is enough.
        sound /= MathF.Sqrt(MathF.Sqrt(effort.Next(sound * sound)) + 0.4f);
        return hiss.Value < 1e-4f ? sound : sound + 1.15f * hiss.Value * gap.High(teeth.Band(noise));
    }
}
