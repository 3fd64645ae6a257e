namespace Tarnwick;

/// <summary>What caused a download: queued loads, a direct load, or a list of items.</summary>
public enum DownloadMethod
{
    Wait,
    Immediately,
    DownloadCatalogItems,
}

/// <summary>An item, and the path where it is to be stored.</summary>
public readonly record struct DownloadData(DownloadMethod DownloadMethod, string Version, string StorePath, CatalogItem CatalogItem);

public interface IDownloader
{
    /// <summary>
    /// Downloads every file; each is stored completely or not at all. If some fail, the others are kept and the exception names the failed
    /// ones.
    /// </summary>
    /// <param name="onProgress">Called on the frame thread, once for each downloaded file.</param>
    Task DownloadAndStoreCatalogItems(IReadOnlyList<DownloadData> files, Action? onProgress, CancellationToken token);

    /// <summary>Returns the enciphered catalogue of this version.</summary>
    Task<byte[]> DownloadCatalog(string version);
}
