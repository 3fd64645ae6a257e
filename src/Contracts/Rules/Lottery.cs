namespace QV.Rules;

/// <summary>Draws by weight.</summary>
public static class Lottery
{
    /// <summary>One of the rows, each as often as its weight says; null when nothing can be drawn.</summary>
    public static T? Draw<T>(IReadOnlyCollection<T> rows, Func<T, int> weight, Random random)
        where T : class
    {
        long total = rows.Sum(row => (long)Math.Max(0, weight(row)));
        if (total == 0)
            return null;
        long drawn = random.NextInt64(total);
        return rows.First(row => (drawn -= Math.Max(0, weight(row))) < 0);
    }

    /// <summary>True in so many of a hundred cases.</summary>
    public static bool Hits(int percent, Random random) => random.Next(100) < percent;
}
