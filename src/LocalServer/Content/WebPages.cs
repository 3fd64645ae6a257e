namespace QV.LocalServer;

/// <summary>The pages that clients show in their web view.</summary>
static class WebPages
{
    static readonly Dictionary<string, (string Title, string Body)> Pages = new()
    {
        ["terms"] = ("利用規約", "<p>環湾リーグは、あなたのパソコンの中だけで動くゲームです。自由に、なかよく遊んでください。</p>"),
        ["privacy"] = ("プライバシーポリシー", "<p>あなたの記録は、このパソコンの外へ出ません。</p>"),
    };

    public static string? Find(string name) => Pages.TryGetValue(name, out var page) ? Show(page.Title, page.Body) : null;

    public static string Show(string title, string body) =>
        $$"""
            <!doctype html>
            <html lang="ja"><meta charset="utf-8"><title>{{title}}</title>
            <h1>{{title}}</h1>
            {{body}}
            </html>
            """;
}
