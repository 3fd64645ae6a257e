namespace Tarnwick;

/// <summary>The open files with their number of loads. A file without loads is closed.</summary>
sealed class LoadedAssets
{
    readonly AssetReferenceCounter references = new();
    readonly AssetBundleCache bundles = new();
    readonly AssetCache<byte[]> raw = new();
    readonly AssetOpener opener;

    public LoadedAssets(IEncryptorResolver resolver, bool isShipped) => opener = new(new(resolver, isShipped), bundles, raw);

    public bool Has(string loadPath) => bundles.Has(loadPath) || raw.Has(loadPath);

    public byte[] DataOf(CatalogItem item) => raw.Get(item.LoadPath);

    /// <inheritdoc cref="AssetOpener.Open"/>
    public Task Open(IEnumerable<AssetLoadData> assets, IEnumerable<AssetLoadData> withData, IEnumerable<CatalogItem> held) =>
        opener.Open(assets, withData, held);

    public void Hold(Dictionary<CatalogItem, int> items)
    {
        foreach (var (item, count) in items)
            references.Increase(item.LoadPath, count);
    }

    public void Release(Dictionary<CatalogItem, int> items)
    {
        foreach (var (item, count) in items)
        {
            references.Decrease(item.LoadPath, count);
            if (references.Has(item.LoadPath))
                continue;
            if (raw.Has(item.LoadPath))
                raw.Remove(item.LoadPath);
            if (bundles.Has(item.LoadPath))
                bundles.Remove(item.LoadPath);
        }
    }

    /// <summary>
    /// Returns an asset that was made before and depends on no other. This fast path is for lists, which request hundreds of pictures while
    /// they scroll.
    /// </summary>
    public T? TakeMade<T>(CatalogItem item)
        where T : class
    {
        if (!bundles.Has(item.LoadPath) || item.Dependencies.Length > 0)
            return null;
        var bundle = bundles.Get(item.LoadPath);
        if (!bundle.HasLoaded(item.AssetPath, typeof(T)) || bundle.Load(item.AssetPath, typeof(T)) is not T asset)
            return null;
        references.Increase(item.LoadPath);
        return asset;
    }

    /// <summary>Makes several objects in parallel on worker threads.</summary>
    public async Task<object?[]> Make(IEnumerable<(CatalogItem Item, Type Type)> orders)
    {
        var wanted = orders.Select(order => (Bundle: bundles.Get(order.Item.LoadPath), order.Item.AssetPath, order.Type)).ToArray();
        var objects = new object?[wanted.Length];
        void MakeOne(int i) => objects[i] = wanted[i].Bundle.Load(wanted[i].AssetPath, wanted[i].Type);
        if (wanted.All(static order => order.Bundle.HasLoaded(order.AssetPath, order.Type)))
            for (int i = 0; i < wanted.Length; i++)
                MakeOne(i);
        else
            await App.Current.Jobs.Run(() => Parallel.For(0, wanted.Length, MakeOne));
        return objects;
    }

    /// <summary>Closes everything, even if it is still in use.</summary>
    public void Close()
    {
        opener.Close();
        bundles.RemoveAll();
        raw.RemoveAll();
        references.Reset();
    }
}
