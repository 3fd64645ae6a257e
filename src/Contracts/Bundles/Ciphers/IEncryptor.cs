namespace Tarnwick;

/// <summary>A transform of whole files, without header or length.</summary>
public interface IEncryptor
{
    byte[] Encrypt(byte[] data);
    byte[] Decrypt(byte[] data);
}

public interface IEncryptorResolver
{
    /// <summary>The cipher of a code that a catalog names.</summary>
    IEncryptor GetEncryptor(int encryptionType);
}
