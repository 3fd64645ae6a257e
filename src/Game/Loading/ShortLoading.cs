using QV.Master.Database;

namespace QV.Loading;

/// <summary>Lies over a screen that is not ready yet. Whoever opened it tells the progress, and closes it.</summary>
public sealed class ShortLoading(ShortLoadingView view) : LoadingBase(view.Gauge)
{
    protected override async Task Initialize()
    {
        if (!MasterDataDB.IsMasterCommonLoaded || DatabaseManager.Instance.ComicsMasterTable.Rows.ToArray() is not { Length: > 0 } pages)
            return;
        var page = pages[App.Current.Random.Next(pages.Length)];
        string path = AssetDataLoad.GetComicPath(page.File);
        // The page is a gift: nobody waits for its download.
        if (
            SceneAssetManager is { } assets
            && Assets.HasDownloaded(path)
            && await assets.LoadImmediatelyAsync<Sprite>(path, Lifetime) is { } picture
        )
            view.ShowComic(picture, page.Title);
    }
}
