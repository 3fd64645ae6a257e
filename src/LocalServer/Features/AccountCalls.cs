/*
 * Takes a client from its first request to a running session. The version check names the
 * addresses to use, a nonce and a signature made with it buy a new account, and the login is then
 * exchanged for a token. Register binds the paths to methods that work on a Visit. Join and Login
 * start without a player, so they call visit.Enter before anything that concerns one. The account
 * row keeps digests of login and token, made by Accounts, and failed checks are thrown as Refusal.
 */
using System.Security.Cryptography;
using System.Text;

namespace QV.LocalServer;

/// <summary>The version check, registration, login, and agreements.</summary>
static class AccountCalls
{
    const int AgreedVersion = 1;
    static readonly TimeSpan NonceLife = TimeSpan.FromMinutes(10);

    public static void Register(Rules rules)
    {
        rules.Add("version/check", CheckVersion);
        rules.Add("maintenance", static _ => { });
        rules.Add("user/nonce", GiveNonce);
        rules.Add<RegisterRequestVO>("user/register", Join);
        rules.Add<LoginRequestVO>("user/auth", Login);
        rules.Add<UserGetRequestVO>("user/get", Get);
        rules.Add<UserUpdateRequestVO>("user/update", Update);
        rules.Add("user/promotion/review/on", static visit => visit.User.is_promote_review = 1);
        rules.Add("agreement/terms", static visit => visit.User.terms_version = AgreedVersion);
        rules.Add("agreement/policy", static visit => visit.User.policy_version = AgreedVersion);
        rules.Add("agreement/global/consent", static visit => visit.User.global_consent_version = AgreedVersion);
    }

    static VersionCheckResponseVO CheckVersion(Visit visit)
    {
        // The paths added below match the routes of ContentSite. Opening the masters publishes the
        // month's tables if they are not in memory yet, so the version belongs to the files served
        // in that month.
        var (calls, content) = visit.Server.Addresses;
        return new()
        {
            action = new()
            {
                api = calls,
                resource = content + "/resource/",
                master = content + "/master/encrypted/",
                webview = content + "/web/",
                ip = "127.0.0.1",
                resource_version = visit.Server.Options.World.ResourceVersion,
                master_version = visit.Server.Masters.Open(visit.Now).Version,
            },
        };
    }

    static NonceResponseVO GiveNonce(Visit visit)
    {
        var nonces = visit.Shared<Nonce>();
        // Expired nonces are cleared when a new one is asked for, so an old one may still lie in
        // the table when Join looks. That is why Join checks the age again.
        nonces.Remove(nonce => !visit.Now.IsFresh(nonce.made_at, NonceLife));
        return new() { action = new() { nonce = nonces.Add(new() { value = Accounts.NewSecret(), made_at = visit.Now.Text() }).value } };
    }

    static RegisterResponseVO Join(Visit visit, RegisterRequestVO request)
    {
        var nonces = visit.Shared<Nonce>();
        if (nonces.Find(nonce => nonce.value == request.nonce && visit.Now.IsFresh(nonce.made_at, NonceLife)) is not { } spent)
            throw new Refusal(Code.NotAllowed, "登録の受付時間が過ぎました");
        string text = $"nonce={request.nonce}&secret={visit.Server.Secrets.RegistrationSecret}";
        // The signature is the SHA-512 of the text in lowercase hexadecimal. Bytes are compared,
        // so uppercase digits would be refused.
        if (!Accounts.Same(request.signature, Convert.ToHexStringLower(SHA512.HashData(Encoding.UTF8.GetBytes(text)))))
            throw new Refusal(Code.NotAllowed, "登録できませんでした");
        // The nonce is spent only once the signature has matched. After a wrong signature it stays
        // usable until its ten minutes are over.
        nonces.Remove(nonce => nonce == spent);
        return new() { action = new() { uuid = OpenAccount(visit) } };
    }

    /// <summary>Creates a player and returns his login, by default a new one.</summary>
    public static string OpenAccount(Visit visit, string? login = null)
    {
        login ??= Accounts.NewSecret();
        // Enter comes first because Equip learns the player only from the visit. The row keeps a
        // digest, so the returned login cannot be read from it later.
        visit.Enter(visit.Shared<Account>().Add(new() { login = Accounts.Digest(login) }));
        NewPlayer.Equip(visit);
        return login;
    }

    static LoginResponseVO Login(Visit visit, LoginRequestVO request)
    {
        var account =
            visit.Shared<Account>().Find(account => account.login == Accounts.Digest(request.uuid))
            ?? throw new Refusal(Code.NoAccount, "アカウントが見つかりません");
        string token = Accounts.NewSecret();
        // Overwriting the digest ends the previous token: Accounts.FindByToken no longer finds an
        // account for it.
        account.token = Accounts.Digest(token);
        visit.Enter(account, token);
        visit.User.last_login_at = visit.Now.Text();
        visit.RestoreStamina();
        visit.Show("u_login_bonus", visit.Extra);
        return new() { action = new() { support_id = account.id } };
    }

    static UserGetResponseVO Get(Visit visit, UserGetRequestVO request)
    {
        var all = new UserGetVO();
        foreach (string name in request.data.Distinct())
            visit.Show(name, all);
        return new() { action = all };
    }

    static void Update(Visit visit, UserUpdateRequestVO request)
    {
        const int longest = 100;
        // An id of 100 characters passes, one of 101 is refused.
        string Short(string id) => id.Length <= longest ? id : throw new Refusal(Code.BadRequest, "");
        var user = visit.User;
        user.ios_idfv = Short(request.ios_idfv);
        user.ios_idfa = Short(request.ios_idfa);
        user.android_aaid = Short(request.android_aaid);
    }
}
