/*
 * Stores a set of named byte arrays in one file per month, headed by the text that describes their
 * sources. Get returns the stored set if that text equals the caller's, and otherwise calls make,
 * deletes the older files and writes a new one. Read has to take the fields in the order in which
 * Get writes them: sources, count, then name, length and bytes.
 */
using QV.Contracts;

namespace QV.World;

/// <summary>Keeps the finished tables of a month on the disk. They are made again when their sources have changed.</summary>
sealed class TableCache(string folder)
{
    public IReadOnlyDictionary<string, byte[]> Get(DateTime month, string sources, Func<IReadOnlyDictionary<string, byte[]>> make)
    {
        string file = Path.Combine(folder, $"tables-{month:yyyyMM}");
        if (Read(file, sources) is { } kept)
            return kept;
        var tables = make();
        using var text = new MemoryStream();
        using var writer = new BinaryWriter(text);
        writer.Write(sources);
        writer.Write(tables.Count);
        foreach (var (name, rows) in tables)
        {
            writer.Write(name);
            writer.Write(rows.Length);
            writer.Write(rows);
        }
        // Last month's tables are of no use any more.
        foreach (string old in Directory.GetFiles(folder, "tables-*"))
            File.Delete(old);
        // GetBuffer returns the whole buffer, which can be longer than what was written, so it is
        // cut to Length.
        SafeFile.Write(file, text.GetBuffer().AsSpan(0, (int)text.Length));
        return tables;
    }

    static Dictionary<string, byte[]>? Read(string file, string sources)
    {
        if (!File.Exists(file))
            return null;
        using var reader = new BinaryReader(File.OpenRead(file));
        try
        {
            if (reader.ReadString() != sources)
                return null;
            var tables = new Dictionary<string, byte[]>();
            for (int left = reader.ReadInt32(); left > 0; left--)
                tables.Add(reader.ReadString(), reader.ReadBytes(reader.ReadInt32()));
            return tables;
        }
        catch (Exception fault) when (fault is IOException or ArgumentException or FormatException)
        {
            // A file that ends too early or repeats a name counts as missing, so Get makes the
            // tables again.
            return null;
        }
    }
}
