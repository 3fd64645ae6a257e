/*
 * Tests the sound library by rendering real audio and measuring the samples: loudness, peaks,
 * onsets and seams. Effects, speech, a plucked string and a whole song each have their own test,
 * and one compares readings as text only. Positions in samples are derived from Wave.Rate, so
 * limits given in seconds hold at any rate.
 */
using Art.Sound;

namespace Art.Tests;

public class SoundTests
{
    /// <summary>
    /// Shared by the tests of this class, so none of them may change it.
    /// </summary>
    static readonly SoundLibrary library = new();

    /// <summary>Every short sound of every sheet can be made, is audible and does not clip.</summary>
    [Fact]
    public void Every_effect_and_shipped_line_is_heard_and_stays_in_range()
    {
        var maker = new SoundMaker(library);
        // A line splits into at most three pieces, so the recipe keeps its own spaces: "cue a b c"
        // gives "b c". Songs and silence are left out, and a recipe used several times is made
        // once.
        var recipes = library
            .Sheets.Values.SelectMany(static sheet => sheet.Text.Split('\n'))
            .Where(static line => line.StartsWith("cue ") || line.StartsWith("or ") || line.StartsWith("from "))
            .Select(static line => line.Split(' ', 3)[2])
            .Where(static recipe => !SoundMaker.IsSong(recipe) && !recipe.StartsWith("silence"))
            .Distinct()
            .ToArray();
        // The recipes share one maker across threads, so Make has to bear calls at the same time.
        Parallel.ForEach(
            recipes,
            recipe =>
            {
                var made = maker.Make(recipe);
                var sound = new Stereo(made.Left, made.Right);
                Assert.True(Loudness.Loudest(sound, 2) is > -30 and < -10, $"{recipe}: {Loudness.Loudest(sound, 2)} LUFS");
                Assert.True(Loudness.Peak(sound) < -0.5f, $"{recipe}: peak {Loudness.Peak(sound)} dB");
            }
        );
    }

    [Fact]
    public void A_rest_delays_the_notes_of_an_effect()
    {
        // The onset is the first sample above 0.01. If the effect stays silent, FindIndex gives -1
        // and the comparison with half a second fails.
        var made = Effect.Render(Patch.Read(["[bell 0]", "play box 0.5 z d'"]).Single());
        Assert.Equal(0.5f, Array.FindIndex(made.Left, static x => MathF.Abs(x) > 0.01f) / (float)Wave.Rate, 0.02f);
    }

    /// <summary>
    /// Each mora gives one vowel. A hiragana う after o lengthens it, while a katakana ウ stays a
    /// vowel of its own: そう gives oo, but おもウ ends in u.
    /// </summary>
    [Theory]
    [InlineData("せんせい", "eNee")]
    [InlineData("てイれ", "eie")]
    [InlineData("そう", "oo")]
    [InlineData("おもウ", "oou")]
    public void A_vowel_is_long_or_two_vowels_as_its_reading_tells(string reading, string vowels) =>
        Assert.Equal(vowels, string.Concat(Reading.Morae(reading).Select(static mora => mora.Vowel)));

    /// <summary>The u of "masu" is silent, but in a question it has to rise.</summary>
    [Fact]
    public void The_last_vowel_of_a_question_has_a_voice()
    {
        // Takes the loudest sample of the last quarter of a second, where the final vowel lies.
        static float End(string reading) => Speech.Say(library.People[1], reading).Sound[^(Wave.Rate / 4)..].Max(MathF.Abs);
        Assert.True(End("しま'す?") > 2 * End("しま'す。"), $"{End("しま'す?")} {End("しま'す。")}");
    }

    /// <summary>The i of "kita" is silent, but an accent needs a voice that can fall.</summary>
    [Fact]
    public void An_accented_vowel_has_a_voice()
    {
        // Takes the loudest filtered sample of the first seventh of a second. The filter is made
        // anew for each reading, so neither measurement affects the other.
        static float Start(string reading)
        {
            Smooth hum = new(300);
            return Speech.Say(library.People[1], reading).Sound[..(Wave.Rate / 7)].Max(x => MathF.Abs(hum.Next(x)));
        }
        Assert.True(Start("き'た。") > 3 * Start("きた。"), $"{Start("き'た。")} {Start("きた。")}");
    }

    /// <summary>The string is a loop of samples, whose ends have to meet.</summary>
    [Fact]
    public void A_bass_string_does_not_click()
    {
        // Several seeds are tried, as a seam that happens to meet for one could still click for
        // another.
        for (uint seed = 1; seed <= 20; seed++)
        {
            var note = new float[Wave.Rate / 4];
            Plucked.Finger.Play(new Tone(37, note.Length, 0.8f, Wave.Seed((int)seed)), note);
            // This is the second difference, which shows sudden bends: 0, 1, 2 gives 0, but 0, 0,
            // 1 gives 1. The first 100 samples are skipped, and the limit is relative to the
            // loudest sample.
            float bend = Enumerable.Range(100, note.Length - 102).Max(t => MathF.Abs(note[t + 1] - 2 * note[t] + note[t - 1]));
            Assert.True(bend < 0.25f * note.Max(MathF.Abs), $"{seed}: {bend}");
        }
    }

    [Fact]
    public void A_song_ends_where_it_goes_on_and_its_singer_keeps_time()
    {
        // At tempo 120 a beat lasts half a second, so the Intro's single bar of four beats puts
        // the first sung note at 2 seconds. The checks of the voice below rely on this.
        var song = Song.Read(
            "test",
            """
            name 波
            tempo 120
            key D
            loop A
            form Intro A
            band lead=reed keys=piano
            room 1

            [Intro]
            chords | D |
            keys 1-------5-------

            [A]
            chords | D | G | A7 | D |
            lead | a4 f4 | b4 d4 | e4 c4 | d8 |
            words なみよこいいま
            keys 1-------5-------
            """.Split('\n')
        );
        var made = Studio.Record(song, library.Patterns);
        // Measure works from the song alone and has to agree with the recording to the sample.
        var (start, end, length) = Studio.Measure(song);
        Assert.Equal((start, end, length), (made.LoopStart, made.LoopEnd, made.Sound.Length));
        Assert.InRange(Loudness.Whole(made.Sound), -17, -15);
        // The samples after the end of the loop equal those at its start, so the jump cannot be heard.
        double difference = 0;
        double power = 0;
        for (int i = 0; i < 2000; i++)
        {
            difference += Math.Pow(made.Sound.Left[end + i] - made.Sound.Left[start + i], 2);
            power += Math.Pow(made.Sound.Left[start + i], 2);
        }
        // The limit of 1e-4 is relative to the power at the loop's start, which means a seam at
        // least 40 dB below the music.
        Assert.True(difference < power * 1e-4, $"the seam differs by {10 * Math.Log10(difference / power):0} dB");

        var voice = new SoundMaker(library).Make("sing 3", song);
        Assert.Equal(length, voice.Left.Length);
        int second = Wave.Rate;
        // Listening stops a third of a second before the note, which leaves room for a consonant
        // that comes early.
        Assert.True(voice.Left.Take(2 * second - second / 3).Max(MathF.Abs) < 0.02f, "the singer begins before the tune");
        Assert.True(voice.Left.Skip(2 * second).Take(second / 2).Max(MathF.Abs) > 0.05f, "the singer misses the first note");
        // The first syllable is na: an open mouth.
        Assert.True(voice.Lips![(int)(2.4 * 60)][0] > 0.5f);
    }
}
