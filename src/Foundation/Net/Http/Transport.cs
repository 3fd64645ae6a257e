/*
 * Carries out web requests and turns their outcome into a WebAnswer. Send, Measure and Download
 * differ only in what they do with the content; each passes a function for that to Exchange, which
 * sends the message, limits the silence and translates exceptions. Copy moves the content in
 * blocks and restarts the time limit after each one. Send collects the bytes in memory, Download
 * writes them to a temporary file, and Measure leaves them unread.
 */
using System.Buffers;
using System.Net;
using System.Net.NetworkInformation;

namespace Tollbeck;

/// <summary>Sends requests on worker threads. It never throws; every error is described by the answer.</summary>
public sealed class Transport(HttpMessageHandler handler) : IDisposable
{
    /// <summary>
    /// 64 * 1,048,576 = 67,108,864 bytes. It limits answers held in memory; downloads to a file
    /// pass long.MaxValue instead.
    /// </summary>
    const int LargestBody = 64 << 20;

    /// <summary>
    /// The longest time without data from the server before the request fails. It is real time, even if the game's clock stands still.
    /// </summary>
    static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(30);

    /// <summary>
    /// The client's own time limit is off, because Exchange limits the silence rather than the
    /// whole duration.
    /// </summary>
    readonly HttpClient client = new(handler) { Timeout = Timeout.InfiniteTimeSpan };

    // Do not follow redirects: the token must not be sent to an address that the game did not choose.
    public Transport()
        : this(
            new SocketsHttpHandler
            {
                AllowAutoRedirect = false,
                ConnectTimeout = TimeSpan.FromSeconds(20),
                Proxy = new ProxyForOthers(),
            }
        ) { }

    /// <summary>Uses the system's proxy, except for servers on this machine.</summary>
    sealed class ProxyForOthers : IWebProxy
    {
        public ICredentials? Credentials
        {
            get => HttpClient.DefaultProxy.Credentials;
            set => HttpClient.DefaultProxy.Credentials = value;
        }

        public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);

        /// <summary>
        /// Loopback is tested first, so the system's proxy settings are not asked about servers on
        /// this machine.
        /// </summary>
        public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
    }

    /// <summary>Whether this machine has a network connection. Servers on the machine itself do not need one.</summary>
    public Func<bool> HasNetwork { get; init; } = NetworkInterface.GetIsNetworkAvailable;

    public bool CanReach(string address) => WebAddress.IsLoopback(address) || HasNetwork();

    public static Transport Instance => App.Current.Single<Transport>();

    public Task<WebAnswer> Send(WebAccess request, Action<float>? progress, CancellationToken token) =>
        Exchange(
            request,
            async (response, pulse) =>
            {
                using var body = new MemoryStream();
                await Copy(response, body, progress, pulse, LargestBody).ConfigureAwait(false);
                return body.ToArray();
            },
            token
        );

    /// <summary>Requests only the header, which contains the length.</summary>
    public Task<WebAnswer> Measure(WebAccess request, CancellationToken token) =>
        Exchange(request, static (_, _) => Task.FromResult<byte[]?>(null), token);

    /// <summary>Downloads a file completely or not at all. It has a temporary name until it is complete.</summary>
    public Task<WebAnswer> Download(WebAccess request, string file, Action<float>? progress, CancellationToken token) =>
        Exchange(
            request,
            async (response, pulse) =>
            {
                // The content of an error page must not replace the file. The status still reaches
                // the caller in the answer.
                if (!response.IsSuccessStatusCode)
                    return null;
                Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
                // The random part keeps two downloads of the same file apart. The name is in the
                // target's folder, so the move stays on one volume.
                string part = $"{file}.{Guid.NewGuid():N}.part";
                try
                {
                    // The stream must be closed before the move, so the using block ends here.
                    await using (var target = new FileStream(part, FileMode.CreateNew, FileAccess.Write))
                        await Copy(response, target, progress, pulse, long.MaxValue).ConfigureAwait(false);
                    File.Move(part, file, overwrite: true);
                    return null;
                }
                finally
                {
                    // After a successful move there is nothing left under this name, and
                    // File.Delete ignores a missing file. After an error or a cancellation it
                    // removes the incomplete data.
                    File.Delete(part);
                }
            },
            token
        );

    /// <summary>
    /// The function take gets the pulse too, because reading the content must keep postponing the
    /// time limit. It has to finish with the response before returning, since the response is
    /// disposed here.
    /// </summary>
    async Task<WebAnswer> Exchange(
        WebAccess request,
        Func<HttpResponseMessage, CancellationTokenSource, Task<byte[]?>> take,
        CancellationToken token
    )
    {
        // Fires when the caller cancels or when the silence lasts too long, whichever comes first.
        using var pulse = CancellationTokenSource.CreateLinkedTokenSource(token);
        pulse.CancelAfter(LongestSilence);
        try
        {
            using var message = request.ToMessage();
            using var response = await client
                .SendAsync(message, HttpCompletionOption.ResponseHeadersRead, pulse.Token)
                .ConfigureAwait(false);
            var body = await take(response, pulse).ConfigureAwait(false);
            string? authorization = response.Headers.TryGetValues("Authorization", out var values) ? values.First() : null;
            return new(AccessEnd.Answered, (int)response.StatusCode, body, authorization, response.ReasonPhrase ?? "")
            {
                Location = response.Headers.Location,
                Length = response.Content.Headers.ContentLength,
            };
        }
        catch (OperationCanceledException)
        {
            // Both causes arrive as the same exception; only the caller's own token tells them
            // apart.
            return new(token.IsCancellationRequested ? AccessEnd.Cancelled : AccessEnd.TimedOut);
        }
        catch (Exception fault)
            when (fault
                    is HttpRequestException
                        or IOException
                        or UnauthorizedAccessException
                        or UriFormatException
                        or InvalidOperationException
            )
        {
            // Errors of the disk end here as well as those of the network, so IsStorageFull lets
            // the caller distinguish a full disk.
            return new(AccessEnd.Unreachable, ErrorText: fault.Message) { IsStorageFull = QVConstants.App.File.IsStorageFull(fault) };
        }
    }

    static async Task Copy(HttpResponseMessage response, Stream target, Action<float>? progress, CancellationTokenSource pulse, long most)
    {
        await using var source = await response.Content.ReadAsStreamAsync(pulse.Token).ConfigureAwait(false);
        long? length = response.Content.Headers.ContentLength;
        long sum = 0;
        var part = ArrayPool<byte>.Shared.Rent(81920);
        try
        {
            for (int count; (count = await source.ReadAsync(part, pulse.Token).ConfigureAwait(false)) > 0; )
            {
                // Tested before writing, so the target never receives more than the limit.
                if ((sum += count) > most)
                    throw new IOException($"The answer is longer than {most} bytes");
                // The rented array may be longer than requested and holds old bytes, so only the
                // first count bytes are written.
                await target.WriteAsync(part.AsMemory(0, count), pulse.Token).ConfigureAwait(false);
                // A download may take many minutes as long as each block arrives within 30 seconds
                // of the last.
                pulse.CancelAfter(LongestSilence);
                // 512 of 2,048 bytes give 0.25. Without a known length the progress stays 0.
                progress?.Invoke(length > 0 ? (float)sum / length.Value : 0);
            }
            // A connection that ends early can look like a normal end. The exception keeps
            // Download from moving an incomplete file into place.
            if (length is { } whole && sum != whole)
                throw new IOException($"The answer broke off after {sum} of {whole} bytes");
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(part);
        }
    }

    public void Dispose() => client.Dispose();
}
