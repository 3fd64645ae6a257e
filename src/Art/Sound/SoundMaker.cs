namespace Art.Sound;

/// <summary>A finished sound. A mono voice has the same samples in both channels.</summary>
/// <param name="Loop">The frames between which it may be repeated; empty for none.</param>
/// <param name="Lips">How far the mouth forms a, i, u, e and o, sixty times a second.</param>
public sealed record MadeSound(float[] Left, float[] Right, (long Start, long End) Loop = default, float[][]? Lips = null)
{
    public MadeSound(Stereo sound)
        : this(sound.Left, sound.Right) { }
}

/// <summary>
/// Makes a sound from one line: "effect decide", "say 3 soft おちつ'いて。", "song" or "sing 3". Songs come from the text
/// that is given along, or by name from the library; "song practice B C" plays only these sections, once.
/// </summary>
public sealed class SoundMaker(SoundLibrary library)
{
    /// <summary>Increase this when songs sound different with the same text, because finished ones are cached in files.</summary>
    public const int Version = 6;

    /// <summary>The loudness of a voice that is mixed separately.</summary>
    const float SingerLufs = -18;

    /// <summary>The gain of the band when it is in one recording with the voice.</summary>
    const float BandBesideSinger = 0.8f;

    public static bool IsSong(string recipe) =>
        recipe.StartsWith("song", StringComparison.Ordinal) || recipe.StartsWith("sing", StringComparison.Ordinal);

    public MadeSound Make(string recipe, Song? song = null)
    {
        var words = recipe.Split(' ');
        return words[0] switch
        {
            "silence" => new(new Stereo((int)(float.Parse(words[1]) * Wave.Rate))),
            "effect" => new(Effect.Render(library.Effects[words[1]])),
            "crowd" when words[1] == "cheer" => new(Crowd.Cheer(People, library.Patterns.Drums.First(static drum => drum.Name == "clap"))),
            "crowd" => new(Crowd.Murmur(People)),
            "say" => Say(PersonOf(words), words[2], string.Join(' ', words[3..])),
            "song" => Play(SongOf(words, song)),
            "sing" => Sing(Need(song), PersonOf(words)),
            "sing-along" => SingAlong(Need(song), PersonOf(words)),
            _ => throw new FormatException($"Unknown sound '{recipe}'"),
        };
    }

    /// <summary>The length and the loop of a song, calculated without rendering it.</summary>
    public (double Seconds, (long, long) Loop) Measure(string recipe, Song? song)
    {
        var one = recipe.StartsWith("song", StringComparison.Ordinal) ? SongOf(recipe.Split(' '), song) : Need(song);
        var (start, end, length) = Studio.Measure(one);
        return ((double)length / Wave.Rate, one.Loop == null ? default : (start, end));
    }

    List<Person> People => [.. library.People.Values.Where(static person => person.IsHuman)];

    Person PersonOf(string[] words) =>
        library.People.GetValueOrDefault(int.Parse(words[1]))
        ?? throw new KeyNotFoundException($"content/sound/voices.txt has no person {words[1]}");

    static Song Need(Song? song) => song ?? throw new FormatException("There is no song to this sheet");

    Song SongOf(string[] words, Song? song) =>
        words.Length == 1 ? Need(song)
        : words.Length == 2 ? library.Song(words[1])
        : library.Song(words[1]).Excerpt(words[2..]);

    MadeSound Play(Song song)
    {
        var made = Studio.Record(song, library.Patterns);
        return new MadeSound(made.Sound) with { Loop = made.LoopStart >= 0 ? (made.LoopStart, made.LoopEnd) : default };
    }

    static MadeSound Say(Person person, string manner, string reading)
    {
        var voice = Speech.Say(person, reading, manner);
        Master.Level(voice.Sound, Master.VoiceLufs);
        return new(voice.Sound, voice.Sound, default, voice.Lips);
    }

    MadeSound Sing(Song song, Person person)
    {
        var tune = Arranger.Arrange(song, library.Patterns, 0).First(static part => part.Role == "lead");
        var voice = Singing.Sing(person, tune.Notes, 60 / song.Tempo);
        Master.Level(voice.Sound, SingerLufs);
        var (_, _, length) = Studio.Measure(song);
        Stereo dry = new(length);
        Stereo heard = new(length);
        Studio.Place(voice.Sound, dry, 0, 0, 1.2f);
        heard.Add(dry, 1);
        for (int i = 0; i < length; i++)
        {
            dry.Left[i] *= 0.25f;
            dry.Right[i] *= 0.25f;
        }
        new Room(1.4f).Add(dry, heard);
        Master.Limit(heard, 1, Wave.Gain(Master.Ceiling));
        return new MadeSound(heard) with { Lips = voice.Lips };
    }

    MadeSound SingAlong(Song song, Person person)
    {
        var band = Studio.Record(song, library.Patterns).Sound;
        var voice = Sing(song, person);
        for (int i = 0; i < band.Length; i++)
        {
            band.Left[i] = BandBesideSinger * (band.Left[i] + voice.Left[i]);
            band.Right[i] = BandBesideSinger * (band.Right[i] + voice.Right[i]);
        }
        Master.Limit(band, 1, Wave.Gain(Master.Ceiling));
        return new MadeSound(band) with { Lips = voice.Lips };
    }
}
