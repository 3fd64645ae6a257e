namespace Tollbeck;

/// <summary>The sign that the player has to wait for the network.</summary>
public interface IAccessLoader
{
    /// <summary>True while the sign fades out.</summary>
    bool HasFadeOutRoutine { get; }

    void Show();

    /// <param name="progress">From 0 to 1.</param>
    void UpdateProgress(float progress);
    void Hide();
}

/// <summary>The result of a request on the network.</summary>
public enum AccessEnd
{
    /// <summary>The server answered, with any status.</summary>
    Answered,

    /// <summary>Not sent, because the same address is already being requested.</summary>
    Refused,
    TimedOut,
    Unreachable,
    Cancelled,
}

/// <param name="Authorization">The header with this name, which may contain a new token.</param>
/// <param name="ErrorText">The error message of the transport; never a part of the answer's content.</param>
public sealed record WebAnswer(AccessEnd End, int Status = 0, byte[]? Body = null, string? Authorization = null, string ErrorText = "")
{
    /// <summary>The target of a redirect, which is not followed automatically.</summary>
    public Uri? Location { get; init; }

    /// <summary>The size of the content in bytes, if the server has sent it.</summary>
    public long? Length { get; init; }

    /// <summary>True if the file could not be written because the device's disk is full.</summary>
    public bool IsStorageFull { get; init; }

    public bool IsSuccess => End == AccessEnd.Answered && Status is >= 200 and < 300;
}

/// <summary>A request: its address, content and headers.</summary>
public sealed class WebAccess
{
    public enum Method
    {
        GET,
        POST,
    }

    public Method Kind { get; init; }
    public required string Url { get; init; }
    public byte[] PostData { get; init; } = [];
    public string ContentType { get; init; } = "application/json";

    /// <summary>The bearer token; null sends no such header.</summary>
    public string? AuthKey { get; set; }
    public IReadOnlyList<(string Name, string Value)> Headers { get; init; } = [];
    public IAccessLoader? Loader { get; init; }

    /// <summary>The timeout in seconds of game time. It does not run while the game stands still.</summary>
    public float TimeOutMaxTime { get; init; } = 30;

    internal HttpRequestMessage ToMessage()
    {
        var message = new HttpRequestMessage(Kind == Method.POST ? HttpMethod.Post : HttpMethod.Get, WebAddress.Secure(Url));
        if (AuthKey != null)
            message.Headers.TryAddWithoutValidation("Authorization", $"Bearer {AuthKey}");
        foreach (var (name, value) in Headers)
            if (value != "")
                message.Headers.TryAddWithoutValidation(name, value);
        if (Kind != Method.POST)
            return message;
        message.Content = new ByteArrayContent(PostData);
        message.Content.Headers.ContentType = new(ContentType);
        return message;
    }
}

public static class WebAddress
{
    /// <summary>Changes http to https, except for servers on this machine.</summary>
    public static string Secure(string address) =>
        address.StartsWith("http:", StringComparison.OrdinalIgnoreCase) && !IsLoopback(address)
            ? "https:" + address["http:".Length..]
            : address;

    public static bool IsLoopback(string address) => Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.IsLoopback;
}
