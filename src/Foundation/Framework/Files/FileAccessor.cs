using System.Text;
using QV.Contracts;

namespace Tollbeck;

/// <summary>Reads and writes whole files. A file is written completely or not at all.</summary>
public static class FileAccessor
{
    public static string StoragePath => GameFiles.Folder.Player;
    public static string CachePath => GameFiles.Folder.Temporary;

    /// <summary>The folder of the shipped files, which are never changed.</summary>
    public static string ShippedFilesPath => AppContext.BaseDirectory;

    public static void SaveString(string filename, string text) =>
        SaveBytes(filename, [.. Encoding.Unicode.GetPreamble(), .. Encoding.Unicode.GetBytes(text)]);

    public static void SaveBytes(string filename, ReadOnlySpan<byte> bytes)
    {
        CreateParentDirectory(filename);
        SafeFile.Write(filename, bytes);
    }

    /// <summary>Writes the whole stream and closes it.</summary>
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

    /// <summary>Deletes all data of the player on this device.</summary>
    public static void DeleteSaveAll()
    {
        LocalPrefs.ForgetAll();
        Empty(StoragePath);
    }

    public static void CreateParentDirectory(string path) => Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);

    /// <summary>Copies a folder and everything in it. Existing files are overwritten.</summary>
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

    /// <summary>Deletes everything in a folder except files that are in use.</summary>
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

/// <summary>The folders for the framework's own files.</summary>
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
