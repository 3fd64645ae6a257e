/*
 * Lists the school pictures in the sizes and name patterns that the screens use, then a badge for
 * each league class. Logo and Name add the extension and pass their values on to Plates, while the
 * badges are drawn by Emblem. The school's id appears with two or four digits or is replaced by
 * its roman name, so a change to the schools table changes file paths.
 */
using QV.MasterData;

namespace QV.World;

/// <summary>The flags, logos and tabs of the schools, and the badges of the league's classes.</summary>
static class SchoolPictures
{
    /// <summary>
    /// Ordered from the lowest class to the highest; the last one also serves ids from 100 up.
    /// </summary>
    static readonly string[] classIcons = ["shoe", "ball", "flag", "ferry", "star", "trophy"];

    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        foreach (var line in world.Lines("schools"))
        {
            int id = line.Int("id");
            string key = line["roman"];
            string name = line["name"];
            yield return Logo($"Image/Common/teamlogo/common_teamlogo_large_{id:D2}", 360, id);
            yield return Logo($"Image/Common/teamlogo/common_teamlogo_medium_{id:D2}", 180, id);
            yield return Logo($"Image/Common/teamlogo/common_teamlogo_medium_white_{id:D2}", 180, id, isWhite: true);
            yield return Logo($"Image/Common/logo/common_team_logo_{id:D4}", 240, id);
            yield return Logo($"Image/Common/logo/common_teamlogo_medium_{key}", 180, id);
            yield return Logo($"Image/Practice/logo/team/practice_logo_{id:D4}", 240, id);
            yield return Name($"Image/Common/tab/common_tab_middle_{key}", 300, 84, name, id);
            yield return WorldFile.Picture($"Image/Scout/school_flag_{id:D2}.png", id, static school => Plates.Flag(240, 480, school));
        }
        // Below 100 the id is scaled to an icon by whole division: 1 and 2 give 0, 3 gives 1, 10
        // gives 4 and 11 gives 5. Ids up to 13 stay in range, but 14 would give 6 and throw. The
        // path and the text use DisplayId, the icon uses Id.
        foreach (var rank in world.Rows<LeagueClassMaster>())
            yield return WorldFile.Picture(
                $"Image/Common/icon/class/league_{rank.Type:D2}{rank.DisplayId:D3}.png",
                new Emblem(
                    192,
                    rank.Id >= 100 ? classIcons[^1] : classIcons[rank.Id * 5 / 11],
                    rank.Id,
                    rank.Id >= 100 ? Form.Ball : Form.Sail,
                    $"{rank.DisplayId}"
                ),
                static emblem => emblem.Paint()
            );
    }

    static WorldFile Logo(string path, int size, int school, bool isWhite = false) =>
        WorldFile.Picture(path + ".png", (size, school, isWhite), static logo => Plates.Logo(logo.size, logo.school, logo.isWhite));

    static WorldFile Name(string path, int width, int height, string name, int school) =>
        WorldFile.Picture(
            path + ".png",
            (width, height, name, school),
            static plate => Plates.Name(plate.width, plate.height, plate.name, plate.school)
        );
}
