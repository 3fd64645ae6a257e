namespace QV.Utility;

public static class LotteryUtility
{
    /// <summary>Draws an index by its weight, and adds <paramref name="minValue"/>.</summary>
    public static int GetArrayNumberInWeight(int minValue, IReadOnlyList<int> weightList, Random? dice = null)
    {
        var places = weightList.Select(static (weight, place) => new { weight, place }).ToList();
        return minValue + (Lottery.Draw(places, static row => row.weight, dice ?? App.Current.Random)?.place ?? 0);
    }
}
