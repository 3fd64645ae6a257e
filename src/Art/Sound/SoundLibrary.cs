namespace Art.Sound;

/// <summary>A cue sheet as text, and the name of the song that comes with it.</summary>
public sealed record SheetSource(string Text, string Song);

/// <summary>The texts of all sounds: songs, rhythms, drums, effects, voices and cue sheets.</summary>
public sealed class SoundLibrary
{
    const string Folder = "sound/";
    const string Ending = ".txt";

    readonly Dictionary<string, Song> songs = [];

    public SoundLibrary()
    {
        Patterns = Patterns.Read(Lines("patterns"), Patch.Read(Lines("drums")));
        var drills = DrillFiles.SelectMany(static file => Patch.Read(Lines(file))).ToArray();
        Effects = Patch.Read(Lines("effects")).Concat(drills).ToDictionary(static patch => patch.Name);
        People = Person.Read(Lines("voices")).ToDictionary(static person => person.Id);
        Sheets = (Text("sheets") + string.Concat(drills.Select(DrillSheet)))
            .Split("\nsheet ")
            .Skip(1)
            .Select(static text => (Head: text.Split('\n')[0].Split(' '), Text: "sheet " + text.Trim() + "\n"))
            .ToDictionary(
                static sheet => sheet.Head[0],
                static sheet => new SheetSource(sheet.Text, sheet.Head.ElementAtOrDefault(2) ?? "")
            );
    }

    public Patterns Patterns { get; }
    public IReadOnlyDictionary<string, Patch> Effects { get; }
    public IReadOnlyDictionary<int, Person> People { get; }
    public IReadOnlyDictionary<string, SheetSource> Sheets { get; }
    public IEnumerable<string> SongNames => Sheets.Values.Select(static sheet => sheet.Song).Where(static song => song != "").Distinct();

    /// <summary>The shared texts that songs are played with. When they change, all songs must be rendered again.</summary>
    public string Rhythms => Text("patterns") + Text("drums");

    public Song Song(string name)
    {
        lock (songs)
            return songs.TryGetValue(name, out var song) ? song : songs[name] = Sound.Song.Read(name, Lines("songs/" + name));
    }

    public string SongText(string name) => Text("songs/" + name);

    /// <summary>The effects of practice drills. Each file of the folder is a cue sheet.</summary>
    static IEnumerable<string> DrillFiles =>
        typeof(SoundLibrary)
            .Assembly.GetManifestResourceNames()
            .Where(static name => name.StartsWith(Folder + "drills", StringComparison.Ordinal))
            .Order(StringComparer.Ordinal)
            .Select(static name => name[Folder.Length..^Ending.Length]);

    static string DrillSheet(Patch effect) => $"\nsheet Se_Practice_{effect.Name} Se\ncue Se_Practice_{effect.Name} effect {effect.Name}\n";

    internal static string[] Lines(string name) => Text(name).Split('\n');

    static string Text(string name)
    {
        using var stream =
            typeof(SoundLibrary).Assembly.GetManifestResourceStream(Folder + name + Ending)
            ?? throw new KeyNotFoundException($"No sound source '{name}'");
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }
}
