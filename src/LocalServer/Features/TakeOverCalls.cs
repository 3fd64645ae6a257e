using System.Security.Cryptography;

namespace QV.LocalServer;

/// <summary>The name and password with which a player can continue on another device.</summary>
sealed class Identity : UserBaseVO
{
    public string name = "";
    public string salt = "";
    public string digest = "";

    /// <summary>The linked account, or 0.</summary>
    public int account_id;
}

/// <summary>An opened sign-in page, and the code that it returns.</summary>
sealed class SignIn : UserBaseVO
{
    public string ticket = "";
    public string code = "";
    public string made_at = "";

    /// <summary>The account to be linked, or 0 when the player wants to continue an existing one.</summary>
    public int account_id;
    public int identity_id;

    /// <summary>The player who opened the page, or 0 if he was not logged in.</summary>
    public long caller;
}

/// <summary>The latest tries to sign in with a name or by a caller.</summary>
sealed class SignInTries : UserBaseVO
{
    public string key = "";
    public int count;
    public string last_at = "";
}

/// <summary>Linking an account, and moving it to another device.</summary>
static class TakeOverCalls
{
    const int Rounds = 100_000;
    const int FreeTries = 5;

    /// <summary>In minutes. The owner of a name can bear to wait so long when a stranger has tried to guess his password.</summary>
    const int LongestWait = 60;
    const int LongestWord = 100;

    /// <summary>
    /// Used instead of an account id by a player who wants to continue an existing account. The device may be logged in with another one by
    /// then.
    /// </summary>
    const int Seeker = 0;
    static readonly TimeSpan Life = TimeSpan.FromMinutes(15);
    static readonly TimeSpan TriesLife = TimeSpan.FromDays(1);

    public static void Register(Rules rules)
    {
        rules.Add("takeover/register/check", static visit => Answer(new() { is_register = visit.IsLinked() ? 1 : 0 }));
        rules.Add("takeover/register/login", static visit => Answer(new() { url = OpenPage(visit, visit.Player) }));
        rules.Add<TakeOverRequestVO>("takeover/register/exec", Link);
        rules.Add("takeover/register/reject", Reject);
        rules.Add("takeover/register/release", Unlink);
        rules.Add("takeover/transfer/login", static visit => Answer(new() { url = OpenPage(visit, Seeker) }));
        rules.Add<TakeOverRequestVO>("takeover/transfer/exec", Transfer);
        // The request does not tell whose code it is, and unused codes expire anyway.
        rules.Add("takeover/transfer/reject", static _ => Answer(new()));
    }

    static TakeOverResponseVO Answer(TakeOverActionVO action) => new() { action = action };

    static TakeOverResponseVO Reject(Visit visit)
    {
        visit.Shared<SignIn>().Remove(row => row.account_id == visit.Player);
        return Answer(new());
    }

    static string OpenPage(Visit visit, long asker)
    {
        string ticket = Accounts.NewSecret();
        var visits = visit.Shared<SignIn>();
        visits.Remove(row => IsOld(row, visit.Now));
        visits.Add(
            new()
            {
                ticket = Accounts.Digest(ticket),
                account_id = (int)asker,
                caller = visit.Player,
                made_at = visit.Now.Text(),
            }
        );
        return $"{visit.Server.Addresses.Content}/web/signin/{ticket}";
    }

    static string NameKey(string name) => $"name {name}";

    static TimeSpan Longer(TimeSpan one, TimeSpan other) => one > other ? one : other;

    static bool IsOld(SignIn row, DateTime now) => !now.IsFresh(row.made_at, Life);

    /// <summary>Accepts the code of a sign-in once, and only for the account that asked for it.</summary>
    static Identity Redeem(Visit visit, string? code, long asker)
    {
        var visits = visit.Shared<SignIn>();
        string digest = Accounts.Digest(code ?? "");
        var found =
            visits.Find(row => row.code == digest && row.account_id == asker && !IsOld(row, visit.Now))
            ?? throw new Refusal(Code.TakeOverRefused, "もう一度ログインしてください");
        visits.Remove(row => row == found);
        return visit.Shared<Identity>().Find(identity => identity.id == found.identity_id)!;
    }

    static TakeOverResponseVO Link(Visit visit, TakeOverRequestVO request)
    {
        var identity = Redeem(visit, request.code, visit.Player);
        if (identity.account_id != 0 && identity.account_id != visit.Player)
            throw new Refusal(Code.TakeOverRefused, "このIDは、ほかのデータと連携しています");
        foreach (var other in visit.Shared<Identity>().Where(other => other.account_id == visit.Player))
            other.account_id = 0;
        identity.account_id = (int)visit.Player;
        return Answer(new() { is_register = 1, login_succeeded = 1 });
    }

    static TakeOverResponseVO Unlink(Visit visit)
    {
        var identity =
            visit.Shared<Identity>().Find(identity => identity.account_id == visit.Player)
            ?? throw new Refusal(Code.TakeOverRefused, "連携していません");
        identity.account_id = 0;
        return Answer(new() { is_release = 1 });
    }

    /// <summary>Moves the account. The old device can no longer log in.</summary>
    static TakeOverResponseVO Transfer(Visit visit, TakeOverRequestVO request)
    {
        var identity = Redeem(visit, request.code, Seeker);
        // NoAccount would make the client offer to delete the data of this device, which are not affected.
        var account =
            visit.Shared<Account>().Find(account => account.id == identity.account_id)
            ?? throw new Refusal(Code.TakeOverRefused, "連携したデータが見つかりません");
        string login = Accounts.Renew(account);
        account.is_own = false;
        account.is_left = false;
        visit.Enter(account);
        visit.User.takeover_count++;
        return Answer(new() { login_succeeded = 1, uuid = login });
    }

    extension(Visit visit)
    {
        public bool IsLinked() => visit.Shared<Identity>().Find(identity => identity.account_id == visit.Player) != null;

        /// <summary>
        /// Counts a try and returns the salt for the password. It is null when nobody can sign in like this, or when the player has to wait
        /// because there were too many tries.
        /// </summary>
        public (string? Salt, TimeSpan Wait) BeginSignIn(string ticket, string name, string password)
        {
            var row = visit.Shared<SignIn>().Find(row => row.ticket == Accounts.Digest(ticket) && !IsOld(row, visit.Now));
            if (row == null || name.Length is 0 or > LongestWord || password.Length is 0 or > LongestWord)
                return default;
            var identity = visit.Shared<Identity>().Find(identity => identity.name == name);
            // On the device that has the linked account, its owner never waits.
            if (identity == null || identity.account_id == 0 || identity.account_id != row.account_id)
            {
                var latest = visit.Shared<SignInTries>();
                latest.Remove(tries => !visit.Now.IsFresh(tries.last_at, TriesLife));
                var ofName = visit.TriesOf(NameKey(name));
                var ofCaller = visit.TriesOf($"caller {row.caller}");
                // The first try with a name is always free. Otherwise a stranger could keep out everybody who is not logged in yet.
                var wait = ofName.count == 0 ? TimeSpan.Zero : Longer(visit.WaitAfter(ofName), visit.WaitAfter(ofCaller));
                if (wait > TimeSpan.Zero)
                    return (null, wait);
                foreach (var tries in (SignInTries[])[ofName, ofCaller])
                {
                    tries.count++;
                    tries.last_at = visit.Now.Text();
                }
            }
            return (identity?.salt ?? Accounts.NewSecret(), TimeSpan.Zero);
        }

        SignInTries TriesOf(string key)
        {
            var found = visit.Shared<SignInTries>().Find(tries => tries.key == key, () => new() { key = key });
            if (Period.Read(found.last_at) > visit.Now)
                found.last_at = visit.Now.Text();
            return found;
        }

        /// <summary>The rest of the wait, which doubles with each try.</summary>
        TimeSpan WaitAfter(SignInTries tries)
        {
            if (tries.count < FreeTries || Period.Read(tries.last_at) is not { } last)
                return TimeSpan.Zero;
            double minutes = Math.Min(Math.Pow(2, tries.count - FreeTries), LongestWait);
            return last.AddMinutes(minutes) - visit.Now;
        }

        /// <summary>The address that leads back to the client with a code, or null when name or password is wrong.</summary>
        public string? SignIn(string ticket, string name, string salt, string digest)
        {
            var row = visit.Shared<SignIn>().Find(row => row.ticket == Accounts.Digest(ticket) && !IsOld(row, visit.Now));
            if (row == null)
                return null;
            var identities = visit.Shared<Identity>();
            var identity = identities.Find(identity => identity.name == name);
            if (identity == null && row.account_id != 0)
                identity = identities.Add(
                    new()
                    {
                        name = name,
                        salt = salt,
                        digest = digest,
                    }
                );
            if (identity == null || !Accounts.Same(digest, identity.digest))
                return null;
            visit.Shared<SignInTries>().Remove(tries => tries.key == NameKey(name));
            string code = Accounts.NewSecret();
            row.code = Accounts.Digest(code);
            row.identity_id = identity.id;
            return $"{visit.Server.Addresses.Calls}/takeover/{(row.account_id != 0 ? "register" : "transfer")}/exec?code={code}";
        }

        /// <summary>The address for cancelling, and whether the player links his account; null when the page has expired.</summary>
        public (string Reject, bool IsLinking)? OpenSignIn(string ticket) =>
            visit.Shared<SignIn>().Find(row => row.ticket == Accounts.Digest(ticket) && !IsOld(row, visit.Now)) is { } row
                ? ($"{visit.Server.Addresses.Calls}/takeover/{(row.account_id != 0 ? "register" : "transfer")}/reject", row.account_id != 0)
                : null;
    }

    /// <summary>Slow on purpose. Call it outside the queue of calls, so that nobody else has to wait.</summary>
    public static string Hash(string password, string salt) =>
        Convert.ToHexStringLower(Rfc2898DeriveBytes.Pbkdf2(password, Convert.FromHexString(salt), Rounds, HashAlgorithmName.SHA256, 32));
}
