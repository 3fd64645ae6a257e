namespace Performances.Serialize;

public record KeyAndValue<TKey, TValue>(TKey Key, TValue Value);

/// <summary>A lookup table that is written as a list of rows. No key may be there twice.</summary>
public abstract class TableBase<TKey, TValue, TRow>(List<TRow> list)
    where TKey : notnull
    where TRow : KeyAndValue<TKey, TValue>
{
    IReadOnlyDictionary<TKey, TValue>? table;

    public List<TRow> GetList() => list;

    /// <summary>Rows that are added after the first call are not seen.</summary>
    public IReadOnlyDictionary<TKey, TValue> GetTable() => table ??= ConvertListToDictionary(list);

    public static Dictionary<TKey, TValue> ConvertListToDictionary(IEnumerable<TRow> list) =>
        list.ToDictionary(static row => row.Key, static row => row.Value);
}
