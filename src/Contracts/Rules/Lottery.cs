namespace QV.Rules;

/// <summary>Random draws by weight.</summary>
public static class Lottery
{
    /// <summary>Draws one of the rows; null when no row has a weight. Negative weights count as 0.</summary>
    public static T? Draw<T>(IReadOnlyList<T> rows, Func<T, int> weight, Random dice)
        where T : class
    {
        long sum = rows.Sum(row => (long)Math.Max(weight(row), 0));
        if (sum == 0)
            return null;
        long drawn = dice.NextInt64(sum);
        return rows.First(row => (drawn -= Math.Max(weight(row), 0)) < 0);
    }

    /// <summary>The probability of each row. The sum is 1.</summary>
    public static IReadOnlyList<(T Row, double Chance)> Chances<T>(IReadOnlyList<T> rows, Func<T, int> weight)
    {
        double sum = rows.Sum(row => (double)Math.Max(weight(row), 0));
        return [.. rows.Select(row => (row, sum > 0 ? Math.Max(weight(row), 0) / sum : 0))];
    }

    /// <summary>Returns true with a probability of <paramref name="percent"/> percent.</summary>
    public static bool Hits(int percent, Random dice) => dice.Next(100) < percent;
}
