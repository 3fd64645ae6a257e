namespace Tarnwick;

/// <summary>The downloaded files of a store, compared with the catalogue.</summary>
sealed class AssetFiles
{
    readonly CatalogManager catalog;
    readonly HashSet<string> stored;
    Dictionary<string, CatalogItem>? waiting;
    Dictionary<string, CatalogItem>? arrived;

    /// <param name="isReadOnly">The folder is a part of the program and must not be changed.</param>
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

    /// <summary>The items of the catalogue that are not stored, by load path.</summary>
    public IReadOnlyDictionary<string, CatalogItem> Waiting => waiting ??= Where(item => !stored.Contains(item.FileName));

    /// <summary>The items of the catalogue that are stored, by load path.</summary>
    public IReadOnlyDictionary<string, CatalogItem> Arrived => arrived ??= Where(item => stored.Contains(item.FileName));

    Dictionary<string, CatalogItem> Where(Func<CatalogItem, bool> isWanted) =>
        catalog.GetAllCatalogItems().Where(isWanted).ToDictionary(static item => item.LoadPath);

    public string PathOf(string fileName) => Path.Combine(Folder, fileName);

    /// <summary>
    /// False for a file that a power failure has left empty or cut short. Bundles are checked when they are opened, but raw files are
    /// played from the disk.
    /// </summary>
    public bool IsUsable(CatalogItem item)
    {
        var file = new FileInfo(PathOf(item.FileName));
        return file.Exists && (item.IsAssetBundle ? file.Length > 0 : file.Length == item.Size);
    }

    public CatalogItem[] Missing(IEnumerable<CatalogItem> items) => [.. items.Where(item => !IsUsable(item))];

    public bool HasAll(IEnumerable<CatalogItem> items) => items.All(item => stored.Contains(item.FileName) && IsUsable(item));

    /// <summary>Reads the whole file, and returns whether it matches the catalogue.</summary>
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

    /// <summary>The files that are not in the catalogue.</summary>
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

    /// <summary>Updates the list of stored files for these names from the disk.</summary>
    public void LookAgain(IEnumerable<string> fileNames)
    {
        bool isChanged = false;
        foreach (var name in fileNames)
            isChanged |= File.Exists(PathOf(name)) ? stored.Add(name) : stored.Remove(name);
        if (isChanged)
            ForgetViews();
    }

    /// <summary>Call this after a change of the catalogue.</summary>
    public void ForgetViews()
    {
        waiting = null;
        arrived = null;
    }
}
