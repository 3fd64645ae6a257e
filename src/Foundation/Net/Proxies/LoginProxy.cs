using System.Security.Cryptography;
using System.Text;

namespace QV.Proxy;

/// <summary>Finds the server, creates accounts and logs in, and sends the player's consents.</summary>
public sealed class LoginProxy : ProxyBase<LoginProxy>
{
    public const string AGREEMENT_TERMS = "agreement/terms";
    public const string AGREEMENT_POLICY = "agreement/policy";
    public const string GLOBAL_CONSENT_AGREE = "agreement/global/consent";
    public const string USER_UPDATE = "user/update";
    public const string PLUMERY_CHECK = "plumery/check";
    public const string PLUMERY_CONTENT = "plumery/content";
    public const string PLUMERY_RECEIVER = "plumery/receiver";

    /// <summary>The prefix of the message with which the community page ends.</summary>
    const string ReceiverPrefix = "webview_plumery_receiver=";

    public string NonceData { get; private set; } = "";

    /// <summary>The id of the account that was registered last.</summary>
    public string Uuid { get; private set; } = "";
    public long SupportId { get; private set; }
    public DateTime AppStartServerTime { get; private set; }

    /// <summary>Uses the address of the build, even if an earlier answer named another one.</summary>
    public async Task<Answer<VersionCheckDO>> VersionCheck(string version, CancellationToken token, CallOptions options = 0)
    {
        var answer = await Post<VersionCheckResponseVO>(
            "version/check",
            new VersionCheckRequestVO { version = version },
            token,
            options | CallOptions.NoSignature | CallOptions.NoLoading,
            Environments.DefaultEntryPoint
        );
        if (answer.IsOk)
        {
            AppStartServerTime = ServerTime.AddSeconds(1);
            LocalPrefs.Instance.Set("DO_UPDATE_APP", false);
            Entry = new(answer.Value);
        }
        return answer.As(_ => Entry!);
    }

    /// <summary>Requests a number that is valid for one registration.</summary>
    public async Task<Answer<string>> Nonce(CancellationToken token, CallOptions options = 0)
    {
        var answer = (await Post<NonceResponseVO>("user/nonce", new NonceRequestVO(), token, options | CallOptions.NoSignature)).As(vo =>
            vo.action?.nonce ?? "--"
        );
        NonceData = answer.Value ?? NonceData;
        return answer;
    }

    /// <summary>Creates a player and stores the account id, which is the only way to log in again.</summary>
    public async Task<Answer<string>> Register(string nonce, CancellationToken token, CallOptions options = 0)
    {
        var request = new RegisterRequestVO { nonce = nonce, signature = GetSignature(nonce) };
        var answer = await Post<RegisterResponseVO>("user/register", request, token, options | CallOptions.NoSignature);
        if (!answer.IsOk)
            return answer.As(static _ => "");
        if (answer.Value.action?.uuid is not { Length: > 2 } uuid)
        {
            ErrorDialog(0, "").Forget();
            return new(null, Failure.Unreadable);
        }
        Uuid = uuid;
        LocalPrefs.Instance.SetAccountId(uuid);
        // The songs that exist now are not new for a new player.
        if (DatabaseManager.Instance.IsCommonLoaded)
            QVConstants.Gallery.Music.SaveReaded();
        return answer.As(_ => uuid);
    }

    /// <summary>Signs a registration. The signature is kept where the token of the first login will replace it.</summary>
    public static string GetSignature(string nonce)
    {
        byte[] signed = Encoding.UTF8.GetBytes($"nonce={nonce}&secret={GameFiles.Secrets.RegistrationSecret}");
        string signature = Convert.ToHexStringLower(SHA512.HashData(signed));
        LocalPrefs.Instance.Set(ProxyState.TokenKey, signature);
        return signature;
    }

    /// <summary>Logs in. The answer contains the token for all other requests.</summary>
    public async Task<Answer<LoginDO>> Login(string uuid, CancellationToken token, CallOptions options = 0)
    {
        var answer = await Post(
            "user/auth",
            new LoginRequestVO { uuid = uuid },
            static (LoginResponseVO vo) => new LoginDO(vo),
            token,
            options | CallOptions.NoSignature
        );
        SupportId = answer.Value?.Support_id ?? SupportId;
        if (answer.IsOk)
        {
            LocalPrefs.TryCopyForServer();
            await ProxyHooks.Instance.KeepAccount(uuid);
        }
        return answer;
    }

    /// <summary>
    /// The account id of this device. If it was lost, or belongs to another state of the data, the server inside this program may still know
    /// its player.
    /// </summary>
    public static async Task<string?> FindAccount()
    {
        string? account = LocalPrefs.Instance.AccountId;
        if (await ProxyHooks.Instance.ReopenAccount(account) is not { } reopened)
            return account;
        LocalPrefs.Instance.SetAccountId(reopened);
        return reopened;
    }

    /// <summary>Deletes everything that this device knows of the player.</summary>
    public static async Task ForgetAccount()
    {
        await ProxyHooks.Instance.KeepAccount(null);
        LocalPrefs.Instance.AllClear();
        ResetUserGetDO();
        // The contact page names the player of the last answer.
        Instance.UserInfo = new();
        Instance.SupportId = 0;
    }

    /// <param name="api">The path of one of the agreements.</param>
    public Task<Answer<ResponseBaseVO>> Agreement(string api, CancellationToken token, CallOptions options = 0) =>
        Post(api, new(), token, options);

    public Task<Answer<ResponseBaseVO>> GlobalConsentAgreement(CancellationToken token, CallOptions options = 0) =>
        Post(GLOBAL_CONSENT_AGREE, new(), token, options);

    /// <summary>Sends the device's advertising ids. A desktop has none.</summary>
    public Task<Answer<ResponseBaseVO>> UserUpdate(CancellationToken token, CallOptions options = 0) =>
        Post(USER_UPDATE, new UserUpdateRequestVO(), token, options);

    // ---- the fan community's consent

    public Task<Answer<PlumeryInfoVO>> PlumeryCheck(CancellationToken token, CallOptions options = 0) =>
        Post(
            PLUMERY_CHECK,
            new PlumeryCheckRequestVO(),
            static (PlumeryCheckResponseVO vo) => vo.action?.plumery_info ?? new(),
            token,
            options
        );

    /// <summary>The address of the consent page; empty when there is none.</summary>
    public Task<Answer<string>> PlumeryContent(CancellationToken token, CallOptions options = 0) =>
        Post(PLUMERY_CONTENT, new PlumeryContentRequestVO(), static (PlumeryContentResponseVO vo) => vo.action?.url ?? "", token, options);

    public Task<Answer<ResponseBaseVO>> PlumeryReceiver(CancellationToken token, CallOptions options = 0) =>
        Post(PLUMERY_RECEIVER, new(), token, options);

    /// <summary>Whether the page's last message allows the advertising id. Messages from other pages than the consent page are ignored.</summary>
    /// <param name="from">The address of the page that sent the message.</param>
    /// <param name="consentPage">The address from the server.</param>
    public static bool? ReadConsent(string message, string from, string consentPage)
    {
        if (
            !Uri.TryCreate(from, UriKind.Absolute, out var sender)
            || !Uri.TryCreate(consentPage, UriKind.Absolute, out var expected)
            || Uri.Compare(sender, expected, UriComponents.SchemeAndServer, UriFormat.Unescaped, StringComparison.OrdinalIgnoreCase) != 0
        )
            return null;
        string text = System.Net.WebUtility.HtmlDecode(message);
        if (!text.StartsWith(ReceiverPrefix, StringComparison.Ordinal))
            return null;
        var answer = ProxyUtility.ParseApiResponse<PlumeryReceiverResponseVO>(text[ReceiverPrefix.Length..]);
        return answer?.action?.is_idfa_permission ?? false;
    }
}

/// <summary>The player's support number, and the login bonuses.</summary>
public sealed class LoginDO(LoginResponseVO vo)
{
    public long Support_id => vo.action?.support_id ?? 0;
    public IReadOnlyList<LoginBonusDO> BonusList { get; } =
    [.. (vo.common.user.u_login_bonus ?? []).Select(static row => new LoginBonusDO(row.login_bonus_id, row.current_day))];
}

public sealed record LoginBonusDO(int LoginBonusId, int CurrentDay);
