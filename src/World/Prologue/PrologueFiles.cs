using System.Text;
using QV.MasterData;
using Scenario.Scripts;

namespace QV.World;

/// <summary>
/// The files that a new player needs before any download: the first episode of the prologue and the selection of a school.
/// </summary>
static class PrologueFiles
{
    const string FirstEpisode = "Manuscripts/Prologue/prologue_01";

    /// <summary>The music table's type for the music of common screens.</summary>
    const int CommonMusic = 6;

    /// <summary>
    /// The sounds of the two screens as single files, because the shipped store has no archives. The sounds that the script names are built
    /// in.
    /// </summary>
    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        string[] names =
        [
            "Se_System",
            "Se_UI_Adv",
            .. world.Rows<MusicMaster>().Where(static music => music.MusicType == CommonMusic).Select(static music => music.CueFile),
        ];
        return SoundSheet
            .All(world)
            .Where(sheet => names.Contains(sheet.Name))
            .SelectMany(
                static IEnumerable<WorldFile> (sheet) =>
                    sheet.Song == ""
                        ? [Sound(sheet.Name, sheet.Text)]
                        : [Sound(sheet.Name + ".acb", sheet.Text), Sound(sheet.Name + ".awb", sheet.Song)]
            );
    }

    static WorldFile Sound(string loadPath, string text) =>
        WorldFile.Raw(loadPath, () => Encoding.UTF8.GetBytes(text)) with
        {
            Recipe = text,
            IsShippedOnly = true,
        };

    /// <summary>The load paths of the script, of all pictures and figures that it names, and of the schools' pictures.</summary>
    public static IEnumerable<string> Ships(WorldContext world)
    {
        var script = StoryScript.Read(world, FirstEpisode);
        var commands = new TextParser().Parse(
            script.Text,
            new Dictionary<string, string> { [HouseMacros.Name] = HouseMacros.Write(world) }
        );
        var people = world.Lines("people/people").ToDictionary(HouseMacros.KeyOf, static person => person.Int("id"));
        return
        [
            $"ADV/{FirstEpisode}_txt",
            $"ADV/Text/Defines/{HouseMacros.Name}_txt",
            .. commands
                .Select(static command => command.Parameters.GetValueOrDefault("path"))
                .OfType<string>()
                .Select(static path => path + "_png"),
            .. from command in commands
            where command.Name == "anim2dCharacter"
            let figure = $"anim2d_{people[command.Parameters["id"]]:D4}_{command.Parameters["costumeType"].PadLeft(3, '0')}"
            select $"Templates/Anim2D/{figure}/figure/{figure}_template",
            .. world.Lines("schools").Select(static school => $"Image/Tutorial/tutorial_select_{school.Int("id"):D2}_png"),
        ];
    }
}
