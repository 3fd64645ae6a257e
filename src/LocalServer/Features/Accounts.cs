using System.Security.Cryptography;
using System.Text;

namespace QV.LocalServer;

/// <summary>An account. Login and token are stored as digests, so the file does not let anybody log in.</summary>
sealed class Account : UserBaseVO
{
    public string login = "";
    public string token = "";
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

    public static string NewSecret() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    public static bool Same(string given, string right) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(given), Encoding.UTF8.GetBytes(right));
}
