/*
 * Serves the catalogue and the asset files from a local folder. Files are copied one after
 * another, and each is reported to the receiver only once it has been written to its store path.
 */
using QV.Contracts;

namespace Tarnwick;

/// <summary>"Downloads" by copying from a folder with the structure of the content server, such as the shipped one.</summary>
public sealed class SimpleLocalRepositoryDownloader(string repository, IDownloadProgressReceiver receiver) : IDownloader
{
    /// <summary>
    /// The version is not used: the folder holds one catalogue under a fixed name.
    /// </summary>
    public Task<byte[]> DownloadCatalog(string version) =>
        App.Current.Jobs.Run(() => File.ReadAllBytes(Path.Combine(repository, RuntimeConst.EncryptedCatalogFileName)));

    public async Task DownloadAndStoreCatalogItems(IReadOnlyList<DownloadData> files, Action? onProgress, CancellationToken token)
    {
        var progress = new BatchProgress(files, receiver);
        foreach (var file in files)
        {
            var source = Path.Combine(repository, RuntimeConst.EncryptedAssetDirectoryName, file.CatalogItem.FileName);
            await App.Current.Jobs.Run(() => SafeFile.Write(file.StorePath, File.ReadAllBytes(source)), token);
            // The source path identifies the file here, as the URL does in SimpleDownloader.
            progress.End(source, file.CatalogItem.Size, hasArrived: true);
            onProgress?.Invoke();
        }
        receiver.OnComplete();
    }
}
