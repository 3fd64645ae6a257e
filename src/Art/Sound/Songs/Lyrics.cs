namespace Art.Sound;

public static class Lyrics
{
    /// <summary>Assigns a syllable to each note. っ shortens the previous one instead of taking a note.</summary>
    public static IEnumerable<Note> Put(string words, IEnumerable<Note> notes)
    {
        var syllables = new List<string>();
        foreach (var mora in Reading.Morae(words.Replace(" ", "")))
            if (mora.Vowel == 'Q')
                syllables[^1] += mora.Kana;
            else
                syllables.Add(mora.Kana);
        int next = 0;
        foreach (var note in notes)
            yield return note with
            {
                Word = next < syllables.Count ? syllables[next++] : "",
            };
        if (next < syllables.Count)
            throw new FormatException($"'{words}' has more syllables than its tune");
    }
}
