namespace Tarnwick;

/// <summary>
/// Gives assets by load path. Loads are asked one at a time, or queued and carried out together by the next
/// <see cref="Wait"/>. Each load holds its asset until it is unloaded as often.
/// </summary>
public interface IAssetManager : IDisposable
{
    IReadOnlyCollection<CatalogItem> AllCatalogItems { get; }

    /// <summary>By load path: what is not in the store yet, and what is.</summary>
    IReadOnlyDictionary<string, CatalogItem> NonDownloadCatalogItem { get; }
    IReadOnlyDictionary<string, CatalogItem> DownloadedCatalogItem { get; }

    Task PreLoadAssetAsync<T>(IEnumerable<string> loadAssetPaths, CancellationToken token)
        where T : class;
    Task PreLoadRawAssetAsync(IEnumerable<string> loadRawPaths, bool withData, CancellationToken token);

    /// <summary>Queues a load. The callback gets none when the bundle holds nothing of this type.</summary>
    void Load<T>(string loadPath, Action<T?> onAssetLoaded)
        where T : class;
    Task<T?> LoadImmediatelyAsync<T>(string loadPath, CancellationToken token)
        where T : class;
    void LoadRaw(string loadPath, bool withData, Action<RawAsset?> onAssetLoaded);
    Task<RawAsset?> LoadRawImmediatelyAsync(string loadPath, bool withData, CancellationToken token);
    void LoadScene(string loadPath, LoadMode loadSceneMode, Action<Scene?> onSceneLoaded);
    Task<Scene?> LoadSceneImmediatelyAsync(string loadPath, LoadMode loadSceneMode, CancellationToken token);
    void Download(string loadPath);
    Task DownloadImmediatelyAsync(string loadPath, CancellationToken token);

    /// <summary>Fetches exactly these files, also when they are stored.</summary>
    Task DownloadCatalogItemsAsync(IReadOnlyCollection<CatalogItem> catalogItems);
    void Unload(string loadPath);

    /// <summary>Ends when everything that was queued before is done.</summary>
    Task Wait();

    /// <summary>Called once for each file that arrives.</summary>
    Action? OnDownload { get; set; }

    Task<CatalogItem[]> GetCatalogItemsAsync(int downloadStep, bool includeDownloadedFile, CancellationToken token);
    Task<CatalogItem[]> GetAllCatalogItemsAsync(bool includeDownloadedFile, CancellationToken token);

    /// <summary>Stored files that the catalogue no longer names.</summary>
    Task<AssetFileInfo[]> CollectUnusableFilesAsync(CancellationToken token);
    Task<AssetFileInfo[]> CollectAllAssetFilesAsync(CancellationToken token);
    Task DeleteFilesAsync(IReadOnlyCollection<AssetFileInfo> deleteFileInfo, CancellationToken token);
    Task DeleteFilesAsync(IReadOnlyCollection<CatalogItem> deleteFileInfo, CancellationToken token);

    bool ExistsInCatalog(string loadPath);

    /// <summary>Whether the file and all that it needs are stored.</summary>
    bool HasDownloaded(string loadPath);
    bool HasVersion { get; }
    bool ShouldUpdate(string version);

    /// <summary>Installs the catalogue of this version; stored files stay.</summary>
    Task UpdateVersion(string version);
}
