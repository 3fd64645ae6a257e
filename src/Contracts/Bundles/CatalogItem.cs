namespace Tarnwick;

/// <summary>A file in the catalogue. Items are compared by reference, because they are keys of maps that count references.</summary>
public sealed class CatalogItem
{
    /// <summary>The key by which the game requests the file.</summary>
    public string LoadPath = "";

    /// <summary>The name of the entry inside the bundle. Queries for folders search in it.</summary>
    public string AssetPath = "";

    /// <summary>The name of the file on the server and in the store.</summary>
    public string FileName = "";
    public bool IsAssetBundle;

    /// <summary>The length and digest of the file as it is stored, which may be enciphered.</summary>
    public long Size;
    public string Hash = "";

    /// <summary>Files with the same step are downloaded together.</summary>
    public int DownloadStep;
    public int EncryptionType;

    /// <summary>The load paths of the files that this one needs.</summary>
    public string[] Dependencies = [];

    public override string ToString() =>
        $"LoadPath: {LoadPath}, AssetPath: {AssetPath}, FileName: {FileName}, IsAssetBundle: {IsAssetBundle}, Size: {Size}, "
        + $"Hash: {Hash}, DownloadStep: {DownloadStep}, EncryptionType: {EncryptionType}, Dependencies: {string.Join(",", Dependencies)}";
}
