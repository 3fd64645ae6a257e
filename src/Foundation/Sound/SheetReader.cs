using Art.Sound;

namespace QV.Sound;

/// <summary>
/// Reads cue sheets. A sheet is a text: "sheet NAME CATEGORY" first, then its cues, each with the line that makes it:
/// <code>
/// cue Me_PracticeResult effect reward
/// or me_practiceResult=failure effect fail    another track, for this label of a selector
/// by SWITCH                                   or the track is picked by a number of the game
/// from 0.3 effect kick                        another track, for that number from 0.3 on
/// mark 120 marker beat                        told to listeners when 120 ms are heard
/// loops                                       plays until it is stopped
/// </code>
/// </summary>
public sealed class SheetReader
{
    /// <summary>Read at its first use, which is on a worker thread at the start.</summary>
    readonly Lazy<SoundLibrary> library = new(static () => new());
    readonly Lazy<SoundStudio> studio;

    public SheetReader() => studio = new(() => new(library.Value));

    /// <summary>The shipped sheets that play a song, in the order of their list.</summary>
    public IEnumerable<CueSheet> Songs =>
        library.Value.Sheets.Where(static sheet => sheet.Value.Song != "").Select(sheet => ReadShipped(sheet.Key));

    public CueSheet ReadShipped(string name) =>
        library.Value.Sheets.TryGetValue(name, out var sheet)
            ? Read(sheet.Text, sheet.Song == "" ? "" : library.Value.SongText(sheet.Song))
            : throw new FileNotFoundException($"No sheet '{name}' is shipped with the game");

    /// <param name="songText">The song that the sheet's cues play; empty for none.</param>
    public CueSheet Read(string text, string songText)
    {
        var song = songText == "" ? null : Song.Read("song", songText.Split('\n'));
        var cues = new List<Cue>();
        string category = "";
        foreach (string line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var words = line.Split(' ');
            if (words[0] == "sheet")
                category = words[2];
            else if (words[0] == "cue")
                cues.Add(new(words[1], [Track("", words[2..])]) { Category = category });
            else if (cues.Count > 0)
                cues[^1] = More(cues[^1], words);
            else if (line[0] != ';')
                throw new FormatException($"'{line}' belongs to no cue");
        }
        return new(cues);

        Cue More(Cue cue, string[] words) =>
            words[0] switch
            {
                ";" => cue,
                "or" => cue with { Tracks = [.. cue.Tracks, Track(words[1], words[2..])] },
                "from" => cue with { Tracks = [.. cue.Tracks, Track("", words[2..]) with { From = float.Parse(words[1]) }] },
                "by" => cue with { Variable = words[1] },
                "loops" => cue with { Loops = true },
                "mark" => cue with { Events = [.. cue.Events, new(double.Parse(words[1]), words[2], words[3])] },
                _ => throw new FormatException($"Unknown word '{words[0]}' in cue '{cue.Name}'"),
            };

        CueTrack Track(string condition, string[] recipe)
        {
            var label = condition.Split('=');
            Task<Clip>? made = null;
            return new(
                () => made is { IsFaulted: false } ? made : made = studio.Value.Make(string.Join(' ', recipe), song, songText),
                label[0],
                label.Length > 1 ? label[1] : ""
            );
        }
    }
}
