namespace Tollbeck;

/// <summary>A file that can be downloaded, and the resources in it.</summary>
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

    /// <summary>The MD5 digest of the stored file, in digits of either case.</summary>
    public string Hash = "";
    public int Size;
    public Contents[] ContentsList = [];
    public DownloadFile DownloadFileInfo = new();

    public sealed class Contents
    {
        /// <summary>What callers ask for.</summary>
        public string ResourcePath = "";

        /// <summary>The name of that thing in the bundle.</summary>
        public string AssetName = "";
    }

    public sealed class DownloadFile
    {
        public string Path = "";
        public string Hash = "";
    }
}

/// <summary>Follows a download and decides what happens after an error.</summary>
public sealed class DownloadAssetEvent
{
    public enum ErrorType
    {
        DiskSizeShortage,
        DownloadError,
    }

    public sealed record ArgsDiskSizeShortage(long freeSize, long needTotalSize);

    /// <summary>Gets the file and how much of it is there, from 0 to 1.</summary>
    public Action<AssetData, float>? OnProgress { get; init; }

    /// <summary>Gets how many files are there, and of how many: first 0, then after each file.</summary>
    public Action<int, int>? OnDownloadOne { get; init; }

    /// <summary>Answers, maybe after asking the player, whether to try again. Without it an error ends the download.</summary>
    public Func<ErrorType, AssetData?, ArgsDiskSizeShortage?, Task<bool>>? OnError { get; init; }
}
