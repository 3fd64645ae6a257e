namespace Art.Sound;

/// <summary>
/// A way of speaking. Lift is in semitones, Swing and Speed are factors, Breath and Edge are added to those of the voice. A whisper has no
/// pitch.
/// </summary>
public readonly record struct Manner(float Lift, float Swing, float Speed, float Breath, float Edge, bool Whisper = false);

/// <summary>Converts a reading in kana to sound. The rhythm follows the morae, the melody the accent and the punctuation.</summary>
public sealed class Speech
{
    public static readonly Dictionary<string, Manner> Manners = new()
    {
        ["plain"] = new(0, 1, 1, 0, 0),
        ["bright"] = new(2, 1.3f, 1.05f, 0, 0.1f),
        ["shout"] = new(5, 1.35f, 0.95f, -0.1f, 0.45f),
        ["soft"] = new(-1, 0.75f, 0.86f, 0.3f, -0.15f),
        ["whisper"] = new(0, 0.5f, 0.85f, 0, 0, Whisper: true),
    };

    /// <summary>The effect of a punctuation mark: a pause in seconds, a lift in semitones, a longer and a softer last vowel.</summary>
    static readonly Dictionary<char, (float Pause, float Lift, float Stretch, float Force)> Marks = new()
    {
        [' '] = (0, 0, 1, 1),
        ['、'] = (0.14f, 0, 1.3f, 1),
        ['。'] = (0.26f, 0, 1.3f, 0.8f),
        ['!'] = (0.24f, 1.5f, 1.6f, 1),
        ['?'] = (0.28f, 0, 1.6f, 1),
        ['…'] = (0.36f, -1, 1.3f, 0.8f),
    };

    /// <summary>Loudness of the voice in the first moments after a pause.</summary>
    static readonly float[] Swelling = [0.015f, 0.12f];

    readonly Person person;
    readonly Manner manner;
    readonly List<Moment> moments = [];

    Speech(Person person, Manner manner)
    {
        this.manner = manner;
        this.person = person with
        {
            Breath = Math.Clamp(person.Breath + manner.Breath, 0, 1),
            Edge = Math.Clamp(person.Edge + manner.Edge, 0, 1),
        };
    }

    public static Utterance Say(Person person, string reading, string manner = "plain")
    {
        var speech = new Speech(person, Manners[manner]);
        speech.Read(Reading.Phrases(reading));
        return new Throat(speech.person).Say(speech.moments);
    }

    void Read(List<Phrase> phrases)
    {
        moments.Add(Moment.Pause(0.02f, phrases[0].Morae[0].Vowel, person.Pitch));
        float height = 1;
        bool isHigh = false;
        for (int i = 0; i < phrases.Count; i++)
        {
            var phrase = phrases[i];
            // A mark lifts all that is said in one breath, not only the phrase before it.
            char mark = phrases.Skip(i).FirstOrDefault(static one => one.End != ' ', phrase).End;
            Read(phrase, height, isHigh, Marks[mark].Lift);
            // Each fall makes the next phrase a little lower, until a pause lets the voice climb back.
            height = phrase.End != ' ' ? 1 : height * (phrase.Fall > 0 ? 0.7f : 0.95f);
            isHigh = phrase is { Fall: 0, End: ' ' };
            if (phrase != phrases[^1])
                Pause(Marks[phrase.Rest].Pause);
        }
        Pause(0.18f);
    }

    void Pause(float seconds) => moments.Add(Moment.Pause(seconds, moments[^1].Vowel, moments[^1].Hertz));

    void Read(Phrase phrase, float height, bool isHigh, float lift)
    {
        var mark = Marks[phrase.End];
        for (int i = 0; i < phrase.Morae.Count; i++)
        {
            var mora = phrase.Morae[i];
            bool isLast = i == phrase.Morae.Count - 1;
            float half = manner.Lift + lift + person.Swing * manner.Swing * Melody(phrase, i, height, isHigh) - 0.35f * i;
            float hertz = person.Pitch * MathF.Pow(2, half / 12);
            float seconds = (isLast ? mark.Stretch : 1) / (person.Speed * manner.Speed);
            Mora? next = isLast ? null : phrase.Morae[i + 1];
            Say(mora.Consonant, ref seconds, mora.Vowel, hertz);
            var vowel = VowelOf(mora, next, phrase.End, phrase.Fall == i + 1);
            Say(vowel, seconds, mora.Vowel, hertz, isLast ? mark.Force : 1);
        }
        if (phrase.End == '?')
            Rise(phrase.Fall == 0 || phrase.Fall == phrase.Morae.Count);
    }

    /// <summary>
    /// The Tokyo accent: low, then high up to the fall, then low. Where the voice is still high from a phrase without a fall, it hardly dips:
    /// "kono michi wa" is one arch. Nor does it climb within a long syllable: "shoumei" and "zen'in" begin almost high.
    /// </summary>
    static float Melody(Phrase phrase, int i, float height, bool isHigh)
    {
        const float high = 0.6f;
        const float dip = 0.4f;
        const float start = -0.2f;
        const float fallen = -0.5f;
        if (phrase.Fall > 0 && i >= phrase.Fall)
            return fallen;
        if (i > 0 || phrase.Fall == 1)
            return high * height;
        return isHigh || IsLong(phrase.Morae) ? dip * height : start;
    }

    /// <summary>Whether a phrase begins with a long vowel, or with a vowel and ん.</summary>
    static bool IsLong(List<Mora> morae) =>
        morae.Count > 1 && morae[1].Consonant == "" && (morae[1].Vowel == 'N' || morae[1].Vowel == morae[0].Vowel);

    /// <summary>Says a consonant. It takes its time from the mora, but leaves a part to the vowel.</summary>
    void Say(string consonant, ref float seconds, char vowel, float hertz)
    {
        float whole = seconds;
        // Fast speakers shorten their consonants too.
        float pace = Math.Clamp(whole / 0.13f, 0.7f, 1.15f);
        foreach (var shape in Sounds.Of(consonant, vowel))
        {
            Say(shape, shape.Ms / 1000 * pace, vowel, hertz, 1);
            seconds -= shape.Ms / 1000 * pace;
        }
        seconds = MathF.Max(seconds, whole * 0.42f);
    }

    void Say(Shape shape, float seconds, char vowel, float hertz, float force)
    {
        if (manner.Whisper)
            shape = shape with { Voice = 0, Air = shape.Air + shape.Voice * 0.75f };
        // After a pause the voice swells; if it were there at once, it would sound like "p".
        if (moments[^1].Force == 0 && shape.Voice > 0)
            foreach (float part in Swelling)
                moments.Add(new(0.025f, shape with { Voice = part * shape.Voice }, vowel, hertz, force, 0.05f));
        moments.Add(new(seconds, shape, vowel, hertz, force, 0.05f));
    }

    static Shape VowelOf(Mora mora, Mora? next, char end, bool isAccent)
    {
        var vowel = Sounds.Vowels[mora.Vowel];
        if (mora.Vowel == 'N' && next?.Consonant is "m" or "b" or "p" or "my" or "by" or "py")
            return vowel with { F2 = 950, Lips = 0 };
        if (mora.Vowel == 'N' && next is { Consonant: "" or "w" or "h" or "hy" or "f" or "s" or "sh", Vowel: not ('N' or 'Q') } open)
            return OpenNasal(vowel, open);
        // "Zasshi" hisses all the way.
        if (mora.Vowel == 'Q' && next is { Consonant: "s" or "sh" or "h" or "hy" or "f" } hiss)
            return Sounds.Of(hiss.Consonant, hiss.Vowel).First();
        // Between voiceless sounds i and u lose their voice, and the consonant just goes on: "s(u)ki", "des(u)". A question needs the last u,
        // since only a voice can rise, and an accent needs its vowel, since only a voice can fall: "k(i)ta" would be low from its start.
        bool isHushed = next?.Voiceless ?? (mora.Kana == "す" && end is not (' ' or '?'));
        if (!isHushed || isAccent || !mora.Voiceless || mora.Vowel is not ('i' or 'u') || mora.Consonant is "ky" or "py")
            return vowel;
        var breath = Sounds.Of(mora.Consonant, mora.Vowel).Last();
        // The mouth is at the vowel already. In the position of "k" the air would hiss as loudly as a voice.
        // "Ts" and "ch" are short: if they went on, "tsukau" would begin like "sukau".
        float rest = mora.Consonant is "ts" or "ch" ? 0.1f : 0.6f;
        return breath with { Hiss = rest * breath.Hiss, Air = 0.6f * breath.Air, F1 = 0, F2 = 0, F3 = 0, Lips = 0.4f };
    }

    /// <summary>
    /// ん before a vowel or a breath: the mouth stays open and moves on to the next sound. If it closed, "zen'in" would sound like "zenmin".
    /// </summary>
    static Shape OpenNasal(Shape nasal, Mora next)
    {
        var mouth = next.Consonant == "w" ? Sounds.Of(next.Consonant, next.Vowel).First() : Sounds.Vowels[next.Vowel];
        return nasal with
        {
            Voice = 0.8f,
            Nose = 0.5f,
            F1 = 400,
            F2 = nasal.F2 + 0.8f * (mouth.F2 - nasal.F2),
            F3 = nasal.F3 + 0.8f * (mouth.F3 - nasal.F3),
            Lips = 0.4f,
        };
    }

    /// <summary>
    /// Raises the pitch through the last vowel, as in a question. Who speaks evenly also asks evenly, and a vowel that is high already
    /// rises less.
    /// </summary>
    void Rise(bool isHigh)
    {
        var last = moments[^1];
        float half = MathF.Min(isHigh ? 4.5f : 7.6f, 3 + 0.75f * person.Swing * manner.Swing);
        moments[^1] = last with { Seconds = last.Seconds * 0.4f };
        moments.Add(last with { Seconds = last.Seconds * 0.6f, Hertz = last.Hertz * MathF.Pow(2, half / 12), Glide = 0.09f });
    }
}
