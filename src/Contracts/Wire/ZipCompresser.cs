using System.IO.Compression;
using System.Text;

namespace QV.Contracts;

/// <summary>Compresses texts with gzip.</summary>
public static class ZipCompresser
{
    public static byte[] Compress(string text)
    {
        using var packed = new MemoryStream();
        using (var zip = new GZipStream(packed, CompressionLevel.Fastest, leaveOpen: true))
            zip.Write(Encoding.UTF8.GetBytes(text));
        return packed.ToArray();
    }

    /// <summary>Throws <see cref="InvalidDataException"/> when the data are not in gzip format or unpack to more than this many bytes.</summary>
    public static string Decompress(byte[] bytes, int largestText)
    {
        using var zip = new GZipStream(new MemoryStream(bytes), CompressionMode.Decompress);
        using var text = new MemoryStream();
        var part = new byte[81920];
        for (int count; (count = zip.Read(part)) > 0; )
        {
            text.Write(part, 0, count);
            if (text.Length > largestText)
                throw new InvalidDataException($"The text has more than {largestText} bytes");
        }
        return Encoding.UTF8.GetString(text.GetBuffer(), 0, (int)text.Length);
    }
}
