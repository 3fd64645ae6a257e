using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using QV.Contracts;

namespace QV.World;

/// <summary>Packs table files as clients fetch them: each under its version, a catalogue of versions, and one archive of all.</summary>
static class MasterPublisher
{
    public static Dictionary<string, byte[]> Publish(IReadOnlyDictionary<string, byte[]> tables, MasterCipher cipher)
    {
        var published = new Dictionary<string, byte[]>();
        var catalogue = new StringBuilder();
        foreach (var (name, json) in tables.OrderBy(t => t.Key, StringComparer.Ordinal))
        {
            // The name takes part, since empty tables are alike.
            string version = Convert.ToHexStringLower(SHA256.HashData([.. Encoding.UTF8.GetBytes(name), .. json]))[..32];
            var file = cipher.Encipher(json);
            published.Add(version, file);
            catalogue.Append($"{version} {name} {file.Length}\n");
        }
        var archive = Archive(published);
        published.Add(MasterCipher.CatalogueName, cipher.Encipher(Encoding.UTF8.GetBytes(catalogue.ToString())));
        published.Add(MasterCipher.ArchiveName, archive);
        return published;
    }

    static byte[] Archive(Dictionary<string, byte[]> files)
    {
        using var stream = new MemoryStream();
        using (var zip = new ZipArchive(stream, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (name, file) in files)
            {
                // Cipher text does not shrink.
                using var entry = zip.CreateEntry(name, CompressionLevel.NoCompression).Open();
                entry.Write(file);
            }
        return stream.ToArray();
    }
}
