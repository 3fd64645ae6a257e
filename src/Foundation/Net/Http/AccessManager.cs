namespace Tollbeck;

/// <summary>
/// Manages all running requests. Buttons ignore taps while one is running, and the same address is not requested twice at the same time.
/// </summary>
public sealed class AccessManager
{
    readonly Dictionary<string, CancellationTokenSource> running = [];
    readonly Dictionary<string, WebAnswer> answers = [];

    public static AccessManager Instance => App.Current.Single<AccessManager>();

    public bool IsRequesting => running.Count > 0;

    /// <summary>If true, answers are kept and returned for the same request without asking the server. Setting it to false clears them.</summary>
    public bool UseCache
    {
        get;
        set
        {
            field = value;
            answers.Clear();
        }
    }

    /// <summary>Sends a request and reads its answer, both on worker threads.</summary>
    /// <param name="read">Converts the answer on a worker thread. It must not throw.</param>
    /// <param name="token">Cancels the request.</param>
    public async Task<T> SendRequest<T>(WebAccess request, Func<WebAnswer, T> read, CancellationToken token)
    {
        token.ThrowIfCancellationRequested();
        if (running.ContainsKey(request.Url))
            return read(new(AccessEnd.Refused));
        string? key = UseCache ? $"{request.Kind} {request.Url} {Convert.ToBase64String(request.PostData)}" : null;
        if (key != null && answers.TryGetValue(key, out var known))
            return read(known);
        var stop = new CancellationTokenSource();
        running.Add(request.Url, stop);
        request.Loader?.Show();
        try
        {
            float progress = 0;
            WebAnswer? answer = null;
            var transport = Transport.Instance;
            var work = Task.Run(async () =>
                read(answer = await transport.Send(request, p => progress = p, stop.Token).ConfigureAwait(false))
            );
            App.Current.Jobs.Track(work).Forget();
            double end = Time.Now + request.TimeOutMaxTime;
            await Wait.Until(
                () =>
                {
                    request.Loader?.UpdateProgress(work.IsCompleted ? 1 : progress);
                    return work.IsCompleted || stop.IsCancellationRequested || Time.Now >= end;
                },
                token
            );
            if (!work.IsCompleted && !stop.IsCancellationRequested)
                return read(new(AccessEnd.TimedOut));
            var result = await work;
            // The token in the header is only for the first caller.
            if (key != null && UseCache && answer is { IsSuccess: true })
                answers[key] = answer with { Authorization = null };
            return result;
        }
        finally
        {
            running.Remove(request.Url);
            request.Loader?.Hide();
            stop.Cancel();
        }
    }

    /// <summary>Cancels all requests. Their callers get a cancellation.</summary>
    public void AllCancelRequest()
    {
        foreach (var stop in running.Values.ToArray())
            stop.Cancel();
    }

    /// <summary>Downloads data of any kind without the waiting sign.</summary>
    public Task<WebAnswer> Fetch(string url, CancellationToken token, IProgress<float>? progress = null) =>
        Track(Transport.Instance.Send(new() { Url = url }, Reporting(progress), token), token);

    /// <summary>Downloads a file. It gets its final name when it is complete.</summary>
    public Task<WebAnswer> Download(string url, string file, CancellationToken token, IProgress<float>? progress = null) =>
        Track(Transport.Instance.Download(new() { Url = url }, file, Reporting(progress), token), token);

    static Action<float>? Reporting(IProgress<float>? progress) => progress == null ? null : progress.Report;

    static async Task<WebAnswer> Track(Task<WebAnswer> work, CancellationToken token)
    {
        var answer = await App.Current.Jobs.Track(work);
        token.ThrowIfCancellationRequested();
        return answer;
    }
}
