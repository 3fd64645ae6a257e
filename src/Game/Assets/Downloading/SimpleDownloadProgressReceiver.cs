using System.Collections.Concurrent;
using Tarnwick;

namespace QV.AssetBundle;

/// <summary>
/// How far the running download is; loading screens read it every frame. The last values stay until the next download
/// begins. Reports come from workers.
/// </summary>
public sealed class SimpleDownloadProgressReceiver
{
    readonly ConcurrentDictionary<string, float> running = new();
    long arrivedSize;
    int arrivedCount;

    public static SimpleDownloadProgressReceiver Instance => App.Current.Single<SimpleDownloadProgressReceiver>();

    public int TotalCount { get; private set; }

    /// <summary>In bytes.</summary>
    public long TotalSize { get; private set; }
    public int DownloadedCount => Volatile.Read(ref arrivedCount);

    /// <summary>From 0 to 1, by size.</summary>
    public float Progress => TotalSize == 0 ? 0 : (float)((double)Interlocked.Read(ref arrivedSize) / TotalSize);

    /// <summary>The files under way, by address, each from 0 to 1.</summary>
    public IReadOnlyDictionary<string, float> ProgressSingle => running;

    internal void OnStart(IReadOnlyList<DownloadData> files)
    {
        running.Clear();
        (TotalCount, TotalSize) = (files.Count, files.Sum(static file => file.CatalogItem.Size));
        (arrivedCount, arrivedSize) = (0, 0);
    }

    /// <summary>A file that starts again first takes back what its last try had brought.</summary>
    internal void OnProgressSingle(string url, long size, float share)
    {
        long before = Part(size, running.GetValueOrDefault(url));
        running[url] = share;
        Interlocked.Add(ref arrivedSize, Part(size, share) - before);
    }

    static long Part(long size, float share) => (long)(size * (double)share);

    internal void OnCompleteSingle(string url, bool hasArrived)
    {
        running.TryRemove(url, out _);
        if (hasArrived)
            Interlocked.Increment(ref arrivedCount);
    }
}
