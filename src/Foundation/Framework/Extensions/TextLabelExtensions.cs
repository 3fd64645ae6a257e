using System.Globalization;

namespace QV.Extensions;

public static class TextLabelExtensions
{
    const char Space = ' ';
    const char FirmSpace = '\u00A0';

    /// <param name="isConvertHalfSpace">Prevents line breaks at spaces.</param>
    public static void SetLabel(this Label? label, string value, bool isConvertHalfSpace = false)
    {
        if (label.Alive() is { } alive)
            alive.Text = isConvertHalfSpace ? value.Replace(Space, FirmSpace) : value;
    }

    /// <summary>Writes a number with leading zeros, and colours either the zeros or the number.</summary>
    /// <param name="format">Such as "D6".</param>
    public static void SetDigitalText(this Label label, int num, string format, string colorCode, bool isNumColor = false)
    {
        string digits = num.ToString(format, CultureInfo.InvariantCulture);
        // The last digit is never a leading zero.
        string zeros = string.Concat(digits.SkipLast(1).TakeWhile(static digit => digit == '0'));
        label.Text = isNumColor ? $"{zeros}<color={colorCode}>{num}</color>" : $"<color={colorCode}>{zeros}</color>{num}";
    }
}
