namespace Tarnwick;

/// <summary>Names that the content server and the store on the device share.</summary>
public static class RuntimeConst
{
    public const string EncryptedCatalogFileName = "gb9e3bd4239a4d18dabe2b4740336fde";
    public const string EncryptedAssetDirectoryName = "Asset";

    /// <summary>The folder for the files of a store, beside its catalogue.</summary>
    public const string StoreAssetDirectoryName = "asset";

    /// <summary>The folder of the store that is shipped with the game.</summary>
    public const string ShippedStoreName = "DownloadAssetStoreDirectory";
}
