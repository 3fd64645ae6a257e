using Art.Cuts;
using Tarnwick;

namespace QV.World;

/// <summary>Packs each cut as a template that holds its rows and those of its effects.</summary>
static class CutFiles
{
    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        var library = new CutLibrary(
            Directory.GetFiles(Path.Combine(world.ContentFolder, "cuts"), "*.txt").Order().Select(System.IO.File.ReadAllText)
        );
        foreach (var cut in library.Cuts)
        {
            string rows = library.Pack(cut);
            if (cut.Id.Split('_') is not [[>= '0' and <= '9', ..] number, var league])
                yield return File($"Templates/{PathOf(cut.Id)}.template", rows);
            else
                foreach (string name in LeaguesOf(league).Select(one => $"qv_motion_{int.Parse(number):D4}_{one}_R"))
                    yield return File($"Templates/Motion/{name}.template", rows) with
                    {
                        LoadPath = name,
                    };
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
