/*
 * Turns a chord symbol into pitch classes, 0 for C to 11 for B, and then into MIDI pitches. Read
 * looks up the suffix in Kinds and folds the tones into one octave; Voice chooses the octaves
 * afterwards. Melody uses PitchClass too, for its notes and key signatures.
 */
namespace Art.Sound;

/// <summary>A chord symbol such as "F#m7", "A7sus4" or "D/F#".</summary>
public sealed record Chord(string Name, int Root, int Bass, int[] Tones)
{
    /// <summary>The semitones above the root, most important ones first.</summary>
    static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["5"] = [0, 7],
        ["6"] = [0, 4, 7, 9],
        ["m6"] = [0, 3, 7, 9],
        ["7"] = [0, 4, 7, 10],
        ["M7"] = [0, 4, 7, 11],
        ["m7"] = [0, 3, 7, 10],
        ["mM7"] = [0, 3, 7, 11],
        ["m7b5"] = [0, 3, 6, 10],
        ["dim7"] = [0, 3, 6, 9],
        ["aug"] = [0, 4, 8],
        ["add9"] = [0, 4, 7, 14],
        ["madd9"] = [0, 3, 7, 14],
        ["M9"] = [0, 4, 7, 11, 14],
        ["9"] = [0, 4, 7, 10, 14],
        ["m9"] = [0, 3, 7, 10, 14],
        ["13"] = [0, 4, 10, 14, 21],
        ["7b9"] = [0, 4, 7, 10, 13],
        ["sus4"] = [0, 5, 7],
        ["7sus4"] = [0, 5, 7, 10],
        ["9sus4"] = [0, 5, 7, 10, 14],
        ["69"] = [0, 4, 7, 9, 14],
    };

    public static Chord Read(string name)
    {
        var halves = name.Split('/');
        // The suffix starts after the letter and its optional sign: "F#m7" has root 6 and suffix
        // "m7", so its tones are 6, 9, 1 and 4.
        int letters = halves[0].Length > 1 && halves[0][1] is '#' or 'b' ? 2 : 1;
        int root = PitchClass(halves[0][..letters]);
        if (!Kinds.TryGetValue(halves[0][letters..], out int[]? kind))
            throw new FormatException($"Unknown chord '{name}'");
        // A bass after the slash is only recorded, not added to the tones, so Voice takes no
        // account of it.
        int bass = halves.Length > 1 ? PitchClass(halves[1]) : root;
        return new(name, root, bass, [.. kind.Select(step => (root + step) % 12)]);
    }

    /// <summary>
    /// A lower-case b can be a note or a flat, so flats count only from the second character. The
    /// 12 keeps Cb from going negative: 0 - 1 + 12 = 11.
    /// </summary>
    public static int PitchClass(string name) =>
        ("C D EF G A B".IndexOf(char.ToUpperInvariant(name[0])) + name.Count(c => c == '#') - name[1..].Count(c => c == 'b') + 12) % 12;

    /// <summary>Arranges the tones around a centre so that they move as little as possible from the previous chord.</summary>
    public float[] Voice(float[] last, int voices, float centre)
    {
        // With too many tones the root is dropped first, then those listed next: C9 in three
        // voices keeps 7, 10 and 2.
        var wanted = Tones.Length > voices ? [.. Tones[1..].TakeLast(voices)] : Tones;
        float[] best = [];
        float least = float.MaxValue;
        for (int lowest = (int)centre - 14; lowest <= centre; lowest++)
        {
            if (!wanted.Contains((lowest + 120) % 12))
                continue;
            var tones = new List<float> { lowest };
            // Stacks the nearest wanted tones upwards, doubling some when voices are left over: C
            // in four voices from 60 gives 60, 64, 67, 72.
            for (int next = lowest + 1; tones.Count < voices; next++)
                if (wanted.Contains(next % 12))
                    tones.Add(next);
            // When there is no previous chord, only this distance and the half steps decide.
            float cost = 0.7f * MathF.Abs(tones.Average() - centre);
            for (int i = 0; i < Math.Min(last.Length, tones.Count); i++)
                cost += MathF.Abs(tones[i] - last[i]) / voices;
            // Neighbours a half step apart are colour in the middle of a chord, but they sting on top.
            for (int i = 1; i < tones.Count; i++)
                if (tones[i] - tones[i - 1] == 1)
                    cost += i == tones.Count - 1 ? 4 : 0.7f;
            if (cost < least)
            {
                least = cost;
                best = [.. tones];
            }
        }
        return best;
    }
}
