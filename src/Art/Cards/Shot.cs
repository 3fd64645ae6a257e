using Art.People;
using Engine;

namespace Art.Cards;

/// <summary>How the light falls on the person of a card.</summary>
public enum Lighting
{
    /// <summary>Even, from the front.</summary>
    Soft,
    Side,

    /// <summary>From behind: the person is in shadow, with a bright edge.</summary>
    Back,

    /// <summary>In stripes, as through a window.</summary>
    Window,

    /// <summary>In patches, as through leaves.</summary>
    Leaves,
}

/// <summary>One picture of a card: where, how and from how near.</summary>
/// <param name="X">With <paramref name="Y"/>, where the pit of the neck lies in the picture.</param>
/// <param name="Slant">Degrees by which the camera is tilted.</param>
/// <param name="From">The side that the light comes from: -1 left, 1 right.</param>
public sealed record Shot(
    string Place,
    string Hour,
    Clothes Clothes,
    string Stance,
    string Mood,
    float X,
    float Y,
    float Size,
    float Slant,
    float From
)
{
    public Lighting Lighting { get; init; }

    /// <summary>A ball in flight: its middle in the picture and its radius.</summary>
    public (SKPoint At, float Radius)? Ball { get; init; }

    /// <summary>
    /// Reads "place clothes stance hour | expression, Parameter value … | x y size slant | side of the light, lighting | x y radius of a ball".
    /// The lighting and the ball may be left out.
    /// </summary>
    public static Shot Read(string text)
    {
        var cells = text.Split('|', StringSplitOptions.TrimEntries);
        string[] where = cells[0].Split(' ');
        string[] light = cells[3].Split(' ');
        float[] at = Sources.Numbers(cells[2]);
        float[] ball = cells.Length > 4 ? Sources.Numbers(cells[4]) : [];
        return new(
            where[0],
            where[3],
            where[1] == "jersey" ? Clothes.Uniform : Named<Clothes>(where[1]),
            where[2],
            cells[1],
            at[0],
            at[1],
            at[2],
            at[3],
            SectionText.Number(light[0]) < 0 ? -1 : 1
        )
        {
            Lighting = light.Length > 1 ? Named<Lighting>(light[1]) : Lighting.Soft,
            Ball = ball.Length > 0 ? (new(ball[0], ball[1]), ball[2]) : null,
        };
    }

    static T Named<T>(string name)
        where T : struct, Enum =>
        Enum.TryParse<T>(name, ignoreCase: true, out var value) ? value : throw new FormatException($"'{name}' is no {typeof(T).Name}");

    /// <summary>Throws <see cref="FormatException"/> when it names something that does not exist.</summary>
    public void Check(FigureMoves moves)
    {
        Scenery.At(Place, Hour);
        Pose(moves);
        if (!Art.People.Stance.Has(Stance))
            throw new FormatException($"There is no stance '{Stance}'");
    }

    public FigurePose Pose(FigureMoves moves)
    {
        var words = Mood.Split(',', 2);
        var pose = new FigurePose();
        (moves.Expression(words[0]) ?? throw new FormatException($"There is no expression '{words[0]}'")).AddTo(pose);
        foreach (var (parameter, value) in words.Length > 1 ? FigureMoves.Values(words[1]) : [])
            pose[parameter] = value;
        return pose;
    }
}
