using Art.People;
using Engine;

namespace Art.Cards;

/// <summary>One picture of a card: where, how and from how near. The places of the neck and of the light are the picture's own.</summary>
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
    /// <summary>Reads "place clothes stance hour | expression, Parameter value … | x y size slant | side of the light".</summary>
    public static Shot Read(string text)
    {
        var cells = text.Split('|', StringSplitOptions.TrimEntries);
        var where = cells[0].Split(' ');
        float[] at = Sources.Numbers(cells[2]);
        return new(
            where[0],
            where[3],
            where[1] == "casual" ? Clothes.Casual : Clothes.Uniform,
            where[2],
            cells[1],
            at[0],
            at[1],
            at[2],
            at[3],
            SectionText.Number(cells[3])
        );
    }

    /// <summary>Fails with <see cref="FormatException"/> when something in it does not exist.</summary>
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
