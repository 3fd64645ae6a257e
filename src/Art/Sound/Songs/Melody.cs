using System.Text.RegularExpressions;

namespace Art.Sound;

/// <summary>
/// Reads written notes: letters C to B from middle C, c to b an octave higher, "'" and "," one more up or down,
/// ^ _ = for sharp, flat and natural, a number for the length in eighths, z for a rest, - for a tie, . for short.
/// </summary>
public static partial class Melody
{
    [GeneratedRegex(@"(?<short>\.)?(?<sign>[\^_=])?(?<name>[a-gA-Gz])(?<octave>[',]*)(?<length>\d*(/\d)?)(?<tie>-)?")]
    private static partial Regex NotePattern();

    /// <summary>Sharps or flats of the major keys; a minor key borrows its relative major's.</summary>
    static readonly string[] Fifths = ["Gb", "Db", "Ab", "Eb", "Bb", "F", "C", "G", "D", "A", "E", "B", "F#"];

    public static List<Note> Read(string line, string key, int meter, string where)
    {
        var signs = Signs(key);
        var notes = new List<Note>();
        bool isTied = false;
        var bars = Song.Bars(line);
        for (int bar = 0; bar < bars.Length; bar++)
        {
            double beat = bar * meter;
            foreach (Match m in NotePattern().Matches(bars[bar]))
            {
                double length = Length(m.Groups["length"].Value) / 2;
                char name = m.Groups["name"].Value[0];
                if (name != 'z')
                {
                    float pitch = Pitch(name, m.Groups["sign"].Value, m.Groups["octave"].Value, signs);
                    if (isTied && notes[^1].Pitch == pitch)
                        notes[^1] = notes[^1] with { Length = notes[^1].Length + length };
                    else
                        notes.Add(new(beat, m.Groups["short"].Success ? length * 0.5 : length, pitch, Accent(beat, length, meter), 0));
                }
                isTied = m.Groups["tie"].Success;
                beat += length;
            }
            if (meter > 0 && Math.Abs(beat - (bar + 1) * meter) > 0.001)
                throw new FormatException($"{where}: bar {bar + 1} '{bars[bar]}' lasts {beat - bar * meter} beats");
        }
        return notes;
    }

    /// <summary>The force of a note: strongest on first beats, weaker off the beat, stronger for long notes.</summary>
    static float Accent(double beat, double length, int meter) =>
        0.68f
        + (
            beat % meter == 0 ? 0.12f
            : beat % 1 == 0 ? 0.06f
            : 0
        )
        + (length >= 1.5 ? 0.08f : 0);

    static double Length(string text)
    {
        var parts = text.Split('/');
        double whole = parts[0] == "" ? 1 : int.Parse(parts[0]);
        return parts.Length > 1 ? whole / int.Parse(parts[1]) : whole;
    }

    static float Pitch(char name, string sign, string octave, int[] signs)
    {
        int tone = Chord.PitchClass($"{name}");
        int shift = sign switch
        {
            "^" => 1,
            "_" => -1,
            "=" => 0,
            _ => signs[tone],
        };
        int height = char.IsLower(name) ? 72 : 60;
        return height + tone + shift + 12 * (octave.Count(c => c == '\'') - octave.Count(c => c == ','));
    }

    static int[] Signs(string key)
    {
        bool isMinor = key.EndsWith('m');
        int tonic = Chord.PitchClass(key.TrimEnd('m')) + (isMinor ? 3 : 0);
        int count = Array.FindIndex(Fifths, name => Chord.PitchClass(name) == tonic % 12) - 6;
        var signs = new int[12];
        foreach (char name in count > 0 ? "FCGDAEB"[..count] : "BEADGCF"[..-count])
            signs[Chord.PitchClass($"{name}")] = Math.Sign(count);
        return signs;
    }
}
