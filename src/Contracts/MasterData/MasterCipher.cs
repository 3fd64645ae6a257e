using System.Security.Cryptography;

namespace QV.Contracts;

/// <summary>The form in which master data files travel, and the names that a client asks for before it knows any other.</summary>
public sealed class MasterCipher(SharedSecrets secrets)
{
    /// <summary>Lists the version, name and size of every table.</summary>
    public const string CatalogueName = "46f22f2a56ddd091f4b2b2c35c5ca989";

    /// <summary>Holds every table file, for the first start.</summary>
    public const string ArchiveName = "0c66d10a5a48eacb103f3d6f75bbc567";

    readonly byte[] key = Convert.FromHexString(secrets.MasterKey),
        vector = Convert.FromHexString(secrets.MasterVector);

    public byte[] Encipher(ReadOnlySpan<byte> content)
    {
        using var aes = Cipher();
        return aes.EncryptCbc(content, vector);
    }

    /// <exception cref="CryptographicException">The content is damaged or was made with another key.</exception>
    public byte[] Decipher(ReadOnlySpan<byte> content)
    {
        using var aes = Cipher();
        return aes.DecryptCbc(content, vector);
    }

    Aes Cipher()
    {
        var aes = Aes.Create();
        aes.Key = key;
        return aes;
    }
}
