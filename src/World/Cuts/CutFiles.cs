using Art.Cuts;

namespace QV.World;

/// <summary>Packs each cut as a template that holds its rows and those of its effects.</summary>
static class CutFiles
{
    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        var library = new CutLibrary(
            Directory.GetFiles(Path.Combine(world.ContentFolder, "cuts"), "*.txt").Order().Select(File.ReadAllText)
        );
        return library.Cuts.Select(cut => WorldFile.Template($"Templates/{PathOf(cut.Id)}.template", "Cut", library.Pack(cut)));
    }

    static string PathOf(string id) =>
        int.TryParse(id, out int number) ? $"Motion/qv_motion_{number:D4}_R"
        : id.StartsWith("qv_adv_", StringComparison.Ordinal) ? $"Adv/{id}"
        : $"Skill/{id}";
}
