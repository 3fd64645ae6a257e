/*
 * Feeds the bytes through each cipher in turn; with no ciphers, the input array itself comes back.
 */
namespace Tarnwick;

/// <summary>Applies several ciphers one after another.</summary>
public sealed class CompositeEncryptor(params IEncryptor[] encryptors) : IEncryptor
{
    readonly IEncryptor[] encryptors = encryptors ?? throw new ArgumentNullException(nameof(encryptors));

    public byte[] Encrypt(byte[] data) => encryptors.Aggregate(data, static (bytes, cipher) => cipher.Encrypt(bytes));

    /// <summary>
    /// The cipher that was applied last has to be undone first.
    /// </summary>
    public byte[] Decrypt(byte[] data) => encryptors.Reverse().Aggregate(data, static (bytes, cipher) => cipher.Decrypt(bytes));
}
