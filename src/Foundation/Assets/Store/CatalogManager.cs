using System.Text.Json;
using QV.Contracts;

namespace Tarnwick;

/// <summary>The installed catalogue, stored as a file and searched by load path.</summary>
public sealed class CatalogManager
{
    readonly string path;
    readonly IEncryptor encryptor;

    // Enumerated in the catalogue's order; never changed, only replaced.
    Dictionary<string, CatalogItem> cache = [];

    public CatalogManager(string rootDirectory, IEncryptor encryptor)
    {
        path = Path.Combine(rootDirectory, RuntimeConst.EncryptedCatalogFileName);
        this.encryptor = encryptor;
        if (!File.Exists(path))
            return;
        try
        {
            var stored = Read(File.ReadAllBytes(path));
            cache = Index(stored);
            Version = stored.Version;
        }
        catch (Exception fault) when (fault is JsonException or InvalidDataException or IOException or UnauthorizedAccessException)
        {
            App.Current.Log.Warn($"The stored asset catalogue is unusable and will be fetched again: {fault.Message}");
        }
    }

    public string? Version { get; private set; }
    public bool HasVersion => Version != null;

    public bool ShouldUpdateVersion(string version)
    {
        ArgumentNullException.ThrowIfNull(version);
        return string.IsNullOrEmpty(Version) || Version != version;
    }

    /// <summary>
    /// Installs a downloaded catalogue. It is refused, and the old one is kept, if it is unreadable, contains a load path twice or names
    /// files outside the store.
    /// </summary>
    public void UpdateCatalog(byte[] encryptedCatalogBytes, string version)
    {
        ArgumentNullException.ThrowIfNull(encryptedCatalogBytes);
        ArgumentNullException.ThrowIfNull(version);
        var fresh = Read(encryptedCatalogBytes);
        fresh.Version = version;
        var index = Index(fresh);
        SafeFile.Write(path, encryptor.Encrypt(fresh.ToBytes()));
        cache = index;
        Version = version;
    }

    // The XOR cipher works in place, so it gets a copy of what the caller keeps.
    Catalog Read(byte[] bytes) => Catalog.Read(encryptor.Decrypt([.. bytes]));

    static Dictionary<string, CatalogItem> Index(Catalog catalog)
    {
        var index = new Dictionary<string, CatalogItem>(catalog.Items.Length, StringComparer.Ordinal);
        foreach (var item in catalog.Items)
        {
            if (!SafeFile.IsPlainName(item.FileName))
                throw new InvalidDataException($"The catalogue names a file outside the store: '{item.FileName}'");
            if (string.IsNullOrEmpty(item.LoadPath) || !index.TryAdd(item.LoadPath, item))
                throw new InvalidDataException($"The catalogue has the load path '{item.LoadPath}' twice or empty");
        }
        return index;
    }

    public bool ExistsInCatalog(string loadPath) => cache.ContainsKey(loadPath);

    public IReadOnlyCollection<CatalogItem> GetAllCatalogItems() => cache.Values;

    /// <summary>The item with this load path. If there is none, the first item whose path in the asset tree contains the text.</summary>
    public CatalogItem? Find(string name) =>
        cache.GetValueOrDefault(name) ?? cache.Values.FirstOrDefault(item => item.AssetPath.Contains(name, StringComparison.Ordinal));

    public CatalogItem GetCatalogItemWithoutDependencies(string loadPath) =>
        cache.TryGetValue(loadPath, out var item) ? item : throw new NullAssetException(loadPath);

    /// <summary>
    /// Adds an item and all that it depends on. The count of an item is the number of paths that lead to it, which is the number of
    /// references that a load takes.
    /// </summary>
    public void GetCatalogItems(string loadPath, Dictionary<CatalogItem, int> output) => Collect(loadPath, output, []);

    public void GetCatalogItems(IEnumerable<string> loadPaths, Dictionary<CatalogItem, int> output)
    {
        foreach (var loadPath in loadPaths)
            GetCatalogItems(loadPath, output);
    }

    public void GetCatalogItems(int downloadStep, Dictionary<CatalogItem, int> output) =>
        GetCatalogItems(cache.Values.Where(item => item.DownloadStep == downloadStep).Select(static item => item.LoadPath), output);

    void Collect(string loadPath, Dictionary<CatalogItem, int> output, List<CatalogItem> way)
    {
        var item = GetCatalogItemWithoutDependencies(loadPath);
        // Two files that need each other are both loaded; do not follow them in circles.
        if (way.Contains(item))
            return;
        output[item] = output.GetValueOrDefault(item) + 1;
        way.Add(item);
        foreach (var need in item.Dependencies)
            Collect(need, output, way);
        way.RemoveAt(way.Count - 1);
    }
}
