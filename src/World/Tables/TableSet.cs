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

    /// <param name="source">The line that the row comes from, for messages about mistakes.</param>
    public void Add<T>(Line? source, T row)
        where T : class => tables[typeof(T)].Add(row, source);

    /// <summary>Adds a group of rewards to one of the tables for them.</summary>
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

    /// <summary>A reward's name as players see it, with the number if there are several.</summary>
    public string NameOf(Line source, Reward reward) => $"{Read(source, reward, "Name")}{(reward.Num > 1 ? $" ×{reward.Num}" : "")}";

    /// <summary>The description of a reward, or an empty text for kinds that have none.</summary>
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

    /// <summary>The next free id, for tables whose ids nothing refers to.</summary>
    public int Next<T>() => tables[typeof(T)].Rows.Count + 1;
}
