/*
 * Small conversions without state; numbers for labels are formatted independently of the system's
 * language.
 */
using System.Globalization;

namespace QV.Extensions;

/// <summary>Converts and shows numbers, flags and texts.</summary>
public static class ValueExtensions
{
    /// <summary>
    /// Negative numbers give false, like zero.
    /// </summary>
    public static bool ToBool(this int n) => n > 0;

    public static int ToInt(this bool flag) => flag ? 1 : 0;

    /// <summary>
    /// Limits upwards only: 12 with a max of 10 gives 10, but -3 stays -3.
    /// </summary>
    public static int ComparisonMaxToValue(this int val, int max) => Math.Min(val, max);

    public static void SetLabel(this Label? label, int number) => label.SetLabel(number.ToString(CultureInfo.InvariantCulture));

    public static bool IsNullOrEmpty(this string? value) => string.IsNullOrEmpty(value);

    public static string ConvertSeparatorToHostFormat(this string text) => text.Replace('\\', '/');
}
