/*
 * Checks the finished tables in one pass, after all rows have been added. Run first looks for
 * double keys, then follows the references between tables, then checks rewards and the targets of
 * skills. The checks read columns by reflection, driven by the lists in References. Lookups of
 * existing values go through Known, which remembers them, so no rows may be added once Run has
 * started.
 */
using System.Reflection;
using QV.MasterData;

namespace QV.World;

/// <summary>The rules that rows of different tables must keep. The first mistake stops the build and names the source line.</summary>
sealed class Checks(TableSet tables)
{
    /// <summary>
    /// The values of each column that was looked up, boxed as objects. Equality depends on the
    /// type: a boxed 5 matches the number 5 but not the text "5".
    /// </summary>
    readonly Dictionary<(string Table, string Column), HashSet<object>> known = [];

    public void Run()
    {
        foreach (var table in tables.All)
            Unique(table, [.. table.Entry.Key.Select(table.Column)]);
        // Columns that must be unique on their own, besides the key of their table.
        foreach (var (name, column) in References.Unique)
            Unique(tables[name], [tables[name].Column(column)]);
        foreach (var reference in References.All)
        foreach (var (column, isOptional) in reference.Columns)
            Resolve(tables[reference.Table], column, isOptional, reference);
        // A table takes part as soon as it has a RewardType column, and it must then have a
        // RewardId too.
        foreach (var table in tables.All.Where(table => table.Has("RewardType")))
            Rewards(table);
        SkillTargets(tables[nameof(CardSkillTargetMaster)]);
    }

    /// <summary>
    /// Checks that the simulation knows the target of each skill. Otherwise the match would fail when the skill is activated.
    /// </summary>
    static void SkillTargets(Table table)
    {
        foreach (var (row, source) in table.Rows)
            if (row is CardSkillTargetMaster { Target: var code } && !SkillTables.Targets.ContainsValue(code))
                throw table.Wrong(source, $"{code} is no target of a skill");
    }

    static void Unique(Table table, PropertyInfo[] key)
    {
        var first = new Dictionary<string, Line?>();
        foreach (var (row, source) in table.Rows)
        {
            // Joins the parts of a key into one text: the columns 12 and 3 give "12 3".
            string value = string.Join(" ", key.Select(column => column.GetValue(row)));
            if (first.TryGetValue(value, out var other))
                throw table.Wrong(
                    source,
                    $"{table.Name} has the {string.Join("+", key.Select(c => c.Name))} {value} twice, first at {other?.File}:{other?.Number}"
                );
            first.Add(value, source);
        }
    }

    void Resolve(Table table, string name, bool isOptional, Reference reference)
    {
        var column = table.Column(name);
        // A text column that refers to a number holds a list of ids with commas between them. With
        // equal types the value is compared as a whole.
        bool isList =
            column.PropertyType == typeof(string)
            && tables[reference.TargetTable].Column(reference.TargetColumn).PropertyType == typeof(int);
        foreach (var (row, source) in table.Rows)
        {
            var value = column.GetValue(row)!;
            // The "or" belongs to the pattern, so 0 and empty text are both skipped, but only in
            // an optional column. In a required one, 0 is looked up like other ids, and an empty
            // list fails in Ids.
            if (isOptional && value is 0 or "")
                continue;
            foreach (var id in isList ? Ids((string)value, table, source) : [value])
                if (!Known(reference.TargetTable, reference.TargetColumn).Contains(id))
                    throw table.Wrong(
                        source,
                        $"{name} of {table.Name} is {id}, which no {reference.TargetTable} has as {reference.TargetColumn}"
                    );
        }
    }

    /// <summary>Checks that each reward exists in the table for its kind.</summary>
    void Rewards(Table table)
    {
        var type = table.Column("RewardType");
        var id = table.Column("RewardId");
        // A reward fails if its kind has no table in References.RewardTables, or if that table has
        // no such Id.
        foreach (var (row, source) in table.Rows)
            if (
                !References.RewardTables.TryGetValue((int)type.GetValue(row)!, out var target)
                || !Known(target, "Id").Contains(id.GetValue(row)!)
            )
                throw table.Wrong(source, $"{table.Name} gives {id.GetValue(row)} of kind {type.GetValue(row)}, which does not exist");
    }

    HashSet<object> Known(string name, string column)
    {
        if (!known.TryGetValue((name, column), out var values))
        {
            var property = tables[name].Column(column);
            known[(name, column)] = values = [.. tables[name].Rows.Select(r => property.GetValue(r.Row)!)];
        }
        return values;
    }

    /// <summary>
    /// Runs lazily, so ids are checked from left to right: in "3,x" the 3 is looked up before x
    /// stops the build. Spaces around a number are accepted.
    /// </summary>
    static IEnumerable<object> Ids(string list, Table table, Line? source) =>
        list.Split(',')
            .Select(id =>
                int.TryParse(id, out int number) ? (object)number : throw table.Wrong(source, $"'{list}' in {table.Name} is no list of ids")
            );
}
