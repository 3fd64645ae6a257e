using System.Security.Cryptography;
using QV.Contracts;
using Tarnwick;

namespace QV.World;

/// <summary>
/// Reads and writes files that only save work. One that cannot be read, for whatever reason, counts as missing and is made again.
/// </summary>
static class CacheFile
{
    public static byte[]? Read(string path)
    {
        try
        {
            return File.Exists(path) ? File.ReadAllBytes(path) : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public static bool Has(string path, string digest) => Read(path) is { } bytes && RuntimeUtility.BytesToMd5(bytes) == digest;

    /// <summary>Reads a file that begins with the digest of the rest, and returns the rest.</summary>
    public static byte[]? ReadSealed(string path) =>
        Read(path) is { Length: >= SHA256.HashSizeInBytes } file
        && file[SHA256.HashSizeInBytes..] is var content
        && SHA256.HashData(content).AsSpan().SequenceEqual(file.AsSpan(0, SHA256.HashSizeInBytes))
            ? content
            : null;

    public static void WriteSealed(string path, byte[] content) => SafeFile.Write(path, [.. SHA256.HashData(content), .. content]);
}
