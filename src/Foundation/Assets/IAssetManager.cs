namespace Tarnwick;

/// <summary>
/// Loads assets by load path, at once or queued until the next <see cref="Wait"/>. An asset stays loaded until it has been unloaded as
/// often as it was loaded.
/// </summary>
public interface IAssetManager : IDisposable
{
    IReadOnlyCollection<CatalogItem> AllCatalogItems { get; }

    /// <summary>The items by load path: first those that are not in the store yet, then those that are.</summary>
    IReadOnlyDictionary<string, CatalogItem> NonDownloadCatalogItem { get; }
    IReadOnlyDictionary<string, CatalogItem> DownloadedCatalogItem { get; }

    Task PreLoadAssetAsync<T>(IEnumerable<string> loadAssetPaths, CancellationToken token)
        where T : class;
    Task PreLoadRawAssetAsync(IEnumerable<string> loadRawPaths, bool withData, CancellationToken token);

    /// <summary>Queues a load. The callback gets null when the bundle contains nothing of this type.</summary>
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

    /// <summary>Downloads exactly these files, even if they are already stored.</summary>
    Task DownloadCatalogItemsAsync(IReadOnlyCollection<CatalogItem> catalogItems);
    void Unload(string loadPath);

    /// <summary>Carries out the queued loads, and ends when they have ended.</summary>
    Task Wait();

    /// <summary>Called once for each downloaded file.</summary>
    Action? OnDownload { get; set; }

    Task<CatalogItem[]> GetCatalogItemsAsync(int downloadStep, bool includeDownloadedFile, CancellationToken token);
    Task<CatalogItem[]> GetAllCatalogItemsAsync(bool includeDownloadedFile, CancellationToken token);

    /// <summary>The stored files that the catalogue no longer contains.</summary>
    Task<AssetFileInfo[]> CollectUnusableFilesAsync(CancellationToken token);
    Task<AssetFileInfo[]> CollectAllAssetFilesAsync(CancellationToken token);
    Task DeleteFilesAsync(IReadOnlyCollection<AssetFileInfo> deleteFileInfo, CancellationToken token);
    Task DeleteFilesAsync(IReadOnlyCollection<CatalogItem> deleteFileInfo, CancellationToken token);

    bool ExistsInCatalog(string loadPath);

    /// <summary>True when the file and everything that it depends on are stored.</summary>
    bool HasDownloaded(string loadPath);
    bool HasVersion { get; }
    bool ShouldUpdate(string version);

    /// <summary>Installs the catalogue of this version. Stored files are kept.</summary>
    Task UpdateVersion(string version);
}
