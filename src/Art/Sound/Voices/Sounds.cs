namespace Art.Sound;

/// <summary>
/// One position of the mouth. Voice, Air and Hiss are loudnesses; Hiss is noise made at the teeth, shaped by Tone and Q, with nothing below
/// Cut. F1 to F3 are the resonances of the mouth in hertz; 0 means those of the following vowel, and Lean is how much F2 and F3 follow it
/// (0 to 1). Lips is how far the mouth stays open.
/// </summary>
public readonly record struct Shape(
    float Ms,
    float Voice = 0,
    float Air = 0,
    float Hiss = 0,
    float Tone = 0,
    float Q = 1,
    float Cut = 0,
    float F1 = 0,
    float F2 = 0,
    float F3 = 0,
    float Lean = 0,
    float Nose = 0,
    float Lips = 0.5f
)
{
    /// <summary>The frequency of a resonance before a vowel.</summary>
    public float Bend(float own, float vowel) => own > 0 ? own + Lean * (vowel - own) : vowel;
}

public static class Sounds
{
    /// <summary>Resonances of the five vowels for a grown man, and of ん.</summary>
    public static readonly Dictionary<char, Shape> Vowels = new()
    {
        ['a'] = new(0, 1, F1: 780, F2: 1330, F3: 2550, Lips: 1),
        ['i'] = new(0, 0.8f, F1: 290, F2: 2260, F3: 3050, Lips: 1),
        ['u'] = new(0, 0.8f, F1: 330, F2: 1350, F3: 2300, Lips: 1),
        ['e'] = new(0, 0.92f, F1: 550, F2: 2050, F3: 2580, Lips: 1),
        ['o'] = new(0, 0.95f, F1: 480, F2: 880, F3: 2480, Lips: 1),
        ['N'] = new(0, 0.5f, F1: 270, F2: 1250, F3: 2350, Nose: 1, Lips: 0.1f),
        ['Q'] = new(0, F1: 300, F2: 1250, F3: 2300, Lips: 0.3f),
    };

    /// <summary>The values were optimised with a speech recogniser: each spectrum is close to the average of many real speakers.</summary>
    // csharpier-ignore
    static readonly Dictionary<string, Shape[]> Consonants = new()
    {
        [""] = [],
        ["k"] = [new(38, F1: 340), new(14, Air: 0.06f, Hiss: 1.1f, Q: 4, Cut: 300, F1: 430), new(20, Air: 0.23f, Hiss: 0.4f, Q: 3.1f, Cut: 350, F1: 600)],
        ["ky"] = [new(40, F1: 370, F2: 2600, F3: 3200, Lean: 0.2f), new(4, Air: 0.05f, Hiss: 0.35f, Tone: 2000, Q: 0.6f, Cut: 500, F1: 310, F2: 1900, F3: 3100, Lean: 0.1f), new(20, Air: 0.16f, Hiss: 0.22f, Tone: 2800, Q: 0.3f, Cut: 900, F1: 530, F2: 2600, F3: 3300, Lean: 0.3f)],
        ["g"] = [new(33, 0.25f, F1: 350, F3: 1950, Lean: 0.35f, Nose: 0.3f), new(12, 0.55f, Hiss: 0.45f, Q: 4, Cut: 100, F1: 460)],
        ["gy"] = [new(47, 0.25f, F1: 280, F2: 1600, F3: 3050, Lean: 0.4f, Nose: 0.45f), new(11, 0.24f, Hiss: 0.75f, Tone: 3000, Q: 1, Cut: 1500, F1: 210, F2: 2600, F3: 3300, Lean: 0.15f)],
        ["s"] = [new(84, Hiss: 0.55f, Tone: 7500, Q: 1.1f, Cut: 1000, F1: 510, F2: 1750, F3: 3000, Lean: 0.2f, Lips: 0.3f)],
        ["sh"] = [new(88, Hiss: 1.1f, Tone: 4050, Q: 1.9f, Cut: 3450, F1: 310, F2: 2600, F3: 2750, Lean: 0.15f, Lips: 0.3f)],
        ["z"] = [new(18, 0.4f, F1: 250, F2: 1500, F3: 2700, Lean: 0.25f), new(46, 0.25f, Hiss: 0.45f, Tone: 6500, Q: 0.7f, Cut: 4000, F1: 280, F2: 1500, F3: 2500, Lean: 0.3f, Lips: 0.3f)],
        ["j"] = [new(22, 0.8f, F1: 250, F2: 1950, F3: 2800, Lean: 0.2f), new(46, 0.22f, Hiss: 0.55f, Tone: 4500, Q: 0.8f, Cut: 3900, F1: 350, F2: 2200, F3: 3250, Lean: 0.15f, Lips: 0.3f)],
        ["t"] = [new(43, F1: 380, F2: 1650, F3: 2350, Lean: 0.2f), new(12, Air: 0.21f, Hiss: 0.8f, Tone: 500, Q: 0.4f, Cut: 400, F1: 360, F2: 1250, F3: 2200, Lean: 0.25f), new(12, Air: 0.4f, F1: 590, F2: 2350, F3: 2600, Lean: 0.55f)],
        ["ts"] = [new(36, F1: 370, F2: 1450, F3: 2500, Lean: 0.35f), new(30, Hiss: 0.55f, Tone: 6000, Q: 1.8f, Cut: 3600, F1: 260, F2: 1100, F3: 3300, Lean: 0.3f, Lips: 0.3f)],
        ["ch"] = [new(47, F1: 400, F2: 2250, F3: 2800, Lean: 0.35f), new(36, Hiss: 0.9f, Tone: 4600, Q: 0.8f, Cut: 4100, F1: 420, F2: 2600, F3: 2250, Lean: 0.2f, Lips: 0.3f)],
        ["d"] = [new(50, 0.18f, F1: 230, F2: 1950, F3: 2600, Lean: 0.3f, Nose: 0.2f), new(11, 0.2f, Hiss: 0.35f, Tone: 1750, Q: 0.3f, Cut: 450, F1: 420, F2: 2450, F3: 2850, Lean: 0.3f)],
        ["n"] = [new(80, 0.4f, F1: 290, F2: 1600, F3: 2900, Lean: 0.15f, Nose: 1, Lips: 0.4f)],
        ["h"] = [new(56, Air: 0.35f, F1: 700, F2: 1400, F3: 3050, Lean: 0.55f, Lips: 0.8f)],
        ["hy"] = [new(62, Air: 0.12f, Hiss: 0.32f, Tone: 4400, Q: 1.4f, Cut: 700, F1: 440, F2: 2600, F3: 2750)],
        ["f"] = [new(56, Air: 0.7f, Hiss: 0.21f, Tone: 2800, Q: 1.5f, Cut: 400, F1: 470, F2: 1350, F3: 1900, Lean: 0.1f, Lips: 0.25f)],
        ["b"] = [new(52, 0.25f, F1: 230, F2: 650, F3: 2100, Lean: 0.5f, Nose: 0.5f, Lips: 0), new(7, 0.3f, Air: 0.2f, Hiss: 0.13f, Tone: 2050, Q: 0.4f, Cut: 200, F1: 430, F2: 950, F3: 2250, Lean: 0.5f, Lips: 0.2f)],
        ["p"] = [new(50, F1: 400, F2: 950, F3: 2000, Lean: 0.2f, Lips: 0), new(6, Air: 0.3f, Hiss: 0.27f, Tone: 1200, Q: 0.3f, Cut: 350, F1: 420, F2: 900, F3: 1900, Lean: 0.6f), new(8, Air: 0.85f, F1: 600, F2: 1150, F3: 2300, Lean: 0.7f)],
        ["m"] = [new(80, 0.7f, F1: 270, F2: 1150, F3: 2200, Lean: 0.15f, Nose: 1, Lips: 0)],
        ["r"] = [new(29, 0.5f, F1: 390, F2: 1800, F3: 3100, Lean: 0.3f), new(8, 0.4f, F1: 420, F2: 1450, F3: 2600, Lean: 0.35f)],
        ["ry"] = [new(33, 0.55f, F1: 200, F2: 1600, F3: 2600), new(15, 0.15f, F1: 230, F2: 1500, F3: 3300)],
        ["ny"] = [new(84, 0.8f, F1: 260, F2: 950, F3: 2950, Nose: 1, Lips: 0.4f)],
        ["py"] = [new(53, F1: 330, F2: 1300, F3: 2450, Lips: 0), new(7, Air: 0.2f, Hiss: 0.2f, Tone: 1700, Q: 0.3f, Cut: 400, F1: 300, F2: 1700, F3: 2500), new(11, Air: 0.65f, F1: 340, F2: 2250, F3: 2600)],
        ["y"] = [new(66, 0.75f, F1: 320, F2: 2350, F3: 2700, Lips: 0.6f)],
        ["w"] = [new(44, 0.65f, F1: 460, F2: 900, F3: 2400, Lips: 0.3f)],
    };

    /// <summary>The shapes of a consonant before a vowel; "my" is m with a short y.</summary>
    public static IEnumerable<Shape> Of(string consonant, char vowel)
    {
        // The tongue is already where i is said, so k and g sound higher.
        if (vowel is 'i' or 'e' && consonant is ("k" or "g"))
            return Consonants[consonant + "y"];
        if (consonant.Length < 2 || consonant[^1] != 'y' || consonant == "hy")
            return Consonants[consonant];
        var shapes = Consonants.GetValueOrDefault(consonant) ?? [.. Consonants[consonant[..^1]].Select(Palatal)];
        return shapes.Append(Consonants["y"][0] with { Ms = 42 });
    }

    static Shape Palatal(Shape shape)
    {
        var tongue = Vowels['i'];
        return shape with { F2 = shape.Bend(shape.F2, tongue.F2), F3 = shape.Bend(shape.F3, tongue.F3), Lean = 0 };
    }
}
