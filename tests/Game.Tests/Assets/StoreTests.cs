/*
 * Drives the asset store against a content server run by the test and checks what is left on disk
 * and in the catalogue after failures, restarts, updates and deletions. Typically a test publishes
 * a catalogue, installs it and then sets the server's Trouble hook, which throws to fail a request
 * or returns null to have it answered normally. Install comes before the hook, since it needs the
 * server too. Restart stands for the next start of the game, and TextOf loads a text to show that
 * the store works.
 */
using QV;
using QV.AssetBundle.Downloader;
using Tarnwick;

namespace Game.Tests.Assets;

/// <summary>After any failure, the wait ends, the store stays intact, and the next start repairs it.</summary>
public sealed class StoreTests : AssetTest
{
    const string First = "first";
    const string Second = "second";

    /// <summary>
    /// Runs the load to its end, so a failed load throws here and the tests can catch it around
    /// this call.
    /// </summary>
    string? TextOf(string loadPath) => RunUntil(Assets.LoadImmediatelyAsync<TextAsset>(loadPath, default))?.Text;

    public enum Trouble
    {
        CutConnection,
        StoppedServer,
        DiskRefuses,
        DamagedFile,
        ShortFile,
        LostFile,
    }

    [Theory]
    [InlineData(Trouble.CutConnection), InlineData(Trouble.StoppedServer), InlineData(Trouble.DiskRefuses)]
    [InlineData(Trouble.DamagedFile), InlineData(Trouble.ShortFile), InlineData(Trouble.LostFile)]
    public void Trouble_ends_the_load_and_the_next_start_mends_it(Trouble trouble)
    {
        // Second names First as something it needs, so loading Second alone stores two files, as
        // the count at the end expects. Last() below picks the file of Second.
        Server.AddText(First, "one").AddText(Second, "two", First).Publish("1");
        Install("1");
        string file = Assets.GetStorePath(Assets.AllCatalogItems.Last().FileName);
        int served = 0;
        if (trouble is Trouble.DamagedFile or Trouble.ShortFile or Trouble.LostFile)
            Assert.Equal("two", TextOf(Second));
        // Lets go of the loaded text, so that the load below has to return to the file.
        Assets.Unload(Second);
        switch (trouble)
        {
            case Trouble.CutConnection:
                Server.Trouble = static _ => ContentServer.Cut();
                break;
            case Trouble.StoppedServer:
                // Loading Second takes two requests: the first is answered and the next refused,
                // so the store is left half filled.
                Server.Trouble = _ => ++served > 1 ? throw new HttpRequestException("refused") : null;
                break;
            case Trouble.DiskRefuses:
                Directory.CreateDirectory(file);
                break;
            case Trouble.DamagedFile:
                var bytes = File.ReadAllBytes(file);
                // Flips one bit and keeps the length, so a check of the size alone would miss it;
                // ShortFile covers the size.
                bytes[^1] ^= 1;
                File.WriteAllBytes(file, bytes);
                break;
            case Trouble.ShortFile:
                File.WriteAllBytes(file, [1, 2]);
                break;
            case Trouble.LostFile:
                File.Delete(file);
                // The server has to refuse as well, or the lost file could be fetched again and
                // the load would succeed.
                Server.Trouble = static _ => throw new HttpRequestException("refused");
                break;
        }
        Assert.NotNull(Record.Exception(() => TextOf(Second)));
        Assert.DoesNotContain(Stored, static name => name.EndsWith(".part"));

        Server.Trouble = static _ => null;
        // Delete without recursion throws on a directory that is not empty, so this also shows
        // that nothing was written into it.
        if (Directory.Exists(file))
            Directory.Delete(file);
        Restart();
        Assert.False(Assets.ShouldUpdate("1"));
        Assert.Equal("two", TextOf(Second));
        Assert.Equal(2, Stored.Length);
        Assert.Empty(Assets.NonDownloadCatalogItem);
    }

    [Fact]
    public void A_full_storage_is_told_as_such_and_not_tried_again()
    {
        Server.AddText(First, "one").Publish("1");
        Install("1");
        int tries = 0;
        Server.Trouble = _ =>
        {
            // Counts requests: a refused connection is tried four times in another test here, but
            // a full disk must stop after one.
            tries++;
            throw new IOException("full", QVConstants.App.File.HR_ERROR_DISK_FULL);
        };
        Assert.NotNull(Record.Exception(() => TextOf(First)));
        Assert.Equal(1, tries);
        Assert.Contains(Told, static line => line.Contains(QVConstants.App.File.CAPACITY_SHORTAGE));
    }

    [Fact]
    public void The_player_waits_for_one_timeout_and_not_for_one_of_each_file()
    {
        // Thirty files are wanted, and a silent server may cost at most the six requests that run
        // together; the other 24 must not be asked for. The counter is interlocked because those
        // requests can overlap.
        const int atOnce = 6;
        foreach (int i in Enumerable.Range(0, 5 * atOnce))
            Server.AddText($"file{i}", $"{i}");
        Server.Publish("1");
        Install("1");
        int tries = 0;
        Server.Trouble = _ =>
        {
            Interlocked.Increment(ref tries);
            throw new TaskCanceledException("The server is silent");
        };
        Assert.NotNull(Record.Exception(() => RunUntil(Assets.DownloadCatalogItemsAsync(Assets.AllCatalogItems))));
        Assert.InRange(tries, 1, atOnce);
    }

    [Fact]
    public void Downloads_end_with_the_game()
    {
        Server.AddText(First, "one").Publish("1");
        Install("1");
        var file = new DownloadData(DownloadMethod.Wait, "1", Path.Combine(Store, "one"), Assets.AllCatalogItems.Single());
        using var hasEnded = new ManualResetEventSlim();
        using var isAsked = new ManualResetEventSlim();
        // Holds the request open across the restart: isAsked tells the test that the request has
        // begun, and hasEnded lets it fail afterwards. The download runs in its own task because
        // this hook blocks its thread.
        Server.Trouble = _ =>
        {
            isAsked.Set();
            hasEnded.Wait();
            throw new HttpRequestException("The connection was closed");
        };
        var download = Task.Run(() =>
            new SimpleDownloader(static () => ContentServer.Root).DownloadAndStoreCatalogItems([file], null, default)
        );
        isAsked.Wait();
        Restart();
        hasEnded.Set();
        // GetResult throws the cancellation itself, where Wait would wrap it in an
        // AggregateException.
        Assert.ThrowsAny<OperationCanceledException>(() => download.GetAwaiter().GetResult());
        Assert.DoesNotContain(Told, static line => line.Contains("リトライします"));
    }

    [Theory]
    [InlineData("""{"Items":[{"LoadPath":"a","FileName":"a"},{"LoadPath":"a","FileName":"b"}]}""")]
    [InlineData("""{"Items":[{"LoadPath":"a","FileName":"../x"}]}""")]
    [InlineData("""{"Items":[{"LoadPath":"a","FileName":".."}]}""")]
    [InlineData("""{"Items":[{"LoadPath":"a","FileName":"C:x"}]}""")]
    [InlineData("""{"Items":[{"LoadPath":"a","FileName":"a\\b"}]}""")]
    [InlineData("""{"Items":[null]}""")]
    [InlineData("no catalogue")]
    public void An_unusable_catalogue_is_refused_and_the_old_one_stays(string json)
    {
        Server.AddText(First, "one").Publish("1");
        Server.PublishRaw("2", json);
        Install("1");
        Assert.NotNull(Record.Exception(() => Install("2")));
        Assert.Equal("one", TextOf(First));
        Restart();
        Assert.Equal("one", TextOf(First));

        // A text in the store that is the same as before does not count.
        File.WriteAllText(Path.Combine(Store, "..", RuntimeConst.EncryptedCatalogFileName), json);
        Restart();
        // With an unreadable catalogue on disk, version 1 counts as not installed, and installing
        // it again brings the text back.
        Assert.True(Assets.ShouldUpdate("1"));
        Install("1");
        Assert.Equal("one", TextOf(First));
    }

    [Fact]
    public void Files_arrive_deciphered_and_count_as_stored_even_when_another_fails()
    {
        Server.AddEnciphered("xor", "masked", 1, Secrets).AddEnciphered("aes", "hidden", 2, Secrets).AddText(First, "one").Publish("1");
        Install("1");
        var lost = Assets.AllCatalogItems.Last();
        Server.Trouble = address => address.EndsWith(lost.FileName) ? throw new HttpRequestException("refused") : null;
        Assets.Download("xor");
        Assets.Download("aes");
        Assets.Download(First);
        Assert.ThrowsAny<OperationCanceledException>(() => RunUntil(Assets.Wait()));
        Assert.Equal([First], Assets.NonDownloadCatalogItem.Keys);
        // One request comes from Install, two from the files that arrive and four from the refused
        // one: its first try and three more, which match the three retry messages below.
        Assert.Equal(1 + 2 + 4, Server.Asked.Count);
        Assert.Equal(3, Told.Count(static line => line.Contains("リトライします")));
        Assert.Equal("masked", TextOf("xor"));
        Assert.Equal("hidden", TextOf("aes"));
    }

    [Theory]
    [InlineData("_x"), InlineData(".._x"), InlineData("x")]
    public void Deleting_a_file_deletes_nothing_else(string name)
    {
        Server.AddText(First, "one").Add("odd", [1], isBundle: false, fileName: name).Publish("1");
        Install("1");
        RunUntil(Assets.DownloadCatalogItemsAsync(Assets.AllCatalogItems));
        RunUntil(Assets.DeleteFilesAsync([Assets.DownloadedCatalogItem["odd"]], default));
        Assert.Equal([Assets.DownloadedCatalogItem[First].FileName], Stored);
        Assert.Equal("one", TextOf(First));
    }

    [Fact]
    public void What_is_asked_for_while_it_is_being_deleted_is_fetched_again()
    {
        Server.AddText(First, "one").Publish("1");
        Install("1");
        RunUntil(Assets.DownloadCatalogItemsAsync(Assets.AllCatalogItems));
        // The deletion is started but not awaited, so the load below overlaps with it. The single
        // stored file at the end shows that finishing the deletion does not take the newly fetched
        // copy away.
        var deletion = Assets.DeleteFilesAsync([Assets.DownloadedCatalogItem[First]], default);
        Assert.Equal("one", TextOf(First));
        RunUntil(deletion);
        Assert.Single(Stored);
    }

    [Fact]
    public void What_a_new_catalogue_drops_is_found_and_deleted()
    {
        Server.AddText(First, "one").Publish("1");
        Install("1");
        TextOf(First);
        Server.PublishRaw("2", """{"Items":[]}""");
        Install("2");
        var files = RunUntil(Assets.CollectUnusableFilesAsync(default));
        Assert.Single(files);
        RunUntil(Assets.DeleteFilesAsync(files, default));
        Assert.Empty(Stored);
    }
}
