namespace QV.Utility;

public static class LotteryUtility
{
    /// <summary>Draws a place of the list by its weight and counts it from the lowest value.</summary>
    public static int GetArrayNumberInWeight(int minValue, IReadOnlyList<int> weightList, Random? dice = null)
    {
        int drawn = (dice ?? App.Current.Random).Next(Math.Max(weightList.Sum(), 1));
        for (int i = 0; i < weightList.Count; i++)
            if ((drawn -= weightList[i]) < 0)
                return minValue + i;
        return minValue;
    }
}
