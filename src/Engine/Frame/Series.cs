using System.Collections;

namespace Engine;

/// <summary>
/// A list of values that are read in place. The framework's list copies each value, and its code for values of our own is
/// compiled only while the game runs: the first hundred frames would be drawn with slow code.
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

    /// <summary>Keeps the first ones. What goes must not keep its textures alive.</summary>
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
