/*
 * Reads scripts from the content folder and checks them. All and CheckEpisodes both go through
 * Read, and faults become a ContentException that names the script and line. CheckEpisodes starts
 * from the episode tables, Check from the text of one script.
 */
using QV.MasterData;
using Scenario.Scripts;

namespace QV.World;

/// <summary>A script in the content folder.</summary>
/// <param name="Name">The path below the scripts' folder, without the extension.</param>
sealed record StoryScript(string Name, string Text)
{
    const string Folder = "stories/scripts";

    public string AssetPath => $"ADV/{Name}.txt";
    public bool IsScene => Name.StartsWith("Manuscripts/", StringComparison.Ordinal);

    public static StoryScript Read(WorldContext world, string name)
    {
        string file = Path.Combine(world.ContentFolder, Folder, name + ".txt");
        return File.Exists(file)
            ? new(name, File.ReadAllText(file))
            : throw new ContentException($"{Folder}/{name}.txt", 1, "an episode needs this script, which does not exist");
    }

    public static IEnumerable<StoryScript> All(WorldContext world)
    {
        string root = Path.Combine(world.ContentFolder, Folder);
        // Ordinal order is the same on all machines. Names always use "/", which IsScene and the
        // lookup by name rely on: Manuscripts\School\a.txt becomes "Manuscripts/School/a".
        return Directory
            .GetFiles(root, "*.txt", SearchOption.AllDirectories)
            .Order(StringComparer.Ordinal)
            .Select(file => Read(world, Path.ChangeExtension(Path.GetRelativePath(root, file), null).Replace('\\', '/')));
    }

    /// <summary>
    /// Only creates the exception; the caller has to throw it.
    /// </summary>
    public ContentException Wrong(int line, string reason) => new($"{Folder}/{Name}.txt", line, reason);

    /// <summary>Throws for an episode without a script, which players could not open.</summary>
    public static void CheckEpisodes(WorldContext world)
    {
        IEnumerable<IEpisode> episodes =
        [
            .. world.Rows<StorySchoolMaster>(),
            .. world.Rows<StoryCardMaster>(),
            .. world.Rows<StoryCombinationMaster>(),
            .. world.Rows<StoryEventMaster>(),
            .. world.Rows<StoryOtherMaster>(),
        ];
        // Read is called just for its exception. School episodes and events with IsPasschat 0 hold
        // a name below Manuscripts. The others hold a path whose first four characters, "ADV/",
        // are cut off by length, so "ADV/X/a" is read as "X/a".
        foreach (var episode in episodes)
            Read(
                world,
                episode switch
                {
                    StorySchoolMaster => $"Manuscripts/School/{episode.AdvResource}",
                    StoryEventMaster { IsPasschat: 0 } => $"Manuscripts/Event/{episode.AdvResource}",
                    _ => episode.AdvResource["ADV/".Length..],
                }
            );
    }

    /// <summary>Parses a scene in the same way as the game does.</summary>
    public void Check(IReadOnlyDictionary<string, string> defines)
    {
        try
        {
            var parser = new TextParser();
            parser.Parse(Text, defines);
            // Only the first missing import is reported.
            if (parser.MissingImports is [var (line, path), ..])
                throw Wrong(line, $"there is no define file '{path}'");
        }
        catch (ScriptParseException fault)
        {
            throw Wrong(fault.Line, fault.Reason);
        }
    }
}
