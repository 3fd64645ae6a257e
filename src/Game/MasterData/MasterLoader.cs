using System.IO.Compression;
using System.Text;

namespace QV.Master.Database;

/// <summary>Brings the master tables into memory: from the device where it holds the current version, else from the server.</summary>
sealed class MasterLoader
{
    const double LongestWaitForAddress = 60;
    const int Workers = 6;
    readonly MasterCache cache = new();
    readonly Dictionary<IReadOnlyList<MasterTableEntry>, string[]> loaded = [];
    readonly MasterCipher cipher = new(GameFiles.Secrets);

    public MasterLoader()
    {
        Common = new(LoadCommon);
        Main = new(LoadMain);
    }

    public MasterBuild Common { get; }
    public MasterBuild Main { get; }
    public MasterDownload Download { get; } = new();
    public MasterCatalog? Catalog { get; private set; }

    /// <summary>The tables that the server has in another version than this device.</summary>
    public IEnumerable<(string Key, CatalogNode Node)> Outdated =>
        from node in Catalog?.Nodes ?? new Dictionary<string, CatalogNode>()
        where !cache.Holds(node.Key, node.Value.Version)
        select (node.Key, node.Value);

    async Task LoadCommon(CancellationToken token)
    {
        double end = Time.RealNow + LongestWaitForAddress;
        await Wait.Until(() => ProxyBase.IsAccessible || Time.RealNow >= end, token);
        if (!ProxyBase.IsAccessible)
            throw new MasterDataException("No server has told where the master data is");
        await UpdateCatalog(token);
        await Load(MasterTables.Common, DatabaseManager.Instance.PreloadCommon, token);
        Close();
    }

    async Task LoadMain(CancellationToken token)
    {
        if (Catalog == null)
            throw new MasterDataException("The main tables were asked for before the common ones");
        if (!cache.IsPrefilled)
        {
            await Prefill(token);
            cache.IsPrefilled = true;
        }
        await Load(MasterTables.Main, DatabaseManager.Instance.Preload, token);
        Close();
    }

    void Close()
    {
        cache.RemoveUnlisted(Catalog!);
        cache.Save();
    }

    /// <summary>Without an answer the game goes on with what it knows, and a fresh start with what the device holds.</summary>
    async Task UpdateCatalog(CancellationToken token)
    {
        var fetched = await Download.Get(
            MasterFiles.CatalogPath,
            MasterFiles.CatalogPath,
            file => MasterCatalog.Parse(Encoding.UTF8.GetString(cipher.Decrypt(file))),
            token
        );
        if (fetched == null && Catalog == null && !cache.Tables.Any())
            throw new MasterDataException("The catalogue of the master data cannot be had");
        Catalog = fetched ?? Catalog ?? MasterCatalog.Of(cache.Tables);
    }

    /// <summary>Fills the empty cache from one archive. What it does not bring comes table by table.</summary>
    async Task Prefill(CancellationToken token)
    {
        var archive = await Download.Get(MasterFiles.ArchivePath, MasterFiles.ArchivePath, static file => file, token);
        if (archive == null)
            return;
        var tables = new List<(string Key, string Version, ReadOnlyMemory<byte> Json)>();
        await App.Current.Jobs.Run(() => Unpack(archive, tables), token);
        foreach (var (key, version, json) in tables)
            cache.Put(key, version, json);
        cache.Save();
    }

    void Unpack(byte[] archive, List<(string, string, ReadOnlyMemory<byte>)> tables)
    {
        try
        {
            using var zip = new ZipArchive(new MemoryStream(archive));
            foreach (var entry in zip.Entries)
            {
                if (entry.Name == "" || Catalog!.KeyOf(entry.Name) is not { } key)
                    continue;
                if (Unpack(entry) is { } json)
                    tables.Add((key, entry.Name, json));
            }
        }
        catch (Exception fault) when (MasterDownload.IsAboutContent(fault))
        {
            // The tables of an archive that does not open are fetched one by one.
        }
    }

    /// <summary>Null for a damaged entry; its table is fetched alone later.</summary>
    ReadOnlyMemory<byte>? Unpack(ZipArchiveEntry entry)
    {
        try
        {
            using var file = new MemoryStream();
            using (var content = entry.Open())
                content.CopyTo(file);
            return TableText.Mend(cipher.Decrypt(file.ToArray()));
        }
        catch (Exception fault) when (MasterDownload.IsAboutContent(fault))
        {
            return null;
        }
    }

    /// <summary>Screens ask for fresh tables often. While nothing has changed, all rows stay the objects that they are.</summary>
    async Task Load(IReadOnlyList<MasterTableEntry> tables, Action<MemoryDatabase> take, CancellationToken token)
    {
        var versions = tables.Select(table => Catalog!.Version(table.File)).ToArray();
        bool isUnchanged = loaded.TryGetValue(tables, out var before) && before.SequenceEqual(versions);
        if (
            isUnchanged
            && tables.All(table => Catalog!.Version(table.File) is var version && (version == "" || cache.Holds(table.File, version)))
        )
            return;
        var rows = await ReadCached(tables, token);
        for (int i = 0; i < tables.Count; i++)
            if (Catalog!.Version(tables[i].File) is { Length: > 0 } version)
                rows[i] ??= await Fetch(tables[i], version, token);
        take(await App.Current.Jobs.Run(() => Open(rows), token));
        loaded[tables] = versions;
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
    async Task<MasterRows?[]> ReadCached(IReadOnlyList<MasterTableEntry> tables, CancellationToken token)
    {
        var texts = tables.Select(t => cache.Find(t.File, Catalog!.Version(t.File))).ToArray();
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
        var fetched = await Download.Get(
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
