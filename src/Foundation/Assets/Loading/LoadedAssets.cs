namespace Tarnwick;

/// <summary>The files that are open, and how many loads hold each of them. What nobody holds any more is unloaded.</summary>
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

    /// <summary>Takes an asset that has been made already and needs no other: lists ask for hundreds of them while they scroll.</summary>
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

    /// <summary>Decodes beside the frame thread, several at a time.</summary>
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

    /// <summary>Unloads everything, whoever holds it.</summary>
    public void Close()
    {
        opener.Close();
        bundles.RemoveAll();
        raw.RemoveAll();
        references.Reset();
    }
}
