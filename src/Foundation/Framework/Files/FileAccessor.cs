using System.Text;
using QV.Contracts;

namespace Tollbeck;

/// <summary>Whole files, read and written at once. What is written appears complete or not at all.</summary>
public static class FileAccessor
{
    public static string StoragePath => GameFiles.Folder.Player;
    public static string CachePath => GameFiles.Folder.Temporary;

    /// <summary>What comes with the game; nobody writes there.</summary>
    public static string ShippedFilesPath => AppContext.BaseDirectory;

    public static void SaveString(string filename, string text) =>
        SaveBytes(filename, [.. Encoding.Unicode.GetPreamble(), .. Encoding.Unicode.GetBytes(text)]);

    public static void SaveBytes(string filename, ReadOnlySpan<byte> bytes)
    {
        CreateParentDirectory(filename);
        SafeFile.Write(filename, bytes);
    }

    /// <summary>Writes all of a stream and closes it.</summary>
    public static void SaveMemoryStream(string filename, MemoryStream stream)
    {
        using (stream)
            SaveBytes(filename, stream.ToArray());
    }

    public static string? LoadString(string filename) => File.Exists(filename) ? File.ReadAllText(filename, Encoding.Unicode) : null;

    public static byte[]? LoadBytes(string filename) => File.Exists(filename) ? File.ReadAllBytes(filename) : null;

    public static bool Delete(string filename)
    {
        if (!File.Exists(filename))
            return false;
        File.Delete(filename);
        return true;
    }

    public static void DeleteCacheAll() => Empty(CachePath);

    /// <summary>Forgets the player on this device.</summary>
    public static void DeleteSaveAll()
    {
        LocalPrefs.ForgetAll();
        Empty(StoragePath);
    }

    public static void CreateParentDirectory(string path) => Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);

    /// <summary>Copies a folder with all below it, over what is there.</summary>
    public static void CopyDirectory(string copySource, string copyTarget)
    {
        foreach (var file in Directory.GetFiles(copySource, "*", SearchOption.AllDirectories))
        {
            string place = Path.GetRelativePath(copySource, file);
            if (place.Contains(".DS_Store", StringComparison.Ordinal))
                continue;
            string target = Path.Combine(copyTarget, place);
            CreateParentDirectory(target);
            File.Copy(file, target, overwrite: true);
        }
    }

    /// <summary>What cannot be deleted, because somebody uses it, stays.</summary>
    static void Empty(string folder)
    {
        foreach (var entry in new DirectoryInfo(folder).GetFileSystemInfos())
            try
            {
                if (entry is DirectoryInfo below)
                    below.Delete(recursive: true);
                else
                    entry.Delete();
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                App.Current.Log.Warn($"{entry.FullName} stays: {fault.Message}");
            }
    }
}

/// <summary>The framework's own corner of the folders.</summary>
public static class TollbeckPath
{
    const string Corner = "_Tollbeck";

    public static string AbsoluteCache => AbsolutePersistentData;
    public static string AbsolutePersistentData => Path.Combine(FileAccessor.StoragePath, Corner);

    public static string ToResources(string relativePath) => $"{Corner}/{relativePath}";
}

public class TollbeckException : Exception
{
    public TollbeckException() { }

    public TollbeckException(string message)
        : base(message) { }

    public TollbeckException(string message, Exception inner)
        : base(message, inner) { }
}
