/*
 * Checks the file helpers on real folders, and the developers' choice of server across a restart.
 * The first test builds a small tree, copies it and empties the cache. The second saves a choice,
 * restarts the game and reads it back through a new handler.
 */
using QV.Proxy;
using Tollbeck;

namespace Game.Tests.Net;

public sealed class FileTests : NetTest
{
    [Fact]
    public void Folders_are_copied_with_their_layout_and_emptied_as_far_as_possible()
    {
        string source = Path.Combine(FileAccessor.CachePath, "a");
        FileAccessor.SaveString(Path.Combine(source, "b", "a", "text.txt"), "環湾");
        // This file is left out of the copy, which is why a single file is counted in the target.
        FileAccessor.SaveBytes(Path.Combine(source, "b", ".DS_Store"), [1]);
        string target = Path.Combine(FileAccessor.CachePath, "copy");
        FileAccessor.CopyDirectory(source, target);
        Assert.Equal("環湾", FileAccessor.LoadString(Path.Combine(target, "b", "a", "text.txt")));
        Assert.Single(Directory.GetFiles(target, "*", SearchOption.AllDirectories));
        Assert.False(FileAccessor.Delete(Path.Combine(target, "none")));
        FileAccessor.DeleteCacheAll();
        Assert.Empty(Directory.GetFileSystemEntries(FileAccessor.CachePath));
    }

    /// <summary>
    /// An index outside the list is moved to its nearest end: of two servers, 9 gives the second
    /// and -3 the first. The account passed with the switch is found under server 0 in all three
    /// cases, so the second server has none.
    /// </summary>
    [Theory]
    [InlineData(1, "https://two/", "")]
    [InlineData(9, "https://two/", "")]
    [InlineData(-3, "https://one/", "first")]
    public void Developers_find_their_server_and_account_again(int index, string server, string account)
    {
        Frames();
        var settings = new ServerSettings { debugItems = [new() { serverUrl = "https://one/" }, new() { serverUrl = "https://two/" }] };
        var handler = new DebugServerSettingsHandler(settings);
        handler.SwitchDebugServerUrl(index, "first");
        handler.Save();
        Restart();
        RequestServerInfo.Instance.SettingsHandler = handler = new(settings);
        Assert.Equal((server, account, "first"), (handler.ServerUrl, handler.Uuid, handler.GetUuid(0)));
        Environments.DefaultEntryPointName = EntryPointName.DEV01;
        Assert.Equal(server, ProxyBase.Api);
        // The account must not stand in readable form in the player's files.
        Assert.DoesNotContain("first", string.Concat(Directory.GetFiles(PlayerFile("")).Select(File.ReadAllText)));
    }
}
