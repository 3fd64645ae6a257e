using System.Security.Cryptography;
using System.Text;

namespace QV.Contracts;

/// <summary>
/// The form in which calls and answers travel: base64 of a fresh vector and the cipher text of the gzipped JSON. Plain
/// JSON is understood too.
/// </summary>
public sealed class BodyCipher(string key)
{
    /// <summary>No honest body unpacks to more.</summary>
    public const int LargestAnswer = 256 << 20;
    public const int LargestRequest = 1 << 20;
    readonly NetworkEncryptor encryptor = new(Encoding.UTF8.GetBytes(key));

    public string Encrypt(string json)
    {
        var (cipher, vector) = encryptor.Encrypt(ZipCompresser.Compress(json));
        return Convert.ToBase64String([.. vector, .. cipher]);
    }

    /// <summary>The JSON inside a body. What is not enciphered comes back as it is; nothing here throws.</summary>
    public string Decrypt(string body, int largestText = LargestAnswer)
    {
        const int vector = NetworkEncryptor.VectorSize;
        try
        {
            var bytes = Convert.FromBase64String(body);
            return bytes.Length < vector * 2
                ? body
                : ZipCompresser.Decompress(encryptor.Decrypt(bytes.AsSpan(vector), bytes.AsSpan(0, vector)), largestText);
        }
        catch (Exception fault) when (fault is FormatException or CryptographicException or InvalidDataException)
        {
            return body;
        }
    }
}
