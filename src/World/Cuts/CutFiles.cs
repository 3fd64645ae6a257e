using Art.Cuts;
using Tarnwick;

namespace QV.World;

/// <summary>Packs each cut as a template that holds its rows and those of its effects.</summary>
static class CutFiles
{
    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        var library = new CutLibrary(
            Directory.GetFiles(Path.Combine(world.ContentFolder, "cuts"), "*.txt").Order().Select(File.ReadAllText)
        );
        foreach (var cut in library.Cuts)
        {
            string path = $"Templates/{PathOf(cut.Id)}.template",
                rows = library.Pack(cut);
            yield return WorldFile.Bundle(path, () => new BundleWriter().Template(path, "Cut").Text("rows", rows)) with
            {
                Recipe = rows,
            };
        }
    }

    static string PathOf(string id) =>
        int.TryParse(id, out int number) ? $"Motion/qv_motion_{number:D4}_R"
        : id.StartsWith("qv_adv_", StringComparison.Ordinal) ? $"Adv/{id}"
        : $"Skill/{id}";
}
