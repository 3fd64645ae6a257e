/*
 * Runs a store of game assets: it updates the catalogue, downloads and deletes files, and loads
 * bundles, raw files and scenes. Three helpers share the work: catalog resolves paths to items and
 * dependencies, files knows what is stored, and loaded keeps what is open while somebody holds it.
 * Loads are queued until Wait or run at once, and both go through CarryOut, which downloads,
 * holds, opens, makes and answers in this order. Unload gives back one load, while Dispose closes
 * everything. Subclasses can replace the fetch, the download and the deletion.
 */
namespace Tarnwick;

/// <summary>
/// The assets of one store: a folder with the installed catalogue and, below "asset", the downloaded files. The caller decides when to
/// download and to clean up.
/// </summary>
public class RuntimeAssetManager : IAssetManager
{
    readonly IDownloader downloader;
    readonly ISceneLoader sceneLoader;
    readonly IAssetFileCollector assetFileCollector;
    readonly IAssetFileDeleter assetFileDeleter;
    /// <summary>
    /// UpdateVersion changes this object in place, so files, which was given the same instance,
    /// works with the new catalogue as well.
    /// </summary>
    readonly CatalogManager catalog;
    readonly AssetFiles files;
    /// <summary>
    /// CarryOut holds items here; Unload releases them, and so does CarryOut itself when it fails.
    /// </summary>
    readonly LoadedAssets loaded;
    /// <summary>
    /// Taken by Wait alone. Immediate loads run beside a queued batch and meet it at the semaphore
    /// for downloads.
    /// </summary>
    readonly SemaphoreSlim waits = new(1, 1);
    /// <summary>
    /// Covers the check for missing files as well as the fetch, so a file that two loads need at
    /// the same time is downloaded once.
    /// </summary>
    readonly SemaphoreSlim downloads = new(1, 1);

    /// <summary>The running deletion. Loads wait for it, because a file that still exists may be gone when it is opened.</summary>
    Task deletion = Task.CompletedTask;
    /// <summary>
    /// Swapped for a new batch rather than emptied, so the batch that Wait is working on keeps its
    /// orders.
    /// </summary>
    LoadBatch queue = new();

    /// <param name="isShipped">The store is a part of the program and may be read-only, so it is opened without changes.</param>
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
        catalog = new(storeRoot, resolver.GetEncryptor(0));
        // The path is made absolute here, so a later change of the working directory does not move
        // the store.
        files = new(Path.GetFullPath(Path.Combine(storeRoot, RuntimeConst.StoreAssetDirectoryName)), catalog, isReadOnly: isShipped);
        loaded = new(resolver, isShipped);
    }

    protected string AssetDirectory => files.Folder;
    public bool IsDisposed { get; private set; }
    /// <summary>
    /// Read anew for each fetch and may be null. A change during a fetch takes effect with the next
    /// one.
    /// </summary>
    public Action? OnDownload { get; set; }

    /// <summary>Whether a load downloads damaged files again by itself. Otherwise it fails, and only the next load downloads them.</summary>
    public bool RenewsDamagedFiles { get; init; }

    /// <summary>Measures only queued loads.</summary>
    public AssetTimer Timer { get; } = new();

    // ---- the catalogue

    public IReadOnlyCollection<CatalogItem> AllCatalogItems => catalog.GetAllCatalogItems();

    /// <inheritdoc cref="CatalogManager.Find"/>
    public CatalogItem? FindItem(string name) => catalog.Find(name);

    public IReadOnlyDictionary<string, CatalogItem> NonDownloadCatalogItem => files.Waiting;
    public IReadOnlyDictionary<string, CatalogItem> DownloadedCatalogItem => files.Arrived;

    public bool ExistsInCatalog(string loadPath) => catalog.ExistsInCatalog(loadPath);

    /// <summary>
    /// Looks on the disk for the file of the item and of everything it depends on. Existence is
    /// enough; neither size nor content is compared.
    /// </summary>
    public bool HasDownloaded(string loadPath) =>
        ExistsInCatalog(loadPath) && Closure([loadPath]).Keys.All(item => File.Exists(GetStorePath(item.FileName)));

    public bool HasVersion => catalog.HasVersion;

    public bool ShouldUpdate(string version) => catalog.ShouldUpdateVersion(version);

    public async Task UpdateVersion(string version)
    {
        // If this throws, the catalogue has not been touched and the old version stays in use.
        var bytes = await downloader.DownloadCatalog(version);
        await App.Current.Jobs.Run(() => catalog.UpdateCatalog(bytes, version));
        // Comes after the update, since what files has derived from the old catalogue no longer
        // holds.
        files.ForgetViews();
    }

    public Task<CatalogItem[]> GetCatalogItemsAsync(int downloadStep, bool includeDownloadedFile, CancellationToken token)
    {
        var items = new Dictionary<CatalogItem, int>();
        catalog.GetCatalogItems(downloadStep, items);
        return Filter(items.Keys, includeDownloadedFile, token);
    }

    public Task<CatalogItem[]> GetAllCatalogItemsAsync(bool includeDownloadedFile, CancellationToken token) =>
        Filter(AllCatalogItems, includeDownloadedFile, token);

    /// <summary>
    /// With stored files included there is nothing to check, so a copy is returned at once.
    /// Otherwise the check runs as a job, away from the caller's thread.
    /// </summary>
    Task<CatalogItem[]> Filter(IReadOnlyCollection<CatalogItem> items, bool includeDownloadedFile, CancellationToken token) =>
        includeDownloadedFile ? Task.FromResult(items.ToArray()) : App.Current.Jobs.Run(() => files.Missing(items), token);

    // ---- stored files

    protected internal string GetStorePath(string fileName) => files.PathOf(fileName);

    /// <inheritdoc cref="AssetFiles.IsIntact"/>
    public bool IsIntact(CatalogItem item) => files.IsIntact(item);

    public Task<AssetFileInfo[]> CollectAllAssetFilesAsync(CancellationToken token) =>
        assetFileCollector.CollectAssetFileInfoAsync(AssetDirectory, token);

    public Task<AssetFileInfo[]> CollectUnusableFilesAsync(CancellationToken token) => Task.FromResult(files.Unusable());

    /// <summary>Files that could not be deleted stay in the list of stored ones.</summary>
    public virtual async Task DeleteFilesAsync(IReadOnlyCollection<AssetFileInfo> deleteFileInfo, CancellationToken token)
    {
        // Put into the field before the await, so a download that starts meanwhile waits for it.
        // An exception reaches the caller of this method, while Download ignores it.
        deletion = assetFileDeleter.DeleteFiles(deleteFileInfo, token);
        try
        {
            await deletion;
        }
        finally
        {
            // Needed after a failure too, because some of the files may be gone by then.
            files.LookAgain(deleteFileInfo.Select(static file => file.FileName));
        }
    }

    /// <summary>
    /// Goes through the virtual overload, so a subclass that replaces the deletion covers both.
    /// </summary>
    public Task DeleteFilesAsync(IReadOnlyCollection<CatalogItem> deleteFileInfo, CancellationToken token) =>
        DeleteFilesAsync(
            [.. deleteFileInfo.Select(item => new AssetFileInfo(item.FileName, GetStorePath(item.FileName), item.Size))],
            token
        );

    // ---- queued orders

    public void Load<T>(string loadPath, Action<T?> onAssetLoaded)
        where T : class => Queue.Assets.Add(new AssetBundleOrder<T>(loadPath, onAssetLoaded));

    public void LoadRaw(string loadPath, bool withData, Action<RawAsset?> onAssetLoaded) =>
        Queue.RawAssets.Add(new(loadPath, withData, onAssetLoaded));

    public void LoadScene(string loadPath, LoadMode loadSceneMode, Action<Scene?> onSceneLoaded) =>
        Queue.Scenes.Add(new(loadPath, loadSceneMode, onSceneLoaded));

    public void Download(string loadPath) => Queue.Downloads.Add(loadPath);

    /// <summary>
    /// Placing an order on a disposed manager throws here, at the caller, and not later in Wait.
    /// </summary>
    LoadBatch Queue
    {
        get
        {
            ThrowIfDisposed();
            return queue;
        }
    }

    /// <summary>
    /// Carries out one batch after another, so that a call ends only when its own loads have ended. The loads of a failed batch are queued
    /// again, unless the game returns to the title because of it.
    /// </summary>
    public async Task Wait()
    {
        // Checked before queuing up. CarryOut checks again, as the manager may be disposed while
        // this call waits for its turn.
        ThrowIfDisposed();
        await waits.WaitAsync();
        try
        {
            // There is no await between these two lines, so no order falls between the batches:
            // what is queued from now on belongs to the next Wait.
            var batch = queue;
            queue = new();
            try
            {
                await CarryOut(batch, DownloadMethod.Wait, Timer, CancellationToken.None);
            }
            catch (Exception fault) when (fault is not OperationCanceledException)
            {
                // The batch goes back whole, including orders with unknown paths, which have not
                // been answered yet. A cancelled batch does not get here and is dropped with its
                // callbacks.
                queue.PutBack(batch);
                throw;
            }
        }
        finally
        {
            waits.Release();
        }
    }

    /// <summary>Removes all queued loads.</summary>
    public void WaitClear() => queue = new();

    // ---- orders that are carried out at once

    public Task PreLoadAssetAsync<T>(IEnumerable<string> loadAssetPaths, CancellationToken token)
        where T : class =>
        CarryOut(new() { Assets = [.. loadAssetPaths.Select(static path => new AssetBundleOrder<T>(path, static _ => { }))] }, token);

    /// <summary>
    /// The callbacks do nothing; the use of this call lies in the items that CarryOut leaves held.
    /// </summary>
    public Task PreLoadRawAssetAsync(IEnumerable<string> loadRawPaths, bool withData, CancellationToken token) =>
        CarryOut(new() { RawAssets = [.. loadRawPaths.Select(path => new RawAssetOrder(path, withData, static _ => { }))] }, token);

    /// <summary>
    /// Answers without a batch if the object is made already. A disposed manager or a cancelled
    /// token is not refused here but goes on to LoadAlone, so the exception arrives in the returned
    /// task like that of any other load.
    /// </summary>
    public Task<T?> LoadImmediatelyAsync<T>(string loadPath, CancellationToken token)
        where T : class =>
        !IsDisposed
        && !token.IsCancellationRequested
        && ExistsInCatalog(loadPath)
        && loaded.TakeMade<T>(catalog.GetCatalogItemWithoutDependencies(loadPath)) is { } ready
            ? Task.FromResult<T?>(ready)
            : LoadAlone<T>(loadPath, token);

    /// <summary>
    /// The callback fills the variable before CarryOut ends, so it can be returned right after the
    /// await.
    /// </summary>
    async Task<T?> LoadAlone<T>(string loadPath, CancellationToken token)
        where T : class
    {
        T? answer = null;
        await CarryOut(new() { Assets = [new AssetBundleOrder<T>(loadPath, asset => answer = asset)] }, token);
        return answer;
    }

    public async Task<RawAsset?> LoadRawImmediatelyAsync(string loadPath, bool withData, CancellationToken token)
    {
        RawAsset? answer = null;
        await CarryOut(new() { RawAssets = [new(loadPath, withData, asset => answer = asset)] }, token);
        return answer;
    }

    /// <summary>
    /// The files behind the scene stay held until Unload is called for this path.
    /// </summary>
    public async Task<Scene?> LoadSceneImmediatelyAsync(string loadPath, LoadMode loadSceneMode, CancellationToken token)
    {
        Scene? answer = null;
        await CarryOut(new() { Scenes = [new(loadPath, loadSceneMode, scene => answer = scene)] }, token);
        return answer;
    }

    /// <summary>
    /// Includes the dependencies of the path. The files are stored, but nothing is opened or held.
    /// </summary>
    public Task DownloadImmediatelyAsync(string loadPath, CancellationToken token) => CarryOut(new() { Downloads = [loadPath] }, token);

    /// <summary>
    /// Fetches the given items even if they are stored already, and does not add their
    /// dependencies.
    /// </summary>
    public Task DownloadCatalogItemsAsync(IReadOnlyCollection<CatalogItem> catalogItems) =>
        Download(catalogItems, DownloadMethod.DownloadCatalogItems, shouldCheckFileExistence: false, CancellationToken.None);

    // ---- the work

    Task CarryOut(LoadBatch batch, CancellationToken token) => CarryOut(batch, DownloadMethod.Immediately, new NullTimer(), token);

    /// <summary>
    /// Until the items are held, a failure leaves nothing to undo; afterwards the catch has to
    /// release them. The checks of the token and of disposal are repeated after steps that await
    /// without a token.
    /// </summary>
    async Task CarryOut(LoadBatch batch, DownloadMethod method, IAssetTimer timer, CancellationToken token)
    {
        timer.Reset();
        ThrowIfDisposed();
        token.ThrowIfCancellationRequested();
        // A path that is missing from the catalogue, or that needs something missing, must not
        // reach Closure below, which would throw and fail the whole batch.
        var (known, unknown) = batch.Split(IsComplete);
        var assets = Closure([
            .. known.Assets.Select(static order => order.LoadPath),
            .. known.Scenes.Select(static order => order.LoadPath),
        ]);
        var raw = Closure(known.RawAssets.Select(static order => order.LoadPath));
        // Items that are wanted for download appear in this list alone and not in held, so they
        // take no memory after the call.
        var all = assets.Keys.Concat(raw.Keys).Concat(Closure(known.Downloads).Keys).Distinct().ToArray();
        timer.StartDownload();
        if (all.Length > 0)
            await Download(all, method, shouldCheckFileExistence: true, token);
        timer.FinishDownload();

        // Held before the first file is opened, because another caller may release a shared
        // dependency during the awaits below.
        Dictionary<CatalogItem, int>[] held = [assets, raw];
        foreach (var items in held)
            loaded.Hold(items);
        try
        {
            // The part of the raw files whose bytes were asked for. Answer reads them back with
            // DataOf; the other raw files are passed on by path.
            var withData = Closure(known.RawAssets.Where(static order => order.WithData).Select(static order => order.LoadPath));
            timer.StartAssetBundleAndRawAssetLoad();
            await OpenFiles(assets.Keys, raw.Keys, withData.Keys, token);
            timer.FinishAssetBundleAndRawAssetLoad();
            token.ThrowIfCancellationRequested();
            timer.StartSceneLoad();
            // The scenes must come back in the order of the batch, since Answer pairs them with
            // their orders by position.
            var scenes = await sceneLoader.LoadSceneAsync([.. known.Scenes.Select(Locate)]);
            timer.FinishSceneLoad();
            timer.StartAssetLoad();
            // Asks for one object per order, not per path: two orders for the same path are two
            // entries, because each has its own callback.
            var objects = await loaded.Make(
                known.Assets.Select(order => (catalog.GetCatalogItemWithoutDependencies(order.LoadPath), order.AssetType))
            );
            timer.FinishAssetLoad();
            token.ThrowIfCancellationRequested();
            // Dispose may have closed everything during the awaits, so the callbacks must not run
            // with what was made before.
            ThrowIfDisposed();
            Answer(known, scenes, objects, timer);
        }
        catch
        {
            // Releases the same dictionaries that were held, so the counts match even if the
            // catalogue has changed in between.
            foreach (var items in held)
                loaded.Release(items);
            throw;
        }
        // Comes last, so a batch that fails and is queued again has not yet told these callers
        // that there is nothing.
        unknown.AnswerNone();
    }

    /// <summary>True when the catalogue contains the item and everything that it depends on.</summary>
    bool IsComplete(string loadPath)
    {
        try
        {
            // Run for its exception only. Any exception other than the one for a missing item
            // passes through to the caller.
            Closure([loadPath]);
            return true;
        }
        catch (NullAssetException)
        {
            return false;
        }
    }

    /// <summary>
    /// The value of each entry is the number of holds that the paths put on the item. Unload builds
    /// the same dictionary to give them back.
    /// </summary>
    Dictionary<CatalogItem, int> Closure(IEnumerable<string> loadPaths)
    {
        var items = new Dictionary<CatalogItem, int>();
        catalog.GetCatalogItems(loadPaths, items);
        return items;
    }

    /// <summary>Downloads the missing files, or all of them.</summary>
    protected virtual async Task Download(
        IReadOnlyCollection<CatalogItem> items,
        DownloadMethod method,
        bool shouldCheckFileExistence,
        CancellationToken token
    )
    {
        // Waits for the end of a deletion but not for its success, so a failed or cancelled
        // deletion does not fail the load.
        await deletion.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        // Usually all files are stored already; then there is no need to wait for other downloads.
        if (shouldCheckFileExistence && files.HasAll(items))
            return;
        // If the token ends this wait, the semaphore was not taken; inside the try, the finally
        // would release it once too often.
        await downloads.WaitAsync(token);
        var wanted = items;
        try
        {
            // The first check was made before the wait, and another load may have brought some of
            // these files since.
            if (shouldCheckFileExistence)
                wanted = files.Missing(items);
            if (wanted.Count == 0)
                return;
            // Items that share a file become one order, so the file is not written twice by the
            // same fetch.
            var orders = wanted
                .DistinctBy(static item => item.FileName)
                .Select(item => new DownloadData(method, catalog.Version ?? "", GetStorePath(item.FileName), item))
                .ToArray();
            await Fetch(orders, token);
        }
        finally
        {
            // Do this after a failure too: files that were downloaded must not be downloaded again.
            files.LookAgain(items.Select(static item => item.FileName));
            // The next download starts from the refreshed list, so the release must come after it.
            downloads.Release();
        }
    }

    /// <summary>
    /// Runs while the semaphore for downloads is taken. An override that calls Download for missing
    /// files would wait for itself.
    /// </summary>
    protected virtual Task Fetch(IReadOnlyList<DownloadData> files, CancellationToken token) =>
        downloader.DownloadAndStoreCatalogItems(files, OnDownload, token);

    async Task OpenFiles(
        IReadOnlyCollection<CatalogItem> assets,
        IReadOnlyCollection<CatalogItem> raw,
        IReadOnlyCollection<CatalogItem> withData,
        CancellationToken token
    )
    {
        // Makes at most two attempts. If one of three files is damaged, the first attempt fails,
        // that file is downloaded again, and the second attempt opens all three. If it fails as
        // well, isFirst is false and the exception leaves.
        for (bool isFirst = true; ; isFirst = false)
            try
            {
                await loaded.Open(assets.Select(Locate), withData.Select(Locate), raw);
                return;
            }
            catch (AggregateFileBrokenException fault)
            {
                var damaged = fault.AssetFileBrokenExceptions.Select(static file => file.CatalogItem).ToArray();
                // Must come before the download below, which skips files that still count as
                // stored.
                files.LookAgain(damaged.Select(static item => item.FileName));
                // Even without a second attempt the list is up to date by now, so the next load
                // can download the files.
                if (!isFirst || !RenewsDamagedFiles)
                    throw;
                // Uses the token of the load, and an exception from here ends the load like a
                // failed opening.
                await Download(damaged, DownloadMethod.Immediately, shouldCheckFileExistence: true, token);
            }
    }

    AssetLoadData Locate(CatalogItem item) => new(GetStorePath(item.FileName), item);

    /// <summary>
    /// The dependencies can be left out, because OpenFiles has opened them before the scene loader
    /// is called.
    /// </summary>
    SceneLoadData Locate(SceneOrder order) =>
        new(order.LoadPath, order.LoadSceneMode, catalog.GetCatalogItemWithoutDependencies(order.LoadPath));

    /// <summary>Calls the callbacks of the loads. If one throws, its exception is reported and the others are still called.</summary>
    void Answer(LoadBatch batch, Scene[] scenes, object?[] objects, IAssetTimer timer)
    {
        var app = App.Current;
        timer.StartSceneOrder();
        foreach (var (order, scene) in batch.Scenes.Zip(scenes))
            app.Guard((order, scene), static a => a.order.Loaded(a.scene));
        timer.FinishSceneOrder();
        timer.StartAssetOrder();
        foreach (var (order, made) in batch.Assets.Zip(objects))
            app.Guard((order, made), static a => a.order.OnAssetLoaded(a.made));
        timer.FinishAssetOrder();
        timer.StartRawAssetOrder();
        foreach (var order in batch.RawAssets)
        {
            var item = catalog.GetCatalogItemWithoutDependencies(order.LoadPath);
            // Data is looked up only where it was asked for; the other orders get null and the
            // path.
            var asset = new RawAsset(GetStorePath(item.FileName), order.WithData ? loaded.DataOf(item) : null, item);
            app.Guard((order, asset), static a => a.order.Loaded(a.asset));
        }
        timer.FinishRawAssetOrder();
    }

    // ---- giving back

    /// <summary>Releases one load of this path.</summary>
    public void Unload(string loadPath)
    {
        // A scene may close after the manager, which has released everything.
        if (IsDisposed)
            return;
        // A path that is not loaded is reported and releases nothing, so a surplus call does not
        // take dependencies away from other loads.
        if (loaded.Has(loadPath))
            // A newer catalogue may no longer contain an asset that is still loaded.
            loaded.Release(IsComplete(loadPath) ? Closure([loadPath]) : new() { [new() { LoadPath = loadPath }] = 1 });
        else
            App.Current.Log.Warn(
                $"キャッシュに存在しないアセットのUnloadが行われました。Unloadを呼び過ぎている可能性があります。 LoadPath:{loadPath}"
            );
    }

    /// <summary>Unloads everything, even if it is still in use.</summary>
    public void Dispose()
    {
        if (IsDisposed)
            return;
        // Set before closing, so an Unload that is triggered by the closing returns at once.
        IsDisposed = true;
        loaded.Close();
        // Matters for a subclass with a finalizer, which then does not run for a disposed manager.
        GC.SuppressFinalize(this);
    }

    void ThrowIfDisposed() => Throw.IfDisposed(IsDisposed, this);
}
