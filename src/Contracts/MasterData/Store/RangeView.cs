/*
 * Presents part of an array as a read-only list, forwards or backwards. The view keeps the array
 * and two inclusive bounds, and the indexer translates a position in the view into one in the
 * array. Enumeration goes through the same indexer. An empty view is the default value, without an
 * array.
 */
using System.Collections;

namespace QV.MasterData;

/// <summary>A range of a sorted array in either direction, without a copy.</summary>
public readonly struct RangeView<T> : IReadOnlyList<T>
{
    readonly T[]? rows;
    readonly int left;
    readonly int right;
    readonly bool ascending;

    public RangeView(T[] rows, int left, int right, bool ascending)
    {
        // Returning here leaves all fields at their defaults, so every empty view equals Empty and
        // has null rows.
        if (rows.Length == 0 || left > right)
            return;
        this.rows = rows;
        this.left = left;
        this.right = right;
        this.ascending = ascending;
    }

    public static RangeView<T> Empty => default;

    public int Count => rows == null ? 0 : right - left + 1;
    /// <summary>
    /// A position in the array, not in the view. Descending views start at the right bound; empty
    /// ones give 0.
    /// </summary>
    public int FirstIndex => ascending ? left : right;
    public int LastIndex => ascending ? right : left;
    public T First => this[0];
    public T Last => this[Count - 1];
    public RangeView<T> Reverse => rows == null ? default : new(rows, left, right, !ascending);

    public T this[int index]
    {
        get
        {
            if (rows == null)
                throw new ArgumentOutOfRangeException(nameof(index), "view is empty");
            if (index < 0)
                throw new ArgumentOutOfRangeException(nameof(index), "index < 0");
            if (index >= Count)
                throw new ArgumentOutOfRangeException(nameof(index), "count <= index");
            // With bounds 2 and 5, index 1 is row 3 ascending and row 4 descending.
            return rows[ascending ? left + index : right - index];
        }
    }

    /// <summary>
    /// Being a struct, it lets foreach run without an allocation; the interface versions below box
    /// it.
    /// </summary>
    public Enumerator GetEnumerator() => new(this);

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Enumerator(RangeView<T> view) : IEnumerator<T>
    {
        int at = -1;

        public readonly T Current => view[at];
        readonly object? IEnumerator.Current => Current;

        /// <summary>
        /// Starts at -1, so MoveNext must come before Current.
        /// </summary>
        public bool MoveNext() => ++at < view.Count;

        public void Reset() => at = -1;

        public readonly void Dispose() { }
    }
}
