using System.Security.Cryptography;
using QV.Contracts;

namespace QV.MasterData;

/// <summary>
/// Enciphers the files of the master data: the catalogue, the tables and the entries of the archive. This hides the content, but does not
/// protect it. Throws if a file cannot be deciphered.
/// </summary>
public sealed class MasterCipher(string key, string vector)
{
    readonly byte[] key = Convert.FromHexString(key);
    readonly byte[] vector = Convert.FromHexString(vector);

    public MasterCipher(SharedSecrets secrets)
        : this(secrets.MasterKey, secrets.MasterVector) { }

    public byte[] Encrypt(ReadOnlySpan<byte> plain)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return aes.EncryptCbc(plain, vector);
    }

    public byte[] Decrypt(ReadOnlySpan<byte> cipher)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return aes.DecryptCbc(cipher, vector);
    }
}
