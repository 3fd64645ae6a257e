using QV.MasterData;

namespace QV.World;

/// <summary>All master tables while the world is built.</summary>
public sealed class TableSet
{
    readonly Dictionary<Type, Table> tables = MasterTables.All.ToDictionary(entry => entry.Row, entry => new Table(entry));

    public IEnumerable<Table> All => tables.Values;

    public Table this[Type row] => tables[row];

    public Table this[string name] =>
        tables.Values.FirstOrDefault(table => table.Name == name) ?? throw new ArgumentException($"There is no master table {name}");

    /// <param name="source">The line that the row comes from; a mistake in the row is reported there.</param>
    public void Add<T>(Line? source, T row)
        where T : class => tables[typeof(T)].Add(row, source);

    public IEnumerable<T> Rows<T>() => tables[typeof(T)].Rows.Select(r => (T)r.Row);

    /// <summary>The next free id of a table whose ids nobody remembers.</summary>
    public int Next<T>() => tables[typeof(T)].Rows.Count + 1;
}
