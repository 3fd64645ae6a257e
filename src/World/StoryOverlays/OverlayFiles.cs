/*
 * Lists the files that matches within stories need: a score plate for each school, a minimap data
 * set for each set name, and one ball template. List fills its collection at once, so DataSet
 * checks its lines and writes its text during that call, while the plates are left to the
 * ScorePlate callback. Player turns one line and its person into an entry of the data set.
 */
using Art.World3D;
using Tarnwick;

namespace QV.World;

/// <summary>
/// The files for matches within stories: the plates of the score board, the data sets of the minimap, and the ball of the cuts.
/// </summary>
static class OverlayFiles
{
    const string Ball = "Templates/Ball/qv_ball_99.template";
    const int MostPlayers = 10;

    /// <summary>
    /// The numbers come from the order of the words, so a new word must not shift the others: none
    /// is -1, up is 0, up-right is 1 and down is 7.
    /// </summary>
    static readonly Dictionary<string, int> Arrows = "none up up-right up-left right left down-right down-left down"
        .Split(' ')
        .Index()
        .ToDictionary(static arrow => arrow.Item, static arrow => arrow.Index - 1);

    public static IEnumerable<WorldFile> List(WorldContext world) =>
        [
            .. world
                .Lines("schools")
                .Select(static school =>
                    WorldFile.Picture($"Image/ADV/ScoreBoard/storymaterial_6{school["roman"]}.png", school.Int("id"), ScorePlate)
                ),
            .. world.Lines("stories/minimaps").GroupBy(static line => line["set"]).Select(set => DataSet(world, set.Key, [.. set])),
            WorldFile.Bundle(Ball, static () => new BundleWriter().Template(Ball, "Model").Data("near", Solids.Ball().Save([]))),
        ];

    static WorldFile DataSet(WorldContext world, string name, Line[] lines)
    {
        // The same key that finds a person here must stand in the column "who" of the minimap
        // lines.
        var people = world.Lines("people/people").ToDictionary(HouseMacros.KeyOf, AdvMinimapEditorCharaData.Of);
        // The first "ball" line gives the ball's position; the other lines must name people.
        var ball = Array.Find(lines, static line => line["who"] == "ball") ?? throw lines[0].Wrong($"the set '{name}' has no ball");
        // Building the players looks up each person through line.Find, before the check of first
        // names below indexes the dictionary directly.
        MinimapPlayer[] players = [.. lines.Where(line => line != ball).Select(line => Player(line, line.Find(people, "who")))];
        if (players.Length > MostPlayers)
            throw lines[^1].Wrong($"the set '{name}' has more than {MostPlayers} players");
        // First names must differ within a set. This also stops the same person from standing in
        // it twice, and the error points at the last of the lines that clash.
        if (
            lines
                .Where(line => line != ball)
                .GroupBy(line => people[line["who"]].FirstName)
                .FirstOrDefault(static same => same.Count() > 1) is
            { } twice
        )
            throw twice
                .Last()
                .Wrong($"commands cannot tell {people[twice.Last()["who"]].FullName} from another {twice.Key} of the set '{name}'");
        // The text is written once and serves as both content and recipe, so the recipe changes
        // whenever the content does.
        string text = new MinimapContent(name, players, ball.Int("x"), ball.Int("y")).Write();
        return WorldFile.Text($"ADV/Minimap/DataAsset/{name}.asset", () => text) with
        {
            Recipe = text,
            Dependencies = [.. players.Select(static player => player.Icon).Distinct()],
        };
    }

    static MinimapPlayer Player(Line line, AdvMinimapEditorCharaData person) =>
        new(
            person.IconPath,
            person.FirstName,
            person.UniformNumber,
            line.Int("x"),
            line.Int("y"),
            line.Find(Arrows, "arrow"),
            line.Int("shown")
        );

    /// <summary>The plate without a name. The score board writes the school's name on it.</summary>
    static PictureContent ScorePlate(int schoolId) =>
        PictureWriter.Paint(
            756,
            300,
            canvas =>
            {
                // An id from the table that is not in Look.Schools makes First throw.
                var school = Look.Schools.First(school => school.Id == schoolId);
                var pen = new Pen(canvas, school);
                var room = Shape.Box(6, 12, 744, 270);
                using var plate = Shape.Sail(room, 48);
                // The order builds up layers: shadow, plate, faint stripes clipped to the plate,
                // and last the outline, which covers the edges of the fills.
                pen.Shadow(plate);
                pen.Fill(plate, (school.Main, school.Deep));
                using var stripes = Shape.Echo(room.Move(640, 0), 5, 150, 42);
                pen.Inside(plate, () => pen.Fill(stripes, SKColors.White.Fade(0.1f)));
                pen.Line(plate, Look.Colors.Paper, 6);
            },
            scale: 1.5f
        );
}
