/*
 * Tests the whole path of the master tables, from the files on a fake server through the cache on
 * the device to the rows in DatabaseManager. The constructor publishes four tables and runs the
 * version check, which tells the game where to download. A test then damages, removes or changes
 * files, calls Load, and compares the rows and the number of requests heard. RestartGame forgets
 * what is in memory but keeps the cache, which shows what is really fetched again.
 */
using System.IO.Compression;
using System.Text;
using Game.Tests.Net;
using QV.Master.Database;
using QV.MasterData;
using QV.Proxy;
using QV.Utility;

namespace Game.Tests.MasterData;

/// <summary>Loading master tables from a server that publishes, changes, damages and loses them.</summary>
public sealed class MasterDataTests : NetTest
{
    /// <summary>
    /// The plain JSON of each table by its key. A change here reaches the server only with the next
    /// Publish.
    /// </summary>
    readonly Dictionary<string, byte[]> tables = [];

    public MasterDataTests()
    {
        Table("m_c_text", """[{"id":1,"text_key":"A","text_value":"始め"},{"id":2,"text_key":"B","text_value":":,}"}]""");
        // The missing values are part of the test: this row must load with type 0. The text ":,}"
        // in the table above looks alike but sits inside quotes and must stay untouched.
        Table("m_item", """[{"id":7,"type":,"name":"本","deleted_at":}]""");
        Table("m_card", """[{"id":101,"name":"朝練","rarity":4}]""");
        Table("m_route", "[]");
        Publish();
        // The address ends in two slashes, yet the requested paths must still match the keys of
        // Server.Files.
        Server.On("version/check", """{"common":{"code":0},"action":{"master":"https://master.test//"}}""");
        CheckVersion();
    }

    void Table(string key, string json) => tables[key] = Encoding.UTF8.GetBytes(json);

    /// <summary>Gives the path of a table's file.</summary>
    string Publish(string? file = null)
    {
        // Refills the server from scratch, which also undoes damage done by a test. So get a path
        // from here first and damage the file afterwards.
        Server.Files.Clear();
        foreach (var (path, content) in MasterFiles.Publish(tables, new(GameFiles.Secrets)))
            Server.Files[path] = content;
        // Publishes the one table alone and takes the first path, which relies on the table's file
        // coming before the others.
        return file == null ? "" : MasterFiles.Publish([new(file, tables[file])], new(GameFiles.Secrets)).Keys.First();
    }

    void CheckVersion() => RunUntil(LoginProxy.Instance.VersionCheck("1", default));

    void RestartGame()
    {
        Restart();
        // The address comes from the version check, so it is needed again before a load. Clearing
        // Heard afterwards lets the counts start at this restart.
        CheckVersion();
        Server.Heard.Clear();
    }

    /// <summary>Runs frames until the loading ends; time passes only while no request is under way.</summary>
    Exception? Load(Func<Task>? load = null)
    {
        var loading = (load ?? LoadAll)();
        // The limit is real time, so a hanging load fails the test after a minute. Game time
        // stands still while jobs run, so a slow computer cannot set off the game's own time
        // limits; with no job it moves by 0.2 seconds to get through waits.
        for (var limit = DateTime.UtcNow.AddSeconds(60); !loading.IsCompleted; App.Frame(App.Jobs.Count == 0 ? 0.2 : 0))
        {
            Assert.True(DateTime.UtcNow < limit, "the loading does not end");
            App.Posts.WaitForPost(TimeSpan.FromMilliseconds(1));
        }
        // A load must take its progress handlers off again, whether it worked or failed.
        Assert.Empty(MasterDataDB.DownloadProgressHandler);
        return loading.Exception?.InnerException;
    }

    static async Task LoadAll()
    {
        await MasterDataDB.Initialize();
        await MasterDataDB.InitializeDataBase();
    }

    /// <summary>
    /// Counts the calls without a JSON text, which are the downloads.
    /// </summary>
    int Requests => Server.Heard.Count(call => call.Json == "");

    static string Rows =>
        string.Join(
            ' ',
            DatabaseManager
                .Instance.CTextMasterTable.Rows.Select(row => row.TextValue)
                .Concat(DatabaseManager.Instance.ItemMasterTable.Rows.Select(row => $"{row.Name}{row.Type}"))
                .Concat(DatabaseManager.Instance.CardMasterTable.Rows.Select(row => row.Name))
        );

    /// <summary>
    /// The order is that of Rows: texts, then items with their type, then cards. m_route is empty
    /// and adds nothing.
    /// </summary>
    const string All = "始め :,} 本0 朝練";

    [Fact]
    public void Tables_are_downloaded_once_and_again_when_they_change()
    {
        Assert.Null(Load());
        Assert.Equal(All, Rows);
        Assert.True(MasterDataDB.IsMasterCommonLoaded && MasterDataDB.IsMasterDataLoaded);

        RestartGame();
        Assert.Null(Load());
        // The single request is the catalogue; the unchanged tables come from the device.
        Assert.Equal((All, 1), (Rows, Requests));

        var card = DatabaseManager.Instance.CardMasterTable.FindById(101);
        // A database that is already open is kept: the row must be the same object, not an equal
        // one.
        Assert.Null(Load(MasterDataDB.InitializeDataBase));
        Assert.Same(card, DatabaseManager.Instance.CardMasterTable.FindById(101));

        Table("m_card", """[{"id":101,"name":"夕練"}]""");
        tables.Remove("m_item");
        Publish();
        Assert.Null(Load(MasterDataDB.Reload));
        // One of the 3 requests is from the restart, so the reload made 2. The removed table also
        // loses its rows and its place in the cache.
        Assert.Equal(("始め :,} 夕練", 3), (Rows, Requests));
        Assert.False(LocalPrefs.GetInstance("DB").IsExist("m_item"));
        Assert.Equal(0, MasterDataDB.GetDownloadDataCount());
    }

    [Fact]
    public void A_damaged_entry_of_the_archive_costs_only_its_own_table()
    {
        using var bytes = new MemoryStream();
        // The good archive is copied first, and only then changed and put back, because Publish
        // replaces the files on the server.
        bytes.Write(Server.Files[MasterFiles.ArchivePath]);
        string damaged = Publish("m_item");
        // The archive writes its changes when it is disposed, so the bytes may be taken only after
        // this block. The entry name is the path without its leading slash.
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Update, leaveOpen: true))
        using (var entry = archive.GetEntry(damaged[1..])!.Open())
            entry.SetLength(entry.Length - 1);
        Server.Files[MasterFiles.ArchivePath] = bytes.ToArray();
        Assert.Null(Load());
        Assert.Equal(All, Rows);
        Assert.Contains(Server.Heard, call => call.Path.EndsWith(damaged, StringComparison.Ordinal));
        // The table that follows it in the archive is not fetched.
        string next = Publish("m_card");
        Assert.DoesNotContain(Server.Heard, call => call.Path.EndsWith(next, StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("archive cut short")]
    [InlineData("no archive")]
    [InlineData("catalogue lost")]
    [InlineData("catalogue empty")]
    [InlineData("cached table damaged")]
    [InlineData("address without answer")]
    public void What_is_on_the_device_or_elsewhere_replaces_what_fails(string fault)
    {
        // The first two faults hit an empty device, where the tables must come one by one. The
        // others need a good load first, so that the device has something to fall back on.
        if (fault == "archive cut short")
            Server.Files[MasterFiles.ArchivePath] = Server.Files[MasterFiles.ArchivePath][..^40];
        else if (fault == "no archive")
            Server.Files.Remove(MasterFiles.ArchivePath);
        else
        {
            Assert.Null(Load());
            var cipher = new MasterCipher(GameFiles.Secrets);
            if (fault == "catalogue lost")
                Server.Files.Remove(MasterFiles.CatalogPath);
            if (fault == "catalogue empty")
                Server.Files[MasterFiles.CatalogPath] = cipher.Encrypt("\n"u8);
            if (fault == "address without answer")
                Server.Files.Clear();
            if (fault == "cached table damaged")
            {
                // Only the text is cut while its version stays, so the damage shows up when the
                // rows are read, not when versions are compared.
                LocalPrefs.GetInstance("DB").Set("m_card", """[{"id":101,"na""");
            }
            RestartGame();
        }
        Assert.Null(Load());
        Assert.Equal(All, Rows);
        Assert.Equal(4, LocalPrefs.GetInstance("DB").Keys.Count(key => key.StartsWith("VERSION_", StringComparison.Ordinal)));
    }

    [Theory]
    [InlineData("m_c_text", false, 4), InlineData("m_card", true, 3)]
    public void A_failed_loading_ends_and_goes_on_where_it_stood(string table, bool isCommonLoaded, int requestsLeft)
    {
        string path = Publish(table);
        // Without the archive the table has to come from its own file, which is the damaged one.
        Server.Files.Remove(MasterFiles.ArchivePath);
        // Cut at a whole block, a cipher text may still decipher; the rows then do not read.
        Server.Files[path] = new MasterCipher(GameFiles.Secrets).Encrypt(tables[table].AsSpan(0, tables[table].Length - 5));
        Assert.IsType<MasterDataException>(Load());
        Assert.Equal(
            (isCommonLoaded, false, false),
            (MasterDataDB.IsMasterCommonLoaded, MasterDataDB.IsMasterDataLoaded, MasterDataDB.IsLoading)
        );
        Assert.NotNull(MasterDataDB.Failure);
        // A table that does not read must not be cached, or the next try would take it from the
        // device again.
        Assert.False(LocalPrefs.GetInstance("DB").IsExist(table));

        Publish();
        Server.Heard.Clear();
        Assert.Null(Load(MasterDataDB.Reload));
        // What was loaded before the failure is not fetched again: a failure at m_card leaves 3
        // requests, one at m_c_text leaves 4.
        Assert.Equal((All, null, requestsLeft), (Rows, MasterDataDB.Failure, Requests));
    }

    [Theory]
    [InlineData("catalogue", 4, true), InlineData("archive", 4, true), InlineData("m_card", 4, true), InlineData("m_card", 5, false)]
    public void A_download_that_times_out_has_five_tries(string file, int timeOuts, bool isLoaded)
    {
        string path = file switch
        {
            "catalogue" => MasterFiles.CatalogPath,
            "archive" => MasterFiles.ArchivePath,
            _ => Publish(file),
        };
        if (file == "m_card")
            Server.Files.Remove(MasterFiles.ArchivePath);
        // The path answers with this many time-outs before it works. After 4 the fifth try
        // succeeds; after 5 the loading gives up without a sixth, so both cases count 5 requests.
        Server.TimeOuts[path] = timeOuts;
        Assert.Equal(isLoaded, Load() == null);
        Assert.Equal(5, Server.Heard.Count(call => call.Path == path));
    }

    [Fact]
    public void A_catalogue_that_does_not_decipher_ends_the_loading_at_once()
    {
        // 17 bytes cannot be a whole number of cipher blocks. Unlike a time-out this is not tried
        // again, so a single request is heard.
        Server.Files[MasterFiles.CatalogPath] = new byte[17];
        Assert.IsType<MasterDataException>(Load());
        Assert.Equal(1, Requests);
        Publish();
        Assert.Null(Load());
        Assert.Equal(All, Rows);
    }

    [Fact]
    public void Without_anything_the_first_start_fails_and_the_next_try_works()
    {
        // The device is empty too, so nothing can replace the missing files. The failure must not
        // stick: the next Load starts afresh.
        Server.Files.Clear();
        Assert.IsType<MasterDataException>(Load());
        Publish();
        Assert.Null(Load());
        Assert.Equal(All, Rows);
    }

    [Fact]
    public void A_second_call_waits_for_the_loading_that_runs()
    {
        // Both calls start before a frame runs. The second must join the first, or the catalogue
        // would be requested twice.
        Assert.Null(Load(() => Task.WhenAll(MasterDataDB.Initialize(), MasterDataDB.Initialize())));
        Assert.Equal(1, Server.Heard.Count(call => call.Path == MasterFiles.CatalogPath));
    }
}
