namespace QV;

public static class SequenceExtensions
{
    public static void Foreach<T>(this IEnumerable<T> sequence, Action<T> action)
    {
        foreach (var element in sequence)
            action(element);
    }

    /// <summary>The same elements in an order that is drawn anew at each walk, whatever seeds are in use.</summary>
    public static IEnumerable<T> Shuffle<T>(this IEnumerable<T> sequence) => sequence.OrderBy(static _ => Guid.NewGuid());
}
