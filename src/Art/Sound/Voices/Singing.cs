/*
 * Turns the worded notes of a melody into a list of timed mouth shapes, which a Throat then voices
 * in one go. Sing walks the notes in order and keeps in now the seconds filled so far, because
 * moments hold durations, not start times. A consonant starts early by its own length, so that its
 * vowel lands on the beat.
 */
namespace Art.Sound;

/// <summary>Sings the words under a melody: vowels on the beat, consonants just before it.</summary>
public static class Singing
{
    public static Utterance Sing(Person person, IEnumerable<Note> melody, double secondsPerBeat)
    {
        // At least one note must have a word, since Average throws on an empty list.
        Note[] notes = [.. melody.Where(note => note.Word != "")];
        // A deep voice takes the tune an octave lower.
        float octave = Wave.Hertz(notes.Average(note => note.Pitch)) > 2.1f * person.Pitch ? -12 : 0;
        var moments = new List<Moment>();
        double now = 0;
        for (int i = 0; i < notes.Length; i++)
        {
            var note = notes[i];
            float hertz = Wave.Hertz(note.Pitch + octave);
            var morae = Reading.Morae(note.Word);
            char vowel = morae[0].Vowel;
            Shape[] consonant = [.. Sounds.Of(morae[0].Consonant, vowel)];
            double start = Math.Max(now, note.Beat * secondsPerBeat - Length(consonant));
            Rest(moments, start - now, moments.Count > 0 ? moments[^1].Vowel : vowel, hertz);
            now = start;
            foreach (var shape in consonant)
                now += Add(moments, Length(shape), shape, vowel, hertz, 1);

            // Only the first mora is sung; more of them just end the vowel early. At 0.5 seconds a
            // beat, a one-beat note on beat 4 ends at 2.35 instead of 2.5.
            double end = (note.Beat + note.Length * (morae.Count > 1 ? 0.7 : 1)) * secondsPerBeat;
            if (i + 1 < notes.Length && Reading.Morae(notes[i + 1].Word)[0] is var next)
                end = Math.Min(end, notes[i + 1].Beat * secondsPerBeat - Length(Sounds.Of(next.Consonant, next.Vowel)));
            // The minimum of 0.05 seconds can run past the next consonant's start; Math.Max above
            // then delays that note instead of overlapping it.
            now += Add(moments, Math.Max(0.05, end - now), Sounds.Vowels[vowel], vowel, hertz, 0.7f + 0.3f * note.Force);
        }
        Rest(moments, 0.3, moments[^1].Vowel, moments[^1].Hertz);
        return new Throat(person with { Edge = MathF.Min(1, person.Edge + 0.15f) }).Say(moments);
    }

    /// <summary>
    /// The seconds that a consonant takes. Voiced ones are shorter in singing, to leave more time to the notes beside them.
    /// </summary>
    static double Length(Shape shape) => (shape.Voice > 0 ? 0.65 : 1) * shape.Ms / 1000;

    static double Length(IEnumerable<Shape> shapes) => shapes.Sum(Length);

    /// <summary>
    /// Returns the seconds so that the caller can advance now by the same amount.
    /// </summary>
    static double Add(List<Moment> moments, double seconds, Shape shape, char vowel, float hertz, float force)
    {
        moments.Add(new((float)seconds, shape, vowel, hertz, force, 0.03f, Vibrato: 28));
        return seconds;
    }

    static void Rest(List<Moment> moments, double seconds, char vowel, float hertz)
    {
        if (seconds > 0.001)
            moments.Add(Moment.Pause((float)seconds, vowel, hertz));
    }
}
