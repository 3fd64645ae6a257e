namespace QV;

public static class SequenceExtensions
{
    public static void Foreach<T>(this IEnumerable<T> sequence, Action<T> action)
    {
        foreach (var element in sequence)
            action(element);
    }

    /// <summary>The elements in random order, which changes at each enumeration. It does not depend on any seed.</summary>
    public static IEnumerable<T> Shuffle<T>(this IEnumerable<T> sequence) => sequence.OrderBy(static _ => Guid.NewGuid());
}
