using QV.Contracts;

namespace QV.World;

/// <summary>News. They are no master table: the server tells them when it is asked.</summary>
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
