namespace Tollbeck;

/// <summary>Shows that the player has to wait for the network.</summary>
public interface IAccessLoader
{
    /// <summary>True while the sign still fades out.</summary>
    bool HasFadeOutRoutine { get; }

    void Show();

    /// <param name="progress">From 0 to 1.</param>
    void UpdateProgress(float progress);
    void Hide();
}

/// <summary>How an exchange with a server ended.</summary>
public enum AccessEnd
{
    /// <summary>There is an answer, whatever its status.</summary>
    Answered,

    /// <summary>Not sent: the same address is being asked already.</summary>
    Refused,
    TimedOut,
    Unreachable,
    Cancelled,
}

/// <param name="Authorization">The header of this name, which may bring a new token.</param>
/// <param name="ErrorText">What the transport had to say; never the content of an answer.</param>
public sealed record WebAnswer(AccessEnd End, int Status = 0, byte[]? Body = null, string? Authorization = null, string ErrorText = "")
{
    /// <summary>Where the server sends the asker instead. Nobody follows it unasked.</summary>
    public Uri? Location { get; init; }

    /// <summary>The size of the content in bytes, when the server has told it.</summary>
    public long? Length { get; init; }

    /// <summary>The file could not be written: the fault is this device's, not the network's.</summary>
    public bool IsStorageFull { get; init; }

    public bool IsSuccess => End == AccessEnd.Answered && Status is >= 200 and < 300;
}

/// <summary>One request: where to, what, and what travels in its headers.</summary>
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

    /// <summary>The bearer token; without one no header is sent.</summary>
    public string? AuthKey { get; set; }
    public IReadOnlyList<(string Name, string Value)> Headers { get; init; } = [];
    public IAccessLoader? Loader { get; init; }

    /// <summary>In seconds of game time: a game that stands still does not time out.</summary>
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
    /// <summary>Plain http is for servers on this very machine; every other address becomes https.</summary>
    public static string Secure(string address) =>
        address.StartsWith("http:", StringComparison.OrdinalIgnoreCase) && !IsLoopback(address)
            ? "https:" + address["http:".Length..]
            : address;

    public static bool IsLoopback(string address) => Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.IsLoopback;
}
