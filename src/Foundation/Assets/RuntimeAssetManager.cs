using QV.Contracts;

namespace Tarnwick;

/// <summary>
/// The assets of one store: a folder with the installed catalogue and, below "asset", the files that have arrived. When
/// to download and to clean up is decided by others.
/// </summary>
public partial class RuntimeAssetManager : IAssetManager
{
    readonly IDownloader downloader;
    readonly ISceneLoader sceneLoader;
    readonly IAssetFileCollector assetFileCollector;
    readonly IAssetFileDeleter assetFileDeleter;
    readonly CatalogManager catalog;
    readonly HashSet<string> stored;
    Dictionary<string, CatalogItem>? waiting;
    Dictionary<string, CatalogItem>? arrived;

    /// <param name="isShipped">The store belongs to the program and may be read-only: it is opened as it lies.</param>
    protected RuntimeAssetManager(
        string storeRoot,
        IEncryptorResolver resolver,
        IDownloader downloader,
        ISceneLoader sceneLoader,
        IAssetFileCollector assetFileCollector,
        IAssetFileDeleter assetFileDeleter,
        bool isShipped
    )
    {
        this.downloader = downloader;
        this.sceneLoader = sceneLoader;
        this.assetFileCollector = assetFileCollector;
        this.assetFileDeleter = assetFileDeleter;
        opener = new(new(resolver, isShipped), assetBundleCache, rawCache);
        AssetDirectory = Path.GetFullPath(Path.Combine(storeRoot, RuntimeConst.StoreAssetDirectoryName));
        if (!isShipped)
        {
            Directory.CreateDirectory(AssetDirectory);
            // What a run that was cut off left half written.
            foreach (var part in Directory.EnumerateFiles(AssetDirectory, "*.part"))
                File.Delete(part);
        }
        catalog = new(storeRoot, resolver.GetEncryptor(0));
        stored = Directory.Exists(AssetDirectory)
            ? [.. Directory.EnumerateFiles(AssetDirectory).Select(static path => Path.GetFileName(path))]
            : [];
    }

    protected string AssetDirectory { get; }
    public bool IsDisposed { get; private set; }
    public Action? OnDownload { get; set; }

    // ---- the catalogue

    public IReadOnlyCollection<CatalogItem> AllCatalogItems => catalog.GetAllCatalogItems();

    /// <inheritdoc cref="CatalogManager.Find"/>
    public CatalogItem? FindItem(string name) => catalog.Find(name);

    public IReadOnlyDictionary<string, CatalogItem> NonDownloadCatalogItem => waiting ??= Where(item => !stored.Contains(item.FileName));
    public IReadOnlyDictionary<string, CatalogItem> DownloadedCatalogItem => arrived ??= Where(item => stored.Contains(item.FileName));

    Dictionary<string, CatalogItem> Where(Func<CatalogItem, bool> isWanted) =>
        AllCatalogItems.Where(isWanted).ToDictionary(static item => item.LoadPath);

    public bool ExistsInCatalog(string loadPath) => catalog.ExistsInCatalog(loadPath);

    public bool HasDownloaded(string loadPath) =>
        ExistsInCatalog(loadPath) && Closure([loadPath]).Keys.All(item => File.Exists(GetStorePath(item.FileName)));

    public bool HasVersion => catalog.HasVersion;

    public bool ShouldUpdate(string version) => catalog.ShouldUpdateVersion(version);

    public async Task UpdateVersion(string version)
    {
        var bytes = await downloader.DownloadCatalog(version);
        await App.Current.Jobs.Run(() => catalog.UpdateCatalog(bytes, version));
        ForgetViews();
    }

    public Task<CatalogItem[]> GetCatalogItemsAsync(int downloadStep, bool includeDownloadedFile, CancellationToken token)
    {
        var items = new Dictionary<CatalogItem, int>();
        catalog.GetCatalogItems(downloadStep, items);
        return Filter(items.Keys, includeDownloadedFile, token);
    }

    public Task<CatalogItem[]> GetAllCatalogItemsAsync(bool includeDownloadedFile, CancellationToken token) =>
        Filter(AllCatalogItems, includeDownloadedFile, token);

    Task<CatalogItem[]> Filter(IReadOnlyCollection<CatalogItem> items, bool includeDownloadedFile, CancellationToken token) =>
        includeDownloadedFile ? Task.FromResult(items.ToArray()) : App.Current.Jobs.Run(() => Missing(items), token);

    CatalogItem[] Missing(IEnumerable<CatalogItem> items) => [.. items.Where(item => !IsStored(item))];

    /// <summary>
    /// A power failure may leave files empty or cut short. Bundles are proved when they are opened, but raw files are played from where
    /// they lie.
    /// </summary>
    bool IsStored(CatalogItem item)
    {
        var file = new FileInfo(GetStorePath(item.FileName));
        return file.Exists && (item.IsAssetBundle ? file.Length > 0 : file.Length == item.Size);
    }

    // ---- stored files

    protected internal string GetStorePath(string fileName) => Path.Combine(AssetDirectory, fileName);

    /// <summary>Whether the file is stored as the catalogue describes it. Reads all of it.</summary>
    public bool IsIntact(CatalogItem item)
    {
        try
        {
            return RuntimeUtility.BytesToMd5(File.ReadAllBytes(GetStorePath(item.FileName))) == item.Hash;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    void ForgetViews()
    {
        waiting = null;
        arrived = null;
    }

    /// <summary>Brings the list of stored files in line with what became of these.</summary>
    void LookAgain(IEnumerable<string> fileNames)
    {
        bool isChanged = false;
        foreach (var name in fileNames)
            isChanged |= File.Exists(GetStorePath(name)) ? stored.Add(name) : stored.Remove(name);
        if (isChanged)
            ForgetViews();
    }

    public Task<AssetFileInfo[]> CollectAllAssetFilesAsync(CancellationToken token) =>
        assetFileCollector.CollectAssetFileInfoAsync(AssetDirectory, token);

    public Task<AssetFileInfo[]> CollectUnusableFilesAsync(CancellationToken token)
    {
        var valid = AllCatalogItems.Select(static item => item.FileName).ToHashSet();
        var files = stored
            .Where(name => !valid.Contains(name))
            .Select(name => new FileInfo(GetStorePath(name)))
            .Where(static file => file.Exists)
            .Select(static file => new AssetFileInfo(file.Name, file.FullName, file.Length));
        return Task.FromResult(files.ToArray());
    }

    /// <summary>Files that could not be deleted stay in the list of stored ones.</summary>
    public virtual async Task DeleteFilesAsync(IReadOnlyCollection<AssetFileInfo> deleteFileInfo, CancellationToken token)
    {
        deletion = assetFileDeleter.DeleteFiles(deleteFileInfo, token);
        try
        {
            await deletion;
        }
        finally
        {
            LookAgain(deleteFileInfo.Select(static file => file.FileName));
        }
    }

    public Task DeleteFilesAsync(IReadOnlyCollection<CatalogItem> deleteFileInfo, CancellationToken token) =>
        DeleteFilesAsync(
            [.. deleteFileInfo.Select(item => new AssetFileInfo(item.FileName, GetStorePath(item.FileName), item.Size))],
            token
        );

    /// <summary>Unloads everything, whoever holds it.</summary>
    public void Dispose()
    {
        if (IsDisposed)
            return;
        IsDisposed = true;
        opener.Close();
        assetBundleCache.RemoveAll();
        rawCache.RemoveAll();
        references.Reset();
        GC.SuppressFinalize(this);
    }

    void ThrowIfDisposed() => Throw.IfDisposed(IsDisposed, this);
}
