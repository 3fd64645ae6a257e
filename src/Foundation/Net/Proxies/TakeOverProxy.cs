namespace QV.Proxy;

/// <summary>
/// Links the account to an account of the publisher, or takes over the game account that is linked there. The player signs in on a web
/// page, which ends at an address with a code that is valid once.
/// </summary>
public sealed class TakeOverProxy : ProxyBase<TakeOverProxy>
{
    public const string TakeoverRegisterCheckApi = "takeover/register/check";
    public const string TakeoverRegisterExecApi = "takeover/register/exec";
    public const string TakeoverRegisterLoginApi = "takeover/register/login";
    public const string TakeoverRegisterRejectApi = "takeover/register/reject";
    public const string TakeoverRegisterReleaseApi = "takeover/register/release";
    public const string TakeoverTransferExecApi = "takeover/transfer/exec";
    public const string TakeoverTransferLoginApi = "takeover/transfer/login";
    public const string TakeoverTransferRejectApi = "takeover/transfer/reject";
    const string CodeMark = "?code=";

    public Task<Answer<TakeOverActionVO>> RegisterCheckRequest(CancellationToken token) => Call(TakeoverRegisterCheckApi, token);

    public Task<Answer<TakeOverActionVO>> RegisterLoginRequest(CancellationToken token) => Call(TakeoverRegisterLoginApi, token);

    public Task<Answer<TakeOverActionVO>> RegisterExecRequest(string frwidRedirectUrl, CancellationToken token) =>
        Call(TakeoverRegisterExecApi, token, CodeOf(frwidRedirectUrl));

    public Task<Answer<TakeOverActionVO>> RegisterRejectRequest(CancellationToken token) => Call(TakeoverRegisterRejectApi, token);

    public Task<Answer<TakeOverActionVO>> RegisterReleaseRequest(CancellationToken token) => Call(TakeoverRegisterReleaseApi, token);

    public Task<Answer<TakeOverActionVO>> TransferLoginRequest(CancellationToken token) => Call(TakeoverTransferLoginApi, token);

    /// <summary>The account id in the answer replaces that of this device.</summary>
    public Task<Answer<TakeOverActionVO>> TransferExecRequest(string frwidRedirectUrl, CancellationToken token) =>
        Call(TakeoverTransferExecApi, token, CodeOf(frwidRedirectUrl));

    public Task<Answer<TakeOverActionVO>> TransferRejectRequest(CancellationToken token) => Call(TakeoverTransferRejectApi, token);

    /// <summary>True if the address is where the game's own server ends the sign-in. Similar addresses of other servers do not count.</summary>
    /// <param name="api">The path of one of the exec or reject calls.</param>
    public static bool IsRedirect(string address, string api) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri)
        && (uri.Scheme == Uri.UriSchemeHttps || uri.IsLoopback)
        && string.Equals(uri.GetLeftPart(UriPartial.Path), Api + api, StringComparison.OrdinalIgnoreCase);

    /// <summary>The code at the end of the address; empty if there is none, which the server will refuse.</summary>
    public static string CodeOf(string address)
    {
        int start = address.IndexOf(CodeMark, StringComparison.Ordinal);
        return start < 0 ? "" : address[start..].Replace(CodeMark, "", StringComparison.Ordinal);
    }

    Task<Answer<TakeOverActionVO>> Call(string api, CancellationToken token, string? code = null) =>
        Post(
            api,
            new TakeOverRequestVO { code = code },
            static (TakeOverResponseVO vo) => vo.action ?? new(),
            token,
            CallOptions.OwnErrors
        );
}
