using System.Collections.Concurrent;
using System.Text.Json;
using QV.Contracts;
using Tarnwick;

namespace QV.World;

/// <summary>What was made from a recipe: where it lies below the shelf's site, and the measures that the catalogue tells.</summary>
sealed record Made(string Path, long Size, string Hash);

/// <summary>The folder of finished files. It remembers from which recipe each was made, and serves the site as it lies there.</summary>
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
            // Only a cache is lost.
        }
    }

    public string Site { get; }

    public Made? Find(string recipe) => made.TryGetValue(recipe, out var found) && IsThere(found) ? found : null;

    /// <summary>A damaged catalogue is as good as none.</summary>
    public bool HasCatalog(string version) =>
        CacheFile.Read(Path.Combine(Site, CatalogOf(version))) is { } catalog && VersionOf(catalog) == version;

    static string VersionOf(byte[] catalog) => RuntimeUtility.BytesToMd5(catalog)[..12];

    /// <summary>Only assets are checked when they are served, since their names tell their digest.</summary>
    bool IsThere(Made item) =>
        new FileInfo(Path.Combine(Site, item.Path)) is { Exists: true } file
        && file.Length == item.Size
        && (item.Path.StartsWith(Assets + item.Hash, StringComparison.Ordinal) || CacheFile.Has(file.FullName, item.Hash));

    /// <summary>Named after its content. Raw files have a "_" in their name: before it stands the folder for unpacking them.</summary>
    public Made Keep(string recipe, WorldFile file, byte[] bytes)
    {
        string hash = RuntimeUtility.BytesToMd5(bytes);
        var item = new Made(file.IsLoose ? file.AssetPath : Assets + hash + (file.IsBundle ? "" : "_raw"), bytes.Length, hash);
        Write(item.Path, bytes);
        return made[recipe] = item;
    }

    /// <summary>Offers these files as the catalogue of a version, which is named after its content.</summary>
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

    /// <summary>Deletes what none of these worlds uses.</summary>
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
