using Microsoft.Data.Sqlite;

namespace QV.LocalServer;

/// <param name="CopyFrom">When the copy was made that has taken the place of the damaged file. Without one, players begin anew.</param>
public sealed record DataLoss(DateTime? CopyFrom);

/// <summary>
/// Opens the file with everything that players have, and keeps a copy of it at each good start. A damaged file is set aside, since
/// somebody may still be able to read it, and the copy takes its place.
/// </summary>
sealed class PlayersFile(string path, Action<string> tell)
{
    readonly string copy = path + ".copy";

    public DataLoss? Loss { get; private set; }

    /// <summary>This run began without a copy, since there was nothing to copy.</summary>
    bool isFirst;

    public WorldFile Open()
    {
        var file = OpenGood();
        isFirst = !File.Exists(copy);
        return file;
    }

    WorldFile OpenGood()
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

    /// <summary>Null for a damaged file.</summary>
    WorldFile? TryOpen()
    {
        WorldFile? file = null;
        try
        {
            file = new(path);
            if (file.IsWhole)
                return file;
            tell($"{path} is damaged");
        }
        catch (SqliteException fault) when (WorldFile.IsDamage(fault))
        {
            tell($"{path} is damaged: {fault.Message}");
        }
        file?.Dispose();
        return null;
    }

    /// <summary>The journal goes with its file: it would be played into the next one.</summary>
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
    public void KeepFirst(WorldFile file)
    {
        if (!File.Exists(copy))
            Keep(file);
    }

    /// <summary>The copy from the middle of the first run makes way for a whole one.</summary>
    public void End(WorldFile file)
    {
        if (isFirst)
            Keep(file);
    }

    /// <summary>A start without room for a copy is as good as any other.</summary>
    void Keep(WorldFile file)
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
