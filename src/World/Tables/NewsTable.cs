using QV.Contracts;

namespace QV.World;

/// <summary>The news. They are not a master table, because clients ask the server for them.</summary>
public static class NewsTable
{
    public static IReadOnlyList<Notice> Read(Content content) =>
        [
            .. content["progress/news"]
                .Select(static line => new Notice(
                    line.Int("id"),
                    line.Int("type"),
                    line.Int("important") == 1,
                    line["title"],
                    line.Text("text"),
                    line.Date("start"),
                    line.Date("end"),
                    line.Int("banner")
                )),
        ];
}
