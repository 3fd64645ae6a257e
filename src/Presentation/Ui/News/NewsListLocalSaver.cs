namespace QV.UI;

/// <summary>Stores which notices the player has opened on this device.</summary>
public static class NewsListLocalSaver
{
    const string Key = "news_list_local_save_key";

    public sealed record NewsSaveItem(int newsId, string startAt);

    sealed record Saved(NewsSaveItem[]? newsSaveArray);

    /// <summary>Empty if the stored list is damaged.</summary>
    public static IReadOnlyList<NewsSaveItem> NewsSaveList
    {
        get
        {
            try
            {
                return System.Text.Json.JsonSerializer.Deserialize<Saved>(LocalPrefs.Instance.Get<string>(Key) ?? "{}")?.newsSaveArray
                    ?? [];
            }
            catch (System.Text.Json.JsonException)
            {
                return [];
            }
        }
    }

    public static bool IsSeen(NewsItemVO item) => NewsSaveList.Any(seen => seen.newsId == item.id);

    /// <summary>True until the notice has been opened, and again when the server changes its start.</summary>
    public static bool IsNew(NewsItemVO item) => !NewsSaveList.Contains(new(item.id, item.start_at ?? ""));

    public static void SaveOne(NewsItemVO item) =>
        SaveAllNews([.. NewsSaveList.Where(seen => seen.newsId != item.id), new(item.id, item.start_at ?? "")]);

    public static void SaveAllNews(NewsSaveItem[] list) =>
        LocalPrefs.Instance.Set(Key, System.Text.Json.JsonSerializer.Serialize(new Saved(list)));
}
