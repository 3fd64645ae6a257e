/*
 * Checks the lead part of each arranged cheer song for a melody of its own and for notes without a
 * word.
 */
using Art.Sound;

namespace Art.Tests;

public class CheerSongTests
{
    [Fact]
    public void Every_cheer_song_has_its_own_tune_and_a_syllable_for_each_note()
    {
        var library = new SoundLibrary();
        var tunes = CheerSong
            .All()
            .Select(cheer =>
                Arranger.Arrange(library.Song(cheer.Song), library.Patterns, 0).First(static part => part.Role == "lead").Notes
            )
            .ToArray();
        // Joined into one text, the pitches compare by content; arrays would differ merely as
        // objects.
        Assert.Distinct(tunes.Select(static tune => string.Join(' ', tune.Select(static note => note.Pitch))));
        Assert.All(tunes, static tune => Assert.DoesNotContain(tune, static note => note.Word == ""));
    }
}
