namespace QV.Utility;

public static class LotteryUtility
{
    /// <summary>Draws a place of the list by its weight and counts it from the lowest value.</summary>
    public static int GetArrayNumberInWeight(int minValue, IReadOnlyList<int> weightList, Random? dice = null)
    {
        var places = weightList.Select(static (weight, place) => new { weight, place }).ToList();
        return minValue + (Lottery.Draw(places, static row => row.weight, dice ?? App.Current.Random)?.place ?? 0);
    }
}
