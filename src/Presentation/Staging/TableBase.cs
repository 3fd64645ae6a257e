namespace Performances.Serialize;

public record KeyAndValue<TKey, TValue>(TKey Key, TValue Value);

/// <summary>A lookup table that is written as a list of rows. Keys must be unique.</summary>
public abstract class TableBase<TKey, TValue, TRow>(List<TRow> list)
    where TKey : notnull
    where TRow : KeyAndValue<TKey, TValue>
{
    IReadOnlyDictionary<TKey, TValue>? table;

    public List<TRow> GetList() => list;

    /// <summary>Rows that are added after the first call are missing.</summary>
    public IReadOnlyDictionary<TKey, TValue> GetTable() => table ??= ConvertListToDictionary(list);

    public static Dictionary<TKey, TValue> ConvertListToDictionary(IEnumerable<TRow> list) =>
        list.ToDictionary(static row => row.Key, static row => row.Value);
}
