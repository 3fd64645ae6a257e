using System.Globalization;

namespace QV.Extensions;

/// <summary>Short words for views.</summary>
public static class ViewExtensions
{
    const char Space = ' ',
        FirmSpace = '\u00A0';

    /// <summary>Shows or hides a part that may be missing.</summary>
    public static void SafeActive(this INode? node, bool isActive)
    {
        if (node.Alive() is { } part)
            part.Object.IsActive = isActive;
    }

    /// <summary>Writes a text that never breaks at its blanks.</summary>
    public static void SetFirmText(this Label label, string text) => label.Text = text.Replace(Space, FirmSpace);

    /// <summary>Writes a number with leading zeros. The zeros are coloured, or the number itself.</summary>
    /// <param name="format">Such as "D6".</param>
    public static void SetDigitalText(this Label label, int num, string format, string colorCode, bool isNumColor = false)
    {
        string digits = num.ToString(format, CultureInfo.InvariantCulture);
        // The last digit is never a leading zero.
        string zeros = string.Concat(digits.SkipLast(1).TakeWhile(static digit => digit == '0'));
        label.Text = isNumColor ? $"{zeros}<color={colorCode}>{num}</color>" : $"<color={colorCode}>{zeros}</color>{num}";
    }

    public static string ToStringThousandSeparator(this int n) => n.ToString("N0", CultureInfo.InvariantCulture);
}
