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

    /// <summary>Adds a group to one of the many tables whose rows are rewards.</summary>
    public void AddRewards<T>(Line? source, int group, IEnumerable<Reward> rewards)
        where T : class, new()
    {
        var table = tables[typeof(T)];
        foreach (var reward in rewards)
        {
            var row = new T();
            table.Column("Id").SetValue(row, Next<T>());
            table.Column("GroupId").SetValue(row, group);
            table.Column("RewardType").SetValue(row, reward.Type);
            table.Column("RewardId").SetValue(row, reward.Id);
            table.Column("RewardNum").SetValue(row, reward.Num);
            table.Add(row, source);
        }
    }

    /// <summary>What players read for a reward: its name, and how many when there are several.</summary>
    public string NameOf(Line source, Reward reward) => $"{Read(source, reward, "Name")}{(reward.Num > 1 ? $" ×{reward.Num}" : "")}";

    /// <summary>What a reward is about. A card speaks for itself; clothes need no words.</summary>
    public string TextOf(Line source, Reward reward)
    {
        var table = this[References.RewardTables[reward.Type]];
        var column = new[] { "Description", "AppearanceComment" }.FirstOrDefault(table.Has);
        return column == null ? "" : Read(source, reward, column);
    }

    string Read(Line source, Reward reward, string column)
    {
        var table = this[References.RewardTables[reward.Type]];
        var id = table.Column("Id");
        var row =
            table.Rows.FirstOrDefault(r => reward.Id.Equals(id.GetValue(r.Row))).Row
            ?? throw source.Wrong($"there is no {table.Name} {reward.Id}");
        return (string)table.Column(column).GetValue(row)!;
    }

    public IEnumerable<T> Rows<T>() => tables[typeof(T)].Rows.Select(r => (T)r.Row);

    /// <summary>The next free id of a table whose ids nobody remembers.</summary>
    public int Next<T>() => tables[typeof(T)].Rows.Count + 1;
}
