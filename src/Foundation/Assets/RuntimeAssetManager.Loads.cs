/*
 * Loads asset bundles, raw files and scenes and hands them to callbacks. Orders are either
 * collected in a queue until Wait takes them as one batch, or carried out at once as a batch of
 * their own. Both ways meet in CarryOut, which sets aside what the catalogue cannot satisfy,
 * downloads missing files, raises the reference counts, opens the files, makes the objects and
 * calls the callbacks. Unload lowers the same counts, and an item leaves the caches when none is
 * left.
 */
namespace Tarnwick;

// Orders become downloads, opened files, objects and at last answers.
public partial class RuntimeAssetManager
{
    /// <summary>
    /// Counts by load path, raised in CarryOut and TakeOpen and lowered in Release. The two caches
    /// below keep an item until its count is used up.
    /// </summary>
    readonly AssetReferenceCounter references = new();
    readonly AssetBundleCache assetBundleCache = new();
    readonly AssetCache<byte[]> rawCache = new();
    readonly AssetOpener opener;
    static readonly NullTimer nullTimer = new();
    readonly SemaphoreSlim waits = new(1, 1);
    /// <summary>
    /// Held from the check for missing files to the end of the fetch, so two loads that need the
    /// same file do not both download it.
    /// </summary>
    readonly SemaphoreSlim downloads = new(1, 1);

    /// <summary>While it is under way, a file that still lies there may be gone when it is opened.</summary>
    Task deletion = Task.CompletedTask;
    /// <summary>
    /// Wait and WaitClear replace the batch instead of emptying it, so a batch under way keeps its
    /// orders.
    /// </summary>
    LoadBatch queue = new();

    /// <summary>Measures queued orders only.</summary>
    public AssetTimer Timer { get; } = new();

    // ---- queued orders

    public void Load<T>(string loadPath, Action<T?> onAssetLoaded)
        where T : class => Queue.Assets.Add(new AssetBundleOrder<T>(loadPath, onAssetLoaded));

    /// <summary>
    /// Without data the callback still gets the path of the file and its catalogue item, but the
    /// bytes are null.
    /// </summary>
    public void LoadRaw(string loadPath, bool withData, Action<RawAsset?> onAssetLoaded) =>
        Queue.RawAssets.Add(new(loadPath, withData, onAssetLoaded));

    public void LoadScene(string loadPath, LoadMode loadSceneMode, Action<Scene?> onSceneLoaded) =>
        Queue.Scenes.Add(new(loadPath, loadSceneMode, onSceneLoaded));

    public void Download(string loadPath) => Queue.Downloads.Add(loadPath);

    /// <summary>
    /// Throws for a disposed manager when the order is placed, so the exception reaches the one who
    /// placed it.
    /// </summary>
    LoadBatch Queue
    {
        get
        {
            ThrowIfDisposed();
            return queue;
        }
    }

    /// <summary>One after another: so nobody's wait ends while somebody else's still works on his orders.</summary>
    public async Task Wait()
    {
        ThrowIfDisposed();
        await waits.WaitAsync();
        try
        {
            // Taken and replaced without an await in between, so an order placed while this batch
            // loads lands in the next one. As this happens after the semaphore, a second caller
            // also gets what was queued while it waited.
            var batch = queue;
            queue = new();
            try
            {
                await CarryOut(batch, DownloadMethod.Wait, Timer, CancellationToken.None);
            }
            catch
            {
                // The orders go back before the exception leaves, so the next Wait tries them
                // again together with newer ones.
                queue.PutBack(batch);
                throw;
            }
        }
        finally
        {
            waits.Release();
        }
    }

    /// <summary>Drops what is queued.</summary>
    public void WaitClear() => queue = new();

    // ---- orders that are carried out at once

    public Task PreLoadAssetAsync<T>(IEnumerable<string> loadAssetPaths, CancellationToken token)
        where T : class =>
        CarryOut(new() { Assets = [.. loadAssetPaths.Select(static path => new AssetBundleOrder<T>(path, static _ => { }))] }, token);

    public Task PreLoadRawAssetAsync(IEnumerable<string> loadRawPaths, bool withData, CancellationToken token) =>
        CarryOut(new() { RawAssets = [.. loadRawPaths.Select(path => new RawAssetOrder(path, withData, static _ => { }))] }, token);

    public Task<T?> LoadImmediatelyAsync<T>(string loadPath, CancellationToken token)
        where T : class => TakeOpen<T>(loadPath, token) is { } ready ? Task.FromResult<T?>(ready) : LoadAlone<T>(loadPath, token);

    /// <summary>An asset that somebody holds already and that needs no other: lists ask for hundreds of them while they scroll.</summary>
    T? TakeOpen<T>(string loadPath, CancellationToken token)
        where T : class
    {
        // A refusal is no answer yet: null sends the caller on to LoadAlone, where CarryOut throws
        // for a disposed manager or a cancelled token.
        if (IsDisposed || token.IsCancellationRequested || !assetBundleCache.Has(loadPath) || !ExistsInCatalog(loadPath))
            return null;
        var bundle = assetBundleCache.Get(loadPath);
        var item = catalog.GetCatalogItemWithoutDependencies(loadPath);
        // Dependencies would need references of their own, which Closure works out, and an object
        // that is not made yet would be decoded here on the caller's thread.
        if (item.Dependencies.Length > 0 || !bundle.HasLoaded(item.AssetPath, typeof(T)))
            return null;
        if (bundle.Load(item.AssetPath, typeof(T)) is not T asset)
            return null;
        // Raised last, so none of the refusals above leaves a reference that nobody gives back.
        references.Increase(loadPath);
        return asset;
    }

    /// <summary>
    /// Turns the callback into a return value. CarryOut ends after Answer has run, so the variable
    /// is set by then; for an unknown path it is null.
    /// </summary>
    async Task<T?> LoadAlone<T>(string loadPath, CancellationToken token)
        where T : class
    {
        T? loaded = null;
        await CarryOut(new() { Assets = [new AssetBundleOrder<T>(loadPath, asset => loaded = asset)] }, token);
        return loaded;
    }

    public async Task<RawAsset?> LoadRawImmediatelyAsync(string loadPath, bool withData, CancellationToken token)
    {
        RawAsset? loaded = null;
        await CarryOut(new() { RawAssets = [new(loadPath, withData, asset => loaded = asset)] }, token);
        return loaded;
    }

    public async Task<Scene?> LoadSceneImmediatelyAsync(string loadPath, LoadMode loadSceneMode, CancellationToken token)
    {
        Scene? loaded = null;
        await CarryOut(new() { Scenes = [new(loadPath, loadSceneMode, scene => loaded = scene)] }, token);
        return loaded;
    }

    /// <summary>
    /// A download raises no counts, so there is nothing to unload afterwards.
    /// </summary>
    public Task DownloadImmediatelyAsync(string loadPath, CancellationToken token) => CarryOut(new() { Downloads = [loadPath] }, token);

    public Task DownloadCatalogItemsAsync(IReadOnlyCollection<CatalogItem> catalogItems) =>
        Download(catalogItems, DownloadMethod.DownloadCatalogItems, shouldCheckFileExistence: false, CancellationToken.None);

    // ---- the work

    Task CarryOut(LoadBatch batch, CancellationToken token) => CarryOut(batch, DownloadMethod.Immediately, nullTimer, token);

    async Task CarryOut(LoadBatch batch, DownloadMethod method, IAssetTimer timer, CancellationToken token)
    {
        timer.Reset();
        ThrowIfDisposed();
        token.ThrowIfCancellationRequested();
        // An order is unknown if its item or a dependency is not in the catalogue. It does not
        // stop the others, which go on without it.
        var (known, unknown) = batch.Split(IsComplete);
        // Scenes share this dictionary with the assets, because their files are opened as bundles
        // too.
        var assets = Closure([
            .. known.Assets.Select(static order => order.LoadPath),
            .. known.Scenes.Select(static order => order.LoadPath),
        ]);
        var raw = Closure(known.RawAssets.Select(static order => order.LoadPath));
        // One item may be wanted as a bundle, as a raw file and as a download. It is listed once
        // here, while the counts in the dictionaries stay separate.
        var all = assets.Keys.Concat(raw.Keys).Concat(Closure(known.Downloads).Keys).Distinct().ToArray();
        timer.StartDownload();
        if (all.Length > 0)
            await Download(all, method, shouldCheckFileExistence: true, token);
        timer.FinishDownload();

        Dictionary<CatalogItem, int>[] held = [assets, raw];
        // This comes before the files are opened, because another caller may unload a shared
        // dependency during the awaits below, and Release would then drop it from the caches. An
        // item in both dictionaries gets both counts: 2 and 1 raise it by 3, and the catch takes
        // back the same 3.
        foreach (var (item, count) in held.SelectMany(static items => items))
            references.Increase(item.LoadPath, count);
        try
        {
            var withData = Closure(known.RawAssets.Where(static order => order.WithData).Select(static order => order.LoadPath));
            timer.StartAssetBundleAndRawAssetLoad();
            await OpenFiles(assets.Keys, raw.Keys, withData.Keys);
            timer.FinishAssetBundleAndRawAssetLoad();
            // Opening takes no token, so a cancellation during it is noticed here, before any
            // scene is loaded.
            token.ThrowIfCancellationRequested();
            timer.StartSceneLoad();
            var scenes = await sceneLoader.LoadSceneAsync([.. known.Scenes.Select(Locate)]);
            timer.FinishSceneLoad();
            timer.StartAssetLoad();
            var objects = await MakeObjects(known.Assets);
            timer.FinishAssetLoad();
            token.ThrowIfCancellationRequested();
            // The manager may have been disposed during one of the awaits; then no callback may
            // get an asset.
            ThrowIfDisposed();
            Answer(known, scenes, objects, timer);
        }
        catch
        {
            foreach (var items in held)
                Release(items);
            throw;
        }
        // Reached only after the known orders succeeded, so a failed batch, which Wait queues
        // again as a whole, has not answered these yet.
        unknown.AnswerNone();
    }

    /// <summary>Also what an item needs must be in the catalogue.</summary>
    bool IsComplete(string loadPath)
    {
        try
        {
            // The items are thrown away; what matters is whether the catalogue throws on the way.
            Closure([loadPath]);
            return true;
        }
        catch (NullAssetException)
        {
            return false;
        }
    }

    /// <summary>
    /// Maps the items behind the paths, dependencies included, to the number of references to raise
    /// or lower. Loading and unloading both use it, so the numbers match while the catalogue stays
    /// the same.
    /// </summary>
    Dictionary<CatalogItem, int> Closure(IEnumerable<string> loadPaths)
    {
        var items = new Dictionary<CatalogItem, int>();
        catalog.GetCatalogItems(loadPaths, items);
        return items;
    }

    /// <summary>Brings files into the store: those that are missing, or all of them.</summary>
    protected virtual async Task Download(
        IReadOnlyCollection<CatalogItem> items,
        DownloadMethod method,
        bool shouldCheckFileExistence,
        CancellationToken token
    )
    {
        // A failed deletion is the business of whoever started it, so its exception is not thrown
        // here. It only has to be over.
        await deletion.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        // Mostly all of them are there, and nobody has to wait for his turn.
        if (shouldCheckFileExistence && items.All(item => stored.Contains(item.FileName) && IsStored(item)))
            return;
        // Stands before the try, because a cancelled wait has not taken the semaphore and must not
        // release it.
        await downloads.WaitAsync(token);
        var wanted = items;
        try
        {
            // Checked again, since the previous holder of the semaphore may have fetched the same
            // files.
            if (shouldCheckFileExistence)
                wanted = Missing(items);
            if (wanted.Count == 0)
                return;
            var files = wanted
                .DistinctBy(static item => item.FileName)
                .Select(item => new DownloadData(method, catalog.Version ?? "", GetStorePath(item.FileName), item))
                .ToArray();
            await Fetch(files, token);
        }
        finally
        {
            // Also after a failure: what arrived is there and will not be fetched again.
            LookAgain(items.Select(static item => item.FileName));
            // Released after the list of stored files is current, because the next in line decides
            // from it what is missing.
            downloads.Release();
        }
    }

    protected virtual Task Fetch(IReadOnlyList<DownloadData> files, CancellationToken token) =>
        downloader.DownloadAndStoreCatalogItems(files, OnDownload, token);

    async Task OpenFiles(IReadOnlyCollection<CatalogItem> assets, IEnumerable<CatalogItem> raw, IReadOnlyCollection<CatalogItem> withData)
    {
        try
        {
            await opener.Open(assets.Select(Locate), withData.Select(Locate), raw);
        }
        catch (AggregateFileBrokenException fault)
        {
            // The damaged files are checked again, so the next load can see that they need a
            // download. This load still fails.
            LookAgain(fault.AssetFileBrokenExceptions.Select(static file => file.CatalogItem.FileName));
            throw;
        }
    }

    AssetLoadData Locate(CatalogItem item) => new(GetStorePath(item.FileName), item);

    SceneLoadData Locate(SceneOrder order) =>
        new(order.LoadPath, order.LoadSceneMode, catalog.GetCatalogItemWithoutDependencies(order.LoadPath));

    /// <summary>Decodes beside the frame thread, several at a time.</summary>
    async Task<object?[]> MakeObjects(List<IAssetBundleOrder> orders)
    {
        if (orders.Count == 0)
            return [];
        // The cache and the catalogue are read here on the calling thread, so the workers touch
        // just the bundles and the result.
        var wanted = orders
            .Select(order =>
                (
                    Bundle: assetBundleCache.Get(order.LoadPath),
                    catalog.GetCatalogItemWithoutDependencies(order.LoadPath).AssetPath,
                    order.AssetType
                )
            )
            .ToArray();
        // Slot i belongs to order i, whichever worker finishes first, because Answer pairs orders
        // and objects by position.
        var objects = new object?[wanted.Length];
        void Make(int i) => objects[i] = wanted[i].Bundle.Load(wanted[i].AssetPath, wanted[i].AssetType);
        // If nothing has to be decoded, a job is not worth its delay. A single object that is not
        // made yet sends the whole list to the workers.
        if (wanted.All(static w => w.Bundle.HasLoaded(w.AssetPath, w.AssetType)))
            for (int i = 0; i < wanted.Length; i++)
                Make(i);
        else
            await App.Current.Jobs.Run(() => Parallel.For(0, wanted.Length, Make));
        return objects;
    }

    /// <summary>Whoever fails at taking his asset reports his own fault; all others still get theirs.</summary>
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
            // The cache is asked only for orders with data, since the bytes were not requested for
            // the others.
            var asset = new RawAsset(GetStorePath(item.FileName), order.WithData ? rawCache.Get(item.LoadPath) : null, item);
            app.Guard((order, asset), static a => a.order.Loaded(a.asset));
        }
        timer.FinishRawAssetOrder();
    }

    // ---- giving back

    /// <summary>Gives back what one load of this path took.</summary>
    public void Unload(string loadPath)
    {
        // Nothing is left to give back: scenes may close after their manager.
        if (IsDisposed)
            return;
        // A path in neither cache releases nothing, so one Unload too many does not lower the
        // counts of its dependencies.
        if (assetBundleCache.Has(loadPath) || rawCache.Has(loadPath))
            // A newer catalogue may have dropped what is still held.
            Release(IsComplete(loadPath) ? Closure([loadPath]) : new() { [new() { LoadPath = loadPath }] = 1 });
        else if (ExistsInCatalog(loadPath))
            App.Current.Log.Warn(
                $"キャッシュに存在しないアセットのUnloadが行われました。Unloadを呼び過ぎている可能性があります。 LoadPath:{loadPath}"
            );
    }

    /// <summary>
    /// Uses nothing of an item but its load path, which is why Unload can pass one that has no
    /// other value set.
    /// </summary>
    void Release(Dictionary<CatalogItem, int> items)
    {
        foreach (var (item, count) in items)
        {
            references.Decrease(item.LoadPath, count);
            // With a count of 3 and a release of 1, 2 remain and the item stays. At 0 it leaves
            // whichever caches contain it.
            if (references.Has(item.LoadPath))
                continue;
            if (rawCache.Has(item.LoadPath))
                rawCache.Remove(item.LoadPath);
            if (assetBundleCache.Has(item.LoadPath))
                assetBundleCache.Remove(item.LoadPath);
        }
    }
}
