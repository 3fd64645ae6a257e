using System.Security.Cryptography;
using QV.Contracts;
using Tarnwick;

namespace QV.World;

/// <summary>Finished master tables, by the state of their sources and their month. Each file begins with the digest of the rest.</summary>
sealed class TablesCache(string worldFolder, TimeSpan life)
{
    /// <summary>A younger file may be one that another game is writing.</summary>
    static readonly TimeSpan LongestWrite = TimeSpan.FromMinutes(1);
    readonly DirectoryInfo folder = Directory.CreateDirectory(Path.Combine(worldFolder, "tables"));

    /// <summary>Null for a file that is missing or damaged: the tables can be made anew.</summary>
    public IReadOnlyDictionary<string, byte[]>? Find(string name)
    {
        string path = Path.Combine(folder.FullName, name);
        try
        {
            if (!File.Exists(path))
                return null;
            var file = File.ReadAllBytes(path);
            if (file.Length < SHA256.HashSizeInBytes)
                return null;
            var bundle = file[SHA256.HashSizeInBytes..];
            if (!SHA256.HashData(bundle).AsSpan().SequenceEqual(file.AsSpan(0, SHA256.HashSizeInBytes)))
                return null;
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
        // Games that start together may make the same tables.
        string path = Path.Combine(folder.FullName, name);
        string own = $"{path}.{Environment.ProcessId}";
        SafeFile.Write(own, [.. SHA256.HashData(bytes), .. bytes]);
        File.Move(own, path, overwrite: true);
    }
}
