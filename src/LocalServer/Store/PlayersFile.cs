using Microsoft.Data.Sqlite;

namespace QV.LocalServer;

/// <param name="CopyFrom">The time of the copy that has replaced the damaged file. Without a copy, all players start again.</param>
public sealed record DataLoss(DateTime? CopyFrom);

/// <summary>
/// Opens the players' file, and keeps a copy of it at each successful start. A damaged file is renamed, because it may still be possible to
/// repair it, and replaced by the copy.
/// </summary>
sealed class PlayersFile(string path, Action<string> tell)
{
    readonly string copy = path + ".copy";

    public DataLoss? Loss { get; private set; }

    /// <summary>True when there was no copy at the start, because there was nothing to copy.</summary>
    bool isFirst;

    public PlayerDatabase Open()
    {
        var file = OpenGood();
        isFirst = !File.Exists(copy);
        return file;
    }

    PlayerDatabase OpenGood()
    {
        bool isThere = new FileInfo(path) is { Exists: true, Length: > 0 };
        if ((isThere || !File.Exists(copy)) && TryOpen() is { } good)
        {
            Keep(good);
            return good;
        }
        SetAside();
        Loss = new(null);
        if (File.Exists(copy))
        {
            Loss = new(File.GetLastWriteTime(copy));
            tell($"The copy from {Loss.CopyFrom:g} takes the place of {path}");
            SafeFile.Write(path, File.ReadAllBytes(copy));
            if (TryOpen() is { } restored)
                return restored;
            SetAside();
            Loss = new(null);
        }
        return new(path);
    }

    /// <summary>Returns null for a damaged file.</summary>
    PlayerDatabase? TryOpen()
    {
        PlayerDatabase? file = null;
        try
        {
            file = new(path);
            if (file.IsWhole)
                return file;
            tell($"{path} is damaged");
        }
        catch (SqliteException fault) when (PlayerDatabase.IsDamage(fault))
        {
            tell($"{path} is damaged: {fault.Message}");
        }
        file?.Dispose();
        return null;
    }

    /// <summary>Renames the file together with its journal, which SQLite would otherwise apply to the next file.</summary>
    void SetAside()
    {
        int number = 1;
        while (File.Exists($"{path}.unreadable{number}"))
            number++;
        foreach (string part in (string[])["", "-wal", "-shm"])
            if (File.Exists(path + part))
                File.Move(path + part, $"{path}.unreadable{number}{part}", overwrite: true);
    }

    /// <summary>Makes the first copy as soon as there is an account. It takes some milliseconds.</summary>
    public void KeepFirst(PlayerDatabase file)
    {
        if (!File.Exists(copy))
            Keep(file);
    }

    /// <summary>Replaces the first copy, which was made during this run, by a complete one.</summary>
    public void End(PlayerDatabase file)
    {
        if (isFirst)
            Keep(file);
    }

    /// <summary>Copies the file. Without space for it, the server starts all the same.</summary>
    void Keep(PlayerDatabase file)
    {
        string beside = copy + ".new";
        try
        {
            File.Delete(beside);
            if (file.IsEmpty)
                return;
            file.CopyTo(beside);
            using (var written = new FileStream(beside, FileMode.Open, FileAccess.ReadWrite))
                written.Flush(flushToDisk: true);
            File.Move(beside, copy, overwrite: true);
        }
        catch (Exception fault) when (fault is SqliteException or IOException or UnauthorizedAccessException)
        {
            tell($"{copy} cannot be written: {fault.Message}");
            File.Delete(beside);
        }
    }
}
