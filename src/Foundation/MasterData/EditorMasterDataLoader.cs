namespace QV.Master.Database;

/// <summary>Builds the databases in memory. Tables whose current version is on the device are read there; the others are downloaded.</summary>
sealed class EditorMasterDataLoader(MasterCache cache, MasterDownload download, MasterCipher cipher)
{
    const int Workers = 6;
    readonly Dictionary<IReadOnlyList<MasterTableEntry>, string[]> loaded = [];

    /// <summary>The database of the tables that the first screens need; null when nothing has changed since the last load.</summary>
    public Task<MemoryDatabase?> LoadCommon(MasterCatalog catalog, CancellationToken token) => Load(MasterTables.Common, catalog, token);

    /// <summary>The database of all other tables; null when nothing has changed since the last load.</summary>
    public Task<MemoryDatabase?> Load(MasterCatalog catalog, CancellationToken token) => Load(MasterTables.Main, catalog, token);

    /// <summary>Screens ask for new tables often. If nothing has changed, the existing database and its rows are kept.</summary>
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

    /// <summary>Reads all tables from the device in parallel. Null for a missing or damaged table, which is then downloaded.</summary>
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
        // Start with the largest tables, so that all workers finish at about the same time.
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
