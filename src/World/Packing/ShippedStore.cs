using System.Text.Json;
using QV.Contracts;
using Tarnwick;

namespace QV.World;

/// <summary>The assets that the game reads without a download: a catalogue and its files, laid out like the player's own store.</summary>
sealed class ShippedStore(string worldFolder)
{
    readonly string root = Path.Combine(worldFolder, RuntimeConst.ShippedStoreName);

    string CatalogFile => Path.Combine(root, RuntimeConst.EncryptedCatalogFileName);
    string Files => Path.Combine(root, RuntimeConst.StoreAssetDirectoryName);

    /// <summary>Whether the store was written, and nobody deleted or cut a file since.</summary>
    public bool IsWhole
    {
        get
        {
            try
            {
                return File.Exists(CatalogFile) && Array.TrueForAll(Catalog.Read(File.ReadAllBytes(CatalogFile)).Items, IsThere);
            }
            catch (JsonException)
            {
                return false;
            }
        }
    }

    bool IsThere(CatalogItem item) => new FileInfo(Path.Combine(Files, item.FileName)) is { Exists: true } file && file.Length == item.Size;

    /// <summary>The catalogue follows its files, so that it never names one that is not there.</summary>
    public void Write(IEnumerable<(CatalogItem Item, string Source)> files)
    {
        Directory.CreateDirectory(Files);
        var items = new List<CatalogItem>();
        foreach (var (item, source) in files)
        {
            items.Add(item);
            if (!IsThere(item))
                SafeFile.Write(Path.Combine(Files, item.FileName), File.ReadAllBytes(source));
        }
        SafeFile.Write(CatalogFile, new Catalog { Items = [.. items], TotalSize = items.Sum(static item => item.Size) }.ToBytes());
        foreach (string file in Directory.GetFiles(Files))
            if (!items.Exists(item => item.FileName == Path.GetFileName(file)))
                File.Delete(file);
    }
}
