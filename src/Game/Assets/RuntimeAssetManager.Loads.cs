/*
 * Turns load paths into opened files, objects and scenes, and counts how often each is held.
 * Queued orders gather until Wait, immediate ones make a batch of their own, and both go through
 * CarryOut; only TakeOpen has a shortcut for what is ready. A load that succeeds keeps its
 * references until Unload gives them back, and one that fails after taking them releases them
 * itself. The dictionaries have no locks, so calls and continuations must stay on one thread.
 */
namespace Tarnwick;

// Orders become downloads, opened files, objects and at last answers.
public partial class RuntimeAssetManager
{
    /// <summary>
    /// Counted by load path, for bundles and raw files together: a path that is held as both keeps
    /// both until its count is used up.
    /// </summary>
    readonly AssetReferenceCounter references = new();
    readonly Dictionary<string, AssetBundle> bundles = [];

    /// <summary>Files that are held without their data have none here.</summary>
    readonly Dictionary<string, byte[]?> rawFiles = [];
    /// <summary>
    /// The first lets one queued batch run at a time, the second one fetch. As they are separate,
    /// an immediate load does not stand in line behind Wait unless both must fetch.
    /// </summary>
    readonly SemaphoreSlim waits = new(1, 1),
        downloads = new(1, 1);

    /// <summary>By load path: the opening of files that is under way.</summary>
    readonly Dictionary<string, Task> openings = [];
    /// <summary>
    /// Wait and WaitClear put a new batch here instead of emptying this one, so a batch that is
    /// being carried out is not touched.
    /// </summary>
    LoadBatch queue = new();

    /// <summary>Measures queued orders only.</summary>
    public AssetTimer Timer { get; } = new();

    // ---- queued orders

    public void Load<T>(string loadPath, Action<T?> onAssetLoaded)
        where T : class => Queue.Assets.Add(new AssetBundleOrder<T>(loadPath, onAssetLoaded));

    public void LoadRaw(string loadPath, bool withData, Action<RawAsset?> onAssetLoaded) =>
        Queue.RawAssets.Add(new(loadPath, withData, onAssetLoaded));

    public void LoadScene(string loadPath, LoadMode loadSceneMode, Action<Scene?> onSceneLoaded) =>
        Queue.Scenes.Add(new(loadPath, loadSceneMode, onSceneLoaded));

    public void Download(string loadPath) => Queue.Downloads.Add(loadPath);

    /// <summary>
    /// The ordering methods come through here, so a disposed manager refuses at the order and not
    /// first at Wait.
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
        // The queue is taken only after this, so orders given while waiting for the turn go along.
        // A second Wait may then find an empty batch, which is harmless.
        await waits.WaitAsync();
        try
        {
            (var batch, queue) = (queue, new());
            try
            {
                await CarryOut(batch, CancellationToken.None, Timer);
            }
            catch
            {
                // The next Wait tries the batch again, ahead of what was queued meanwhile.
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

    /// <summary>
    /// The callbacks do nothing, but the references are taken all the same: each path needs its
    /// Unload later.
    /// </summary>
    public Task PreLoadRawAssetAsync(IEnumerable<string> loadRawPaths, bool withData, CancellationToken token) =>
        CarryOut(new() { RawAssets = [.. loadRawPaths.Select(path => new RawAssetOrder(path, withData, static _ => { }))] }, token);

    public Task<T?> LoadImmediatelyAsync<T>(string loadPath, CancellationToken token)
        where T : class => TakeOpen<T>(loadPath, token) is { } ready ? Task.FromResult<T?>(ready) : LoadAlone<T>(loadPath, token);

    /// <summary>An asset that somebody holds already and that needs no other: lists ask for hundreds of them while they scroll.</summary>
    T? TakeOpen<T>(string loadPath, CancellationToken token)
        where T : class
    {
        // Null is no failure here. The caller goes on to LoadAlone, where CarryOut throws for a
        // disposed manager or a cancelled token.
        if (IsDisposed || token.IsCancellationRequested || !bundles.TryGetValue(loadPath, out var bundle))
            return null;
        var item = catalog.GetCatalogItemWithoutDependencies(loadPath);
        // An item with dependencies needs references on those, too, and an object that is not made
        // yet would be decoded on the calling thread.
        if (item.Dependencies.Length > 0 || !bundle.HasLoaded(item.AssetPath, typeof(T)))
            return null;
        if (bundle.Load(item.AssetPath, typeof(T)) is not T asset)
            return null;
        // The same count that Unload gives back for an item without dependencies. There is no
        // await since the lookup, so the bundle cannot be released in between.
        references.Increase(loadPath);
        return asset;
    }

    async Task<T?> LoadAlone<T>(string loadPath, CancellationToken token)
        where T : class
    {
        T? loaded = null;
        // The callback runs before CarryOut returns. The result stays null when the path is
        // unknown or the asset is of another type.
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

    public Task DownloadImmediatelyAsync(string loadPath, CancellationToken token) => CarryOut(new() { Downloads = [loadPath] }, token);

    /// <summary>
    /// Fetches files even if they are there, and takes no references on them.
    /// </summary>
    public Task DownloadCatalogItemsAsync(IReadOnlyCollection<CatalogItem> catalogItems) =>
        Download(catalogItems, shouldCheckFileExistence: false, CancellationToken.None);

    // ---- the work

    async Task CarryOut(LoadBatch batch, CancellationToken token, AssetTimer? timer = null)
    {
        // Comes before the checks, so that a batch that fails at once does not show the times of
        // the last one.
        timer?.Reset();
        ThrowIfDisposed();
        token.ThrowIfCancellationRequested();
        var (known, unknown) = batch.Split(IsComplete);
        // Scenes count as assets here, because their bundles must be open before they can be
        // loaded.
        var assets = Closure([
            .. known.Assets.Select(static order => order.LoadPath),
            .. known.Scenes.Select(static order => order.LoadPath),
        ]);
        var raw = Closure(known.RawAssets.Select(static order => order.LoadPath));
        // What is only downloaded joins in here but not in the references below, so it is never
        // opened or held.
        var all = assets.Keys.Concat(raw.Keys).Concat(Closure(known.Downloads).Keys).Distinct().ToArray();
        timer?.Start(AssetTimer.Step.Download);
        if (all.Length > 0)
            await Download(all, shouldCheckFileExistence: true, token);

        Dictionary<CatalogItem, int>[] held = [assets, raw];
        // Taken before the first file is opened: during the waits below, another load may release
        // the same items, and without these counts their bundles would be unloaded.
        foreach (var (item, count) in held.SelectMany(static items => items))
            references.Increase(item.LoadPath, count);
        try
        {
            // A part of raw. Only these files are read into memory; for the others it is enough to
            // note that they are held.
            var withData = Closure(known.RawAssets.Where(static order => order.WithData).Select(static order => order.LoadPath));
            timer?.Start(AssetTimer.Step.AssetBundleAndRawAssetLoad);
            await OpenFiles(assets.Keys, raw.Keys, withData.Keys);
            token.ThrowIfCancellationRequested();
            timer?.Start(AssetTimer.Step.SceneLoad);
            var scenes = await LoadScenes(known.Scenes);
            timer?.Start(AssetTimer.Step.AssetLoad);
            var objects = await MakeObjects(known.Assets);
            // The last chance to give up. No await follows, so the answers cannot be interrupted
            // by a cancellation or by disposal.
            token.ThrowIfCancellationRequested();
            ThrowIfDisposed();
            timer?.Start(AssetTimer.Step.Order);
            Answer(known, scenes, objects);
            // Ends the Order step, whose length would otherwise stay zero.
            timer?.Start(null);
        }
        catch
        {
            // The same counts as were added above. Items whose files were not opened yet are no
            // problem, since removing a missing key does nothing.
            foreach (var items in held)
                Release(items);
            throw;
        }
        // Comes last, because a failed batch is queued again as a whole, and these orders would
        // otherwise be answered twice.
        unknown.AnswerNone();
    }

    /// <summary>Also what an item needs must be in the catalogue.</summary>
    bool IsComplete(string loadPath)
    {
        try
        {
            // Called only for its exception; the items are thrown away.
            Closure([loadPath]);
            return true;
        }
        catch (NullAssetException)
        {
            return false;
        }
    }

    /// <summary>
    /// The number beside each item is how many references it takes. Loading and unloading both get
    /// it from here, so that they match.
    /// </summary>
    Dictionary<CatalogItem, int> Closure(IEnumerable<string> loadPaths)
    {
        var items = new Dictionary<CatalogItem, int>();
        catalog.GetCatalogItems(loadPaths, items);
        return items;
    }

    /// <summary>Brings files into the store: those that are missing, or all of them.</summary>
    protected virtual async Task Download(IReadOnlyCollection<CatalogItem> items, bool shouldCheckFileExistence, CancellationToken token)
    {
        // Mostly all of them are there, and nobody has to wait for his turn.
        if (shouldCheckFileExistence && items.All(item => stored.Contains(item.FileName) && File.Exists(GetStorePath(item.FileName))))
            return;
        // Stays outside the try: a wait that is cancelled has not taken the turn and must not
        // release it.
        await downloads.WaitAsync(token);
        var wanted = items;
        try
        {
            // Looks again, because whoever had the turn before may have brought the same files.
            if (shouldCheckFileExistence)
                wanted = Missing(items);
            if (wanted.Count == 0)
                return;
            // Items may share a file name, and two downloads would then write to the same place.
            var files = wanted
                .DistinctBy(static item => item.FileName)
                .Select(item => new DownloadData(item, GetStorePath(item.FileName), catalog.Version ?? ""))
                .ToArray();
            await Fetch(files, token);
        }
        finally
        {
            // Also after a failure: what arrived is there and will not be fetched again.
            LookAgain(items.Select(static item => item.FileName));
            downloads.Release();
        }
    }

    protected virtual Task Fetch(IReadOnlyList<DownloadData> files, CancellationToken token) =>
        downloader.DownloadAndStoreCatalogItems(files, OnDownload, token);

    /// <summary>
    /// Loads run side by side. What another one is opening already is waited for, so that no file is read twice; if that fails, it
    /// is opened here.
    /// </summary>
    async Task OpenFiles(IReadOnlyCollection<CatalogItem> assets, IEnumerable<CatalogItem> raw, IReadOnlyCollection<CatalogItem> withData)
    {
        // An example: x and y are wanted, and another load is opening y. The first round opens x
        // and waits for y; the second finds both and ends. Had y failed, the second round would
        // open it here.
        while (true)
        {
            var closedAssets = assets.Where(item => !bundles.ContainsKey(item.LoadPath)).ToArray();
            // Also true for a file that is held without its data, so a later load that wants the
            // bytes still reads them.
            var closedData = withData.Where(item => rawFiles.GetValueOrDefault(item.LoadPath) == null).ToArray();
            // Collected before this load announces its own files, so that it does not wait for
            // itself.
            var others = closedAssets.Concat(closedData).Select(Opening).OfType<Task>().ToArray();
            AssetLoadData[] Own(CatalogItem[] items) => [.. items.Where(item => Opening(item) == null).Select(Locate)];
            var (newBundles, newData) = (Own(closedAssets), Own(closedData));
            if (newBundles.Length + newData.Length > 0)
                await Announce(newBundles.Concat(newData), Open(newBundles, newData));
            if (others.Length == 0)
                break;
            // Suppressing alone would drop the captured context, and the dictionaries would then
            // be used from another thread. Failures are ignored because the next round shows what
            // is still closed.
            await Task.WhenAll(others)
                .ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
            ThrowIfDisposed();
        }
        // Only adds: bytes that another load has read stay. The empty entry lets Unload see that
        // the file is held.
        foreach (var item in raw)
            rawFiles.TryAdd(item.LoadPath, null);
    }

    /// <summary>
    /// An opening that has ended counts as none, even if its entry is not removed yet.
    /// </summary>
    Task? Opening(CatalogItem item) => openings.GetValueOrDefault(item.LoadPath) is { IsCompleted: false } opening ? opening : null;

    async Task Announce(IEnumerable<AssetLoadData> files, Task opening)
    {
        string[] paths = [.. files.Select(static file => file.CatalogItem.LoadPath)];
        // No await comes before this, so no other load on this thread can start on the same files
        // unnoticed.
        foreach (string path in paths)
            openings[path] = opening;
        try
        {
            await opening;
        }
        finally
        {
            foreach (string path in paths)
                openings.Remove(path);
        }
    }

    /// <summary>Nobody can cancel it, because others may wait for the same files.</summary>
    async Task Open(AssetLoadData[] newBundles, AssetLoadData[] newData)
    {
        try
        {
            // Both kinds are loaded before either is entered, so a failure leaves no half of them
            // in the dictionaries.
            var data = newData.Length == 0 ? [] : await loader.LoadBytesAsync(newData, CancellationToken.None);
            var opened = newBundles.Length == 0 ? [] : await loader.LoadAssetBundleAsync(newBundles, CancellationToken.None);
            ThrowIfDisposed();
            // Add throws on a path that is there already; OpenFiles passes only closed ones that
            // nobody else is opening.
            foreach (var (file, bundle) in newBundles.Zip(opened))
                bundles.Add(file.CatalogItem.LoadPath, bundle);
            foreach (var (file, bytes) in newData.Zip(data))
                rawFiles[file.CatalogItem.LoadPath] = bytes;
        }
        catch (AggregateFileBrokenException)
        {
            LookAgain(newBundles.Concat(newData).Select(static file => file.CatalogItem.FileName));
            throw;
        }
    }

    AssetLoadData Locate(CatalogItem item) => new(GetStorePath(item.FileName), item);

    /// <summary>A scene is named like its file. When one cannot be opened, those before it go again.</summary>
    async Task<Scene[]> LoadScenes(List<SceneOrder> orders)
    {
        var scenes = new List<Scene>();
        try
        {
            foreach (var order in orders)
            {
                // The name comes from the asset path, not the load path: 'maps/Town.scene' gives
                // 'Town'.
                var item = catalog.GetCatalogItemWithoutDependencies(order.LoadPath);
                scenes.Add(await App.Current.Scenes.Load(Path.GetFileNameWithoutExtension(item.AssetPath), order.LoadSceneMode));
            }
        }
        catch
        {
            // Not waited for, so that the first failure reaches the caller at once.
            foreach (var scene in scenes)
                App.Current.Scenes.Unload(scene).Forget();
            throw;
        }
        return [.. scenes];
    }

    /// <summary>Decodes beside the frame thread, several at a time.</summary>
    async Task<object?[]> MakeObjects(List<IAssetBundleOrder> orders)
    {
        if (orders.Count == 0)
            return [];
        // Looked up before the workers start, because they must not read the dictionaries while
        // this thread changes them.
        var wanted = orders
            .Select(order =>
                (Bundle: bundles[order.LoadPath], catalog.GetCatalogItemWithoutDependencies(order.LoadPath).AssetPath, order.AssetType)
            )
            .ToArray();
        // Each worker writes only its own place, and the order stays that of the orders, which
        // Answer relies on when it pairs them.
        var objects = new object?[wanted.Length];
        void Make(int i) => objects[i] = wanted[i].Bundle.Load(wanted[i].AssetPath, wanted[i].AssetType);
        // If all are made already, a job would only cost time.
        if (wanted.All(static w => w.Bundle.HasLoaded(w.AssetPath, w.AssetType)))
            for (int i = 0; i < wanted.Length; i++)
                Make(i);
        else
            await App.Current.Jobs.Run(() => Parallel.For(0, wanted.Length, Make));
        return objects;
    }

    /// <summary>Whoever fails at taking his asset reports his own fault; all others still get theirs.</summary>
    void Answer(LoadBatch batch, Scene[] scenes, object?[] objects)
    {
        var app = App.Current;
        foreach (var (order, scene) in batch.Scenes.Zip(scenes))
            app.Guard((order, scene), static a => a.order.Loaded(a.scene));
        foreach (var (order, made) in batch.Assets.Zip(objects))
            app.Guard((order, made), static a => a.order.OnAssetLoaded(a.made));
        foreach (var order in batch.RawAssets)
        {
            var item = catalog.GetCatalogItemWithoutDependencies(order.LoadPath);
            // Null when this order did not ask for the data, even if the bytes are held for
            // somebody else.
            var asset = new RawAsset(GetStorePath(item.FileName), order.WithData ? rawFiles[item.LoadPath] : null, item);
            app.Guard((order, asset), static a => a.order.Loaded(a.asset));
        }
    }

    // ---- giving back

    /// <summary>Gives back what one load of this path took.</summary>
    public void Unload(string loadPath)
    {
        // Nothing is left to give back: scenes may close after their manager.
        if (IsDisposed)
            return;
        // A path that the catalogue knows but nobody holds is one Unload too many and is only
        // logged; an unknown path is passed over, since its load took nothing.
        if (bundles.ContainsKey(loadPath) || rawFiles.ContainsKey(loadPath))
            Release(Closure([loadPath]));
        else if (ExistsInCatalog(loadPath))
            App.Current.Log.Warn(
                $"キャッシュに存在しないアセットのUnloadが行われました。Unloadを呼び過ぎている可能性があります。 LoadPath:{loadPath}"
            );
    }

    void Release(Dictionary<CatalogItem, int> items)
    {
        foreach (var (item, count) in items)
        {
            references.Decrease(item.LoadPath, count);
            // Two loads and one Unload leave a count of one, so the file stays open for the other
            // holder.
            if (references.Has(item.LoadPath))
                continue;
            rawFiles.Remove(item.LoadPath);
            if (bundles.Remove(item.LoadPath, out var bundle))
                bundle.Unload();
        }
    }
}
