using Tarnwick;

namespace QV;

/// <summary>Changes the given array itself. The key starts again for each file, and the same operation deciphers it.</summary>
public sealed class XorEncryptor : IEncryptor
{
    readonly byte[] bytes;

    public XorEncryptor(byte[] bytes)
    {
        ArgumentNullException.ThrowIfNull(bytes);
        ArgumentOutOfRangeException.ThrowIfZero(bytes.Length, nameof(bytes.Length));
        this.bytes = bytes;
    }

    public byte[] Encrypt(byte[] data)
    {
        for (int at = 0, key = 0; at < data.Length; at++)
        {
            data[at] ^= bytes[key];
            if (++key == bytes.Length)
                key = 0;
        }
        return data;
    }

    public byte[] Decrypt(byte[] data) => Encrypt(data);
}
