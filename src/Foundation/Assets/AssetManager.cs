using Tarnwick;

namespace QV.AssetBundle;

/// <summary>
/// Access to all assets. Normally they come from the content server; the tutorial and the prologue can switch to those that are shipped
/// with the game.
/// </summary>
public sealed class AssetManager : QVSingletonComponent<AssetManager>, ILateFrame
{
    public enum Mode
    {
        Inner,
        Remote,
    }

    const string FIRST_DOWNLOADED = "FIRST_DOWNLOADED";
    readonly List<string> assetLoadPaths = [];
    readonly List<string> unloadAssetPaths = [];
    readonly AssetStores stores = new();

    /// <summary>The assets shipped with the game.</summary>
    public static string STREAMING_ASSETBUNDLE_PATH => AssetHooks.Instance.ShippedStore;

    /// <summary>The manager in use; null before the first <see cref="Initialize"/>.</summary>
    public IAssetManager? AssetBundleManager => stores.Current;

    AppAssetManager Working => stores.Current ?? throw new InvalidOperationException("Await WaitForInitialize before you load assets");

    public bool IsInner => stores.IsInner;
    public bool Initialized => stores.Ready.IsCompletedSuccessfully;
    public bool Initializing => stores.IsStarting;

    /// <summary>The items that are not in the store yet, by load path.</summary>
    public IReadOnlyDictionary<string, CatalogItem>? CatalogItems => stores.Current?.NonDownloadCatalogItem;
    public IReadOnlyCollection<CatalogItem>? AllItems => stores.Current?.AllCatalogItems;

    /// <inheritdoc cref="CatalogManager.Find"/>
    public CatalogItem? FindItem(string name) => stores.Current?.FindItem(name);

    // ---- start

    /// <inheritdoc cref="AssetStores.Start"/>
    public Task Initialize() => stores.Start(Lifetime);

    /// <inheritdoc cref="AssetStores.Ready"/>
    public Task WaitForInitialize() => stores.Ready;

    /// <summary>Updates the catalogue to the server's version. Loaded assets stay loaded.</summary>
    public async Task Reload()
    {
        await Initialize();
        LocalPrefs.Instance.Save();
        LocalPrefs.GetInstance("DB").Save();
    }

    /// <inheritdoc cref="AssetStores.Change"/>
    public void ChangeMode(Mode changeMode) => stores.Change(changeMode == Mode.Inner);

    protected override void OnDestroyed() => stores.Dispose();

    // ---- loads

    /// <summary>The durations of the last queued loads.</summary>
    public AssetTimer Timer => Working.Timer;

    public void LoadAsset<T>(string path, Action<T?> onLoad)
        where T : class => Working.Load(path, onLoad);

    /// <summary>Loads every asset whose path in the asset tree contains this text.</summary>
    public Task LoadAssets<T>(string path, Action<T?> onLoad)
        where T : class => LoadAssets([.. GetLoadAssets(path).Select(static item => item.LoadPath)], onLoad);

    /// <summary>Paths that are not in the catalogue are skipped.</summary>
    public Task LoadAssets<T>(string[] paths, Action<T?> onLoad)
        where T : class
    {
        foreach (var path in paths.Where(Working.ExistsInCatalog))
            LoadAsset(path, onLoad);
        return Working.Wait();
    }

    /// <summary>Returns null when the asset cannot be loaded.</summary>
    public async Task<T?> LoadAssetImmediatelyAsync<T>(string path, CancellationToken token)
        where T : class
    {
        try
        {
            var asset = await Working.LoadImmediatelyAsync<T>(path, token);
            if (asset != null)
                assetLoadPaths.Add(path);
            return asset;
        }
        catch (Exception fault) when (!token.IsCancellationRequested)
        {
            App.Current.Log.Warn($"'{path}' cannot be loaded: {fault.Message}");
            return MissingAssets.Report<T>(path);
        }
    }

    public void LoadRawAsset(string path, Action<RawAsset?> onLoad) => Working.LoadRaw(path, withData: true, onLoad);

    /// <summary>Returns a sound file from its archive, and any other raw file from the store.</summary>
    public async Task<RawAsset?> LoadRawAssetImmediatelyAsync(string path, bool withData, CancellationToken token)
    {
        // The load path contains at most one folder before the name.
        string name = path.Count('/') > 1 ? Path.GetFileName(path) : path;
        if (SoundResourceManager.Instance.IsArchiveItem(name))
            return await SoundResourceManager.Instance.LoadSoundAsset(name, token);
        try
        {
            var asset = await Working.LoadRawImmediatelyAsync(name, withData, token);
            if (withData && asset != null)
                assetLoadPaths.Add(name);
            return asset;
        }
        catch (Exception fault) when (!token.IsCancellationRequested)
        {
            App.Current.Log.Warn($"'{path}' cannot be loaded: {fault.Message}");
            return null;
        }
    }

    public Task PreloadAssetAsync<T>(IEnumerable<string> paths)
        where T : class => Ahead(() => Working.PreLoadAssetAsync<T>(paths.Distinct(), Lifetime));

    /// <summary>Downloads and unpacks sound files and other raw files, without keeping them in memory.</summary>
    public Task PreloadRawAssetAsync(IReadOnlyCollection<string> paths) =>
        Ahead(async () =>
        {
            var names = paths.Select(static path => Path.GetFileName(path)).Distinct().ToArray();
            await Working.PreLoadRawAssetAsync(names.Select(ArchiveOf).Distinct(), withData: false, Lifetime);
            await SoundResourceManager.Instance.PreloadSoundAsset(names);
        });

    /// <summary>Runs a load in advance. Failures are ignored, because the asset is requested again when it is used.</summary>
    async Task Ahead(Func<Task> load)
    {
        try
        {
            await load();
        }
        catch (Exception fault) when (!Lifetime.IsCancellationRequested)
        {
            App.Current.Log.Warn($"Assets cannot be loaded ahead: {fault.Message}");
        }
    }

    /// <summary>Ends when all queued loads have ended.</summary>
    public Task WaitForLoads() => Working.Wait();

    public bool ExistsInCatalog(string loadPath, bool withArchive = false) =>
        Working.ExistsInCatalog(withArchive ? ArchiveOf(loadPath) : loadPath);

    public bool HasDownloaded(string loadPath, bool withArchive = false) =>
        Working.HasDownloaded(withArchive ? ArchiveOf(loadPath) : loadPath);

    /// <summary>The archive that contains a sound file; for other files the path itself.</summary>
    static string ArchiveOf(string path) => SoundResourceManager.Instance.FindArchiveItem(path)?.ArchiveName ?? path;

    // ---- unloads

    /// <param name="immediate">Unloads at once instead of at the end of the frame, when nothing shows the asset any more.</param>
    public void UnloadAsset(string path, bool immediate = false)
    {
        assetLoadPaths.Remove(path);
        if (immediate)
            Working.Unload(path);
        else
            unloadAssetPaths.Add(path);
    }

    public void UnloadAsset(string path, float delay) =>
        Run(async token =>
        {
            await Wait.Seconds(delay, token);
            UnloadAsset(path, immediate: true);
        });

    /// <summary>Releases one load of every asset whose path in the asset tree contains this text.</summary>
    public void UnloadAssets(string path)
    {
        foreach (var item in GetLoadAssets(path))
            Working.Unload(item.LoadPath);
    }

    /// <summary>Releases every load that was awaited and has not been released yet.</summary>
    public void AllUnloadAssets()
    {
        foreach (string path in assetLoadPaths)
            Working.Unload(path);
        assetLoadPaths.Clear();
    }

    void ILateFrame.LateFrame()
    {
        if (unloadAssetPaths.Count == 0)
            return;
        foreach (var path in unloadAssetPaths)
            stores.Current?.Unload(path);
        unloadAssetPaths.Clear();
    }

    // ---- what is not in the store yet

    /// <param name="ignores">Leaves out load paths that contain one of these texts.</param>
    public CatalogItem[] GetDownloadAssets(IEnumerable<string> paths, params string[] ignores)
    {
        var waiting = Working.NonDownloadCatalogItem;
        return Without(ignores, paths.Select(ArchiveOf).Distinct().Where(waiting.ContainsKey).Select(path => waiting[path]));
    }

    public CatalogItem[] GetDownloadAllAssets(params string[] ignores) => Without(ignores, Working.NonDownloadCatalogItem.Values);

    /// <param name="folders">Texts of which the path in the asset tree must contain one.</param>
    public CatalogItem[] GetDownloadFolderAssets(IReadOnlyCollection<string> folders, params string[] ignores) =>
        Without(ignores, InFolders(Working.NonDownloadCatalogItem.Values, folders));

    static CatalogItem[] Without(string[] ignores, IEnumerable<CatalogItem> items) =>
        [.. items.Where(item => !ignores.Any(text => item.LoadPath.Contains(text, StringComparison.Ordinal)))];

    static IEnumerable<CatalogItem> InFolders(IEnumerable<CatalogItem> items, IReadOnlyCollection<string> folders) =>
        items.Where(item => folders.Any(folder => item.AssetPath.Contains(folder, StringComparison.Ordinal)));

    /// <summary>The items, whether they are downloaded or not.</summary>
    public CatalogItem[] GetLoadAssets(string path) => [.. InFolders(Working.AllCatalogItems, [path])];

    public long GetDownloadSize(params IEnumerable<string> items) => SizeOf(GetDownloadAssets(items));

    public long GetAllDownloadSize(params string[] ignores) => SizeOf(GetDownloadAllAssets(ignores));

    public long GetDownloadFoldersSize(IReadOnlyCollection<string> folders, params string[] ignores) =>
        SizeOf(GetDownloadFolderAssets(folders, ignores));

    public int GetDownloadFolderCount(IReadOnlyCollection<string> folders) => GetDownloadFolderAssets(folders).Length;

    static long SizeOf(IEnumerable<CatalogItem> items) => items.Sum(static item => item.Size);

    // ---- downloads

    /// <summary>
    /// Ends when all files have been downloaded. When that fails, the player is told and returned to the title, and this ends as cancelled.
    /// <see cref="SimpleDownloadProgressReceiver"/> has the progress.
    /// </summary>
    /// <param name="onDownload">Called once for each downloaded file.</param>
    public async Task DownloadAssets(IReadOnlyCollection<CatalogItem> list, Action? onDownload = null)
    {
        if (list.Count == 0)
            return;
        var manager = Working;
        manager.OnDownload = onDownload;
        try
        {
            foreach (var item in list)
                manager.Download(item.LoadPath);
            await manager.Wait();
        }
        finally
        {
            manager.OnDownload = null;
        }
    }

    public Task DownloadAssets(IEnumerable<string> paths, Action? onDownload = null) =>
        DownloadAssets(GetDownloadAssets(paths), onDownload);

    public Task DownloadAssetFolders(IReadOnlyCollection<string> folders, string[] ignores, Action? onDownload = null) =>
        DownloadAssets(GetDownloadFolderAssets(folders, ignores), onDownload);

    public Task DownloadAssetAll(string[] ignores, Action? onDownload = null) => DownloadAssets(GetDownloadAllAssets(ignores), onDownload);

    // ---- removal

    public Task RemoveAssets(IEnumerable<string> paths)
    {
        var stored = Working.DownloadedCatalogItem;
        return Remove(paths.Select(ArchiveOf).Distinct().Where(stored.ContainsKey).Select(path => stored[path]));
    }

    public Task RemoveAssetFolders(IReadOnlyCollection<string> folders) => Remove(InFolders(Working.DownloadedCatalogItem.Values, folders));

    /// <summary>Deletes folders synchronously, for a game that is closing. Shipped files are kept.</summary>
    public void RemoveAssetFoldersAtOnce(IReadOnlyCollection<string> folders) =>
        stores.Remote?.DeleteAtOnce(InFolders(stores.Remote.DownloadedCatalogItem.Values, folders));

    Task Remove(IEnumerable<CatalogItem> items) =>
        items.ToArray() is { Length: > 0 } found ? Working.DeleteFilesAsync(found, Lifetime) : Task.CompletedTask;

    /// <summary>Deletes everything that was downloaded. Shipped files are kept.</summary>
    public async Task ClearDownloadedAllData()
    {
        if (stores.Remote is not { } remote)
            return;
        await remote.DeleteFilesAsync(await remote.CollectAllAssetFilesAsync(Lifetime), Lifetime);
        LocalPrefs.Instance.Remove(FIRST_DOWNLOADED, autoSave: false);
        await Reload();
    }

    /// <summary>Deletes files that the catalogue no longer contains; runs once after each change of it.</summary>
    public async Task ClearUnusableDownloadedAsset()
    {
        if (stores.Remote is not { } remote || !AssetStores.HasUnusableFiles)
            return;
        var files = await remote.CollectUnusableFilesAsync(Lifetime);
        if (files.Length > 0)
            await remote.DeleteFilesAsync(files, Lifetime);
        AssetStores.HasUnusableFiles = false;
    }

    public void ReserveClearUnusableDownloadAsset() => AssetStores.HasUnusableFiles = true;
}
