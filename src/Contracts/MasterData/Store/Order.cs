/*
 * Defines how keys compare, as static methods that generic code calls through a type parameter,
 * without an instance. A result below, at or above zero means that a sorts before, with or after
 * b.
 */
namespace QV.MasterData;

/// <summary>The comparison for a type of key. It is used both for sorting and for searching.</summary>
public interface IOrder<TKey>
{
    static abstract int Compare(TKey a, TKey b);
}

public readonly struct IntOrder : IOrder<int>
{
    public static int Compare(int a, int b) => a.CompareTo(b);
}

public readonly struct BoolOrder : IOrder<bool>
{
    public static int Compare(bool a, bool b) => a.CompareTo(b);
}

public readonly struct TextOrder : IOrder<string>
{
    /// <summary>
    /// Compares character codes, so the order is the same under every culture.
    /// </summary>
    public static int Compare(string a, string b) => string.CompareOrdinal(a, b);
}

public readonly struct PairOrder<TA, TOrderA, TB, TOrderB> : IOrder<(TA, TB)>
    where TOrderA : IOrder<TA>
    where TOrderB : IOrder<TB>
{
    /// <summary>
    /// The second part decides only when the first is equal: (1, 9) comes before (2, 0).
    /// </summary>
    public static int Compare((TA, TB) a, (TA, TB) b) =>
        TOrderA.Compare(a.Item1, b.Item1) is not 0 and var first ? first : TOrderB.Compare(a.Item2, b.Item2);
}
