using QV.Master.Database;

namespace QV.Loading;

/// <summary>Covers a screen that is not ready yet. The code that opened it reports the progress and closes it.</summary>
public sealed class ShortLoading(ShortLoadingView view) : LoadingBase(view.Gauge)
{
    protected override Task Initialize()
    {
        // The gauge works without the comic page, so do not wait for that.
        Run(ShowComic);
        return Task.CompletedTask;
    }

    async Task ShowComic(CancellationToken token)
    {
        await Wait.Until(static () => MasterDataDB.IsMasterCommonLoaded, token);
        if (DatabaseManager.Instance.ComicsMasterTable.Rows.ToArray() is not { Length: > 0 } pages)
            return;
        var page = pages[App.Current.Random.Next(pages.Length)];
        string path = AssetDataLoad.GetComicPath(page.File);
        if (
            SceneAssetManager is { } assets
            && Assets.ExistsInCatalog(path)
            && await assets.LoadImmediatelyAsync<Sprite>(path, token) is { } picture
        )
            view.ShowComic(picture, page.Title);
    }
}
