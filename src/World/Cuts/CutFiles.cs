using Art.Cuts;
using Tarnwick;

namespace QV.World;

/// <summary>Packs each cut as a template that holds its rows and those of its effects.</summary>
static class CutFiles
{
    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        string[] sources = [.. Directory.GetFiles(Path.Combine(world.ContentFolder, "cuts"), "*.txt").Order()];
        var library = new CutLibrary(sources.Select(System.IO.File.ReadAllText));
        foreach (string id in library.Ids)
        {
            string rows = Rows(library, id, sources);
            if (id.Split('_') is not [[>= '0' and <= '9', ..] number, var league])
                yield return File($"Templates/{PathOf(id)}.template", rows);
            else
                foreach (string name in LeaguesOf(league).Select(one => $"qv_motion_{int.Parse(number):D4}_{one}_R"))
                    yield return File($"Templates/Motion/{name}.template", rows) with
                    {
                        LoadPath = name,
                    };
        }
    }

    /// <summary>A mistake, which may also be in a piece that the cut uses, is reported at the line where the cut begins.</summary>
    static string Rows(CutLibrary library, string id, string[] sources)
    {
        try
        {
            return library.Pack(library[id]);
        }
        catch (FormatException fault)
        {
            var (file, line) = sources
                .SelectMany(static file => System.IO.File.ReadLines(file).Select((text, i) => (File: file, Line: i + 1, Text: text)))
                .Where(row => row.Text.StartsWith(id + ";", StringComparison.Ordinal))
                .Select(static row => (row.File, row.Line))
                .First();
            throw new ContentException($"cuts/{Path.GetFileName(file)}", line, $"cut {id}: {fault.Message}");
        }
    }

    /// <summary>
    /// The codes under which a league's files are stored. Stories ask for league 99, but are set in the gym of league 02.
    /// </summary>
    static string[] LeaguesOf(string league) => league == "02" ? ["02", "99"] : [league];

    static WorldFile File(string path, string rows) =>
        WorldFile.Bundle(path, () => new BundleWriter().Template(path, "Cut").Text("rows", rows)) with
        {
            Recipe = rows,
        };

    static string PathOf(string id) =>
        int.TryParse(id, out int number) ? $"Motion/qv_motion_{number:D4}_R"
        : id.StartsWith("qv_adv_", StringComparison.Ordinal) ? $"Adv/{id}"
        : $"Skill/{id}";
}
