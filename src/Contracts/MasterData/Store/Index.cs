namespace QV.MasterData;

/// <summary>Rows sorted by one key, with binary searches. The keys have an array of their own, which makes the searches faster.</summary>
public sealed class Index<TRow, TKey, TOrder>
    where TRow : class
    where TOrder : IOrder<TKey>
{
    readonly TRow[] rows;
    readonly TKey[] keys;

    /// <param name="rows">Sorted by their keys; <see cref="Sort"/> does that.</param>
    public Index(TRow[] rows, Func<TRow, TKey> key)
        : this(rows, Array.ConvertAll(rows, row => key(row))) { }

    Index(TRow[] rows, TKey[] keys)
    {
        this.rows = rows;
        this.keys = keys;
    }

    public TRow[] Rows => rows;
    public RangeView<TRow> All => new(rows, 0, rows.Length - 1, true);

    /// <summary>Sorts a copy of the rows. Those with equal keys keep their order.</summary>
    public static Index<TRow, TKey, TOrder> Sort(IEnumerable<TRow> rows, Func<TRow, TKey> key)
    {
        var given = rows.ToArray();
        var keys = Array.ConvertAll(given, row => key(row));
        bool isSorted = true;
        for (int i = 1; i < keys.Length && isSorted; i++)
            isSorted = TOrder.Compare(keys[i - 1], keys[i]) <= 0;
        if (isSorted)
            return new(given, keys);
        var places = new int[given.Length];
        for (int i = 0; i < places.Length; i++)
            places[i] = i;
        Array.Sort(places, (a, b) => TOrder.Compare(keys[a], keys[b]) is not 0 and var order ? order : a - b);
        return new(Array.ConvertAll(places, place => given[place]), Array.ConvertAll(places, place => keys[place]));
    }

    public TRow? Find(TKey searched)
    {
        int low = 0;
        int high = rows.Length - 1;
        while (low <= high)
        {
            int middle = (low + high) >>> 1;
            int order = TOrder.Compare(keys[middle], searched);
            if (order == 0)
                return rows[middle];
            if (order < 0)
                low = middle + 1;
            else
                high = middle - 1;
        }
        return null;
    }

    /// <summary>The row with the key, or the nearest one below or above it. Beyond the ends, it is the first or last row.</summary>
    public TRow? FindClosest(TKey searched, bool selectLower) => rows.Length == 0 ? null : rows[Closest(searched, selectLower)];

    /// <summary>If the whole range is beyond the keys, the result is the first or last row.</summary>
    public RangeView<TRow> FindRange(TKey min, TKey max, bool ascendant) =>
        rows.Length == 0 ? default : new(rows, Closest(min, selectLower: false), Closest(max, selectLower: true), ascendant);

    public RangeView<TRow> FindGroup(TKey searched)
    {
        int first = Bound(searched, 0);
        int end = Bound(searched, 1);
        return new(rows, first, end - 1, true);
    }

    public RangeView<TRow> FindClosestGroup(TKey searched, bool selectLower) =>
        rows.Length == 0 ? default : FindGroup(keys[Closest(searched, selectLower)]);

    public RangeView<TRow> FindGroupRange(TKey min, TKey max, bool ascendant) =>
        rows.Length == 0
            ? default
            : new(
                rows,
                FindClosestGroup(min, selectLower: false).FirstIndex,
                FindClosestGroup(max, selectLower: true).LastIndex,
                ascendant
            );

    int Closest(TKey searched, bool selectLower)
    {
        int low = -1;
        int high = rows.Length;
        while (high - low >= 2)
        {
            int middle = low + (high - low) / 2;
            int order = TOrder.Compare(keys[middle], searched);
            if (order == 0)
                return middle;
            if (order > 0)
                high = middle;
            else
                low = middle;
        }
        return selectLower ? Math.Max(low, 0) : Math.Min(high, rows.Length - 1);
    }

    /// <summary>The first index whose key is not smaller (0) or is greater (1) than the searched one.</summary>
    int Bound(TKey searched, int above)
    {
        int low = 0;
        int high = rows.Length;
        while (low < high)
        {
            int middle = (low + high) >>> 1;
            if (TOrder.Compare(keys[middle], searched) < above)
                low = middle + 1;
            else
                high = middle;
        }
        return low;
    }
}

/// <summary>The rows of a master table, sorted by their key. They are never changed.</summary>
public abstract class MasterTable<TRow>(TRow[] rows)
    where TRow : class
{
    /// <summary>The array of all rows, for code that enumerates them.</summary>
    public TRow[] Rows => rows;
    public int Count => rows.Length;
    public RangeView<TRow> All => new(rows, 0, rows.Length - 1, true);
}
