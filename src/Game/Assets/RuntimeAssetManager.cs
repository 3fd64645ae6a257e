/*
 * Tells which catalogued files are in the store, applies new catalogues, and lists and deletes
 * files. The constructor reads the folder once into a set of names. Two cached dictionaries derive
 * from that set and the catalogue, so a change to either must be followed by ForgetViews. Other
 * queries ask the disk directly and can differ from the set until LookAgain has run for the names
 * concerned. Catalogue updates, deletions and most disk checks run as jobs.
 */
using QV.Contracts;

namespace Tarnwick;

/// <summary>
/// The assets of one store: a folder with the installed catalogue and, below "asset", the files that have arrived. When
/// to download and to clean up is decided by others.
/// </summary>
public partial class RuntimeAssetManager : IAssetManager
{
    readonly IDownloader downloader;
    readonly SimpleAssetLoader loader;
    readonly CatalogManager catalog;
    /// <summary>
    /// Bare file names from the top level of the asset folder. LookAgain corrects them name by
    /// name, without reading the whole folder again.
    /// </summary>
    readonly HashSet<string> stored;
    /// <summary>
    /// Null means not built yet or outdated; the next read of the matching property builds it
    /// again.
    /// </summary>
    Dictionary<string, CatalogItem>? waiting,
        arrived;

    /// <param name="isShipped">The store belongs to the program and may be read-only: it is opened as it lies.</param>
    public RuntimeAssetManager(string storeRoot, IEncryptorResolver resolver, IDownloader downloader, bool isShipped = false)
    {
        this.downloader = downloader;
        loader = new(resolver, isShipped);
        AssetDirectory = Path.GetFullPath(Path.Combine(storeRoot, RuntimeConst.StoreAssetDirectoryName));
        if (!isShipped)
        {
            Directory.CreateDirectory(AssetDirectory);
            // What a run that was cut off left half written.
            foreach (var part in Directory.EnumerateFiles(AssetDirectory, "*.part"))
                File.Delete(part);
        }
        catalog = new(storeRoot, resolver.GetEncryptor(0));
        // Must follow the removal of the .part files, which would otherwise enter the set. A
        // shipped store may have no asset folder, as none is created for it; it then counts as
        // empty.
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

    /// <summary>
    /// A caller that keeps this dictionary keeps a snapshot: after ForgetViews the property builds
    /// a new one and leaves the old one as it was.
    /// </summary>
    public IReadOnlyDictionary<string, CatalogItem> NonDownloadCatalogItem => waiting ??= Where(item => !stored.Contains(item.FileName));
    public IReadOnlyDictionary<string, CatalogItem> DownloadedCatalogItem => arrived ??= Where(item => stored.Contains(item.FileName));

    /// <summary>
    /// Load paths must be unique among the chosen items, because ToDictionary throws on a second
    /// equal key.
    /// </summary>
    Dictionary<string, CatalogItem> Where(Func<CatalogItem, bool> isWanted) =>
        AllCatalogItems.Where(isWanted).ToDictionary(static item => item.LoadPath);

    public bool ExistsInCatalog(string loadPath) => catalog.ExistsInCatalog(loadPath);

    /// <summary>
    /// Asks the disk and not the set of names, for each item that Closure returns. Paths unknown to
    /// the catalogue give false before Closure is called. Existence is enough here; IsIntact is the
    /// check that compares content.
    /// </summary>
    public bool HasDownloaded(string loadPath) =>
        ExistsInCatalog(loadPath) && Closure([loadPath]).Keys.All(item => File.Exists(GetStorePath(item.FileName)));

    public bool HasVersion => catalog.HasVersion;

    public bool ShouldUpdate(string version) => catalog.ShouldUpdateVersion(version);

    /// <summary>
    /// The views are dropped last, because those built before the update still describe the old
    /// catalogue. A download that throws ends the method before the catalogue is touched.
    /// </summary>
    public async Task UpdateVersion(string version)
    {
        var bytes = await downloader.DownloadCatalog(version);
        await App.Current.Jobs.Run(() => catalog.UpdateCatalog(bytes, version));
        ForgetViews();
    }

    public Task<CatalogItem[]> GetCatalogItemsAsync(int downloadStep, bool includeDownloadedFile, CancellationToken token)
    {
        // GetCatalogItems fills the dictionary it is given; the numbers it stores as values are
        // not used here, just the keys.
        var items = new Dictionary<CatalogItem, int>();
        catalog.GetCatalogItems(downloadStep, items);
        return Filter(items.Keys, includeDownloadedFile, token);
    }

    public Task<CatalogItem[]> GetAllCatalogItemsAsync(bool includeDownloadedFile, CancellationToken token) =>
        Filter(AllCatalogItems, includeDownloadedFile, token);

    /// <summary>
    /// With downloaded files included no disk access is needed, so the answer is ready at once and
    /// the token is not looked at. Otherwise a job checks the disk once per item.
    /// </summary>
    Task<CatalogItem[]> Filter(IReadOnlyCollection<CatalogItem> items, bool includeDownloadedFile, CancellationToken token) =>
        includeDownloadedFile ? Task.FromResult(items.ToArray()) : App.Current.Jobs.Run(() => Missing(items), token);

    CatalogItem[] Missing(IEnumerable<CatalogItem> items) => [.. items.Where(item => !File.Exists(GetStorePath(item.FileName)))];

    // ---- stored files

    protected internal string GetStorePath(string fileName) => Path.Combine(AssetDirectory, fileName);

    /// <summary>Whether the file is stored as the catalogue describes it. Reads all of it.</summary>
    public bool IsIntact(CatalogItem item)
    {
        // A file that is missing or cannot be read gives false just like a wrong hash; other
        // exceptions reach the caller.
        try
        {
            return RuntimeUtility.BytesToMd5(File.ReadAllBytes(GetStorePath(item.FileName))) == item.Hash;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    void ForgetViews() => (waiting, arrived) = (null, null);

    /// <summary>Brings the list of stored files in line with what became of these.</summary>
    void LookAgain(IEnumerable<string> fileNames)
    {
        bool isChanged = false;
        // Add and Remove return true only if the set really changed, so names whose state was
        // already known do not cost the cached views. The |= operator evaluates its right side for
        // each name, even when isChanged is already true; a short-circuiting || would skip the
        // remaining names.
        foreach (var name in fileNames)
            isChanged |= File.Exists(GetStorePath(name)) ? stored.Add(name) : stored.Remove(name);
        if (isChanged)
            ForgetViews();
    }

    /// <summary>
    /// Includes subfolders and files the catalogue does not know, unlike the queries based on the
    /// set. ToArray stands inside the job so that the lazy enumeration runs there. A missing asset
    /// folder makes it throw.
    /// </summary>
    public Task<AssetFileInfo[]> CollectAllAssetFilesAsync(CancellationToken token) =>
        App.Current.Jobs.Run(
            () =>
                new DirectoryInfo(AssetDirectory)
                    .EnumerateFiles("*", SearchOption.AllDirectories)
                    .Select(static file => new AssetFileInfo(file.Name, file.FullName, file.Length))
                    .ToArray(),
            token
        );

    public Task<AssetFileInfo[]> CollectUnusableFilesAsync(CancellationToken token)
    {
        var valid = AllCatalogItems.Select(static item => item.FileName).ToHashSet();
        // Candidates come from the set, so a file in a subfolder is not among them. The Exists
        // filter drops names whose file has vanished since, for which Length would throw.
        var files = stored
            .Where(name => !valid.Contains(name))
            .Select(name => new FileInfo(GetStorePath(name)))
            .Where(static file => file.Exists)
            .Select(static file => new AssetFileInfo(file.Name, file.FullName, file.Length));
        return Task.FromResult(files.ToArray());
    }

    /// <summary>Goes on past files that cannot be deleted; they stay in the list of stored ones.</summary>
    public virtual async Task DeleteFilesAsync(IReadOnlyCollection<AssetFileInfo> deleteFileInfo, CancellationToken token)
    {
        try
        {
            await App.Current.Jobs.Run(
                () =>
                {
                    foreach (var file in deleteFileInfo)
                    {
                        token.ThrowIfCancellationRequested();
                        TryDelete(file.StorePath);
                    }
                },
                token
            );
        }
        finally
        {
            // Runs after cancellation or a fault as well, since part of the files may be gone by
            // then.
            LookAgain(deleteFileInfo.Select(static file => file.FileName));
        }
    }

    /// <summary>
    /// File.Delete accepts a file that is already missing, so the warning is left for files that
    /// are locked or protected.
    /// </summary>
    protected static void TryDelete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            App.Current.Log.Warn(fault.Message);
        }
    }

    /// <summary>
    /// The size comes from the catalogue and is not measured; the deletion needs just name and
    /// path.
    /// </summary>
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
        // Set before the unloading, so that a repeated call returns at once.
        IsDisposed = true;
        foreach (var bundle in bundles.Values)
            bundle.Unload();
        bundles.Clear();
        rawFiles.Clear();
        references.Reset();
        GC.SuppressFinalize(this);
    }

    void ThrowIfDisposed()
    {
        if (IsDisposed)
            throw new ObjectDisposedException(GetType().Name, "すでにDispose済みです。");
    }
}
