namespace Tarnwick;

/// <summary>One file of the catalog. Items are told apart by identity: maps count how often each is reached.</summary>
public sealed class CatalogItem
{
    /// <summary>The key by which the game asks for it.</summary>
    public string LoadPath = "";

    /// <summary>The name of the wanted entry inside the bundle; folder queries look for text in it.</summary>
    public string AssetPath = "";

    /// <summary>The name of the file on the server and in the store.</summary>
    public string FileName = "";
    public bool IsAssetBundle;

    /// <summary>Length and digest of the stored bytes, which may be enciphered.</summary>
    public long Size;
    public string Hash = "";

    /// <summary>Files of one step are fetched together.</summary>
    public int DownloadStep;
    public int EncryptionType;

    /// <summary>Load paths of what must be loaded with it.</summary>
    public string[] Dependencies = [];

    public override string ToString() =>
        $"LoadPath: {LoadPath}, AssetPath: {AssetPath}, FileName: {FileName}, IsAssetBundle: {IsAssetBundle}, Size: {Size}, "
        + $"Hash: {Hash}, DownloadStep: {DownloadStep}, EncryptionType: {EncryptionType}, Dependencies: {string.Join(",", Dependencies)}";
}
