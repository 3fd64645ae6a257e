using System.Collections;
using System.Reflection;

namespace QV.LocalServer;

interface IRows
{
    /// <summary>All rows, in an array of their own type.</summary>
    Array All { get; }

    /// <summary>Returns the rows that differ from the stored ones, and counts them as stored.</summary>
    List<(UserBaseVO Row, StoredRow Stored)> TakeChanges(string now);
}

/// <summary>
/// One table of one owner. Rules change its rows directly; the changes are found by comparing the rows with their stored texts.
/// </summary>
sealed class Rows<T> : IRows, IReadOnlyList<T>
    where T : UserBaseVO
{
    /// <summary>The numbers that are -1 in a new record, which clients read as "not sent". Stored rows have 0 there.</summary>
    static readonly FieldInfo[] Unset =
    [
        .. typeof(T).GetFields().Where(field => field.GetValue(Activator.CreateInstance<T>()) is -1 or -1L),
    ];
    static readonly FieldInfo? Created = typeof(T).GetField("created_at");
    static readonly FieldInfo? Updated = typeof(T).GetField("updated_at");
    static readonly FieldInfo? Owner = typeof(T).GetField("user_id");

    /// <summary>The name of a player's table in requests; the server's own tables are named after their type.</summary>
    static readonly string Name = UserTable.All.FirstOrDefault(static table => table.Row == typeof(T))?.Name ?? typeof(T).Name;

    readonly bool isShared = UserTable.All.Any(static table => table.Row == typeof(T));
    readonly long owner;
    readonly List<T> rows;
    readonly Dictionary<int, string> stored = [];
    readonly HashSet<T> resent = [];
    int lastId;

    public Rows(PlayerDatabase file, long owner)
    {
        this.owner = owner;
        var texts = file.Read(owner, Name);
        // Rows from before a column was added lack it.
        rows = texts.ConvertAll(static text => Complete(WireJson.Read<T>(text)));
        for (int i = 0; i < texts.Count; i++)
            stored[rows[i].id] = texts[i];
        lastId = rows.Count > 0 ? rows[^1].id : 0;
    }

    public int Count => rows.Count;
    public T this[int index] => rows[index];
    public Array All => rows.ToArray();

    public List<T>.Enumerator GetEnumerator() => rows.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => rows.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => rows.GetEnumerator();

    public T? Find(Predicate<T> match) => rows.Find(match);

    /// <summary>Returns the matching row, or adds a new one.</summary>
    public T Find(Predicate<T> match, Func<T> make) => rows.Find(match) ?? Add(make());

    static T Complete(T row)
    {
        foreach (var field in Unset)
            if (field.GetValue(row) is -1 or -1L)
                field.SetValue(row, 0);
        return row;
    }

    /// <summary>Adds a row and gives it an id.</summary>
    public T Add(T row)
    {
        Complete(row);
        if (row.id <= 0)
            row.id = lastId + 1;
        lastId = Math.Max(lastId, row.id);
        Owner?.SetValue(row, Owner.FieldType == typeof(long) ? owner : (int)owner);
        rows.Add(row);
        return row;
    }

    /// <summary>Adds a row to the answer even if it has not changed.</summary>
    public void Resend(T row) => resent.Add(row);

    /// <summary>Deletes rows, except for the newest one: clients keep deleted rows, so its id must not be used again.</summary>
    public void Remove(Predicate<T> match) => rows.RemoveAll(row => match(row) && !(isShared && row.id == lastId));

    public List<(UserBaseVO, StoredRow)> TakeChanges(string now)
    {
        var changes = new List<(UserBaseVO, StoredRow)>();
        foreach (var row in rows)
        {
            if (stored.TryGetValue(row.id, out var before) && before == WireJson.Write(row) && !resent.Contains(row))
                continue;
            if (before == null)
                Created?.SetValue(row, now);
            Updated?.SetValue(row, now);
            string text = WireJson.Write(row);
            stored[row.id] = text;
            changes.Add((row, new(owner, Name, row.id, text)));
        }
        resent.Clear();
        if (stored.Count > rows.Count)
            foreach (int id in stored.Keys.Except(rows.ConvertAll(static row => row.id)).ToList())
            {
                stored.Remove(id);
                changes.Add((null!, new(owner, Name, id, null)));
            }
        return changes;
    }
}
