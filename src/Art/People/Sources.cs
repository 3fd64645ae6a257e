/*
 * Loads embedded text resources and splits them into sections, rows keyed by column name, or
 * numbers.
 */
using Engine;

namespace Art.People;

/// <summary>The texts that people are drawn from: sheets with named columns, and lists of strokes and locks.</summary>
static class Sources
{
    public static string Text(string name)
    {
        // A missing resource yields null, which is turned into an error that names it.
        using var stream =
            typeof(Sources).Assembly.GetManifestResourceStream("people/" + name)
            ?? throw new KeyNotFoundException($"No source '{name}' for people");
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }

    public static Dictionary<string, List<string[]>> Sections(string name) => SectionText.Read(Text(name + ".txt"));

    public static IEnumerable<IReadOnlyDictionary<string, string>> Sheet(string name) => Rows(Text(name + ".tsv"));

    public static IEnumerable<IReadOnlyDictionary<string, string>> Rows(string sheet)
    {
        // The first line that is not empty must hold the column names.
        var lines = sheet.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        var columns = lines[0].Split('\t');
        // Rows are parsed anew on each enumeration. A row with fewer cells than columns lacks the
        // last keys, and a repeated column name throws.
        return lines
            .Skip(1)
            .Where(static line => line[0] != '#')
            .Select(line => columns.Zip(line.Split('\t')).ToDictionary(static cell => cell.First, static cell => cell.Second));
    }

    public static float[] Numbers(string cell) => [.. cell.Split(' ').Select(SectionText.Number)];
}
