using Art.World3D;
using Tarnwick;

namespace QV.World;

/// <summary>What stories need to tell a match: the score board's plates, the minimap's data sets, and the ball of their cuts.</summary>
static class OverlayFiles
{
    const string Ball = "Templates/Ball/qv_ball_99.template";
    const int MostPlayers = 10;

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
        var people = world.Lines("people/people").ToDictionary(HouseMacros.KeyOf);
        var ball = Array.Find(lines, static line => line["who"] == "ball") ?? throw lines[0].Wrong($"the set '{name}' has no ball");
        MinimapPlayer[] players = [.. lines.Where(line => line != ball).Select(line => Player(line, line.Find(people, "who")))];
        if (players.Length > MostPlayers)
            throw lines[^1].Wrong($"the set '{name}' has more than {MostPlayers} players");
        string text = new MinimapContent(name, players, ball.Int("x"), ball.Int("y")).Write();
        return WorldFile.Text($"ADV/Minimap/DataAsset/{name}.asset", () => text) with
        {
            Recipe = text,
            Dependencies = [.. players.Select(static player => player.Icon).Distinct()],
        };
    }

    static MinimapPlayer Player(Line line, Line person) =>
        new(
            $"Image/Common/icon/pcIcon/pcicon_{person.Int("id"):D3}_png",
            person["first"],
            person.Int("number"),
            line.Int("x"),
            line.Int("y"),
            line.Find(Arrows, "arrow"),
            line.Int("shown")
        );

    /// <summary>The board writes the school's name on it.</summary>
    static PictureContent ScorePlate(int schoolId) =>
        PictureWriter.Paint(
            756,
            300,
            canvas =>
            {
                var school = Look.Schools.First(school => school.Id == schoolId);
                var pen = new Pen(canvas, school);
                var room = Shape.Box(6, 12, 744, 270);
                using var plate = Shape.Sail(room, 48);
                pen.Shadow(plate);
                pen.Fill(plate, (school.Main, school.Deep));
                using var stripes = Shape.Echo(room.Move(640, 0), 5, 150, 42);
                pen.Inside(plate, () => pen.Fill(stripes, SKColors.White.Fade(0.1f)));
                pen.Line(plate, Look.Colors.Paper, 6);
            },
            scale: 1.5f
        );
}
