using System.Security.Cryptography;
using System.Text;

namespace QV.Contracts;

/// <summary>The format of requests and answers: base64 of a random vector and the enciphered, gzipped JSON. Plain JSON is accepted too.</summary>
public sealed class BodyCipher(string key)
{
    /// <summary>The limit for unpacked answers, as a protection against manipulated data.</summary>
    public const int LargestAnswer = 256 << 20;
    public const int LargestRequest = 1 << 20;
    readonly NetworkEncryptor encryptor = new(Encoding.UTF8.GetBytes(key));

    public string Encrypt(string json)
    {
        var (cipher, vector) = encryptor.Encrypt(ZipCompresser.Compress(json));
        return Convert.ToBase64String([.. vector, .. cipher]);
    }

    /// <summary>Returns the JSON text of a body. A body that is not enciphered is returned unchanged. Never throws.</summary>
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
