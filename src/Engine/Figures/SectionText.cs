using System.Globalization;

namespace Engine;

/// <summary>
/// Reads small text tables: a name on a line of its own, then rows with cells separated by '|'. Lines that begin with '#' are comments.
/// </summary>
public static class SectionText
{
    public static Dictionary<string, List<string[]>> Read(string text)
    {
        var all = new Dictionary<string, List<string[]>>();
        List<string[]> rows = [];
        foreach (var line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            if (line[0] == '#')
                continue;
            var cells = line.Split('|', StringSplitOptions.TrimEntries);
            if (cells.Length == 1)
                all[cells[0]] = rows = [];
            else
                rows.Add(cells);
        }
        return all;
    }

    public static float Number(string cell) => float.Parse(cell, CultureInfo.InvariantCulture);
}
