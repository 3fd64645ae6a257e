using System.Buffers;
using System.Net;
using System.Net.NetworkInformation;

namespace Tollbeck;

/// <summary>
/// Carries requests out, beside the frame thread. Nothing here throws: whatever goes wrong becomes an answer that says so.
/// </summary>
public sealed class Transport(HttpMessageHandler handler) : IDisposable
{
    const int LargestBody = 64 << 20;

    /// <summary>A server that says nothing for so long has gone, whatever the game's clock does.</summary>
    static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(30);

    readonly HttpClient client = new(handler) { Timeout = Timeout.InfiniteTimeSpan };

    // Redirects are not followed: a token must not travel to an address that nobody chose.
    public Transport()
        : this(
            new SocketsHttpHandler
            {
                AllowAutoRedirect = false,
                ConnectTimeout = TimeSpan.FromSeconds(20),
                Proxy = new ProxyForOthers(),
            }
        ) { }

    /// <summary>The system's proxy, which knows nothing of servers on this very machine.</summary>
    sealed class ProxyForOthers : IWebProxy
    {
        public ICredentials? Credentials
        {
            get => HttpClient.DefaultProxy.Credentials;
            set => HttpClient.DefaultProxy.Credentials = value;
        }

        public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);

        public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
    }

    /// <summary>Whether this machine is connected to anything. A server on the machine itself needs no network.</summary>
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

    /// <summary>Reads only the head of the answer, which tells its length.</summary>
    public Task<WebAnswer> Measure(WebAccess request, CancellationToken token) =>
        Exchange(request, static (_, _) => Task.FromResult<byte[]?>(null), token);

    /// <summary>Brings a file in whole or not at all: until it is complete it has another name.</summary>
    public Task<WebAnswer> Download(WebAccess request, string file, Action<float>? progress, CancellationToken token) =>
        Exchange(
            request,
            async (response, pulse) =>
            {
                if (!response.IsSuccessStatusCode)
                    return null;
                Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
                string part = $"{file}.{Guid.NewGuid():N}.part";
                try
                {
                    await using (var target = new FileStream(part, FileMode.CreateNew, FileAccess.Write))
                        await Copy(response, target, progress, pulse, long.MaxValue).ConfigureAwait(false);
                    File.Move(part, file, overwrite: true);
                    return null;
                }
                finally
                {
                    File.Delete(part);
                }
            },
            token
        );

    async Task<WebAnswer> Exchange(
        WebAccess request,
        Func<HttpResponseMessage, CancellationTokenSource, Task<byte[]?>> take,
        CancellationToken token
    )
    {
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
                if ((sum += count) > most)
                    throw new IOException($"The answer is longer than {most} bytes");
                await target.WriteAsync(part.AsMemory(0, count), pulse.Token).ConfigureAwait(false);
                pulse.CancelAfter(LongestSilence);
                progress?.Invoke(length > 0 ? (float)sum / length.Value : 0);
            }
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
