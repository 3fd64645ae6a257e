namespace QV.Utility;

/// <summary>Takes random, first or last elements out of lists.</summary>
public static class ListExtension
{
    /// <summary>
    /// Draws this many different elements at random. A shorter list is returned unchanged. The default for <paramref name="dice"/> is the
    /// app's random numbers.
    /// </summary>
    public static IReadOnlyList<T> GetRandom<T>(this IReadOnlyList<T> list, int num, Random? dice = null)
    {
        if (list.Count < num)
            return list;
        dice ??= App.Current.Random;
        var rest = Enumerable.Range(0, list.Count).ToList();
        var drawn = new T[num];
        for (int i = 0; i < num; i++)
        {
            int place = dice.Next(rest.Count);
            drawn[i] = list[rest[place]];
            rest.RemoveAt(place);
        }
        return drawn;
    }

    /// <summary>Removes and returns the first element; the type's default value for an empty list.</summary>
    public static T? PopFirst<T>(this List<T> list) => Pop(list, 0);

    public static T? PopLast<T>(this List<T> list) => Pop(list, list.Count - 1);

    static T? Pop<T>(List<T> list, int index)
    {
        if (ListTryValueUtility.IsIndexOutOfListRange(list, index))
            return default;
        var value = list[index];
        list.RemoveAt(index);
        return value;
    }
}
