namespace QV.Master.Database;

/// <summary>Makes the databases in memory, of tables that the device holds in their current version or that the server sends.</summary>
sealed class EditorMasterDataLoader(MasterCache cache, MasterDownload download, MasterCipher cipher)
{
    const int Workers = 6;
    readonly Dictionary<IReadOnlyList<MasterTableEntry>, string[]> loaded = [];

    /// <summary>The tables that the first screens need; none when nothing has changed since the last time.</summary>
    public Task<MemoryDatabase?> LoadCommon(MasterCatalog catalog, CancellationToken token) => Load(MasterTables.Common, catalog, token);

    /// <summary>All others.</summary>
    public Task<MemoryDatabase?> Load(MasterCatalog catalog, CancellationToken token) => Load(MasterTables.Main, catalog, token);

    /// <summary>Screens ask for fresh tables often. While nothing has changed, all rows stay the objects that they are.</summary>
    async Task<MemoryDatabase?> Load(IReadOnlyList<MasterTableEntry> tables, MasterCatalog catalog, CancellationToken token)
    {
        var versions = tables.Select(table => catalog.Version(table.File)).ToArray();
        bool isUnchanged = loaded.TryGetValue(tables, out var before) && before.SequenceEqual(versions);
        if (
            isUnchanged
            && tables.All(table => catalog.Version(table.File) is var version && (version == "" || cache.Holds(table.File, version)))
        )
            return null;
        var rows = await ReadCached(tables, catalog, token);
        for (int i = 0; i < tables.Count; i++)
            if (catalog.Version(tables[i].File) is { Length: > 0 } version)
                rows[i] ??= await Fetch(tables[i], version, token);
        var database = await App.Current.Jobs.Run(() => Open(rows), token);
        loaded[tables] = versions;
        return database;
    }

    static MemoryDatabase Open(MasterRows?[] rows)
    {
        var builder = new DatabaseBuilder();
        foreach (var table in rows)
            if (table != null)
                builder.Append(table);
        return builder.Open();
    }

    /// <summary>Reads what the device holds, all tables at once; a table that does not read any more is fetched again.</summary>
    async Task<MasterRows?[]> ReadCached(IReadOnlyList<MasterTableEntry> tables, MasterCatalog catalog, CancellationToken token)
    {
        var texts = tables.Select(t => cache.Find(t.File, catalog.Version(t.File))).ToArray();
        var rows = new MasterRows?[tables.Count];
        void Read(int i)
        {
            try
            {
                if (texts[i] is { } text)
                    rows[i] = text.Read(tables[i].Read);
            }
            catch (Exception fault) when (MasterDownload.IsAboutContent(fault)) { }
        }
        // The largest come first: at the end nobody waits for a single worker.
        int[] order = [.. Enumerable.Range(0, texts.Length).OrderByDescending(i => texts[i]?.Size)];
        int next = -1;
        void ReadOn()
        {
            for (int i; (i = Interlocked.Increment(ref next)) < order.Length; )
                Read(order[i]);
        }
        await Task.WhenAll(Enumerable.Range(0, Workers).Select(_ => App.Current.Jobs.Run(ReadOn, token)));
        return rows;
    }

    async Task<MasterRows> Fetch(MasterTableEntry table, string version, CancellationToken token)
    {
        var fetched = await download.Get(
            "/" + version,
            "/" + table.File,
            file =>
            {
                var json = TableText.Mend(cipher.Decrypt(file));
                return new Fetched(json, table.Read(json));
            },
            token
        );
        if (fetched == null)
            throw new MasterDataException($"The master table {table.File} cannot be had");
        cache.Put(table.File, version, fetched.Json);
        return fetched.Rows;
    }

    sealed record Fetched(ReadOnlyMemory<byte> Json, MasterRows Rows);
}
