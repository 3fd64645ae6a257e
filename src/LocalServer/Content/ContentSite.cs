/*
 * Answers the download routes of the local server from three sources: the master files of the
 * current month, files in the world's folder, and pages built by WebPages. Before a handler runs,
 * a filter asks server.Faults whether a fault is waiting for that kind of download, and may end
 * the request there. Whatever a handler cannot find becomes a 404. Masters and notices depend on
 * server.Now, so the same address can answer differently in another month.
 */
using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using QV.World;
using Tarnwick;

namespace QV.LocalServer;

/// <summary>
/// Serves everything that is only downloaded: master tables, assets, movies and web pages. Requests cannot leave the folder of the files.
/// </summary>
sealed class ContentSite(ServerState server, CallHandler calls)
{
    public void Map(WebApplication host)
    {
        host.MapGet("/master/{**path}", Master).AddEndpointFilter((context, next) => Fail("master", context, next));
        host.MapGet("/resource/{**path}", Resource)
            .AddEndpointFilter(
                (context, next) => Fail(IsCatalog(context.HttpContext.Request.Path) ? "catalog" : "resource", context, next)
            );
        // The filter covers only routes mapped on this group. CommunityPages and SignInPages map
        // theirs on the host, so they stay outside it although their addresses also start with
        // /web.
        var web = host.MapGroup("/web");
        web.AddEndpointFilter((context, next) => Fail("web", context, next));
        web.MapGet("/contact", Contact);
        web.MapGet("/closing", Closing);
        // Routing prefers literal segments, so contact and closing go to their own handlers. For
        // an unknown name Find returns null, of which Page makes a 404.
        web.MapGet("/{page}", static (string page) => Page(WebPages.Find(page)));
        web.MapGet("/support/support_maintenance_twitter.html", static () => Page(WebPages.Find("maintenance")));
        web.MapGet("/news/{id:int}", (int id) => Page(Find(id) is { } notice ? WebPages.Show(notice) : null));
        web.MapGet(
            "/banner/{id:int}.png",
            (int id) => Find(id) is { } notice ? Results.Bytes(NewsBanner.Paint(notice), "image/png") : Results.NotFound()
        );
    }

    static bool IsCatalog(PathString path) => path.Value!.EndsWith('/' + RuntimeConst.EncryptedCatalogFileName, StringComparison.Ordinal);

    /// <summary>
    /// The handler is skipped only if a fault was taken and Misbehave returns false. Without a
    /// fault, or when it returns true, the request goes on as usual.
    /// </summary>
    async ValueTask<object?> Fail(string name, EndpointFilterInvocationContext context, EndpointFilterDelegate next) =>
        server.Faults.TakeOnly(name) is { } fault && !await calls.Misbehave(context.HttpContext, fault)
            ? Results.Empty
            : await next(context);

    /// <summary>Clients put the version, and sometimes another slash, before the name.</summary>
    IResult Master(string path) =>
        server.Masters.Open(server.Now).Files.TryGetValue('/' + path[(path.LastIndexOf('/') + 1)..], out var file)
            ? Results.Bytes(file, "application/octet-stream", enableRangeProcessing: true)
            : Results.NotFound();

    async Task<IResult> Resource(string path)
    {
        string[] names = path.Split('/', StringSplitOptions.RemoveEmptyEntries);
        if (!names.All(SafeFile.IsPlainName))
            return Results.NotFound();
        string file = Path.Combine([server.Options.World.Files, .. names]);
        if (File.Exists(file) && IsDamaged(file))
        {
            // The file goes before Renew is called, and its existence is tested again afterwards:
            // if it did not come back, the client gets a 404 and not the damaged bytes.
            File.Delete(file);
            await server.Options.World.Renew(file);
        }
        return File.Exists(file) ? Results.File(file, "application/octet-stream", enableRangeProcessing: true) : Results.NotFound();
    }

    /// <summary>The name of an asset is the digest of its content.</summary>
    static bool IsDamaged(string file)
    {
        // An MD5 digest has 32 hexadecimal digits. A file outside the asset directory, or whose
        // name has another length once "_raw" is removed, counts as undamaged without being read.
        const int digestLength = 32;
        string name = Path.GetFileName(file).Replace("_raw", "");
        bool isAsset = Path.GetFileName(Path.GetDirectoryName(file)) == RuntimeConst.EncryptedAssetDirectoryName;
        return isAsset && name.Length == digestLength && RuntimeUtility.BytesToMd5(File.ReadAllBytes(file)) != name;
    }

    /// <summary>The contact page with the id that the support needs. Clients without an account send 0.</summary>
    IResult Contact(HttpRequest request)
    {
        string Part(string name) => request.Query[name].ToString();
        // The cipher needs dt, tm and rid joined in this order. A null result leaves out the line
        // with the id, just as 0 does.
        string? id = ContactCipher.Decrypt(Part("user_id"), Part("dt") + Part("tm") + Part("rid"), server.Secrets);
        return Page(WebPages.Find("contact", id is null or "0" ? "" : $"<p>お問い合わせID：{WebUtility.HtmlEncode(id)}</p>"));
    }

    /// <summary>The page for a player who closes his account, with the details that the address contains.</summary>
    static IResult Closing(HttpRequest request)
    {
        var known = ((string Name, string Key)[])
            [("お問い合わせID", "support"), ("マネージャーID", "manager"), ("名前", "name"), ("記念メダル", "paid")];
        // The pattern wants exactly one value: support=12 shows all four lines, while support=0,
        // no support or two of them give the page without details.
        bool isKnown = request.Query["support"] is [{ } id] && id != "0";
        return Page(
            WebPages.Find(
                "closing",
                string.Concat(
                    known
                        .Where(_ => isKnown)
                        .Select(part => $"<p>{part.Name}：{WebUtility.HtmlEncode(request.Query[part.Key].ToString())}</p>")
                )
            )
        );
    }

    Notice? Find(int id) => server.Options.World.Notices(GameDay.Month(server.Now)).FirstOrDefault(notice => notice.Id == id);

    static IResult Page(string? text) => text == null ? Results.NotFound() : Results.Content(text, "text/html; charset=utf-8");
}
