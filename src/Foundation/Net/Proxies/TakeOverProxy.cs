namespace QV.Proxy;

/// <summary>
/// Links the account to one of the publisher's service, or takes over the account that is linked there. The player signs in
/// on a web page; the address to which it leads at the end carries a code that serves once.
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

    /// <summary>The answer's account id becomes that of this device.</summary>
    public Task<Answer<TakeOverActionVO>> TransferExecRequest(string frwidRedirectUrl, CancellationToken token) =>
        Call(TakeoverTransferExecApi, token, CodeOf(frwidRedirectUrl));

    public Task<Answer<TakeOverActionVO>> TransferRejectRequest(CancellationToken token) => Call(TakeoverTransferRejectApi, token);

    /// <summary>Whether a page's address is the game server's own end of the sign-in, and not one that only looks like it.</summary>
    /// <param name="api">One of the exec and reject paths.</param>
    public static bool IsRedirect(string address, string api) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri)
        && (uri.Scheme == Uri.UriSchemeHttps || uri.IsLoopback)
        && string.Equals(uri.GetLeftPart(UriPartial.Path), Api + api, StringComparison.OrdinalIgnoreCase);

    /// <summary>All that follows the mark; without one the server will refuse the empty code.</summary>
    public static string CodeOf(string address)
    {
        int start = address.IndexOf(CodeMark, StringComparison.Ordinal);
        return start < 0 ? "" : address[start..].Replace(CodeMark, "", StringComparison.Ordinal);
    }

    Task<Answer<TakeOverActionVO>> Call(string api, CancellationToken token, string code = "") =>
        Post(
            api,
            new TakeOverRequestVO { code = code },
            static (TakeOverResponseVO vo) => vo.action ?? new(),
            token,
            CallOptions.OwnErrors
        );
}
