using System.ComponentModel;
using System.Text.RegularExpressions;

namespace QV.Extensions;

public static partial class StringExtensions
{
    /// <summary>True for an empty text and for the given word, ignoring case. Tables write "NULL" for no value.</summary>
    public static bool IsStringNullOrAnyString(this string? str, string checkString) =>
        string.IsNullOrEmpty(str) || str.Equals(checkString, StringComparison.OrdinalIgnoreCase);

    /// <summary>Shortens a text that is longer than <paramref name="length"/>, without splitting a surrogate pair.</summary>
    public static string Ellipsis(this string str, int length, string ellipsis = "…") =>
        str.Length <= length ? str : str[..(length > 0 && char.IsHighSurrogate(str[length - 1]) ? length - 1 : length)] + ellipsis;

    public static string ConvertSnakeCaseToCamelCase(this string snake) =>
        FirstLower().Match(snake) is { Success: true, Index: var start }
            ? snake[..start] + Underscored().Replace(snake[start..], static match => match.Groups[1].Value.ToUpperInvariant())
            : snake;

    public static string ConvertCamelCaseToPascalCase(this string camel) =>
        FirstLower().Replace(camel, static match => match.Value.ToUpperInvariant(), count: 1);

    public static string ConvertSnakelCaseToPascalCase(this string snake) =>
        snake.ConvertSnakeCaseToCamelCase().ConvertCamelCaseToPascalCase();

    /// <summary>The type's default value if the element is missing, empty or cannot be converted.</summary>
    public static T? Parse<T>(this string?[] texts, int index)
    {
        if (texts.ElementAtOrDefault(index) is not { Length: > 0 } text)
            return default;
        try
        {
            return (T?)TypeDescriptor.GetConverter(typeof(T)).ConvertFromInvariantString(text);
        }
        catch (Exception fault) when (fault is ArgumentException or FormatException or NotSupportedException)
        {
            return default;
        }
    }

    [GeneratedRegex("[a-z]")]
    private static partial Regex FirstLower();

    [GeneratedRegex("_([a-z])")]
    private static partial Regex Underscored();
}
