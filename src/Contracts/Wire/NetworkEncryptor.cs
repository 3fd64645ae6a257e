using System.Security.Cryptography;

namespace QV.Contracts;

/// <summary>AES with a random vector for each message.</summary>
public sealed class NetworkEncryptor(byte[] key)
{
    public const int VectorSize = 16;

    public (byte[] Cipher, byte[] Vector) Encrypt(byte[] data)
    {
        using var aes = Create();
        var vector = RandomNumberGenerator.GetBytes(VectorSize);
        return (aes.EncryptCbc(data, vector), vector);
    }

    /// <summary>Throws <see cref="CryptographicException"/> when the key is wrong or the data are damaged.</summary>
    public byte[] Decrypt(ReadOnlySpan<byte> data, ReadOnlySpan<byte> vector)
    {
        using var aes = Create();
        return aes.DecryptCbc(data, vector);
    }

    Aes Create()
    {
        var aes = Aes.Create();
        aes.Key = key;
        return aes;
    }
}
