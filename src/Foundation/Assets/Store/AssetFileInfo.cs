/*
 * Lists the files below a folder and deletes files given in that same form. Both run through
 * App.Current.Jobs and check the token once per file, so a long run can end midway. A subclass
 * replaces Delete to change the treatment of a single file, while the loop and the logging stay as
 * they are.
 */
namespace Tarnwick;

/// <summary>A file in the store.</summary>
public readonly record struct AssetFileInfo(string FileName, string StorePath, long Size);

public interface IAssetFileCollector
{
    /// <summary>Every file below the folder, at any depth.</summary>
    Task<AssetFileInfo[]> CollectAssetFileInfoAsync(string directory, CancellationToken token);
}

public sealed class SimpleAssetFileCollector : IAssetFileCollector
{
    public Task<AssetFileInfo[]> CollectAssetFileInfoAsync(string directory, CancellationToken token) =>
        App.Current.Jobs.Run(
            () =>
                new DirectoryInfo(directory)
                    .EnumerateFiles("*", SearchOption.AllDirectories)
                    .Select(file =>
                    {
                        // Runs as ToArray pulls each file, so a cancelled listing yields no
                        // partial array.
                        token.ThrowIfCancellationRequested();
                        return new AssetFileInfo(file.Name, file.FullName, file.Length);
                    })
                    .ToArray(),
            token
        );
}

public interface IAssetFileDeleter
{
    Task DeleteFiles(IReadOnlyCollection<AssetFileInfo> deleteAssetFiles, CancellationToken token);
}

/// <summary>Stops at the first file that cannot be deleted. Those before it are gone.</summary>
public class SimpleAssetFileDeleter : IAssetFileDeleter
{
    public async Task DeleteFiles(IReadOnlyCollection<AssetFileInfo> deleteAssetFiles, CancellationToken token)
    {
        var log = App.Current.Log;
        // Adds up the sizes recorded in the given entries; the disk is not asked again.
        log.Info($"合計{deleteAssetFiles.Sum(static file => file.Size):#,0}bytesのファイルを削除します。");
        await App.Current.Jobs.Run(
            () =>
            {
                foreach (var file in deleteAssetFiles)
                {
                    // Cancelling here keeps the remaining files but does not bring back those
                    // already deleted.
                    token.ThrowIfCancellationRequested();
                    Delete(file.StorePath);
                }
            },
            token
        );
        log.Info("ファイルを削除が完了しました。");
    }

    protected virtual void Delete(string storePath) => File.Delete(storePath);
}
