namespace QV.Extensions;

/// <summary>Converts numbers, flags and paths.</summary>
public static class ValueExtensions
{
    public static bool ToBool(this int n) => n > 0;

    public static int ToInt(this bool flag) => flag ? 1 : 0;

    public static int ComparisonMaxToValue(this int val, int max) => Math.Min(val, max);

    public static string ConvertSeparatorToHostFormat(this string text) => text.Replace('\\', '/');
}
