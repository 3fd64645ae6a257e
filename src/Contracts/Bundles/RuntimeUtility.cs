/*
 * Turns bytes and UTF-8 text into lowercase MD5 hex digests, and builds the download addresses of
 * the catalogue and its files. Both address methods end in Versioned, which adds the version as a
 * query only when the root contains "http".
 */
using System.Security.Cryptography;
using System.Text;

namespace Tarnwick;

/// <summary>Digests, and the addresses of content files.</summary>
public static class RuntimeUtility
{
    public static string BytesToMd5(ReadOnlySpan<byte> bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));

    public static string TextToMd5(string text) => BytesToMd5(Utf8ToByte(text));

    public static string TextToMd5WithPrefix(string prefix, string text) => prefix + TextToMd5(text);

    public static byte[] Utf8ToByte(string text) => Encoding.UTF8.GetBytes(text);

    public static string ByteToUtf8(ReadOnlySpan<byte> bytes) => Encoding.UTF8.GetString(bytes);

    public static string GetCatalogUrl(string downloadRootUrl, string version) =>
        Versioned(downloadRootUrl, $"{downloadRootUrl}/{version}/{RuntimeConst.EncryptedCatalogFileName}", version);

    /// <summary>
    /// The version is no folder here, unlike in the catalogue's address. With the root "data", file
    /// "a" and version "7" the result is "data/Asset/a", without any version.
    /// </summary>
    public static string GetCatalogItemUrl(string downloadRootUrl, string fileName, string version) =>
        Versioned(downloadRootUrl, $"{downloadRootUrl}/{RuntimeConst.EncryptedAssetDirectoryName}/{fileName}", version);

    // Files in a folder have no query part.
    static string Versioned(string root, string address, string version) =>
        root.Contains("http", StringComparison.Ordinal) ? $"{address}?v={version}" : address;
}
