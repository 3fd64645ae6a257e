/*
 * Computes short digests that change when the content folder or the code changes. The code's
 * digests come from metadata in two assemblies, the content's from reading the files. Of covers
 * what one part names, OfAll everything, and both end in Sum.
 */
using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace QV.World;

/// <summary>Digests of the content folder and of the code that makes files from it.</summary>
sealed class SourceDigests(string contentFolder)
{
    const string Mark = "source:";

    /// <summary>
    /// Sorted, so that the order in which attributes are returned cannot change a digest. A key
    /// "source:A/B.cs" gives the path "A/B.cs".
    /// </summary>
    readonly (string Path, string Digest)[] code =
    [
        .. new[] { typeof(Art.Interface.Look).Assembly, typeof(SourceDigests).Assembly }
            .SelectMany(static assembly => assembly.GetCustomAttributes<AssemblyMetadataAttribute>())
            .Where(static note => note.Key.StartsWith(Mark, StringComparison.Ordinal))
            .Select(static note => (note.Key[Mark.Length..], note.Value ?? ""))
            .Order(),
    ];

    public string Of(WorldPart part)
    {
        // A part that names no code depends on all of it. The added slash keeps a folder "Art"
        // from matching "Arts/X.cs".
        var used =
            part.Code.Length == 0
                ? code
                : code.Where(file => part.Code.Any(folder => file.Path.StartsWith(folder + "/", StringComparison.Ordinal)));
        return Sum([.. used.Select(static file => file.Digest), .. part.Sources.SelectMany(Files).Select(static file => file.Digest)]);
    }

    /// <summary>The digest of everything. While it stays the same, the finished world can be used again.</summary>
    public string OfAll() =>
        Sum([.. code.Select(static file => file.Path + file.Digest), .. Files("").Select(static file => file.Path + file.Digest)]);

    IEnumerable<(string Path, string Digest)> Files(string source)
    {
        var path = Path.Combine(contentFolder, source);
        // A source may be a file or a folder with all its subfolders; one that is neither throws.
        string[] files = File.Exists(path) ? [path] : Directory.GetFiles(path, "*", SearchOption.AllDirectories);
        return files
            .Order(StringComparer.Ordinal)
            .Select(file => (Path.GetRelativePath(contentFolder, file), Sum(File.ReadAllBytes(file))));
    }

    public static string Sum(params string[] parts) => Sum(Encoding.UTF8.GetBytes(string.Join('\n', parts)));

    /// <summary>
    /// Keeps 12 of the 32 bytes, which gives 24 hex digits.
    /// </summary>
    static string Sum(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes).AsSpan(0, 12));
}
