using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace QV.MasterData;

/// <summary>
/// The published files of the master data, by their path below the master address: the catalogue, an archive of all tables for the first
/// start, and a file for each table, named by its version.
/// </summary>
public static class MasterFiles
{
    public const string CatalogPath = "/46f22f2a56ddd091f4b2b2c35c5ca989";
    public const string ArchivePath = "/0c66d10a5a48eacb103f3d6f75bbc567";

    /// <param name="tables">The JSON rows of each table, by table key such as "m_card".</param>
    public static Dictionary<string, byte[]> Publish(IEnumerable<KeyValuePair<string, byte[]>> tables, MasterCipher cipher)
    {
        var files = new Dictionary<string, byte[]>();
        var catalog = new StringBuilder();
        var packed = new MemoryStream();
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (key, json) in tables)
            {
                string version = Version(key, json);
                var file = cipher.Encrypt(json);
                files.Add("/" + version, file);
                catalog.Append($"{version} {key} {file.Length}\n");
                // Encrypted data cannot be compressed.
                using var entry = archive.CreateEntry(version, CompressionLevel.NoCompression).Open();
                entry.Write(file);
            }
        files.Add(CatalogPath, cipher.Encrypt(Encoding.UTF8.GetBytes(catalog.ToString())));
        files.Add(ArchivePath, packed.ToArray());
        return files;
    }

    /// <summary>The hash includes the key, because two tables may have the same rows, or none.</summary>
    static string Version(string key, byte[] json) =>
        Convert.ToHexStringLower(SHA256.HashData([.. Encoding.UTF8.GetBytes(key), 0, .. json]).AsSpan(0, 16));
}
