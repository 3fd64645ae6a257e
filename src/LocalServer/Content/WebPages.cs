using System.Net;

namespace QV.LocalServer;

/// <summary>
/// The pages in the clients' web view. Each is a small file with its title in the first line, followed by headings, paragraphs and lists.
/// </summary>
static class WebPages
{
    static readonly Dictionary<string, string> Files = typeof(WebPages)
        .Assembly.GetManifestResourceNames()
        .Where(static name => name.EndsWith(".html", StringComparison.Ordinal))
        .ToDictionary(static name => name, Read);

    static string Read(string name)
    {
        using var reader = new StreamReader(typeof(WebPages).Assembly.GetManifestResourceStream(name)!);
        return reader.ReadToEnd();
    }

    /// <summary>Null when there is no such page.</summary>
    /// <param name="end">Markup that is added after the page's own.</param>
    public static string? Find(string name, string end = "")
    {
        if (name == "layout" || !Files.TryGetValue(name + ".html", out var file))
            return null;
        int title = file.IndexOf('\n');
        return Show(file[..title], file[(title + 1)..] + end);
    }

    public static string Show(Notice notice) =>
        Show(
            notice.Title,
            $"<p>{WebUtility.HtmlEncode(notice.Text)}</p>" + (notice.Banner > 0 ? $"<img src=\"/web/banner/{notice.Id}.png\">" : "")
        );

    /// <param name="body">Trusted markup. Texts from players must be encoded in it.</param>
    public static string Show(string title, string body) =>
        Files["layout.html"].Replace("{title}", WebUtility.HtmlEncode(title)).Replace("{body}", body);
}
