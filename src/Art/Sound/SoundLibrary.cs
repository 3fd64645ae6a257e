namespace Art.Sound;

/// <summary>Everything that can be heard, as texts: songs, rhythms, drums, effects and voices.</summary>
public sealed class SoundLibrary
{
    const string Folder = "sound/",
        SongFolder = Folder + "songs/",
        Ending = ".txt";

    readonly Dictionary<string, Song> songs = [];

    public SoundLibrary()
    {
        Patterns = Patterns.Read(Lines("patterns"), Patch.Read(Lines("drums")));
        Effects = Patch.Read(Lines("effects")).ToDictionary(static patch => patch.Name);
        People = Person.Read(Lines("voices")).ToDictionary(static person => person.Id);
        SongNames =
        [
            .. typeof(SoundLibrary)
                .Assembly.GetManifestResourceNames()
                .Where(static name => name.StartsWith(SongFolder))
                .Select(static name => name[SongFolder.Length..^Ending.Length])
                .Order(),
        ];
    }

    public Patterns Patterns { get; }
    public IReadOnlyDictionary<string, Patch> Effects { get; }
    public IReadOnlyDictionary<int, Person> People { get; }
    public IReadOnlyList<string> SongNames { get; }

    public Song Song(string name)
    {
        lock (songs)
            return songs.TryGetValue(name, out var song) ? song : songs[name] = Sound.Song.Read(name, Lines("songs/" + name));
    }

    static IEnumerable<string> Lines(string name)
    {
        using var stream = typeof(SoundLibrary).Assembly.GetManifestResourceStream(Folder + name + Ending)
            ?? throw new KeyNotFoundException($"No sound source '{name}'");
        using var reader = new StreamReader(stream);
        while (reader.ReadLine() is { } line)
            yield return line;
    }
}
