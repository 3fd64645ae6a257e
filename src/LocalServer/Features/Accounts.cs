using System.Security.Cryptography;
using System.Text;

namespace QV.LocalServer;

/// <summary>An account. Login and token are stored as digests, so the file does not let anybody log in.</summary>
sealed class Account : UserBaseVO
{
    public string login = "";
    public string token = "";

    /// <summary>The player of this program uses it. He can go on with it even without his login, which only his preferences hold.</summary>
    public bool is_own;

    /// <summary>That player has deleted or replaced it. Others no longer meet it, unless somebody takes it over.</summary>
    public bool is_left;
}

/// <summary>A number that allows one registration.</summary>
sealed class Nonce : UserBaseVO
{
    public string value = "";
    public string made_at = "";
}

static class Accounts
{
    public static string Digest(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    public static Account? FindByToken(Rows<Account> accounts, string token) =>
        token.Length == 0 || Digest(token) is not { } digest ? null : accounts.Find(account => account.token == digest);

    /// <returns>Whether anything has changed.</returns>
    public static bool KeepOwn(Visit visit, string? login)
    {
        string digest = login == null ? "" : Digest(login);
        bool hasChanged = false;
        foreach (var account in visit.Shared<Account>())
        {
            bool isOwn = account.login == digest;
            hasChanged |= account.is_own != isOwn;
            account.is_left = !isOwn && (account.is_left || account.is_own);
            account.is_own = isOwn;
        }
        return hasChanged;
    }

    /// <summary>
    /// Opens the account of this program's player to a login that no account has. On a server without accounts that login comes from another
    /// server, and gets a new one here. Returns null if there is nothing to open.
    /// </summary>
    /// <param name="login">It stays as it is, because another server may know it. Null if it was lost.</param>
    public static string? ReopenOwn(Visit visit, string? login)
    {
        var accounts = visit.Shared<Account>();
        string digest = login == null ? "" : Digest(login);
        if (accounts.Find(account => account.login == digest) != null)
            return null;
        if (accounts.Find(static account => account.is_own) is { } own)
            return Renew(own, login);
        return login != null && accounts.Count == 0 ? AccountCalls.OpenAccount(visit, login) : null;
    }

    /// <summary>Gives the account another login, by default a new one. The old one is no longer valid.</summary>
    public static string Renew(Account account, string? login = null)
    {
        login ??= NewSecret();
        account.login = Digest(login);
        account.token = "";
        return login;
    }

    public static string NewSecret() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    public static bool Same(string given, string right) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(given), Encoding.UTF8.GetBytes(right));
}
