/*
 * Checks the story scripts and lists them together with the define file. Missing episodes and
 * faulty scenes throw before any file is returned.
 */
namespace QV.World;

/// <summary>The scripts of scenes and chats, and the define file that scenes import.</summary>
static class ScriptFiles
{
    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        StoryScript.CheckEpisodes(world);
        string house = HouseMacros.Write(world);
        var defines = new Dictionary<string, string> { [HouseMacros.Name] = house };
        // A voiced episode's script replaces the one of the same name, so that the version checked
        // below is the one that is stored.
        var voiced = VoicedEpisode.All(world).ToDictionary(static episode => episode.Script.Name, static episode => episode.Script);
        var scripts = StoryScript.All(world).Select(script => voiced.GetValueOrDefault(script.Name, script)).ToArray();
        // Only scenes are parsed; chats are stored unchecked.
        foreach (var script in scripts.Where(static script => script.IsScene))
            script.Check(defines);
        return
        [
            Pack($"ADV/Text/Defines/{HouseMacros.Name}.txt", house),
            .. scripts.Select(static script => Pack(script.AssetPath, script.Text)),
        ];
    }

    static WorldFile Pack(string path, string text) => WorldFile.Text(path, () => text) with { Recipe = text };
}
