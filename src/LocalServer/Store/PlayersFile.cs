using System.Globalization;
using Microsoft.Data.Sqlite;

namespace QV.LocalServer;

/// <param name="CopyFrom">The time of the copy that has replaced the damaged file. Without a copy, all players start again.</param>
public sealed record DataLoss(DateTime? CopyFrom);

/// <summary>
/// Opens the players' file for this process alone, and keeps a copy beside it. A damaged file is renamed, because it may still be possible
/// to repair it, and replaced by the copy.
/// </summary>
sealed class PlayersFile : IDisposable
{
    /// <summary>The note of a loss without a copy. An empty file is no note, because a damaged disk may leave one.</summary>
    const string WithoutCopy = "without a copy";
    static readonly TimeSpan BetweenCopies = TimeSpan.FromMinutes(10);
    readonly string path;
    readonly string copy;

    /// <summary>The file that keeps the loss until the player has been told, because the game may be killed before that.</summary>
    readonly string lossNote;
    readonly Action<string> tell;
    readonly StorageLock storageLock;
    DateTime copiedAt;

    PlayersFile(string path, StorageLock storageLock, Action<string> tell)
    {
        this.path = path;
        this.storageLock = storageLock;
        this.tell = tell;
        copy = path + ".copy";
        lossNote = path + ".loss";
        Database = OpenGood();
    }

    public PlayerDatabase Database { get; }

    /// <summary>The data that were lost at this start, or at an earlier one whose player has not been told.</summary>
    public DataLoss? Loss { get; private set; }

    /// <summary>A disk may fail for a moment, so an error counts only when it stays.</summary>
    public static async Task<PlayersFile> Open(string path, TimeProvider clock, Action<string> tell)
    {
        const int tries = 4;
        // Two starts at once must not both replace a damaged file.
        var storageLock = await StorageLock.Take(path);
        try
        {
            for (int attempt = 1; ; attempt++)
                try
                {
                    return new(path, storageLock, tell);
                }
                catch (IOException fault) when (attempt < tries && fault is not DataInUseException && !SafeFile.IsStorageFull(fault))
                {
                    await Task.Delay(TimeSpan.FromSeconds(0.3), clock);
                }
        }
        catch
        {
            storageLock.Dispose();
            throw;
        }
    }

    PlayerDatabase OpenGood()
    {
        Loss = ReadLoss();
        bool isThere = new FileInfo(path) is { Exists: true, Length: > 0 };
        if ((isThere || !File.Exists(copy)) && OpenWhole() is { } good)
        {
            Keep(good);
            return good;
        }
        if (File.Exists(copy))
        {
            var copyFrom = File.GetLastWriteTime(copy);
            NoteLoss(copyFrom);
            SetAside();
            tell($"The copy from {copyFrom:g} takes the place of {path}");
            SafeFile.Write(path, File.ReadAllBytes(copy));
            if (OpenWhole() is { } restored)
                return restored;
        }
        NoteLoss(null);
        SetAside();
        return new(path, storageLock.Vfs);
    }

    /// <summary>To be called before the damaged file is renamed: without a copy, a later start would take its absence for a new game.</summary>
    void NoteLoss(DateTime? copyFrom)
    {
        SafeFile.Write(lossNote, copyFrom?.ToString("O", CultureInfo.InvariantCulture) ?? WithoutCopy);
        Loss = new(copyFrom);
    }

    /// <summary>A damaged note tells of no loss. One that cannot be read does not stop the start, and a later start may read it.</summary>
    DataLoss? ReadLoss()
    {
        try
        {
            string note = File.Exists(lossNote) ? File.ReadAllText(lossNote) : "";
            if (DateTime.TryParseExact(note, "O", CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var copyFrom))
                return new(copyFrom);
            return note == WithoutCopy ? new(null) : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            tell($"{lossNote} cannot be read: {fault.Message}");
            return null;
        }
    }

    /// <summary>To be called when the player has been told.</summary>
    public void ForgetLoss()
    {
        Loss = null;
        File.Delete(lossNote);
    }

    /// <summary>Looks three times, because SQLite also calls a file damaged when the disk fails to return one of its pages.</summary>
    PlayerDatabase? OpenWhole() => TryOpen() ?? TryOpen() ?? TryOpen();

    /// <summary>Returns null for a damaged file. One with fewer players than the copy has lost them, because no player is ever removed.</summary>
    PlayerDatabase? TryOpen()
    {
        PlayerDatabase? file = null;
        try
        {
            file = new(path, storageLock.Vfs);
            if (file.IsWhole && file.Players >= PlayersInCopy())
                return file;
            tell($"{path} is damaged");
        }
        catch (SqliteException fault) when (PlayerDatabase.IsDamage(fault))
        {
            tell($"{path} is damaged: {fault.Message}");
        }
        catch (SqliteException fault)
        {
            file?.Dispose();
            throw new UnreadableFileException(path, fault);
        }
        file?.Dispose();
        return null;
    }

    long PlayersInCopy()
    {
        try
        {
            return File.Exists(copy) ? PlayerDatabase.PlayersIn(copy, storageLock.Vfs) : 0;
        }
        catch (SqliteException fault)
        {
            tell($"{copy} cannot be read: {fault.Message}");
            return 0;
        }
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

    /// <summary>True if the copy lacks changes, and the last one was made some time ago.</summary>
    public bool IsCopyDue(DateTime now)
    {
        if (copiedAt == default)
            copiedAt = now;
        // The clock may have been set back.
        return Database.HasChanged && (now - copiedAt).Duration() >= BetweenCopies;
    }

    /// <summary>Copies the file, which takes some milliseconds.</summary>
    public void Keep(DateTime now)
    {
        copiedAt = now;
        Keep(Database);
    }

    /// <summary>Without space for the copy, the server goes on all the same.</summary>
    void Keep(PlayerDatabase file)
    {
        string beside = copy + ".new";
        try
        {
            File.Delete(beside);
            if (file.Players == 0)
                return;
            file.CopyTo(beside);
            using (var written = new FileStream(beside, FileMode.Open, FileAccess.ReadWrite))
                written.Flush(flushToDisk: true);
            File.Move(beside, copy, overwrite: true);
            file.HasChanged = false;
        }
        catch (Exception fault) when (fault is SqliteException or IOException or UnauthorizedAccessException)
        {
            tell($"{copy} cannot be written: {fault.Message}");
            File.Delete(beside);
        }
    }

    public void Dispose()
    {
        if (Database.HasChanged)
            Keep(Database);
        Database.Dispose();
        storageLock.Dispose();
    }
}
