using System.Security.Cryptography;

namespace QV.LocalServer;

/// <summary>The master tables of one month, as a database for the rules and as files for clients.</summary>
sealed record Masters(DateTime Month, string Version, MemoryDatabase Database, IReadOnlyDictionary<string, byte[]> Files);

/// <summary>Keeps the tables of the current month in memory.</summary>
sealed class MasterShelf(IWorld world, SharedSecrets secrets)
{
    readonly Lock turn = new();
    Masters? open;

    public Masters Open(DateTime now)
    {
        var month = GameDay.Month(now);
        lock (turn)
            return open is { } masters && masters.Month == month ? masters : open = Publish(month);
    }

    Masters Publish(DateTime month)
    {
        var tables = world.Tables(month);
        var builder = new DatabaseBuilder();
        foreach (
            var rows in MasterTables
                .All.AsParallel()
                .Where(entry => tables.ContainsKey(entry.File))
                .Select(entry => entry.Read(tables[entry.File]))
        )
            builder.Append(rows);
        var files = MasterFiles.Publish(tables, new(secrets));
        string version = Convert.ToHexStringLower(SHA256.HashData(files[MasterFiles.CatalogPath]).AsSpan(0, 8));
        return new(month, version, builder.Open(), files);
    }
}
