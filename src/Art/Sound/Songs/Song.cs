namespace Art.Sound;

/// <summary>One note; times in beats from the start of the song, pitch as a MIDI number.</summary>
public readonly record struct Note(double Beat, double Length, float Pitch, float Force, uint Seed, string Word = "");

/// <summary>The notes of one player. For drums, the pitch is the number of the drum.</summary>
public sealed record Part(string Role, string Instrument, List<Note> Notes)
{
    public bool IsDrums => Role == "drums";
}

public readonly record struct ChordSpan(double Beat, double Length, Chord Chord);

public sealed record Section(string Name, Dictionary<string, string> Lines)
{
    public double Beats { get; set; }
    public List<ChordSpan> Chords { get; set; } = [];
}

/// <summary>A song as described by its text file: header lines, then sections with one line for each player.</summary>
public sealed class Song
{
    public required string Id { get; init; }
    public readonly Dictionary<string, string> Head = [];
    public readonly Dictionary<string, Section> Sections = [];

    public string Name => Head["name"];
    public double Tempo => double.Parse(Head["tempo"]);
    public int Meter => int.Parse(Head.GetValueOrDefault("meter", "4"));
    public string Key => Head["key"];
    public double SamplesPerBeat => Wave.Rate * 60 / Tempo;
    public string[] Form => Head["form"].Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The section where the loop begins; without one the song ends.</summary>
    public string? Loop => Head.GetValueOrDefault("loop");

    public double LoopBeat => Form.TakeWhile(name => name != Loop).Sum(name => Sections[name].Beats);
    public double Beats => Form.Sum(name => Sections[name].Beats);

    /// <summary>The same song with only these sections, each once.</summary>
    public Song Excerpt(params string[] sections)
    {
        var song = new Song { Id = $"{Id} {string.Join(' ', sections)}" };
        foreach (var (key, value) in Head)
            song.Head[key] = value;
        song.Head["form"] = string.Join(' ', sections);
        song.Head.Remove("loop");
        foreach (var (name, section) in Sections)
            song.Sections[name] = section;
        return song;
    }

    public static Song Read(string id, IEnumerable<string> text)
    {
        var song = new Song { Id = id };
        var lines = song.Head;
        string last = "";
        foreach (string row in text)
        {
            string line = row.Trim();
            if (line.Length == 0 || line[0] == ';')
                continue;
            if (line[0] == '[')
            {
                var names = line.Trim('[', ']').Split(" like ");
                var section = new Section(names[0], names.Length > 1 ? new(song.Sections[names[1]].Lines) : []);
                song.Sections[names[0]] = section;
                lines = section.Lines;
                continue;
            }
            var pair = line.Split(' ', 2, StringSplitOptions.TrimEntries);
            if (pair[0] == "+")
                lines[last] += pair[1];
            else
                lines[last = pair[0]] = pair[1];
        }
        foreach (var section in song.Sections.Values)
            song.ReadChords(section);
        return song;
    }

    void ReadChords(Section section)
    {
        var bars = Bars(section.Lines["chords"]);
        section.Beats = bars.Length * Meter;
        for (int bar = 0; bar < bars.Length; bar++)
        {
            var names = bars[bar].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            double share = (double)Meter / names.Length;
            for (int i = 0; i < names.Length; i++)
                if (names[i] == ".")
                    section.Chords[^1] = section.Chords[^1] with { Length = section.Chords[^1].Length + share };
                else
                    section.Chords.Add(new(bar * Meter + i * share, share, Chord.Read(names[i])));
        }
    }

    /// <summary>Splits a line at the bar lines; "%" repeats the previous bar.</summary>
    public static string[] Bars(string line)
    {
        var bars = line.Trim().Trim('|').Split('|', StringSplitOptions.TrimEntries);
        for (int i = 1; i < bars.Length; i++)
            if (bars[i] == "%")
                bars[i] = bars[i - 1];
        return bars;
    }
}
