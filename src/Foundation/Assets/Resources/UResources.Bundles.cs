using Tarnwick;

namespace Tollbeck;

// Resources that lie in bundles. A path that was registered is loaded from its bundle, every other one is built in.
public sealed partial class UResources
{
    /// <summary>
    /// The entry with a line for each bundle: its name, '#' and the digest of its file, and the names of all bundles that it depends on.
    /// Older manifests have no digests.
    /// </summary>
    public const string MANIFEST_BUNDLENAME = "AssetBundleManifest";
    const char HashMark = '#';

    /// <summary>The digest of a bundle that is not in the manifest.</summary>
    static readonly string NoHash = new('0', 32);

    sealed record ManifestEntry(string Hash, string[] Needs)
    {
        public static ManifestEntry Read(string[] words) =>
            words is [_, [HashMark, .. var hash], .. var needs] ? new(hash, needs) : new(NoHash, words[1..]);
    }

    /// <param name="needs">The bundles that are loaded and unloaded with this one, even if a later manifest lists others.</param>
    sealed class LoadedAssetBundle(string name, AssetBundle bundle, AssetData[] needs)
    {
        public string Name => name;
        public AssetBundle Bundle => bundle;
        public AssetData[] Needs => needs;
        public int RefCount;
    }

    readonly Dictionary<string, (AssetData Asset, string Name)> correspondAssetData = [];
    readonly Dictionary<string, AssetData> assetBundleData = [];
    readonly Dictionary<string, LoadedAssetBundle> loadedAssetBundles = [];
    readonly Dictionary<string, Task<LoadedAssetBundle?>> loadingAssetBundles = [];
    Dictionary<string, ManifestEntry>? assetBundleManifest;

    public static bool IsAssetBundleManifestLoaded => Instance.assetBundleManifest != null;

    /// <summary>Registers resources. If several bundles contain the same path, the first one is used.</summary>
    public static void RegistAssetData(params IEnumerable<AssetData> assets)
    {
        foreach (var asset in assets)
        {
            Instance.assetBundleData.TryAdd(asset.BundleName, asset);
            foreach (var content in asset.ContentsList)
                Instance.correspondAssetData.TryAdd(content.ResourcePath, (asset, content.AssetName));
        }
    }

    public static bool ResourcePathToAssetData(string path, out AssetData? assetData, out string? assetName)
    {
        bool isKnown = Instance.correspondAssetData.TryGetValue(path, out var found);
        (assetData, assetName) = found;
        return isKnown;
    }

    /// <summary>Null when there is no resource of this type, or when its bundle cannot be loaded.</summary>
    public static async Task<T?> LoadAsync<T>(string path, CancellationToken token, bool unloadAssetBundle = false)
        where T : class
    {
        if (!ResourcePathToAssetData(path, out var asset, out string? name) || string.IsNullOrEmpty(name))
            return Load<T>(path);
        if (await LoadAssetBundle(asset!, token) is not { } bundle)
            return null;
        try
        {
            return await Take<T>(bundle, name, token);
        }
        finally
        {
            if (unloadAssetBundle)
                UnloadAssetBundle(asset!.BundleName);
        }
    }

    /// <summary>Null for an entry that is missing, damaged or of another type.</summary>
    static async Task<T?> Take<T>(AssetBundle bundle, string name, CancellationToken token)
        where T : class
    {
        try
        {
            return await App.Current.Jobs.Run(() => bundle.Load(name, typeof(T)), token) as T;
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            App.Current.Log.Warn($"'{name}' cannot be read from its bundle: {fault.Message}");
            return null;
        }
    }

    static partial void LoadFromBundle<T>(string path, Action<string, T?> callback, bool unloadAssetBundle, ref bool isInBundle)
        where T : class
    {
        isInBundle = ResourcePathToAssetData(path, out _, out string? name) && !string.IsNullOrEmpty(name);
        if (isInBundle)
            Answer().Forget();

        async Task Answer() => callback(path, await LoadAsync<T>(path, App.Current.Quitting.Token, unloadAssetBundle));
    }

    /// <summary>Reads the dependencies of the bundles from the manifest's own bundle.</summary>
    public static async Task LoadManifest(AssetData asset, CancellationToken token)
    {
        if (asset.AssetType != AssetData.Type.AssetBundleManifest || await LoadAssetFromCacheOrDownload(asset, token) is not { } bundle)
            return;
        Instance.assetBundleManifest = (await Take<TextAsset>(bundle, MANIFEST_BUNDLENAME, token))
            ?.Text.Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(static line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            .Where(static names => names.Length > 0)
            .DistinctBy(static names => names[0])
            .ToDictionary(static names => names[0], ManifestEntry.Read);
        UnloadAssetBundle(asset.BundleName);
    }

    /// <summary>Opens a bundle and all that it depends on, or none of them. Each load needs an unload.</summary>
    public static async Task<AssetBundle?> LoadAssetBundle(AssetData asset, CancellationToken token)
    {
        var held = new List<LoadedAssetBundle>();
        try
        {
            if (await Instance.Retain(asset, token) is not { } asked)
                return null;
            held.Add(asked);
            foreach (var need in asked.Needs)
            {
                if (await Instance.Retain(need, token) is not { } bundle)
                    return null;
                held.Add(bundle);
            }
            held.Clear();
            return asked.Bundle;
        }
        finally
        {
            // After a success the list is empty; after a failure it contains the bundles that were opened before it.
            held.ForEach(Instance.Release);
        }
    }

    public static async Task<AssetBundle?> LoadAssetFromCacheOrDownload(
        AssetData asset,
        CancellationToken token,
        DownloadAssetEvent? callbacks = null
    )
    {
        if (await LoadAssetBundle(asset, token) is { } bundle)
            return bundle;
        await DownloadAndCacheAssetList([asset], callbacks, token);
        return await LoadAssetBundle(asset, token);
    }

    /// <summary>The MD5 digest from the manifest, or zeros if it has none.</summary>
    public static string GetAssetBundleHash(string name) => Instance.assetBundleManifest?.GetValueOrDefault(name)?.Hash ?? NoHash;

    /// <summary>The registered bundles that the manifest lists as dependencies.</summary>
    AssetData[] NeedsOf(string name) =>
        [.. (assetBundleManifest?.GetValueOrDefault(name)?.Needs ?? []).Select(assetBundleData.GetValueOrDefault).OfType<AssetData>()];

    async Task<LoadedAssetBundle?> Retain(AssetData asset, CancellationToken token)
    {
        if (!loadedAssetBundles.TryGetValue(asset.BundleName, out var bundle))
        {
            if (!loadingAssetBundles.TryGetValue(asset.BundleName, out var loading))
                loadingAssetBundles[asset.BundleName] = loading = Open(asset);
            bundle = await loading.WaitAsync(token);
            if (bundle == null)
                return null;
            loadedAssetBundles[bundle.Name] = bundle;
        }
        bundle.RefCount++;
        return bundle;
    }

    async Task<LoadedAssetBundle?> Open(AssetData asset)
    {
        // Wait a frame, so that the caller has registered this task before it ends and removes itself.
        await Wait.Frame(App.Current.Quitting.Token);
        try
        {
            if (PathOf(asset) is not { } path)
                return null;
            // Default bundles are downloaded here; the others have to be stored already, with their list.
            bool isThere = asset.AssetType == AssetData.Type.DefaultAssetBundle ? await FetchIfChanged(asset) : File.Exists(path);
            if (!isThere)
                return null;
            var content = await App.Current.Jobs.Run(() => Bundle.Open(File.ReadAllBytes(path)));
            return new(asset.BundleName, new(content, AssetReaders.Instance), NeedsOf(asset.BundleName));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            App.Current.Log.Warn($"The bundle '{asset.BundleName}' does not open: {fault.Message}");
            return null;
        }
        finally
        {
            loadingAssetBundles.Remove(asset.BundleName);
        }
    }

    static async Task<bool> FetchIfChanged(AssetData asset)
    {
        var token = App.Current.Quitting.Token;
        return await CheckWhole(asset, token) || await Download(asset, null, token);
    }

    void Release(LoadedAssetBundle bundle)
    {
        if (--bundle.RefCount <= 0)
            loadedAssetBundles.Remove(bundle.Name);
    }

    /// <summary>The bundle, if it and all its dependencies are loaded.</summary>
    public static AssetBundle? GetLoadedAssetBundle(string name) =>
        Instance.loadedAssetBundles.GetValueOrDefault(name) is { } loaded
        && loaded.Needs.All(static need => Instance.loadedAssetBundles.ContainsKey(need.BundleName))
            ? loaded.Bundle
            : null;

    /// <summary>Releases one load of a bundle. Objects that were taken from it stay usable.</summary>
    public static void UnloadAssetBundle(string name)
    {
        if (!Instance.loadedAssetBundles.TryGetValue(name, out var asked))
            return;
        Instance.Release(asked);
        foreach (var need in asked.Needs)
            if (Instance.loadedAssetBundles.TryGetValue(need.BundleName, out var bundle))
                Instance.Release(bundle);
    }

    public static void UnloadAssetBundleAll() => Instance.loadedAssetBundles.Clear();
}
