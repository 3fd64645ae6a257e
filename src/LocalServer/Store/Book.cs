namespace QV.LocalServer;

/// <summary>
/// The rows in use, by owner. Owner 0 is the server itself. Tables are read once and stay until a call fails; only those
/// that a call opened are searched for changes.
/// </summary>
sealed class Book(WorldFile file)
{
    readonly Dictionary<(long Owner, Type Row), IRows> tables = [];
    readonly HashSet<IRows> open = [];

    public Rows<T> Open<T>(long owner)
        where T : UserBaseVO
    {
        var rows = Look<T>(owner);
        open.Add(rows);
        return rows;
    }

    /// <summary>For readers only: changes would stay unnoticed.</summary>
    public Rows<T> Look<T>(long owner)
        where T : UserBaseVO => (Rows<T>)Look(owner, typeof(T));

    public IRows Look(long owner, Type row)
    {
        if (!tables.TryGetValue((owner, row), out var rows))
            tables[(owner, row)] = rows = (IRows)Activator.CreateInstance(typeof(Rows<>).MakeGenericType(row), file, owner)!;
        return rows;
    }

    /// <summary>Writes what changed, and tells it.</summary>
    public List<UserBaseVO> Close(long player, string now)
    {
        var changes = open.SelectMany(rows => rows.TakeChanges(now)).ToList();
        if (changes.Count > 0)
            file.Write(changes.ConvertAll(static change => change.Stored));
        open.Clear();
        return [.. changes.Where(change => change.Row != null && change.Stored.Owner == player).Select(static change => change.Row)];
    }

    /// <summary>Drops what a failed call has done.</summary>
    public void Forget()
    {
        foreach (var key in tables.Where(table => open.Contains(table.Value)).Select(static table => table.Key).ToList())
            tables.Remove(key);
        open.Clear();
    }
}
