namespace QV.LocalServer;

/// <summary>
/// The tables in memory, by owner. Owner 0 is the server itself. Tables are read once and kept until a call fails. Only those that a call
/// has opened are searched for changes.
/// </summary>
sealed class TableCache(PlayerDatabase file)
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

    /// <summary>Returns a table for reading only. Changes to it are not stored.</summary>
    public Rows<T> Look<T>(long owner)
        where T : UserBaseVO => (Rows<T>)Look(owner, typeof(T));

    public IRows Look(long owner, Type row)
    {
        if (!tables.TryGetValue((owner, row), out var rows))
            tables[(owner, row)] = rows = (IRows)Activator.CreateInstance(typeof(Rows<>).MakeGenericType(row), file, owner)!;
        return rows;
    }

    /// <summary>Stores all changes, and returns the changed rows of a player.</summary>
    public List<UserBaseVO> Close(long player, string now)
    {
        var changes = open.SelectMany(rows => rows.TakeChanges(now)).ToList();
        if (changes.Count > 0)
            file.Write(changes.ConvertAll(static change => change.Stored));
        open.Clear();
        return [.. changes.Where(change => change.Row != null && change.Stored.Owner == player).Select(static change => change.Row)];
    }

    /// <summary>Discards the changes of a failed call.</summary>
    public void Forget()
    {
        foreach (var key in tables.Where(table => open.Contains(table.Value)).Select(static table => table.Key).ToList())
            tables.Remove(key);
        open.Clear();
    }
}
