namespace Tarnwick;

/// <summary>Enciphers whole files, without adding a header or a length.</summary>
public interface IEncryptor
{
    byte[] Encrypt(byte[] data);
    byte[] Decrypt(byte[] data);
}

public interface IEncryptorResolver
{
    /// <summary>The cipher for a code in the catalogue.</summary>
    IEncryptor GetEncryptor(int encryptionType);
}
