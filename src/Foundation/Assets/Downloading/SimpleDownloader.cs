using System.Collections.Concurrent;
using Tarnwick;

namespace QV.AssetBundle.Downloader;

/// <summary>Downloads from the content server, several files at a time. A failed file is tried again a few times.</summary>
/// <param name="downloadRootUrl">Called for every file, because the server's address may change during the run.</param>
public sealed class SimpleDownloader(Func<string> downloadRootUrl, int maxRetryNumber = 3, int parallelDownloadNumber = 6) : IDownloader
{
    static Transport Transport => Transport.Instance;

    public async Task<byte[]> DownloadCatalog(string version)
    {
        var transport = Transport;
        var url = RuntimeUtility.GetCatalogUrl(downloadRootUrl(), version);
        var answer = await App.Current.Jobs.Track(
            Try(url, request => transport.Send(request, null, App.Current.Quitting.Token), App.Current.Quitting.Token)
        );
        return answer.Body ?? [];
    }

    public async Task DownloadAndStoreCatalogItems(IReadOnlyList<DownloadData> files, Action? onProgress, CancellationToken token)
    {
        var transport = Transport;
        var frame = App.Current.Posts;
        string root = downloadRootUrl();
        IDownloadProgressReceiver receiver = SimpleDownloadProgressReceiver.Instance;
        var progress = new BatchProgress(files, receiver);
        var failures = new ConcurrentBag<DownloadFailedException>();
        using var ending = CancellationTokenSource.CreateLinkedTokenSource(token, App.Current.Quitting.Token);
        // Off the frame thread, so that the frame rate does not limit the number of small files a second.
        var work = Parallel.ForEachAsync(
            files,
            new ParallelOptions { MaxDegreeOfParallelism = parallelDownloadNumber, CancellationToken = ending.Token },
            async (file, stop) =>
            {
                // Each further file would wait for its own timeout.
                if (failures.Any(static fault => fault.IsServerSilent))
                    return;
                var url = RuntimeUtility.GetCatalogItemUrl(root, file.CatalogItem.FileName, file.Version);
                long size = file.CatalogItem.Size;
                void Report(float share) => progress.Report(url, size, share);
                Report(0);
                try
                {
                    await Try(url, request => transport.Download(request, file.StorePath, Report, stop), stop).ConfigureAwait(false);
                    progress.End(url, size, hasArrived: true);
                    if (onProgress != null)
                        frame.Post(onProgress);
                }
                catch (DownloadFailedException fault)
                {
                    progress.End(url, size, hasArrived: false);
                    failures.Add(fault);
                }
            }
        );
        await App.Current.Jobs.Track(work);
        if (failures.IsEmpty)
        {
            receiver.OnComplete();
            return;
        }
        receiver.OnError();
        throw new AggregateDownloadFailedException([.. failures]);
    }

    async Task<WebAnswer> Try(string url, Func<WebAccess, Task<WebAnswer>> send, CancellationToken token)
    {
        for (int attempt = 0; ; attempt++)
        {
            var answer = await send(new() { Url = url }).ConfigureAwait(false);
            token.ThrowIfCancellationRequested();
            if (answer.IsSuccess)
                return answer;
            string reason = answer.ErrorText is "" ? $"{answer.End} {answer.Status}" : answer.ErrorText;
            bool isServerSilent = answer.End == AccessEnd.TimedOut;
            // Another try does not help against a full disk, and after a timeout the player has waited long enough.
            if (attempt == maxRetryNumber || answer.IsStorageFull || isServerSilent)
                throw new DownloadFailedException(url, attempt, reason, answer.IsStorageFull, isServerSilent);
            App.Current.Log.Warn(
                $"ファイルのダウンロードでエラーが発生しました。リトライします。　Url:{url}, リトライカウント:{attempt}, ErrorMessage:{reason}"
            );
        }
    }
}
