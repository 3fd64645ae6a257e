namespace Art.Sound;

/// <summary>
/// What the mouth does for a moment. Voice, Air and Hiss are loudnesses; Hiss is noise made at the teeth, coloured by
/// Tone and Q. F1 to F3 are the resonances of the mouth in hertz; 0 means those of the vowel that follows.
/// Lips tells how far the mouth stays open.
/// </summary>
public readonly record struct Shape(
    float Ms,
    float Voice = 0,
    float Air = 0,
    float Hiss = 0,
    float Tone = 0,
    float Q = 1,
    float F1 = 0,
    float F2 = 0,
    float F3 = 0,
    float Nose = 0,
    float Lips = 0.5f
);

public static class Sounds
{
    /// <summary>Resonances of the five vowels for a grown man, and of ん.</summary>
    public static readonly Dictionary<char, Shape> Vowels = new()
    {
        ['a'] = new(0, 1, F1: 760, F2: 1220, F3: 2550, Lips: 1),
        ['i'] = new(0, 0.8f, F1: 290, F2: 2260, F3: 3050, Lips: 1),
        ['u'] = new(0, 0.8f, F1: 330, F2: 1250, F3: 2300, Lips: 1),
        ['e'] = new(0, 0.92f, F1: 550, F2: 2050, F3: 2580, Lips: 1),
        ['o'] = new(0, 0.95f, F1: 470, F2: 820, F3: 2480, Lips: 1),
        ['N'] = new(0, 0.5f, F1: 270, F2: 1250, F3: 2350, Nose: 1, Lips: 0.1f),
        ['Q'] = new(0, F1: 300, F2: 1250, F3: 2300, Lips: 0.3f),
    };

    // csharpier-ignore
    static readonly Dictionary<string, Shape[]> Consonants = new()
    {
        [""] = [],
        ["k"] = [new(40), new(16, Hiss: 1.1f, Q: 2.5f), new(18, Air: 0.5f)],
        ["g"] = [new(32, 0.3f, F1: 220), new(12, 0.4f, Hiss: 1.2f, Q: 2.5f)],
        ["s"] = [new(84, Hiss: 0.8f, Tone: 5800, Q: 1.3f, F1: 320, F2: 1500, F3: 2600, Lips: 0.3f)],
        ["sh"] = [new(88, Hiss: 1.2f, Tone: 3500, Q: 1.5f, F1: 300, F2: 2000, F3: 2700, Lips: 0.3f)],
        ["z"] = [new(18, 0.25f, F1: 230, F2: 1500), new(46, 0.3f, Hiss: 0.5f, Tone: 5800, Q: 1.2f, F1: 260, F2: 1500, Lips: 0.3f)],
        ["j"] = [new(20, 0.25f, F1: 230, F2: 2000), new(46, 0.3f, Hiss: 0.6f, Tone: 3100, Q: 1.4f, F1: 260, F2: 2000, Lips: 0.3f)],
        ["t"] = [new(42, F1: 300, F2: 1700, F3: 2700), new(10, Hiss: 1f, Tone: 4300, Q: 0.8f, F2: 1700), new(14, Air: 0.4f, Hiss: 0.1f, Tone: 4500, F2: 1700)],
        ["ts"] = [new(34, F1: 300, F2: 1500), new(48, Hiss: 0.8f, Tone: 5600, Q: 1.1f, F1: 320, F2: 1500, Lips: 0.3f)],
        ["ch"] = [new(34, F1: 300, F2: 2000), new(52, Hiss: 0.95f, Tone: 3300, Q: 1.3f, F1: 300, F2: 2050, Lips: 0.3f)],
        ["d"] = [new(32, 0.3f, F1: 230, F2: 1700, F3: 2700), new(8, 0.5f, Hiss: 0.6f, Tone: 3900, Q: 0.8f, F2: 1700)],
        ["n"] = [new(58, 0.85f, F1: 270, F2: 1650, F3: 2600, Nose: 1, Lips: 0.4f)],
        ["h"] = [new(56, Air: 0.8f, Lips: 0.8f)],
        ["hy"] = [new(62, Air: 0.3f, Hiss: 0.45f, Tone: 3300, Q: 1.6f, Lips: 0.5f)],
        ["f"] = [new(58, Air: 0.4f, Hiss: 0.2f, Tone: 1900, Q: 0.5f, F1: 330, F2: 1000, Lips: 0.25f)],
        ["b"] = [new(40, 0.3f, F1: 210, F2: 850, F3: 2200, Lips: 0), new(5, 0.5f, Hiss: 0.16f, Tone: 900, Q: 0.7f, F2: 900, Lips: 0.2f)],
        ["p"] = [new(50, F1: 250, F2: 850, F3: 2200, Lips: 0), new(9, Hiss: 0.6f, Tone: 1100, Q: 0.6f, F2: 900), new(14, Air: 0.5f, F2: 1000)],
        ["m"] = [new(64, 1.3f, F1: 260, F2: 1250, F3: 2200, Nose: 1, Lips: 0)],
        ["r"] = [new(22, 0.5f, F1: 350, F2: 1550, F3: 2250), new(18, 0.35f, F1: 300, F2: 1600, F3: 1700)],
        ["y"] = [new(44, 0.75f, F1: 290, F2: 2250, F3: 3000, Lips: 0.6f)],
        ["w"] = [new(44, 0.65f, F1: 310, F2: 720, F3: 2250, Lips: 0.3f)],
    };

    /// <summary>The shapes of a consonant; "ky" is k with a short y.</summary>
    public static IEnumerable<Shape> Of(string consonant)
    {
        if (Consonants.TryGetValue(consonant, out Shape[]? shapes))
            return shapes;
        return Consonants[consonant[..^1]].Append(Consonants["y"][0] with { Ms = 28 });
    }
}
