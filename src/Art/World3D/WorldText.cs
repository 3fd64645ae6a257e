/*
 * Turns a text source into titled tables, one at a time as the caller asks for them.
 */
using Art.People;
using Engine;

namespace Art.World3D;

/// <summary>Reads tables of words: a title without indentation, followed by its indented rows; '#' begins a comment.</summary>
static class WorldText
{
    public static IEnumerable<(string Title, List<string[]> Rows)> Read(string name)
    {
        string? title = null;
        var rows = new List<string[]>();
        foreach (string line in Sources.Text(name + ".txt").Split('\n'))
        {
            if (line.Length == 0 || line[0] == '#')
                continue;
            if (line[0] == ' ')
            {
                // Rows before the first title are collected here too, but dropped when that title
                // arrives.
                rows.Add(Words(line));
                continue;
            }
            if (title != null)
                yield return (title, rows);
            title = line;
            // Needs a new list, as Clear would empty the one that the caller has just received.
            rows = [];
        }
        // No further title follows the last table, so it is handed out here.
        if (title != null)
            yield return (title, rows);
    }

    public static string[] Words(string line) => line.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public static float Number(string word) => SectionText.Number(word);
}
