/*
 * Compares the music table with the sound sheets, then checks that each recipe in the sheets names
 * effects, people and manners that the sound library knows. It only looks names up and makes no
 * sound.
 */
using System.Text.RegularExpressions;
using Art.Sound;
using QV.MasterData;
using QV.World;

namespace World.Tests;

public partial class SoundTests
{
    /// <summary>
    /// Matches a cue line or one of its "or" alternatives: "cue goal effect whistle" gives the
    /// recipe "effect whistle". Other lines do not match and are skipped.
    /// </summary>
    [GeneratedRegex(@"^(cue (?<cue>\S+)|or \S+=\S+) (?<recipe>.+)$")]
    private static partial Regex Track();

    [Fact]
    public void Every_song_has_its_sheets_and_every_cue_can_be_made()
    {
        var context = new WorldContext(Content.Delivered);
        var sheets = SoundSheet.All(context).ToDictionary(sheet => sheet.Name);
        foreach (var music in context.Rows<MusicMaster>())
        {
            string sheet = music.MusicType == 5 ? music.CueFile + "_Inst" : music.CueFile;
            Assert.True(sheets.ContainsKey(sheet), $"{music.Name} has no sheet '{sheet}'");
            // The space after the name keeps cue a1 from being found in a10.
            Assert.Contains($"cue {music.CueName} ", sheets[sheet].Text);
            Assert.NotEqual("", sheets[sheet].Song);
        }

        var library = new SoundLibrary();
        foreach (var sheet in sheets.Values)
        foreach (var track in sheet.Text.Split('\n').Select(line => Track().Match(line)).Where(match => match.Success))
        {
            var words = track.Groups["recipe"].Value.Split(' ');
            // The first word selects the rule. "say" needs a person, a manner and at least one
            // more word; "sing" relies on the song of its sheet; "song" may name something itself
            // or use that of its sheet.
            bool isKnown = words[0] switch
            {
                "effect" => library.Effects.ContainsKey(words[1]),
                "say" => library.People.ContainsKey(int.Parse(words[1])) && Speech.Manners.ContainsKey(words[2]) && words.Length > 3,
                "sing" or "sing-along" => library.People.ContainsKey(int.Parse(words[1])) && sheet.Song != "",
                "song" => words.Length > 1 || sheet.Song != "",
                "silence" or "crowd" => true,
                _ => false,
            };
            Assert.True(isKnown, $"{sheet.Name}: '{track.Value}'");
        }
    }
}
