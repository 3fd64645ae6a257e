namespace Tarnwick;

/// <summary>The files of a store that have arrived, compared with the catalogue.</summary>
sealed class AssetFiles
{
    readonly CatalogManager catalog;
    readonly HashSet<string> stored;
    Dictionary<string, CatalogItem>? waiting;
    Dictionary<string, CatalogItem>? arrived;

    /// <param name="isReadOnly">The folder belongs to the program and is read as it lies.</param>
    public AssetFiles(string folder, CatalogManager catalog, bool isReadOnly)
    {
        Folder = folder;
        this.catalog = catalog;
        if (!isReadOnly)
        {
            Directory.CreateDirectory(folder);
            // Files that an interrupted run has left half written.
            foreach (var part in Directory.EnumerateFiles(folder, "*.part"))
                File.Delete(part);
        }
        stored = Directory.Exists(folder) ? [.. Directory.EnumerateFiles(folder).Select(static path => Path.GetFileName(path))] : [];
    }

    public string Folder { get; }

    /// <summary>By load path: what the catalogue names and the store lacks.</summary>
    public IReadOnlyDictionary<string, CatalogItem> Waiting => waiting ??= Where(item => !stored.Contains(item.FileName));

    /// <summary>By load path: what the catalogue names and the store has.</summary>
    public IReadOnlyDictionary<string, CatalogItem> Arrived => arrived ??= Where(item => stored.Contains(item.FileName));

    Dictionary<string, CatalogItem> Where(Func<CatalogItem, bool> isWanted) =>
        catalog.GetAllCatalogItems().Where(isWanted).ToDictionary(static item => item.LoadPath);

    public string PathOf(string fileName) => Path.Combine(Folder, fileName);

    /// <summary>
    /// A power failure may leave files empty or cut short. Bundles are proved when they are opened, but raw files are played from where
    /// they lie.
    /// </summary>
    public bool IsUsable(CatalogItem item)
    {
        var file = new FileInfo(PathOf(item.FileName));
        return file.Exists && (item.IsAssetBundle ? file.Length > 0 : file.Length == item.Size);
    }

    public CatalogItem[] Missing(IEnumerable<CatalogItem> items) => [.. items.Where(item => !IsUsable(item))];

    public bool HasAll(IEnumerable<CatalogItem> items) => items.All(item => stored.Contains(item.FileName) && IsUsable(item));

    /// <summary>Whether the file is stored as the catalogue describes it. Reads all of it.</summary>
    public bool IsIntact(CatalogItem item)
    {
        try
        {
            return RuntimeUtility.BytesToMd5(File.ReadAllBytes(PathOf(item.FileName))) == item.Hash;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>What the catalogue does not name.</summary>
    public AssetFileInfo[] Unusable()
    {
        var valid = catalog.GetAllCatalogItems().Select(static item => item.FileName).ToHashSet();
        var files = stored
            .Where(name => !valid.Contains(name))
            .Select(name => new FileInfo(PathOf(name)))
            .Where(static file => file.Exists)
            .Select(static file => new AssetFileInfo(file.Name, file.FullName, file.Length));
        return [.. files];
    }

    /// <summary>Brings the list of stored files in line with what became of these.</summary>
    public void LookAgain(IEnumerable<string> fileNames)
    {
        bool isChanged = false;
        foreach (var name in fileNames)
            isChanged |= File.Exists(PathOf(name)) ? stored.Add(name) : stored.Remove(name);
        if (isChanged)
            ForgetViews();
    }

    /// <summary>After a change of the catalogue.</summary>
    public void ForgetViews()
    {
        waiting = null;
        arrived = null;
    }
}
