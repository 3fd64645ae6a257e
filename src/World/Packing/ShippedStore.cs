using QV.Contracts;
using Tarnwick;

namespace QV.World;

/// <summary>The assets that the game reads without a download: a catalogue and its files, laid out like the downloaded ones.</summary>
sealed class ShippedStore(string worldFolder)
{
    readonly string root = Path.Combine(worldFolder, RuntimeConst.ShippedStoreName);

    string CatalogFile => Path.Combine(root, RuntimeConst.EncryptedCatalogFileName);
    string Files => Path.Combine(root, RuntimeConst.StoreAssetDirectoryName);

    /// <summary>Makes this catalogue the current one. Returns false when one of its files is missing or damaged.</summary>
    public bool Offer(byte[] catalog)
    {
        if (!Array.TrueForAll(Catalog.Read(catalog).Items, IsThere))
            return false;
        if (!CacheFile.Read(CatalogFile).AsSpan().SequenceEqual(catalog))
            SafeFile.Write(CatalogFile, catalog);
        return true;
    }

    bool IsThere(CatalogItem item) => CacheFile.Has(Path.Combine(Files, item.FileName), item.Hash);

    /// <summary>Writes the files first and the catalogue last, so that it never names a file that is not there.</summary>
    public byte[] Write(IEnumerable<(CatalogItem Item, string Source)> files)
    {
        Directory.CreateDirectory(Files);
        var items = new List<CatalogItem>();
        foreach (var (item, source) in files)
        {
            items.Add(item);
            if (!IsThere(item))
                SafeFile.Write(Path.Combine(Files, item.FileName), File.ReadAllBytes(source));
        }
        var catalog = new Catalog { Items = [.. items], TotalSize = items.Sum(static item => item.Size) }.ToBytes();
        SafeFile.Write(CatalogFile, catalog);
        return catalog;
    }

    /// <summary>Deletes the files that none of these worlds uses.</summary>
    public void Tidy(IEnumerable<FinishedWorld> worlds)
    {
        var used = worlds.SelectMany(static world => Catalog.Read(world.Shipped).Items).Select(static item => item.FileName).ToHashSet();
        foreach (string file in Directory.GetFiles(Files))
            if (!used.Contains(Path.GetFileName(file)))
                File.Delete(file);
    }
}
