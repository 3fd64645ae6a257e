using System.Security.Cryptography;
using System.Text;

namespace QV.Contracts;

/// <summary>
/// Enciphers the user id in the address of the contact page. The keys are derived from the registration secret, which client and server
/// share.
/// </summary>
public static class ContactCipher
{
    const int RANDOM_SIZE = 20;
    const int ITERATIONS = 1000;
    const int KEY_SIZE = 32;
    const int VectorLetters = 32;
    const string SaltLetters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    /// <summary>A value in the address by which the page recognises the client.</summary>
    public static string LinkOf(SharedSecrets secrets) => Derive(secrets, "contact link", 94);

    /// <param name="stamp">Date, time and a number, which are also a part of the address.</param>
    public static string Encrypt(string userId, string stamp, SharedSecrets secrets)
    {
        string salt = RandomNumberGenerator.GetString(SaltLetters, RANDOM_SIZE);
        using var aes = Aes.Create();
        aes.Key = KeyFor(salt, stamp, secrets);
        var cipher = aes.EncryptCbc(Encoding.UTF8.GetBytes(Convert.ToBase64String(Encoding.UTF8.GetBytes(userId))), aes.IV);
        return salt + Convert.ToHexString(aes.IV) + Convert.ToHexString(Encoding.UTF8.GetBytes(Convert.ToBase64String(cipher)));
    }

    /// <summary>Null for a text that was not made with these secrets.</summary>
    public static string? Decrypt(string text, string stamp, SharedSecrets secrets)
    {
        if (text.Length < RANDOM_SIZE + VectorLetters)
            return null;
        static byte[] FromBase64(byte[] letters) => Convert.FromBase64String(Encoding.UTF8.GetString(letters));
        string salt = text[..RANDOM_SIZE];
        string vector = text[RANDOM_SIZE..][..VectorLetters];
        string cipher = text[(RANDOM_SIZE + VectorLetters)..];
        try
        {
            using var aes = Aes.Create();
            aes.Key = KeyFor(salt, stamp, secrets);
            var payload = aes.DecryptCbc(FromBase64(Convert.FromHexString(cipher)), Convert.FromHexString(vector));
            return Encoding.UTF8.GetString(FromBase64(payload));
        }
        catch (Exception fault) when (fault is FormatException or CryptographicException)
        {
            return null;
        }
    }

    static byte[] KeyFor(string salt, string stamp, SharedSecrets secrets) =>
        Rfc2898DeriveBytes.Pbkdf2(
            stamp + Derive(secrets, "contact key", 19),
            Encoding.UTF8.GetBytes(salt),
            ITERATIONS,
            HashAlgorithmName.SHA1,
            KEY_SIZE
        );

    static string Derive(SharedSecrets secrets, string purpose, int letters) =>
        Convert.ToHexStringLower(HMACSHA512.HashData(Encoding.UTF8.GetBytes(secrets.RegistrationSecret), Encoding.UTF8.GetBytes(purpose)))[
            ..letters
        ];
}
