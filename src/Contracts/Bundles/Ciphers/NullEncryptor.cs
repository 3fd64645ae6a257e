/*
 * Hands back the caller's own array, not a copy, in both directions.
 */
namespace Tarnwick;

public sealed class NullEncryptor : IEncryptor
{
    public byte[] Encrypt(byte[] data) => data;

    public byte[] Decrypt(byte[] data) => data;
}
