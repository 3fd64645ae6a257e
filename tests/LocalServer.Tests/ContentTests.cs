/*
 * Checks what the server hands out over plain HTTP beside the game's calls: encrypted master
 * tables, resource files and web pages. InitializeAsync starts a server for each test and asks
 * version/check for the base addresses, as a client does, and the tests build their addresses from
 * these.
 */
using System.Net;
using System.Net.Http.Headers;
using System.Text;
using QV.Contracts;
using QV.MasterData;
using QV.Proxy;

namespace QV.LocalServer.Tests;

public sealed class ContentTests : IAsyncLifetime
{
    readonly DataFolder folder = new(Directory.CreateTempSubdirectory("server").FullName);
    readonly HttpClient http = new();
    GameServer server = null!;
    VersionCheckVO bases = null!;

    public async Task InitializeAsync()
    {
        server = await GameServer.Start(folder, new() { World = TestWorld.Shared });
        using var caller = new Caller(server, SharedSecrets.Load(folder));
        bases = (await caller.Ask<VersionCheckResponseVO>("version/check")).action!;
    }

    public async Task DisposeAsync()
    {
        http.Dispose();
        await server.DisposeAsync();
        Directory.Delete(folder.Root, recursive: true);
    }

    [Fact]
    public async Task Clients_find_every_table_by_the_catalogue()
    {
        var cipher = new MasterCipher(SharedSecrets.Load(folder));
        string root = bases.master + bases.master_version + "/";
        string catalogue = Encoding.UTF8.GetString(cipher.Decrypt(await http.GetByteArrayAsync(root + MasterFiles.CatalogPath)));
        // A line of the catalogue has three fields: the file's path, the table's name and the
        // file's length. Single fails if m_card is missing or listed twice.
        string[] card = catalogue.Split('\n').Select(line => line.Split(' ')).Single(fields => fields is [_, "m_card", _]);
        byte[] rows = await http.GetByteArrayAsync(root + card[0]);
        // The length is that of the encrypted file as sent, so it is compared before decrypting.
        Assert.Equal(card[2], $"{rows.Length}");
        Assert.StartsWith("[{", Encoding.UTF8.GetString(cipher.Decrypt(rows)));
    }

    [Fact]
    public async Task Files_come_in_parts_and_only_from_their_folder()
    {
        // Both ends of a range are included, so 3 to 6 asks for four bytes.
        using var request = new HttpRequestMessage(HttpMethod.Get, bases.resource + "items.tsv?v=1") { Headers = { Range = new(3, 6) } };
        using var part = await http.SendAsync(request);
        Assert.Equal((HttpStatusCode.PartialContent, 4), (part.StatusCode, part.Content.Headers.ContentLength));
        // The slash and the backslash are escaped so that the client does not resolve the ".."
        // itself and the server gets to see it.
        foreach (string path in (string[])["%2e%2e%2fsettings.tsv", "..%5csettings.tsv", "missing"])
            Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync(bases.resource + path)).StatusCode);
    }

    [Fact]
    public async Task Every_page_that_the_settings_name_is_there()
    {
        const string place = "SERVER_WEBVIEW/";
        var pages = TestWorld
            .Shared.Database(new(2026, 4, 1))
            .CommonSettingMasterTable.Rows.Where(row => row.SettingValue.StartsWith(place, StringComparison.Ordinal))
            .ToList();
        // Without this the loop would pass even if no setting named a page.
        Assert.NotEmpty(pages);
        foreach (var page in pages)
            Assert.Contains("<h1>", await http.GetStringAsync(bases.webview + page.SettingValue[place.Length..]));
        Assert.Contains("環湾リーグ", await http.GetStringAsync(bases.webview + "news/1"));
        // What stands in the address stays plain text.
        Assert.Contains("：&lt;b&gt;</p>", await http.GetStringAsync(bases.webview + "closing?support=7&name=%3Cb%3E"));
        Assert.Equal(
            new MediaTypeHeaderValue("image/png"),
            (await http.GetAsync(bases.webview + "banner/1.png")).Content.Headers.ContentType
        );
    }

    [Fact]
    public async Task A_foreign_host_name_is_refused()
    {
        // The request still goes to the local server and only its Host header names another site,
        // as when a foreign name leads to this machine.
        using var request = new HttpRequestMessage(HttpMethod.Get, bases.webview + "terms") { Headers = { Host = "bay.example.com" } };
        Assert.Equal(HttpStatusCode.MisdirectedRequest, (await http.SendAsync(request)).StatusCode);
    }
}
