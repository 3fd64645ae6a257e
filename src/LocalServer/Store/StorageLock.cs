using System.Security.Cryptography;
using System.Text;

namespace QV.LocalServer;

/// <summary>
/// Keeps other processes from a database, from before it is examined until it is closed. SQLite's own locks come too late for a damaged
/// file, and some file systems have none.
/// </summary>
sealed class StorageLock : IDisposable
{
    readonly List<FileStream> held = [];

    /// <summary>The way in which SQLite has to open the file; null for the usual one.</summary>
    public string? Vfs { get; private set; }

    /// <summary>Waits a little, because another run of the game may still be closing the file.</summary>
    public static async Task<StorageLock> Take(string database)
    {
        const int tries = 20;
        for (int attempt = 1; ; attempt++)
        {
            var taken = new StorageLock();
            try
            {
                if (taken.TryTake(database))
                    return taken;
            }
            catch
            {
                taken.Dispose();
                throw;
            }
            taken.Dispose();
            if (attempt == tries)
                throw new DataInUseException(Path.GetDirectoryName(database)!);
            await Task.Delay(TimeSpan.FromSeconds(0.1));
        }
    }

    bool TryTake(string database)
    {
        if (!Add(database + ".lock"))
            return false;
        if (HasLocks(held[0]))
            return true;
        // The folder for temporary files has locks, and is the same one for all games of this user.
        Vfs = "unix-none";
        string name = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Path.GetFullPath(database))));
        return Add(Path.Combine(Path.GetTempPath(), name + ".lock"));
    }

    bool Add(string file)
    {
        if (FileLock.TryTake(file) is not { } taken)
            return false;
        held.Add(taken);
        return true;
    }

    /// <summary>Tries the kind of lock that SQLite uses. Only Linux mounts file systems without it.</summary>
    static bool HasLocks(FileStream file)
    {
        if (!OperatingSystem.IsLinux())
            return true;
        try
        {
            file.Lock(0, 1);
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }

    public void Dispose() => held.ForEach(static file => file.Dispose());
}
