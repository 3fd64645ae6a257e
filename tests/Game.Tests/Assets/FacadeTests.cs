/*
 * Drives the game's own asset managers through start, reload, change of mode, download and
 * removal. Check supplies the version that a login server would name, and Server supplies the
 * files. A test moves to a new version by publishing it, answering with it and calling Reload.
 * Several tests spoil files in the store or on their way and expect either whole content or a
 * clear refusal.
 */
using System.IO.Compression;
using QV.AssetBundle;
using QV.Proxy;
using QV.Utility;
using Tarnwick;

namespace Game.Tests.Assets;

/// <summary>The game's access to its assets, from the version check on.</summary>
public sealed class FacadeTests : AssetTest
{
    /// <summary>Replaces the version check.</summary>
    sealed class Check : ProxyBase<Check>
    {
        /// <summary>
        /// The address is ContentServer.Root without its last part, so the platform folder has to
        /// be added by the code under test.
        /// </summary>
        public static void Answer(string version) =>
            Entry = new(
                new()
                {
                    action = new() { resource = "http://127.0.0.1/", resource_version = version },
                }
            );
    }

    AssetManager Game
    {
        get { return AssetManager.Instance; }
    }

    /// <summary>
    /// Each entry holds its own name as text, so a test can tell from the content which entry was
    /// unpacked. The inner using must end before ToArray, because a zip writes its directory on
    /// closing, and leaveOpen keeps the stream readable after that.
    /// </summary>
    static byte[] Archive(params string[] names)
    {
        using var bytes = new MemoryStream();
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var name in names)
                using (var entry = new StreamWriter(archive.CreateEntry(name).Open()))
                    entry.Write(name);
        return bytes.ToArray();
    }

    /// <summary>
    /// Publishes one archive and the list that says which sound lies under which entry. The entry
    /// "unused.acb" is not in the list, and "..\\..\\b.awb" has a name that points out of its
    /// folder. The name "0123_bgm" matters too, as its first part is expected as the folder of the
    /// unpacked sounds.
    /// </summary>
    void PublishSounds(string version)
    {
        SoundArchiveFile[] files =
        [
            new() { LoadPath = "bgm/a.acb", FileName = "in/a.acb" },
            new() { LoadPath = "b.acb", FileName = "b.acb" },
            new() { LoadPath = "b.awb", FileName = "..\\..\\b.awb" },
        ];
        Server
            .Add("Bgm", Archive("in/a.acb", "b.acb", "..\\..\\b.awb", "unused.acb"), isBundle: false, fileName: "0123_bgm")
            .Add(
                SoundArchiveItems.LoadPath,
                new SoundArchiveItems { items = [new() { FileName = "Bgm", list = files }] }.ToBytes(),
                isBundle: false
            )
            .Publish(version);
    }

    [Fact]
    public void The_shipped_store_is_used_only_when_it_is_whole_and_is_never_written_to()
    {
        // A served catalogue is loaded first, so that there is something to fall back on when the
        // shipped store is refused.
        Server.AddText("served", "A").Publish("1");
        Check.Answer("1");
        RunUntil(Game.Initialize());
        string store = AssetHooks.Instance.ShippedStore = Path.Combine(GameFiles.Folder.Root, "shipped");
        string files = Path.Combine(Directory.CreateDirectory(store).FullName, "asset");
        var catalog = new Catalog
        {
            Items =
            [
                new()
                {
                    LoadPath = "shipped",
                    FileName = "file",
                    Size = 4,
                    Hash = RuntimeUtility.BytesToMd5("good"u8.ToArray()),
                },
            ],
        };
        File.WriteAllBytes(Path.Combine(store, RuntimeConst.EncryptedCatalogFileName), catalog.ToBytes());
        Game.ChangeMode(AssetManager.Mode.Inner);
        // The catalogue alone is not enough: without its files the served one stays in use, and
        // the missing folder must not be created.
        Assert.Equal((true, false), (Game.ExistsInCatalog("served"), Directory.Exists(files)));

        Directory.CreateDirectory(files);
        string file = Path.Combine(files, "file");
        File.WriteAllText(file, "evil");
        Game.ChangeMode(AssetManager.Mode.Inner);
        Assert.True(Game.ExistsInCatalog("served"));

        File.WriteAllText(file, "good");
        // A stray file does not make the store incomplete. It also serves the count below: two
        // files left mean that neither this one nor the damaged one was removed.
        File.WriteAllText(Path.Combine(files, "other.part"), "");
        Game.ChangeMode(AssetManager.Mode.Inner);
        Assert.Equal((true, false), (Game.ExistsInCatalog("shipped"), Game.ExistsInCatalog("served")));
        File.WriteAllText(file, "evil");
        // The file was spoilt after the store had been accepted. Loading then gives null and
        // leaves the file as it is, where a downloaded file would be fetched again.
        Assert.Null(RunUntil(Game.LoadRawAssetImmediatelyAsync("shipped", withData: true, default)));
        Assert.Equal(2, Directory.GetFiles(files).Length);
        Game.ChangeMode(AssetManager.Mode.Remote);
        Assert.True(Game.ExistsInCatalog("served"));
    }

    [Fact]
    public void Whoever_waits_for_the_assets_gets_them_from_the_start_that_succeeds()
    {
        // The wait begins before any start. Nothing is published yet, so the first Initialize
        // fails, and the waiting task must outlast that failure and end with the second.
        var waiting = Game.WaitForInitialize();
        Check.Answer("1");
        Assert.ThrowsAny<Exception>(() => RunUntil(Game.Initialize()));
        Server.AddText("a", "A").Publish("1");
        RunUntil(Game.Initialize());
        RunUntil(waiting);
        Assert.Equal("A", RunUntil(Game.LoadAssetImmediatelyAsync<TextAsset>("a", default))!.Text);
        Assert.Null(RunUntil(Game.LoadAssetImmediatelyAsync<TextAsset>("b", default)));

        // The catalogue has grown: loaded assets stay, and the new one can be loaded.
        Server.AddText("b", "B").Publish("2");
        // The new version has to be answered before Reload, which would otherwise find version 1
        // again.
        Check.Answer("2");
        RunUntil(Game.Reload());
        Assert.Equal("B", RunUntil(Game.LoadAssetImmediatelyAsync<TextAsset>("b", default))!.Text);
        // This asset was loaded under the old catalogue. Giving it back without an error shows
        // that its use was still known after the reload.
        Game.UnloadAsset("a");
        App.Frame(0);
        Assert.DoesNotContain(Told, static line => line.StartsWith("Error") && line.Contains("Unload"));
    }

    [Fact]
    public void Sounds_come_out_of_their_archive_and_stay_in_the_store()
    {
        PublishSounds("1");
        Check.Answer("1");
        // The list of sounds cannot be fetched at first.
        Server.Trouble = static address => address.Contains("/Asset/") ? ContentServer.Cut() : null;
        RunUntil(Game.Initialize());
        RunUntil(() => Told.Any(static line => line.StartsWith("Error")));
        // Then it arrives damaged, which no sound waits out. The next one asks for it again.
        Server.Trouble = static address => address.Contains("/Asset/") ? new ByteArrayContent(new byte[100]) : null;
        RunUntil(SoundResourceManager.Instance.WaitForInitialize());
        // The errors so far were expected. They are cleared so that the check for errors further
        // down sees only later ones.
        Told.Clear();
        Server.Trouble = static _ => null;
        RunUntil(SoundResourceManager.Instance.WaitForInitialize());
        // The sound "bgm/a.acb" is known as "a", while those without a folder keep their full
        // names.
        Assert.Equal(["a", "b.acb", "b.awb"], SoundResourceManager.Instance.ArchiveItems.Keys.Order());
        // Both sounds lie in the same archive, so its size counts once.
        Assert.Equal(Game.CatalogItems!["Bgm"].Size, Game.GetDownloadSize("a", "b.acb"));
        foreach (var (path, content) in ((string, string)[])[("a", "in/a.acb"), ("b.awb", "..\\..\\b.awb")])
        {
            // Two loads of one sound run side by side and must agree on a single unpacked file.
            var other = Game.LoadRawAssetImmediatelyAsync(path, false, default);
            var sound = RunUntil(Game.LoadRawAssetImmediatelyAsync(path, false, default))!;
            Assert.Equal(sound.AbsolutePath, RunUntil(other)!.AbsolutePath);
            Assert.StartsWith(Path.Combine(Store, "0123"), sound.AbsolutePath);
            Assert.Equal(content, File.ReadAllText(sound.AbsolutePath));
            // Damaged files after a power failure: the sound and its archive.
            string archive = Path.Combine(Store, "0123_bgm");
            // Zeros of the same length keep the size right, so the damage shows only in the
            // content. With both files spoilt, the sound cannot be restored from the stored
            // archive, which has to be fetched again.
            File.WriteAllBytes(archive, new byte[new FileInfo(archive).Length]);
            File.WriteAllBytes(sound.AbsolutePath, new byte[content.Length]);
            RunUntil(Game.LoadRawAssetImmediatelyAsync(path, false, default));
            Assert.Equal(content, File.ReadAllText(sound.AbsolutePath));
        }

        // A damaged list is fetched again, and the sounds are still found.
        string list = Path.Combine(Store, Game.GetLoadAssets(SoundArchiveItems.LoadPath).Single().FileName);
        File.WriteAllBytes(list, new byte[new FileInfo(list).Length]);
        RunUntil(Game.Reload());
        RunUntil(SoundResourceManager.Instance.WaitForInitialize());
        Assert.DoesNotContain(Told, static line => line.StartsWith("Error"));

        // Removing one sound takes the whole folder 0123 with it, although "b.awb" was unpacked
        // there as well.
        RunUntil(Game.RemoveAssets(["a"]));
        Assert.DoesNotContain("0123", Stored);
        Assert.False(Game.HasDownloaded("a", withArchive: true));
    }

    [Fact]
    public void Who_loads_a_damaged_file_gets_it_whole()
    {
        Server.AddText("Image/x", "X").Publish("1");
        Check.Answer("1");
        RunUntil(Game.Initialize());
        RunUntil(Game.DownloadAssetAll([]));
        string file = Path.Combine(Store, Game.AllItems!.Single().FileName);
        // The length is kept, so a comparison of sizes would not notice the damage.
        File.WriteAllBytes(file, new byte[new FileInfo(file).Length]);
        Assert.Equal("X", RunUntil(Game.LoadAssetImmediatelyAsync<TextAsset>("Image/x", default))?.Text);
    }

    [Fact]
    public void Downloads_are_sized_counted_and_cleared()
    {
        Server.AddText("Image/x", "X").AddText("Image/y", "Y").AddText("ADV/z", "Z").Publish("1");
        Check.Answer("1");
        RunUntil(Game.Initialize());
        Assert.Single(Game.GetDownloadFolderAssets(["Image/"], "y"));
        // "ADV" names what is left out here, so both sides are the size of the two pictures.
        Assert.Equal(Game.GetAllDownloadSize("ADV"), Game.GetDownloadFoldersSize(["Image/"]));
        int arrived = 0;
        RunUntil(Game.DownloadAssetFolders(["Image/"], [], () => arrived++));
        App.Frame(0);
        var progress = SimpleDownloadProgressReceiver.Instance;
        Assert.Equal((2, 2, 2, 1f), (arrived, progress.TotalCount, progress.DownloadedCount, progress.Progress));
        // CatalogItems holds what is still to be downloaded. The two pictures have left it, and
        // clearing the store brings all three items back.
        Assert.Equal(["ADV/z"], Game.CatalogItems!.Keys);
        LocalPrefs.Instance.Set("FIRST_DOWNLOADED", true);
        RunUntil(Game.ClearDownloadedAllData());
        Assert.Equal(3, Game.CatalogItems!.Count);
        Assert.False(LocalPrefs.Instance.IsExist("FIRST_DOWNLOADED"));
    }
}
