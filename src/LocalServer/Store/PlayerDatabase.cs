using Microsoft.Data.Sqlite;

namespace QV.LocalServer;

/// <summary>A row as it is stored. Without a text, the row is deleted.</summary>
readonly record struct StoredRow(long Owner, string Table, int Id, string? Text);

/// <summary>
/// The database with the data of all players. A row is stored as JSON under its owner, table and id. The data are on the disk when <see
/// cref="Write"/> returns.
/// </summary>
sealed class PlayerDatabase : IDisposable
{
    /// <summary>SQLite's error code for a full disk.</summary>
    public const int Full = 13;

    const string CountPlayers = $"SELECT count(*) FROM rows WHERE owner = 0 AND name = '{nameof(Account)}'";

    readonly SqliteConnection connection;
    readonly SqliteCommand read;
    readonly SqliteCommand put;
    readonly SqliteCommand drop;

    /// <param name="vfs">SQLite's layer for files; null for the usual one.</param>
    public PlayerDatabase(string path, string? vfs = null)
    {
        const int denied = 3;
        const int busy = 5;
        const int locked = 6;
        const int readOnly = 8;
        const int ioError = 10;
        const int cannotOpen = 14;
        const int diskFull = unchecked((int)0x80070070);
        connection = Connect(path, vfs, SqliteOpenMode.ReadWriteCreate);
        try
        {
            connection.Open();
            // Rows are kept in memory, so no other process may change them.
            Run("PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL");
            // Each change reaches the file itself at once, so that a journal that gets lost takes nothing with it.
            Run("PRAGMA wal_autocheckpoint = 1");
            Run(
                "CREATE TABLE IF NOT EXISTS rows (owner INTEGER, name TEXT, id INTEGER, text TEXT NOT NULL, PRIMARY KEY (owner, name, id)) WITHOUT ROWID"
            );
        }
        catch (SqliteException fault)
        {
            connection.Dispose();
            throw fault.SqliteErrorCode switch
            {
                busy or locked => (Exception)new DataInUseException(Path.GetDirectoryName(path)!, fault),
                Full => new IOException($"There is no space left for {path}", diskFull),
                denied or readOnly or cannotOpen when !File.Exists(path) => new UnauthorizedAccessException(
                    $"{path} cannot be written",
                    fault
                ),
                denied or readOnly or cannotOpen or ioError => new UnreadableFileException(path, fault),
                _ => fault,
            };
        }
        read = Prepare("SELECT id, text FROM rows WHERE owner = $owner AND name = $name ORDER BY id", "$owner", "$name");
        put = Prepare("INSERT OR REPLACE INTO rows VALUES ($owner, $name, $id, $text)", "$owner", "$name", "$id", "$text");
        drop = Prepare("DELETE FROM rows WHERE owner = $owner AND name = $name AND id = $id", "$owner", "$name", "$id");
    }

    static SqliteConnection Connect(string path, string? vfs, SqliteOpenMode mode) =>
        new(
            new SqliteConnectionStringBuilder
            {
                DataSource = path,
                Vfs = vfs,
                Mode = mode,
                Pooling = false,
                DefaultTimeout = 2,
            }.ToString()
        );

    /// <summary>True when the content is damaged. A disk that cannot read it at the moment is something else.</summary>
    public static bool IsDamage(SqliteException fault)
    {
        const int damaged = 11;
        const int noDatabase = 26;
        return fault.SqliteErrorCode is damaged or noDatabase;
    }

    /// <summary>True when the database is intact and every row is valid JSON.</summary>
    public bool IsWhole
    {
        get
        {
            // Rows come first: the check below would count a page that the disk does not return as damage.
            bool isReadable = Ask("SELECT count(*) FROM rows WHERE NOT json_valid(text)") is 0L;
            return isReadable && Ask("PRAGMA quick_check(1)") is "ok";
        }
    }

    /// <summary>How many accounts there are.</summary>
    public long Players => (long)Ask(CountPlayers)!;

    /// <summary>The same for a file that is not in use, and stays as it is.</summary>
    public static long PlayersIn(string path, string? vfs)
    {
        using var file = Connect(path, vfs, SqliteOpenMode.ReadOnly);
        file.Open();
        return (long)Ask(file, CountPlayers)!;
    }

    /// <summary>True when rows were written since it was last set to false.</summary>
    public bool HasChanged { get; set; }

    public void CopyTo(string file)
    {
        using var command = connection.CreateCommand();
        command.CommandText = "VACUUM INTO $file";
        command.Parameters.AddWithValue("$file", file);
        command.ExecuteNonQuery();
    }

    object? Ask(string text) => Ask(connection, text);

    static object? Ask(SqliteConnection connection, string text)
    {
        using var command = connection.CreateCommand();
        command.CommandText = text;
        return command.ExecuteScalar();
    }

    void Run(string text)
    {
        using var command = connection.CreateCommand();
        command.CommandText = text;
        command.ExecuteNonQuery();
    }

    SqliteCommand Prepare(string text, params string[] names)
    {
        var command = connection.CreateCommand();
        command.CommandText = text;
        foreach (string name in names)
            command.Parameters.Add(new(name, null));
        return command;
    }

    static SqliteCommand With(SqliteCommand command, params ReadOnlySpan<object> values)
    {
        for (int i = 0; i < values.Length; i++)
            command.Parameters[i].Value = values[i];
        return command;
    }

    public List<string> Read(long owner, string table)
    {
        var rows = new List<string>();
        using var reader = With(read, owner, table).ExecuteReader();
        while (reader.Read())
            rows.Add(reader.GetString(1));
        return rows;
    }

    /// <summary>Writes all rows or none.</summary>
    public void Write(IReadOnlyList<StoredRow> rows)
    {
        using var transaction = connection.BeginTransaction();
        foreach (var command in (SqliteCommand[])[put, drop])
            command.Transaction = transaction;
        foreach (var row in rows)
            _ =
                row.Text == null
                    ? With(drop, row.Owner, row.Table, row.Id).ExecuteNonQuery()
                    : With(put, row.Owner, row.Table, row.Id, row.Text).ExecuteNonQuery();
        transaction.Commit();
        HasChanged = true;
    }

    public void Dispose()
    {
        foreach (var command in (SqliteCommand[])[read, put, drop])
            command.Dispose();
        connection.Dispose();
    }
}
