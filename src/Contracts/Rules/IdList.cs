using System.Globalization;

namespace QV.Rules;

/// <summary>Reads lists of ids in a text, as in table columns and preferences.</summary>
public static class IdList
{
    /// <summary>Skips parts that are not numbers.</summary>
    public static IReadOnlyList<int> Read(string? text, char separator = ',') =>
        [
            .. (text ?? "")
                .Split(separator)
                .Select(piece => int.TryParse(piece, CultureInfo.InvariantCulture, out int id) ? id : 0)
                .Where(id => id > 0),
        ];
}
