/*
 * Keeps loaded objects by load path and treats a mismatched call as an error: adding a path that
 * is present, or getting or removing one that is absent, throws. Removal hands the object to
 * OnRemove before its entry is dropped, and AssetBundleCache uses that hook to unload the bundle.
 */
namespace Tarnwick;

/// <summary>The loaded objects by load path.</summary>
public class AssetCache<T>
    where T : class
{
    readonly Dictionary<string, T> cache = [];

    public bool Has(string loadPath) => cache.ContainsKey(loadPath);

    public T Get(string loadPath) =>
        cache.TryGetValue(loadPath, out var asset)
            ? asset
            : throw new InvalidOperationException(
                $"キャッシュされていないアセットを取得しようとしました. LoadPath:{loadPath}, Type:{typeof(T).Name}"
            );

    public void Add(string loadPath, T asset)
    {
        if (!cache.TryAdd(loadPath, asset))
            throw new InvalidOperationException($"既にキャッシュに保存されています。 LoadPath:{loadPath}, Type:{typeof(T).Name}");
    }

    public void Remove(string loadPath)
    {
        // Get throws for an unknown path, so the hook never runs without a cached object.
        OnRemove(Get(loadPath));
        cache.Remove(loadPath);
    }

    public void RemoveAll()
    {
        // An override of OnRemove must not add entries, because that breaks this enumeration.
        foreach (var asset in cache.Values)
            OnRemove(asset);
        cache.Clear();
    }

    protected virtual void OnRemove(T asset) { }
}

/// <summary>Unloads a bundle and everything loaded from it when it is removed.</summary>
public sealed class AssetBundleCache : AssetCache<AssetBundle>
{
    protected override void OnRemove(AssetBundle asset) => asset.Unload();
}
