using System.Text.Json;

namespace QV.World;

/// <summary>The files that one version of the game has built and still needs.</summary>
/// <param name="Versions">The versions of the catalogues that its players may be downloading. The last one contains everything.</param>
/// <param name="Recipes">The recipes of all its files.</param>
/// <param name="Shipped">The catalogue of the files that are shipped with the game.</param>
/// <param name="IsWhole">True when every file could be made. If not, the next start tries again.</param>
sealed record FinishedWorld(string[] Versions, string[] Recipes, byte[] Shipped, bool IsWhole);

/// <summary>
/// The list of finished worlds. Several versions of the game may share one folder, and none may delete files that another one uses or has
/// used lately.
/// </summary>
/// <param name="name">The name of this version's own world.</param>
sealed class FinishedWorlds(string folder, string name, TimeSpan life) : IDisposable
{
    readonly string list = Path.Combine(folder, "finished.json");
    readonly string uses = Path.Combine(folder, "uses");
    FileStream? own;

    public FinishedWorld? Own => Read().GetValueOrDefault(name);

    Dictionary<string, FinishedWorld> Read()
    {
        try
        {
            return CacheFile.ReadSealed(list) is { } json ? JsonSerializer.Deserialize<Dictionary<string, FinishedWorld>>(json) ?? [] : [];
        }
        catch (JsonException)
        {
            // Another version of the game wrote it in another form.
            return [];
        }
    }

    /// <summary>Marks this world as in use until this object is disposed. On a full disk the mark is left out.</summary>
    public void Use()
    {
        string file = Path.Combine(uses, name);
        try
        {
            Directory.CreateDirectory(uses);
            if (!File.Exists(file))
                File.WriteAllBytes(file, []);
            File.SetLastWriteTimeUtc(file, DateTime.UtcNow);
            own = new(file, FileMode.Open, FileAccess.Read, FileShare.Read);
        }
        catch (IOException) { }
    }

    /// <summary>Adds this version's world, removes those that are no longer used, and returns the rest.</summary>
    public IReadOnlyCollection<FinishedWorld> Keep(FinishedWorld world)
    {
        var all = Read();
        all[name] = world;
        foreach (string other in all.Keys.Where(other => other != name && !IsUsed(Path.Combine(uses, other))).ToList())
        {
            all.Remove(other);
            File.Delete(Path.Combine(uses, other));
        }
        CacheFile.WriteSealed(list, JsonSerializer.SerializeToUtf8Bytes(all));
        return all.Values;
    }

    bool IsUsed(string file)
    {
        if (!File.Exists(file))
            return false;
        if (DateTime.UtcNow - File.GetLastWriteTimeUtc(file) < life)
            return true;
        try
        {
            using var free = new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
            return false;
        }
        catch (IOException)
        {
            return true;
        }
    }

    public void Dispose() => own?.Dispose();
}
