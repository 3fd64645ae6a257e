using System.Text.Json;

namespace Art.Sound;

/// <summary>The charts and singer mixes of the cheer songs as JSON. They are created from the songs' texts on demand.</summary>
public sealed class CheerFiles
{
    public const string MetronomeChart = "DorAzuv/Yubifu/Yubifu_Metronome";
    readonly Lazy<SoundLibrary> library = new();
    readonly Dictionary<string, Func<object>> files = [];

    public CheerFiles()
    {
        files[MetronomeChart] = () => Chart.Of(library.Value.Song("metronome"), library.Value.Patterns);
        foreach (var cheer in CheerSong.All())
        {
            string chart = $"Yubifu_{cheer.MusicId}";
            files[$"DorAzuv/Yubifu/{chart}"] = files[$"TextAsset/DorAzuvYubifu/{cheer.Cue}/{chart}"] = () =>
                Chart.Of(library.Value.Song(cheer.Song), library.Value.Patterns);
            foreach (int singers in cheer.Mixes)
                files[$"DorAzuv/MixData/mix_{cheer.Cue}_{singers}"] = () => DorAzuvMixData.For(singers);
        }
    }

    /// <summary>The text of a file; null when there is no such file.</summary>
    public string? Text(string path) => files.TryGetValue(path, out var make) ? JsonSerializer.Serialize(make(), Chart.Json) : null;
}

/// <summary>A row of cheers.txt.</summary>
/// <param name="Mixes">The numbers of singers for which it has a mix.</param>
public sealed record CheerSong(int MusicId, string Cue, string Song, int[] Mixes)
{
    public static IEnumerable<CheerSong> All() =>
        from line in SoundLibrary.Lines("cheers")
        let words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
        where words.Length > 0 && words[0] != ";"
        select new CheerSong(int.Parse(words[0]), words[1], words[2], [.. words[3..].Select(int.Parse)]);
}
