using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace QV.Contracts;

/// <summary>
/// The form in which calls and answers travel: base64 of a fresh vector and the cipher text of the gzipped JSON. Plain
/// JSON is understood too.
/// </summary>
public sealed class BodyCipher(string key)
{
    const int VectorSize = 16;

    /// <summary>No honest body unpacks to more.</summary>
    public const int LargestAnswer = 256 << 20,
        LargestRequest = 1 << 20;
    readonly byte[] key = Encoding.UTF8.GetBytes(key);

    public string Encrypt(string json)
    {
        using var packed = new MemoryStream();
        using (var zip = new GZipStream(packed, CompressionLevel.Fastest, leaveOpen: true))
            zip.Write(Encoding.UTF8.GetBytes(json));
        using var aes = Aes.Create();
        aes.Key = key;
        var vector = RandomNumberGenerator.GetBytes(VectorSize);
        var cipher = aes.EncryptCbc(packed.GetBuffer().AsSpan(0, (int)packed.Length), vector);
        return Convert.ToBase64String([.. vector, .. cipher]);
    }

    /// <summary>The JSON inside a body. What is not enciphered comes back as it is; nothing here throws.</summary>
    public string Decrypt(string body, int largestText = LargestAnswer)
    {
        try
        {
            var bytes = Convert.FromBase64String(body);
            if (bytes.Length < VectorSize * 2)
                return body;
            using var aes = Aes.Create();
            aes.Key = key;
            var packed = aes.DecryptCbc(bytes.AsSpan(VectorSize), bytes.AsSpan(0, VectorSize));
            using var zip = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress);
            using var text = new MemoryStream();
            var part = new byte[81920];
            for (int count; (count = zip.Read(part)) > 0; )
            {
                text.Write(part, 0, count);
                if (text.Length > largestText)
                    return body;
            }
            return Encoding.UTF8.GetString(text.GetBuffer(), 0, (int)text.Length);
        }
        catch (Exception fault) when (fault is FormatException or CryptographicException or InvalidDataException)
        {
            return body;
        }
    }
}
