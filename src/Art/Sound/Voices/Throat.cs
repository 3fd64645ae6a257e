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
    /// <summary>Silence keeps the shape of the vowel, or its end would sound like a closing "b"; only the lips rest.</summary>
    public static Moment Pause(float seconds, char vowel, float hertz) => new(seconds, new Shape(20, Lips: 0), vowel, hertz, 0);
}

/// <summary>A voice with the movement of its lips: five amounts (a, i, u, e, o) for each sixtieth of a second.</summary>
public sealed record Utterance(float[] Sound, float[][] Lips)
{
    public const int LipRate = 60;
}

/// <summary>Vocal cords, a tube with ten resonances, and noise at the teeth. Says one thing, then it is used up.</summary>
public sealed class Throat(Person person)
{
    /// <summary>Samples between two movements: a millisecond.</summary>
    const int Grain = Wave.Rate / 1000;

    readonly Tube tube = new(person.Size);
    readonly Muscle[] mouth = new Muscle[5],
        resonances = new Muscle[3];
    Muscle pitch,
        voice,
        air,
        hiss,
        nose;

    Filter teeth = Filter.At(4000),
        nostril = Filter.At(900, 1.5f),
        presence = Filter.At(2800);
    Smooth softness = new(2600 + 7000 * person.Edge),
        airTone = new(5200),
        effort = new(12);

    readonly float open = 0.72f - 0.2f * person.Edge;
    float phase,
        drift;
    uint seed = Wave.Seed(person.Id);

    public Utterance Say(List<Moment> moments)
    {
        var sound = new float[moments.Sum(moment => (int)(moment.Seconds * Wave.Rate))];
        var lips = new List<float[]>();
        Start(moments[0]);
        int t = 0;
        foreach (var moment in moments)
        {
            int began = t,
                end = t + (int)(moment.Seconds * Wave.Rate);
            for (; t < end; t++)
            {
                if (t % Grain == 0)
                    Move(moment);
                if (t % (Wave.Rate / Utterance.LipRate) == 0)
                    lips.Add([.. mouth.Select(vowel => vowel.Value)]);
                float late = Math.Clamp((t - began) / (0.5f * Wave.Rate) - 0.4f, 0, 1),
                    vibrato = moment.Vibrato * late * Wave.Sin(5.4f * t / Wave.Rate);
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
        Shape shape = now.Shape,
            vowel = Sounds.Vowels[now.Vowel];
        drift += 0.02f * (Wave.Noise(ref seed) * (0.1f + 0.4f * person.Rough) - drift);
        pitch.Follow(now.Hertz, now.Glide * 500);
        voice.Follow(shape.Voice * now.Force, now.Force > 0 ? 3.5f : 16);
        air.Follow((shape.Air + shape.Voice * person.Breath * 0.22f) * now.Force, 3.5f);
        hiss.Follow(shape.Hiss * now.Force, shape.Ms < 15 ? 0.8f : 5);
        nose.Follow(shape.Nose, shape.Nose > 0 ? 4 : 14);
        resonances[0].Follow(shape.F1 > 0 ? shape.F1 : vowel.F1, 9);
        resonances[1].Follow(shape.F2 > 0 ? shape.F2 : vowel.F2, 9);
        resonances[2].Follow(shape.F3 > 0 ? shape.F3 : vowel.F3, 9);
        tube.Tune(resonances, nose.Value);
        // Without a tone of its own (k, g) the noise is made where the vowel resonates.
        float tone = shape.Tone > 0 ? shape.Tone : MathF.Max(1300, resonances[1].Value * 1.1f);
        teeth.Tune(tone * (0.6f + 0.4f * person.Size), shape.Q);
        for (int i = 0; i < 5; i++)
            mouth[i].Follow("aiueo"[i] == now.Vowel ? shape.Lips * now.Force : 0, 14);
    }

    float Sound(float step)
    {
        phase += step;
        if (phase >= 1)
            phase -= 1;
        // The cords open slowly and snap shut; air rushes through while they are open.
        float x = phase / open,
            sinceShut = phase - open + (phase < open ? 1 : 0),
            cords = (x < 1 ? x * (2 - 3 * x) : 0) + 0.5f * Wave.Corner(sinceShut, step),
            noise = Wave.Noise(ref seed),
            breath = airTone.Next(noise) * air.Value * (x < 1 ? 0.5f : 0.28f);
        float sound = tube.Next(softness.Next(cords) * voice.Value + breath);
        sound += 1.2f * presence.High(sound);
        sound = nostril.Peak(sound, 1 - 0.85f * nose.Value);
        // An open "a" would shout over a closed "u"; half of the difference is enough.
        sound /= MathF.Sqrt(MathF.Sqrt(effort.Next(sound * sound)) + 0.4f);
        return sound + 1.15f * hiss.Value * teeth.Band(noise);
    }
}
