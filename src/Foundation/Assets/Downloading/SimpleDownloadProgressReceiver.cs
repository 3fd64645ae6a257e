using System.Collections.Concurrent;
using Tarnwick;

namespace QV.AssetBundle;

/// <summary>The progress of the running download, for loading screens. The last values stay until the next download begins.</summary>
public sealed class SimpleDownloadProgressReceiver : IDownloadProgressReceiver
{
    readonly ConcurrentDictionary<string, float> running = new();

    public static SimpleDownloadProgressReceiver Instance => App.Current.Single<SimpleDownloadProgressReceiver>();

    public int TotalCount { get; private set; }

    /// <summary>In bytes.</summary>
    public long TotalSize { get; private set; }
    public int DownloadedCount { get; private set; }

    /// <summary>From 0 to 1, by size.</summary>
    public float Progress { get; private set; }

    /// <summary>The progress of the files that are being downloaded, by address, each from 0 to 1.</summary>
    public IReadOnlyDictionary<string, float> ProgressSingle => running;

    public void OnStart(DownloadMethod method, DownloadProgressData data)
    {
        running.Clear();
        OnProgress(data);
    }

    public void OnProgress(DownloadProgressData data) => (TotalCount, TotalSize, DownloadedCount, Progress) = data;

    public void OnProgressSingle(string url, float progress) => running[url] = progress;

    public void OnCompleteSingle(string url) => running.TryRemove(url, out _);
}
