namespace Tarnwick;

/// <summary>
/// Loads assets for one scene: a component that counts its loads and releases all of them when its object is destroyed. All other calls go
/// to the manager that it is bound to.
/// </summary>
public class SceneAssetManager : Component, IAssetManager
{
    readonly Dictionary<string, int> counter = [];

    /// <summary>The queued loads. They are counted at the next wait.</summary>
    readonly List<string> waitTasks = [];
    IAssetManager? bound;
    CancellationTokenRegistration? end;

    IAssetManager Manager => bound ?? throw new InvalidOperationException($"{GetType().Name} is not initialised");
    public bool IsDisposed { get; private set; }
    public Action? OnDownload { get; set; }

    public void Initialize(IAssetManager manager) => bound = manager ?? throw new ArgumentNullException(nameof(manager));

    IAssetManager Live
    {
        get
        {
            Throw.IfDisposed(IsDisposed, this);
            return Manager;
        }
    }

    /// <summary>Cancels a caller whose scene has been destroyed, so that no missing asset is reported.</summary>
    IAssetManager LiveFor(CancellationToken token)
    {
        if (IsDisposed)
            token.ThrowIfCancellationRequested();
        return Live;
    }

    /// <summary>
    /// Counts a load. If the scene has been destroyed in the meantime, the asset is released at once. What the catalogue
    /// lacks has not been loaded.
    /// </summary>
    void Take(string loadPath)
    {
        if (!Manager.ExistsInCatalog(loadPath))
            return;
        if (IsDisposed)
        {
            Manager.Unload(loadPath);
            return;
        }
        counter[loadPath] = counter.GetValueOrDefault(loadPath) + 1;
        // OnDestroyed is not called for an object that was never active, but its lifetime ends too.
        end ??= Lifetime.Register(Release);
    }

    // ---- loads

    public void Load<T>(string loadPath, Action<T?> onAssetLoaded)
        where T : class
    {
        Live.Load(loadPath, onAssetLoaded);
        waitTasks.Add(loadPath);
    }

    public void LoadRaw(string loadPath, bool withData, Action<RawAsset?> onAssetLoaded)
    {
        Live.LoadRaw(loadPath, withData, onAssetLoaded);
        waitTasks.Add(loadPath);
    }

    public void LoadScene(string loadPath, LoadMode loadSceneMode, Action<Scene?> onSceneLoaded)
    {
        Live.LoadScene(loadPath, loadSceneMode, onSceneLoaded);
        waitTasks.Add(loadPath);
    }

    public async Task Wait()
    {
        await Live.Wait();
        var done = waitTasks.ToArray();
        waitTasks.Clear();
        foreach (var loadPath in done)
            Take(loadPath);
    }

    public Task<T?> LoadImmediatelyAsync<T>(string loadPath, CancellationToken token)
        where T : class => Taken(loadPath, LiveFor(token).LoadImmediatelyAsync<T>(loadPath, token));

    public Task<RawAsset?> LoadRawImmediatelyAsync(string loadPath, bool withData, CancellationToken token) =>
        Taken(loadPath, LiveFor(token).LoadRawImmediatelyAsync(loadPath, withData, token));

    public Task<Scene?> LoadSceneImmediatelyAsync(string loadPath, LoadMode loadSceneMode, CancellationToken token) =>
        Taken(loadPath, LiveFor(token).LoadSceneImmediatelyAsync(loadPath, loadSceneMode, token));

    Task<T> Taken<T>(string loadPath, Task<T> load)
    {
        if (!load.IsCompletedSuccessfully)
            return TakenLater(loadPath, load);
        Take(loadPath);
        return load;
    }

    async Task<T> TakenLater<T>(string loadPath, Task<T> load)
    {
        var asset = await load;
        Take(loadPath);
        return asset;
    }

    public async Task PreLoadAssetAsync<T>(IEnumerable<string> loadAssetPaths, CancellationToken token)
        where T : class
    {
        var paths = loadAssetPaths.Distinct().ToArray();
        await LiveFor(token).PreLoadAssetAsync<T>(paths, token);
        Array.ForEach(paths, Take);
    }

    /// <summary>Without data nothing is kept in memory, so nothing is counted.</summary>
    public async Task PreLoadRawAssetAsync(IEnumerable<string> loadRawPaths, bool withData, CancellationToken token)
    {
        var paths = loadRawPaths.Distinct().ToArray();
        await LiveFor(token).PreLoadRawAssetAsync(paths, withData, token);
        if (withData)
            Array.ForEach(paths, Take);
    }

    public void Unload(string loadPath)
    {
        Live.Unload(loadPath);
        if (counter.TryGetValue(loadPath, out int count) && count > 1)
            counter[loadPath] = count - 1;
        else
            counter.Remove(loadPath);
    }

    protected override void OnDestroyed()
    {
        Release();
        base.OnDestroyed();
    }

    void Release()
    {
        IsDisposed = true;
        foreach (var (loadPath, count) in counter)
            for (int i = 0; i < count; i++)
                Manager.Unload(loadPath);
        counter.Clear();
    }

    /// <summary>Also disposes the bound manager. A scene that ends destroys its object instead.</summary>
    public void Dispose()
    {
        Release();
        bound?.Dispose();
        GC.SuppressFinalize(this);
    }

    // ---- passed on. What concerns the whole store is explicit, so that it does not appear on every picture that loads itself.

    IReadOnlyCollection<CatalogItem> IAssetManager.AllCatalogItems => Manager.AllCatalogItems;
    IReadOnlyDictionary<string, CatalogItem> IAssetManager.NonDownloadCatalogItem => Manager.NonDownloadCatalogItem;
    IReadOnlyDictionary<string, CatalogItem> IAssetManager.DownloadedCatalogItem => Manager.DownloadedCatalogItem;

    public void Download(string loadPath) => Live.Download(loadPath);

    public Task DownloadImmediatelyAsync(string loadPath, CancellationToken token) =>
        LiveFor(token).DownloadImmediatelyAsync(loadPath, token);

    Task IAssetManager.DownloadCatalogItemsAsync(IReadOnlyCollection<CatalogItem> catalogItems) =>
        Manager.DownloadCatalogItemsAsync(catalogItems);

    Task<CatalogItem[]> IAssetManager.GetCatalogItemsAsync(int downloadStep, bool includeDownloadedFile, CancellationToken token) =>
        Manager.GetCatalogItemsAsync(downloadStep, includeDownloadedFile, token);

    Task<CatalogItem[]> IAssetManager.GetAllCatalogItemsAsync(bool includeDownloadedFile, CancellationToken token) =>
        Manager.GetAllCatalogItemsAsync(includeDownloadedFile, token);

    Task<AssetFileInfo[]> IAssetManager.CollectUnusableFilesAsync(CancellationToken token) => Manager.CollectUnusableFilesAsync(token);

    Task<AssetFileInfo[]> IAssetManager.CollectAllAssetFilesAsync(CancellationToken token) => Manager.CollectAllAssetFilesAsync(token);

    Task IAssetManager.DeleteFilesAsync(IReadOnlyCollection<AssetFileInfo> deleteFileInfo, CancellationToken token) =>
        Manager.DeleteFilesAsync(deleteFileInfo, token);

    Task IAssetManager.DeleteFilesAsync(IReadOnlyCollection<CatalogItem> deleteFileInfo, CancellationToken token) =>
        Manager.DeleteFilesAsync(deleteFileInfo, token);

    public bool ExistsInCatalog(string loadPath) => Manager.ExistsInCatalog(loadPath);

    public bool HasDownloaded(string loadPath) => Manager.HasDownloaded(loadPath);

    bool IAssetManager.HasVersion => Manager.HasVersion;

    bool IAssetManager.ShouldUpdate(string version) => Manager.ShouldUpdate(version);

    Task IAssetManager.UpdateVersion(string version) => Manager.UpdateVersion(version);
}
