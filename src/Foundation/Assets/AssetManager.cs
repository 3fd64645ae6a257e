using Tarnwick;

namespace QV.AssetBundle;

/// <summary>
/// The way to all assets. Normally they come from the content server; the tutorial and the prologue may switch to the
/// ones shipped with the game.
/// </summary>
public sealed partial class AssetManager : QVSingletonComponent<AssetManager>, ILateFrame
{
    public enum Mode
    {
        Inner,
        Remote,
    }

    readonly List<string> assetLoadPaths = [];
    readonly List<string> unloadAssetPaths = [];
    TaskCompletionSource ready = NewReady();
    AppAssetManager? remote;
    AppAssetManager? inner;
    Mode current = Mode.Remote;

    /// <summary>The assets shipped with the game.</summary>
    public static string STREAMING_ASSETBUNDLE_PATH => AssetHooks.Instance.ShippedStore;

    /// <summary>What answers now; none before the first <see cref="Initialize"/>.</summary>
    public IAssetManager? AssetBundleManager => Current;

    AppAssetManager? Current => current == Mode.Inner ? inner : remote;
    AppAssetManager Working => Current ?? throw new InvalidOperationException("Await WaitForInitialize before you load assets");

    public bool IsInner => current == Mode.Inner;
    public bool Initialized => ready.Task.IsCompletedSuccessfully;
    public bool Initializing { get; private set; }

    /// <summary>By load path: what is not in the store yet.</summary>
    public IReadOnlyDictionary<string, CatalogItem>? CatalogItems => Current?.NonDownloadCatalogItem;
    public IReadOnlyCollection<CatalogItem>? AllItems => Current?.AllCatalogItems;

    /// <inheritdoc cref="CatalogManager.Find"/>
    public CatalogItem? FindItem(string name) => Current?.FindItem(name);

    // ---- start

    static TaskCompletionSource NewReady() => new(TaskCreationOptions.RunContinuationsAsynchronously);

    /// <summary>Waits for the server's addresses and installs its catalogue. A failure goes to everybody who waits.</summary>
    public async Task Initialize()
    {
        if (Initializing)
        {
            await ready.Task;
            return;
        }
        Initializing = true;
        if (ready.Task.IsCompleted)
            ready = NewReady();
        try
        {
            await Wait.Until(static () => ProxyBase.IsAccessible, Lifetime);
            remote ??= Open(GameFiles.Folder.Downloads, new Downloader.SimpleDownloader(static () => ProxyBase.Resource + "Android"));
            if (remote.ShouldUpdate(ProxyBase.ResourceVersion))
            {
                await remote.UpdateVersion(ProxyBase.ResourceVersion);
                IsCleanupUnusableAssets = true;
            }
            Initializing = false;
            ready.TrySetResult();
        }
        catch (Exception fault)
        {
            Initializing = false;
            ready.TrySetException(fault);
            // Somebody may wait for it, or nobody.
            _ = ready.Task.Exception;
            if (fault is not OperationCanceledException)
                ProxyBase.NotReachableDialog().Forget();
            throw;
        }
        SoundResourceManager.Instance.Refresh();
    }

    static AppAssetManager Open(string storeRoot, IDownloader downloader, bool isShipped = false) =>
        new(storeRoot, new AssetTargetFactory.EncryptorResolver(GameFiles.Secrets), downloader, isShipped);

    /// <summary>Ends when assets can be loaded, or with the failure that prevents it.</summary>
    public Task WaitForInitialize() => ready.Task;

    /// <summary>Brings the catalogue to the server's version. What is loaded stays loaded.</summary>
    public async Task Reload()
    {
        await Initialize();
        LocalPrefs.Instance.Save();
        LocalPrefs.GetInstance("DB").Save();
    }

    /// <summary>Does nothing when the game brings no whole store of its own, or no catalogue came from the server yet.</summary>
    public void ChangeMode(Mode changeMode)
    {
        if (changeMode == current)
            return;
        if (changeMode == Mode.Inner)
            inner = CreateInnerAssetManager();
        else if (remote != null)
        {
            inner?.Dispose();
            inner = null;
        }
        current = inner == null ? Mode.Remote : Mode.Inner;
    }

    /// <summary>None when the shipped store is missing, or one of its few files is missing or damaged: nothing could fetch it.</summary>
    static AppAssetManager? CreateInnerAssetManager()
    {
        string root = STREAMING_ASSETBUNDLE_PATH;
        if (!Directory.Exists(root))
            return null;
        var shipped = Open(root, new SimpleLocalRepositoryDownloader(root, SimpleDownloadProgressReceiver.Instance), isShipped: true);
        if (shipped.AllCatalogItems.Count > 0 && shipped.AllCatalogItems.All(shipped.IsIntact))
            return shipped;
        shipped.Dispose();
        return null;
    }

    protected override void OnDestroyed()
    {
        ready.TrySetCanceled();
        remote?.Dispose();
        inner?.Dispose();
    }

    // ---- loads

    /// <summary>How long the last queued loads took.</summary>
    public AssetTimer Timer => Working.Timer;

    public void LoadAsset<T>(string path, Action<T?> onLoad)
        where T : class => Working.Load(path, onLoad);

    /// <summary>Loads every asset whose path in the asset tree contains this text.</summary>
    public Task LoadAssets<T>(string path, Action<T?> onLoad)
        where T : class => LoadAssets([.. GetLoadAssets(path).Select(static item => item.LoadPath)], onLoad);

    /// <summary>Paths that the catalogue does not know are left out.</summary>
    public Task LoadAssets<T>(string[] paths, Action<T?> onLoad)
        where T : class
    {
        foreach (var path in paths.Where(Working.ExistsInCatalog))
            LoadAsset(path, onLoad);
        return Working.Wait();
    }

    /// <summary>Gives none when it cannot be had; a picture then has a visible stand-in.</summary>
    public async Task<T?> LoadAssetImmediatelyAsync<T>(string path, CancellationToken token)
        where T : class
    {
        try
        {
            var asset = await Working.LoadImmediatelyAsync<T>(path, token);
            assetLoadPaths.Add(path);
            return asset;
        }
        catch (Exception fault) when (!token.IsCancellationRequested)
        {
            App.Current.Log.Warn($"'{path}' cannot be loaded: {fault.Message}");
            return MissingPictures.StandIn<T>(path);
        }
    }

    public void LoadRawAsset(string path, Action<RawAsset?> onLoad) => Working.LoadRaw(path, withData: true, onLoad);

    /// <summary>A sound file comes out of its archive, any other raw file from the store.</summary>
    public async Task<RawAsset?> LoadRawAssetImmediatelyAsync(string path, bool withData, CancellationToken token)
    {
        // One folder before the name belongs to the load path, more do not.
        string name = path.Count('/') > 1 ? Path.GetFileName(path) : path;
        if (SoundResourceManager.Instance.IsArchiveItem(name))
            return await SoundResourceManager.Instance.LoadSoundAsset(name, token);
        try
        {
            var asset = await Working.LoadRawImmediatelyAsync(name, withData, token);
            if (withData)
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

    /// <summary>Brings sound files and other raw files into the store, unpacked, without keeping them in memory.</summary>
    public Task PreloadRawAssetAsync(IReadOnlyCollection<string> paths) =>
        Ahead(async () =>
        {
            var names = paths.Select(static path => Path.GetFileName(path)).Distinct().ToArray();
            await Working.PreLoadRawAssetAsync(names.Select(ArchiveOf).Distinct(), withData: false, Lifetime);
            await SoundResourceManager.Instance.PreloadSoundAsset(names);
        });

    /// <summary>What cannot be had ahead of its use stops nobody: its user asks again.</summary>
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

    /// <summary>Ends when all queued loads are done.</summary>
    public Task WaitForLoads() => Working.Wait();

    public bool ExistsInCatalog(string loadPath, bool withArchive = false) =>
        Working.ExistsInCatalog(withArchive ? ArchiveOf(loadPath) : loadPath);

    public bool HasDownloaded(string loadPath, bool withArchive = false) =>
        Working.HasDownloaded(withArchive ? ArchiveOf(loadPath) : loadPath);

    /// <summary>A sound file is downloaded with its archive; everything else stands for itself.</summary>
    static string ArchiveOf(string path) => SoundResourceManager.Instance.FindArchiveItem(path)?.ArchiveName ?? path;

    // ---- unloads

    /// <param name="immediate">Otherwise at this frame's end, so that nothing vanishes while it is still shown.</param>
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

    /// <summary>Gives back one load of every asset whose path in the asset tree contains this text.</summary>
    public void UnloadAssets(string path)
    {
        foreach (var item in GetLoadAssets(path))
            Working.Unload(item.LoadPath);
    }

    /// <summary>Gives back every awaited load that has not been given back yet.</summary>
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
            Current?.Unload(path);
        unloadAssetPaths.Clear();
    }
}
