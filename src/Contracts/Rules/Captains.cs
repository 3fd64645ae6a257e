namespace QV.Rules;

/// <summary>Who leads each school, and so greets a new manager.</summary>
public static class Captains
{
    static readonly int[] People = [3, 7, 13, 19, 24];

    /// <param name="school">From 1.</param>
    public static int Of(int school) => People[school - 1];
}
