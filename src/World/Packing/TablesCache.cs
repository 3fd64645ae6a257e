using Tarnwick;

namespace QV.World;

/// <summary>Keeps finished master tables, named by the digest of their sources and their month.</summary>
sealed class TablesCache(string worldFolder, TimeSpan life)
{
    /// <summary>Younger files are not deleted, because another game may still be writing them.</summary>
    static readonly TimeSpan LongestWrite = TimeSpan.FromMinutes(1);
    readonly DirectoryInfo folder = Directory.CreateDirectory(Path.Combine(worldFolder, "tables"));

    /// <summary>Returns null when the file is missing or damaged; the tables are then built again.</summary>
    public IReadOnlyDictionary<string, byte[]>? Find(string name)
    {
        string path = Path.Combine(folder.FullName, name);
        if (CacheFile.ReadSealed(path) is not { } bundle)
            return null;
        try
        {
            File.SetLastWriteTimeUtc(path, DateTime.UtcNow);
            return Bundle.Open(bundle).Entries.ToDictionary(static table => table.Name, static table => table.Content.ToArray());
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public void Keep(string name, IReadOnlyDictionary<string, byte[]> tables)
    {
        var bundle = new BundleWriter();
        foreach (var (table, json) in tables)
            bundle.Data(table, json);
        var bytes = bundle.ToBytes();
        foreach (var old in folder.GetFiles())
            if (DateTime.UtcNow - old.LastWriteTimeUtc > (life > LongestWrite ? life : LongestWrite))
                old.Delete();
        // Games that start together may write the same tables, so each writes to a file of its own first.
        string path = Path.Combine(folder.FullName, name);
        string own = $"{path}.{Environment.ProcessId}";
        CacheFile.WriteSealed(own, bytes);
        File.Move(own, path, overwrite: true);
    }
}
