namespace QV.Rules;

/// <summary>Calculates the recovery of stamina: one point after another up to a limit. Above the limit it does not recover.</summary>
public static class Stamina
{
    public static int At(DateTime now, int value, DateTime since, int secondsForOne, int limit)
    {
        if (value >= limit)
            return value;
        float regained = (float)(now - since).TotalSeconds / secondsForOne;
        return (int)Math.Min(value + (double)Math.Max(0, regained), limit);
    }
}
