/*
 * Turns the text lines of a song's sections into timed notes, gathered in one Part per role.
 * Arrange walks through the form, then replays from the loop point for the extra beats, and Play
 * handles one section at a time. Written lines go through Melody, while Drums, Bass and Chords
 * expand patterns into steps, the latter two taking pitches from the chord at that beat. Beats
 * count from the start of the section until Play adds swing and the section's position. The parts
 * grow over the whole run, so Arrange makes a new Arranger for each call.
 */
namespace Art.Sound;

/// <summary>
/// Converts the lines of a song's sections to notes: written notes are used directly, patterns are applied to the chords.
/// </summary>
public sealed class Arranger(Song song, Patterns patterns)
{
    readonly Dictionary<string, Part> parts = [];

    /// <param name="extraBeats">How many beats of the loop are played again, so that it can be cut there without a click.</param>
    public static List<Part> Arrange(Song song, Patterns patterns, double extraBeats)
    {
        var arranger = new Arranger(song, patterns);
        double beat = 0;
        foreach (string name in song.Form)
            beat = arranger.Play(song.Sections[name], beat, double.MaxValue);
        // With three sections of 16 beats and 4 extra beats, end is 52: the loop section is played
        // again from 48, and notes from 52 on are dropped.
        double end = beat + extraBeats;
        if (song.Loop is not null)
            foreach (string name in song.Form.SkipWhile(name => name != song.Loop))
                if (beat < end)
                    beat = arranger.Play(song.Sections[name], beat, end);
        return [.. arranger.parts.Values];
    }

    /// <summary>
    /// Returns the beat at which the next section starts, even if end has cut notes off.
    /// </summary>
    double Play(Section section, double start, double end)
    {
        float force = float.Parse(section.Lines.GetValueOrDefault("force", "1"));
        int salt = section.Name.Sum(c => c * 31);
        foreach (var (role, line) in section.Lines)
        {
            // These lines are not played as notes themselves, and "-" silences a role for the
            // section.
            if (role is "chords" or "force" or "words" or "taps" || line == "-")
                continue;
            // The first character is tested before the role, so drums or bass can also be written
            // out or doubled. An empty line would throw here.
            var notes = role switch
            {
                _ when line[0] == '|' => Written(section, line, role),
                _ when line[0] == '=' => Double(section, line),
                "drums" => Drums(section, line),
                "bass" => Bass(section, line),
                _ => Chords(section, line, Bands.Players[Instrument(role)]),
            };
            if (role == "lead" && section.Lines.TryGetValue("words", out string? words))
                notes = Lyrics.Put(words, notes);
            var part = PartOf(role);
            int index = 0;
            foreach (var note in notes)
            {
                // The seed uses the section's name and the beat within it, not the position in the
                // song. A repeated section thus gets the same seeds, and the replayed beats match
                // those at the loop point.
                uint seed = Wave.Seed(salt + role.Length, (int)(note.Beat * 48), index++);
                double beat = start + Swung(note.Beat);
                if (beat < end)
                    part.Notes.Add(note with { Beat = beat, Force = note.Force * force, Seed = seed });
            }
        }
        return start + section.Beats;
    }

    List<Note> Written(Section section, string line, string role) =>
        Melody.Read(line, song.Key, song.Meter, $"{song.Id} {section.Name} {role}");

    /// <summary>Reads "=lead 12", which repeats the lead an octave higher.</summary>
    IEnumerable<Note> Double(Section section, string line)
    {
        // Without a number the shift is 0. The line referred to must exist in this section and is
        // read as written notes, not as a pattern.
        var words = line[1..].Split(' ');
        float shift = words.Length > 1 ? float.Parse(words[1]) : 0;
        return Written(section, section.Lines[words[0]], words[0]).Select(n => n with { Pitch = n.Pitch + shift });
    }

    /// <summary>
    /// Reads pairs such as "lead=a bass=b". First throws for a role without a pair, so each role
    /// that plays needs one, drums included.
    /// </summary>
    string Instrument(string role) => song.Head["band"].Split(' ').Select(pair => pair.Split('=')).First(pair => pair[0] == role)[1];

    Part PartOf(string role) => parts.TryGetValue(role, out Part? part) ? part : parts[role] = new(role, Instrument(role), []);

    /// <summary>Moves what lies between the main steps: "swing 8 0.6" puts every second eighth at 60 %.</summary>
    double Swung(double beat)
    {
        if (!song.Head.TryGetValue("swing", out string? swing))
            return beat;
        var parts = swing.Split(' ');
        // "8 0.6" gives pairs of one beat: 2.5 moves to 2.6, and what lies between is stretched to
        // fit, so 2.25 becomes 2.3 and 2.75 becomes 2.8. Whole beats stay.
        double pair = 8 / double.Parse(parts[0]);
        double half = double.Parse(parts[1]);
        double whole = Math.Floor(beat / pair + 1e-6);
        double x = beat / pair - whole;
        return pair * (whole + (x < 0.5 ? x * 2 * half : half + (x - 0.5) * 2 * (1 - half)));
    }

    IEnumerable<Note> Drums(Section section, string line)
    {
        // The grooves repeat until the section is full: two of them over four bars play as 1 2 1
        // 2. The drum travels in the pitch field, and Play replaces the seed of 0.
        var grooves = patterns.Bars(line);
        for (int bar = 0; bar * song.Meter < section.Beats; bar++)
            foreach (var (drum, steps) in patterns.Groove(grooves[bar % grooves.Length]))
            foreach (var (at, length, sign) in Steps(steps))
                yield return new(bar * song.Meter + at, length, drum, ForceOf(sign), 0);
    }

    static float ForceOf(char sign) =>
        sign switch
        {
            'X' => 1,
            'o' => 0.4f,
            _ => 0.72f,
        };

    IEnumerable<Note> Bass(Section section, string line)
    {
        foreach (var (beat, length, sign) in Bars(section, line))
        {
            var chord = ChordAt(section, beat).Chord;
            // The remainder makes the last step of a section look ahead to the section's own first
            // chord.
            int next = ChordAt(section, (beat + length) % section.Beats).Chord.Bass;
            // Puts the bass note into the octave from 28 to 39: pitch class 4 gives 28, class 0
            // gives 36.
            int root = 28 + (chord.Bass - 28 % 12 + 12) % 12;
            // Without a diminished fifth or minor third among the tones, the perfect fifth and
            // major third are assumed, even if the chord lacks them.
            int fifth = chord.Tones.Any(t => (t - chord.Root + 12) % 12 == 6) ? 6 : 7;
            int third = chord.Tones.Any(t => (t - chord.Root + 12) % 12 == 3) ? 3 : 4;
            // Distance from the bass note up to the chord's root, so that '5' and '3' stay right
            // over another bass. For C over E it is 8, and '5' gives 28 + (8 + 7) % 12 = 31, a G.
            int above = (chord.Root - chord.Bass + 12) % 12;
            // 'a' leads to the next chord from a semitone beside its bass note: from below if that
            // pitch class is 1 to 5 higher than the current one, otherwise from above. From C to F
            // it plays 28, just under 29.
            int pitch = sign switch
            {
                '5' => root + (above + fifth) % 12,
                '3' => root + (above + third) % 12,
                '8' => root + 12,
                'a' => 28 + (next - 28 % 12 + 12) % 12 + (next - root % 12 is > 0 and < 6 ? -1 : 1),
                _ => root,
            };
            yield return new(beat, length, pitch, sign == 'X' ? 0.95f : 0.8f, 0);
        }
    }

    IEnumerable<Note> Chords(Section section, string line, Player player)
    {
        float[] voicing = [];
        Chord? last = null;
        foreach (var (beat, length, sign) in Bars(section, line))
        {
            var chord = ChordAt(section, beat).Chord;
            // The previous voicing is passed on, so the new one can depend on it. While the chord
            // stays the same, so does the voicing.
            if (chord != last)
                voicing = chord.Voice(voicing, player.Voices, player.Centre);
            last = chord;
            // Digits count from 1 and pick a single note. With three voices, '4' is the first one
            // an octave higher.
            if (char.IsDigit(sign))
            {
                yield return new(beat, length, Step(voicing, sign - '1'), 0.7f, 0);
                continue;
            }
            for (int i = 0; i < voicing.Length; i++)
            {
                // Strum is in seconds, and the tempo turns it into beats: 0.02 s at 120 is 0.04
                // beats per voice. 'u' starts from the other end. Shortening by the same amount
                // makes the voices end together.
                double strum = player.Strum * (sign == 'u' ? voicing.Length - 1 - i : i) * song.Tempo / 60;
                yield return new(beat + strum, length - strum, voicing[i], ForceOf(sign) * (sign == 'u' ? 0.8f : 1), 0);
            }
        }
    }

    static float Step(float[] voicing, int index) => voicing[index % voicing.Length] + 12 * (index / voicing.Length);

    /// <summary>
    /// The small margin absorbs rounding in summed beats. A section needs a chord at beat 0, or
    /// Last finds nothing and throws.
    /// </summary>
    static ChordSpan ChordAt(Section section, double beat) => section.Chords.Last(c => c.Beat <= beat + 1e-6);

    /// <summary>The steps of a line with a pattern, divided where the chord changes; a held chord is played again there.</summary>
    IEnumerable<(double Beat, double Length, char Sign)> Bars(Section section, string line)
    {
        var bars = patterns.Bars(line);
        for (int bar = 0; bar * song.Meter < section.Beats; bar++)
            foreach (var (at, length, sign) in Steps(patterns.Steps(bars[bar % bars.Length])))
            {
                double beat = bar * song.Meter + at;
                double end = beat + length;
                // A step of four beats over a chord change at 2 yields two notes of two beats. The
                // span found must end after beat, or the loop would not advance; the margin
                // prevents a tiny leftover note.
                while (beat < end - 1e-6)
                {
                    var span = ChordAt(section, beat);
                    double stop = Math.Min(end, span.Beat + span.Length);
                    yield return (beat, stop - beat, sign);
                    beat = stop;
                }
            }
    }

    /// <summary>Any sign starts a note, "-" holds it, "." is silence.</summary>
    IEnumerable<(double At, double Length, char Sign)> Steps(string steps)
    {
        // The number of signs sets the grid: in a bar of four beats, "X-.o" gives X at 0 for two
        // beats and o at 3 for one.
        double step = (double)song.Meter / steps.Length;
        for (int i = 0; i < steps.Length; i++)
        {
            // A "-" reached here has no note before it to hold, so it is silent like ".".
            if (steps[i] is '.' or '-')
                continue;
            int end = i + 1;
            while (end < steps.Length && steps[end] == '-')
                end++;
            yield return (i * step, (end - i) * step, steps[i]);
        }
    }
}
