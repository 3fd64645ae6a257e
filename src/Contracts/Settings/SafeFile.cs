using System.Text;

namespace QV.Contracts;

/// <summary>Writes files that matter: whole or not at all, whenever the power goes.</summary>
public static class SafeFile
{
    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        string beside = path + ".new";
        try
        {
            using (var file = new FileStream(beside, FileMode.Create, FileAccess.Write))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            File.Move(beside, path, overwrite: true);
        }
        catch
        {
            // On a full storage a piece of a file would keep smaller ones from being written.
            File.Delete(beside);
            throw;
        }
    }

    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Nothing more can be written until somebody frees space.</summary>
    public static bool IsStorageFull(Exception fault)
    {
        const int handleDiskFull = unchecked((int)0x80070027);
        const int diskFull = unchecked((int)0x80070070);
        const int noSpaceLeftOnLinuxAndMac = 28;
        return fault is IOException { HResult: handleDiskFull or diskFull or noSpaceLeftOnLinuxAndMac };
    }

    /// <summary>
    /// The full path of a file or folder below another one. Null when the path leads out of it, also by a link on the way: what a link
    /// points to may lie anywhere.
    /// </summary>
    public static string? Below(string folder, string path)
    {
        if (path.Contains('\0'))
            return null;
        string root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder));
        string place = Path.TrimEndingDirectorySeparator(Path.GetFullPath(Path.Combine(root, path)));
        if (!place.StartsWith(root + Path.DirectorySeparatorChar, StringComparison.Ordinal))
            return null;
        for (string part = place; part != root; part = Path.GetDirectoryName(part)!)
            if (IsLink(part))
                return null;
        return place;
    }

    static bool IsLink(string path) =>
        (Directory.Exists(path) ? new DirectoryInfo(path) : (FileSystemInfo)new FileInfo(path)).LinkTarget != null;

    /// <summary>A name from outside that may become a file: plain, and inside its folder.</summary>
    public static bool IsPlainName(string? name) =>
        !string.IsNullOrWhiteSpace(name)
        && name is not ("." or "..")
        && name.IndexOfAny(['/', '\\', ':', '\0']) < 0
        && Path.GetFileName(name) == name;
}
