using System.Collections.Concurrent;
using System.Text.Json;
using QV.Contracts;
using Tarnwick;

namespace QV.World;

/// <summary>A finished file: its path below the site's folder, and the size and digest for the catalogue.</summary>
sealed record Made(string Path, long Size, string Hash);

/// <summary>
/// The folder of finished files, which the content server serves as it is. The shelf remembers from which recipe each file was made.
/// </summary>
sealed class WorldShelf
{
    const string Assets = "Android/" + RuntimeConst.EncryptedAssetDirectoryName + "/";
    static readonly JsonSerializerOptions Strict = new() { RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true };
    readonly string index;
    ConcurrentDictionary<string, Made> made = new();

    public WorldShelf(string folder)
    {
        Site = Directory.CreateDirectory(Path.Combine(folder, "site")).FullName;
        index = Path.Combine(folder, "made.json");
    }

    public void Load()
    {
        if (CacheFile.Read(index) is not { } json)
            return;
        try
        {
            made = new(JsonSerializer.Deserialize<Dictionary<string, Made>>(json, Strict) ?? []);
        }
        catch (JsonException)
        {
            // Without this index, all files are made again.
        }
    }

    public string Site { get; }

    public Made? Find(string recipe) => made.TryGetValue(recipe, out var found) && IsThere(found) ? found : null;

    /// <summary>False also for a damaged catalogue.</summary>
    public bool HasCatalog(string version) =>
        CacheFile.Read(Path.Combine(Site, CatalogOf(version))) is { } catalog && VersionOf(catalog) == version;

    static string VersionOf(byte[] catalog) => RuntimeUtility.BytesToMd5(catalog)[..12];

    /// <summary>Assets are not read here: their names are their digests, and the server checks them when it serves them.</summary>
    bool IsThere(Made item) =>
        new FileInfo(Path.Combine(Site, item.Path)) is { Exists: true } file
        && file.Length == item.Size
        && (item.Path.StartsWith(Assets + item.Hash, StringComparison.Ordinal) || CacheFile.Has(file.FullName, item.Hash));

    /// <summary>
    /// Stores a file under the digest of its content. The name of a raw file has a "_", before which stands the folder that it is unpacked
    /// to.
    /// </summary>
    public Made Keep(string recipe, WorldFile file, byte[] bytes)
    {
        string hash = RuntimeUtility.BytesToMd5(bytes);
        var item = new Made(file.IsLoose ? file.AssetPath : Assets + hash + (file.IsBundle ? "" : "_raw"), bytes.Length, hash);
        Write(item.Path, bytes);
        return made[recipe] = item;
    }

    /// <summary>Writes the catalogue of these files, and returns its version, which is its digest.</summary>
    public string Publish(IEnumerable<CatalogItem> items)
    {
        var catalog = new Catalog { Items = [.. items] };
        catalog.TotalSize = catalog.Items.Sum(static item => item.Size);
        var bytes = catalog.ToBytes();
        string version = VersionOf(bytes);
        Write(CatalogOf(version), bytes);
        return version;
    }

    static string CatalogOf(string version) => $"Android/{version}/{RuntimeConst.EncryptedCatalogFileName}";

    void Write(string path, byte[] bytes)
    {
        path = Path.Combine(Site, path);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        SafeFile.Write(path, bytes);
    }

    public void Save() => SafeFile.Write(index, JsonSerializer.SerializeToUtf8Bytes(new Dictionary<string, Made>(made)));

    /// <summary>Deletes the files that none of these worlds uses.</summary>
    public void Tidy(IReadOnlyCollection<FinishedWorld> worlds)
    {
        foreach (var recipe in made.Keys.Except(worlds.SelectMany(static world => world.Recipes)).ToArray())
            made.TryRemove(recipe, out _);
        var versions = worlds.SelectMany(static world => world.Versions);
        var used = made.Values.Select(static item => item.Path).Concat(versions.Select(CatalogOf)).ToHashSet();
        foreach (var file in Directory.GetFiles(Site, "*", SearchOption.AllDirectories))
            if (!used.Contains(Path.GetRelativePath(Site, file).Replace('\\', '/')))
                File.Delete(file);
    }
}
