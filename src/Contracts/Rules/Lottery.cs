namespace QV.Rules;

/// <summary>Draws by weight.</summary>
public static class Lottery
{
    /// <summary>One of the rows; none when no row weighs anything. Rows below zero count as zero.</summary>
    public static T? Draw<T>(IReadOnlyList<T> rows, Func<T, int> weight, Random dice)
        where T : class
    {
        long sum = rows.Sum(row => (long)Math.Max(weight(row), 0));
        if (sum == 0)
            return null;
        long drawn = dice.NextInt64(sum);
        return rows.First(row => (drawn -= Math.Max(weight(row), 0)) < 0);
    }

    /// <summary>Each row's chance, which adds up to 1.</summary>
    public static IReadOnlyList<(T Row, double Chance)> Chances<T>(IReadOnlyList<T> rows, Func<T, int> weight)
    {
        double sum = rows.Sum(row => (double)Math.Max(weight(row), 0));
        return [.. rows.Select(row => (row, sum > 0 ? Math.Max(weight(row), 0) / sum : 0))];
    }

    /// <summary>True in so many of a hundred cases.</summary>
    public static bool Hits(int percent, Random dice) => dice.Next(100) < percent;
}
