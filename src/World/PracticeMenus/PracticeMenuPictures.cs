/*
 * Lists the plates of the practice types, the drawings of the drills and the badges of vote
 * events. Plate and drawing are separate files here, not one painted on the other. List is an
 * iterator, so the drawings file is read when enumeration starts, and again on each new
 * enumeration.
 */
using Art.Items;
using QV.MasterData;
using QV.Rules;
using Tarnwick;

namespace QV.World;

/// <summary>The icons of practice menus: a plate in the colour of the type, and on it a drawing of the drill.</summary>
static class PracticeMenuPictures
{
    public const string Drawings = "practice/drawings.txt";
    const int Size = 192;

    /// <summary>
    /// The type becomes part of the file name, and the colour is parsed when the plate is painted.
    /// </summary>
    static readonly (string Type, string Color)[] plates =
    [
        ("offense", "#F0605A"),
        ("defense", "#3F8FE8"),
        ("physical", "#F59A2E"),
        ("technic", "#3FB878"),
        ("mental", "#A570E0"),
        ("special", "#F2C82E"),
    ];

    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        var drawings = new ItemDrawings(File.ReadAllText(Path.Combine(world.ContentFolder, Drawings)));
        foreach (var (type, color) in plates)
            yield return WorldFile.Picture($"Image/Practice/Outgame/practice_practiceicon{type}.png", color, Plate);
        // Several menus may share an icon. The first row with a name decides its drill, and a path
        // is not listed twice. A scene name needs the prefix of eight letters: PracticeRun looks
        // up the drawing Run.
        foreach (var menu in world.Rows<PracticeMenuMaster>().DistinctBy(static menu => menu.IconName))
            yield return WorldFile.Picture(
                $"Image/Practice/menuicon/{menu.IconName}.png",
                menu.SceneName["Practice".Length..],
                drill => Canvas.Paint(Size, Size, 1, (pen, r) => drawings.Paint(pen, r.Grow(-Size * 0.13f), drill))
            );
        foreach (
            var vote in world
                .Rows<EventMaster>()
                .Where(static row => (EventKind)row.EventType is EventKind.SchoolVote or EventKind.CharacterVote)
        )
            yield return WorldFile.Picture(
                $"Image/Event/{vote.Id}/event3_badge_training.png",
                new Emblem(144, "flag", 5, Form.Ball, "イベント"),
                static emblem => emblem.Paint()
            );
    }

    static PictureContent Plate(string color) =>
        Canvas.Paint(
            Size,
            Size,
            1,
            (pen, r) =>
            {
                var main = SKColor.Parse(color);
                using SKPath rim = Shape.Sheet(r.Grow(-8), 48, 16);
                using SKPath plate = Shape.Sheet(r.Grow(-16), 41, 9);
                // The rim is filled first; the plate lies 8 units further in and leaves that much
                // of it visible.
                pen.Fill(rim, main);
                pen.Fill(plate, (main.Mix(Canvas.Paper, 0.82f), main.Mix(Canvas.Paper, 0.45f)));
            }
        );
}
