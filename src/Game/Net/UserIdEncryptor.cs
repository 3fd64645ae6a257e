using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace QV.Proxy;

/// <summary>Tells the support page who asks, without putting the user id into the address in the clear.</summary>
public static class UserIdEncryptor
{
    const int RANDOM_SIZE = 20,
        ITERATIONS = 1000,
        KEY_SIZE = 32;
    const string SaltLetters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    /// <summary>Link token and common key follow from the registration secret, which the operator's server has too.</summary>
    static string Derive(string purpose, int letters) =>
        Convert.ToHexStringLower(
            HMACSHA512.HashData(Encoding.UTF8.GetBytes(GameFiles.Secrets.RegistrationSecret), Encoding.UTF8.GetBytes(purpose))
        )[..letters];

    public static string GetQuery(string userId)
    {
        var (uid, dt, tm, rid) = EncryptUserId(userId);
        return $"?link={Derive("contact link", 94)}&user_id={uid}&dt={dt}&tm={tm}&rid={rid}";
    }

    public static (string Uid, string Dt, string Tm, string Rid) EncryptUserId(string userId)
    {
        var time = ProxyBase.ServerTime;
        string salt = RandomNumberGenerator.GetString(SaltLetters, RANDOM_SIZE),
            dt = time.ToString("yyyyMMdd", CultureInfo.InvariantCulture),
            tm = time.ToString("HHmm", CultureInfo.InvariantCulture),
            rid = $"{App.Current.Random.Next(10_000):0000}";
        using var aes = Aes.Create();
        aes.Key = KeyFor(salt, dt, tm, rid);
        var cipher = aes.EncryptCbc(Encoding.UTF8.GetBytes(Convert.ToBase64String(Encoding.UTF8.GetBytes(userId))), aes.IV);
        return (
            salt + Convert.ToHexString(aes.IV) + Convert.ToHexString(Encoding.UTF8.GetBytes(Convert.ToBase64String(cipher))),
            dt,
            tm,
            rid
        );
    }

    /// <summary>The key of one query, as the support page has to rebuild it.</summary>
    public static byte[] KeyFor(string salt, string dt, string tm, string rid) =>
        Rfc2898DeriveBytes.Pbkdf2(
            dt + tm + rid + Derive("contact key", 19),
            Encoding.UTF8.GetBytes(salt),
            ITERATIONS,
            HashAlgorithmName.SHA1,
            KEY_SIZE
        );
}
