namespace QV.Utility;

/// <summary>
/// Random choices. By default they use the app's random numbers. A match passes its own, which are seeded, so that it can be repeated.
/// </summary>
public static class EnumerableExtensions
{
    /// <summary>A random element, or the default value for an empty list. Takes one random number.</summary>
    public static T? RandomElementAt<T>(this IReadOnlyCollection<T>? source, Random? dice = null) =>
        source is { Count: > 0 } ? source.ElementAt((dice ?? App.Current.Random).Next(source.Count)) : default;
}

public static class EnumRandom
{
    public static T RandomEnumValue<T>(Random? dice = null)
        where T : struct, Enum => Enum.GetValues<T>().RandomElementAt(dice);
}
