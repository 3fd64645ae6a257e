/*
 * Packs the cuts of a chain from their text files and puts a new controller for each into the
 * player's cache, under the name of the asset it replaces. CutsPage calls Build before it plays
 * the chain.
 */
using Art.Cuts;
using QV.Contracts;
using QV.CutScene;

namespace QV.Tools;

/// <summary>Replaces loaded cuts by the current versions of their source files.</summary>
static class CutsOnDisk
{
    static string Folder => Path.Combine(DataFolder.Checkout() ?? AppContext.BaseDirectory, "content", "cuts");

    /// <summary>Reads the source files again. Throws <see cref="FormatException"/> if they contain an error.</summary>
    /// <param name="chain">As for <see cref="DebugCutScenePlayer.Play"/>.</param>
    public static void Build(CutScenePlayer player, string chain)
    {
        var library = new CutLibrary(Directory.GetFiles(Folder, "*.txt").Order().Select(File.ReadAllText));
        // ToArray makes the parsing and the search for names finish here, so an error is thrown
        // before the player is stopped and its cache released. Distinct builds a repeated cut
        // once.
        var cuts = chain
            .Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Distinct()
            .Select(id => (Cut: Cut.Parse(library.Pack(library.CutOf(id, player.GeneratorManager.LeagueType))), Name: NameOf(player, id)))
            .ToArray();
        player.Stop();
        player.CutCache.ReleaseInstance();
        foreach (var (cut, name) in cuts)
        {
            var controller = CutTemplate.Make(cut).Add(new CutMotionController());
            controller.Initialize(isSetActive: true);
            player.GetDirector().Object.AddChild(controller);
            player.CutCache.AddCutMotionController(name, controller);
        }
    }

    /// <summary>
    /// The message of this exception becomes the title in CutsPage.
    /// </summary>
    static string NameOf(CutScenePlayer player, string id) =>
        player.Loader.AssetOf(DebugCutScenePlayer.Chain(id).CutMotionList[0]).Name is { Length: > 0 } name
            ? name
            : throw new FormatException($"The world gets the cut '{id}' at the next start");
}
