namespace QV.Utility;

/// <summary>
/// Picks by chance. The source of chance comes last; left out, it is the app's own, which no match uses: a match makes
/// its own from its seed, so that it can be played again.
/// </summary>
public static class EnumerableExtensions
{
    /// <summary>One element, each as likely as the others; none of an empty list. Takes one number from the source.</summary>
    public static T? RandomElementAt<T>(this IReadOnlyCollection<T>? source, Random? dice = null) =>
        source is { Count: > 0 } ? source.ElementAt((dice ?? App.Current.Random).Next(source.Count)) : default;

    /// <summary>So many different elements in the order in which they were drawn; a shorter list comes as it is.</summary>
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
}

public static class EnumRandom
{
    /// <summary>One of the declared values.</summary>
    public static T RandomEnumValue<T>(Random? dice = null)
        where T : struct, Enum => Enum.GetValues<T>().RandomElementAt(dice);
}
