namespace Tarnwick;

/// <summary>What asked for a download: queued loads, a load at once, or a list of items.</summary>
public enum DownloadMethod
{
    Wait,
    Immediately,
    DownloadCatalogItems,
}

/// <summary>An item and where it is to be stored.</summary>
public readonly record struct DownloadData(DownloadMethod DownloadMethod, string Version, string StorePath, CatalogItem CatalogItem);

public interface IDownloader
{
    /// <summary>
    /// Brings every file in, each whole or not at all. When some fail the others are kept, and the failure names them.
    /// </summary>
    /// <param name="onProgress">Called on the frame thread, once for each file that arrived.</param>
    Task DownloadAndStoreCatalogItems(IReadOnlyList<DownloadData> files, Action? onProgress, CancellationToken token);

    /// <summary>The catalogue of this version as it is served.</summary>
    Task<byte[]> DownloadCatalog(string version);
}
