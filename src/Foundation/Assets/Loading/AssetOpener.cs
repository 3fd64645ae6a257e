namespace Tarnwick;

/// <summary>
/// Opens stored files into the caches of a manager, in parallel. Each file has one task, which all callers that need the file share. So no
/// file is read twice, and a damaged one fails only the callers that need it.
/// </summary>
public sealed class AssetOpener(SimpleAssetLoader loader, AssetBundleCache bundles, AssetCache<byte[]> raw)
{
    /// <summary>The cache's entry for files that are held without their data.</summary>
    static readonly byte[] NullRawAssetData = [];

    // By load path, as long as the file is being opened.
    readonly Dictionary<string, Task> bundleTasks = [];
    readonly Dictionary<string, Task> dataTasks = [];
    bool isClosed;

    /// <summary>Opens files. It cannot be cancelled, because other callers may wait for the same files.</summary>
    /// <param name="held">Raw files of which only the path in the store is needed.</param>
    public async Task Open(IEnumerable<AssetLoadData> assets, IEnumerable<AssetLoadData> withData, IEnumerable<CatalogItem> held)
    {
        var closed = assets.Where(file => !bundles.Has(file.CatalogItem.LoadPath)).ToArray();
        var unread = withData.Where(file => !HasData(file.CatalogItem.LoadPath)).ToArray();
        Task[] tasks =
        [
            .. Share(bundleTasks, closed, loader.LoadAssetBundleAsync, bundles.Add),
            .. Share(dataTasks, unread, loader.LoadBytesAsync, KeepData),
        ];
        var all = Task.WhenAll(tasks);
        await all.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        var broken = tasks.Select(static task => task.Exception?.InnerException).OfType<AssetFileBrokenException>().ToArray();
        if (broken.Length > 0)
            throw new AggregateFileBrokenException(broken);
        await all;
        foreach (var item in held)
            if (!raw.Has(item.LoadPath))
                raw.Add(item.LoadPath, NullRawAssetData);
    }

    /// <summary>Discards the files that are still being opened; their callers get an exception.</summary>
    public void Close() => isClosed = true;

    bool HasData(string loadPath) => raw.Has(loadPath) && raw.Get(loadPath) != NullRawAssetData;

    void KeepData(string loadPath, byte[] data)
    {
        if (raw.Has(loadPath))
            raw.Remove(loadPath);
        raw.Add(loadPath, data);
    }

    /// <summary>The tasks of these files: the running ones, and new ones for the others.</summary>
    List<Task> Share<T>(
        Dictionary<string, Task> tasks,
        AssetLoadData[] files,
        Func<IReadOnlyList<AssetLoadData>, Task<T>[]> load,
        Action<string, T> keep
    )
    {
        List<Task> shared = [];
        List<AssetLoadData> others = [];
        foreach (var file in files)
            if (tasks.TryGetValue(file.CatalogItem.LoadPath, out var running))
                shared.Add(running);
            else
                others.Add(file);
        if (others.Count == 0)
            return shared;
        foreach (var (file, loading) in others.Zip(load(others)))
        {
            var task = Finish(file.CatalogItem.LoadPath, loading);
            if (!task.IsCompleted)
                tasks[file.CatalogItem.LoadPath] = task;
            shared.Add(task);
        }
        return shared;

        async Task Finish(string loadPath, Task<T> loading)
        {
            try
            {
                var loaded = await loading;
                Throw.IfDisposed(isClosed, this);
                keep(loadPath, loaded);
            }
            catch (AssetFileBrokenException fault)
            {
                App.Current.Log.Warn(fault.Message);
                throw;
            }
            finally
            {
                tasks.Remove(loadPath);
            }
        }
    }
}
