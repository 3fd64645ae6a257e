/*
 * Turns a script text into a checked list of commands and tells which assets they need. Load
 * fetches the text and its define files, Parse hands them to the TextParser and rejects what
 * cannot be played, and GetPreloadAssets walks the finished commands. Faults found on this way
 * come out as ScenarioException with the script's path, and mostly with the line. Files are read
 * through AdvSceneController, which must be set up before Load is called.
 */
using QV.AssetBundle;
using QV.Story;
using Tarnwick;

namespace QV.ADV;

/// <summary>A loaded and parsed script.</summary>
public sealed record AdvScript(string Path, IReadOnlyList<CommandData> Commands, ScriptFaults Faults)
{
    const string DefineFolder = "ADV/Text/Defines";
    /// <summary>
    /// The parameters that LeavesAssets checks. A new parameter that holds a path has to be added
    /// here, or it goes unchecked.
    /// </summary>
    static readonly string[] PathKeys =
    [
        ScenarioExtensions.Path,
        ScenarioExtensions.LeftPath,
        ScenarioExtensions.RightPath,
        ScenarioExtensions.Emoticon,
        ScenarioExtensions.AudioCueSheet,
        ScenarioExtensions.MiniMapName,
    ];

    /// <exception cref="ScenarioException">The script is missing, malformed or empty, or names a path outside the assets.</exception>
    /// <param name="text">The script itself, when it is not to be read from the path.</param>
    public static async Task<AdvScript> Load(string path, string? text, CancellationToken token)
    {
        // A given text wins over the path, which then serves only for messages and as the record's
        // Path. A failed load gives null and so counts as a missing script.
        text ??= await Read(path, token) ?? throw new ScenarioException($"{path}: there is no such script");
        var imports = new Dictionary<string, string>();
        foreach (string name in TextParser.GetImportPaths(text).Distinct())
        {
            // Imports name a file of the catalogue's define folder; they are never made into a path.
            var file = Array.Find(
                AssetManager.Instance.GetLoadAssets(DefineFolder),
                item => System.IO.Path.GetFileNameWithoutExtension(item.AssetPath) == name
            );
            // A define file that is not found or not readable is left out without an error here;
            // Parse throws when the parser reports it as missing.
            if (file != null && await Read(file.LoadPath, token) is { } defines)
                imports[name] = defines;
        }
        return Parse(path, text, imports);
    }

    static AdvScript Parse(string path, string text, IReadOnlyDictionary<string, string> imports)
    {
        var parser = new TextParser();
        List<CommandData> commands;
        try
        {
            commands = parser.Parse(text, imports);
        }
        catch (ScriptParseException fault)
        {
            // Adds the path to the parser's line and reason, and keeps the parser's exception as
            // the cause.
            throw new ScenarioException($"{path}:{fault.Line}: {fault.Reason}", fault);
        }
        // A missing import drops the rest of the script, which must not pass for the whole story.
        if (parser.MissingImports is [var (line, name), ..])
            throw new ScenarioException($"{path}:{line}: there is no define file '{name}'");
        if (commands.Count == 0)
            throw new ScenarioException($"{path}: the script is empty");
        // Only the first offending command is reported.
        if (commands.Find(LeavesAssets) is { } command)
            throw new ScenarioException(command, $"{path}:{command.Line}: [{command.OriginalParameters}] names a path outside the assets");
        return new(path, commands, new(path));
    }

    /// <summary>The load paths and sound files that the commands will need.</summary>
    public IEnumerable<string> GetPreloadAssets(bool hasVoice)
    {
        // Local models are not part of the download. This runs as an iterator, so the setting is
        // read when the result is enumerated, and duplicates are left to the caller.
        bool hasModels = !StoryDataController.Instance.IsLocalAnim2D;
        foreach (var command in Commands)
        {
            if (hasModels && Is(command, "anim2dCharacter"))
                yield return AssetDataLoad.FormatAnim2dPath(
                    Anim2dCharacterModel.GetCharaMasterId(command),
                    Anim2dCharacterModel.GetCostumeType(command)
                );
            else if (hasModels && Is(command, "anim2dMobCharacter"))
                yield return AssetDataLoad.FormatAnim2dPath(Anim2dCharacterModel.GetMobCharaMasterId(command), 1);
            if (command.HasPath())
                yield return AssetDataLoad.GetAdvSpritePath(command.GetPath());
            foreach (string asset in AdvOverlays.GetPreloadAssets(command))
                yield return asset;
            // The cue sheet comes last in the loop, so skipping here loses none of the command's
            // other assets.
            if (!command.HasCueSheet())
                continue;
            // Music needs two files: the cue sheet "bgm" gives "bgm.acb" and "bgm.awb". Other
            // sheets are passed on by name, and without voice only those of "se" are.
            if (Is(command, "music"))
            {
                yield return command.GetCueSheet() + ".acb";
                yield return command.GetCueSheet() + ".awb";
            }
            else if (hasVoice || Is(command, "se"))
                yield return command.GetCueSheet();
        }
    }

    /// <summary>
    /// Ignores case, so "Music" and "music" are the same command.
    /// </summary>
    static bool Is(CommandData command, string keyword) => command.Name.Equals(keyword, StringComparison.OrdinalIgnoreCase);

    static async Task<string?> Read(string path, CancellationToken token) =>
        (await AdvSceneController.Instance!.LoadAssetAsyncLoadAssetAsync<TextAsset>(path, token))?.Text;

    /// <summary>
    /// True for a path that starts with a slash or backslash, holds a colon, or has ".." as a whole
    /// segment. "a/../b" is caught, while "a/..b" passes because its segment is only similar.
    /// </summary>
    static bool LeavesAssets(CommandData command) =>
        PathKeys.Any(key =>
            command.Parameters.TryGetValue(key, out string? path)
            && (path is ['/' or '\\', ..] || path.Contains(':') || path.Split('/', '\\').Contains(".."))
        );
}
