using System.Collections;

namespace Engine;

/// <summary>
/// A list whose values are read in place. The framework's list copies each value, and for value types from other assemblies its code is
/// compiled at run time, so that the first hundred frames would run unoptimised.
/// </summary>
public sealed class Series<T>(int room = 16) : IReadOnlyList<T>
    where T : struct
{
    T[] items = new T[Math.Max(room, 1)];

    public int Count { get; private set; }

    public ref T this[int index]
    {
        get
        {
            if ((uint)index >= (uint)Count)
                throw new ArgumentOutOfRangeException(nameof(index));
            return ref items[index];
        }
    }

    T IReadOnlyList<T>.this[int index] => this[index];

    public void Add(in T item)
    {
        if (Count == items.Length)
        {
            var larger = new T[Count * 2];
            Array.Copy(items, larger, Count);
            items = larger;
        }
        items[Count++] = item;
    }

    /// <summary>Keeps only the first elements. The others are cleared, so that they do not keep textures alive.</summary>
    public void Shorten(int count)
    {
        Array.Clear(items, count, Count - count);
        Count = count;
    }

    public void Clear() => Shorten(0);

    public void CopyTo(T[] other) => Array.Copy(items, other, Count);

    public IEnumerator<T> GetEnumerator()
    {
        for (int i = 0; i < Count; i++)
            yield return items[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
