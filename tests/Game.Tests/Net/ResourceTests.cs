/*
 * Checks how asset bundles are downloaded, cached, loaded and released. Offer puts a file on the
 * fake server and returns the matching list entry; tests register such entries with UResources and
 * then load assets by path. To cause a fault, they change the served bytes after the offer or
 * offer bytes that cannot be read. A manifest, itself a bundle, adds what a bundle needs and which
 * version of it counts.
 */
using System.Security.Cryptography;
using QV.Sound;
using Tarnwick;
using Tollbeck;
using static Tollbeck.AssetData;

namespace Game.Tests.Net;

public sealed class ResourceTests : NetTest
{
    readonly CancellationToken token = CancellationToken.None;

    /// <summary>
    /// Runs after the base constructor, so the game is already started. The address ends in the
    /// same /files/ under which Offer stores its bytes.
    /// </summary>
    public ResourceTests() => UResources.Initialize("https://game.test/files/");

    /// <summary>A file on the server, and its entry in the list of assets.</summary>
    AssetData Offer(string name, byte[] bytes, AssetData.Type type = AssetData.Type.CompressedAssetBundle, params string[] paths)
    {
        // The hash is the MD5 of the bytes in lower-case hex. It stays as it is when a test later
        // puts other bytes on the server.
        string hash = Convert.ToHexStringLower(MD5.HashData(bytes));
        Server.Files[$"/files/{name}"] = bytes;
        return new()
        {
            AssetType = type,
            BundleName = name,
            FileName = name,
            Hash = hash,
            Size = bytes.Length,
            DownloadFileInfo = new() { Path = name, Hash = hash },
            ContentsList = [.. paths.Select(static path => new Contents { ResourcePath = path, AssetName = path })],
        };
    }

    /// <summary>
    /// Builds a bundle in which the asset "one" holds "text of one", so a loaded text tells which
    /// asset it came from.
    /// </summary>
    static byte[] Texts(params string[] names)
    {
        var bundle = new BundleWriter();
        foreach (string name in names)
            bundle.Text(name, $"text of {name}");
        return bundle.ToBytes();
    }

    [Fact]
    public void Bundles_live_as_long_as_somebody_holds_them_and_bring_what_they_need()
    {
        // Each line of the manifest names a bundle and what it needs: a needs b, and c needs d.
        var manifest = Offer(
            "manifest",
            new BundleWriter().Text(UResources.MANIFEST_BUNDLENAME, "a b\nc d").ToBytes(),
            AssetData.Type.AssetBundleManifest
        );
        AssetData a = Offer("a", Texts("one"), paths: "one");
        // This entry lists "one" as well, but its bundle does not contain it, so that text can
        // only come from a.
        AssetData b = Offer("b", Texts("two"), paths: ["two", "one"]);
        AssetData c = Offer("c", Texts("three"), paths: "three");
        // These bytes are no bundle, but they match their own hash. The download therefore
        // succeeds, and the fault shows when c is loaded.
        AssetData d = Offer("d", [1, 2, 3]);
        UResources.RegistAssetData(a, b, c, d);
        Assert.True(RunUntil(UResources.DownloadAndCacheAssetList([a, b, c, d], null, token)));
        var loading = UResources.LoadManifest(manifest, token);
        RunUntil(() => loading.IsCompleted);
        Assert.True(UResources.IsAssetBundleManifestLoaded);
        Assert.Equal("text of one", RunUntil(UResources.LoadAsync<TextAsset>("one", token))!.Text);
        Assert.Equal("text of one", RunUntil(UResources.LoadAsync<TextAsset>("one", token, unloadAssetBundle: true))!.Text);
        // Two loads have taken hold of a, and the second has let go again. One hold is left, which
        // keeps both a and the b it needs.
        Assert.NotNull(UResources.GetLoadedAssetBundle("b"));
        UResources.UnloadAssetBundle("a");
        // Releasing the last hold on a also releases b. The expression is null only if both are
        // gone.
        Assert.Null(UResources.GetLoadedAssetBundle("a") ?? UResources.GetLoadedAssetBundle("b"));
        // An asset that needs a damaged bundle returns nothing, and its wait ends.
        Assert.Null(RunUntil(UResources.LoadAsync<TextAsset>("three", token)));
        // The bundle c was fine itself, but it must not stay loaded after the bundle it needs has
        // failed.
        Assert.Null(UResources.GetLoadedAssetBundle("c"));
    }

    [Fact]
    public void A_usual_bundle_comes_by_itself_and_always_answers()
    {
        // The three bytes are no readable picture, so loading it must answer with nothing.
        byte[] bundle = new BundleWriter().Text("text", "new").Add("picture", EntryKind.Picture, new byte[3]).ToBytes();
        var asset = Offer("usual", bundle, AssetData.Type.DefaultAssetBundle, "text", "picture");
        // An older version lies in the cache under the same name. The expected text "new" shows
        // that it is replaced and not used.
        FileAccessor.SaveBytes(Path.Combine(UResources.AssetCacheDirectory, "usual"), Texts("text"));
        // The second entry has the default type of Offer and is never downloaded here. Its load
        // does not fetch it but answers with null.
        UResources.RegistAssetData(asset, Offer("plain", bundle, paths: "plain"));
        var told = new List<string>();
        UResources.Load<TextAsset>("text", (path, text) => told.Add($"{path} {text?.Text}"), unloadAssetBundle: true);
        // Waiting for each answer before the next load fixes the order in the list.
        RunUntil(() => told.Count == 1);
        Assert.Null(UResources.GetLoadedAssetBundle("usual"));
        UResources.Load<Sprite>("picture", (path, sprite) => told.Add($"{path} {sprite}"));
        RunUntil(() => told.Count == 2);
        UResources.Load<TextAsset>("plain", (path, text) => told.Add($"{path} {text}"));
        RunUntil(() => told.Count == 3);
        // The two entries that end in a space are callbacks that came with null.
        Assert.Equal(["text new", "picture ", "plain "], told);
    }

    [Fact]
    public void The_manifest_tells_which_version_of_a_usual_bundle_counts()
    {
        byte[] fresh = Texts("text", "more");
        // The entry promises "more", but the served bundle does not have it yet, so the first load
        // finds nothing.
        var asset = Offer("usual", Texts("text"), AssetData.Type.DefaultAssetBundle, "more");
        UResources.RegistAssetData(asset);
        Assert.Null(RunUntil(UResources.LoadAsync<TextAsset>("more", token, unloadAssetBundle: true)));
        // Without a manifest there is no known version, which is shown as 32 zeros.
        Assert.Equal(new('0', 32), UResources.GetAssetBundleHash("usual"));

        Server.Files["/files/usual"] = fresh;
        string hash = Convert.ToHexStringLower(MD5.HashData(fresh));
        // A hash after # gives the version of a bundle. A line without one, such as "other", keeps
        // the zeros.
        byte[] list = new BundleWriter().Text(UResources.MANIFEST_BUNDLENAME, $"usual #{hash}\nother").ToBytes();
        var loading = UResources.LoadManifest(Offer("manifest", list, AssetData.Type.AssetBundleManifest), token);
        RunUntil(() => loading.IsCompleted);
        Assert.Equal((hash, new('0', 32)), (UResources.GetAssetBundleHash("usual"), UResources.GetAssetBundleHash("other")));
        // The cached file still matches the hash in its list entry, but the manifest's hash takes
        // precedence and makes it outdated. The next load fetches the new version.
        Assert.False(UResources.CheckCachedAsset(asset, simpleCheck: true));
        Assert.Equal("text of more", RunUntil(UResources.LoadAsync<TextAsset>("more", token))!.Text);
        Assert.True(UResources.CheckCachedAsset(asset, simpleCheck: true));
    }

    [Fact]
    public void A_bundle_may_hold_sounds()
    {
        // The reader must be registered before the bundle is loaded, because it turns the sound
        // entry into a clip.
        PlainSoundReader.Register(AssetReaders.Instance);
        byte[] bundle = new BundleWriter()
            .Add("whistle", EntryKind.Sound, "sheet Plain Se\ncue whistle effect whistle"u8.ToArray())
            .ToBytes();
        UResources.RegistAssetData(Offer("sounds", bundle, AssetData.Type.DefaultAssetBundle, "whistle"));
        var clip = RunUntil(UResources.LoadAsync<Tollbeck.Sound.AudioClip>("whistle", token))!;
        Assert.Equal("whistle", clip.Name);
        Assert.True(RunUntil(clip.Make()).Length > 0);
    }

    [Fact]
    public void A_download_asks_after_each_error_and_stores_only_what_was_announced()
    {
        AssetData good = Offer("good", [1, 2]);
        AssetData torn = Offer("torn", [3, 4], AssetData.Type.BinaryData);
        // The name leads out of the cache folder, so this file must not be stored.
        AssetData thief = Offer("../thief", [5]);
        // One byte is served where the entry announces two.
        Server.Files["/files/torn"] = [3];
        var told = new List<string>();
        var events = new DownloadAssetEvent
        {
            OnDownloadOne = (count, total) => told.Add($"{count}/{total}"),
            OnError = (type, asset, sizes) =>
            {
                told.Add($"{type} {asset?.BundleName}");
                // The first error finds the one-byte file, repairs it and asks for another try. At
                // the later error the file already has two bytes, so the answer is false and the
                // download gives up.
                bool isFirst = Server.Files["/files/torn"].Length == 1;
                Server.Files["/files/torn"] = [3, 4];
                return Task.FromResult(isFirst && sizes == null);
            },
        };
        Assert.False(RunUntil(UResources.DownloadAndCacheAssetList([good, good, torn, thief], events, token)));
        // The file given twice counts once, so the total is 3. The count is told at the start and
        // after each stored file: good makes 1, torn fails once and then makes 2, and the last
        // file fails for good.
        Assert.Equal("0/3 1/3 DownloadError torn 2/3 DownloadError ../thief", string.Join(' ', told));
        Assert.Equal(["good", "torn"], Directory.GetFiles(UResources.AssetCacheDirectory).Select(Path.GetFileName).Order());

        Assert.Equal([thief], RunUntil(UResources.CheckCachedAssetList([good, torn, thief], simpleCheck: false, token)));
        // Only the files of the given entries stay in the cache, so torn is removed.
        UResources.ClearUnusedCache([good]);
        Assert.True(UResources.CheckCachedAsset(good, simpleCheck: true) && !UResources.CheckCachedAsset(torn, simpleCheck: true));
        told.Clear();
        // The sizes add up to about 21 terabytes, far beyond an int, so a sum in that type would
        // overflow. The shortage is reported once, without an asset, and no file is counted before
        // it.
        var huge = Enumerable.Range(0, 10000).Select(static i => new AssetData { Size = int.MaxValue }).ToArray();
        Assert.False(RunUntil(UResources.DownloadAndCacheAssetList(huge, events, token)));
        Assert.Equal(["DiskSizeShortage "], told);
        // This name would make the parent folder the cache.
        Assert.Throws<TollbeckException>(() => UResources.CacheDirectoryName = "..");
    }
}
