namespace Tollbeck;

/// <summary>A file that can be downloaded, and a resource in it.</summary>
public sealed class AssetData
{
    public enum Type
    {
        Unknown,
        AssetBundleManifest,
        DefaultAssetBundle,
        CompressedAssetBundle,
        BinaryData,
        ZipArchive,
    }

    public Type AssetType;
    public string BundleName = "";
    public string FileName = "";

    /// <summary>The MD5 digest of the stored file, as upper or lower case hexadecimal digits.</summary>
    public string Hash = "";
    public int Size;
    public Contents[] ContentsList = [];
    public DownloadFile DownloadFileInfo = new();

    public sealed class Contents
    {
        /// <summary>The path by which the program requests the resource.</summary>
        public string ResourcePath = "";

        /// <summary>The name of the resource in its bundle.</summary>
        public string AssetName = "";
    }

    public sealed class DownloadFile
    {
        public string Path = "";
        public string Hash = "";
    }
}

/// <summary>The callbacks of a download.</summary>
public sealed class DownloadAssetEvent
{
    public enum ErrorType
    {
        DiskSizeShortage,
        DownloadError,
    }

    public sealed record ArgsDiskSizeShortage(long freeSize, long needTotalSize);

    /// <summary>Gets the file and its progress from 0 to 1.</summary>
    public Action<AssetData, float>? OnProgress { get; init; }

    /// <summary>Gets the number of finished files and of all files: first 0, then after each file.</summary>
    public Action<int, int>? OnDownloadOne { get; init; }

    /// <summary>Returns whether to try again after an error, for example by asking the player. Without it, an error ends the download.</summary>
    public Func<ErrorType, AssetData?, ArgsDiskSizeShortage?, Task<bool>>? OnError { get; init; }
}
