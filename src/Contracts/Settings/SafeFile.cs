using System.Text;

namespace QV.Contracts;

/// <summary>Writes important files completely or not at all, even if the power fails.</summary>
public static class SafeFile
{
    /// <summary>How long a file that is to be replaced may be held by another program.</summary>
    static readonly TimeSpan LongestHold = TimeSpan.FromSeconds(1);

    /// <param name="isPrivate">Other users of this computer cannot read the file, unless its file system knows no rights.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, bool isPrivate = false)
    {
        string beside = path + ".new";
        try
        {
            var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
            if (isPrivate && !OperatingSystem.IsWindows())
                options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            using (var file = new FileStream(beside, options))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            Replace(path, beside);
        }
        catch
        {
            // On a full disk, an incomplete file would take the space that smaller files need.
            File.Delete(beside);
            throw;
        }
    }

    /// <summary>Virus scanners and backups open a file for a moment. On Windows it cannot be replaced until they close it.</summary>
    static void Replace(string path, string newFile)
    {
        if (!OperatingSystem.IsWindows() || !SpinWait.SpinUntil(TryMove, LongestHold))
            File.Move(newFile, path, overwrite: true);

        bool TryMove()
        {
            try
            {
                File.Move(newFile, path, overwrite: true);
                return true;
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                return false;
            }
        }
    }

    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>True for errors that are caused by a full disk.</summary>
    public static bool IsStorageFull(Exception fault)
    {
        const int handleDiskFull = unchecked((int)0x80070027);
        const int diskFull = unchecked((int)0x80070070);
        const int noSpaceLeftOnLinuxAndMac = 28;
        return fault is IOException { HResult: handleDiskFull or diskFull or noSpaceLeftOnLinuxAndMac };
    }

    /// <summary>
    /// The full path of a file or folder below another one. Null if the path leads out of that folder, or through a link, whose target may
    /// be anywhere.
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

    /// <summary>True if a name from outside can be used as a file name, without a folder.</summary>
    public static bool IsPlainName(string? name) =>
        !string.IsNullOrWhiteSpace(name)
        && name is not ("." or "..")
        && name.IndexOfAny(['/', '\\', ':', '\0']) < 0
        && Path.GetFileName(name) == name;
}
