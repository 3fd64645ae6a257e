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

    readonly SqliteConnection connection;
    readonly SqliteCommand read;
    readonly SqliteCommand put;
    readonly SqliteCommand drop;

    public PlayerDatabase(string path)
    {
        const int denied = 3;
        const int busy = 5;
        const int locked = 6;
        const int readOnly = 8;
        const int ioError = 10;
        const int cannotOpen = 14;
        const int diskFull = unchecked((int)0x80070070);
        // Wait when another run of the game is still closing the file.
        connection = new(
            new SqliteConnectionStringBuilder
            {
                DataSource = path,
                Pooling = false,
                DefaultTimeout = 2,
            }.ToString()
        );
        try
        {
            connection.Open();
            // Rows are kept in memory, so no other process may change them.
            Run("PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL");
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
                denied or readOnly or cannotOpen => new UnauthorizedAccessException($"{path} cannot be written", fault),
                ioError when !IsDamage(fault) => new IOException($"{path} cannot be opened: {fault.Message}", fault),
                _ => fault,
            };
        }
        read = Prepare("SELECT id, text FROM rows WHERE owner = $owner AND name = $name ORDER BY id", "$owner", "$name");
        put = Prepare("INSERT OR REPLACE INTO rows VALUES ($owner, $name, $id, $text)", "$owner", "$name", "$id", "$text");
        drop = Prepare("DELETE FROM rows WHERE owner = $owner AND name = $name AND id = $id", "$owner", "$name", "$id");
    }

    /// <summary>True when the file is damaged, or the disk cannot read it.</summary>
    public static bool IsDamage(SqliteException fault)
    {
        const int damaged = 11;
        const int noDatabase = 26;
        const int cannotRead = 266;
        const int damagedStorage = 8458;
        return fault.SqliteErrorCode is damaged or noDatabase || fault.SqliteExtendedErrorCode is cannotRead or damagedStorage;
    }

    /// <summary>True when the database is intact and every row is valid JSON.</summary>
    public bool IsWhole => Ask("PRAGMA quick_check(1)") is "ok" && Ask("SELECT count(*) FROM rows WHERE NOT json_valid(text)") is 0L;

    public bool IsEmpty => Ask("SELECT count(*) FROM (SELECT 1 FROM rows LIMIT 1)") is 0L;

    public void CopyTo(string file)
    {
        using var command = connection.CreateCommand();
        command.CommandText = "VACUUM INTO $file";
        command.Parameters.AddWithValue("$file", file);
        command.ExecuteNonQuery();
    }

    object? Ask(string text)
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
    }

    public void Dispose()
    {
        foreach (var command in (SqliteCommand[])[read, put, drop])
            command.Dispose();
        connection.Dispose();
    }
}
