/*
 * Turns the targets that three factories find in the "Assets" tree into world files. List merges
 * them, and Ships names the load paths of the streaming ones. Both go through FilesOf, which calls
 * File for each target, and bundles are packed by Pack.
 */
using QV.AssetBundle;
using Tarnwick;

namespace QV.World;

/// <summary>
/// Packs hand-made files: those in the content's folder "Assets" that its lists name. Pictures become sprites, a ".template" names its
/// factory in the first line, everything else is text.
/// </summary>
static class TreePart
{
    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        string tree = TreeOf(world);
        WorldFile[] served = [.. FilesOf(new AssetTargetFactory(tree, Fail)), .. FilesOf(new ScenarioAssetTargetFactory(tree, Fail))];
        // A file in both kinds of list appears once, as a served one without the mark; only files
        // that just the streaming lists name are shipped only. These are read when the result is
        // enumerated, the served ones at once.
        return served.Concat(
            FilesOf(new StreamingAssetTargetFactory(tree, Fail))
                .ExceptBy(served.Select(static file => file.LoadPath), static file => file.LoadPath)
                .Select(static file => file with { IsShippedOnly = true })
        );
    }

    /// <summary>The files that the streaming lists name are shipped with the game.</summary>
    public static IEnumerable<string> Ships(WorldContext world) =>
        FilesOf(new StreamingAssetTargetFactory(TreeOf(world), Fail)).Select(static file => file.LoadPath);

    static string TreeOf(WorldContext world) => Path.Combine(world.ContentFolder, "Assets");

    /// <summary>
    /// A factory without lists is not asked for targets, and null bundle targets count as none.
    /// </summary>
    static IEnumerable<WorldFile> FilesOf(AssetTargetFactoryBase factory) =>
        !factory.HasLists
            ? []
            : (factory.GetAssetBundleTargets() ?? [])
                .Select(target => File(factory.Root, target, isBundle: true))
                .Concat(factory.GetRawAssetTargets().Select(target => File(factory.Root, target, isBundle: false)));

    /// <summary>
    /// Throws, so a factory that reports a problem ends the listing.
    /// </summary>
    static void Fail(string reason) => throw new ContentException("Assets", 0, reason);

    static WorldFile File(string root, AssetTarget target, bool isBundle)
    {
        // Read while listing, so the recipe's MD5 and the later content come from the same bytes.
        var bytes = System.IO.File.ReadAllBytes(Path.Combine(root, target.AssetPath));
        return new(target.AssetPath, () => isBundle ? Pack(target.AssetPath, bytes) : bytes)
        {
            LoadPath = target.LoadPath,
            IsBundle = isBundle,
            Recipe = RuntimeUtility.BytesToMd5(bytes),
            EncryptionType = target.EncryptionType,
        };
    }

    static byte[] Pack(string path, byte[] bytes)
    {
        // The extension's case does not matter: "A.PNG" is a picture too.
        var kind = Path.GetExtension(path).ToLowerInvariant() switch
        {
            ".png" or ".jpg" or ".webp" => EntryKind.Picture,
            ".template" => EntryKind.Template,
            _ => EntryKind.Text,
        };
        return new BundleWriter().Add(path, kind, kind == EntryKind.Picture ? new PictureContent(bytes).ToBytes() : bytes).ToBytes();
    }
}
