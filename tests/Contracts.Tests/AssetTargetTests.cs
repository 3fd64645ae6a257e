/*
 * Builds a small project folder on disk for each test case, writes the two lists that
 * AssetTargetFactory reads, and compares the targets it returns. Find does all of this and gives
 * null when the factory refuses the bundle list. What the factory has to say is gathered in told.
 */
using QV.AssetBundle;
using Tarnwick;

namespace Contracts.Tests;

/// <summary>Which files of a hand-made folder belong to the catalogue, and their names in it.</summary>
public sealed class AssetTargetTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each case, so no case sees the files or messages of another.
    /// </summary>
    readonly DirectoryInfo root = Directory.CreateTempSubdirectory("targets");
    readonly List<string> told = [];

    List<AssetTarget>? Find(string bundles, string raw, params string[] files)
    {
        // The extra file x makes sure that the folder for the lists exists before they are
        // written.
        foreach (var file in files.Prepend("Assets/Application/AssetBundleCatalog/x"))
        {
            var path = Path.Combine(root.FullName, file);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, "");
        }
        var lists = Path.Combine(root.FullName, "Assets/Application/AssetBundleCatalog");
        File.WriteAllText(Path.Combine(lists, "m_tarnwick_assets_extension_v3.json"), bundles);
        File.WriteAllText(Path.Combine(lists, "m_tarnwick_raw_assets.json"), raw);
        var factory = new AssetTargetFactory(Path.Combine(root.FullName, "Assets"), told.Add);
        // The raw list is asked for only once the bundle list has been accepted.
        return factory.GetAssetBundleTargets() is { } targets ? [.. targets, .. factory.GetRawAssetTargets()] : null;
    }

    [Fact]
    public void Lists_choose_folders_and_names()
    {
        var found = Find(
            """[{"folder":"Assets/Bundles","path":"Card/*","pattern":"*"},{"folder":"Assets/Bundles","path":"Card","pattern":"*.PNG"}]""",
            """[{"folder":"","path":"Sound","pattern":"Voice/*.acb"},{"folder":"Plain","path":"","pattern":"*.bin"},{"folder":"Plain","path":"whole","pattern":"*"},{"folder":"None","path":"","pattern":"*"}]""",
            "Assets/Bundles/Card/a.PNG",
            "Assets/Bundles/Card/notes.md",
            "Assets/Bundles/Card/deep/b.txt",
            "Assets/Sound/Voice/v.ja.acb",
            "Plain/p.1.bin",
            "Plain/whole/w.bin"
        );
        // Bundle names keep the ending, in small letters after an underscore. Raw names lose what
        // the pattern spells out, and v.ja.acb its language too; under the bare pattern * w.bin
        // stays whole.
        Assert.Equal(
            [
                new("Card/deep/b_txt", "Assets/Bundles/Card/deep/b.txt", 0),
                new("Card/a_png", "Assets/Bundles/Card/a.PNG", 0),
                new("Voice/v", "Assets/Sound/Voice/v.ja.acb", 0),
                new("p.1", "Plain/p.1.bin", 2),
                new("w.bin", "Plain/whole/w.bin", 2),
            ],
            found
        );
        Assert.Empty(told);
    }

    /// <summary>
    /// In the first list both files would be called a/x_txt, and this clash takes three lines to
    /// tell. A missing folder takes one.
    /// </summary>
    [Theory]
    [InlineData("""[{"folder":"Assets","path":"a","pattern":"*"},{"folder":"Assets/b","path":"a","pattern":"*"}]""", 3)]
    [InlineData("""[{"folder":"Missing","path":"a","pattern":"*"}]""", 1)]
    public void Doubtful_lists_give_nothing_and_are_told(string list, int lines)
    {
        Assert.Null(Find(list, "[]", "Assets/a/x.txt", "Assets/b/a/x.txt"));
        Assert.Equal(lines, told.Count);
    }

    public void Dispose() => root.Delete(recursive: true);
}
