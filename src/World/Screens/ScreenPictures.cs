/*
 * Lists the pictures that belong to single screens, and a catalogue entry for each stadium scene.
 * List walks the two tables of paths and drawing values, adds the files whose names only differ by
 * a number, passes on what ChatPictures.List yields, and ends with the scenes. It is an iterator,
 * so the master rows are read only when the caller gets that far.
 */
using QV.MasterData;

namespace QV.World;

/// <summary>Pictures that only one screen uses.</summary>
static class ScreenPictures
{
    /// <summary>
    /// Appended to the league types of the master rows, so bg_stadium_99 has an entry even if no
    /// row has type 99. Distinct keeps it single if one has.
    /// </summary>
    const int StoryLeague = 99;

    /// <summary>
    /// The paths have no extension, because the Emblem method adds ".png".
    /// </summary>
    static readonly (string Path, Emblem Picture)[] emblems =
    [
        ("Image/Home/label_shop_limited", new(120, "clock", 5, Form.Sail)),
        ("Image/Match/battle_icon_01", new(144, "shoe", 1, Form.Ball)),
        ("Image/Match/battle_icon_02", new(144, "swap", 3, Form.Ball)),
        ("Image/Match/battle_icon_03", new(144, "spirit", 2, Form.Ball)),
        ("Image/Match/battle_icon_04", new(144, "glove", 4, Form.Ball)),
        ("Image/Common/icon/gradeIcon/battle_icon_low", new(96, "shoe", 2, Form.Ball)),
        ("Image/Common/icon/gradeIcon/battle_icon_middle", new(96, "star", 1, Form.Ball)),
        ("Image/Common/icon/gradeIcon/battle_icon_high", new(96, "trophy", 5, Form.Ball)),
        ("Image/Event/EventDoubles/event_icon_boss_level", new(96, "star", 5, Form.Ball)),
    ];

    static readonly (string Path, string Text, int School, int Width, int Height)[] plates =
    [
        ("Image/Event/EventDoubles/event2_label_1p", "1P", 1, 120, 60),
        ("Image/Event/EventDoubles/event2_label_2p", "2P", 5, 120, 60),
        ("Image/Event/Common/event_label_event_open", "開催中", 5, 174, 60),
        ("Image/Event/Common/event_label_event_close", "終了", 3, 174, 60),
    ];

    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        foreach (var (path, picture) in emblems)
            yield return Emblem(path, picture);
        for (int i = 1; i <= 4; i++)
            yield return Emblem($"Image/Match/battle_icon_off_{i:D2}", new(144, "lock", 3, Form.Ball));
        // The lambda is static, so all that it paints with has to come through the second
        // argument.
        foreach (var (path, text, school, width, height) in plates)
            yield return WorldFile.Picture(
                path + ".png",
                (text, school, width, height),
                static p => Plates.Name(p.width, p.height, p.text, p.school)
            );
        // The remainder gives the places 1, 2, 3, 0 and 1, so sheets 1 and 5 share a place and
        // differ only by the number passed last.
        for (int sheet = 1; sheet <= 5; sheet++)
            yield return Places.File($"Image/Home/BeginnerMission/bg_task_{sheet:D4}", (Place)(sheet % 4), sheet);
        foreach (var file in ChatPictures.List())
            yield return file;
        // The game builds the scene itself; the catalogue only needs an entry for it.
        foreach (int league in world.Rows<LeagueClassMaster>().Select(static rank => rank.Type).Append(StoryLeague).Distinct())
            yield return WorldFile.Template($"Scenes/Stadium/bg_stadium_{league:D2}.scene", $"bg_stadium_{league:D2}");
    }

    static WorldFile Emblem(string path, Emblem emblem) => WorldFile.Picture(path + ".png", emblem, static e => e.Paint());
}
