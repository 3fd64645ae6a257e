using System.IO.Compression;
using System.Text;

namespace QV.Master.Database;

/// <summary>Finds out which master tables the server has, and loads those that have changed.</summary>
sealed class MasterLoader
{
    const double LongestWaitForAddress = 60;
    readonly MasterCache cache = new();
    readonly MasterCipher cipher = new(GameFiles.Secrets);
    readonly EditorMasterDataLoader loader;
    bool wasArchiveAsked;

    public MasterLoader()
    {
        loader = new(cache, Download, cipher);
        Common = new(LoadCommon);
        Main = new(LoadMain);
    }

    public MasterBuild Common { get; }
    public MasterBuild Main { get; }
    public MasterDownload Download { get; } = new();
    public MasterCatalog? Catalog { get; private set; }

    /// <summary>The tables whose version on the server differs from the device's.</summary>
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
        if (await loader.LoadCommon(Catalog!, token) is { } changed)
            DatabaseManager.Instance.PreloadCommon(changed);
        Close();
    }

    async Task LoadMain(CancellationToken token)
    {
        if (Catalog == null)
            throw new MasterDataException("The main tables were asked for before the common ones");
        if (!cache.IsPrefilled && !wasArchiveAsked)
        {
            await Prefill(token);
            wasArchiveAsked = true;
        }
        if (await loader.Load(Catalog, token) is { } changed)
            DatabaseManager.Instance.Preload(changed);
        // Each change writes the whole cache.
        if (!cache.IsPrefilled)
            cache.IsPrefilled = true;
        Close();
    }

    void Close()
    {
        cache.RemoveUnlisted(Catalog!);
        cache.Save();
    }

    /// <summary>
    /// Reads the server's catalogue. If there is no answer, or none with tables, the last catalogue stays in use; at the first start it is
    /// made from the tables on the device. An answer that cannot be deciphered is not from the game's server and ends the load.
    /// </summary>
    async Task UpdateCatalog(CancellationToken token)
    {
        var file = await Download.Get(MasterFiles.CatalogPath, MasterFiles.CatalogPath, static file => file, token);
        var fetched = file == null ? null : Parse(Decipher(file));
        if (fetched == null && Catalog == null && !cache.Tables.Any())
            throw new MasterDataException("The catalogue of the master data cannot be had");
        Catalog = fetched ?? Catalog ?? MasterCatalog.Of(cache.Tables);
    }

    string Decipher(byte[] catalog)
    {
        try
        {
            return Encoding.UTF8.GetString(cipher.Decrypt(catalog));
        }
        catch (Exception fault) when (MasterDownload.IsAboutContent(fault))
        {
            throw new MasterDataException($"The catalogue of the master data does not decipher: {fault.Message}");
        }
    }

    static MasterCatalog? Parse(string catalog)
    {
        try
        {
            return MasterCatalog.Parse(catalog);
        }
        catch (Exception fault) when (MasterDownload.IsAboutContent(fault))
        {
            App.Current.Log.Warn($"The catalogue of the master data does not read: {fault.Message}");
            return null;
        }
    }

    /// <summary>Fills the empty cache from one archive. Tables that it lacks are downloaded one by one.</summary>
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
            // If the archive cannot be opened, the tables are downloaded one by one.
        }
    }

    /// <summary>Null for a damaged entry, whose table is downloaded separately later.</summary>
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
}
