namespace QV.MatchReward;

/// <summary>Where league points stand among the class bounds, on a gauge in which every class is equally long.</summary>
/// <param name="ShownPoints">No more than the highest bound.</param>
/// <param name="PassedBounds">How many bounds lie below the points.</param>
/// <param name="Height">In classes from the foot of the gauge.</param>
public readonly record struct PointLadder(int ShownPoints, int PassedBounds, float Height)
{
    /// <param name="bounds">Rising; the first class begins at 0.</param>
    public static PointLadder Of(IReadOnlyList<int> bounds, int points)
    {
        int passed = bounds.TakeWhile(bound => bound < points).Count();
        if (passed == bounds.Count)
            return new(passed == 0 ? points : bounds[^1], passed, passed + 1);
        int lower = passed == 0 ? 0 : bounds[passed - 1];
        int upper = bounds[passed];
        return new(points, passed, passed + (upper == lower ? 1 : (float)(points - lower) / (upper - lower)));
    }
}
