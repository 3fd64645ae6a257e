namespace QV.Rules;

/// <summary>Stamina comes back by itself, one point after the other, up to a limit. Above it, it only shrinks.</summary>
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
