namespace Tarnwick;

/// <summary>The progress of a batch of downloads.</summary>
/// <param name="TotalSize">In bytes.</param>
/// <param name="Progress">From 0 to 1, by size.</param>
public readonly record struct DownloadProgressData(int TotalCount, long TotalSize, int DownloadedCount, float Progress);

/// <summary>Is told the progress of a batch of downloads. The calls may come from worker threads, but never two at a time.</summary>
public interface IDownloadProgressReceiver
{
    void OnStart(DownloadMethod method, DownloadProgressData data) { }
    void OnProgress(DownloadProgressData data) { }
    void OnComplete() { }
    void OnError() { }
    void OnStartSingle(string url) { }

    /// <param name="progress">From 0 to 1.</param>
    void OnProgressSingle(string url, float progress) { }
    void OnCompleteSingle(string url) { }
}

public sealed class NullDownloadProgressReceiver : IDownloadProgressReceiver;

public sealed class DebugLogDownloadProgressReceiver(Action<string> log) : IDownloadProgressReceiver
{
    public void OnStart(DownloadMethod method, DownloadProgressData data) => Write($"OnStart: {method}, {data}");

    public void OnProgress(DownloadProgressData data) => Write($"OnProgress: {data}");

    public void OnComplete() => Write("OnComplete");

    public void OnError() => Write("OnError");

    void Write(string text) => log("[DebugLogDownloadProgressReceiver] " + text);
}
