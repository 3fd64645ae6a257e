/*
 * Holds the help lessons to what the world can show. Scene names with a help button and the names
 * of embedded tutorial files are joined into one set without doubles, each name is loaded as a
 * script, and the script's end, its text keys and its content are checked against the first column
 * of texts.tsv.
 */
using QV;
using QV.Tutorial;

namespace Game.Tests.Shell;

public sealed class HelpScriptTests
{
    /// <summary>The texts that the world brings, as they are written.</summary>
    static readonly HashSet<string> Texts =
    [
        .. File.ReadLines(Path.Combine(Root(), "content", "texts.tsv")).Select(static line => line.Split('\t')[0]),
    ];

    static string Root()
    {
        var folder = AppContext.BaseDirectory;
        // Climbs from the output folder towards the root. If no parent holds the table, the folder
        // becomes null and Path.Combine throws, so the search cannot run for ever.
        while (!File.Exists(Path.Combine(folder, "content", "texts.tsv")))
            folder = Path.GetDirectoryName(folder)!;
        return folder;
    }

    [Fact]
    public void Every_screen_with_a_help_button_has_something_to_say()
    {
        // A resource named Tutorial/Shop.json would give the name Shop.
        string[] own =
        [
            .. typeof(TutorialScript)
                .Assembly.GetManifestResourceNames()
                .Where(static name => name.StartsWith("Tutorial/"))
                .Select(static name => name["Tutorial/".Length..^".json".Length]),
        ];
        foreach (var name in QVConstants.App.SystemSceneConstants.ScenesWithHelpButton.Values.Union(own))
        {
            var script = TutorialScript.Load(name);
            Assert.True(script != null, $"{name} is missing");
            // A lesson that does not end would keep the screen dark.
            Assert.True(script.source[^1] is { command: "End" } || TutorialScript.Exists(script.source[^1].file), $"{name} does not end");
            var keys = script.source.Where(static line => line.command != "SceneTransition").SelectMany(static line => line.message_key);
            Assert.All(keys, static key => Assert.Contains(key, Texts));
            Assert.Contains(script.source, static line => line.message_key.Length > 0 || line.command is "PictureStory" or "Run");
        }
    }
}
