/*
 * Picks the cipher for a catalogue item by using its encryption code as an index into an array
 * that is built once from the shared secrets.
 */
using System.Text;
using QV.Contracts;
using Tarnwick;

namespace QV.AssetBundle;

public sealed partial class AssetTargetFactory
{
    /// <summary>The ciphers of the asset files. Client and server share their keys.</summary>
    public sealed class EncryptorResolver(SharedSecrets secrets) : IEncryptorResolver
    {
        /// <summary>
        /// The order must match the EncryptionType enum: None is 0, Xor 1 and Aes 2.
        /// </summary>
        readonly IEncryptor[] encryptors =
        [
            new NullEncryptor(),
            new XorEncryptor(Encoding.UTF8.GetBytes(secrets.AssetMask)),
            new AesEncryptor(secrets.AssetKey, secrets.AssetVector),
        ];

        /// <summary>
        /// With three ciphers, codes 0 to 2 are accepted; -1 or 3 throws.
        /// </summary>
        public IEncryptor GetEncryptor(int encryptionType) =>
            encryptionType >= 0 && encryptionType < encryptors.Length
                ? encryptors[encryptionType]
                : throw new ArgumentOutOfRangeException(
                    nameof(encryptionType),
                    encryptionType,
                    "EncryptionType以外の数値が指定されました。"
                );
    }
}
