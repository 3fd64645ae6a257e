using System.Security.Cryptography;
using System.Text;

namespace Tarnwick;

/// <summary>Uses the same key and vector for every file. This hides the content, but does not protect it.</summary>
public sealed class AesEncryptor(string key, string iv) : IEncryptor
{
    readonly byte[] key = Encoding.UTF8.GetBytes(key);
    readonly byte[] vector = Encoding.UTF8.GetBytes(iv);

    // A fresh object for every call, since files are deciphered on several threads.
    Aes Open()
    {
        var aes = Aes.Create();
        aes.Key = key;
        return aes;
    }

    public byte[] Encrypt(byte[] data)
    {
        using var aes = Open();
        return aes.EncryptCbc(data, vector);
    }

    /// <summary>Returns data that cannot be deciphered unchanged, so that the reader reports the damage.</summary>
    public byte[] Decrypt(byte[] data)
    {
        try
        {
            using var aes = Open();
            return aes.DecryptCbc(data, vector);
        }
        catch (CryptographicException)
        {
            return data;
        }
    }
}
