using System.Globalization;

namespace QV.Rules;

/// <summary>Lists of ids that a column or a preference holds as one text.</summary>
public static class IdList
{
    /// <summary>What is no id is left out.</summary>
    public static IReadOnlyList<int> Read(string? text, char separator = ',') =>
        [
            .. (text ?? "")
                .Split(separator)
                .Select(piece => int.TryParse(piece, CultureInfo.InvariantCulture, out int id) ? id : 0)
                .Where(id => id > 0),
        ];
}
