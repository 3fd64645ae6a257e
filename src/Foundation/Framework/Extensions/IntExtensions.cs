/*
 * Formats whole numbers for display, independent of the device's culture.
 */
using System.Globalization;

namespace QV.Extensions;

public static class IntExtensions
{
    /// <summary>
    /// The invariant culture fixes the comma: -1234567 gives "-1,234,567".
    /// </summary>
    public static string ToStringThousandSeparator(this int n) => n.ToString("N0", CultureInfo.InvariantCulture);
}
