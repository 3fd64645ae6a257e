using Tarnwick;

namespace QV.AssetBundle;

/// <summary>The store for downloaded assets and the one that is shipped with the game. One of them is in use.</summary>
sealed class AssetStores : IDisposable
{
    const string PREFS_KEY_CLEANUP_UNUSABLE_FILES = "PREFS_KEY_CLEANUP_UNUSABLE_FILES";
    Task start = Task.CompletedTask;
    TaskCompletionSource ready = NewReady();
    AppAssetManager? shipped;

    /// <summary>Null before the first <see cref="Start"/>.</summary>
    public AppAssetManager? Remote { get; private set; }
    public AppAssetManager? Current => IsInner ? shipped : Remote;
    public bool IsInner { get; private set; }

    /// <summary>Ends when assets can be loaded. A failed start does not end it, because the start is repeated.</summary>
    public Task Ready => ready.Task;
    public bool IsStarting => !start.IsCompleted;

    /// <summary>True after a change of the catalogue, when the store may contain files that it no longer lists.</summary>
    public static bool HasUnusableFiles
    {
        get => PlayerPrefsUtility.Instance.GetInt(PREFS_KEY_CLEANUP_UNUSABLE_FILES, 1) > 0;
        set => PlayerPrefsUtility.Instance.SetInt(PREFS_KEY_CLEANUP_UNUSABLE_FILES, value ? 1 : 0);
    }

    static TaskCompletionSource NewReady() => new(TaskCreationOptions.RunContinuationsAsynchronously);

    /// <summary>Waits for the server's addresses and installs its catalogue. A call during a start waits for that one.</summary>
    public Task Start(CancellationToken token) => start.IsCompleted ? start = Install(token) : start;

    async Task Install(CancellationToken token)
    {
        if (ready.Task.IsCompleted)
            ready = NewReady();
        try
        {
            await Wait.Until(static () => ProxyBase.IsAccessible, token);
            Remote ??= Open(GameFiles.Folder.Downloads, new Downloader.SimpleDownloader(static () => ProxyBase.Resource + "Android"));
            if (Remote.ShouldUpdate(ProxyBase.ResourceVersion))
            {
                await Remote.UpdateVersion(ProxyBase.ResourceVersion);
                HasUnusableFiles = true;
            }
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            ProxyBase.NotReachableDialog().Forget();
            throw;
        }
        ready.TrySetResult();
        SoundResourceManager.Instance.Refresh();
    }

    static AppAssetManager Open(string storeRoot, IDownloader downloader, bool isShipped = false) =>
        new(storeRoot, new AssetTargetFactory.EncryptorResolver(GameFiles.Secrets), downloader, isShipped)
        {
            RenewsDamagedFiles = !isShipped,
        };

    /// <summary>Does nothing when the game has no complete shipped store, or when no catalogue has been downloaded yet.</summary>
    public void Change(bool isInner)
    {
        if (isInner == IsInner)
            return;
        if (isInner)
            shipped = OpenShipped();
        else if (Remote != null)
        {
            shipped?.Dispose();
            shipped = null;
        }
        IsInner = shipped != null;
    }

    /// <summary>Null when the shipped store is missing or one of its files is missing or damaged, because nothing could replace the file.</summary>
    static AppAssetManager? OpenShipped()
    {
        string root = AssetManager.STREAMING_ASSETBUNDLE_PATH;
        if (!Directory.Exists(root))
            return null;
        var store = Open(root, new SimpleLocalRepositoryDownloader(root, SimpleDownloadProgressReceiver.Instance), isShipped: true);
        if (store.AllCatalogItems.Count > 0 && store.AllCatalogItems.All(store.IsIntact))
            return store;
        store.Dispose();
        return null;
    }

    public void Dispose()
    {
        ready.TrySetCanceled();
        Remote?.Dispose();
        shipped?.Dispose();
    }
}
