using System.Globalization;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace QV.LocalServer;

/// <summary>The master tables of one month: as rules read them, and as clients download them.</summary>
sealed record Masters(string Version, MemoryDatabase Database, IReadOnlyDictionary<string, byte[]> Files);

/// <summary>
/// Publishes the world's tables. Dates in them count from the month's first day, so that a new player always finds
/// running events; they become real dates here, once a month.
/// </summary>
sealed partial class MasterShelf(IWorld world, SharedSecrets secrets)
{
    /// <summary>Fixed names, known to every client.</summary>
    public const string Catalogue = "46f22f2a56ddd091f4b2b2c35c5ca989",
        Archive = "0c66d10a5a48eacb103f3d6f75bbc567";

    readonly Lock turn = new();
    readonly byte[] key = Convert.FromHexString(secrets.MasterKey),
        vector = Convert.FromHexString(secrets.MasterVector);
    (IReadOnlyDictionary<string, byte[]> Tables, DateTime Month, Masters Masters)? open;

    public Masters Open(DateTime now)
    {
        lock (turn)
        {
            var tables = world.Tables;
            var month = new DateTime(now.Year, now.Month, 1);
            if (open is not { } current || current.Tables != tables || current.Month != month)
                open = current = (tables, month, Publish(tables, month));
            return current.Masters;
        }
    }

    Masters Publish(IReadOnlyDictionary<string, byte[]> tables, DateTime month)
    {
        var builder = new DatabaseBuilder();
        var entries = MasterTables.All.ToDictionary(static table => table.File);
        var files = new Dictionary<string, byte[]>();
        var catalogue = new StringBuilder();
        using var packed = new MemoryStream();
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (name, source) in tables.OrderBy(static table => table.Key, StringComparer.Ordinal))
            {
                byte[] text = Resolve(source, month);
                if (entries.TryGetValue(name, out var entry))
                    entry.Append(builder, text);
                string version = Digest([.. Encoding.UTF8.GetBytes(name), .. text]);
                byte[] file = files[version] = Encrypt(text);
                catalogue.Append(CultureInfo.InvariantCulture, $"{version} {name} {file.Length}\n");
                using var part = archive.CreateEntry(version, CompressionLevel.NoCompression).Open();
                part.Write(file);
            }
        byte[] list = Encoding.UTF8.GetBytes(catalogue.ToString());
        files[Catalogue] = Encrypt(list);
        files[Archive] = packed.ToArray();
        return new(Digest(list), new(builder.Build()), files);
    }

    byte[] Encrypt(byte[] text)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return aes.EncryptCbc(text, vector);
    }

    static string Digest(byte[] content) => Convert.ToHexStringLower(SHA256.HashData(content))[..32];

    static byte[] Resolve(byte[] source, DateTime month)
    {
        if (!source.AsSpan().ContainsAny("+-"u8))
            return source;
        return Encoding.UTF8.GetBytes(
            RelativeDate().Replace(
                Encoding.UTF8.GetString(source),
                match =>
                {
                    int Part(int group) => int.Parse(match.Groups[group].ValueSpan, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);
                    // A minute such as 04:59 ends with its last second.
                    int second = match.Groups[4].Success ? Part(4) : Part(3) == 59 ? 59 : 0;
                    return $"\"{month.AddDays(Part(1)).Add(new(Part(2), Part(3), second)).Text()}\"";
                }
            )
        );
    }

    [GeneratedRegex("""
        "([+-]\d{1,4})d (\d\d):(\d\d)(?::(\d\d))?"
        """)]
    private static partial Regex RelativeDate();
}
