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
}

public static class EnumRandom
{
    /// <summary>One of the declared values.</summary>
    public static T RandomEnumValue<T>(Random? dice = null)
        where T : struct, Enum => Enum.GetValues<T>().RandomElementAt(dice);
}
