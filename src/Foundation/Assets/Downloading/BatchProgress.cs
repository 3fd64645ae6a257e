namespace Tarnwick;

/// <summary>Adds up the progress of a batch by file size and reports it. Several threads may use it.</summary>
sealed class BatchProgress
{
    readonly IDownloadProgressReceiver receiver;
    readonly Dictionary<string, long> running = [];
    readonly Lock turn = new();
    DownloadProgressData data;
    long arrived;

    public BatchProgress(IReadOnlyList<DownloadData> files, IDownloadProgressReceiver receiver)
    {
        this.receiver = receiver;
        data = new(files.Count, files.Sum(static file => file.CatalogItem.Size), 0, 0);
        receiver.OnStart(files[0].DownloadMethod, data);
    }

    /// <summary>Reports the progress of one file. It may go back when a download is tried again.</summary>
    public void Report(string url, long size, float share)
    {
        lock (turn)
        {
            if (!running.TryGetValue(url, out long before))
                receiver.OnStartSingle(url);
            arrived += (running[url] = (long)(size * (double)share)) - before;
            data = data with { Progress = data.TotalSize == 0 ? 0 : (float)((double)arrived / data.TotalSize) };
            receiver.OnProgressSingle(url, share);
            receiver.OnProgress(data);
        }
    }

    public void End(string url, long size, bool hasArrived)
    {
        lock (turn)
        {
            data = data with { DownloadedCount = data.DownloadedCount + (hasArrived ? 1 : 0) };
            Report(url, size, hasArrived ? 1 : 0);
            running.Remove(url);
            receiver.OnCompleteSingle(url);
        }
    }
}
